/*
 * Finds the open result of a facility in a patrol plan, counts results by status and loads the
 * form to fill in. Results come from the list in memory, while the form and its questions are read
 * from the database on each call through the form id of `Patrol_Link`, which must not be null.
 */
#include "storage/queries/Facility_Pair_Patrol.h"

#include "storage/queries/db_inter.h"
#include "storage/records/DB_Patrol_Check_Equip_Link.h"
#include "storage/records/DB_Patrol_Check_Form.h"
#include "storage/records/DB_Patrol_Check_Form_Content.h"
#include "storage/records/DB_Patrol_Check_Log.h"

std::shared_ptr<DB_Patrol_Check_Log> Facility_Pair_Patrol::Get_Editable_Patrol_Record() const
{
    for (const auto &record : Patrol_Records) {
        // Status 0 is open. The list is oldest first, so the oldest open result is continued.
        if (record->status == 0)
            return record;
    }
    return nullptr;
}

// A form that isn't deleted holds a date before the year 1000 in deleted_at. NULL would fail this
// comparison and hide the form.
std::shared_ptr<DB_Patrol_Check_Form> Facility_Pair_Patrol::_Patrol_Check_Form() const
{
    return DB_TableBase_rsc::I()->GetItem<DB_Patrol_Check_Form>(
        SqlBuilder()
            .select("*")
            .from<DB_Patrol_Check_Form>("f")
            .where("f.deleted_at < '1000-01-01'")
            .where("f.id = ?", {Patrol_Link->patrol_check_form_id}));
}

QList<std::shared_ptr<DB_Patrol_Check_Form_Content>> Facility_Pair_Patrol::_Patrol_Check_Form_Contents() const
{
    return DB_TableBase_rsc::I()->GetItems<DB_Patrol_Check_Form_Content>(
        SqlBuilder()
            .select("*")
            .from<DB_Patrol_Check_Form_Content>("c")
            .where("c.patrol_check_form_id = ?", {Patrol_Link->patrol_check_form_id})
            .orderBy("c.id"));
}

int Facility_Pair_Patrol::count(int status) const
{
    return int(std::ranges::count_if(Patrol_Records,
                                     [status](const auto &record) { return record->status == status; }));
}
