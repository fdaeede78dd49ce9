#include "replies/J_SSO_Returnval.h"

#include "data/Reflect.h"

REFLECT(J_SSO_Returnval)
