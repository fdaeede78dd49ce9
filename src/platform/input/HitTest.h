#pragma once

#include <QPointF>

class Node;
class QQuickItem;

// The target of a touch: the topmost graphic at the point that receives touches, and its node.
struct Hit {
    Node *node = nullptr;
    QQuickItem *graphic = nullptr;

    static Hit at(QPointF point);
};
