/*
 * Turns the rooms of a storey's plan into building elements: grounds, floors, stairs, roofs,
 * ceilings and room volumes. The kind of a room and whether the storey is the last decide which of
 * them it gets. Flat parts are boxes at their final coordinates, added with an empty placement,
 * whereas stairs are a shared shape moved to their room.
 */
#include "practice/model/Builder.h"

namespace {

using Room = Plan::Room;

bool hasFloor(const Room &room)
{
    static const QStringList without{"Stairs", "Lift", "Shaft", "Void"};
    return !without.contains(room.kind);
}

// Splits a room, because the half-precision numbers of a larger piece would be too imprecise.
std::vector<QRectF> fields(const Room &room)
{
    constexpr float most = 9;
    // Rounding up keeps each piece within 9 m: a room of 20 by 9 m gives three columns of about
    // 6.67 m and one row.
    const int columns = int(std::ceil(room.width() / most)), rows = int(std::ceil(room.depth() / most));
    const float width = room.width() / float(columns), depth = room.depth() / float(rows);
    std::vector<QRectF> fields;
    // Counts row by row: the remainder is the column and the quotient the row.
    for (int i = 0; i < columns * rows; ++i)
        fields.emplace_back(room.left() + width * float(i % columns),
                            room.near() + depth * float(i / columns), width, depth);
    return fields;
}

Shape plate(const QRectF &area, float low, float high)
{
    // The y of the rectangle is the z of the building, so its top is the near edge.
    return Shape().box({float(area.left()), low, float(area.top())},
                       {float(area.right()), high, float(area.bottom())});
}

Builder::Parameters areaOf(const QRectF &area)
{
    // The number is in square feet and the text in square metres: 50 m² gives 538.21 and "50.00
    // m²".
    const double size = area.width() * area.height();
    return {{"面積", -1012805, Builder::Dimensions, QString::number(size / 0.0929, 'f', 2),
             QString::number(size, 'f', 2) + " m²"}};
}

void addFloor(Builder &builder, const Builder::Storey &storey, const Room &room)
{
    constexpr float finish = 0.02f;
    const bool isPlain = room.floor == "混凝土";
    for (const QRectF &field : fields(room)) {
        // A finish lies within the slab's thickness, not on top. The concrete ends 2 cm lower to
        // make room for it, so the walking surface is at the storey's floor level either way.
        const float top = storey.floor - (isPlain ? 0 : finish);
        Builder::Pieces pieces{{"混凝土", plate(field, storey.floor - Builder::slab, top)}};
        if (!isPlain)
            pieces.push_back({room.floor, plate(field, top, storey.floor)});
        builder.add("樓板 200 " + room.floor, Builder::Floors, builder.solid(pieces), {}, areaOf(field));
    }
}

void addGround(Builder &builder, const Room &room)
{
    const bool isLawn = room.floor == "草地";
    for (const QRectF &field : fields(room)) {
        // The heights are fixed instead of following the storey, and the surface ends 2 cm below
        // zero.
        builder.add(room.name, isLawn ? Builder::Topography : Builder::Site,
                    builder.solid({{room.floor, plate(field, -0.3f, -0.02f)}}), {}, areaOf(field));
    }
}

void addStairs(Builder &builder, const Builder::Storey &storey, const Room &room)
{
    const auto &stairs = builder.shared("樓梯 " + QString::number(storey.height), [&] {
        constexpr int steps = 10; // of each of the two flights
        constexpr float tread = 0.28f, landing = 1.2f, flight = 1.15f;
        // Both flights together climb one storey in 20 steps: a height of 3.6 m gives a rise of
        // 0.18 m. The stairs keep 10 cm clear of the room's sides.
        const float rise = storey.height / (2 * steps), half = room.width() / 2 - 0.1f;
        Shape shape;
        for (int step = 0; step < steps; ++step) {
            const float y = rise * float(step), z = landing + tread * float(step),
                        back = landing + tread * steps;
            // The first flight leads away from the near edge. Each block reaches one rise below
            // its step, so it overlaps the one before; the maximum keeps the lowest from sinking
            // into the floor.
            shape.box({-half, std::max(0.0f, y - rise), z}, {flight - half, y + rise, z + tread});
            // The second flight starts at the far landing at half height and returns. Its last
            // step ends at the full storey height, beside the first step.
            const float upper = storey.height / 2 + y, from = back - tread * float(step + 1);
            shape.box({half - flight, upper - rise, from}, {half, upper + rise, from + tread});
        }
        const float end = landing + tread * steps;
        // The landing's top is level with the tenth step. It ends 5.2 m from the near edge, which
        // is the depth the stairs take up.
        shape.box({-half, storey.height / 2 - 0.2f, end}, {half, storey.height / 2, end + landing});
        return Builder::Pieces{{"混凝土", shape}};
    });
    // The shape's origin is at the middle of the near edge, on the floor.
    builder.add("鋼筋混凝土樓梯", Builder::Stairs, stairs,
                QVector3D(float(room.middle().x()), storey.floor, room.near()));
}

void addRoof(Builder &builder, const Builder::Storey &storey, const Room &room)
{
    const QRectF area(room.left(), room.near(), room.width(), room.depth());
    builder.add("屋頂板 200", Builder::Roofs,
                builder.solid({{"混凝土", plate(area, storey.ceiling(), storey.ceiling() + Builder::slab)}}),
                {}, areaOf(area));
}

} // namespace

void Builders::rooms(Builder &builder, const Builder::Storey &storey)
{
    constexpr float suspended = 2.6f;
    for (const Room &room : storey.plan.rooms) {
        if (room.is("Outside")) {
            addGround(builder, room);
            continue;
        }
        if (hasFloor(room))
            addFloor(builder, storey, room);
        // Stairs lead up to the next storey, so the last one has none.
        if (room.is("Stairs") && !storey.isLast)
            addStairs(builder, storey, room);
        // Balconies and terraces get only their floor, so this must come after the floor and
        // before the roof.
        if (room.openAir())
            continue;
        if (storey.isLast)
            addRoof(builder, storey, room);
        // Ceiling and volume stay 12 cm inside the room's edges, and their areas are measured
        // there: a room of 4 by 3 m counts as 3.76 by 2.76 m.
        const QRectF inside =
            QRectF(room.left(), room.near(), room.width(), room.depth()).adjusted(0.12, 0.12, -0.12, -0.12);
        if (room.ceiling) {
            const float low = storey.floor + suspended;
            builder.add("輕鋼架天花板", Builder::Ceilings,
                        builder.solid({{"天花板", plate(inside, low, low + 0.03f)}}), {}, areaOf(inside));
        }
        // The volume reaches up to the height of a suspended ceiling even if the room has none.
        builder.add(room.name, Builder::Rooms,
                    builder.solid({{"空間", plate(inside, storey.floor, storey.floor + suspended)}}), {},
                    areaOf(inside));
    }
}
