/*
 * Fetches one staff row by id and substitutes a new empty record when no row matches, so a caller
 * can read fields without a null check.
 */
#include "storage/records/DB_Rsc_Staff.h"

#include "platform/data/Reflect.h"
#include "storage/database/Database.h"

REFLECT(DB_Rsc_Staff)

std::shared_ptr<DB_Rsc_Staff> DB_Rsc_Staff::FindById(int id)
{
    const auto staff =
        I()->GetItem<DB_Rsc_Staff>(SqlBuilder().select("*").from<DB_Rsc_Staff>("s").where("s.id = ?", {id}));
    return staff ? staff : std::make_shared<DB_Rsc_Staff>();
}
