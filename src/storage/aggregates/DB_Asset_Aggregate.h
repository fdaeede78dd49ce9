#pragma once

#include "storage/aggregates/Aggregation.h"
#include "storage/queries/DB_Asset_Group.h"
#include "storage/views/inter_DB_Asset.h"

// The lists of assets by product name, type and item. Pages count from 1; `totalcount` is the number of
// groups on all of them. Conditions are on the asset "f".
struct DB_Asset_Aggregate : Aggregation<DB_Asset_Group, inter_DB_Asset> {
    // All assets, sorted by name. Here `perpage` and `totalcount` count names. Nullopt if there are no
    // assets.
    static DB_Asset_Aggregate Aggregate_By_Assets(const QList<WhereString> &WHEREs, int page, int perpage,
                                                  int &totalcount);
    static Groups Groups_By_Assets(const QList<WhereString> &WHEREs, int page, int perpage, int &totalcount);

    // The assets that are still to be counted in a month (`Uncompleted`), or those that have been.
    static DB_Asset_Aggregate Aggregate_By_Inventory(const DateTime2 &yyyyMM,
                                                     const QList<WhereString> &WHEREs, int page, int perpage,
                                                     int &totalcount, bool Uncompleted);
    static Groups Groups_By_Inventory(const DateTime2 &yyyyMM, const QList<WhereString> &WHEREs, int page,
                                      int perpage, int &totalcount, bool Uncompleted);

private:
    void add(const std::shared_ptr<inter_DB_Asset> &asset);
};
