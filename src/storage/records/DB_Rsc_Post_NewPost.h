#pragma once

#include "DB_TableBase_rsc.h"

struct DB_Rsc_Post_NewPost : DB_TableBase_rsc {
    RECORD(DB_Rsc_Post_NewPost, DB_TableBase_rsc)
    MARKERS(NoAutoSync{});
    FIELD(QString, reply_to);
    FIELD(QString, comid);
    FIELD(QString, p_from);
    FIELD(QString, p_name);
    FIELD(QString, p_userid);
    FIELD(QString, company_id);
    FIELD(QString, p_company_id);
    FIELD(QString, p_gender);
    FIELD(QString, p_sponsor);
    FIELD(QString, post_by_agent);
    FIELD(QString, p_ticketid);
    FIELD(QString, p_email);
    FIELD(QString, f_title);
    FIELD(QString, f_content);
    FIELD(QString, f_place);
    FIELD(quint8, inh_visible);
    FIELD(QString, pics);
    FIELD(QString, f_accordance);
    FIELD(QString, f_type);
    FIELD(QString, p_type);
    FIELD(QString, logs);
    FIELD(QString, ids);
    FIELD(QString, equips);
    FIELD(QString, tags);
    FIELD(QString, dorel_agent);
    FIELD(QString, crm_agent);
    FIELD(QString, contact_user);
    FIELD(QString, contact_phone);
    FIELD(QString, speed_code);
    FIELD(QString, speed_name);
    FIELD(QString, speed_processing_days);
    FIELD(int, except_holiday);
    FIELD(QString, write_at);
    FIELD(DateTime, scheduled_completion_date);
    FIELD(QString, email_cc_save);
    FIELD(QString, PostAsAdmin);
};
