/*
 * Describes the table of assets: its columns, the codes in them, and how each column is shown. A
 * column with a DisplayName has a caption for the user, and a PostProcess function replaces the
 * stored key or code by a readable text. The stored values stay unchanged, so other code must
 * compare the columns and not the PP_ texts. Counts and rentals refer to an asset by its id.
 */
#pragma once

#include "storage/database/DB_TableBase_ast.h"
#include "storage/schema/SyncHooks.h"

// An asset of the company.
struct DB_Asset : DB_TableBase_ast {
    RECORD(DB_Asset, DB_TableBase_ast)
    MARKERS(TableName{"property\\PropertyList"}, IndexCheck{"id"}, EstimateSize{2780},
            ICleanCache::of<Self>(), ISubject::of<Self>("[[財產]]"));

    // AreOpposite treats 在庫存 and 使用中 as found and 遺失 as lost. The other six states are never
    // opposite to anything, so a new state needs a decision there.
    CODES(enum_PropertyStatus, 已報廢 = 5, 在庫存 = 6, 已借出 = 7, 送修中 = 8, 使用中 = 9, 盤點異常 = 10,
          遺失 = 11, 詢價中 = 12, 已轉出 = 13);
    CODES(enum_RentType, 不開放租借 = 1, 對外開放租借與查詢 = 2, 僅供內部租借查詢 = 3,
          可對外租借不開放查詢 = 4);
    // DB_Asset_Inventory_Record::PP_cycle reads its column with these codes too, so a change here
    // also affects the counts.
    CODES(enum_CycleType, 每日 = 1, 每週 = 2, 每月 = 3, 每季 = 4, 每半年 = 5, 每年 = 6);

    FIELD(int, id, PrimaryKey{});
    // `class` is a keyword in C++, so the member has an underscore and JsonName keeps the name
    // used in JSON.
    FIELD(QString, _class, JsonName{"class"}, DisplayName{"[[資產類型]]", 3}, PostProcess(&Self::PP_class));
    FIELD(QString, vendor_id);
    // The ids of rows of the catalogue (DB_Asset_cat_type, DB_Asset_cat_item). The columns of the same names
    // in the catalogue itself contain codes.
    FIELD(QString, type_id, Indexed{"grouped"}, DisplayName{"[[類別名稱]]", 5},
          PostProcess(&Self::PP_type_id));
    FIELD(QString, item_id, Indexed{"grouped"}, DisplayName{"[[項目名稱]]", 6},
          PostProcess(&Self::PP_item_id));
    FIELD(QString, system_id);
    FIELD(QString, property_no, DisplayName{"[[財產編號]]", 7});
    // Has two indexes: one of its own, and a part in "grouped", which it shares with type_id,
    // item_id and the months.
    FIELD(QString, product_name, Indexed{}, Indexed{"grouped"}, DisplayName{"[[財產名稱]]", 8});
    FIELD(QString, specification, DisplayName{"[[廠牌型號]]", 9});
    FIELD(QString, size, DisplayName{"[[規格]]", 10});
    FIELD(QString, unit, DisplayName{"[[單位]]", 11});
    FIELD(QString, use, DisplayName{"[[用途]]", 12});
    FIELD(QString, accounts, DisplayName{"[[會計科目]]", 13});
    FIELD(QString, property_photo, OnePhoto{});
    // Two counts may disagree about this column. AreOpposite gets the two stored texts and tells
    // whether they contradict each other; its order of arguments doesn't matter.
    FIELD(QString, property_status, NotRestored{}, Confirmed{&Self::AreOpposite},
          DisplayName{"[[財產狀態]]", 14}, PostProcess(&Self::PP_property_status));
    // Contains a key and not a name. CatalogueNames::location supplies the storage name, or a
    // placeholder if the location is unknown.
    FIELD(QString, location_no, Indexed{}, DisplayName{"[[儲位]]", 15}, PostProcess(&Self::PP_location_no));
    FIELD(double, cost, DisplayName{"[[成本]]", 16});
    FIELD(int, useful_life, DisplayName{"[[耐用年限]]", 17});
    FIELD(double, salvage_value, DisplayName{"[[殘值]]", 18});
    FIELD(double, depreciation);
    FIELD(QString, r_type, DisplayName{"[[租借類型]]", 19}, PostProcess(&Self::PP_r_type));
    FIELD(QString, warranty_date, DisplayName{"[[保固日期]]", 20});
    FIELD(QString, department_id, DisplayName{"[[保管單位]]", 21}, PostProcess(&Self::PP_department_id));
    // Contains an employee_id, which PP_custodian resolves to a name, whereas `user` below is
    // shown as it is stored.
    FIELD(QString, custodian, DisplayName{"[[保管人]]", 22}, PostProcess(&Self::PP_custodian));
    FIELD(QString, user, DisplayName{"[[使用人]]", 23});
    FIELD(DateTime, accession_date, DisplayName{"[[入庫日期]]", 24});
    FIELD(QString, source_type, DisplayName{"[[來源類型]]", 25});
    FIELD(QString, source, DisplayName{"[[來源]]", 26});
    FIELD(QString, remark, DisplayName{"[[備註]]", 27});
    FIELD(DateTime, cdate, DisplayName{"[[建立日]]", 28});
    FIELD(DateTime, udate, DisplayName{"[[更新日]]", 29});
    FIELD(QString, uby, DisplayName{"[[修改者]]", 30});
    FIELD(int, company_id);
    FIELD(int, comid);
    FIELD(QString, comname);
    FIELD(int, extension);
    FIELD(QString, cycle, DisplayName{"[[盤點週期]]", 31}, PostProcess(&Self::PP_cycle));
    FIELD(int, times);
    FIELD(int, daily);
    FIELD(int, w1); // w1 to w7: 1 if the asset is counted on this day of the week
    FIELD(int, w2);
    FIELD(int, w3);
    FIELD(int, w4);
    FIELD(int, w5);
    FIELD(int, w6);
    FIELD(int, w7);
    // Stands for all twelve months in lists: PP_m1 reads m1 to m12 and joins those above 0. The
    // others therefore have no DisplayName.
    FIELD(int, m1, Indexed{"grouped"}, DisplayName{"[[月份]]", 32}, PostProcess(&Self::PP_m1));
    FIELD(int, m2, Indexed{"grouped"});
    FIELD(int, m3, Indexed{"grouped"});
    FIELD(int, m4, Indexed{"grouped"});
    FIELD(int, m5, Indexed{"grouped"});
    FIELD(int, m6, Indexed{"grouped"});
    FIELD(int, m7, Indexed{"grouped"});
    FIELD(int, m8, Indexed{"grouped"});
    FIELD(int, m9, Indexed{"grouped"});
    FIELD(int, m10, Indexed{"grouped"});
    FIELD(int, m11, Indexed{"grouped"});
    FIELD(int, m12, Indexed{"grouped"});
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});
    // Shown directly from this row, without a lookup by vendor_id.
    FIELD(QString, vendor_name, DisplayName{"[[廠商名稱]]", 4});
    FIELD(QString, type_name);
    FIELD(QString, item_name);

    QString Subject(Database &database) const;
    QString Summary() const;
    static void CleanCache(); // deletes photos that have been sent

    // True for the states after two counts of which only one has found the asset.
    static bool AreOpposite(const QString &a, const QString &b);

    QString PP_class() const;
    QString PP_type_id() const;
    QString PP_item_id() const;
    // The PP_ functions for codes return an optional, those for keys a plain text, because
    // CatalogueNames has a fallback for unknown keys.
    std::optional<QString> PP_property_status() const;
    QString PP_location_no() const;
    std::optional<QString> PP_r_type() const;
    QString PP_department_id() const;
    QString PP_custodian() const;
    std::optional<QString> PP_cycle() const;
    QString PP_m1() const;
};
