/*
 * Builds models from simple boxes and checks the data that would be drawn, the picking of parts by
 * rays, and the arithmetic of the camera and some controls. Model::add() returns a slot, by which
 * a part is later changed, moved, removed or recognised in the result of pick(). Changes collect
 * in the model until bake() returns the cells that they affect, so a test that wants to see one
 * change must bake the earlier ones first. Baked vertices and indices are read back directly,
 * which is why no display is needed.
 */
#include "core/meshes/MeshShapes.h"
#include "practice/model/Shape.h"
#include "viewer/controls/StickmanController.h"
#include "viewer/controls/ViewPosHeightPanel.h"
#include "viewer/controls/ZoomPanel2.h"
#include "viewer/render/BakedCell.h"
#include "viewer/render/Model.h"
#include "viewer/render/ViewCamera.h"

#include <QtTest>

// Prepares buildings for drawing and picks parts of them, without a display.
class tst_Building : public QObject {
    Q_OBJECT

    static Piece box(QVector3D at, QVector3D size, bool pickable = true)
    {
        // The box is centred on its position: with a depth of 1 at z = 5, its front is at 4.5.
        Piece piece;
        piece.mesh = std::make_shared<Mesh>(Tovrin::Utility::Box(size));
        piece.place.translate(at);
        piece.pickable = pickable;
        return piece;
    }

    // True if all triangles are visible from outside: seen from there, their corners are in clockwise order.
    static bool looksOutwards(const BakedCell &cell, QVector3D middle)
    {
        const auto corner = [&](size_t index) {
            const float *at = cell.vertices[cell.indices[index]].at;
            return QVector3D(at[0], at[1], at[2]);
        };
        // The cell must have at least one step, because the end of the last step limits the
        // indices that are read.
        for (size_t i = 0; i < size_t(cell.steps.back().end); i += 3) {
            // With x to the right, y up and z forward, clockwise corners give a cross product that
            // points towards the viewer. Comparing it with the direction from the middle works for
            // boxes, and for other convex shapes around that point.
            const QVector3D normal =
                QVector3D::crossProduct(corner(i + 1) - corner(i), corner(i + 2) - corner(i));
            if (QVector3D::dotProduct(normal, corner(i) - middle) < 0)
                return false;
        }
        return true;
    }

private slots:
    void rayThroughAPointLeadsToItsPlace_data()
    {
        QTest::addColumn<bool>("flat");
        QTest::newRow("inside") << false;
        QTest::newRow("from above") << true;
    }
    void rayThroughAPointLeadsToItsPlace()
    {
        QFETCH(bool, flat);
        ViewCamera camera;
        camera.size = {2304, 1125};
        camera.position = {3, 20, -4};
        camera.orthographic = flat;
        // The camera looks along its z axis, so turning it by 90 degrees about x makes it look
        // straight down.
        camera.rotation = flat ? QQuaternion::fromAxisAndAngle(1, 0, 0, 90)
                               : QQuaternion::fromDirection({1, -0.3f, 2}, {0, 1, 0});
        // The place is 12 ahead, 2 to the right and 1 up in the camera's own directions, so the
        // expected depth is 12 in both rows, whatever the rotation.
        const QVector3D place = camera.position + camera.forward() * 12 + camera.right() * 2 + camera.up();
        const ViewCamera::Shown shown = camera.shown(place);
        QVERIFY(std::abs(shown.depth - 12) < 1e-3f);
        // The place is shown to the right of the middle, and above it.
        QVERIFY(shown.point.x() > 1152 && shown.point.y() < 562.5);
        const ViewCamera::Ray ray = camera.through(shown.point);
        // The distance is near zero only if the ray is parallel to the line from its start to the
        // place. It is measured from ray.from, not from the camera, as the rays of a flat view
        // needn't start at one point.
        QVERIFY(ray.along.distanceToLine({}, (place - ray.from).normalized()) < 1e-3f);
        // Screen points count y downwards and clip coordinates count it upwards, so the same place
        // has a small y above and a positive y here.
        const QVector4D clip = camera.toClip() * QVector4D(place, 1);
        QVERIFY(clip.x() > 0 && clip.y() > 0); // the place is also drawn to the right and above
    }

    void aTurnedViewStaysUpright()
    {
        ViewCamera camera;
        // 100 steps of 7 degrees are 700 degrees, so without a limit the view would turn over
        // several times. A positive pitch looks down, which makes forward().y() negative.
        for (const float pitch : {7.f, -7.f}) {
            for (int step = 0; step < 100; ++step)
                camera.turn(pitch, 5);
            QVERIFY(camera.forward().y() * pitch < 0); // turning up or down stops at a limit
            QVERIFY(camera.up().y() > 0);
            // The view must not tilt sideways, although each step also turns it by 5 degrees.
            QVERIFY(std::abs(camera.right().y()) < 1e-3f);
        }
    }

    void picksTheFirstThatIsShown()
    {
        Model model;
        const int wall = model.add(box({0, 0, 3}, {4, 4, 0.2f}, false));
        const int pump = model.add(box({0, 0, 5}, {1, 1, 1}));
        const int pipe = model.add(box({0, 0, 9}, {1, 1, 1}));
        const QVector3D along(0, 0, 1);
        QCOMPARE(model.pick({}, along, 100, 0, false).slot, wall);
        // The last argument restricts picking to pickable pieces, so the ray passes through the
        // wall.
        QCOMPARE(model.pick({}, along, 100, 0, true).slot, pump);
        QVERIFY(std::abs(model.pick({}, along, 100, 0, true).distance - 4.5f) < 1e-4f);
        // The pump reaches to x = 0.5, so this ray misses it by 0.05. It does meet the wall, which
        // isn't pickable.
        QVERIFY(!model.pick({0.55f, 0, 0}, along, 100, 0, true));
        // With a tolerance of 0.1, a ray that passes slightly beside the pump also picks it.
        QCOMPARE(model.pick({0.55f, 0, 0}, along, 100, 0.1f, true).slot, pump);
        // A hidden piece doesn't stop the ray either, and the pipe behind it is picked.
        model.setState(pump, {.visible = 0});
        QCOMPARE(model.pick({}, along, 100, 0, true).slot, pipe);
        model.remove(pipe);
        QVERIFY(!model.pick({}, along, 100, 0.1f, true));
        // The front of the wall is at 3 - 0.1 = 2.9, beyond the range of 2.
        QVERIFY(!model.pick({}, along, 2, 0, false)); // the wall is too far away
    }

    // Mirrored parts must also be visible from outside.
    void mirroredPiecesLookOutwards()
    {
        Model model;
        Piece piece = box({5, 1, 5}, {1, 2, 3});
        model.add(piece);
        QVERIFY(looksOutwards(model.bake(100).at(0), {5, 1, 5}));
        model.clear();
        // Takes the change made by clear() out of the way, so that the next bake is about the
        // mirrored piece.
        model.bake(100);
        // Mirroring along three axes reverses the order of the corners, which baking has to undo.
        // The box keeps its middle, so the same point serves for both checks.
        piece.place.scale(-1);
        model.add(piece);
        QVERIFY(looksOutwards(model.bake(100).at(0), {5, 1, 5}));
    }

    // The texture coordinates of a mesh count from the lower edge of the picture, those of the graphics card
    // from the upper edge.
    void picturesStandUpright()
    {
        Model model;
        Piece piece = box({}, {0.5f, 0.5f, 0.5f});
        piece.picture = 1;
        model.add(piece);
        const BakedCell cell = model.bake(100).at(0);
        // A coordinate and its flipped counterpart add up to a whole number: 0.25 becomes 0.75, or
        // 1.75 in a repeated picture. Left unflipped, it would give 0.5. The comparison relies on
        // baking to keep the order of the vertices.
        for (qsizetype i = 0; i < piece.mesh->uv.size(); ++i) {
            const float both = piece.mesh->uv[i].y() + float(cell.vertices[size_t(i)].uv[1]);
            QCOMPARE(both, std::round(both));
        }
    }

    void writingReadsFromEachSide()
    {
        constexpr float metres = 3;
        Shape wall;
        // The picture covers 3 by 3 metres, so the wall, 2 metres wide and high, shows only a part
        // of it.
        wall.box({-1, -1, -0.1f}, {1, 1, 0.1f}).layPicture(metres);
        Piece piece;
        piece.mesh =
            std::make_shared<Mesh>(Mesh{.vertices = QList(wall.points.begin(), wall.points.end()),
                                        .normals = {},
                                        .uv = QList(wall.picture.begin(), wall.picture.end()),
                                        .triangles = QList(wall.corners.begin(), wall.corners.end())});
        piece.picture = 1;
        Model model;
        model.add(piece);
        const BakedCell cell = model.bake(100).at(0);
        const auto &corners = piece.mesh->triangles;
        int sides = 0;
        for (qsizetype i = 0; i < corners.size(); i += 3) {
            const auto at = [&](int corner) { return piece.mesh->vertices[corners[i + corner]]; };
            const QVector3D outwards = QVector3D::normal(at(0), at(1), at(2));
            // Skips the narrow edges of the wall, whose normals have no part along z.
            if (std::abs(outwards.z()) < 0.5f)
                continue;
            ++sides;
            for (int corner = 0; corner < 3; ++corner) {
                const auto &uv = cell.vertices[corners[i + corner]].uv;
                // The position of the corner, counted to the right by a viewer of this side.
                const float right = -outwards.z() * at(corner).x();
                // The middle of the picture lies at the middle of the wall. For the corner (1, 1)
                // of the side facing -z, right is 1, so u is 0.5 + 1/3 = 0.83 and v is 0.5 - 1/3 =
                // 0.17. Whole numbers are taken off below, because the picture repeats.
                const float aside = float(uv[0]) - 0.5f - right / metres,
                            down = float(uv[1]) - 0.5f + at(corner).y() / metres;
                QVERIFY(std::abs(aside - std::round(aside)) + std::abs(down - std::round(down)) < 0.01f);
            }
        }
        QCOMPARE(sides, 4); // two triangles on each of the two large sides
    }

    void pieceAtAnInfinitePositionIsntDrawn()
    {
        Model model;
        const int lost = model.add(box({std::numeric_limits<float>::infinity(), 0, 0}, {1, 1, 1}));
        QVERIFY(model.bake(100).empty());
        // The piece was left out of the cells but stayed in the model, so a valid position brings
        // it back.
        model.place(lost, {});
        QCOMPARE(model.bake(100).size(), size_t(1));
        model.remove(lost);
    }

    void onlyChangedCellsAreWritten()
    {
        Model model;
        const int one = model.add(box({1, 0, 1}, {1, 1, 1}));
        model.add(box({2, 0, 2}, {1, 1, 1}));
        model.add(box({50, 0, 1}, {1, 1, 1}));
        // The first two boxes share a cell, and the one at x = 50 has its own.
        QCOMPARE(model.bake(1000).size(), size_t(2));
        // Glowing belongs to the state of a part, so it needs no new cells.
        model.setState(one, {.glow = PieceState::Once});
        QVERIFY(model.glows() && !model.dirty());
        model.setLayer(one, Layer::Services);
        // Two cells change: the old cell of the part, and the cell for its new layer.
        QCOMPARE(model.bake(1000).size(), size_t(2));
        model.remove(one);
        QVERIFY(!model.glows());
        // A cell that lost its last part is still returned, with no indices, so that its old
        // contents don't stay on screen.
        QCOMPARE(model.bake(1000).at(0).indices.size(), size_t(0));
        // The three cells are those of the two remaining boxes and the emptied one, which the
        // model keeps.
        model.bakeAll();
        QCOMPARE(model.bake(1000).size(), size_t(3));
    }

    void slidersConvertTheirValues()
    {
        // The scale has two straight halves that meet at 58 degrees; a single line from 10 to 120
        // would give 65 in the middle. Backwards, 89 is halfway between 58 and 120, and so three
        // quarters of the slider. The percentage falls as the angle grows.
        QCOMPARE(ZoomPanel2::AngleOf(0), 10.f);
        QCOMPARE(ZoomPanel2::AngleOf(0.5), 58.f);
        QCOMPARE(ZoomPanel2::AngleOf(1), 120.f);
        QCOMPARE(ZoomPanel2::PercentOf(10), 200);
        QCOMPARE(ZoomPanel2::PercentOf(58), 100);
        QCOMPARE(ZoomPanel2::PercentOf(120), 20);
        QCOMPARE(ZoomPanel2::ValueOf(89), 0.75);
        // Heights are shown relative to 1.5, with a sign unless the difference is zero.
        QCOMPARE(ViewPosHeightPanel::DifferenceOf(2), "+0.5");
        QCOMPARE(ViewPosHeightPanel::DifferenceOf(1.5), "0.0");
        QCOMPARE(ViewPosHeightPanel::DifferenceOf(1.2f), "-0.3");
        // The sign chooses between the R and L pictures, and the size of the value chooses the
        // number: 10 gives 2, and -25 gives 5.
        QCOMPARE(StickmanController::GetIMG(StickmanController::GetAngle(10)), "stickman_moveR2");
        QCOMPARE(StickmanController::GetIMG(StickmanController::GetAngle(-25)), "stickman_moveL5");
        QCOMPARE(StickmanController::GetIMG(5), "stickman_default1");
    }
};

QTEST_GUILESS_MAIN(tst_Building)
#include "tst_Building.moc"
