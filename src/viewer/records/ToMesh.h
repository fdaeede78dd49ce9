#pragma once

#include "core/meshes/Mesh.h"

#include <optional>

struct J_v2MeshInstance;

// The shape with its normals; nothing if it isn't whole. Its bytes are little-endian:
//     VectContents: int32 count, x y z of each vertex in half precision; int32 count, indices of the
//     triangles,
//                   in 16 bits below 65,536 vertices, else in 32
//     UVContents:   empty, or int32 count, u v of each vertex in half precision
std::optional<Mesh> ToMesh(const J_v2MeshInstance &instance);
