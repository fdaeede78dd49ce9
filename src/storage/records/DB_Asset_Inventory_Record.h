/*
 * Describes the result of counting one asset: who counted it, when, and what was found. The row
 * has its own columns for the asset's names and its place, so it can be shown without loading the
 * asset. Status and reason are stored as codes and turned into text by the PP_ functions.
 */
#pragma once

#include "storage/database/DB_TableBase_ast.h"
#include "storage/schema/SyncHooks.h"

// The count of one asset in a month.
struct DB_Asset_Inventory_Record : DB_TableBase_ast {
    RECORD(DB_Asset_Inventory_Record, DB_TableBase_ast)
    MARKERS(TableName{"property\\PropCheckRecord"}, IndexCheck{"id"}, EstimateSize{2780},
            ISubject::of<Self>("[[盤點]]"));

    // 正常 is 0 here but 1 in DB_Consumable::enum_inventory_status, so the numbers can't be
    // exchanged between the two.
    CODES(enum_inv_status, 正常 = 0, 異常 = 1);
    // For a normal result, inv_reason contains a name from enum_inv_status instead, which
    // PP_inv_reason allows for.
    CODES(enum_inv_reason, 遺失 = 0, 毀損 = 1, 其他 = 2);
    CODES(enum_disposal, 無須處分 = 0, 待處分 = 1, 已處分 = 2);

    FIELD(int, id, PrimaryKey{});
    FIELD(QString, check_no);
    FIELD(QString, checker, DisplayName{"[[盤點人]]", 10});
    // Forms the index "counted" together with year and month, which suits a search for an asset's
    // count in a given month.
    FIELD(int, prop_id, Indexed{"counted"}); // DB_Asset::id
    FIELD(QString, system_id);
    FIELD(QString, property_no, DisplayName{"[[財產編號]]", 7});
    FIELD(QString, product_name, DisplayName{"[[財產名稱]]", 8});
    FIELD(QString, type_name, DisplayName{"[[類別名稱]]", 5});
    FIELD(QString, item_name, DisplayName{"[[項目名稱]]", 6});
    FIELD(QString, specification);
    FIELD(QString, size);
    FIELD(QString, vendor_name);
    FIELD(QString, inv_status, DisplayName{"[[盤點狀態]]", 15}, PostProcess(&Self::PP_inv_status));
    FIELD(QString, inv_reason, DisplayName{"[[盤點狀況]]", 16}, PostProcess(&Self::PP_inv_reason));
    FIELD(QString, remark, DisplayName{"[[備註]]", 17});
    FIELD(QString, cycle, DisplayName{"[[盤點週期]]", 31}, PostProcess(&Self::PP_cycle));
    FIELD(DateTime, inv_date, DisplayName{"[[盤點日]]", 9});
    FIELD(int, year, Indexed{"counted"});
    FIELD(int, month, Indexed{"counted"});
    FIELD(QString, disposal); // enum_disposal
    FIELD(QString, follow_up);
    FIELD(QString, storage_name, DisplayName{"[[儲位]]", 12});
    FIELD(QString, build);
    FIELD(QString, floor);
    FIELD(QString, area);
    FIELD(QString, space);
    FIELD(QString, location);
    FIELD(QString, attachment);
    FIELD(QString, uby); // last editor
    FIELD(DateTime, cdate);
    FIELD(DateTime, udate);
    FIELD(int, company_id);
    FIELD(int, comid);
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});

    // Empty if the column has no valid code, so compare the optional instead of reading its value
    // unchecked.
    std::optional<enum_inv_status> e_inv_status() const { return codeFrom<enum_inv_status>(inv_status); }
    void Set_e_inv_status(enum_inv_status status) { inv_status = codeName(status); }

    std::optional<QString> PP_inv_status() const;
    std::optional<QString> PP_inv_reason() const;
    std::optional<QString> PP_cycle() const;

    QString Subject(Database &database) const;
    QString Summary() const;
};
