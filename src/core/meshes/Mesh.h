#pragma once

#include <QList>
#include <QVector2D>
#include <QVector3D>

// A shape in space: plain data, which the viewer draws.
struct Mesh {
    struct Bounds {
        QVector3D min;
        QVector3D max;
        bool operator==(const Bounds &) const = default;
    };

    QList<QVector3D> vertices;
    QList<QVector3D> normals; // one for each vertex, or none
    QList<QVector2D> uv;      // texture coordinates, the same
    QList<quint32> triangles; // three vertices each

    Bounds bounds() const;
};
