#include "storage/records/DB_Maintenance_Record.h"

#include "core/settings/MainSetting.h"
#include "platform/data/Reflect.h"
#include "storage/records/JsonColumn.h"
#include "storage/records/PhotoName.h"

REFLECT(DB_Maintenance_Record)
REFLECT(DB_Maintenance_Record::MainteanceImg)

QString DB_Maintenance_Record::MainteanceImg::GetRemotePath() const
{
    return PhotoName::address(name, SettingFile::Setting<MainSetting>().Remote_Maintaince_Pic);
}

QList<DB_Maintenance_Record::MainteanceImg> DB_Maintenance_Record::GetPics() const
{
    return JsonColumn::list<MainteanceImg>(pics);
}

void DB_Maintenance_Record::SetPics(const QList<MainteanceImg> &photos)
{
    pics = JsonColumn::text(PhotoName::named(photos));
}
