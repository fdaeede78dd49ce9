/*
 * Tells whether a journal has any text or at least one photo with a non-empty name; a list of
 * empty names counts as nothing.
 */
#include "storage/records/DB_Rsc_Works_Report.h"

#include "platform/data/Reflect.h"
#include "storage/records/PhotoColumn.h"

REFLECT(DB_Rsc_Works_Report)

bool DB_Rsc_Works_Report::HasContent() const
{
    return !log.isEmpty() || !PhotoColumn(pics).names().join("").isEmpty();
}
