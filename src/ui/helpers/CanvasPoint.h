#pragma once

#include "platform/tree/Node.h"
#include "platform/tree/Stage.h"

// Converts points of pointer events (from the lower left of the screen, y up) to coordinates of a node.
struct CanvasPoint {
    // From the node's upper left corner, y down.
    static QPointF inside(const Node *node, QPointF point)
    {
        return node->mapFromItem(Stage::root(), QPointF(point.x(), Stage::root()->height() - point.y()));
    }
    // From the node's centre, y up, like the positions of its children with central anchors.
    static QPointF fromMiddle(const Node *node, QPointF point)
    {
        const QPointF place = inside(node, point);
        return {place.x() - node->width() / 2, node->height() / 2 - place.y()};
    }
};
