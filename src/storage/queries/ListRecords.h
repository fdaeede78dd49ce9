#pragma once

#include "storage/queries/db_inter.h"

// The records that hang on all things of a list's page. A list that only tells how they ended reads no more
// than the `Result` of each.
struct ListRecords {
    enum Part { Whole, Result };

    // The newest count first: of one stocktaking by DB_Facility::seq, of a month by DB_Asset::id.
    static QHash<int, db_inter::List<DB_Inventory_Check_Record>>
    counts(const DB_Inventory_Check &campaign, const QList<int> &facilities, Part part);
    static QHash<int, db_inter::List<DB_Asset_Inventory_Record>> counts(const DateTime2 &yyyyMM,
                                                                        const QList<int> &assets, Part part);

    static std::pair<DateTime, DateTime> bounds(const DateTime2 &yyyyMM); // the latter is after it
    static db_inter::MaintenanceRecords maintenance(const QList<int> &facilities,
                                                    const DateTime2 &yyyyMM);           // its results
    static QStringList vendors(const db_inter::List<Facility_Pair_Maintenance> &items); // each once
};
