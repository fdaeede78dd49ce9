/*
 * Registers two records that have no source file of their own.
 */
#include "platform/data/Reflect.h"
#include "viewer/records/DB_v2Setting.h"
#include "viewer/records/J_v2IndexedDB.h"

REFLECT(DB_v2Setting)
REFLECT(J_v2IndexedDB)
