#include "storage/aggregates/GroupedRows.h"

#include "platform/data/Reflect.h"
#include "storage/sqlite/TableMapping.h"

#include <QRegularExpression>

namespace {

struct KeysOfGroup {
    RECORD(KeysOfGroup)
    FIELD(QString, Hash);
    FIELD(QString, Keys); // with commas
};
REFLECT(KeysOfGroup)

QString orEmpty(const QString &column) { return "ifnull(" + column + ", '')"; }

// "name  DESC" sorts by "name".
QString columnOf(const QString &sort)
{
    static const QRegularExpression direction("\\s+(asc|desc)\\s*$",
                                              QRegularExpression::CaseInsensitiveOption);
    return QString(sort).remove(direction);
}

} // namespace

SqlBuilder GroupedRows::sorted(SqlBuilder sql, const QString &last) const
{
    for (const QString &sort : sorts) {
        const QString column = columnOf(sort);
        sql.orderBy(orEmpty(column) + sort.mid(column.size()));
    }
    return sql.orderBy(last);
}

QStringList GroupedRows::keysOnPage(Database &database, const RecordType &type, int page, int perpage,
                                    int &totalcount) const
{
    const QString key = TableMapping::of(type).PK->name;
    QStringList hash, parts = columns;
    for (const QString &column : columns)
        hash.append(orEmpty(column));
    // Sorting may split a group into parts: the first one gives its place.
    for (const QString &sort : sorts)
        parts.append(columnOf(sort));
    parts.removeDuplicates();

    SqlBuilder sql;
    sql.select(hash.join(" || '|' || ") + " as Hash, group_concat(" + key + ") as Keys");
    sql.from(type, "f").where(conditions).groupBy(parts.join(", "));
    TextMap<QStringList> groups;
    for (const auto &part : database.connection().Query<KeysOfGroup>(sorted(sql, "min(" + key + ')')))
        groups[part->Hash].append(part->Keys);
    totalcount = int(groups.size());
    QStringList keys;
    for (const QString &group : groups.keys().mid(qsizetype(perpage) * (page - 1), perpage))
        keys.append(groups.value(group));
    return keys;
}

QList<std::shared_ptr<void>> GroupedRows::rowsOnPage(Database &database, const RecordType &type, int page,
                                                     int perpage, int &totalcount) const
{
    totalcount = 0;
    const TableMapping &mapping = TableMapping::of(type);
    const QString keys = keysOnPage(database, type, page, perpage, totalcount).join(u',');
    const auto select = [&](const QString &selected) {
        SqlBuilder sql;
        sql.select(selected).from(type, "f");
        return sql.where(mapping.PK->name + " in (select value from json_each(?))", {u'[' + keys + u']'});
    };
    QHash<QString, std::shared_ptr<void>> byKey;
    for (const auto &row : database.GetItems(type, select("*")))
        byKey.insert(mapping.key(row.get()).toString(), row);
    // Whole rows are too much for SQLite to sort in memory.
    const SqlBuilder inOrder = sorted(select(mapping.PK->name + " as Keys"), mapping.PK->name);
    QList<std::shared_ptr<void>> rows;
    for (const auto &row : database.connection().Query<KeysOfGroup>(inOrder))
        rows.append(byKey.value(row->Keys));
    return rows;
}

// To find the names alone takes half the time.
WhereString GroupedRows::namesOnPage(Database &database, const RecordType &type, const QString &name,
                                     const QList<WhereString> &conditions, int page, int perpage,
                                     int &totalcount)
{
    totalcount = 0;
    SqlBuilder sql;
    sql.select(orEmpty(name) + " as Hash").from(type, "f").where(conditions).groupBy(name).orderBy(name);
    QStringList names;
    for (const auto &row : database.connection().Query<KeysOfGroup>(sql))
        names.append(row->Hash);
    names.removeDuplicates();
    totalcount = int(names.size());
    names = names.mid(qsizetype(perpage) * (page - 1), perpage);
    const QString orAbsent = names.contains("") ? " or " + name + " is null)" : ")";
    return WhereString(u'(' + name + " in " + db_inter::SqlInQmark(names) + orAbsent,
                       QList<SqlValue>(names.begin(), names.end()));
}

WhereString GroupedRows::keyIn(const QString &key, const SqlBuilder &keys, const QList<int> &others)
{
    if (others.isEmpty())
        return WhereString(key + " in (" + keys.text() + u')', keys.values());
    return WhereString(key + " in (" + keys.text() + " union all select value from json_each(?))",
                       keys.values() + QList<SqlValue>{u'[' + db_inter::SqlIn(others).join(u',') + u']'});
}
