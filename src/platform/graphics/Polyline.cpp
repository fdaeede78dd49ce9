/*
 * Measures, moves and paints a line through points. Half the thickness lies on either side of the
 * points, and bounds() and distance() both count it in.
 */
#include "platform/graphics/Polyline.h"

#include <QPainter>
#include <QPolygonF>

QRectF Polyline::bounds() const
{
    const double beyond = thickness / 2;
    return QPolygonF(points).boundingRect().adjusted(-beyond, -beyond, beyond, beyond);
}

double Polyline::distance(QPointF point) const
{
    // Stays infinite without points. The first step has no way and measures to the first point
    // itself, which also covers a line of one point.
    double nearest = std::numeric_limits<double>::infinity();
    for (qsizetype i = 0; i < points.size(); ++i) {
        const QPointF from = points[std::max<qsizetype>(i - 1, 0)], way = points[i] - from;
        const double length = QPointF::dotProduct(way, way);
        // From (0, 0) to (10, 0), the point (13, 4) gives 1.3, which is held at 1 below, so it is
        // 5 away from the end.
        const double part = length > 0 ? QPointF::dotProduct(point - from, way) / length : 0;
        const QPointF off = from + way * std::clamp(part, 0.0, 1.0) - point;
        nearest = std::min(nearest, std::hypot(off.x(), off.y()));
    }
    return std::max(nearest - thickness / 2, 0.0);
}

void Polyline::translate(QPointF way)
{
    for (QPointF &point : points)
        point += way;
}

void Polyline::paint(QPainter &painter) const
{
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(QPen(color, thickness, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
    painter.drawPolyline(points.data(), int(points.size()));
}
