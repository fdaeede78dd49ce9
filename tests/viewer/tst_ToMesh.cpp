/*
 * Sends shapes through the text form of a mesh and checks what ToMesh makes of them. Whole meshes
 * must come back with the same points, corners and texture coordinates, and with normals that
 * point outwards. Meshes that are cut short, state wrong counts or refer to points that do not
 * exist must yield no mesh.
 */
#include "practice/model/MeshText.h"
#include "viewer/records/J_v2MeshInstance.h"
#include "viewer/records/ToMesh.h"

#include <QtTest>

class tst_ToMesh : public QObject {
    Q_OBJECT

    // A shape with the given number of points. The last triangle uses the last point.
    static Shape shape(quint32 points, bool picture = false)
    {
        Shape shape;
        // Each point in use here gets its own place, in steps of 1/8 that a float holds exactly:
        // point 16385 lies at (1/8, 0, 1/8).
        for (quint32 i = 0; i < points; ++i)
            shape.points.emplace_back(float(i % 128) / 8, float(i / 128 % 128) / 8, float(i / 16384) / 8);
        // With 8 points this gives the corners 0 1 2 and 3 4 5, and the line after the loop adds 0
        // 1 7. The greatest possible index is thus in use whatever the number of points.
        for (quint32 i = 0; i + 2 < points; i += 3)
            shape.corners.insert(shape.corners.end(), {i, i + 1, i + 2});
        shape.corners.insert(shape.corners.end(), {0, 1, points - 1});
        for (quint32 i = 0; picture && i < points; ++i)
            shape.picture.emplace_back(float(i % 64) / 4, -0.5f);
        return shape;
    }
    // Takes the path of a real record: MeshText writes base64, and the record holds the decoded
    // bytes.
    static J_v2MeshInstance sent(const Shape &shape)
    {
        const MeshText text(shape);
        J_v2MeshInstance instance;
        instance.mesh.VectContents = QByteArray::fromBase64(QByteArray::fromStdString(text.points));
        instance.mesh.UVContents = QByteArray::fromBase64(QByteArray::fromStdString(text.picture));
        return instance;
    }
    // Overwrites four bytes in place, so the length of the data stays the same.
    static void write(QByteArray &bytes, qsizetype at, qint32 number)
    {
        qToLittleEndian(number, bytes.data() + at);
    }

private slots:
    void returnsWhatWasSent_data()
    {
        QTest::addColumn<quint32>("points");
        QTest::addColumn<bool>("picture");
        QTest::newRow("small") << 8u << false;
        QTest::newRow("with a picture") << 8u << true;
        // The greatest index is 65534 here and 65535 in the next row, on either side of the change
        // of width.
        QTest::newRow("the most with short indices") << 65535u << true;
        QTest::newRow("the least with long ones") << 65536u << false;
    }

    void returnsWhatWasSent()
    {
        QFETCH(quint32, points);
        QFETCH(bool, picture);
        const Shape made = shape(points, picture);
        const auto mesh = ToMesh(sent(made));
        QVERIFY(mesh);
        // Compared without tolerance, since nothing may be lost on the way.
        QVERIFY(std::ranges::equal(mesh->vertices, made.points));
        QVERIFY(std::ranges::equal(mesh->triangles, made.corners));
        QVERIFY(std::ranges::equal(mesh->uv, made.picture));
        // Normals are not part of what was sent, so ToMesh has to supply one for each vertex.
        QCOMPARE(mesh->normals.size(), mesh->vertices.size());
    }

    void normalsPointOutwards()
    {
        Shape box;
        box.box({-1, -1, -1}, {1, 1, 1});
        const auto mesh = ToMesh(sent(box));
        QVERIFY(mesh);
        for (qsizetype i = 0; i < mesh->vertices.size(); ++i) {
            QCOMPARE(mesh->normals[i].length(), 1.0f);
            // For a side of this box, the product of its outward normal and any of its corners is
            // 1. A normal averaged over the three sides at a corner gives about 1.73, and one that
            // points inwards is negative.
            QVERIFY(QVector3D::dotProduct(mesh->normals[i], mesh->vertices[i]) > 0.9f);
        }
    }

    void refusesWhatIsNotWhole()
    {
        const J_v2MeshInstance whole = sent(shape(8, true));
        for (QByteArray J_v2MeshInstance::MeshI::*const text :
             {&J_v2MeshInstance::MeshI::VectContents, &J_v2MeshInstance::MeshI::UVContents}) {
            // An empty list of texture coordinates means that there are none.
            const bool mayBeEmpty = text == &J_v2MeshInstance::MeshI::UVContents;
            // Tries every length short of the whole. For texture coordinates it starts at 1,
            // because true converts to 1.
            for (qsizetype length = mayBeEmpty; length < (whole.mesh.*text).size(); ++length) {
                J_v2MeshInstance cut = whole;
                // A copy of the exact length, so that sanitisers detect reads beyond its end.
                (cut.mesh.*text) = QByteArray((whole.mesh.*text).constData(), length);
                QVERIFY2(!ToMesh(cut), qPrintable(QString::number(length)));
            }
        }

        // Where the count of the triangles stands: after the 4 bytes of the first count and 8
        // points of 6 bytes each, at byte 52.
        constexpr qsizetype triangles = 4 + 8 * 6;
        // Negative and huge counts, and one that tempts 32-bit arithmetic: 0x20000000 times 8 is
        // 2^32, which wraps to 0. The 10 looks harmless, but exceeds the 8 points as well as the 9
        // corners.
        for (const qint32 count : {-1, INT_MIN, INT_MAX, 0x20000000, 10}) {
            for (const qsizetype at : {qsizetype(0), triangles}) {
                J_v2MeshInstance wrong = whole;
                write(wrong.mesh.VectContents, at, count);
                QVERIFY2(!ToMesh(wrong), qPrintable(QString("%1 at %2").arg(count).arg(at)));
            }
            J_v2MeshInstance wrong = whole;
            write(wrong.mesh.UVContents, 0, count);
            QVERIFY(!ToMesh(wrong));
        }

        for (const quint32 points : {8u, 65536u}) {
            Shape made = shape(points);
            // Indices start at 0, so this one is just past the last point. The two sizes cover
            // short and long indices.
            made.corners.back() = points;
            QVERIFY(!ToMesh(sent(made)));
        }
    }
};

QTEST_GUILESS_MAIN(tst_ToMesh)
#include "tst_ToMesh.moc"
