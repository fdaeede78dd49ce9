#pragma once

#include "practice/model/Shape.h"

#include <string>

// A shape in the format of the component library: counts, half-precision numbers and indices in Base64.
struct MeshText {
    explicit MeshText(const Shape &shape);

    std::string points; // vertices and triangles
    std::string picture;
};
