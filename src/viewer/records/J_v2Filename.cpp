/*
 * Registers the records of model files and their settings for reflection.
 */
#include "viewer/records/J_v2Filename.h"

#include "platform/data/Reflect.h"

REFLECT(J_v2ExtraField)
REFLECT(J_v2Filename)
