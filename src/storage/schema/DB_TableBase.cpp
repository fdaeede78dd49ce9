/*
 * Holds the REFLECT of the base class, which belongs in one source file only.
 */
#include "storage/schema/DB_TableBase.h"

#include "platform/data/Reflect.h"

REFLECT(DB_TableBase)
