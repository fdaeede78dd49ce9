/*
 * Invokes REFLECT for the parameter record, after its nested values.
 */
#include "bimkit/records/J_v2Property.h"

#include "platform/data/Reflect.h"

REFLECT(J_v2Property::propertyValues)
REFLECT(J_v2Property)
