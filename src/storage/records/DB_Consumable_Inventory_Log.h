#pragma once

#include "storage/database/DB_TableBase_ast.h"
#include "storage/schema/SyncHooks.h"

// A change of a consumable's stock.
struct DB_Consumable_Inventory_Log : DB_TableBase_ast {
    RECORD(DB_Consumable_Inventory_Log, DB_TableBase_ast)
    MARKERS(TableName{"stock\\InventoryRecord"}, IndexCheck{"log_id"}, EstimateSize{2780},
            ISubject::of<Self>("[[耗材異動]]"));

    CODES(enum_change_id, A = 0, B = 1, C = 2, D = 3, E = 4, F = 5);
    CODES(enum_change_id_str, 進貨 = 0, 出貨 = 1, 盤點 = 2, 報廢 = 3, 退貨 = 4, 新品 = 5);

    FIELD(int, log_id, PrimaryKey{});
    FIELD(QString, no);
    FIELD(QString, po_id);     // purchase order
    FIELD(QString, change_id); // enum_change_id
    FIELD(QString, vendor_id, DisplayName{"[[供應商]]", 3});
    FIELD(QString, type_id);
    FIELD(QString, item_id);
    FIELD(QString, system_id);
    FIELD(int, prod_id, Indexed{}); // DB_Consumable::id
    FIELD(QString, product_id);
    FIELD(QString, product_name);
    FIELD(QString, specification, DisplayName{"[[廠牌型號]]", 1});
    FIELD(QString, size, DisplayName{"[[規格]]", 2});
    FIELD(QString, unit, DisplayName{"[[單位]]", 4});
    FIELD(int, original_amount, DisplayName{"[[原始數量]]", 7}); // before the change
    FIELD(int, po_amount, DisplayName{"[[應進貨量]]", 5});       // ordered
    FIELD(int, change_amount, DisplayName{"[[異動量]]", 8}, PostProcess(&Self::PP_change_amount));
    FIELD(int, shortage, DisplayName{"[[未進貨量]]", 6});   // not delivered yet
    FIELD(int, new_amount, DisplayName{"[[新庫存量]]", 9}); // after the change
    FIELD(double, price, DisplayName{"[[本次進價]]", 10});
    FIELD(double, cost, DisplayName{"[[成本]]", 11});
    FIELD(double, total, DisplayName{"[[小計]]", 12});
    FIELD(QString, invoice, DisplayName{"[[發票號碼]]", 13});
    FIELD(double, inventory_value, DisplayName{"[[庫存價值]]", 14});
    FIELD(QString, application_unit, DisplayName{"[[使用單位]]", 15});
    FIELD(QString, applicant, DisplayName{"[[申請人]]", 16});
    FIELD(QString, location_no, DisplayName{"[[儲位]]", 17}, PostProcess(&Self::PP_location_no));
    FIELD(DateTime, input_date);
    FIELD(DateTime, pickup_date);
    FIELD(DateTime, check_date);
    FIELD(QString, photo);
    FIELD(QString, remark, DisplayName{"[[備註]]", 24});
    FIELD(int, public_type, DisplayName{"[[空間屬性]]", 18}, PostProcess(&Self::PP_public_type));
    FIELD(QString, district_name, DisplayName{"[[區名]]", 19});
    FIELD(QString, building_name, DisplayName{"[[棟別]]", 20});
    FIELD(QString, staircase_name, DisplayName{"[[梯間]]", 21});
    FIELD(QString, floor_name, DisplayName{"[[樓層]]", 22});
    FIELD(QString, household_name, DisplayName{"[[公設/戶別]]", 23});
    FIELD(QString, uby, DisplayName{"[[建立者]]", 25});
    FIELD(DateTime, cdate, DisplayName{"[[建立日]]", 26});
    FIELD(int, company_id);
    FIELD(int, comid);
    FIELD(int, safety_stock, NoUploadOnEmpty{});
    FIELD(QString, product_status);
    FIELD(QString, comname);
    FIELD(QString, status);
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});

    std::optional<enum_change_id> e_change_id() const { return codeFrom<enum_change_id>(change_id); }
    void Set_e_change_id(enum_change_id change) { change_id = codeName(change); }
    QString Subject(Database &database) const;
    QString Summary() const;
    DateTime a_input_date() const; // when the stock changed

    // With "+" for additions and "-" for removals. The difference of a stocktaking has no additional sign.
    std::optional<QString> PP_change_amount() const;
    QString PP_location_no() const;
    QString PP_public_type() const;
};
