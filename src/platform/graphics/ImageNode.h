#pragma once

#include <QQuickWindow>
#include <QSGImageNode>

// Reuses the scene-graph node of the last frame, or creates one.
inline QSGImageNode *imageNode(QSGNode *old, QQuickWindow *window)
{
    if (old)
        return static_cast<QSGImageNode *>(old);
    QSGImageNode *node = window->createImageNode();
    node->setOwnsTexture(true);
    node->setFiltering(QSGTexture::Linear);
    return node;
}
