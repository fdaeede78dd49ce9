#pragma once

#include "platform/input/HitTest.h"
#include "platform/input/PointerEvent.h"
#include "platform/input/TappedPlace.h"
#include "platform/time/Clock.h"
#include "platform/tree/Node.h"

// A pointer from its press to its release. Its handlers are chosen at the press. Points are in window
// coordinates.
class Press {
public:
    explicit Press(int id) : m_id(id) {}
    int id() const { return m_id; }

    // True if a tap at this point isn't meant for what is there, because that has only just come. It then has
    // no effect.
    static bool isSecondTap(QPointF point);
    static void rememberTap(QPointF point); // for taps that Qt handles
    static void forgetLastTap();            // the next tap counts in any case

    void begin(QPointF point);
    void move(QPointF point);
    void end(QPointF point);
    void cancel();

    bool hasRested() const; // for so long that another finger may take its place

private:
    PointerEvent at(QPointF point);
    bool isStroke() const;
    double slip() const;
    bool isOver(QPointF point) const;
    void leave(const PointerEvent &event);
    void letGo(const PointerEvent &event);

    int m_id;
    double m_begun = Clock::now();
    QPointF m_start; // in window coordinates
    QPointF m_from;  // on the canvas: the start of the next event's delta
    QPointF m_last;
    QPointer<QQuickItem> m_field; // the field that a tap would edit
    Ref<Node> m_pressed;
    QPointF m_spot; // the pressed point, relative to that node
    Ref<Node> m_dragged;
    bool m_inside = true;
    bool m_rests = true; // it hasn't moved further than slip()
    bool m_dragging = false;
    bool m_taken = false;                 // no tap follows
    std::unique_ptr<TappedPlace> m_place; // unless no tap follows
};
