#pragma once

#include "storage/queries/db_inter.h"

// The rows behind one page of a list that has a line for each group of them. Rows are of one group if they
// are equal in some columns, where absent and empty are equal. A group stands where its first row does.
//
//     int groups;
//     const GroupedRows pumps{{"name", "_class"}, {WhereString("f.name like '%pump%'")}, {"name DESC"}};
//     pumps.page<DB_Facility>(1, 12, groups);
struct GroupedRows {
    QStringList columns;
    QList<WhereString> conditions; // on the table "f"
    QStringList sorts = {};        // before the key

    // In the order of the list. Pages count from 1; `totalcount` is the number of groups on all of them.
    template<class Record> db_inter::List<Record> page(int page, int perpage, int &totalcount) const
    {
        return recordsOf<Record>(
            rowsOnPage(*db_inter::FindTable<Record>(), recordType<Record>(), page, perpage, totalcount));
    }

    // By name: `perpage` and `totalcount` count names.
    template<class Record>
    static db_inter::List<Record> byName(const QString &name, const QList<WhereString> &conditions, int page,
                                         int perpage, int &totalcount)
    {
        const WhereString onPage = namesOnPage(*db_inter::FindTable<Record>(), recordType<Record>(), name,
                                               conditions, page, perpage, totalcount);
        int shown;
        return GroupedRows{{name}, conditions + QList{onPage}, {name}}.page<Record>(1, perpage, shown);
    }

    // The key is among those that a query gives, or one of the others.
    static WhereString keyIn(const QString &key, const SqlBuilder &keys, const QList<int> &others);

private:
    static WhereString namesOnPage(Database &database, const RecordType &type, const QString &name,
                                   const QList<WhereString> &conditions, int page, int perpage,
                                   int &totalcount);
    QList<std::shared_ptr<void>> rowsOnPage(Database &database, const RecordType &type, int page, int perpage,
                                            int &totalcount) const;
    QStringList keysOnPage(Database &database, const RecordType &type, int page, int perpage,
                           int &totalcount) const;
    SqlBuilder sorted(SqlBuilder sql, const QString &last) const;
};
