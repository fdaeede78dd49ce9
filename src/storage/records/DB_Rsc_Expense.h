#pragma once

#include "DB_TableBase_rsc.h"

struct DB_Rsc_Expense : DB_TableBase_rsc {
    RECORD(DB_Rsc_Expense, DB_TableBase_rsc)
    FIELD(int, id, PrimaryKey{});
    FIELD(int, rsc_id);
    FIELD(int, comid);
    FIELD(QString, name);
    FIELD(int, equip_seq);
    FIELD(QString, executed_by);
    FIELD(QString, executed_id);
    FIELD(int, price_repair);
    FIELD(int, price_wage);
    FIELD(int, price_other);
    FIELD(int, price_tax);
    FIELD(QString, other_items);
    FIELD(DateTime, sync_time, Indexed{});
};
