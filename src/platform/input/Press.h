#pragma once

#include "platform/input/HitTest.h"
#include "platform/input/PointerEvent.h"
#include "platform/tree/Node.h"

// One pointer from its press to its release. Who gets it is decided at the press and kept. Points are those
// of the window.
class Press {
public:
    explicit Press(int id) : m_id(id) {}
    int id() const { return m_id; }

    void begin(QPointF point);
    void move(QPointF point);
    void end(QPointF point);
    void cancel();

private:
    PointerEvent at(QPointF point);
    bool isOver(QPointF point) const;
    void leave(const PointerEvent &event);
    void letGo(const PointerEvent &event);

    int m_id;
    QPointF m_from; // on the canvas: where the movement begins that the next event tells
    QPointF m_last;
    QPointer<QQuickItem> m_field; // that a tap edits
    Ref<Node> m_pressed;
    QPointF m_spot; // of that node, where it was pressed
    Ref<Node> m_dragged;
    bool m_inside = true;
    bool m_rests = true; // it hasn't moved yet
    bool m_dragging = false;
    bool m_taken = false; // by the drag handler: no tap
};
