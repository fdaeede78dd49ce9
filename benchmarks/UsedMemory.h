#pragma once

#include <QFile>

// MB of this process. Files that are only mapped don't count: the system takes those back whenever it likes.
inline double usedMemory()
{
    QFile status("/proc/self/status");
    if (!status.open(QFile::ReadOnly))
        return 0;
    return QString::fromLatin1(status.readAll()).section("RssAnon:", 1).section("kB", 0, 0).toDouble() / 1024;
}
