#pragma once

#include <QQuickWindow>
#include <QSGImageNode>

// The node that an item draws its picture with: the one of the last frame, or a new one.
inline QSGImageNode *imageNode(QSGNode *old, QQuickWindow *window)
{
    if (old)
        return static_cast<QSGImageNode *>(old);
    QSGImageNode *node = window->createImageNode();
    node->setOwnsTexture(true);
    node->setFiltering(QSGTexture::Linear);
    return node;
}
