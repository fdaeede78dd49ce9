#pragma once

#include "storage/database/DB_TableBase_rsc.h"

// A maintenance schedule: what is maintained by whom, and how often.
struct DB_Maintenance_Schedule : DB_TableBase_rsc {
    RECORD(DB_Maintenance_Schedule, DB_TableBase_rsc)
    MARKERS(TableName{"equip\\MaintainMainRecord"}, IndexCheck{"seq"}, EstimateSize{208});

    FIELD(int, seq, PrimaryKey{});
    FIELD(int, comid);
    FIELD(QString, _class, JsonName{"class"}); // DB_Eq_Category::seq
    FIELD(QString, sysname);                   // DB_Eq_Category::seq
    FIELD(QString, itemname, DisplayName{"[[養護項目]]"});
    FIELD(QString, period);
    FIELD(QString, buildno);
    FIELD(QString, floor);
    FIELD(QString, m_name, Indexed{}); // m_: the company that does it
    FIELD(QString, m_agent);
    FIELD(QString, m_tel);
    FIELD(QString, m_fax);
    FIELD(QString, m_addr);
    FIELD(QString, m_contname);
    FIELD(QString, m_contcell);
    FIELD(QString, m_contemail);
    FIELD(QString, qrcode);
    FIELD(QString, remark);
    FIELD(DateTime, c_date, NoUpload{});
    FIELD(DateTime, e_date);
    FIELD(DateTime, d_date);
    FIELD(QString, e_user);
    FIELD(QString, is_del);
    FIELD(QString, period1); // "V,,,": each month; ",V,,": quarter; ",,V,": half-year; ",,,V": year
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});
};
