/*
 * Builds a floor plan from named lists of rooms. The constructor first collects all rooms, then
 * derives walls from their edges, cuts doors into the walls and finally fills free outer walls
 * with windows. Walls point into the vector of rooms, so no room may be added or removed once
 * walls exist; moving the plan keeps these pointers valid. Windows come last because they skip
 * walls that already have openings.
 */
#include "practice/model/Plan.h"

#include "practice/PackagedJson.h"

#include "platform/data/Reflect.h"

#include <set>

REFLECT(Plan::Room)

namespace {

using Room = Plan::Room;

const TextMap<QList<Room>> &drawn()
{
    static const auto rooms = readPackaged<TextMap<QList<Room>>>("model/plans.json");
    return rooms;
}

bool covers(float from, float to, float middle) { return from < middle && middle < to; }

std::optional<Plan::Wall::Kind> kindOf(const Room *low, const Room *high)
{
    // No wall at all between two rooms of one named space.
    if (low && high && !low->space.isEmpty() && low->space == high->space)
        return {};
    // The absence of a room counts as outdoors, just like a balcony or terrace.
    const bool lowIsOut = !low || low->openAir(), highIsOut = !high || high->openAir();
    if (lowIsOut && highIsOut)
        return Plan::Wall::Railing;
    if (!lowIsOut && !highIsOut)
        return Plan::Wall::Inner;
    // Exactly one side is indoors here, and only that room decides whether the wall is glass.
    return (lowIsOut ? high : low)->glass ? Plan::Wall::Glass : Plan::Wall::Outer;
}

} // namespace

Plan::Plan(const QStringList &lists, QStringList machineRooms, const QStringList &stairs, bool windows)
    : stairs(stairs)
{
    for (const QString &list : lists) {
        for (Room room : drawn().value(list)) {
            // The room is a copy, so the names in the shared lists keep their placeholders. There
            // must be at least one stair name, as first and last need an element.
            room.name.replace("%1", stairs.first()).replace("%2", stairs.last());
            if (room.is("Machines"))
                room.name = machineRooms.isEmpty() ? "儲藏室" : machineRooms.takeFirst();
            rooms.push_back(room);
            if (room.twin) {
                // Left and right swap roles so that left stays the smaller: 2 to 10 becomes 26 to
                // 34 in a building 36 wide.
                room.at = {width - room.right(), room.near(), width - room.left(), room.far()};
                rooms.push_back(room);
            }
        }
    }
    raiseWalls(true);
    raiseWalls(false);
    addDoors();
    if (windows)
        addWindows();
}

const Plan::Room *Plan::find(const QString &name) const
{
    // An exact match goes first, or an earlier room whose name merely contains the text would win.
    const auto exactly = std::ranges::find(rooms, name, &Room::name);
    const auto found = exactly != rooms.end() ? exactly : std::ranges::find_if(rooms, [&](const Room &room) {
        return room.name.contains(name);
    });
    return found == rooms.end() ? nullptr : &*found;
}

void Plan::raiseWalls(bool alongX)
{
    struct Side {
        float line, from, to;
        const Room *room;
    };
    std::vector<Side> lows, highs; // rooms below and above a line
    // Lines are compared as exact floats, so adjoining rooms need identical coordinates to share a
    // wall.
    std::set<float> lines;
    for (const Room &room : rooms) {
        // Skipped, so that a wall facing the grounds has no room on that side and counts as outer.
        if (room.is("Outside"))
            continue;
        const float from = alongX ? room.left() : room.near(), to = alongX ? room.right() : room.far();
        lows.push_back({alongX ? room.far() : room.right(), from, to, &room});
        highs.push_back({alongX ? room.near() : room.left(), from, to, &room});
        lines.insert({lows.back().line, highs.back().line});
    }
    for (const float line : lines) {
        // Cuts the line wherever a room on either side begins or ends. One room from 0 to 10
        // facing two rooms that meet at 4 gives the stretches 0 to 4 and 4 to 10. The set is never
        // empty, because every line came from a room's edge.
        std::set<float> ends;
        for (const auto *sides : {&lows, &highs}) {
            for (const Side &side : *sides) {
                if (side.line == line)
                    ends.insert({side.from, side.to});
            }
        }
        const size_t first = walls.size();
        for (auto to = std::next(ends.begin()); to != ends.end(); ++to) {
            const float from = *std::prev(to);
            const auto room = [&](const std::vector<Side> &sides) -> const Room * {
                for (const Side &side : sides) {
                    if (side.line == line && covers(side.from, side.to, (from + *to) / 2))
                        return side.room;
                }
                return nullptr;
            };
            const Room *low = room(lows), *high = room(highs);
            const auto kind = low || high ? kindOf(low, high) : std::nullopt;
            if (!kind)
                continue;
            // Extends the previous wall if the same rooms continue. The index of the line's first
            // wall prevents joining with a wall of another line.
            Wall *last = walls.size() > first ? &walls.back() : nullptr;
            if (last && last->to == from && last->low == low && last->high == high)
                last->to = *to;
            else
                walls.push_back({*kind, alongX, line, from, *to, low, high});
        }
    }
}

void Plan::addDoors()
{
    constexpr float usual = 0.9f;
    for (const Room &room : rooms) {
        for (const QString &door : room.doors) {
            const QString to = door.section(':', 0, 0);
            const float width = door.contains(':') ? door.section(':', 1).toFloat() : usual;
            Wall *best = nullptr;
            for (Wall &wall : walls) {
                if (wall.low != &room && wall.high != &room)
                    continue;
                // A wall with a room on just one side is matched by compass letter. If our room is
                // the low one, the wall is at its far or right edge, hence "N" or "E".
                const Room *other = wall.low == &room ? wall.high : wall.low;
                const char *side = wall.alongX ? (wall.low ? "N" : "S") : (wall.low ? "E" : "W");
                // Of several matching walls the longest gets the door.
                if ((other ? other->name : side) == to && (!best || wall.length() > best->length()))
                    best = &wall;
            }
            // An entry that matches no wall, or only a shorter one, stops the construction. A
            // width of 0 passes with a wall of any length.
            if (!best || best->length() < width)
                throw std::logic_error("No wall for a door from " + (room.name + " to " + to).toStdString());
            if (width == 0) {
                best->kind = Wall::Railing;
                continue;
            }
            const float middle = (best->from + best->to) / 2;
            const auto kind = room.is("Lift") ? Opening::Lift : width > 3 ? Opening::Gate : Opening::Door;
            best->openings.append({middle - width / 2, middle + width / 2, kind});
        }
    }
}

void Plan::addWindows()
{
    constexpr float most = 1.8f, share = 3.6f, pier = 0.4f;
    for (Wall &wall : walls) {
        // Walls under 1.2 m stay closed; from there on, a window is at least 0.4 m wide between
        // its two piers.
        if (wall.kind != Wall::Outer || !wall.openings.isEmpty() || wall.length() < 3 * pier)
            continue;
        const int count = std::max(1, int(wall.length() / share));
        // A wall of 8 m gets two windows of 1.8 m, centred at 2 and 6 m. A wall of 2 m gets one,
        // which the piers limit to 1.2 m.
        const float each = wall.length() / float(count), width = std::min(most, each - 2 * pier);
        for (int number = 0; number < count; ++number) {
            const float middle = wall.from + each * (float(number) + 0.5f);
            wall.openings.append({middle - width / 2, middle + width / 2, Opening::Window});
        }
    }
}
