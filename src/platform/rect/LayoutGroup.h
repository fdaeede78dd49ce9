#pragma once

#include "platform/tree/Axis.h"
#include "platform/tree/Component.h"

// Places the children of its node inside its paddings. Inactive children and those that ignore the layout are
// left out.
class LayoutGroup : public Component {
    Q_OBJECT
    Q_PROPERTY(int paddingLeft READ paddingLeft WRITE setPaddingLeft)
    Q_PROPERTY(int paddingRight READ paddingRight WRITE setPaddingRight)
    Q_PROPERTY(int paddingTop READ paddingTop WRITE setPaddingTop)
    Q_PROPERTY(int paddingBottom READ paddingBottom WRITE setPaddingBottom)
    Q_PROPERTY(Alignment childAlignment READ childAlignment WRITE setChildAlignment)

public:
    enum Alignment {
        UpperLeft,
        UpperCenter,
        UpperRight,
        MiddleLeft,
        MiddleCenter,
        MiddleRight,
        LowerLeft,
        LowerCenter,
        LowerRight
    };
    Q_ENUM(Alignment)

    int paddingLeft() const { return m_left; }
    int paddingRight() const { return m_right; }
    int paddingTop() const { return m_top; }
    int paddingBottom() const { return m_bottom; }
    Alignment childAlignment() const { return m_alignment; }
    void setPaddingLeft(int pixels) { set(m_left, pixels); } // may be negative, which moves pages to the left
    void setPaddingRight(int pixels) { set(m_right, pixels); }
    void setPaddingTop(int pixels) { set(m_top, pixels); }
    void setPaddingBottom(int pixels) { set(m_bottom, pixels); }
    void setChildAlignment(Alignment alignment) { set(m_alignment, alignment); }

    // For the layout.
    virtual double wish(Axis axis, Wish kind) const = 0;
    virtual void arrange(Axis axis) = 0;

protected:
    void onEnable() override;
    void onDisable() override;

    template<class T> void set(T &field, T value)
    {
        if (field == value)
            return;
        field = value;
        markChanged();
    }
    void markChanged();

    QList<Node *> laidOut() const; // active children that don't ignore the layout
    int before(Axis axis) const { return axis == Axis::X ? m_left : m_top; }
    int paddings(Axis axis) const { return axis == Axis::X ? m_left + m_right : m_top + m_bottom; }
    double aligned(Axis axis) const; // 0 at the left or top, 1 at the right or bottom

private:
    int m_left = 0;
    int m_right = 0;
    int m_top = 0;
    int m_bottom = 0;
    Alignment m_alignment = UpperLeft;
};
