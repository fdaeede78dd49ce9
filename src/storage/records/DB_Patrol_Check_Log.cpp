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
    pics = JsonColumn::text(PhotoName::named(photos));
}

std::shared_ptr<DB_Patrol_Check> DB_Patrol_Check_Log::Patrol_Check() const
{
    return I()->GetItem<DB_Patrol_Check>(
        SqlBuilder()
            .select("c.*")
            .from<DB_Patrol_Check>("c")
            .leftJoin<DB_Patrol_Check_Equip_Link>("l", "l.patrol_check_main_record_id = c.id")
            .where("l.id = ?", {patrol_check_equip_record_id})
            .where("l.deleted_at < '1000-01-01'"));
}
