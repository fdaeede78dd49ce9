/*
 * Packs a shape into two Base64 strings. Each list is written as a 32-bit count followed by its
 * numbers, and all bytes are little-endian. The picture's string stays empty if the shape has
 * none.
 */
#include "practice/model/MeshText.h"

#include <QByteArray>
#include <QtEndian>
#include <qfloat16.h>

namespace {

constexpr size_t mostShortIndices = 65535; // with more points, indices need four bytes

template<class Number> void write(QByteArray &bytes, Number number)
{
    number = qToLittleEndian(number);
    bytes.append(reinterpret_cast<const char *>(&number), sizeof number);
}

// The number of axes comes from the vector's size, so Vector must hold nothing but floats.
template<class Vector> QByteArray halves(const std::vector<Vector> &vectors)
{
    QByteArray bytes;
    write(bytes, qint32(vectors.size()));
    for (const Vector &vector : vectors) {
        for (size_t axis = 0; axis < sizeof(Vector) / sizeof(float); ++axis)
            write(bytes, qfloat16(vector[int(axis)]));
    }
    return bytes;
}

} // namespace

MeshText::MeshText(const Shape &shape)
{
    QByteArray bytes = halves(shape.points);
    write(bytes, qint32(shape.corners.size()));
    for (const quint32 corner : shape.corners) {
        // The number of points sets the width of every index: with 65535 points the highest index,
        // 65534, still fits two bytes.
        if (shape.points.size() <= mostShortIndices)
            write(bytes, quint16(corner));
        else
            write(bytes, corner);
    }
    points = bytes.toBase64().toStdString();
    if (!shape.picture.empty())
        picture = halves(shape.picture).toBase64().toStdString();
}
