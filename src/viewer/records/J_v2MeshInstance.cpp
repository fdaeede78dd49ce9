/*
 * Registers the mesh record and its nested type for reflection.
 */
#include "viewer/records/J_v2MeshInstance.h"

#include "platform/data/Reflect.h"

REFLECT(J_v2MeshInstance::MeshI)
REFLECT(J_v2MeshInstance)
