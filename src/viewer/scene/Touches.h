#pragma once

#include "platform/input/PointerEvent.h"

#include <QList>

#include <optional>

class Node;

// Combines the fingers on the view to gestures. Points are in coordinates of the view, y down.
class Touches {
public:
    struct PPP {
        int ID = 0;
        QPointF PosO;  // position of the press
        QPointF PosO1; // position up to which gestures were processed
        QPointF PosN;
        double Pressed = 0;  // time of the press
        bool isAlone = true; // no other finger was pressed meanwhile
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

    // The gesture since the last call: the common movement, and the factor by which the picture shrinks.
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
