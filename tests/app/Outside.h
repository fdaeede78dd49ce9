#pragma once

#include <QFile>
#include <QTemporaryDir>

// Records the phone numbers, mail addresses and web pages that the app opens in other programs. Must be
// created before RunningApp, which copies the environment.
class Outside {
public:
    Outside()
    {
        add("xdg-mime", "echo some.desktop"); // the program for every kind of address
        add("xdg-open", "echo \"$1\" >'" + m_folder.filePath("opened").toUtf8() + '\'');
        qputenv("PATH", m_folder.path().toUtf8() + ':' + qgetenv("PATH"));
    }
    QString opened() const // the URL that the app has opened last
    {
        QFile file(m_folder.filePath("opened"));
        return file.open(QFile::ReadOnly) ? QString::fromUtf8(file.readAll()).trimmed() : QString();
    }

private:
    void add(const QString &name, const QByteArray &command) const
    {
        QFile program(m_folder.filePath(name));
        program.open(QFile::WriteOnly);
        program.write("#!/bin/sh\n" + command + '\n');
        program.setPermissions(program.permissions() | QFile::ExeOwner);
    }

    QTemporaryDir m_folder;
};
