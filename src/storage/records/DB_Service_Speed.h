/*
 * Describes one service level of a company as a row with its code, name and time limit.
 */
#pragma once

#include "storage/database/DB_TableBase_rsc.h"

// The time limits of repairs by service level.
struct DB_Service_Speed : DB_TableBase_rsc {
    RECORD(DB_Service_Speed, DB_TableBase_rsc)
    MARKERS(TableName{"rsc\\SalesServiceSpeed"}, EstimateSize{167}, NoFastSync{}, NoComidFilter{});

    FIELD(int, id, PrimaryKey{});
    FIELD(int, company_id);
    FIELD(QString, code);
    FIELD(QString, name);
    // This is text, so calculating with it needs a conversion first.
    FIELD(QString, processing_days);
    FIELD(DateTime, created_at);
};
