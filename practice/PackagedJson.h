#pragma once

#include "platform/data/JsonReader.h"

#include <QFile>

#include <stdexcept>

// Reads a packaged JSON file. The path is relative to practice/. Throws a std::runtime_error if the file is
// invalid.
template<class T> T readPackaged(const QString &path)
{
    QFile file(":/practice/" + path);
    file.open(QIODevice::ReadOnly);
    T read;
    JsonReader reader(JsonReader::Records);
    if (!reader.read(file.readAll(), read))
        throw std::runtime_error((path + ": " + reader.errors().join(", ")).toStdString());
    return read;
}
