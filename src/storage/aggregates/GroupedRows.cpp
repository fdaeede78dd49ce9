/*
 * Groups rows in SQLite and gets the keys of each group as comma-separated text, so that a list
 * needs no full records. page() merges what parts() returns, cuts out the page in memory and calls
 * keysOf() for the groups it shows. pageOfNames() first gets a condition from namesOnPage() and
 * then runs page() with it, so that only groups with these names are read. The statements call the
 * listed table "f", as the conditions expect.
 */
#include "storage/aggregates/GroupedRows.h"

#include "platform/data/Reflect.h"
#include "storage/sqlite/TableMapping.h"

#include <QRegularExpression>

REFLECT(GroupedRows::Part)

static QString orEmpty(const QString &column) { return "ifnull(" + column + ", '')"; }

// The column of a sort term: "name" for "name  DESC".
static QString columnOf(const QString &sort)
{
    static const QRegularExpression direction("\\s+(asc|desc)\\s*$",
                                              QRegularExpression::CaseInsensitiveOption);
    return QString(sort).remove(direction);
}

QList<std::shared_ptr<GroupedRows::Part>> GroupedRows::parts(Database &database, const RecordType &type) const
{
    const QString key = TableMapping::of(type).PK->name;
    SqlBuilder sql;
    sql.select(QString("%1 as First, %2 as Second, %3 as Third, group_concat(%4) as Keys")
                   .arg(orEmpty(columns[0]), orEmpty(columns[1]), orEmpty(columns[2]), key));
    // Sort columns have to be grouped too, or their value would be that of an arbitrary row. Null
    // and empty texts also form separate parts here, which page() merges because both are read as
    // empty.
    QStringList ofPart(columns.begin(), columns.end());
    for (const QString &sort : sorts) {
        const QString column = columnOf(sort);
        ofPart.append(column);
        // What follows the column is the direction: "name DESC" becomes "ifnull(name, '') DESC".
        sql.orderBy(orEmpty(column) + sort.mid(column.size()));
    }
    ofPart.removeDuplicates();
    sql.from(type, "f").where(conditions).groupBy(ofPart.join(", ")).orderBy("min(" + key + ')');
    return database.connection().Query<Part>(sql);
}

QList<int> GroupedRows::keysOf(const QStringList &parts) const
{
    // True if sorting by other columns has split the groups. Otherwise parts only differ in null and empty
    // texts, and all keys of a group are sorted together.
    const bool isSplit = std::ranges::any_of(
        sorts, [this](const QString &sort) { return std::ranges::count(columns, columnOf(sort)) == 0; });
    QList<int> keys;
    for (const QString &part : parts) {
        // If split, the parts "7,3" and "5,1" give 3, 7, 1, 5, which keeps the order of the parts.
        // Otherwise they give 1, 3, 5, 7.
        const qsizetype sorted = isSplit ? keys.size() : 0;
        for (const QStringView key : QStringView(part).split(u','))
            keys.append(key.toInt());
        std::sort(keys.begin() + sorted, keys.end());
    }
    return keys;
}

// Reads the names first, which takes half the time of reading all groups.
WhereString GroupedRows::namesOnPage(Database &database, const RecordType &type, int page, int perpage,
                                     int &totalcount) const
{
    const QString &name = columns[0];
    SqlBuilder sql;
    sql.select(orEmpty(name) + " as First").from(type, "f").where(conditions).groupBy(name).orderBy(name);
    QStringList names;
    for (const auto &row : database.connection().Query<Part>(sql))
        names.append(row->First);
    // Null and empty names are two rows of the result but count as one name.
    names.removeDuplicates();
    totalcount = int(names.size());
    names = names.mid(qsizetype(perpage) * (page - 1), perpage);
    // In SQL, null is never "in" a list, so rows without a name need their own condition.
    const QString orAbsent = names.contains("") ? " or " + name + " is null)" : ")";
    return WhereString(u'(' + name + " in " + db_inter::SqlInQmark(names) + orAbsent,
                       QList<SqlValue>(names.begin(), names.end()));
}

WhereString GroupedRows::keyIn(const QString &key, const SqlBuilder &keys, const QList<int> &others)
{
    if (others.isEmpty())
        return WhereString(key + " in (" + keys.text() + u')', keys.values());
    // The keys are passed as one JSON array, so their number doesn't affect the number of SQL
    // parameters.
    return WhereString(key + " in (" + keys.text() + " union all select value from json_each(?))",
                       keys.values() + QList<SqlValue>{u'[' + db_inter::SqlIn(others).join(u',') + u']'});
}
