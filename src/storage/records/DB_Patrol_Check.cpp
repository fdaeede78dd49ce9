/*
 * Loads the files of a patrol plan from the local database. The query matches the plan's id and
 * runs again at each call, since nothing is kept in the record.
 */
#include "storage/records/DB_Patrol_Check.h"

#include "platform/data/Reflect.h"
#include "storage/database/Database.h"
#include "storage/records/DB_Patrol_Check_File.h"

REFLECT(DB_Patrol_Check)

QList<std::shared_ptr<DB_Patrol_Check_File>> DB_Patrol_Check::Patrol_Check_Files() const
{
    return I()->GetItems<DB_Patrol_Check_File>(SqlBuilder()
                                                   .select("*")
                                                   .from<DB_Patrol_Check_File>("f")
                                                   .where("f.patrol_check_main_record_id = ?", {id})
                                                   .orderBy("f.id"));
}
