/*
 * Builds simple meshes for the 3D viewer: a flat rectangle, a box around the origin and a round
 * tube. Each function fills the vertex lists and then joins the vertices to triangles by index.
 */
#include "core/meshes/MeshShapes.h"

#include <numbers>

Mesh Tovrin::Utility::UIQuad(float, float, float Width, float Height)
{
    return {.vertices = {{0, 0, 0}, {0, Height, 0}, {Width, Height, 0}, {Width, 0, 0}},
            .normals = {},
            .uv = {{0, 0}, {0, 1}, {1, 1}, {1, 0}},
            .triangles = {0, 1, 2, 0, 2, 3}};
}

Mesh Tovrin::Utility::Box(const QVector3D &scale)
{
    const auto [x, y, z] = std::array{scale.x() / 2, scale.y() / 2, scale.z() / 2};
    // The bottom corners are 0 to 3, and each top corner is the one below it plus 4.
    const QVector3D corners[] = {{-x, -y, z}, {x, -y, z}, {x, -y, -z}, {-x, -y, -z},
                                 {-x, y, z},  {x, y, z},  {x, y, -z},  {-x, y, -z}};
    // Texture coordinates are in units of the model.
    const QVector2D flat[] = {{-x, z}, {x, z}, {x, -z}, {-x, -z}};
    const QVector2D across[] = {{-z, y}, {z, y}, {z, -y}, {-z, -y}};
    const QVector2D along[] = {{-x, y}, {x, y}, {x, -y}, {-x, -y}};
    const struct {
        int corners[4];
        QVector3D normal;
        const QVector2D *uv;
    } faces[] = {
        {{0, 1, 2, 3}, {0, -1, 0}, flat},   // bottom
        {{7, 4, 0, 3}, {-1, 0, 0}, across}, // left
        {{4, 5, 1, 0}, {0, 0, 1}, along},   // front
        {{6, 7, 3, 2}, {0, 0, -1}, along},  // back
        {{5, 6, 2, 1}, {1, 0, 0}, across},  // right
        {{7, 6, 5, 4}, {0, 1, 0}, flat},    // top
    };

    Mesh box;
    // Each face gets its own four vertices, because a corner has another normal and texture
    // coordinate on each face. That makes 24 vertices and 36 indices.
    for (const auto &face : faces) {
        const auto first = quint32(box.vertices.size());
        for (int i = 0; i < 4; ++i) {
            box.vertices << corners[face.corners[i]];
            box.normals << face.normal;
            box.uv << face.uv[i];
        }
        box.triangles << first + 3 << first + 1 << first << first + 3 << first + 2 << first + 1;
    }
    return box;
}

Mesh Tovrin::Utility::Cone(int nbSides)
{
    Mesh tube;
    for (const float height : {0.0f, 1.0f}) {
        for (int i = 0; i < nbSides; ++i) {
            const float angle = 2 * std::numbers::pi_v<float> * float(i) / float(nbSides);
            const QVector3D normal(std::cos(angle), 0, std::sin(angle));
            // Half the unit normal gives a radius of 0.5 at both heights, so the sides are
            // straight, and the ends stay open.
            tube.vertices << normal / 2 + QVector3D(0, height, 0);
            tube.normals << normal;
        }
    }
    const auto sides = quint32(nbSides);
    for (quint32 i = 0; i < sides; ++i) {
        // The remainder closes the ring. With 8 sides the lower ring is 0 to 7 and the upper 8 to
        // 15, so the last side joins 7, 8, 0 and 7, 15, 8.
        const quint32 next = (i + 1) % sides;
        tube.triangles << i << sides + next << next << i << sides + i << sides + next;
    }
    return tube;
}
