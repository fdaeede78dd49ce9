/*
 * Equips one storey with lamps, sprinklers, bathroom fixtures and pipes. Builders::services()
 * first goes through the rooms of the plan, then adds the vertical pipes and at most one set of
 * horizontal ones, chosen by the kind of storey. Each fixture is modelled around its own origin,
 * and the placing functions hand it to the builder with a position. The pipe runs use mostly fixed
 * coordinates in metres, so they must change together with the floor plan.
 */
#include "practice/model/Pipes.h"

namespace {

using Room = Plan::Room;

constexpr float riserX = 20.4f, riserZ = 13.2f; // position of the vertical pipes

Builder::Pieces lamp()
{
    // The origin is at the top, so that the lamp hangs down from the height that hang() chooses.
    return {{"鋁框", Shape().box({-0.6f, -0.05f, -0.15f}, {0.6f, 0, 0.15f})},
            {"燈罩", Shape().box({-0.57f, -0.07f, -0.12f}, {0.57f, -0.05f, 0.12f})}};
}

Builder::Pieces sprinkler()
{
    Shape head;
    // The axis points down, so the first number of each profile point is a depth: a stem of 12 cm,
    // then a plate 1 cm thick. The profile starts at the stem's radius instead of 0, which leaves
    // the top open where it meets the ceiling.
    head.turned({0, 0, 0}, {0, -1, 0},
                {{0, 0.012f}, {0.12f, 0.012f}, {0.12f, 0.03f}, {0.13f, 0.03f}, {0.13f, 0}}, 10);
    head.turned({0, -0.16f, 0}, {0, -1, 0}, {{0, 0}, {0, 0.025f}, {0.004f, 0.025f}, {0.004f, 0}}, 10);
    return {{"黃銅", head}};
}

Builder::Pieces toilet()
{
    Shape shape;
    shape.turned({0, 0, 0}, {0, 1, 0},
                 {{0, 0}, {0, 0.13f}, {0.25f, 0.14f}, {0.38f, 0.2f}, {0.42f, 0.2f}, {0.42f, 0}});
    // The cistern starts at z 0.16, within the rim's radius of 0.2, so that the two parts overlap.
    shape.box({-0.19f, 0.4f, 0.16f}, {0.19f, 0.78f, 0.34f});
    return {{"白瓷", shape}};
}

Builder::Pieces basin()
{
    Shape bowl, tap;
    // The profile climbs the outside to the rim and returns to 0.04, which hollows out the bowl.
    // The rim is at 0.68 + 0.16 = 0.84, where the tap starts.
    bowl.turned(
        {0, 0.68f, 0}, {0, 1, 0},
        {{0, 0}, {0, 0.1f}, {0.14f, 0.24f}, {0.16f, 0.24f}, {0.16f, 0.21f}, {0.04f, 0.08f}, {0.04f, 0}});
    bowl.turned({0, 0, 0}, {0, 1, 0}, {{0, 0.1f}, {0.68f, 0.07f}});
    tap.tube({0, 0.84f, 0.2f}, {0, 0.98f, 0.2f}, 0.012f, 8);
    tap.tube({0, 0.97f, 0.21f}, {0, 0.97f, 0.06f}, 0.012f, 8);
    return {{"白瓷", bowl}, {"不鏽鋼", tap}};
}

// Positions for lamps and similar parts, in a centred grid with the given distance.
std::vector<QPointF> grid(const Room &room, float apart)
{
    // A width of 15 with 7 apart gives two columns, 3.75 and 11.25 from the left. A room narrower
    // than the distance still gets one column, in its middle.
    const int columns = std::max(1, int(room.width() / apart)), rows = std::max(1, int(room.depth() / apart));
    std::vector<QPointF> points;
    for (int i = 0; i < columns * rows; ++i) {
        points.emplace_back(room.left() + room.width() * (float(i % columns) + 0.5f) / float(columns),
                            room.near() + room.depth() * (float(i / columns) + 0.5f) / float(rows));
    }
    return points;
}

void hang(Builder &builder, const Builder::Storey &storey, const Room &room)
{
    constexpr float suspended = 2.6f, besideLamp = 0.9f;
    const float height = room.ceiling ? storey.floor + suspended : storey.ceiling();
    const bool isLarge = room.width() * room.depth() > 60;
    for (const QPointF &point : grid(room, isLarge ? 7 : 6)) {
        const QVector3D at(float(point.x()), height, float(point.y()));
        builder.add("LED 燈具 1200", Builder::LightingFixtures, builder.shared("燈", lamp), at);
        // Small tiled rooms above ground get lamps only. The offset of 0.9 clears the lamp, which
        // reaches 0.6 from its centre.
        if (room.floor != "地磚" || isLarge || storey.isUnderground())
            builder.add("撒水頭", Builder::Sprinklers, builder.shared("撒水頭", sprinkler),
                        at + QVector3D(besideLamp, 0, 0));
    }
}

void furnishBathroom(Builder &builder, const Builder::Storey &storey, const Room &room)
{
    const bool isWest = room.right() <= Plan::width / 2;
    const float wall = isWest ? room.left() : room.right(), inwards = isWest ? 1 : -1;
    // The cistern is at positive z, towards the far wall, so the toilet needs no turn. The basin
    // stands at the side wall and turns according to the half of the building.
    const Placement seat(QVector3D(wall + inwards * 0.6f, storey.floor, room.far() - 0.45f));
    builder.add("馬桶", Builder::PlumbingFixtures, builder.shared("馬桶", toilet), seat);
    builder.add(
        "洗臉盆", Builder::PlumbingFixtures, builder.shared("洗臉盆", basin),
        Placement(QVector3D(wall + inwards * 0.35f, storey.floor, room.near() + 0.7f), isWest ? -90 : 90));
}

void addRisers(Builder &builder, const Builder::Storey &storey)
{
    const std::vector<std::pair<Pipes::Kind, float>> risers{
        {Pipes::water, 0}, {Pipes::fire, 0.3f}, {Pipes::drain, 0.6f}};
    for (const auto &[kind, x] : risers) {
        // The pipes stand at x 20.1, 20.4 and 20.7. Other functions repeat riserX - 0.3 to start
        // at the water pipe.
        const QVector3D foot(riserX - 0.3f + x, storey.floor, riserZ);
        Pipes::run(builder, kind, {foot, foot + QVector3D(0, storey.height, 0)});
    }
}

// Adds pipes along the corridor, with a branch to each flat.
void serveHomes(Builder &builder, const Builder::Storey &storey)
{
    const float height = storey.floor + 2.8f;
    Pipes::Kind water = Pipes::water, fire = Pipes::fire;
    // These are copies, so the thinner radius doesn't affect the risers.
    water.radius = 0.025f;
    fire.radius = 0.032f;
    const QVector3D start(riserX - 0.3f, height, riserZ - 0.1f);
    for (const float end : {1.5f, Plan::width - 1.5f}) {
        const float z = end < riserX ? 7.6f : 7.9f;
        Pipes::run(builder, water, {start, {start.x(), height, z}, {end, height, z}, {end, height, 12}});
        Pipes::valve(builder, water, {end < riserX ? 12.8f : 23.2f, height, z}, {1, 0, 0});
    }
    Pipes::run(builder, fire, {{3, height + 0.12f, 7.3f}, {Plan::width - 3, height + 0.12f, 7.3f}});
    Pipes::valve(builder, fire, {18, height + 0.12f, 7.3f}, {1, 0, 0});
    Pipes::tray(builder, {12.3f, height - 0.08f, 6.5f}, {23.7f, height - 0.08f, 6.5f});
}

void serveBasement(Builder &builder, const Builder::Storey &storey)
{
    const float top = storey.ceiling() - 0.75f;
    Pipes::run(builder, Pipes::fire, {{-8, top, 15}, {44, top, 15}, {44, top, 1}, {-8, top, 1}});
    // This pipe runs 0.2 higher, so that it passes over the fire pipe at z 15 and the tray at z
    // 16.
    Pipes::run(builder, Pipes::water,
               {{riserX - 0.3f, top + 0.2f, riserZ + 0.2f}, {riserX - 0.3f, top + 0.2f, 16.6f}});
    for (const float x : {-4.0f, 10.0f, 26.0f, 40.0f})
        Pipes::valve(builder, Pipes::fire, {x, top, 15}, {1, 0, 0});
    Pipes::duct(builder, {-8, top, 4}, {44, top, 4}, 0.8f, 0.4f);
    Pipes::tray(builder, {-8, top, 16}, {44, top, 16});
}

// Adds parallel pipes through the whole floor.
void fillPipeLevel(Builder &builder, const Builder::Storey &storey)
{
    for (int line = 0; line < 8; ++line) {
        const auto &kind = line % 3 == 0 ? Pipes::fire : line % 3 == 1 ? Pipes::water : Pipes::drain;
        const float z = 0.8f + 0.7f * float(line), y = storey.floor + 0.5f + 0.3f * float(line % 2);
        Pipes::run(builder, kind, {{1, y, 18 - z / 4}, {1, y, z}, {35, y, z}, {35, y, 18 - z / 4}});
        Pipes::valve(builder, kind, {8 + float(line), y, z}, {1, 0, 0});
    }
}

} // namespace

void Builders::services(Builder &builder, const Builder::Storey &storey)
{
    static const QStringList dark{"Outside", "Lift", "Shaft", "Void", "Terrace", "Balcony", "Stairs"};
    for (const Room &room : storey.plan.rooms) {
        if (!dark.contains(room.kind))
            hang(builder, storey, room);
        if (room.name == "浴室")
            furnishBathroom(builder, storey, room);
    }
    if (!storey.isLast)
        addRisers(builder, storey);
    // The order matters: a basement gets its own pipes whatever rooms its plan has.
    if (storey.isUnderground())
        serveBasement(builder, storey);
    else if (storey.plan.find("客廳"))
        serveHomes(builder, storey);
    else if (storey.plan.find("管道層"))
        fillPipeLevel(builder, storey);
}
