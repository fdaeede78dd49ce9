/*
 * Draws the newest picture as a texture. show() and changes of the geometry only request an
 * update, and updatePaintNode() does the work.
 */
#include "platform/camera/CameraView.h"

#include "platform/graphics/ImageNode.h"

CameraView::CameraView(QQuickItem *parent) : QQuickItem(parent) { setFlag(ItemHasContents); }

void CameraView::show(const QImage &picture)
{
    m_picture = picture;
    m_isNew = true;
    update();
}

void CameraView::geometryChange(const QRectF &now, const QRectF &before)
{
    QQuickItem::geometryChange(now, before);
    update();
}

QSGNode *CameraView::updatePaintNode(QSGNode *old, UpdatePaintNodeData *)
{
    if (m_picture.isNull()) {
        delete old;
        return nullptr;
    }
    QSGImageNode *node = imageNode(old, window());
    // Resizing alone keeps the texture, which saves an upload.
    if (std::exchange(m_isNew, false) || !node->texture())
        node->setTexture(window()->createTextureFromImage(m_picture, QQuickWindow::TextureIsOpaque));
    // For a 1920x1080 picture in a 300x300 item, seen is 1080x1080, and the source begins at x =
    // (1920 - 1080) / 2 = 420.
    const QSizeF seen = size().scaled(m_picture.size(), Qt::KeepAspectRatio);
    node->setSourceRect(
        {QPointF(m_picture.width() - seen.width(), m_picture.height() - seen.height()) / 2, seen});
    node->setRect({{}, size()});
    return node;
}
