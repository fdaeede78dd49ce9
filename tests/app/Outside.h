#pragma once

#include <QFile>
#include <QTemporaryDir>

// Records the phone numbers, mail addresses and web pages that the app opens in other programs. Must be
// created before RunningApp, which copies the environment.
class Outside {
public:
    Outside()
    {
        QFile program(m_folder.filePath("xdg-open"));
        program.open(QFile::WriteOnly);
        program.write("#!/bin/sh\necho \"$1\" >'" + m_folder.filePath("opened").toUtf8() + "'\n");
        program.setPermissions(program.permissions() | QFile::ExeOwner);
        qputenv("PATH", m_folder.path().toUtf8() + ':' + qgetenv("PATH"));
    }
    QString opened() const // the URL that the app has opened last
    {
        QFile file(m_folder.filePath("opened"));
        return file.open(QFile::ReadOnly) ? QString::fromUtf8(file.readAll()).trimmed() : QString();
    }

private:
    QTemporaryDir m_folder;
};
