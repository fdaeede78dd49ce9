#pragma once

#include "platform/input/PointerEvent.h"

#include <QList>

#include <optional>

class Node;

// The pointers that are pressed on the building, and what they do together. Points are those of the view, y
// down.
class Touches {
public:
    struct PPP {
        int ID = 0;
        QPointF PosO;  // of the press
        QPointF PosO1; // up to which the gestures are done
        QPointF PosN;
        double Pressed = 0;  // the clock's time
        bool isAlone = true; // no other was pressed meanwhile
        double Time() const;
        double moved() const;
    };

    explicit Touches(const Node *view) : m_view(view) {}

    void down(const PointerEvent &event);
    void move(const PointerEvent &event);
    std::optional<PPP> up(const PointerEvent &event);
    void turnWheel(double notches) { m_wheel += notches; }
    void clear() { pID.clear(); }
    bool empty() const { return pID.isEmpty() && m_wheel == 0; }

    // Since the last call: the way of all, and by how much the picture shrinks.
    struct Gesture {
        QPointF drag;
        double pinch = 1;
    };
    Gesture take();

private:
    PPP *find(int id);

    const Node *m_view;
    QList<PPP> pID;
    double m_wheel = 0;
};
