#pragma once

#include <QByteArray>
#include <QString>

#include <optional>

// Reads and writes complete files. `error` receives the reason of a failure. What write() and createFolder()
// have created also survives a power failure.
class WholeFile {
public:
    static std::optional<QByteArray> read(const QString &path, QString *error = nullptr);
    // True only if the file doesn't exist, not if it can't be reached at the moment.
    static bool isMissing(const QString &path);

    // Atomic: if the process is killed or the disk is full, the old file stays intact.
    static bool write(const QString &path, const QByteArray &content, QString *error = nullptr);

    static bool createFolder(const QString &path); // also those above it; true if it already exists

    // Waits until a file is on the disk, or the names of the files in a folder. False after an error.
    static bool flush(const QString &path);
};
