#pragma once

#include "storage/database/DB_TableBase_rsc.h"
#include "storage/records/DisplayName2.h"
#include "storage/schema/SyncHooks.h"

// A facility: one piece of equipment of a building.
struct DB_Facility : DB_TableBase_rsc {
    RECORD(DB_Facility, DB_TableBase_rsc)
    MARKERS(TableName{"equip\\EquipmentMainRecord"}, IndexCheck{"seq"}, EstimateSize{2780});

    struct AttachmentInfo {
        RECORD(AttachmentInfo)
        FIELD(QString, title);
        FIELD(QString, ext);
        FIELD(QString, md5);
        FIELD(QString, mime);
        FIELD(QString, name);
        FIELD(int, size);

        QString GetURL() const;
    };

    FIELD(int, seq, PrimaryKey{});
    FIELD(int, comid, NoListing{});
    FIELD(QString, name, Indexed{"tdel"}, Indexed{"grouped"});
    FIELD(QString, spec, DisplayName{"[[補充規格資訊]]", 13, IColorEnum::Purple, "icon_spec"});
    FIELD(QString, floor, Indexed{}, DisplayName{"[[樓層]]", 4, IColorEnum::Blue, "icon_floor"});
    FIELD(QString, buildno, Indexed{}, DisplayName{"[[棟別]]", 3, IColorEnum::Blue, "icon_building"});
    FIELD(QString, _class, JsonName{"class"}, Indexed{}, Indexed{"grouped"}); // DB_Eq_Category::seq
    FIELD(QString, sysname, Indexed{}, Indexed{"grouped"});                   // DB_Eq_Category::seq
    FIELD(QString, pos, Indexed{}, DisplayName{"[[位置]]", 9, IColorEnum::Blue, "icon_location"});
    FIELD(QString, f_name); // f_: the manufacturer
    FIELD(QString, f_tell);
    FIELD(QString, f_fax);
    FIELD(QString, f_addr);
    FIELD(QString, f_contname);
    FIELD(QString, f_contcell);
    FIELD(QString, f_contemail);
    FIELD(QString, m_name); // m_: the company that maintains the facility
    FIELD(QString, m_tel);
    FIELD(QString, m_fax);
    FIELD(QString, m_addr);
    FIELD(QString, m_contname);
    FIELD(QString, m_contcell);
    FIELD(QString, m_contemail);
    FIELD(QString, qrcode);
    FIELD(int, price, DisplayName{"[[預估成本]]", 22, IColorEnum::Purple, "icon_money"});
    FIELD(int, in_price, DisplayName{"[[取得成本]]", 23, IColorEnum::Purple, "icon_coins"});
    FIELD(int, distribute_year, DisplayName{"[[使用年限]]", 26, IColorEnum::Purple, "icon_timelife"});
    FIELD(int, warenty, DisplayName{"[[保固年限]]", 28, IColorEnum::Purple, "icon_shield"});
    FIELD(QString, remark, DisplayName{"[[備註]]", 29, IColorEnum::Purple, "icon_shield"});
    FIELD(DateTime, g_date, DisplayName{"[[取得日期]]", 24, IColorEnum::Orange, "icon_calender_download"});
    FIELD(QString, g_method, DisplayName{"[[取得來源]]", 25, IColorEnum::Orange});
    FIELD(DateTime, w_date, DisplayName{"[[保固日期]]", 27, IColorEnum::Orange, "icon_calender_check"});
    FIELD(DateTime, c_date, NoUpload{});
    FIELD(DateTime, t_date, Indexed{"tdel"}, Indexed{"grouped"}); // time of disposal
    FIELD(QString, t_method);
    FIELD(DateTime, e_date); // time of the last edit
    FIELD(DateTime, d_date);
    FIELD(QString, e_user);
    FIELD(QString, is_del, Indexed{"tdel"}, Indexed{"grouped"});
    FIELD(int, pos_x);
    FIELD(int, pos_y);
    FIELD(int, width);
    FIELD(int, height);
    FIELD(int, master);
    FIELD(DateTime, i_date);
    FIELD(int, inv_month, Indexed{"inv"}, Indexed{"grouped"},
          DisplayName{"[[盤點月份]]", 31, IColorEnum::Black, "icon_calender_setting"});
    FIELD(int, inv_flag, Indexed{"inv"}, Indexed{"grouped"}, DisplayName{"[[是否盤點]]", 30},
          PostProcess(&Self::PP_inv_flag)); // 1: takes part in stocktaking
    FIELD(int, num);
    FIELD(int, no_qr, DisplayName{"[[有貼QR]]", 1, IColorEnum::Black, nullptr, true},
          PostProcess(&Self::PP_no_qr)); // 1: a label is attached
    FIELD(int, replace_cost);
    FIELD(int, replace_group); // shared by facilities that replace each other
    FIELD(QString, replace_YN);
    FIELD(QString, replace_num);
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});
    FIELD(QString, area, Indexed{}, DisplayName{"[[區域]]", 7, IColorEnum::Blue, "icon_area"});
    FIELD(QString, stair, Indexed{}, DisplayName{"[[梯別]]", 5, IColorEnum::Blue, "icon_stairs"});
    FIELD(QString, guid, NoListing{}, Indexed{}); // the id of its component in the building's model
    FIELD(QString, poc_id, NoListing{}, Indexed{});
    FIELD(QString, properties, NoUpload{});
    FIELD(QString, attachments, NoUpload{}); // JSON: AttachmentInfo by kind
    FIELD(QString, district, DisplayName{"[[區名]]", 2, IColorEnum::Blue});
    FIELD(QString, household_id, DisplayName{"[[戶別]]", 6, IColorEnum::Blue});
    FIELD(QString, space, DisplayName{"[[空間]]", 8, IColorEnum::Blue});
    FIELD(QString, public_type, DisplayName{"[[空間屬性]]", 10, IColorEnum::Blue, nullptr, true},
          PostProcess(&Self::PP_public_type));
    FIELD(QString, brand, DisplayName{"[[品牌]]", 11, IColorEnum::Blue});
    FIELD(QString, model, DisplayName{"[[型號]]", 12, IColorEnum::Blue});
    FIELD(QString, size, DisplayName{"[[尺寸]]", 14, IColorEnum::Blue});
    FIELD(QString, weight, DisplayName{"[[重量]]", 15, IColorEnum::Blue});
    FIELD(QString, place_of_production, DisplayName{"[[產地]]", 16, IColorEnum::Blue});
    FIELD(QString, unit, DisplayName{"[[單位x]]", 17, IColorEnum::Blue, nullptr, true});
    FIELD(QString, curing_cycle, DisplayName{"[[養護週期]]", 21, IColorEnum::Blue, nullptr, true});
    FIELD(QString, vendor_name, DisplayName{"[[供應商]]", 18, IColorEnum::Blue});
    FIELD(QString, maintain, DisplayName{"[[養護商]]", 19, IColorEnum::Blue});
    FIELD(QString, maintain_phone, DisplayName{"[[養護商電話]]", 20, IColorEnum::Blue});

    static const TextMap<QString> attachment_names; // titles by kind
    TextMap<QList<AttachmentInfo>> GetAttachments() const;

    QString GetPosition() const; // "building/stair/area/floor - position"
    DisplayName2 GetDisplayName2(bool Display_seq, bool Display_replace_group, bool Display_name) const;

    QString PP_inv_flag() const;
    QString PP_no_qr() const;
    QString PP_public_type() const;
};
