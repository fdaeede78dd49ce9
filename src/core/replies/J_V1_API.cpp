#include "replies/J_V1_API.h"

#include "data/Reflect.h"

REFLECT(J_V1_API)
