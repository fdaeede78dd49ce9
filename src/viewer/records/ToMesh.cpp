/*
 * Decodes the binary contents of a mesh into vertices, triangles and texture coordinates, and
 * computes the normals. Contents is a cursor over the bytes: each successful read moves it
 * forward, so ToMesh() must read the vertices before the triangles. The number of vertices also
 * decides how wide the indices are and which of them are valid. Texture coordinates come from a
 * separate array with its own cursor.
 */
#include "viewer/records/ToMesh.h"

#include "viewer/records/J_v2MeshInstance.h"

#include <QFloat16>
#include <QtEndian>

namespace {

constexpr qsizetype mostShortIndices = 65535; // vertices

// Reads lists of numbers, each preceded by its length. Never reads past the end.
class Contents {
public:
    // Only a view is kept, so the byte array must outlive this object.
    explicit Contents(QByteArrayView bytes) : m_rest(bytes) {}

    std::optional<qsizetype> count()
    {
        qint32 count = -1;
        if (!read(&count, 1) || count < 0)
            return {};
        return count;
    }

    template<class Number> bool read(Number *numbers, qsizetype count)
    {
        if (!holds<Number>(count))
            return false;
        qFromLittleEndian<Number>(m_rest.data(), count, numbers);
        m_rest = m_rest.sliced(count * qsizetype(sizeof(Number)));
        return true;
    }

    template<class Vector> std::optional<QList<Vector>> vectors()
    {
        // The vector types consist of floats only, which gives 3 for QVector3D and 2 for
        // QVector2D.
        constexpr qsizetype axes = sizeof(Vector) / sizeof(float);
        const auto length = count();
        if (!length || !holds<quint16>(*length * axes)) // check the length before allocating memory
            return {};
        std::vector<qfloat16> halves(size_t(*length * axes));
        read(reinterpret_cast<quint16 *>(halves.data()), *length * axes);
        QList<Vector> vectors(*length);
        qFloatFromFloat16(reinterpret_cast<float *>(vectors.data()), halves.data(), *length * axes);
        return vectors;
    }

    template<class Index> std::optional<QList<quint32>> indices(qsizetype vertices)
    {
        const auto length = count();
        if (!length || *length % 3 || !holds<Index>(*length))
            return {};
        std::vector<Index> read(size_t(*length), 0);
        this->read(read.data(), *length);
        // normalsOf() uses the indices without checking them, so a single one out of range rejects
        // the mesh. With 4 vertices, 3 is the largest valid index.
        if (std::ranges::any_of(read, [=](Index index) { return qsizetype(index) >= vertices; }))
            return {};
        return QList<quint32>(read.begin(), read.end());
    }

private:
    template<class Number> bool holds(qsizetype count) const
    {
        // Dividing avoids the overflow that multiplying a large count could cause. With 10 bytes
        // left, two 32-bit numbers fit, but not three.
        return count <= m_rest.size() / qsizetype(sizeof(Number));
    }

    QByteArrayView m_rest;
};

// The normal of a vertex is the mean of its triangles' normals, weighted by their size.
QList<QVector3D> normalsOf(const Mesh &mesh)
{
    QList<QVector3D> normals(mesh.vertices.size());
    for (qsizetype i = 0; i < mesh.triangles.size(); i += 3) {
        const quint32 *corner = mesh.triangles.constData() + i;
        const QVector3D &first = mesh.vertices[corner[0]];
        // The length of the cross product is twice the triangle's area. Adding it before
        // normalizing therefore gives the weighting by size.
        const QVector3D normal =
            QVector3D::crossProduct(mesh.vertices[corner[1]] - first, mesh.vertices[corner[2]] - first);
        for (int side = 0; side < 3; ++side)
            normals[corner[side]] += normal;
    }
    // A vertex without triangles keeps a zero normal, as normalize() leaves a null vector
    // unchanged.
    for (QVector3D &normal : normals)
        normal.normalize();
    return normals;
}

} // namespace

std::optional<Mesh> ToMesh(const J_v2MeshInstance &instance)
{
    Contents shape(instance.mesh.VectContents);
    const auto vertices = shape.vectors<QVector3D>();
    if (!vertices)
        return {};
    const auto triangles = vertices->size() <= mostShortIndices ? shape.indices<quint16>(vertices->size())
                                                                : shape.indices<quint32>(vertices->size());
    if (!triangles)
        return {};
    Mesh mesh{.vertices = *vertices, .normals = {}, .uv = {}, .triangles = *triangles};
    if (!instance.mesh.UVContents.isEmpty()) {
        const auto uv = Contents(instance.mesh.UVContents).vectors<QVector2D>();
        if (!uv)
            return {};
        // Coordinates that do not match the vertices are dropped and the mesh stays usable,
        // whereas unreadable ones reject it above.
        if (uv->size() == vertices->size())
            mesh.uv = *uv;
    }
    mesh.normals = normalsOf(mesh);
    return mesh;
}
