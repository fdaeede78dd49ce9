#pragma once

#include <QByteArray>
#include <QString>

#include <optional>

// Reads and writes whole files. What went wrong is in `error`.
class WholeFile {
public:
    static std::optional<QByteArray> read(const QString &path, QString *error = nullptr);

    // Whenever the process dies or the disk is full, the file is whole: the old one or the new one.
    static bool write(const QString &path, const QByteArray &content, QString *error = nullptr);
};
