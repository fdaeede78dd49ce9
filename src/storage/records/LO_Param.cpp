/*
 * Expands REFLECT for the device parameters, which need no other code.
 */
#include "storage/records/LO_Param.h"

#include "platform/data/Reflect.h"

REFLECT(LO_Param)
