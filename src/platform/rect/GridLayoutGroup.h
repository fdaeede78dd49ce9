#pragma once

#include "platform/rect/LayoutGroup.h"

#include <QPointF>
#include <QSizeF>

// Children in cells of one size, row after row from the upper left.
class GridLayoutGroup : public LayoutGroup {
    Q_OBJECT
    Q_PROPERTY(QSizeF cellSize READ cellSize WRITE setCellSize)
    Q_PROPERTY(QPointF spacing READ spacing WRITE setSpacing)
    Q_PROPERTY(int columns READ columns WRITE setColumns)

public:
    QSizeF cellSize() const { return m_cellSize; }
    QPointF spacing() const { return m_spacing; }
    int columns() const { return m_columns; }
    void setCellSize(QSizeF size) { set(m_cellSize, size); }
    void setSpacing(QPointF spacing) { set(m_spacing, spacing); }
    void setColumns(int columns) { set(m_columns, columns); } // 0: all in one row

    double wish(Axis axis, Wish kind) const override;
    void arrange(Axis axis) override;

private:
    double cell(Axis axis) const { return axis == Axis::X ? m_cellSize.width() : m_cellSize.height(); }
    double gap(Axis axis) const { return axis == Axis::X ? m_spacing.x() : m_spacing.y(); }
    double extent(Axis axis, int count) const; // of `count` cells, without paddings

    QSizeF m_cellSize{100, 100};
    QPointF m_spacing;
    int m_columns = 0;
};
