#pragma once

#include <QByteArray>
#include <QString>

#include <optional>

// Reads and writes complete files. `error` receives the reason of a failure.
class WholeFile {
public:
    static std::optional<QByteArray> read(const QString &path, QString *error = nullptr);

    // Atomic: if the process is killed or the disk is full, the old file stays intact.
    static bool write(const QString &path, const QByteArray &content, QString *error = nullptr);
};
