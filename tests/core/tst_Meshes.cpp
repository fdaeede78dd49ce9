/*
 * Checks the vertices, triangles, normals and texture coordinates of generated shapes, and that
 * materials are changed in place. A helper compares the direction in which each triangle turns
 * with the normals of its corners, so a shape with one flipped triangle fails.
 */
#include "core/meshes/MeshShapes.h"
#include "core/settings/MainSetting.h"
#include "planned/core/ColorPair.h"

#include <QTest>

using namespace Tovrin::Utility;

class tst_Meshes : public QObject {
    Q_OBJECT

    // True if all triangles have the same orientation relative to the normals of their corners.
    static bool turnsOneWay(const Mesh &mesh)
    {
        // Adds 1 for a triangle that faces along its normals and subtracts 1 otherwise. For the 12
        // triangles of a box only 12 or -12 passes; one flipped triangle gives 10.
        int outwards = 0;
        for (int i = 0; i < mesh.triangles.size(); i += 3) {
            const auto [a, b, c] =
                std::array{mesh.triangles[i], mesh.triangles[i + 1], mesh.triangles[i + 2]};
            const auto side = QVector3D::normal(mesh.vertices[a], mesh.vertices[b], mesh.vertices[c]);
            const auto normal = mesh.normals[a] + mesh.normals[b] + mesh.normals[c];
            outwards += QVector3D::dotProduct(side, normal) > 0 ? 1 : -1;
        }
        return std::abs(outwards) == mesh.triangles.size() / 3;
    }

private slots:
    void boxesAreClosed()
    {
        const QVector3D half(1, 2, 3);
        const Mesh box = Box({2, 4, 6});
        // Six sides with four corners each: a corner of the box occurs three times, with another
        // normal on each side. Two triangles per side make 6 * 2 * 3 = 36 indices.
        QCOMPARE(box.vertices.size(), 24);
        QCOMPARE(box.triangles.size(), 36);
        QCOMPARE(box.bounds(), (Mesh::Bounds{-half, half}));
        for (int i = 0; i < 24; ++i) {
            // Each corner lies on the side of the box that its normal points to. Its texture coordinates are
            // its distances from the middle of that side.
            const QVector3D corner = box.vertices[i], normal = box.normals[i];
            // Squaring the normal drops its sign. For the normal (0, -1, 0) and y = -2, both
            // products are 2.
            QCOMPARE(QVector3D::dotProduct(corner, normal), QVector3D::dotProduct(half, normal * normal));
            const QVector2D uv = box.uv[i];
            // With half = (1, 2, 3), a side that faces along x has the distances (3, 2), one along
            // y (1, 3), and one along z (1, 2).
            const float across = normal.x() == 0 ? half.x() : half.z(),
                        up = normal.y() == 0 ? half.y() : half.z();
            QCOMPARE(QVector2D(std::abs(uv.x()), std::abs(uv.y())), QVector2D(across, up));
        }
        QCOMPARE(box.triangles.first(6), QList<quint32>({3, 1, 0, 3, 2, 1}));
        QVERIFY(turnsOneWay(box));
    }

    void tubesCloseTheirRing()
    {
        const Mesh tube = Cone(4);
        QCOMPARE(tube.vertices.size(), 8);
        // The last two triangles lead from the corners 3 and 7 back to 0 and 4, the first of each
        // ring. Without them the tube would have a gap.
        QCOMPARE(tube.triangles.last(6), QList<quint32>({3, 4, 0, 3, 7, 4}));
        QVERIFY(turnsOneWay(tube));
        QVERIFY(tube.vertices[5].distanceToPoint({0, 1, 0.5f}) < 1e-6f);
        QCOMPARE(UIQuad(5, 5, 2, 1).bounds(), (Mesh::Bounds{{0, 0, 0}, {2, 1, 0}}));
    }

    void materialsAreShared()
    {
        // Taken before the change below, so the new distances show that the shared material itself
        // was changed.
        const auto pipes = MainSetting::DefaultMEPMaterial();
        AdjustMEPMaterialFade(6, 8);
        QCOMPARE(pipes->floats.value("_MinVisDistance"), 6);
        QCOMPARE(pipes->floats.value("_MaxVisDistance"), 8);
        QCOMPARE(pipes->color, QColor(180, 255, 180));

        const ColorPair pair("wall", Qt::red);
        SetAlpha(*pair.material, 0.5f);
        QCOMPARE(pair.material->color, QColor::fromRgbF(1, 0, 0, 0.5f));
        // The sum 0.5 + 0.75 is capped at 1, which gives opaque red.
        QCOMPARE(AddAlpha(pair.material->color, 0.75f), QColor(Qt::red));
    }
};

QTEST_GUILESS_MAIN(tst_Meshes)
#include "tst_Meshes.moc"
