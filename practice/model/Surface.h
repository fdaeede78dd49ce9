#pragma once

#include "platform/data/Record.h"

#include <QByteArray>

// A material of building parts, from materials.json.
struct Surface {
    RECORD(Surface)
    FIELD(int, id);
    FIELD(QString, name);
    FIELD(QString, color);   // in the format of the library
    FIELD(QString, picture); // its file; empty for a plain colour
    FIELD(float, metres);    // length that the picture covers

    static const QList<Surface> &all();
    static const Surface &of(const QString &name);

    // Materials with lower ids belong to the house, the others to its services.
    static constexpr int firstService = 2000;

    static QByteArray draw(const QString &picture); // null if no material uses this picture
};
