#pragma once

#include <QImage>
#include <QQuickItem>

// A round piece of a map: turned, enlarged, and moved so that one of its points lies in the middle.
class RoundMap : public QQuickItem {
    Q_OBJECT

public:
    explicit RoundMap(QQuickItem *parent = nullptr);

    const QImage &picture() const { return m_picture; }
    void setPicture(const QImage &picture);
    // The middle as a fraction of the picture, y up; pixels of this item for the whole picture; degrees
    // clockwise.
    void setView(QPointF middle, QSizeF size, double turn);
    // Where a point of the picture lies in this item; null if outside of the round piece.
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
