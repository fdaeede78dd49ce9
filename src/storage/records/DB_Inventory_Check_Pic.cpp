#include "storage/records/DB_Inventory_Check_Pic.h"

#include "core/settings/MainSetting.h"
#include "platform/data/Reflect.h"

REFLECT(DB_Inventory_Check_Pic)

QString DB_Inventory_Check_Pic::Address() const
{
    if (file_md5.isEmpty())
        return file_name;
    return MainSetting::Remote_Server() + SettingFile::Setting<MainSetting>().Remote_Inventory_Pic +
           QString("%1/%2/%3.%4").arg(comid).arg(stock_code).arg(file_md5, file_ext);
}
