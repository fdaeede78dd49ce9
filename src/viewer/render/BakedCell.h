#pragma once

#include "viewer/render/Box.h"
#include "viewer/render/Piece.h"

#include <qfloat16.h>

#include <vector>

// The vertices of a cell for the graphics card. Pieces are sorted by thickness, and follow a second time as
// boxes, which are drawn at a distance.
struct BakedCell {
    struct Vertex {
        float at[3];
        qint8 normal[3];
        quint8 picture;
        quint32 color;
        qfloat16 uv[2]; // from the upper left; values above 1 repeat the picture
        quint32 slot;
    };
    struct Step {
        float girth; // the index after the last piece with at least this thickness
        int end;
    };

    int cell = 0;
    Layer layer = Layer::Building;
    bool hasPictures = false;
    Box box;
    std::vector<Vertex> vertices;
    std::vector<quint32> indices;
    std::vector<Step> steps;

    void add(const Piece &piece, int slot, const Box &box);
    void addBox(const Piece &piece, int slot, const Box &box);
};
