#pragma once

#include <QPointF>

class Node;
class QQuickItem;

// What a touch at a point of the window meets: the top-most graphic that catches touches, and its node.
struct Hit {
    Node *node = nullptr;
    QQuickItem *graphic = nullptr;

    static Hit at(QPointF point);
};
