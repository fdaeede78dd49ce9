#pragma once

#include "practice/model/Shape.h"

#include <string>

// A shape as the component library sends it: Base64 of counts, half-precision numbers and indices.
struct MeshText {
    explicit MeshText(const Shape &shape);

    std::string points; // with the triangles
    std::string picture;
};
