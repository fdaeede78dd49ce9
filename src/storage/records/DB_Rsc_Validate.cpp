/*
 * Reads the acceptances of one report in ascending id order, and resolves the account in belong
 * through DB_Agent.
 */
#include "storage/records/DB_Rsc_Validate.h"

#include "platform/data/Reflect.h"
#include "storage/database/Database.h"
#include "storage/records/DB_Agent.h"

REFLECT(DB_Rsc_Validate)

QList<std::shared_ptr<DB_Rsc_Validate>> DB_Rsc_Validate::GetByRscId(int ID)
{
    // Without the orderBy, SQL leaves the order of the rows open.
    return I()->GetItems<DB_Rsc_Validate>(
        SqlBuilder().select("*").from<DB_Rsc_Validate>("w").where("w.rsc_id = ?", {ID}).orderBy("w.id"));
}

std::shared_ptr<DB_Agent> DB_Rsc_Validate::AUsername() const { return DB_Agent::FindByAUsername(belong); }
