#pragma once

#include "storage/aggregates/Aggregation.h"
#include "storage/queries/DB_Facility_Group.h"
#include "storage/records/DB_Facility.h"
#include "storage/views/inter_DB_Facility.h"

// The lists of facilities by name, class and system. `Aggregate` is null for empty lists, except for
// stocktaking. Pages count from 1; `totalcount` is the number of groups on all of them. Conditions are on the
// facility "f". Sort terms have the form "_class DESC"; equal rows are sorted by key. `Uncompleted` selects
// the pending items, otherwise the completed ones.
struct DB_Facility_Aggregate : Aggregation<DB_Facility_Group, inter_DB_Facility> {
    bool InventoryEnd = false; // the latest stocktaking has ended, so there is nothing to count

    // All facilities in service, sorted by name. Here `perpage` and `totalcount` count names.
    static DB_Facility_Aggregate Aggregate_By_Facility(const QList<WhereString> &WHEREs, int page,
                                                       int perpage, int &totalcount);
    static Groups Groups_By_Facility(const QList<WhereString> &WHEREs, int page, int perpage,
                                     int &totalcount);

    // The maintenance that is due in a period. Conditions on "m_name" apply to the schedule.
    static DB_Facility_Aggregate Aggregate_By_Mainteance(const DateTime2 &yyyyMM,
                                                         const QList<WhereString> &WHEREs,
                                                         const QStringList &SORTs, int page, int perpage,
                                                         int &totalcount, bool Uncompleted);
    struct Maintained {
        Groups groups;
        // The due items by DB_Facility::seq. Their field `Facility` isn't set, and they only contain the
        // results of the period.
        QHash<int, db_inter::List<Facility_Pair_Maintenance>> items;
    };
    static Maintained Groups_By_Mainteance(const DateTime2 &yyyyMM, const QList<WhereString> &WHEREs,
                                           const QStringList &SORTs, int page, int perpage, int &totalcount,
                                           bool Uncompleted);

    // The patrols of a day. Groups have the name, class and system of their patrol plan; sort terms are
    // ignored.
    static DB_Facility_Aggregate Aggregate_By_Patrol(const DateTime &yyyyMMdd,
                                                     const QList<WhereString> &WHEREs,
                                                     const QStringList &SORTs, int page, int perpage,
                                                     int &totalcount, bool Uncompleted);

    // The facilities that the latest stocktaking counts in a month. The year is ignored.
    static DB_Facility_Aggregate Aggregate_By_Inventory(const DateTime2 &yyyyMM,
                                                        const QList<WhereString> &WHEREs,
                                                        const QStringList &SORTs, int page, int perpage,
                                                        int &totalcount, bool Uncompleted);
    static Groups Groups_By_Inventory(const DateTime2 &yyyyMM, const QList<WhereString> &WHEREs,
                                      const QStringList &SORTs, int page, int perpage, int &totalcount,
                                      bool Uncompleted);

    template<class Find> // works with all of these lists
    static db_inter::List<inter_DB_Facility> Again(const DB_Facility_Group &group,
                                                   const QList<int> &facilities, const Find &find)
    {
        return Aggregation::Again(group, "f.seq", facilities, find);
    }

    // All facilities in service, sorted by key and without groups.
    static db_inter::List<DB_Facility> Filter(const QList<WhereString> &WHEREs, int page, int perpage);
    static int FilterCount(const QList<WhereString> &WHEREs);

private:
    struct Due;
    static Groups groupsOf(const QList<WhereString> &WHEREs, const QStringList &SORTs, int page, int perpage,
                           int &totalcount);
    static const std::array<QString, 3> s_group;          // the columns that define a group
    static bool isOfVendor(const WhereString &condition); // true for conditions on the maintenance company
    static QList<WhereString> inService(const QList<WhereString> &WHEREs);
    void add(const std::shared_ptr<inter_DB_Facility> &facility);
};
