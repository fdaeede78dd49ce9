#pragma once

#include "platform/data/JsonReader.h"

#include <QFile>

#include <stdexcept>

// What a file of the practice company says, by its path below practice/.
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
