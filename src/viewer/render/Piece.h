#pragma once

#include "core/meshes/Mesh.h"

#include <QColor>
#include <QMatrix4x4>

#include <memory>

// How a piece of the building is drawn.
enum class Layer : quint8 {
    Building,
    Services, // also seen faintly through what hides them
    Glass
};

// One shape in its place. A part of the building has several.
struct Piece {
    std::shared_ptr<const Mesh> mesh;
    QMatrix4x4 place;
    QRgb color = 0xffffffff;
    int picture = 0; // the number of its picture, see ModelView::setPictures
    Layer layer = Layer::Building;
    int storey = 0;
    bool pickable = false;
};

// What may change from frame to frame; it costs nothing.
struct PieceState {
    enum Glow : quint8 { Dark, Once, Twice }; // flashes in each round

    quint8 visible = 1;
    quint8 glow = Dark;
    quint8 unused[2] = {};

    bool operator==(const PieceState &) const = default;
};
