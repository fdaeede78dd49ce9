#pragma once

#include <QPointF>

// What a handler is told of a pointer. Points are pixels of the canvas, y up, from its lower left corner.
struct PointerEvent {
    int id = 0; // the mouse is -1, fingers count from 0
    QPointF position;
    QPointF delta; // the movement since the press, or since the last step of a drag
    bool dragging = false;
};
