#pragma once

#include "storage/queries/db_inter.h"

// A list that has a line for each group of rows. Rows are of one group if they are equal in three columns,
// where absent and empty are equal. A group stands where its first row does.
//
//     int groups;
//     const GroupedRows pumps{
//         {"name", "_class", "sysname"}, {WhereString("f.name like '%pump%'")}, {"name DESC"}};
//     pumps.page<DB_Facility, DB_Facility_Group>(1, 12, groups);
struct GroupedRows {
    std::array<QString, 3> columns;
    QList<WhereString> conditions; // on the table "f"
    QStringList sorts = {};        // before the key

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

    // By the first column, the name: `perpage` and `totalcount` count names.
    template<class Record, class Group>
    OrderedMap<Group, QList<int>> pageOfNames(int page, int perpage, int &totalcount) const
    {
        const WhereString onPage =
            namesOnPage(*db_inter::FindTable<Record>(), recordType<Record>(), page, perpage, totalcount);
        int shown;
        const GroupedRows named{columns, conditions + QList{onPage}, {columns[0]}};
        return named.page<Record, Group>(1, INT_MAX, shown);
    }

    // The key is among those that a query gives, or one of the others.
    static WhereString keyIn(const QString &key, const SqlBuilder &keys, const QList<int> &others);

private:
    // Sorting may split a group into parts: the first one gives its place.
    struct Part {
        RECORD(Part)
        FIELD(QString, First);
        FIELD(QString, Second);
        FIELD(QString, Third);
        FIELD(QString, Keys); // with commas
    };
    QList<std::shared_ptr<Part>> parts(Database &database, const RecordType &type) const;
    QList<int> keysOf(const QStringList &parts) const;
    WhereString namesOnPage(Database &database, const RecordType &type, int page, int perpage,
                            int &totalcount) const;
};
