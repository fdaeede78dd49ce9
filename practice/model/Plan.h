#pragma once

#include "platform/data/Record.h"

#include <QRectF>
#include <QStringList>

// The floor plan of a storey in metres: the rooms from plans.json, and the walls that are computed from them.
class Plan {
public:
    struct Room {
        RECORD(Room)
        FIELD(QString, name);
        FIELD(QList<float>, at); // left, near, right, far
        FIELD(QString, kind);    // such as "Lift" or "Balcony"; empty for an ordinary room
        FIELD_SET(QString, floor, "混凝土");
        FIELD(QString, space); // rooms of one space have no walls between them
        // Each is the name of the next room or a side of the building, such as "E", and optionally ":" and
        // the width. With a width of 0, a railing replaces the wall.
        FIELD(QStringList, doors);
        FIELD(bool, glass);
        FIELD(bool, ceiling);
        FIELD(bool, twin); // the building has a mirrored copy of the room on its other side

        float left() const { return at[0]; }
        float near() const { return at[1]; }
        float right() const { return at[2]; }
        float far() const { return at[3]; }
        float width() const { return right() - left(); }
        float depth() const { return far() - near(); }
        QPointF middle() const { return {(left() + right()) / 2, (near() + far()) / 2}; }
        bool is(const char *other) const { return kind == other; }
        bool openAir() const { return is("Balcony") || is("Terrace"); }
    };
    struct Opening {
        float from, to; // along the wall
        enum Kind { Door, Gate, Lift, Window } kind;
    };
    struct Wall {
        enum Kind { Inner, Outer, Glass, Railing } kind;
        bool alongX;
        float line;     // its z, or x if it doesn't run along x
        float from, to; // its ends
        const Room *low, *high;
        QList<Opening> openings = {};

        float length() const { return to - from; }
        QPointF point(float along) const { return alongX ? QPointF(along, line) : QPointF(line, along); }
    };

    static constexpr float width = 36; // width of the building; twin rooms are mirrored at its centre

    // `lists` are names of lists in plans.json. Rooms for machines get the names in `machineRooms`, in their
    // order.
    Plan(const QStringList &lists, QStringList machineRooms, const QStringList &stairs, bool windows);
    Plan(Plan &&) = default;

    std::vector<Room> rooms;
    std::vector<Wall> walls;
    QStringList stairs; // their names

    const Room *find(const QString &name) const; // a part of the name is enough; null if there is none

private:
    void raiseWalls(bool alongX);
    void addDoors();
    void addWindows();
};
