#pragma once

#include "platform/rect/LayoutGroup.h"

// The base of rows and columns. Along an axis that the group doesn't control, children keep their size and
// are only positioned. With expanding, all children share the remaining space. A row becomes a column if it
// is narrower than leastWidth, or if it leaves its first text too little room.
class LineLayoutGroup : public LayoutGroup {
    Q_OBJECT
    Q_PROPERTY(double spacing READ spacing WRITE setSpacing)
    Q_PROPERTY(double leastWidth READ leastWidth WRITE setLeastWidth)
    Q_PROPERTY(int mostLines READ mostLines WRITE setMostLines)
    Q_PROPERTY(bool isColumn READ isColumn NOTIFY isColumnChanged)
    Q_PROPERTY(bool controlWidth READ controlWidth WRITE setControlWidth)
    Q_PROPERTY(bool controlHeight READ controlHeight WRITE setControlHeight)
    Q_PROPERTY(bool expandWidth READ expandWidth WRITE setExpandWidth)
    Q_PROPERTY(bool expandHeight READ expandHeight WRITE setExpandHeight)

public:
    double spacing() const { return m_spacing; }
    double leastWidth() const { return m_leastWidth; }
    int mostLines() const { return m_mostLines; }
    bool isColumn() const { return m_line == Axis::Y; }
    bool controlWidth() const { return m_controlWidth; }
    bool controlHeight() const { return m_controlHeight; }
    bool expandWidth() const { return m_expandWidth; }
    bool expandHeight() const { return m_expandHeight; }
    void setSpacing(double pixels) { set(m_spacing, pixels); }
    void setLeastWidth(double pixels) { set(m_leastWidth, pixels); } // below it, the row becomes a column
    // If the first text needs more lines, the row becomes a column.
    void setMostLines(int lines) { set(m_mostLines, lines); }
    void setControlWidth(bool control) { set(m_controlWidth, control); }
    void setControlHeight(bool control) { set(m_controlHeight, control); }
    void setExpandWidth(bool expand) { set(m_expandWidth, expand); }
    void setExpandHeight(bool expand) { set(m_expandHeight, expand); }

    double wish(Axis axis, Wish kind) const override;
    void arrange(Axis axis) override;

signals:
    void isColumnChanged();

protected:
    explicit LineLayoutGroup(Axis line) : m_line(line) {}

private:
    bool sizes(Node *child, Axis axis) const; // the group sets the child's size along the axis
    double ownSize(Node *child, Axis axis) const;
    double childWish(Node *child, Axis axis, Wish kind) const;
    double weight(Node *child, Axis axis) const;
    double roomOf(Axis axis) const;
    void arrangeWidths();
    bool leavesTooLittle() const;
    void arrangeAlong(Axis axis);
    void arrangeAcross(Axis axis);
    void put(Node *child, Axis axis, double begin, double room);

    Axis m_line;
    double m_spacing = 0;
    double m_leastWidth = 0;
    int m_mostLines = 0;
    bool m_controlWidth = false;
    bool m_controlHeight = false;
    bool m_expandWidth = false;
    bool m_expandHeight = false;
};
