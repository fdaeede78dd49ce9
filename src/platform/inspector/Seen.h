#pragma once

#include <QJsonObject>
#include <QRectF>

class QQuickItem;

// A node or a graphic, with its state on the screen.
struct Seen {
    QQuickItem *item = nullptr;
    // The names from the canvas down, joined by "/"; graphics without a name use that of their node.
    QString path;
    QString type; // of a node: its components
    QString text;
    QRectF rect; // on the canvas, from the upper left
    bool visible = false;
    double alpha = 1;   // multiplied by that of all ancestors
    bool shown = false; // visible, not transparent and not clipped away

    QJsonObject json() const;
    bool reachable() const; // a touch in its middle would reach it or its button

    static QList<Seen> all(); // in drawing order
};
