/*
 * Defines the reflection data of ModelSettings in one source file.
 */
#include "viewer/store/ModelSettings.h"

#include "platform/data/Reflect.h"

REFLECT(ModelSettings)
