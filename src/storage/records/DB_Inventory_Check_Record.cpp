#include "storage/records/DB_Inventory_Check_Record.h"

#include "platform/data/Reflect.h"
#include "storage/database/Database.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Rsc_Post.h"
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

std::shared_ptr<DB_Inventory_Check_Record> DB_Inventory_Check_Record::Again() const
{
    auto again = std::make_shared<DB_Inventory_Check_Record>();
    again->stock_code = stock_code;
    again->equip_seq = equip_seq;
    again->comid = comid;
    again->recheck = 1;
    again->Set_equip_check_box(equip_check_Enum::待盤點);
    again->c_date = DateTime::now();
    return again;
}

bool DB_Inventory_Check_Record::MoveResult(const DB_Inventory_Check_Record *server_data, Database &)
{
    const auto state = equip_check_box().Enum;
    const bool isCount = state == equip_check_Enum::盤點正常 || state == equip_check_Enum::盤點異常;
    const auto isMine = [&] { // the server has saved it, but the response was lost
        return server_data->e_user == e_user && isSameSecond(server_data->e_date, e_date);
    };
    if (!isCount || !server_data || server_data->equip_check_box().Enum == equip_check_Enum::待盤點 ||
        isMine())
        return false;
    seq = 0;
    UUID.clear();
    is_del.clear(); // the row may have been deleted when the count was saved, and restored since
    recheck = 1;
    c_date = DateTime::now();
    return true;
}

bool DB_Inventory_Check_Record::Continues() const
{
    const auto state = equip_check_box().Enum;
    return state == equip_check_Enum::已送修繕 || state == equip_check_Enum::已處分;
}

QString DB_Inventory_Check_Record::Overtaken(const DB_Inventory_Check_Record *server_data,
                                             Database &database) const
{
    const auto facility = database.Find<DB_Facility>("seq", equip_seq);
    return DB_Rsc_Post::Overtaken(facility ? facility->name : QString::number(equip_seq), "送處分",
                                  server_data ? codeName(server_data->equip_check_box().Enum) : QString());
}

bool DB_Inventory_Check_Record::IsLate(Database &database) const
{
    return database.GetItemsExecuteScalar(
               SqlBuilder()
                   .select("count(*)")
                   .from<DB_Inventory_Check_Record>("r")
                   .where("r.stock_code = ?", {stock_code})
                   .where("r.equip_seq = ?", {equip_seq})
                   .where("r.seq != ?", {seq})
                   .where("r.equip_check = ?", {QString::number(int(equip_check_Enum::已處分))})
                   .where("ifnull(r.is_del, '') != '1'")) > 0;
}

void DB_Inventory_Check_Record::AddPics(const QList<DB_Maintenance_Record::MainteanceImg> &photos)
{
    if (!photos.isEmpty())
        piclink = JsonColumn::text(photos);
}
