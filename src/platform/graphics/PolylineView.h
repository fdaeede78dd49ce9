#pragma once

#include "platform/graphics/Polyline.h"

#include <QQuickItem>

// Draws lines over a picture that fills the item. Their points are in pixels of the picture, and they are
// clipped at its edge.
class PolylineView : public QQuickItem {
    Q_OBJECT

public:
    explicit PolylineView(QQuickItem *parent = nullptr);

    void show(const QList<Polyline> &lines, QSize picture);

protected:
    void geometryChange(const QRectF &now, const QRectF &before) override;
    QSGNode *updatePaintNode(QSGNode *old, UpdatePaintNodeData *) override;

private:
    QList<Polyline> m_lines;
    QSize m_picture;
};
