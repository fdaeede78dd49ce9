#pragma once

#include "platform/input/DragHandler.h"
#include "platform/time/Event.h"
#include "platform/tree/Axis.h"
#include "platform/tree/Component.h"
#include "platform/tree/Node.h"

struct Motion;

// Moves its content, which is larger than the node around it, under a finger, by the wheel or by code. That
// node is the view: it clips the content, which is anchored to its upper left corner.
//
// Offsets are pixels of the content that have left the view: 0 at the top and left, growing down and to the
// right, negative when it is pulled past its begin. Templates give the view a graphic, or a finger between
// the rows would touch nothing.
//
// A list of very many rows keeps only the visible ones and puts them into the view itself, beside an empty
// content of the whole length: far from 0 nothing is drawn precisely.
//
// Inside another scroll view the first step of a drag decides: along its own axis this one moves, across it
// the outer one.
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
    void setContent(Node *content); // another one in the same view, where it was left
    bool scrolls(Axis axis) const { return axis == Axis::X ? m_horizontal : m_vertical; }
    Movement movement() const { return m_movement; }
    void setMovement(Movement movement) { m_movement = movement; }

    QPointF offset() const { return m_offset; }
    void setOffset(QPointF offset); // as it is, even past the ends; ends any other movement
    void scrollTo(QPointF offset, Motion motion);
    QPointF furthest() const;         // the offset at the lower right end; 0 for a content that fits
    void setRoomAbove(double pixels); // that its upper end leaves free from now on
    void keepPlace(double grown);     // above what is seen, in pixels: that stays, and any movement goes on

    // From 0 at the left and bottom to 1 at the right and top; beyond that where it is pulled past its ends.
    QPointF normalizedPosition() const;
    void setNormalizedPosition(QPointF position);

    void stop(); // glides no further; what is pulled past its end still springs back
    bool moving() const;
    bool dragged() const { return m_finger.has_value(); }

    Event<> onScroll;    // the offset changed
    Event<> onBeginMove; // a drag begins
    Event<> onEndMove;   // a drag ends; it may glide on
    Event<> onRest;      // after a drag it doesn't move any more

    // What the native keyboard covers, or anything else that is Floating, can be moved out from under it.
    void reveal(const QRectF &area); // of the content, y down
    double freeHeight() const;       // of the view

    void wheel(QPointF step); // the nearest scroll view that can still go there takes it

    bool onTouch(const PointerEvent &) override;
    void onBeginDrag(const PointerEvent &event) override;
    void onDrag(const PointerEvent &event) override;
    void onEndDrag(const PointerEvent &event) override;

protected:
    void onCreate() override;
    void onEnable() override;
    void onDisable() override;
    void onFrame() override;

    ScrollView *outer() const;                                  // null where nothing has to be decided
    std::optional<Axis> dragAxis() const { return m_dragAxis; } // null as long as it isn't decided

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
    void keepInside();
    void glideInside();
    QPointF inside(QPointF offset) const;
    double inside(double offset, Axis axis) const;
    double outside(double offset, Axis axis) const; // negative before the begin, positive behind the end
    QPointF pulled(QPointF offset) const;           // where a finger at this offset gets it
    QPointF unpulled(QPointF offset) const;         // the reverse
    QPointF speedOfFinger() const;
    double glide(Axis axis, double seconds);

    Node *m_content = nullptr;
    bool m_horizontal = false;
    bool m_vertical = true;
    Movement m_movement = Elastic;
    double m_restSpeed = 15; // pixels a second, below which gliding ends
    double m_roomAbove = 0;
    int m_keyboard = 0; // listeners
    int m_floating = 0;

    QPointF m_offset;
    QPointF m_speed; // pixels a second
    bool m_gliding = false;
    QPointF m_start, m_goal; // of scrollTo()

    std::optional<int> m_finger; // whose drag it follows
    QPointF m_fingerOffset;
    QList<Sample> m_samples; // of the last moment
    std::optional<Axis> m_dragAxis;
};
