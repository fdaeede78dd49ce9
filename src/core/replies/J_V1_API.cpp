/*
 * Registers the record of the answer to an uploaded row for reflection.
 */
#include "core/replies/J_V1_API.h"

#include "platform/data/Reflect.h"

REFLECT(J_V1_API)
