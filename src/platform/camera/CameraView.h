#pragma once

#include <QImage>
#include <QQuickItem>

// Shows the pictures of a camera, each as soon as it comes. They cover the item.
class CameraView : public QQuickItem {
    Q_OBJECT

public:
    explicit CameraView(QQuickItem *parent = nullptr);

    void show(const QImage &picture); // a null one leaves the item empty

protected:
    void geometryChange(const QRectF &now, const QRectF &before) override;
    QSGNode *updatePaintNode(QSGNode *old, UpdatePaintNodeData *) override;

private:
    QImage m_picture;
    bool m_isNew = false;
};
