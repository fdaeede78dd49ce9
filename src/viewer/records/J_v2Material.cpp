/*
 * Registers the material record and its nested types for reflection.
 */
#include "viewer/records/J_v2Material.h"

#include "platform/data/Reflect.h"

REFLECT(J_v2Material::ExtraData::prop)
REFLECT(J_v2Material::ExtraData)
REFLECT(J_v2Material)
