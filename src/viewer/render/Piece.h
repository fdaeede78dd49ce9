#pragma once

#include "core/meshes/Mesh.h"

#include <QColor>
#include <QMatrix4x4>

#include <memory>

// How a piece is drawn.
enum class Layer : quint8 {
    Building,
    Services, // also faintly visible through other pieces
    Glass
};

// A positioned mesh with its material. A component consists of several.
struct Piece {
    std::shared_ptr<const Mesh> mesh;
    QMatrix4x4 place;
    QRgb color = 0xffffffff;
    int picture = 0; // number of its picture in ModelView::setPictures(); 0 for none
    Layer layer = Layer::Building;
    int storey = 0;
    bool pickable = false;
};

// The state that can change without rebuilding the cell.
struct PieceState {
    enum Glow : quint8 { Dark, Once, Twice }; // flashes per cycle

    quint8 visible = 1;
    quint8 glow = Dark;
    quint8 unused[2] = {};

    bool operator==(const PieceState &) const = default;
};
