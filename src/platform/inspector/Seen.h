#pragma once

#include <QJsonObject>
#include <QRectF>

class QQuickItem;

// A node or a graphic as the screen shows it.
struct Seen {
    QQuickItem *item = nullptr;
    QString
        path; // the names from the canvas down, joined by "/"; a graphic without a name has that of its node
    QString type; // of a node: its components
    QString text;
    QRectF rect; // on the canvas, from the upper left
    bool visible = false;
    double alpha = 1;   // with that of all above
    bool shown = false; // visible, not transparent, and inside everything that clips it

    QJsonObject json() const;
    bool reachable() const; // a touch in its middle meets it, not something that lies above

    static QList<Seen> all(); // in drawing order
};
