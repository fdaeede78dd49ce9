/*
 * Turns the walls of a storey's plan into solids and places the doors and windows in them.
 * Builders::walls() sends each wall to the function for its kind and then adds its openings. Solid
 * walls are built in place by layer(), which leaves gaps that addOpening() fills; both use the
 * same heights for doors and windows, so the parts fit. Doors, windows, railings and curtain wall
 * parts are modelled around their own origin instead, then shared by name and placed.
 */
#include "practice/model/Builder.h"

namespace {

using Wall = Plan::Wall;
using Opening = Plan::Opening;

constexpr float doorHeight = 2.1f, sill = 0.9f, windowHead = 2.2f;

// Adds a block. The ranges are along the wall, in height, and across it.
Shape &addBlock(Shape &shape, const Wall &wall, float from, float to, float low, float high, float back,
                float front)
{
    // Pieces thinner than a millimetre are dropped, for example where an opening starts at the
    // very end of a wall.
    if (to - from < 0.001f || high - low < 0.001f)
        return shape;
    return wall.alongX ? shape.box({from, low, wall.line + back}, {to, high, wall.line + front})
                       : shape.box({wall.line + back, low, from}, {wall.line + front, high, to});
}

// A layer of a wall without its openings.
Shape layer(const Wall &wall, float floor, float low, float high, float back, float front)
{
    // The openings must be in order along the wall and must not overlap, because each one starts
    // from the end of the previous one. With a window from 2 to 3 in a wall from 0 to 5, the
    // result is a full block from 0 to 2, one below the sill, one above 2.2, and a full block from
    // 3 to 5.
    Shape shape;
    float from = wall.from;
    for (const Opening &opening : wall.openings) {
        const bool isWindow = opening.kind == Opening::Window;
        addBlock(shape, wall, from, opening.from, low, high, back, front);
        // Heights of openings count from the floor, while the layer itself may start lower, at the
        // bottom of the slab.
        if (isWindow)
            addBlock(shape, wall, opening.from, opening.to, low, floor + sill, back, front);
        addBlock(shape, wall, opening.from, opening.to, floor + (isWindow ? windowHead : doorHeight), high,
                 back, front);
        from = opening.to;
    }
    return addBlock(shape, wall, from, wall.to, low, high, back, front);
}

Builder::Pieces door(float width, const QString &material)
{
    constexpr float frame = 0.05f, deep = 0.08f;
    const float half = width / 2, leaf = doorHeight - frame;
    Shape frames, leaves, handles;
    for (const float side : {-half, half - frame})
        frames.box({side, 0, -deep}, {side + frame, doorHeight, deep});
    frames.box({-half + frame, leaf, -deep}, {half - frame, doorHeight, deep});
    const bool isDouble = width > 1.3f;
    // A single leaf reaches to the right frame; two leaves meet at 0. For a width of 0.9, the leaf
    // goes from -0.4 to 0.396 and the handle from 0.26 to 0.38.
    const float middle = isDouble ? 0 : half - frame;
    leaves.box({-half + frame, 0.01f, -0.02f}, {middle - 0.004f, leaf, 0.02f});
    if (isDouble)
        leaves.box({middle + 0.004f, 0.01f, -0.02f}, {half - frame, leaf, 0.02f});
    for (const float side : {-0.05f, 0.05f})
        handles.tube({middle - 0.14f, 1, side}, {middle - 0.02f, 1, side}, 0.012f, 6);
    return {{"鋁框", frames}, {material, leaves}, {"不鏽鋼", handles}};
}

Builder::Pieces shutter(float width)
{
    Shape box, slats;
    box.box({-width / 2, doorHeight, -0.25f}, {width / 2, doorHeight + 0.4f, 0.25f});
    // The shutter is rolled up: only three slats hang below the box, the lowest at a height of
    // 1.8.
    for (int slat = 0; slat < 3; ++slat) {
        const float y = doorHeight - 0.1f * float(slat + 1);
        slats.box({-width / 2, y, -0.02f}, {width / 2, y + 0.09f, 0.02f});
    }
    return {{"鋁框", box}, {"不鏽鋼", slats}};
}

Builder::Pieces window(float width)
{
    // The origin is at the sill, not at the floor, so addOpening() raises windows by the sill's
    // height.
    constexpr float bar = 0.05f, height = windowHead - sill;
    const float half = width / 2;
    Shape frame;
    for (const float x : {-half, -bar / 2, half - bar})
        frame.box({x, 0, -0.04f}, {x + bar, height, 0.04f});
    for (const float y : {0.0f, height - bar})
        frame.box({-half, y, -0.04f}, {half, y + bar, 0.04f});
    return {{"鋁框", frame},
            {"玻璃", Shape().box({-half + bar, bar, -0.006f}, {half - bar, height - bar, 0.006f})}};
}

void addOpening(Builder &builder, const Builder::Storey &storey, const Wall &wall, const Opening &opening,
                int number)
{
    const float width = opening.to - opening.from;
    const bool isWindow = opening.kind == Opening::Window;
    // Inner walls need a room on both sides here. The test for Wall::Inner must stay before the
    // last two, because an outer wall can have no room on one side.
    const bool isHome = !storey.isUnderground() && wall.kind == Wall::Inner && width < 1.5f &&
                        opening.kind != Opening::Lift && !wall.low->is("Stairs") && !wall.high->is("Stairs");
    const QString name = (isWindow                        ? "鋁窗 "
                          : opening.kind == Opening::Gate ? "鐵捲門 "
                          : opening.kind == Opening::Lift ? "電梯門 "
                          : isHome                        ? "木門 "
                                                          : "鋼板門 ") +
                         QString::number(qRound(width * 1000));
    // The name holds the type of the opening and its width in millimetres, which is all that the
    // shape and material depend on. Anything else that changes the shape must go into the name
    // too, or different shapes would share it.
    const auto &solid = builder.shared(name, [&] {
        return isWindow                        ? window(width)
               : opening.kind == Opening::Gate ? shutter(width)
                                               : door(width, isHome                          ? "木門"
                                                             : opening.kind == Opening::Lift ? "不鏽鋼"
                                                                                             : "鋼板門");
    });
    const QPointF middle = wall.point((opening.from + opening.to) / 2);
    const QVector3D foot(float(middle.x()), storey.floor + (isWindow ? sill : 0), float(middle.y()));
    // Every second number mirrors a door, which puts its handle on the other side. Windows are
    // symmetrical and stay as they are.
    builder.add(name, isWindow ? Builder::Windows : Builder::Doors, solid,
                Placement(foot, wall.alongX ? 0 : 90).mirrored(!isWindow && number % 2));
}

// Adds glass panes between posts. Openings replace the panes that they touch.
void addCurtain(Builder &builder, const Builder::Storey &storey, const Wall &wall)
{
    constexpr float most = 1.5f, half = 0.04f;
    // Rounding up keeps panes at 1.5 or less: a wall of 7 metres gets five panes of 1.4. The
    // length must be above 0.
    const int count = int(std::ceil(wall.length() / most));
    const float each = wall.length() / float(count), height = storey.height;
    const float turn = wall.alongX ? 0 : 90;
    const QString size = ' ' + QString::number(qRound(each * 1000)) + " x " + QString::number(height);
    const auto at = [&](float along) {
        const QPointF point = wall.point(along);
        return Placement(QVector3D(float(point.x()), storey.floor, float(point.y())), turn);
    };
    // There is one post more than there are panes, so the loop ends after the last post.
    for (int post = 0; post <= count; ++post) {
        const float along = wall.from + each * float(post);
        const auto &solid = builder.shared("帷幕豎框 " + QString::number(height), [&] {
            return Builder::Pieces{{"鋁框", Shape().box({-half, 0, -0.08f}, {half, height, 0.08f})}};
        });
        builder.add("帷幕豎框", Builder::CurtainWallMullions, solid, at(along));
        if (post == count)
            break;
        // Only the glass between the posts counts. A pane from 2.8 to 4.2 has glass from 2.84 to
        // 4.16, so an opening that starts at 4.2 leaves it closed.
        const bool isOpen = std::ranges::any_of(wall.openings, [&](const Opening &opening) {
            return opening.from < along + each - half && opening.to > along + half;
        });
        // Above an opening the pane is shortened and starts at the height of a door.
        const float low = isOpen ? doorHeight : 0;
        const auto &pane = builder.shared((isOpen ? "門上玻璃" : "帷幕玻璃") + size, [&] {
            const float side = each / 2 - half;
            return Builder::Pieces{
                {"玻璃", Shape().box({-side, low + 0.05f, -0.01f}, {side, height - 0.05f, 0.01f})},
                {"鋁框", Shape()
                             .box({-side, low, -0.05f}, {side, low + 0.05f, 0.05f})
                             .box({-side, height - 0.05f, -0.05f}, {side, height, 0.05f})}};
        });
        builder.add("帷幕玻璃", Builder::CurtainWallPanels, pane, at(along + each / 2));
    }
}

void addRailing(Builder &builder, const Builder::Storey &storey, const Wall &wall)
{
    constexpr float height = 1.1f, between = 1.2f;
    // At least one side must have a room. The high side counts only if the low side has none.
    const Plan::Room *room = wall.low ? wall.low : wall.high;
    if (room->is("Terrace")) {
        // A terrace gets a solid parapet, which also covers the edge of the slab. It is built at
        // its final position, so it isn't shared.
        builder.add("女兒牆", Builder::Walls,
                    builder.solid({{"外牆磁磚", layer(wall, storey.floor, storey.floor - Builder::slab,
                                                      storey.floor + height, -0.1f, 0.1f)}}));
        return;
    }
    // A railing of 5 metres has five gaps of 1 metre and therefore six posts.
    const int posts = int(std::ceil(wall.length() / between));
    const QString name = "欄杆 " + QString::number(qRound(wall.length() * 1000));
    const auto &solid = builder.shared(name, [&] {
        const float half = wall.length() / 2, each = wall.length() / float(posts);
        Shape bars;
        for (int post = 0; post <= posts; ++post) {
            const float x = each * float(post) - half;
            bars.box({x - 0.02f, 0, -0.02f}, {x + 0.02f, height, 0.02f});
        }
        for (const float y : {0.15f, 0.45f, 0.75f, height})
            bars.box({-half, y - 0.02f, -0.02f}, {half, y + 0.02f, 0.02f});
        return Builder::Pieces{{"鋁框", bars}};
    });
    const QPointF middle = wall.point((wall.from + wall.to) / 2);
    builder.add(
        name, Builder::Railings, solid,
        Placement(QVector3D(float(middle.x()), storey.floor, float(middle.y())), wall.alongX ? 0 : 90));
}

void addWall(Builder &builder, const Builder::Storey &storey, const Wall &wall)
{
    const float top = storey.ceiling();
    // The length is given in feet and as text in millimetres: 5 metres become "16.404" and "5000
    // mm".
    const Builder::Parameters length{{"長度", -1004005, Builder::Dimensions,
                                      QString::number(wall.length() / 0.3048f, 'f', 3),
                                      QString::number(qRound(wall.length() * 1000)) + " mm"}};
    if (wall.kind == Wall::Inner) {
        const bool isConcrete = storey.isUnderground();
        const float half = isConcrete ? 0.1f : 0.06f;
        builder.add(isConcrete ? "混凝土牆 200" : "輕隔間牆 120", Builder::Walls,
                    builder.solid({{isConcrete ? "混凝土" : "白色油漆",
                                    layer(wall, storey.floor, storey.floor, top, -half, half)}}),
                    {}, length);
        return;
    }
    // Tiles outside, paint inside.
    const float low = storey.floor - Builder::slab, out = !wall.low || wall.low->openAir() ? -0.14f : 0.14f;
    const QString outside = storey.isUnderground() ? "混凝土" : "外牆磁磚";
    builder.add("外牆 280", Builder::Walls,
                builder.solid(
                    {{outside, layer(wall, storey.floor, low, top, std::min(out, 0.0f), std::max(out, 0.0f))},
                     {"白色油漆", layer(wall, storey.floor, storey.floor, top, std::min(-out, 0.0f),
                                        std::max(-out, 0.0f))}}),
                {}, length);
}

} // namespace

void Builders::walls(Builder &builder, const Builder::Storey &storey)
{
    // The number runs on across all walls and includes windows, so adding an opening can flip the
    // doors after it. It restarts on each storey.
    int number = 0;
    for (const Wall &wall : storey.plan.walls) {
        if (wall.kind == Wall::Railing)
            addRailing(builder, storey, wall);
        else if (wall.kind == Wall::Glass)
            addCurtain(builder, storey, wall);
        else
            addWall(builder, storey, wall);
        for (const Opening &opening : wall.openings)
            addOpening(builder, storey, wall, opening, ++number);
    }
}
