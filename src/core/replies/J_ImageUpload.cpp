#include "replies/J_ImageUpload.h"

#include "data/Reflect.h"

REFLECT(J_ImageUpload)
REFLECT(J_ImageUpload_Multi::J_ImageUpload_inner)
REFLECT(J_ImageUpload_Multi)
