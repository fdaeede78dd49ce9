#pragma once

#include "viewer/render/Box.h"
#include "viewer/render/Piece.h"

#include <qfloat16.h>

#include <vector>

// A cell as the graphics card gets it. Its thickest pieces come first, then the same pieces again as plain
// boxes, for the distance.
struct BakedCell {
    struct Vertex {
        float at[3];
        qint8 normal[3];
        quint8 picture;
        quint32 color;
        qfloat16 uv[2]; // down from its upper edge; pictures go on at their ends
        quint32 slot;
    };
    struct Step {
        float girth; // pieces at least this thick end at this index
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
