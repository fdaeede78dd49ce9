/*
 * Registers the record that wraps the optional signed-in user for reflection.
 */
#include "core/replies/J_SSO_Returnval.h"

#include "platform/data/Reflect.h"

REFLECT(J_SSO_Returnval)
