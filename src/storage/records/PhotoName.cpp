#include "records/PhotoName.h"

#include "settings/MainSetting.h"
#include "settings/UserSetting.h"

bool PhotoName::isLocal(const QString &name, int community)
{
    return name.contains('\\') || (name.contains('/') && !name.startsWith(QString::number(community)));
}

QString PhotoName::address(const QString &name, const QString &folder)
{
    if (name.isEmpty())
        return "";
    if (isLocal(name, SettingFile::Setting<UserSetting>().COMID))
        return name;
    return MainSetting::Remote_Server() + folder + name;
}
