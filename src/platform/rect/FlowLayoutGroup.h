#pragma once

#include "platform/rect/LayoutGroup.h"

#include <QPointF>

// Children in their own size one after another, in lines as full as the width allows.
class FlowLayoutGroup : public LayoutGroup {
    Q_OBJECT
    Q_PROPERTY(QPointF spacing READ spacing WRITE setSpacing)

public:
    QPointF spacing() const { return m_spacing; }
    void setSpacing(QPointF spacing) { set(m_spacing, spacing); }

    double wish(Axis axis, Wish kind) const override;
    void arrange(Axis axis) override;

private:
    // Tells each child's place from the upper left, once the width is known; returns the height of all.
    double walk(const std::function<void(Node *child, QRectF place)> &tell) const;

    QPointF m_spacing;
};
