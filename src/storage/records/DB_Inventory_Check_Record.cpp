#include "storage/records/DB_Inventory_Check_Record.h"

#include "platform/data/Reflect.h"
#include "storage/records/JsonColumn.h"

REFLECT(DB_Inventory_Check_Record)

IColorEnum DB_Inventory_Check_Record::equip_check_Box::Color() const
{
    switch (Enum) {
    case equip_check_Enum::待盤點:
        return IColorEnum::Orange;
    case equip_check_Enum::盤點正常:
        return IColorEnum::Green;
    case equip_check_Enum::盤點異常_old:
    case equip_check_Enum::盤點異常:
        return IColorEnum::Red;
    case equip_check_Enum::已送修繕:
    case equip_check_Enum::已處分:
        return IColorEnum::Gray224;
    }
    return IColorEnum::Black;
}

DB_Inventory_Check_Record::equip_check_Box DB_Inventory_Check_Record::equip_check_box() const
{
    const auto code = equip_check_Enum(equip_check.toInt());
    return {code == equip_check_Enum::盤點異常_old ? equip_check_Enum::盤點異常 : code};
}

void DB_Inventory_Check_Record::AddPics(const QList<DB_Maintenance_Record::MainteanceImg> &photos)
{
    if (!photos.isEmpty())
        piclink = JsonColumn::text(photos);
}
