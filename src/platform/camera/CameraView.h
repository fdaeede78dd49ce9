#pragma once

#include <QImage>
#include <QQuickItem>

// Shows the live picture of a camera, cropped to fill the item.
class CameraView : public QQuickItem {
    Q_OBJECT

public:
    explicit CameraView(QQuickItem *parent = nullptr);

    void show(const QImage &picture); // a null picture clears the item

protected:
    void geometryChange(const QRectF &now, const QRectF &before) override;
    QSGNode *updatePaintNode(QSGNode *old, UpdatePaintNodeData *) override;

private:
    QImage m_picture;
    bool m_isNew = false;
};
