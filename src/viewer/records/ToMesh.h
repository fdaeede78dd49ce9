#pragma once

#include "core/meshes/Mesh.h"

#include <optional>

struct J_v2MeshInstance;

// Decodes a mesh and computes its normals. Nullopt if the data is incomplete. The format is little-endian:
//     VectContents: int32 count, x y z of each vertex in half precision; int32 count, indices of the
//     triangles,
//                   in 16 bits below 65,536 vertices, else in 32
//     UVContents:   empty, or int32 count, u v of each vertex in half precision
std::optional<Mesh> ToMesh(const J_v2MeshInstance &instance);
