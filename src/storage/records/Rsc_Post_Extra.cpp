/*
 * Expands REFLECT for the extra content and for both nested types, which are records themselves.
 */
#include "storage/records/Rsc_Post_Extra.h"

#include "platform/data/Reflect.h"

REFLECT(Rsc_Post_Extra)
REFLECT(Rsc_Post_Extra::C_Inquery)
REFLECT(Rsc_Post_Extra::C_Tags)
