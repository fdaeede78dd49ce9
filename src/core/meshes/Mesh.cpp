/*
 * Finds the box around a mesh in one pass over its vertices.
 */
#include "core/meshes/Mesh.h"

Mesh::Bounds Mesh::bounds() const
{
    if (vertices.isEmpty())
        return {};
    // Starting from zero would stretch the box to the origin.
    Bounds bounds{vertices.first(), vertices.first()};
    for (const QVector3D &vertex : vertices) {
        for (int axis = 0; axis < 3; ++axis) {
            bounds.min[axis] = std::min(bounds.min[axis], vertex[axis]);
            bounds.max[axis] = std::max(bounds.max[axis], vertex[axis]);
        }
    }
    return bounds;
}
