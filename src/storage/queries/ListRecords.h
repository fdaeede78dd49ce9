#pragma once

#include "storage/queries/db_inter.h"

// The records for all items on a page of a list. Lists that only show the outcome use `Result`, which reads
// fewer columns.
struct ListRecords {
    enum Part { Whole, Result };

    // Counts, the newest first: those of a stocktaking by DB_Facility::seq, those of a month by DB_Asset::id.
    static QHash<int, db_inter::List<DB_Inventory_Check_Record>>
    counts(const DB_Inventory_Check &campaign, const QList<int> &facilities, Part part);
    static QHash<int, db_inter::List<DB_Asset_Inventory_Record>> counts(const DateTime2 &yyyyMM,
                                                                        const QList<int> &assets, Part part);

    static std::pair<DateTime, DateTime> bounds(const DateTime2 &yyyyMM); // the end is exclusive
    // Results of the period.
    static db_inter::MaintenanceRecords maintenance(const QList<int> &facilities, const DateTime2 &yyyyMM);
    static QStringList vendors(const db_inter::List<Facility_Pair_Maintenance> &items); // without duplicates
};
