/*
 * Appends pieces to the vertex and index arrays of a cell, with their placement already applied.
 * add() writes the full mesh and records a step, while addBox() writes 8 vertices and 36 indices
 * without a step. CellBuffers::draw() finds the boxes after the end of the last step, so all
 * meshes must be added before the first box. Both passes need the same order, by falling girth.
 */
#include "viewer/render/BakedCell.h"

static quint32 bytes(QRgb color) // in the order red, green, blue, alpha
{
    const quint8 parts[]{quint8(qRed(color)), quint8(qGreen(color)), quint8(qBlue(color)),
                         quint8(qAlpha(color))};
    quint32 packed;
    // Copying the bytes keeps red first in memory whatever the byte order of the processor.
    std::memcpy(&packed, parts, sizeof packed);
    return packed;
}

void BakedCell::add(const Piece &piece, int slot, const Box &extent)
{
    const Mesh &mesh = *piece.mesh;
    const auto first = quint32(vertices.size());
    const QMatrix4x4 &place = piece.place;
    const bool hasNormals = mesh.normals.size() == mesh.vertices.size();
    const bool hasPicture = piece.picture > 0 && mesh.uv.size() == mesh.vertices.size();
    const quint32 color = bytes(piece.color);
    for (qsizetype i = 0; i < mesh.vertices.size(); ++i) {
        const QVector3D at = place.map(mesh.vertices[i]);
        // Scaled to the range of qint8. A mesh without matching normals is lit as if it faced
        // upwards.
        const QVector3D normal =
            hasNormals ? place.mapVector(mesh.normals[i]).normalized() * 127 : QVector3D(0, 127, 0);
        const QVector2D uv = hasPicture ? mesh.uv[i] : QVector2D(); // from the picture's lower left
        vertices.push_back({{at.x(), at.y(), at.z()},
                            {qint8(normal.x()), qint8(normal.y()), qint8(normal.z())},
                            hasPicture ? quint8(piece.picture) : quint8(0),
                            color,
                            {qfloat16(uv.x()), qfloat16(-uv.y())},
                            quint32(slot)});
    }
    const bool mirrored = place.determinant() < 0; // mirroring reverses the orientation of triangles
    for (qsizetype i = 0; i + 2 < mesh.triangles.size(); i += 3) {
        indices.push_back(first + mesh.triangles[i]);
        indices.push_back(first + mesh.triangles[i + (mirrored ? 2 : 1)]);
        indices.push_back(first + mesh.triangles[i + (mirrored ? 1 : 2)]);
    }
    hasPictures |= hasPicture;
    box.add(extent);
    // The end counts all indices so far: pieces of 12 and 4 triangles give the ends 36 and 48.
    steps.push_back({extent.girth(), int(indices.size())});
}

void BakedCell::addBox(const Piece &piece, int slot, const Box &extent)
{
    const auto first = quint32(vertices.size());
    const quint32 color = bytes(piece.color);
    for (int corner = 0; corner < 8; ++corner) {
        // Bits 0, 1 and 2 of the corner select the maximum of x, y and z. Corner 5 is binary 101:
        // max x, min y, max z.
        const auto side = [&](int axis) { return corner >> axis & 1; };
        const auto at = [&](int axis) { return side(axis) ? extent.max[axis] : extent.min[axis]; };
        // 73 is about 127 / √3, so the diagonal normal is about as long as those in add().
        const auto normal = [&](int axis) { return qint8(side(axis) ? 73 : -73); };
        vertices.push_back(
            {{at(0), at(1), at(2)}, {normal(0), normal(1), normal(2)}, 0, color, {}, quint32(slot)});
    }
    // Two triangles for each of the six sides, ordered so that they face outwards.
    for (const quint32 corner : {0, 2, 3, 0, 3, 1, 4, 5, 7, 4, 7, 6, 0, 1, 5, 0, 5, 4,
                                 2, 6, 7, 2, 7, 3, 0, 4, 6, 0, 6, 2, 1, 3, 7, 1, 7, 5})
        indices.push_back(first + corner);
}
