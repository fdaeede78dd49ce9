/*
 * Paints a room and simple shaded solids on an image with QPainter. The solids get their depth
 * from gradients that are derived from one base colour with lighter and darker tones. Later shapes
 * cover earlier ones, so the room comes first, then a shadow, then the object standing on it. The
 * painter stays open on the image for the life of the Artist, so the image has to outlive it.
 */
#include "practice/sync/Artist.h"

static constexpr qreal horizon = 300; // y of the edge between wall and floor

static QLinearGradient shade(const QPointF &start, const QPointF &end, const QColor &from, const QColor &to)
{
    QLinearGradient gradient(start, end);
    gradient.setColorAt(0, from);
    gradient.setColorAt(1, to);
    return gradient;
}

// Equal seeds give the same sequence of dice, so a picture can be drawn again identically.
Artist::Artist(QImage &image, size_t seed) : m_painter(&image), m_random(unsigned(seed))
{
    m_painter.setRenderHint(QPainter::Antialiasing);
    // Shapes are filled without an outline. A pen set through painter() stays in force and would
    // outline the later shapes.
    m_painter.setPen(Qt::NoPen);
}

void Artist::room(const QColor &wall, const QColor &floor)
{
    fill(QRectF(0, 0, size.width(), horizon), wall.lighter(112), wall.darker(108));
    // The floor takes what the wall leaves: 480 - 300 = 180 pixels.
    fill(QRectF(0, horizon, size.width(), size.height() - horizon), floor.lighter(105), floor.darker(125));
    // Painted after the wall because it covers its lowest 8 pixels, from y 292 to 300.
    m_painter.fillRect(QRectF(0, horizon - 8, size.width(), 8), wall.darker(135));
}

void Artist::shadow(const QRectF &foot)
{
    QRadialGradient gradient(0.5, 0.5, 0.5);
    // Coordinates are now fractions of the shape's bounds, so the round gradient is stretched to
    // fit a flat ellipse.
    gradient.setCoordinateMode(QGradient::ObjectMode);
    // Evenly dark up to 40% of the radius, then fading to nothing at the rim, so that no edge
    // shows.
    gradient.setColorAt(0.4, QColor(0, 0, 0, 110));
    gradient.setColorAt(1, QColor(0, 0, 0, 0));
    m_painter.setBrush(gradient);
    m_painter.drawEllipse(foot);
}

void Artist::box(const QRectF &front, const QColor &color, qreal radius)
{
    m_painter.setBrush(shade(front.topLeft(), front.bottomRight(), color.lighter(118), color.darker(122)));
    m_painter.drawRoundedRect(front, radius, radius);
}

void Artist::tube(const QRectF &area, const QColor &color, bool lies)
{
    // The shading runs across the axis: from top to bottom for a lying tube, from left to right
    // for a standing one.
    QLinearGradient gradient(0, 0, lies ? 0 : 1, lies ? 1 : 0);
    gradient.setCoordinateMode(QGradient::ObjectMode);
    gradient.setColorAt(0, color.darker(130));
    gradient.setColorAt(0.3, color.lighter(150));
    gradient.setColorAt(0.65, color);
    gradient.setColorAt(1, color.darker(190));
    m_painter.setBrush(gradient);
    m_painter.drawRoundedRect(area, 5, 5);
}

void Artist::disc(const QPointF &centre, qreal radius, const QColor &color)
{
    // The bright spot is moved to the upper left. With radius 100 it moves 35 pixels on both axes,
    // about 49.5 in all, so the farthest point of the rim is 149.5 away and still within the
    // gradient's 150.
    QRadialGradient gradient(centre - QPointF(radius, radius) * 0.35, radius * 1.5);
    gradient.setColorAt(0, color.lighter(150));
    gradient.setColorAt(1, color.darker(150));
    m_painter.setBrush(gradient);
    m_painter.drawEllipse(centre, radius, radius);
}

void Artist::fill(const QRectF &area, const QColor &from, const QColor &to)
{
    m_painter.fillRect(area, shade(area.topLeft(), area.bottomLeft(), from, to));
}
