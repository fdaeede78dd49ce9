/*
 * Places the machines of one storey in the rooms of its plan and gives them their parameters.
 * Builders::machines() skips what belongs to another floor or has no shape, finds the room, counts
 * what already stands there and asks spot() for the next position. The pumps of the pump room are
 * set aside until the end, because fillPumpRoom() lays them out as one row with common pipes. Both
 * ways lead to install(), which adds the part.
 */
#include "practice/model/Machines.h"

#include "practice/PackagedJson.h"
#include "practice/model/MachineShapes.h"
#include "practice/model/Pipes.h"

#include "platform/data/Reflect.h"

namespace {

using Room = Plan::Room;

// A parameter of the pumps, from parameters.json.
struct Line {
    RECORD(Line)
    FIELD(int, group);
    FIELD(int, number);
    FIELD(QString, name);
    FIELD(QString, value);
    FIELD(QString, text);
};

REFLECT(Line)

Builder::Parameters parametersOf(const Machine &machine)
{
    if (machine.name != "揚水泵浦") {
        return {{"製造商", -1010108, Builder::Identity, machine.brand},
                {"型號", -1010109, Builder::Identity, machine.model},
                {"描述", -1010103, Builder::Identity, machine.spec}};
    }
    // Read once, at the first pump. The lines are templates, so the placeholders are replaced in a
    // copy for each machine.
    static const auto lines = readPackaged<QList<Line>>("model/parameters.json");
    Builder::Parameters parameters;
    for (const Line &line : lines) {
        QString value = line.value;
        value.replace("%brand", machine.brand)
            .replace("%model", machine.model)
            .replace("%spec", machine.spec);
        // The order differs from that of the fields in Line: here the number comes before the
        // group.
        parameters.push_back({line.name, line.number, line.group, value, line.text});
    }
    return parameters;
}

Builder::Part &install(Builder &builder, const Machine &machine, const Placement &placement)
{
    // The name must be one that of() knows, as the result is used without a test for null.
    // machines() lets no others through.
    const MachineShape &shape = *MachineShape::of(machine.name);
    Builder::Part &part =
        builder.add((machine.name + ' ' + machine.model).trimmed(), shape.category,
                    builder.shared(machine.name, shape.make), placement, parametersOf(machine), machine.guid);
    return part;
}

// Places the pumps in a row beside their suction pipe and below the pipe to which they deliver.
void fillPumpRoom(Builder &builder, const Builder::Storey &storey, const Room &room,
                  std::vector<Machine> pumps)
{
    constexpr size_t places = 3;
    constexpr float apart = 2, axle = 0.6f;
    const float floor = storey.floor, x = room.left() + 7.4f, first = room.far() - 2.4f;
    // Spare pumps fill the row up to three, in this function's own copy of the list. The suction
    // pipe is measured for this number.
    while (pumps.size() < places)
        pumps.push_back({.name = "揚水泵浦", .brand = "禾川", .model = "HC-65T", .spec = "備用，尚未編號"});

    // These are copies, so the new radius doesn't affect other pipes of the same kind.
    Pipes::Kind suction = Pipes::water, thin = Pipes::fire;
    suction.radius = 0.11f;
    thin.radius = 0.04f;
    // The pumps are turned by 180 degrees, so the inlet of pump() at -0.86 comes to x + 0.86 and
    // its outlet at -0.58 to x + 0.58.
    const float source = x + 1.8f, outlet = x + 0.58f, main = floor + 2.55f;
    Pipes::run(builder, suction,
               {{source, floor + axle, room.far() - 0.1f},
                {source, floor + axle, first - apart * float(places - 1) - 0.5f}});
    Pipes::run(builder, suction, {{outlet, main, room.far() - 0.1f}, {outlet, main, room.near() + 0.1f}});
    Pipes::run(builder, thin,
               {{outlet - 0.4f, main + 0.12f, room.far() - 0.1f},
                {outlet - 0.4f, main + 0.12f, room.near() + 0.1f}});
    Pipes::duct(builder, {x - 1.6f, floor + 2.75f, room.near() + 0.1f},
                {x - 1.6f, floor + 2.75f, room.far() - 0.1f}, 0.9f, 0.35f);
    Pipes::tray(builder, {x - 3, floor + 2.6f, room.near() + 0.1f}, {x - 3, floor + 2.6f, room.far() - 0.1f});

    for (size_t i = 0; i < pumps.size(); ++i) {
        const float z = first - apart * float(i);
        const Placement spot({x, floor, z}, 180); // water comes from the right
        Builder::Part &pump = install(builder, pumps[i], spot);
        pump.groups.push_back({builder.shared("泵浦基座", MachineShape::plinth), spot});
        if (i < 2) {
            const QVector3D eye(x - 1.4f, floor + 1.6f, z + 2.2f);
            builder.rememberView(pump, eye, QVector3D(x + 0.2f, floor + 0.7f, z));
        }
        Pipes::run(builder, Pipes::water, {{source, floor + axle, z}, {x + 0.86f, floor + axle, z}});
        // Starts 2 cm below the top of the outlet, which is at 0.98, so that they overlap.
        Pipes::run(builder, Pipes::water, {{outlet, floor + 0.96f, z}, {outlet, main, z}});
        Pipes::valve(builder, Pipes::water, {outlet, floor + 1.6f, z}, {0, 1, 0});
        Pipes::valve(builder, Pipes::water, {x + 1.25f, floor + axle, z}, {1, 0, 0});
    }
    for (const float side : {0.9f, 2.7f}) {
        // Uses the name under which install() shares the same shape. The bases are 1.7 wide and
        // 1.8 apart, so they don't touch.
        builder.add("泵浦控制盤", Builder::ElectricalEquipment,
                    builder.shared("低壓配電盤", MachineShape::of("低壓配電盤")->make),
                    Placement({x + side, floor, room.near() + 0.5f}, 180));
    }
    // A sign that hangs in the room and can be read from both sides.
    builder.add("告示牌", Builder::SpecialityEquipment,
                builder.solid({{"告示", Shape().box({-0.3f, -0.3f, -0.01f}, {0.3f, 0.3f, 0.01f})}}),
                QVector3D(x - 0.6f, floor + 2.1f, first - apart * 1.5f));
}

// The position of a machine in a room that already has `before` machines at the same kind of place.
Placement spot(const MachineShape &shape, const Builder::Storey &storey, const Room &room, int before,
               bool isEast)
{
    const float x = float(room.middle().x()), z = float(room.middle().y());
    switch (shape.place) {
    case MachineShape::Ceiling:
        // The row starts right of the middle and goes left: 1.2, -0.4, -2 and so on.
        return QVector3D(x + 1.2f - 1.6f * float(before),
                         room.ceiling ? storey.floor + 2.6f : storey.ceiling(), z);
    case MachineShape::Wall: {
        // Steps of 0.8, 1.5, 2.2 and so on, from the right wall for the last stair and from the
        // left wall otherwise.
        const float inwards = 0.8f + 0.7f * float(before);
        return Placement(
            {isEast ? room.right() - inwards : room.left() + inwards, storey.floor, room.near() + 0.2f}, 180);
    }
    case MachineShape::InLift:
        return QVector3D(x, storey.floor, z);
    default:
        // In a room 10 m wide, machines stand 2.6, 5.4 and 8.2 from the left. In one of 4 m, the
        // first stands in the middle, at 2.
        return QVector3D(room.left() + std::min(2.6f, room.width() / 2) + 2.8f * float(before),
                         std::max(storey.floor, room.is("Outside") ? -0.02f : storey.floor), z);
    }
}

} // namespace

void Builders::machines(Builder &builder, const Builder::Storey &storey, const std::vector<Machine> &machines)
{
    std::vector<Machine> pumps;
    std::map<std::pair<const Room *, int>, int> count; // number of machines by room and kind of place
    std::map<QString, size_t> lifts;
    for (const Machine &machine : machines) {
        const MachineShape *shape = MachineShape::of(machine.name);
        if (machine.floor != storey.name || !shape)
            continue;
        if (machine.name == "揚水泵浦") {
            pumps.push_back(machine);
            continue;
        }
        const Room *room = storey.plan.find(machine.space == "梯間旁" ? "梯廳" : machine.space);
        // The last stair of the plan counts as east, so the plan needs at least one stair.
        const bool isEast = machine.stair == storey.plan.stairs.last();
        // Each stair has its own room of this kind, so the name of the stair selects it.
        if (machine.space == "梯間")
            room = storey.plan.find(machine.stair + "間");
        if (!room)
            throw std::logic_error("No room " + machine.space.toStdString() + " on " +
                                   storey.name.toStdString());
        // Relies on the plan storing the rooms of the two lifts one after the other.
        if (shape->place == MachineShape::InLift && lifts[machine.name]++ > 0)
            ++room; // the room of the next lift
        // The count is raised after it is read, so the first machine gets 0 and the next one moves
        // along.
        install(builder, machine, spot(*shape, storey, *room, count[{room, shape->place}]++, isEast));
    }
    if (!pumps.empty())
        fillPumpRoom(builder, storey, *storey.plan.find("揚水泵浦間"), pumps);
}
