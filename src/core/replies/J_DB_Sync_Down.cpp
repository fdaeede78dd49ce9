/*
 * Registers the record of a table's page for reflection.
 */
#include "replies/J_DB_Sync_Down.h"

#include "data/Reflect.h"

REFLECT(J_DB_Sync_Down)
