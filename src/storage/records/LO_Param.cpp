#include "records/LO_Param.h"

#include "data/Reflect.h"

REFLECT(LO_Param)
