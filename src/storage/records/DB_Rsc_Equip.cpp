/*
 * Tells whether a facility in a repair report was really filled in, by comparing it with a blank
 * record.
 */
#include "storage/records/DB_Rsc_Equip.h"

#include "platform/data/Reflect.h"
#include "storage/records/PhotoColumn.h"

REFLECT(DB_Rsc_Equip)

bool DB_Rsc_Equip::HasContent() const
{
    // Takes the defaults from the field declarations, so a changed default needs no change here.
    // Components count as blank both when empty and when "[]", and photos when all slots are
    // without a name.
    const DB_Rsc_Equip blank;
    return e_condition != blank.e_condition || !e_desc.isEmpty() ||
           (!e_components.isEmpty() && e_components != blank.e_components) ||
           !PhotoColumn(e_pics).names().join("").isEmpty();
}
