#include "planned/core/J_DB_Sync_Down.h"

#include "platform/data/Reflect.h"

REFLECT(J_DB_Sync_Down)
