/*
 * Makes the asset back end's login response available to the reflection code.
 */
#include "core/signin/J_Ast_Agent.h"

#include "platform/data/Reflect.h"

REFLECT(J_Ast_Agent)
