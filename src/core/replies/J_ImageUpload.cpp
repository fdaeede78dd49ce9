/*
 * Registers the replies for one and for several pictures for reflection.
 */
#include "core/replies/J_ImageUpload.h"

#include "platform/data/Reflect.h"

REFLECT(J_ImageUpload)
REFLECT(J_ImageUpload_Multi::J_ImageUpload_inner)
REFLECT(J_ImageUpload_Multi)
