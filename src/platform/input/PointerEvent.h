#pragma once

#include <QPointF>

// A pointer event for handlers. Points are in pixels of the canvas, with the origin at the lower left and y
// upwards.
struct PointerEvent {
    int id = 0; // the mouse is -1, fingers count from 0
    QPointF position;
    QPointF delta; // the movement since the press, or since the last step of a drag
    bool dragging = false;
};
