#pragma once

#include <QFile>

// The memory of this process in MB, without mapped files, which the system can release at any time.
inline double usedMemory()
{
    QFile status("/proc/self/status");
    if (!status.open(QFile::ReadOnly))
        return 0;
    return QString::fromLatin1(status.readAll()).section("RssAnon:", 1).section("kB", 0, 0).toDouble() / 1024;
}
