#pragma once

#include "storage/aggregates/Aggregation.h"
#include "storage/queries/DB_Facility_Group.h"
#include "storage/records/DB_Facility.h"
#include "storage/views/inter_DB_Facility.h"

// The lists of facilities by name, class and system. Without anything to list there is no `Aggregate`, but
// for stocktaking. Pages count from 1; `totalcount` is the number of groups on all of them. Conditions are on
// the facility "f". Sort terms are like "_class DESC"; the key follows them. `Uncompleted` chooses between
// what is still to be done and what was done.
struct DB_Facility_Aggregate : Aggregation<DB_Facility_Group, inter_DB_Facility> {
    bool InventoryEnd = false; // the latest stocktaking has ended, so there is nothing to count

    // All that are in service, by name. Here `perpage` and `totalcount` count names.
    static DB_Facility_Aggregate Aggregate_By_Facility(const QList<WhereString> &WHEREs, int page,
                                                       int perpage, int &totalcount);
    static Groups Groups_By_Facility(const QList<WhereString> &WHEREs, int page, int perpage,
                                     int &totalcount);

    // What is due in a period. Conditions on "m_name" are on the schedule.
    static DB_Facility_Aggregate Aggregate_By_Mainteance(const DateTime2 &yyyyMM,
                                                         const QList<WhereString> &WHEREs,
                                                         const QStringList &SORTs, int page, int perpage,
                                                         int &totalcount, bool Uncompleted);
    struct Maintained {
        Groups groups;
        // By DB_Facility::seq. They lack the facility, and know the results of the period only.
        QHash<int, db_inter::List<Facility_Pair_Maintenance>> items;
    };
    static Maintained Groups_By_Mainteance(const DateTime2 &yyyyMM, const QList<WhereString> &WHEREs,
                                           const QStringList &SORTs, int page, int perpage, int &totalcount,
                                           bool Uncompleted);

    // The rounds of a day. A group has name, class and system of its patrol plan; sort terms change nothing.
    static DB_Facility_Aggregate Aggregate_By_Patrol(const DateTime &yyyyMMdd,
                                                     const QList<WhereString> &WHEREs,
                                                     const QStringList &SORTs, int page, int perpage,
                                                     int &totalcount, bool Uncompleted);

    // What the latest stocktaking counts in a month, in whatever year.
    static DB_Facility_Aggregate Aggregate_By_Inventory(const DateTime2 &yyyyMM,
                                                        const QList<WhereString> &WHEREs,
                                                        const QStringList &SORTs, int page, int perpage,
                                                        int &totalcount, bool Uncompleted);
    static Groups Groups_By_Inventory(const DateTime2 &yyyyMM, const QList<WhereString> &WHEREs,
                                      const QStringList &SORTs, int page, int perpage, int &totalcount,
                                      bool Uncompleted);

    template<class Find> // for any of these lists
    static db_inter::List<inter_DB_Facility> Again(const DB_Facility_Group &group,
                                                   const QList<int> &facilities, const Find &find)
    {
        return Aggregation::Again(group, "f.seq", facilities, find);
    }

    // Not grouped: all that are in service, by key.
    static db_inter::List<DB_Facility> Filter(const QList<WhereString> &WHEREs, int page, int perpage);
    static int FilterCount(const QList<WhereString> &WHEREs);

private:
    struct Due;
    static Groups groupsOf(const QList<WhereString> &WHEREs, const QStringList &SORTs, int page, int perpage,
                           int &totalcount);
    static const std::array<QString, 3> s_group;          // the columns that make a group
    static bool isOfVendor(const WhereString &condition); // who does the maintenance
    static QList<WhereString> inService(const QList<WhereString> &WHEREs);
    void add(const std::shared_ptr<inter_DB_Facility> &facility);
};
