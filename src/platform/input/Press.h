#pragma once

#include "platform/input/HitTest.h"
#include "platform/input/PointerEvent.h"
#include "platform/tree/Node.h"

// A pointer from its press to its release. Its handlers are chosen at the press. Points are in window
// coordinates.
class Press {
public:
    explicit Press(int id) : m_id(id) {}
    int id() const { return m_id; }

    // The next tap then counts even if it is the second one of a double tap.
    static void forgetLastTap();

    void begin(QPointF point);
    void move(QPointF point);
    void end(QPointF point);
    void cancel();

private:
    PointerEvent at(QPointF point);
    double slip() const;
    bool isSecondTap() const;
    bool isOver(QPointF point) const;
    void leave(const PointerEvent &event);
    void letGo(const PointerEvent &event);

    int m_id;
    QPointF m_from; // on the canvas: the start of the next event's delta
    QPointF m_last;
    QPointer<QQuickItem> m_field; // the field that a tap would edit
    Ref<Node> m_pressed;
    QPointF m_spot; // the pressed point, relative to that node
    Ref<Node> m_dragged;
    bool m_inside = true;
    bool m_rests = true; // it hasn't moved further than slip()
    bool m_dragging = false;
    bool m_taken = false; // no tap follows
    Ref<Node> m_canvas;
};
