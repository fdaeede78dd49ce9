/*
 * Passes on the small tables, starts synchronisation and builds SQL conditions for the pages. The
 * conditions put column names into the text and values into parameters, so the order of the
 * parameters must follow that of the question marks.
 */
#include "storage/queries/db_inter.h"

#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/SmallTables.h"
#include "storage/sync/LoadingSignals.h"

db_inter::Table<DB_Eq_Category> db_inter::Eq_Categorys() { return SmallTables::equipmentCategories.rows(); }
db_inter::Table<DB_Asset_cat_type> db_inter::Asset_cat_type() { return SmallTables::assetTypes.rows(); }
db_inter::Table<DB_Asset_cat_item> db_inter::Asset_cat_item() { return SmallTables::assetItems.rows(); }
db_inter::Table<DB_Asset_Location> db_inter::Asset_Location() { return SmallTables::assetLocations.rows(); }

void db_inter::CleanEq_Categorys() { SmallTables::equipmentCategories.drop(); }
void db_inter::CleanCategoryCache() { SmallTables::drop(); }

void db_inter::Sync(std::shared_ptr<Database> database, const RecordType &type,
                    std::function<void()> Callback)
{
    LoadingSignals::during(database->Sync(type), "[[正在同步資料]]", std::move(Callback), database);
}

// The pointer is taken by value, so the coroutine keeps the database alive while it waits. Posts
// are uploaded before the table is downloaded, and the database may have been closed by the end,
// hence the last check.
static Task sendNewPosts(std::shared_ptr<Database> database)
{
    const auto isSilent = database->silenceSinceNow();
    co_await database->SyncNewPost(false);
    if (!isSilent())
        co_await database->Sync(recordType<DB_Rsc_Post>());
    if (!database->isClosed())
        Database::Synchronised.raise(); // a card may be about a reply that was sent or deleted
}
Task db_inter::DoSyncNewPost() { return sendNewPosts(DB_TableBase_rsc::I()); }

QString db_inter::Repeat(const QString &stringToRepeat, int repeat)
{
    return stringToRepeat.repeated(repeat);
}

// `IN` needs at least one pattern, since the text has at least one question mark. Two patterns
// give fn1 twice, then fn2 twice, which is why the list of patterns is bound twice.
WhereString db_inter::SQL_Like_Or_2(const QString &fn1, const QString &fn2, const QStringList &IN)
{
    const int count = int(IN.size());
    const QString text = u'(' + Repeat(fn1 + " LIKE ? OR ", count) + Repeat(fn2 + " LIKE ? OR ", count - 1) +
                         fn2 + " LIKE ? )";
    const QList<SqlValue> patterns(IN.begin(), IN.end());
    return WhereString(text, patterns + patterns);
}

// Large lists are nested: 250 conditions become groups of 100, 100 and 50, which are then joined.
// An empty list gives a condition without text.
WhereString db_inter::SQL_WhereString_OR(const QList<WhereString> &IN)
{
    constexpr int most = 100; // SQLite limits the depth of expressions
    if (IN.size() > most) {
        QList<WhereString> groups;
        for (qsizetype i = 0; i < IN.size(); i += most)
            groups.append(SQL_WhereString_OR(IN.mid(i, most)));
        return SQL_WhereString_OR(groups);
    }
    WhereString any;
    QStringList texts;
    for (const WhereString &condition : IN) {
        texts.append(condition.QueryString);
        any.QueryParam.append(condition.QueryParam);
    }
    if (!texts.isEmpty())
        any.QueryString = u'(' + texts.join(" or ") + u')';
    return any;
}

WhereString db_inter::SQL_OnDay(const QString &column, const DateTime &day)
{
    // The end is exclusive, so 31 May covers everything before 1 June, at any time of day.
    return WhereString(QString("%1 >= ? and %1 < ?").arg(column), {day.date(), day.date().addDays(1)});
}
