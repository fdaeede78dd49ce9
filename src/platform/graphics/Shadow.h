#pragma once

#include <QQuickItem>

// The shadow of a raised plate that has the item's size. Sizes are in points. It doesn't receive touches.
class Shadow : public QQuickItem {
    Q_OBJECT
    Q_PROPERTY(double drop MEMBER m_drop)
    Q_PROPERTY(double blur MEMBER m_blur)
    Q_PROPERTY(double strength MEMBER m_strength)

public:
    explicit Shadow(QQuickItem *parent = nullptr) : QQuickItem(parent) { setFlag(ItemHasContents); }
    bool contains(const QPointF &) const override { return false; }

protected:
    void geometryChange(const QRectF &now, const QRectF &before) override;
    QSGNode *updatePaintNode(QSGNode *old, UpdatePaintNodeData *) override;

private:
    QImage draw(QSizeF plate, double reach) const;

    double m_drop = 0;
    double m_blur = 0;
    double m_strength = 0;
};
