#pragma once

#include "platform/input/DragHandler.h"
#include "platform/time/Event.h"
#include "platform/time/Task.h"
#include "platform/tree/Axis.h"
#include "platform/tree/Component.h"
#include "platform/tree/Node.h"

struct Motion;

// Scrolls its content by touch, wheel or code. Its node is the view, which clips the content. The content is
// anchored to the view's upper left corner.
//
// Offsets are in pixels: 0 at the top and left, positive after scrolling down or to the right, negative when
// the content is pulled past its start. The view needs a graphic in its template, or a finger between two
// rows wouldn't hit anything.
//
// Lists with many rows create only the visible ones and add them to the view itself, next to an empty content
// of the full length: coordinates far from 0 are too imprecise to draw.
//
// Inside another scroll view, the first step of a drag decides: this one scrolls if the step is along its
// axis, otherwise the outer one does.
class ScrollView : public Component, public DragHandler {
    Q_OBJECT
    Q_PROPERTY(Node *content MEMBER m_content)
    Q_PROPERTY(bool horizontal MEMBER m_horizontal)
    Q_PROPERTY(bool vertical MEMBER m_vertical)
    Q_PROPERTY(Movement movement MEMBER m_movement)
    Q_PROPERTY(double restSpeed MEMBER m_restSpeed)

public:
    enum Movement {
        Elastic, // can be pulled past its ends and springs back
        Clamped, // stops at its ends
        Free     // has no ends
    };
    Q_ENUM(Movement)

    Node *content() const { return m_content; }
    void setContent(Node *content); // replaces the content and restores the offset that the new one had
    bool scrolls(Axis axis) const { return axis == Axis::X ? m_horizontal : m_vertical; }
    Movement movement() const { return m_movement; }
    void setMovement(Movement movement) { m_movement = movement; }

    QPointF offset() const { return m_offset; }
    void setOffset(QPointF offset); // without limits, even past the ends; stops any movement
    void scrollTo(QPointF offset, Motion motion);
    QPointF furthest() const;         // the offset at the lower right end; 0 if the content fits
    void setRoomAbove(double pixels); // keeps this much room free above the content
    void keepPlace(double grown);     // keeps the visible part in place after content above it has grown

    // From 0 at the left and bottom to 1 at the right and top. Outside of this range while it is pulled past
    // its ends.
    QPointF normalizedPosition() const;
    void setNormalizedPosition(QPointF position);

    void stop(); // glides no further; what is pulled past its end still springs back
    bool moving() const;
    bool dragged() const { return m_finger.has_value(); }

    Event<> onScroll;    // the offset changed
    Event<> onBeginMove; // a drag begins
    Event<> onEndMove;   // a drag ends; it may glide on
    Event<> onRest;      // the content came to rest after a drag

    // Scrolls until neither the keyboard nor a Floating node covers the area.
    void reveal(const QRectF &area); // of the content, y down
    double freeHeight() const;       // height of the part of the view that nothing covers

    void wheel(QPointF step); // scrolls the nearest scroll view that can still move in this direction

    bool onTouch(const PointerEvent &) override;
    void onBeginDrag(const PointerEvent &event) override;
    void onDrag(const PointerEvent &event) override;
    void onEndDrag(const PointerEvent &event) override;

protected:
    void onCreate() override;
    void onEnable() override;
    void onDisable() override;
    void onFrame() override;

    ScrollView *outer() const; // null if there is no outer view to decide between
    std::optional<Axis> dragAxis() const { return m_dragAxis; } // null while undecided

private:
    struct Sample {
        double time;
        QPointF offset;
    };

    Node *view() const { return m_content->parentNode(); }
    void followSize(const Node *sized);
    void halt();
    QPointF goal() const;
    void show(QPointF offset);
    // Both wait for the end of the frame. Before, the view and the nodes that float above it may not have
    // their final places, and the end of the content would be wrong.
    void keepInside();
    Task limit();
    Task glideInside();
    QPointF inside(QPointF offset) const;
    double inside(double offset, Axis axis) const;
    // How far it is past an end: negative before the start, positive after the end.
    double outside(double offset, Axis axis) const;
    // Converts the finger's offset to that of the content, which follows less past its ends.
    QPointF pulled(QPointF offset) const;
    QPointF unpulled(QPointF offset) const; // the reverse
    QPointF speedOfFinger() const;
    double glide(Axis axis, double seconds);

    Node *m_content = nullptr;
    bool m_horizontal = false;
    bool m_vertical = true;
    Movement m_movement = Elastic;
    double m_restSpeed = 15; // gliding stops below this speed, in pixels per second
    double m_roomAbove = 0;
    Subscription m_keyboard, m_floating;
    TaskHandle m_limiting;

    QPointF m_offset;
    QPointF m_speed; // pixels a second
    bool m_gliding = false;
    QPointF m_start, m_goal; // of scrollTo()

    std::optional<int> m_finger; // the finger that drags the content
    QPointF m_fingerOffset;
    QList<Sample> m_samples; // of the last `longestSample` seconds
    std::optional<Axis> m_dragAxis;
};
