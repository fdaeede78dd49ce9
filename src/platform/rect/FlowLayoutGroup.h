#pragma once

#include "platform/rect/LayoutGroup.h"

#include <QPointF>

// Places children of any size one after another, and begins a new line where the width is used up.
class FlowLayoutGroup : public LayoutGroup {
    Q_OBJECT
    Q_PROPERTY(QPointF spacing READ spacing WRITE setSpacing)

public:
    QPointF spacing() const { return m_spacing; }
    void setSpacing(QPointF spacing) { set(m_spacing, spacing); }

    double wish(Axis axis, Wish kind) const override;
    void arrange(Axis axis) override;

private:
    // Calls `tell` with each child's rectangle, measured from the upper left. Needs the final width. Returns
    // the total height.
    double walk(const std::function<void(Node *child, QRectF place)> &tell) const;

    QPointF m_spacing;
};
