#pragma once

#include "DB_TableBase_rsc.h"

struct DB_Rsc_User_Contact : DB_TableBase_rsc {
    RECORD(DB_Rsc_User_Contact, DB_TableBase_rsc)
    FIELD(int, id, PrimaryKey{});
    FIELD(int, sender_company_id);
    FIELD(QString, sender_user_id);
    FIELD(QString, contact_name);
    FIELD(QString, contact_email);
    FIELD(DateTime, c_date);
    FIELD(DateTime, e_date);
    FIELD(quint8, is_del);
    FIELD(DateTime, sync_time, Indexed{});
};
