/*
 * Registers the record with the staff and department lists for reflection.
 */
#include "replies/J_Ast_Agent.h"

#include "data/Reflect.h"

REFLECT(J_Ast_Agent)
