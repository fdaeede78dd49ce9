#include "storage/records/DB_Inventory_Check_Record.h"

#include "platform/data/Reflect.h"
#include "storage/database/Database.h"
#include "storage/records/DB_Inventory_Check_Pic.h"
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

QList<std::shared_ptr<DB_Inventory_Check_Pic>> DB_Inventory_Check_Record::GetPics() const
{
    return I()->GetItems<DB_Inventory_Check_Pic>(SqlBuilder()
                                                     .select("*")
                                                     .from<DB_Inventory_Check_Pic>("p")
                                                     .where("p.stock_code = ?", {stock_code})
                                                     .where("p.comid = ?", {comid})
                                                     .where("p.equip_seq = ?", {equip_seq})
                                                     .where("p.check_seq = ?", {seq})
                                                     .orderBy("p.id"));
}

void DB_Inventory_Check_Record::AddPics(const QList<DB_Maintenance_Record::MainteanceImg> &photos)
{
    if (!photos.isEmpty())
        piclink = JsonColumn::text(photos);
}
