#include "texts/Metadata.h"

#include "data/Reflect.h"

REFLECT(Metadata)
