#pragma once

#include <QList>
#include <QVector2D>
#include <QVector3D>

// The geometry of an object, for the 3D viewer.
struct Mesh {
    struct Bounds {
        QVector3D min;
        QVector3D max;
        bool operator==(const Bounds &) const = default;
    };

    QList<QVector3D> vertices;
    QList<QVector3D> normals; // one for each vertex, or empty
    QList<QVector2D> uv;      // texture coordinates, one for each vertex or empty
    QList<quint32> triangles; // indices of vertices, three for each triangle

    Bounds bounds() const;
};
