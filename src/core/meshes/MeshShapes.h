#pragma once

#include "core/meshes/Mesh.h"

namespace Tovrin::Utility {

Mesh UIQuad(float X, float Y, float Width, float Height); // always at the origin
Mesh Box(const QVector3D &scale);                         // round the origin, each face with its own corners
Mesh Cone(int nbSides); // an open tube, 1 high and wide, that stands on the origin

} // namespace Tovrin::Utility
