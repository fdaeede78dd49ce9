/*
 * Applies REFLECT to the synchronisation's own records and the server's table figures.
 */
#include "sync/DB_Accepted.h"
#include "sync/DB_SentPhoto.h"
#include "sync/DB_SyncMark.h"
#include "sync/SyncTimeCount.h"

#include "data/Reflect.h"

REFLECT(DB_Accepted)
REFLECT(DB_SentPhoto)
REFLECT(DB_SyncMark)
REFLECT(SyncTimeCount)
REFLECT(SyncTimeCount::SynctimeData)
