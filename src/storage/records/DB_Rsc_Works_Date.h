/*
 * Describes one planned day as a row with its date and its start and end times, linked to both the
 * works and their report.
 */
#pragma once

#include "storage/database/DB_TableBase_rsc.h"

// A day on which works are planned.
struct DB_Rsc_Works_Date : DB_TableBase_rsc {
    RECORD(DB_Rsc_Works_Date, DB_TableBase_rsc)
    MARKERS(TableName{"RscWorksDate"}, IndexCheck{"id"}, EstimateSize{100});

    FIELD(int, id, PrimaryKey{});
    FIELD(int, comid);
    FIELD(int, rsc_id);         // DB_Rsc_Post::id
    // Of the two links only this one is indexed; a search by rsc_id has no index declared here.
    FIELD(int, wid, Indexed{}); // DB_Rsc_Works::id
    FIELD(QString, belong);     // account or company
    FIELD(int, assigned_company_id);
    FIELD(int, role);
    FIELD(DateTime, date);
    FIELD(DateTime, start_time);
    FIELD(DateTime, end_time);
    FIELD(DateTime, sync_time, NoUpload{}, Indexed{});
};
