#pragma once

#include "DB_TableBase_rsc.h"

struct DB_Maintenance_Schedule : DB_TableBase_rsc {
    RECORD(DB_Maintenance_Schedule, DB_TableBase_rsc)
    FIELD(int, seq, PrimaryKey{});
    FIELD(int, comid);
    FIELD(QString, _class, JsonName{"class"});
    FIELD(QString, sysname);
    FIELD(QString, itemname);
    FIELD(QString, period);
    FIELD(QString, buildno);
    FIELD(QString, floor);
    FIELD(QString, m_name, Indexed{});
    FIELD(QString, m_agent);
    FIELD(QString, m_tel);
    FIELD(QString, m_fax);
    FIELD(QString, m_addr);
    FIELD(QString, m_contname);
    FIELD(QString, m_contcell);
    FIELD(QString, m_contemail);
    FIELD(QString, qrcode);
    FIELD(QString, remark);
    FIELD(DateTime, c_date);
    FIELD(DateTime, e_date);
    FIELD(DateTime, d_date);
    FIELD(QString, e_user);
    FIELD(QString, is_del);
    FIELD(QString, period1);
    FIELD(DateTime, sync_time, Indexed{});
};
