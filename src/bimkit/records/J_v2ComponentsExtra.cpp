/*
 * Invokes REFLECT for the extra record and its parts, innermost first.
 */
#include "bimkit/records/J_v2ComponentsExtra.h"

#include "platform/data/Reflect.h"

REFLECT(J_v2Mesh::mTransform)
REFLECT(J_v2Mesh)
REFLECT(J_v2ComponentsExtra)
