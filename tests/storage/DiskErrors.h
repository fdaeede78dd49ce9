#pragma once

#include <QStringList>

// Counts the calls with which this program writes, flushes or renames files below a folder, and lets some of
// them fail. DiskErrors.cpp replaces these functions of the C library, also for Qt and SQLite.
class DiskErrors {
public:
    enum Duration { Once, ForGood };

    // The call with this number fails, from 1. With ForGood, all later ones do, too.
    explicit DiskErrors(const QString &folder, int number = 0, Duration duration = Once);
    ~DiskErrors(); // the disk works again
    Q_DISABLE_COPY_MOVE(DiskErrors)

    // The calls so far, as "rename temp/photo.jpg". The paths begin below the folder.
    QStringList calls() const;

    // True if the call has to fail.
    static bool refuse(const char *call, const QByteArray &path);
    static bool refuse(const char *call, int file);

private:
    const QByteArray m_folder;
    const int m_number;
    const Duration m_duration;
    QStringList m_calls;
};
