#pragma once

#include "platform/data/Record.h"

#include <QByteArray>

// What the parts of a building are made of: materials.json.
struct Surface {
    RECORD(Surface)
    FIELD(int, id);
    FIELD(QString, name);
    FIELD(QString, color);   // as the library writes it
    FIELD(QString, picture); // its file; empty for a plain colour
    FIELD(float, metres);    // that the picture shows

    static const QList<Surface> &all();
    static const Surface &of(const QString &name);

    // Made of those with lower ids: the house. The others belong to its services.
    static constexpr int firstService = 2000;

    static QByteArray draw(const QString &picture); // null if no material has it
};
