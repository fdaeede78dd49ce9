/*
 * Applies REFLECT once to each record class included here. A further class of this kind needs its
 * header and its own line.
 */
#include "storage/database/DB_Accepted.h"
#include "storage/database/DB_Edit.h"
#include "storage/database/DB_Notice.h"
#include "storage/database/DB_SentEdit.h"
#include "storage/database/DB_SentPhoto.h"
#include "storage/database/DB_SyncMark.h"
#include "storage/database/DB_WatchedPhoto.h"

#include "platform/data/Reflect.h"

REFLECT(DB_Accepted)
REFLECT(DB_Edit)
REFLECT(DB_Notice)
REFLECT(DB_SentEdit)
REFLECT(DB_SentPhoto)
REFLECT(DB_SyncMark)
REFLECT(DB_WatchedPhoto)
