/*
 * Models the sample facilities out of simple solids and lists them in a table by name. Each
 * function returns pieces with their materials, around an origin at the floor or, for things that
 * hang, at the ceiling. MachineShape::of() hands out a table entry, whose `make` builds the shape
 * when the caller wants it. The profile of a turned solid consists of pairs, the distance along
 * the axis and the radius: a repeated distance makes a flat step, and a radius of 0 closes the
 * end.
 */
#include "practice/model/MachineShapes.h"

#include <QMap>

namespace {

using Pieces = Builder::Pieces;

// fillPumpRoom() has the same height for its pipes, so both must change together.
constexpr float axle = 0.6f; // height of a pump's axle above the floor

// Adds cooling fins to a motor along the x axis.
void addRibs(Shape &shape, float from, float to, float radius)
{
    constexpr int count = 28;
    for (int rib = 0; rib < count; ++rib) {
        // Each fin is built on top of the motor, then turned about the x axis and lifted to the
        // axle. Rib 7 of 28 is a quarter turn: the cosine is 0 and the sine 1, so it points to +z.
        const float turn = Shape::fullTurn * float(rib) / count, cosine = std::cos(turn),
                    sine = std::sin(turn);
        Shape fin;
        fin.box({from, radius - 0.01f, -0.004f}, {to, radius + 0.022f, 0.004f});
        // Must be read before the points are added: if the shape has 100 points, corner 3 of the
        // fin becomes 103.
        const auto first = quint32(shape.points.size());
        for (const QVector3D &point : fin.points)
            shape.points.emplace_back(point.x(), axle + point.y() * cosine - point.z() * sine,
                                      point.y() * sine + point.z() * cosine);
        for (const quint32 corner : fin.corners)
            shape.corners.push_back(first + corner);
    }
}

// The inlet is at -x, the outlet at the top, and the motor at +x.
Pieces pump()
{
    const QVector3D along(1, 0, 0);
    Shape iron, motor, guard, frame;
    // The parts meet end to end: the iron ends at -0.86 + 0.62 = -0.24, where the guard starts,
    // and the motor follows at -0.06. fillPumpRoom() connects its pipes to the inlet at -0.86 and
    // the outlet at -0.58, so moving them here means moving the pipes too.
    iron.turned({-0.86f, axle, 0}, along,
                {{0, 0.05f},
                 {0, 0.13f},
                 {0.03f, 0.13f},
                 {0.03f, 0.085f},
                 {0.18f, 0.085f},
                 {0.19f, 0.18f},
                 {0.23f, 0.225f},
                 {0.33f, 0.225f},
                 {0.37f, 0.18f},
                 {0.38f, 0.09f},
                 {0.56f, 0.075f},
                 {0.58f, 0.11f},
                 {0.62f, 0.11f},
                 {0.62f, 0}},
                24);
    iron.turned({-0.58f, axle + 0.1f, 0}, {0, 1, 0},
                {{0, 0.09f}, {0.25f, 0.07f}, {0.25f, 0.12f}, {0.28f, 0.12f}, {0.28f, 0.05f}}, 20);
    iron.box({-0.66f, 0.21f, -0.13f}, {-0.5f, axle - 0.15f, 0.13f});
    guard.tube({-0.24f, axle, 0}, {-0.06f, axle, 0}, 0.1f, 18);
    guard.box({-0.24f, 0.21f, -0.1f}, {-0.06f, axle, 0.1f});
    motor.turned({-0.06f, axle, 0}, along,
                 {{0, 0.05f},
                  {0, 0.14f},
                  {0.04f, 0.175f},
                  {0.58f, 0.175f},
                  {0.58f, 0.19f},
                  {0.7f, 0.185f},
                  {0.74f, 0.15f},
                  {0.74f, 0}},
                 24);
    addRibs(motor, 0, 0.5f, 0.175f);
    motor.box({0.1f, axle + 0.15f, -0.09f}, {0.34f, axle + 0.29f, 0.09f});
    motor.box({0.02f, 0.21f, -0.17f}, {0.44f, axle - 0.13f, 0.17f});
    // The frame starts at 0.15, the top of plinth(), which is a separate shape.
    frame.box({-0.78f, 0.15f, -0.24f}, {0.7f, 0.21f, 0.24f});
    return {{"鑄鐵", iron}, {"馬達", motor}, {"黃銅", guard}, {"黑色塑膠", frame}};
}

Pieces sunkPump()
{
    Shape body, pipe;
    body.turned(
        {0, 0, 0}, {0, 1, 0},
        {{0, 0}, {0, 0.2f}, {0.12f, 0.22f}, {0.16f, 0.14f}, {0.62f, 0.14f}, {0.68f, 0.08f}, {0.68f, 0}}, 18);
    pipe.tube({0.24f, 0.1f, 0}, {0.24f, 2.4f, 0}, 0.04f);
    // Joins the riser to the pump. It begins at 0.15, inside the foot, whose radius is over 0.2
    // there.
    pipe.tube({0.15f, 0.1f, 0}, {0.26f, 0.1f, 0}, 0.04f);
    return {{"鑄鐵", body}, {"排水管", pipe}};
}

Pieces firePump()
{
    Pieces pieces = pump();
    for (auto &piece : pieces) {
        if (piece.material == "鑄鐵" || piece.material == "馬達")
            piece.material = "消防紅";
        // Scaling from the origin keeps the pump on its spot and raises the axle from 0.6 to 0.81.
        for (QVector3D &point : piece.shape.points)
            point *= 1.35f;
    }
    return pieces;
}

Pieces tank()
{
    Shape shape, ladder;
    // The tank stands on a base of 0.4 and ends at 0.4 + 2.6 = 3, level with the top of the
    // ladder.
    shape.turned({0, 0.4f, 0}, {0, 1, 0},
                 {{0, 0}, {0, 1.05f}, {2.3f, 1.05f}, {2.5f, 0.4f}, {2.5f, 0.28f}, {2.6f, 0.28f}, {2.6f, 0}},
                 32);
    // Hoops that stand out 2 cm from the wall. Their profile is open on the inside, where the tank
    // covers it.
    for (const float y : {0.6f, 1.2f, 1.8f, 2.4f})
        shape.turned({0, y, 0}, {0, 1, 0}, {{0, 1.05f}, {0, 1.07f}, {0.05f, 1.07f}, {0.05f, 1.05f}}, 32);
    for (const float x : {-0.2f, 0.2f})
        ladder.tube({x, 0, -1.2f}, {x, 3, -1.2f}, 0.02f, 6);
    for (float y = 0.3f; y < 3; y += 0.3f)
        ladder.tube({-0.2f, y, -1.2f}, {0.2f, y, -1.2f}, 0.012f, 6);
    return {
        {"不鏽鋼", shape}, {"鋁框", ladder}, {"基座", Shape().box({-1.2f, 0, -1.2f}, {1.2f, 0.4f, 1.2f})}};
}

Pieces boosters()
{
    Shape pumps, frame, pipes, vessel;
    for (const float x : {-0.4f, 0.4f}) {
        pumps.turned({x, 0.15f, 0}, {0, 1, 0},
                     {{0, 0.14f},
                      {0.1f, 0.14f},
                      {0.1f, 0.09f},
                      {0.7f, 0.09f},
                      {0.72f, 0.12f},
                      {1.1f, 0.12f},
                      {1.14f, 0.06f},
                      {1.14f, 0}},
                     20);
        // Passes below the pump and ends in the two long pipes at z = -0.5 and 0.5.
        pipes.tube({x, 0.22f, -0.5f}, {x, 0.22f, 0.5f}, 0.035f);
    }
    for (const float z : {-0.5f, 0.5f})
        pipes.tube({-0.9f, 0.22f, z}, {0.9f, 0.22f, z}, 0.06f, 16);
    vessel.turned({1.1f, 0.15f, 0.3f}, {0, 1, 0}, {{0, 0}, {0.06f, 0.18f}, {0.7f, 0.18f}, {0.78f, 0}}, 20);
    frame.box({-1, 0, -0.6f}, {1.3f, 0.12f, 0.6f});
    return {{"馬達", pumps},
            {"不鏽鋼", pipes},
            {"消防紅", vessel},
            {"基座", frame},
            {"機殼", Shape().box({-0.3f, 0.9f, 0.62f}, {0.3f, 1.6f, 0.82f})}};
}

Pieces panel()
{
    Shape body, doors, meters;
    body.box({-0.8f, 0.1f, -0.3f}, {0.8f, 2.1f, 0.3f});
    // The doors run from -0.79 to -0.01 and from 0.01 to 0.79, with a gap of 2 cm. Each layer
    // starts on the front of the one behind it: doors at -0.3, meters and handles at -0.325.
    for (const float x : {-0.79f, 0.01f}) {
        doors.box({x, 0.14f, -0.325f}, {x + 0.78f, 2.06f, -0.3f});
        meters.box({x + 0.2f, 1.55f, -0.335f}, {x + 0.58f, 1.8f, -0.325f});
        meters.box({x + 0.7f, 1, -0.35f}, {x + 0.73f, 1.2f, -0.325f});
    }
    return {{"機殼", body},
            {"鋁框", doors},
            {"黑色塑膠", meters},
            {"基座", Shape().box({-0.85f, 0, -0.35f}, {0.85f, 0.1f, 0.35f})}};
}

// Has every fin and bolt, to test a large shape.
Pieces generator()
{
    Shape engine, fins, alternator, frame, exhaust;
    engine.box({-1.1f, 0.45f, -0.4f}, {0.5f, 1.4f, 0.4f});
    for (int cylinder = 0; cylinder < 6; ++cylinder) {
        // The cylinders stand from -0.95 to 0.3, within the length of the exhaust pipe that
        // collects their outlets, from -1 to 0.4.
        const float x = -0.95f + 0.25f * float(cylinder);
        engine.turned({x, 1.4f, 0}, {0, 1, 0}, {{0, 0.1f}, {0.12f, 0.1f}, {0.14f, 0.07f}, {0.14f, 0}}, 24);
        exhaust.tube({x, 1.2f, 0.4f}, {x, 1.2f, 0.55f}, 0.04f, 16);
        for (int bolt = 0; bolt < 8; ++bolt) {
            const float turn = Shape::fullTurn * float(bolt) / 8;
            engine.tube({x + 0.12f * std::cos(turn), 1.4f, 0.12f * std::sin(turn)},
                        {x + 0.12f * std::cos(turn), 1.43f, 0.12f * std::sin(turn)}, 0.01f, 6);
        }
    }
    exhaust.tube({-1, 1.2f, 0.55f}, {0.4f, 1.2f, 0.55f}, 0.06f, 20);
    exhaust.tube({0.4f, 1.2f, 0.55f}, {0.4f, 2.6f, 0.55f}, 0.06f, 20);
    // These are 640 boxes in one shape. They are 0.056 wide at steps of 0.0625, which leaves a
    // narrow slit between neighbours.
    for (int row = 0; row < 40; ++row) {
        const float y = 0.5f + 0.026f * float(row);
        for (int column = 0; column < 16; ++column) {
            const float z = -0.5f + 0.0625f * float(column);
            fins.box({-1.42f, y, z}, {-1.22f, y + 0.006f, z + 0.056f});
        }
    }
    alternator.turned({0.5f, 0.9f, 0}, {1, 0, 0}, {{0, 0.2f}, {0, 0.42f}, {0.9f, 0.42f}, {1, 0.3f}, {1, 0}},
                      32);
    addRibs(alternator, 0.6f, 1.3f, 0.1f);
    frame.box({-1.5f, 0.15f, -0.55f}, {1.6f, 0.45f, 0.55f});
    return {{"發電機", engine},   {"鋁框", fins},
            {"馬達", alternator}, {"黑色塑膠", frame},
            {"不鏽鋼", exhaust},  {"基座", Shape().box({-1.7f, 0, -0.75f}, {1.8f, 0.15f, 0.75f})}};
}

Pieces hallLamp()
{
    Shape ring, glass;
    // The origin is at the ceiling and the axis points down, so distances count downwards. The
    // glass starts at 0.05, inside the ring, and ends at 0.09.
    ring.turned({0, 0, 0}, {0, -1, 0}, {{0, 0.2f}, {0.06f, 0.2f}, {0.06f, 0.17f}}, 28);
    glass.turned({0, -0.05f, 0}, {0, -1, 0}, {{0, 0.17f}, {0.03f, 0.13f}, {0.04f, 0}}, 28);
    return {{"鋁框", ring}, {"燈罩", glass}};
}

Pieces liftCar()
{
    Shape car, floor;
    // This is the back wall. There is none at -z, so the car is open at the front.
    car.box({-0.95f, 0, 0.86f}, {0.95f, 2.4f, 0.9f});
    for (const float x : {-0.95f, 0.91f})
        car.box({x, 0, -0.9f}, {x + 0.04f, 2.4f, 0.86f});
    car.box({-0.95f, 2.4f, -0.9f}, {0.95f, 2.5f, 0.9f});
    car.tube({-0.85f, 0.9f, 0.82f}, {0.85f, 0.9f, 0.82f}, 0.02f, 10);
    // The top is 1 cm above the floor of the storey, so the two surfaces don't coincide.
    floor.box({-0.95f, -0.08f, -0.9f}, {0.95f, 0.01f, 0.9f});
    return {{"不鏽鋼", car},
            {"黑色塑膠", floor},
            {"機殼", Shape().box({0.84f, 1, -0.6f}, {0.91f, 1.5f, -0.35f})}};
}

Pieces fan()
{
    const QVector3D along(1, 0, 0);
    Shape housing, blades, feet;
    housing.turned({-0.6f, 0.75f, 0}, along,
                   {{0, 0.43f},
                    {0, 0.5f},
                    {0.05f, 0.5f},
                    {0.05f, 0.45f},
                    {1.15f, 0.45f},
                    {1.15f, 0.5f},
                    {1.2f, 0.5f},
                    {1.2f, 0.43f}},
                   36);
    // The order of the profile decides which way the surface faces. Running back from 1.2 to 0
    // turns it inwards.
    housing.turned({-0.6f, 0.75f, 0}, along, {{1.2f, 0.43f}, {0, 0.43f}}, 36); // seen from inside
    blades.turned({-0.4f, 0.75f, 0}, along, {{0, 0}, {0.06f, 0.12f}, {0.4f, 0.12f}, {0.4f, 0}}, 20);
    for (int blade = 0; blade < 7; ++blade) {
        // A blade twists by 0.5 radians, about 29 degrees, between its two edges.
        const float turn = Shape::fullTurn * float(blade) / 7, next = turn + 0.5f;
        const QVector3D root(-0.3f, 0.75f, 0), lead(-0.1f, 0.75f, 0);
        const QVector3D a(0, std::cos(turn), std::sin(turn)), b(0, std::cos(next), std::sin(next));
        // The second quad has the same corners in reverse order, so the blade has a face on each
        // side. The tips at 0.41 stay 2 cm clear of the housing, whose inner radius is 0.43.
        blades.quad(root + a * 0.1f, root + a * 0.41f, lead + b * 0.41f, lead + b * 0.1f);
        blades.quad(lead + b * 0.1f, lead + b * 0.41f, root + a * 0.41f, root + a * 0.1f);
    }
    for (const float x : {-0.45f, 0.35f})
        feet.box({x, 0, -0.4f}, {x + 0.1f, 0.4f, 0.4f});
    return {{"機殼", housing}, {"馬達", blades}, {"黑色塑膠", feet}};
}

Pieces hydrant()
{
    // Shapes for a wall contain their own height, since spot() places them at the floor. This box
    // hangs from 0.5 to 1.7.
    return {{"消防紅", Shape().box({-0.4f, 0.5f, -0.1f}, {0.4f, 1.7f, 0.1f})},
            {"不鏽鋼", Shape().box({-0.37f, 0.53f, -0.115f}, {0.37f, 1.67f, -0.1f})},
            {"燈罩",
             Shape().turned({0, 1.78f, -0.02f}, {0, 0, -1}, {{0, 0.06f}, {0.05f, 0.05f}, {0.06f, 0}}, 16)}};
}

Pieces extinguisher()
{
    Shape bottle, top;
    bottle.turned({0, 0.02f, 0}, {0, 1, 0},
                  {{0, 0}, {0, 0.075f}, {0.38f, 0.08f}, {0.44f, 0.03f}, {0.48f, 0.03f}, {0.48f, 0}}, 20);
    top.box({-0.02f, 0.5f, -0.09f}, {0.02f, 0.53f, 0.04f});
    top.tube({0.03f, 0.49f, 0}, {0.11f, 0.2f, 0}, 0.012f, 8);
    return {{"消防紅", bottle}, {"黑色塑膠", top}};
}

Pieces alarmPanel()
{
    Shape lamps;
    for (int lamp = 0; lamp < 24; ++lamp) {
        // The remainder gives the column and the integer division the row: lamp 23 is in column 7
        // and row 2, at x = 0.26 and y = 1.46.
        const float x = -0.3f + 0.08f * float(lamp % 8), y = 1.3f + 0.08f * float(lamp / 8);
        lamps.box({x, y, -0.135f}, {x + 0.05f, y + 0.05f, -0.12f});
    }
    return {{"機殼", Shape().box({-0.4f, 0.8f, -0.12f}, {0.4f, 1.8f, 0.12f})}, {"消防紅", lamps}};
}

Pieces emergencyLamp()
{
    Shape lamps;
    // The axis leans about 17 degrees downwards from the front.
    for (const float x : {-0.1f, 0.1f})
        lamps.turned({x, 2.28f, -0.04f}, {0, -0.3f, -1}, {{0, 0.03f}, {0.07f, 0.05f}, {0.07f, 0}}, 14);
    return {{"機殼", Shape().box({-0.16f, 2.05f, -0.06f}, {0.16f, 2.22f, 0.06f})}, {"燈罩", lamps}};
}

Pieces camera()
{
    Shape arm, body;
    arm.tube({0, 0, 0}, {0, -0.5f, 0}, 0.015f, 8);
    // The lens below uses the same axis and starts just inside the open end of this body, so both
    // must be tilted together.
    body.turned({0, -0.55f, 0.1f}, {0, -0.25f, -1}, {{0, 0}, {0, 0.045f}, {0.24f, 0.045f}, {0.24f, 0.035f}},
                18);
    return {
        {"機殼", body},
        {"鋁框", arm},
        {"黑色塑膠", Shape().turned({0, -0.6f, -0.11f}, {0, -0.25f, -1}, {{0, 0.035f}, {0.005f, 0}}, 18)}};
}

Pieces cardReader()
{
    return {{"黑色塑膠", Shape().box({-0.045f, 1.15f, -0.03f}, {0.045f, 1.3f, 0})},
            {"燈罩", Shape().box({-0.03f, 1.26f, -0.033f}, {0.03f, 1.28f, -0.03f})}};
}

Pieces barrier()
{
    Shape bar, stripes;
    // The conditional yields the shape itself, not a copy, so box() adds to it. Odd parts are
    // stripes; part 7 spans 3.7 to 4.2, the end of the bar.
    for (int part = 0; part < 8; ++part)
        (part % 2 ? stripes : bar)
            .box({0.2f + 0.5f * float(part), 0.92f, -0.02f}, {0.7f + 0.5f * float(part), 1, 0.02f});
    return {
        {"標線", Shape().box({-0.18f, 0, -0.18f}, {0.18f, 1.1f, 0.18f})}, {"白瓷", bar}, {"消防紅", stripes}};
}

Pieces sofa()
{
    Shape shape;
    shape.box({-1, 0.12f, -0.42f}, {1, 0.44f, 0.2f}).box({-1, 0.3f, 0.2f}, {1, 0.85f, 0.42f});
    for (const float x : {-1.15f, 1.0f})
        shape.box({x, 0.12f, -0.42f}, {x + 0.15f, 0.62f, 0.42f});
    // The table is part of the same shape and takes up the space in front of the sofa as far as z
    // = -1.4.
    return {{"仿皮", shape},
            {"木門", Shape()
                         .box({-0.55f, 0.36f, -1.4f}, {0.55f, 0.4f, -0.85f})
                         .box({-0.05f, 0, -1.2f}, {0.05f, 0.36f, -1.05f})}};
}

Pieces tree()
{
    constexpr int leaves = 16500; // with four points each, they need indices of four bytes
    // The fixed seed repeats the same numbers, so the tree doesn't change from run to run.
    std::mt19937 random(11);
    // A random value from -most to most: remainder 0 gives -most, 1000 gives 0 and 2000 gives
    // most.
    const auto any = [&](float most) { return most * (float(random() % 2001) / 1000 - 1); };
    Shape trunk, crown;
    trunk.turned({0, -0.1f, 0}, {0, 1, 0},
                 {{0, 0.2f}, {0.4f, 0.15f}, {2.4f, 0.12f}, {4.5f, 0.04f}, {4.5f, 0}}, 14);
    // Only accepted leaves count, so rejected positions don't thin out the crown. It ends at 66000
    // points, more than the 65536 that two bytes can address.
    while (crown.points.size() < leaves * 4) {
        const QVector3D at(any(1.9f), any(1.6f), any(1.9f));
        // The distance from the middle as a share of the crown's radii, with 1 at the surface.
        // Leaves between 0.55 and 1 form a hollow shell; a position of (0.95, 0, 0) has a reach of
        // 0.5 and is dropped.
        const float reach = (at / QVector3D(1.9f, 1.6f, 1.9f)).length();
        if (reach > 1 || reach < 0.55f)
            continue;
        const QVector3D along = QVector3D(any(1), any(0.4f), any(1)).normalized() * 0.09f;
        // At right angles to the length of the leaf and to the direction from the middle of the
        // crown. The leaf becomes a diamond of 0.18 by 0.09.
        const QVector3D side = QVector3D::crossProduct(along, at).normalized() * 0.045f;
        const QVector3D middle = at + QVector3D(0, 4, 0);
        crown.quad(middle - along, middle + side, middle + along, middle - side);
    }
    return {{"樹幹", trunk}, {"樹葉", crown}};
}

} // namespace

const MachineShape *MachineShape::of(const QString &facility)
{
    using B = Builder;
    // Filled at the first call and never changed, so returned pointers stay valid while the
    // program runs. The keys must equal the names of the machines exactly.
    static const QMap<QString, MachineShape> shapes{
        {"揚水泵浦", {B::MechanicalEquipment, Floor, pump}},
        {"廢水泵浦", {B::MechanicalEquipment, Floor, sunkPump}},
        {"消防泵浦", {B::MechanicalEquipment, Floor, firePump}},
        {"屋頂水塔", {B::MechanicalEquipment, Floor, tank}},
        {"加壓給水機組", {B::MechanicalEquipment, Floor, boosters}},
        {"低壓配電盤", {B::ElectricalEquipment, Floor, panel}},
        {"緊急發電機", {B::ElectricalEquipment, Floor, generator}},
        {"梯廳照明", {B::LightingFixtures, Ceiling, hallLamp}},
        {"客用電梯", {B::SpecialityEquipment, InLift, liftCar}},
        {"停車場排風機", {B::MechanicalEquipment, Floor, fan}},
        {"室內消防栓箱", {B::SpecialityEquipment, Wall, hydrant}},
        {"乾粉滅火器", {B::SpecialityEquipment, Wall, extinguisher}},
        {"火警受信總機", {B::FireAlarmDevices, Wall, alarmPanel}},
        {"緊急照明燈", {B::LightingFixtures, Wall, emergencyLamp}},
        {"監視攝影機", {B::SecurityDevices, Ceiling, camera}},
        {"大門讀卡機", {B::SecurityDevices, Wall, cardReader}},
        {"車道柵欄機", {B::SpecialityEquipment, Floor, barrier}},
        {"大廳沙發組", {B::Furniture, Floor, sofa}},
        {"中庭喬木", {B::Planting, Floor, tree}}};
    const auto found = shapes.find(facility);
    return found == shapes.end() ? nullptr : &*found;
}

Builder::Pieces MachineShape::plinth()
{
    // Made for pump() at the same placement: the inlet at -0.86 and the end of the motor at 0.68
    // both lie above it.
    return {{"基座", Shape().box({-0.95f, 0, -0.38f}, {0.85f, 0.15f, 0.38f})}};
}
