#pragma once

#include <QColor>
#include <QList>
#include <QPointF>
#include <QRectF>

class QPainter;

// A line through several points, with round ends and corners.
struct Polyline {
    QList<QPointF> points = {};
    double thickness = 1;
    QColor color = {};

    bool operator==(const Polyline &) const = default;
    QRectF bounds() const; // including the thickness
    double distance(QPointF point) const;
    void translate(QPointF way);
    void paint(QPainter &painter) const;
};
