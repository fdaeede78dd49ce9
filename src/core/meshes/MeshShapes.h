#pragma once

#include "core/meshes/Mesh.h"

namespace Tovrin::Utility {

Mesh UIQuad(float X, float Y, float Width, float Height); // X and Y are ignored: it is at the origin
Mesh Box(const QVector3D &scale);                         // centred at the origin; faces don't share vertices
Mesh Cone(int nbSides); // an open tube with height and width 1, standing on the origin

} // namespace Tovrin::Utility
