#pragma once

#include "DB_TableBase_rsc.h"

struct DB_Rsc_Post : DB_TableBase_rsc {
    RECORD(DB_Rsc_Post, DB_TableBase_rsc)
    FIELD(int, id, PrimaryKey{});
    FIELD(DateTime, c_date);
    FIELD(DateTime, e_date);
    FIELD(QString, threadid);
    FIELD(QString, parent_id);
    FIELD(QString, uuidx, JsonName{"uuid"});
    FIELD(int, company_id);
    FIELD(int, comid);
    FIELD(int, p_type);
    FIELD(QString, p_from);
    FIELD(QString, p_name);
    FIELD(QString, p_userid);
    FIELD(int, p_company_id);
    FIELD(QString, p_cust_id);
    FIELD(QString, p_cust_name);
    FIELD(QString, p_ticketid);
    FIELD(int, f_type);
    FIELD(int, f_status);
    FIELD(int, f_action);
    FIELD(QString, f_title);
    FIELD(int, f_price);
    FIELD(int, f_price_crm);
    FIELD(quint8, inh_visible);
    FIELD(QString, write_at);
    FIELD(QString, deleted_by);
    FIELD(int, is_del);
    FIELD(QString, extra);
    FIELD(QString, equips);
    FIELD(QString, contact_user);
    FIELD(QString, contact_phone);
    FIELD(QString, speed_code);
    FIELD(QString, speed_name);
    FIELD(QString, speed_processing_days);
    FIELD(int, except_holiday);
    FIELD(DateTime, scheduled_completion_date);
    FIELD(DateTime, real_completion_date);
    FIELD(QString, year);
    FIELD(QString, month);
    FIELD(int, community_stream_one);
    FIELD(int, community_stream_two);
    FIELD(int, company_stream_one);
    FIELD(int, company_stream_two);
    FIELD(DateTime, sync_time, Indexed{});
};
