/*
 * Invokes REFLECT for the vector and rotation records, outside their header.
 */
#include "bimkit/records/J_Vector.h"

#include "platform/data/Reflect.h"

REFLECT(J_Vector)
REFLECT(J_Rotation)
