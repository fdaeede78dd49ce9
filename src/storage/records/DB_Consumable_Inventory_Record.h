#pragma once

#include "storage/database/DB_TableBase_ast.h"
#include "storage/schema/SyncHooks.h"

// The count of one consumable in a stocktaking.
struct DB_Consumable_Inventory_Record : DB_TableBase_ast {
    RECORD(DB_Consumable_Inventory_Record, DB_TableBase_ast)
    MARKERS(TableName{"stock\\ProductCheckList"}, IndexCheck{"id"}, EstimateSize{2780},
            IMoveResult::of<Self>(), ISubject::of<Self>("[[耗材盤點]]"));

    CODES(enum_inv_status, 正常 = 0, 異常 = 1, 未盤點 = 2);
    CODES(enum_inv_reason, 遺失 = 0, 毀損 = 1, 其他 = 2, 盤盈 = 3, 借出 = 4);

    FIELD(int, id, PrimaryKey{});
    FIELD(QString, check_no, Indexed{"batch"}, DisplayName{"[[盤點單號]]", 2});
    FIELD(QString, check_name, DisplayName{"[[盤點名稱]]", 1});
    FIELD(QString, checker, DisplayName{"[[盤點人]]", 10});
    FIELD(QString, attachment);
    FIELD(QString, system_id);
    FIELD(int, prod_id, Indexed{"batch"}, Indexed{}); // DB_Consumable::id
    FIELD(QString, product_id, DisplayName{"[[耗材編號]]", 7});
    FIELD(QString, product_name, DisplayName{"[[耗材名稱]]", 8});
    FIELD(QString, type_name, DisplayName{"[[類別名稱]]", 5});
    FIELD(QString, item_name, DisplayName{"[[項目名稱]]", 6});
    FIELD(QString, vendor_name, DisplayName{"[[廠商]]", 11});
    FIELD(QString, size);
    FIELD(QString, cycle);
    FIELD(QString, inv_status, Indexed{"batch"}, DisplayName{"[[盤點狀態]]", 15},
          PostProcess(&Self::PP_inv_status));
    FIELD(QString, inv_reason, DisplayName{"[[盤點狀況]]", 16}, PostProcess(&Self::PP_inv_reason));
    FIELD(QString, remark, DisplayName{"[[備註]]", 17});
    FIELD(QString, exception); // what is wrong
    FIELD(DateTime, inv_date, DisplayName{"[[盤點日]]", 9});
    FIELD(QString, disposal);
    FIELD(QString, follow_up);
    FIELD(QString, storage_name, DisplayName{"[[儲位]]", 12});
    FIELD(QString, build);
    FIELD(QString, floor);
    FIELD(QString, area);
    FIELD(int, original_amount, DisplayName{"[[庫存量]]", 18}); // the stock before the count
    FIELD(int, change_amount, DisplayName{"[[異動量]]", 19});   // the difference between both
    FIELD(int, new_amount, DisplayName{"[[盤點量]]", 20});      // the counted pieces
    FIELD(int, company_id);
    FIELD(int, comid);
    FIELD(QString, uby); // last editor
    FIELD(DateTime, cdate);
    FIELD(DateTime, udate);
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});

    std::optional<enum_inv_status> e_inv_status() const { return codeFrom<enum_inv_status>(inv_status); }
    void Set_e_inv_status(enum_inv_status status) { inv_status = codeName(status); }

    bool isOpen() const { return e_inv_status() == enum_inv_status::未盤點; }
    void CountAgain(); // turns it into an additional count of the same consumable
    // If others have counted this consumable too, turns this record into an additional count.
    bool MoveResult(const DB_Consumable_Inventory_Record *server_data, Database &database);

    QString Subject(Database &database) const;
    QString Summary() const;

    std::optional<QString> PP_inv_status() const;
    std::optional<QString> PP_inv_reason() const;
};
