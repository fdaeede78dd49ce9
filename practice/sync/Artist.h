#pragma once

#include <QPainter>

#include <random>

// Draws objects in a plant room, with light from the upper left and a soft shadow on the floor.
class Artist {
public:
    static constexpr QSize size{640, 480};

    Artist(QImage &image, size_t seed);

    int dice(int sides) { return int(m_random() % unsigned(sides)); }
    QPainter &painter() { return m_painter; }

    void room(const QColor &wall, const QColor &floor);
    void shadow(const QRectF &foot);
    void box(const QRectF &front, const QColor &color, qreal radius = 6);
    void tube(const QRectF &area, const QColor &color, bool lies);
    void disc(const QPointF &centre, qreal radius, const QColor &color);
    void fill(const QRectF &area, const QColor &from, const QColor &to); // from top to bottom

private:
    QPainter m_painter;
    std::mt19937 m_random;
};
