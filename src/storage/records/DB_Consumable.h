/*
 * Describes a consumable with its current stock, the limit for a low stock and its value. The
 * stock isn't edited like other columns: Booking applies a log entry to this record and saves both
 * in one step. If another user's change arrives first, the pending one is recalculated through
 * Repeat. The PP_ functions only supply texts for lists and leave the stored keys and codes as
 * they are.
 */
#pragma once

#include "storage/records/DB_Consumable_Inventory_Log.h"
#include "storage/schema/SyncHooks.h"

// A consumable and its stock.
struct DB_Consumable : DB_TableBase_ast {
    RECORD(DB_Consumable, DB_TableBase_ast)
    MARKERS(TableName{"stock\\DataProduct"}, IndexCheck{"id"}, EstimateSize{2780}, IRepeat::of<Self>(),
            ICleanCache::of<Self>(), ISubject::of<Self>("[[耗材]]"));

    // Describes the supply of the product. It is separate from enum_inventory_status, which
    // describes the number of pieces in stock.
    CODES(enum_product_status, 正常供貨 = 1, 缺貨中 = 2, 已停產 = 3, 使用完失效 = 4, 報廢 = 5, 詢價中 = 6);
    CODES(enum_inventory_status, 正常 = 1, 低庫存 = 2);

    FIELD(int, id, PrimaryKey{});
    // `class` is a keyword in C++, hence the underscore; JsonName keeps the name used in JSON.
    FIELD(QString, _class, JsonName{"class"}, DisplayName{"[[資產類型]]", 3}, PostProcess(&Self::PP_class));
    FIELD(QString, vendor_id);
    // The ids of rows of the catalogue (DB_Asset_cat_type, DB_Asset_cat_item). The columns of the same names
    // in the catalogue itself contain codes.
    FIELD(QString, type_id, DisplayName{"[[類別名稱]]", 5}, PostProcess(&Self::PP_type_id));
    FIELD(QString, item_id, DisplayName{"[[項目名稱]]", 6}, PostProcess(&Self::PP_item_id));
    FIELD(QString, system_id);
    FIELD(QString, product_id, DisplayName{"[[產品編號]]", 7});
    FIELD(QString, product_name, DisplayName{"[[產品名稱]]", 8});
    FIELD(QString, specification, DisplayName{"[[廠牌型號]]", 9});
    FIELD(QString, size, DisplayName{"[[規格]]", 10});
    FIELD(QString, unit, DisplayName{"[[單位]]", 11});
    FIELD(QString, use, DisplayName{"[[用途]]", 12});
    FIELD(QString, accounts, DisplayName{"[[會計科目]]", 13});
    FIELD(QString, product_photo, OnePhoto{});
    // One of four columns with NotRestored, along with inventory, cost and inventory_value.
    // Booking explains why a lost change of the stock isn't corrected afterwards.
    FIELD(QString, inventory_status, NotRestored{}, DisplayName{"[[庫存狀態]]", 14},
          PostProcess(&Self::PP_inventory_status));
    // Change this through Booking and not directly, or the log lacks an entry for the difference.
    FIELD(int, inventory, ByStep{}, NotRestored{}, DisplayName{"[[庫存量]]", 16}); // pieces
    FIELD(int, safety_stock, DisplayName{"[[安全存量]]", 17});
    FIELD(QString, product_status, DisplayName{"[[產品狀態]]", 15}, PostProcess(&Self::PP_product_status));
    FIELD(QString, department_id, DisplayName{"[[保管單位]]", 21}, PostProcess(&Self::PP_department_id));
    // Contains an employee_id; PP_custodian shows the name of the staff member.
    FIELD(QString, custodian, DisplayName{"[[保管人]]", 22}, PostProcess(&Self::PP_custodian));
    FIELD(double, cost, NotRestored{}, DisplayName{"[[成本]]", 23});
    FIELD(double, inventory_value, NotRestored{}, DisplayName{"[[庫存價值]]", 24});
    FIELD(QString, location_no, DisplayName{"[[儲位]]", 25}, PostProcess(&Self::PP_location_no));
    FIELD(QString, source_type, DisplayName{"[[來源類型]]", 31});
    FIELD(QString, source, DisplayName{"[[來源]]", 32});
    FIELD(QString, remark, DisplayName{"[[備註]]", 27});
    FIELD(DateTime, cdate, DisplayName{"[[建立日]]", 28});
    FIELD(DateTime, udate, DisplayName{"[[更新日]]", 29});
    FIELD(QString, uby, DisplayName{"[[修改者]]", 30});
    FIELD(int, company_id);
    FIELD(int, comid);
    FIELD(QString, effective_period, DisplayName{"[[有效期]]", 25});
    FIELD(QString, comname);
    // Shown directly from this row, without a lookup by vendor_id.
    FIELD(QString, vendor_name, DisplayName{"[[廠商名稱]]", 4});
    FIELD(QString, type_name);
    FIELD(QString, item_name);
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});

    // Empty if the column has no valid code, so a caller must handle that case besides 正常 and 低庫存.
    std::optional<enum_inventory_status> e_inventory_status() const
    {
        return codeFrom<enum_inventory_status>(inventory_status);
    }
    // Stores the name that codeName gives for the code; use it instead of writing a text to the
    // column.
    void Set_e_inventory_status(enum_inventory_status status) { inventory_status = codeName(status); }

    // Implements IRepeat for changes of the stock: see Booking.
    void Repeat(const QList<std::shared_ptr<DB_TableBase>> &parts);
    // Const, unlike Repeat: it can compare this record with `before`, but can't change the stock.
    bool Follows(const QString &stock, const DB_Consumable &before, Database &database) const;

    QString Subject(Database &database) const;
    QString Summary() const;
    static void CleanCache(); // deletes photos that have been sent

    QString PP_class() const;
    QString PP_type_id() const;
    QString PP_item_id() const;
    // The two statuses return an optional, as they come from codes; the keys below have a fallback
    // text in CatalogueNames.
    std::optional<QString> PP_inventory_status() const;
    std::optional<QString> PP_product_status() const;
    QString PP_department_id() const;
    QString PP_custodian() const;
    QString PP_location_no() const;
};
