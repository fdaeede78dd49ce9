#pragma once

#include "storage/queries/db_inter.h"

// A list with a line for each group of rows. Rows of a group are equal in three columns, where null equals
// empty. The position of a group is that of its first row.
//
//     int groups;
//     const GroupedRows pumps{
//         {"name", "_class", "sysname"}, {WhereString("f.name like '%pump%'")}, {"name DESC"}};
//     pumps.page<DB_Facility, DB_Facility_Group>(1, 12, groups);
struct GroupedRows {
    std::array<QString, 3> columns;
    QList<WhereString> conditions; // on the table "f"
    QStringList sorts = {};        // the key is always the last criterion

    // The groups of a page, in the order of the list, with the keys of their rows. Pages count from 1;
    // `totalcount` is the number of groups on all of them.
    template<class Record, class Group>
    OrderedMap<Group, QList<int>> page(int page, int perpage, int &totalcount) const
    {
        OrderedMap<Group, QStringList> found;
        for (const auto &part : parts(*db_inter::FindTable<Record>(), recordType<Record>()))
            found[Group(part->First, part->Second, part->Third)].append(part->Keys);
        totalcount = int(found.size());
        OrderedMap<Group, QList<int>> shown;
        for (const Group &group : found.keys().mid(qsizetype(perpage) * (page - 1), perpage))
            shown.insert(group, keysOf(found.value(group)));
        return shown;
    }

    // Like page(), but sorted by the first column, which contains the name. Here `perpage` and `totalcount`
    // count names.
    template<class Record, class Group>
    OrderedMap<Group, QList<int>> pageOfNames(int page, int perpage, int &totalcount) const
    {
        const WhereString onPage =
            namesOnPage(*db_inter::FindTable<Record>(), recordType<Record>(), page, perpage, totalcount);
        int shown;
        const GroupedRows named{columns, conditions + QList{onPage}, {columns[0]}};
        return named.page<Record, Group>(1, INT_MAX, shown);
    }

    // A condition that the key is in the result of the query `keys` or in `others`.
    static WhereString keyIn(const QString &key, const SqlBuilder &keys, const QList<int> &others);

private:
    // Sorting may split a group into parts. The first part defines the group's position.
    struct Part {
        RECORD(Part)
        FIELD(QString, First);
        FIELD(QString, Second);
        FIELD(QString, Third);
        FIELD(QString, Keys); // separated by commas
    };
    QList<std::shared_ptr<Part>> parts(Database &database, const RecordType &type) const;
    QList<int> keysOf(const QStringList &parts) const;
    WhereString namesOnPage(Database &database, const RecordType &type, int page, int perpage,
                            int &totalcount) const;
};
