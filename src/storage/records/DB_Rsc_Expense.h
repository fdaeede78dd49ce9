/*
 * Records what one repair cost for one facility, tied to its report by rsc_id. The price is split
 * into repair, wage, other and tax, as whole numbers; there is no column for the total, so readers
 * must add the four.
 */
#pragma once

#include "storage/database/DB_TableBase_rsc.h"

// An expense of a repair.
struct DB_Rsc_Expense : DB_TableBase_rsc {
    RECORD(DB_Rsc_Expense, DB_TableBase_rsc)
    MARKERS(TableName{"RscExpense"}, IndexCheck{"id"}, EstimateSize{169});

    FIELD(int, id, PrimaryKey{});
    FIELD(int, rsc_id); // DB_Rsc_Post::id
    FIELD(int, comid);
    FIELD(QString, name);
    FIELD(int, equip_seq); // DB_Facility::seq
    FIELD(QString, executed_by);
    FIELD(QString, executed_id);
    FIELD(int, price_repair);
    FIELD(int, price_wage);
    FIELD(int, price_other);
    FIELD(int, price_tax);
    FIELD(QString, other_items);
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});
};
