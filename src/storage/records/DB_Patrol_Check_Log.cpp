/*
 * Reads and writes the photos of a patrol result, finds its plan, and settles conflicts when
 * several people have saved the same round. MoveResult() decides whether this result must leave
 * its row, and uses OpenRound() to find a row that can take it. It only changes this object;
 * storing the change is up to the caller.
 */
#include "storage/records/DB_Patrol_Check_Log.h"

#include "core/settings/MainSetting.h"
#include "platform/data/Reflect.h"
#include "storage/database/Database.h"
#include "storage/records/DB_Patrol_Check.h"
#include "storage/records/DB_Patrol_Check_Equip_Link.h"
#include "storage/records/JsonColumn.h"
#include "storage/records/PhotoName.h"

REFLECT(DB_Patrol_Check_Log)
REFLECT(DB_Patrol_Check_Log::PatrolImg)

QString DB_Patrol_Check_Log::PatrolImg::GetRemotePath() const
{
    return PhotoName::address(name, SettingFile::Setting<MainSetting>().Remote_Patrol_Pic + '/');
}

QList<DB_Patrol_Check_Log::PatrolImg> DB_Patrol_Check_Log::GetPics() const
{
    return JsonColumn::list<PatrolImg>(pics);
}

void DB_Patrol_Check_Log::SetPics(const QList<PatrolImg> &photos)
{
    // Replaces the whole list, so pass the photos to keep as well as the new ones.
    pics = JsonColumn::text(PhotoName::named(photos));
}

std::shared_ptr<DB_Patrol_Check_Log> DB_Patrol_Check_Log::OpenRound(Database &database) const
{
    // If the plan was changed, its facilities may have new links.
    const QString links = "select ? union select same.id from DB_Patrol_Check_Equip_Link own "
                          "join DB_Patrol_Check_Equip_Link same on same.equip_id = own.equip_id and "
                          "same.patrol_check_main_record_id = own.patrol_check_main_record_id "
                          "where own.id = ?";
    // The link id is bound twice: once as itself, so that it counts even if its link row is
    // absent, and once to find the other links of the same facility in the same plan. The day is a
    // half-open range: a result of 14:30 matches from its midnight up to, but not including, the
    // next one.
    return database.GetItem<DB_Patrol_Check_Log>(
        SqlBuilder()
            .select("*")
            .from<DB_Patrol_Check_Log>("l")
            .where("l.patrol_check_equip_record_id in (" + links + ')',
                   {patrol_check_equip_record_id, patrol_check_equip_record_id})
            .where("l.date >= ? and l.date < ?", {date.date(), date.date().addDays(1)})
            .where("l.status = 0")
            .where("l.deleted_at < '1000-01-01'")
            .orderBy("l.id"));
}

bool DB_Patrol_Check_Log::MoveResult(const DB_Patrol_Check_Log *server_data, Database &database)
{
    // Same account and same planned time. Without this check, sending again after a lost response
    // would store the result twice. Call it only with server_data set.
    const auto isMine = [&] { // the server has saved it, but the response was lost
        return server_data->real_patrol_check_name == real_patrol_check_name &&
               server_data->plan_time == plan_time;
    };
    // Nothing to move if this row has no result yet, if the server's row is still open and can
    // take it, or if the server already has this very result.
    if (status == 0 || (server_data && (server_data->status == 0 || isMine())))
        return false;
    // A null server_data means that the row was deleted. Then no new row is made, and the result
    // moves only if an open one exists.
    const auto open = OpenRound(database);
    if (!open && !server_data)
        return false;
    // Empty ids make it a new row. UUID has to change together with id, or the result would still
    // carry the identity of the row it leaves.
    id = open ? open->id : QString();
    UUID = open ? open->UUID : QString();
    // These two describe the target row rather than the check: the link may be a newer one, and
    // the row may have its own repair state. Status, cause, answers and photos stay as the user
    // entered them.
    if (open) { // the other columns are the result
        patrol_check_equip_record_id = open->patrol_check_equip_record_id;
        repair_status = open->repair_status;
    }
    return true;
}

std::shared_ptr<DB_Patrol_Check> DB_Patrol_Check_Log::Patrol_Check() const
{
    // Only the columns of the plan are selected, because both tables have an id. The conditions on
    // the link also drop plans without a matching link, so a removed link gives null in spite of
    // the left join.
    return I()->GetItem<DB_Patrol_Check>(
        SqlBuilder()
            .select("c.*")
            .from<DB_Patrol_Check>("c")
            .leftJoin<DB_Patrol_Check_Equip_Link>("l", "l.patrol_check_main_record_id = c.id")
            .where("l.id = ?", {patrol_check_equip_record_id})
            .where("l.deleted_at < '1000-01-01'"));
}
