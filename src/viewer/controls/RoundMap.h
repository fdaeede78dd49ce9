#pragma once

#include <QImage>
#include <QQuickItem>

// A circular section of a map that can be rotated, zoomed and centred at a point.
class RoundMap : public QQuickItem {
    Q_OBJECT

public:
    explicit RoundMap(QQuickItem *parent = nullptr);

    const QImage &picture() const { return m_picture; }
    void setPicture(const QImage &picture);
    // `middle` is a fraction of the picture with y up, `size` the size of the whole picture in pixels of this
    // item, `turn` in degrees clockwise.
    void setView(QPointF middle, QSizeF size, double turn);
    // Converts a point of the picture to one of this item. Nullopt if it is outside of the circle.
    std::optional<QPointF> shown(QPointF point) const;

protected:
    void geometryChange(const QRectF &now, const QRectF &before) override;
    QSGNode *updatePaintNode(QSGNode *old, UpdatePaintNodeData *) override;

private:
    QImage m_picture;
    QPointF m_middle{0.5, 0.5};
    QSizeF m_size{1, 1};
    double m_turn = 0;
    bool m_isNew = false;
};
