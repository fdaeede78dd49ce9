#include "queries/db_inter.h"

#include "LoadingSignals.h"
#include "queries/LookupTable.h"
#include "records/DB_Asset_Location.h"
#include "records/DB_Asset_cat_item.h"
#include "records/DB_Asset_cat_type.h"
#include "records/DB_Eq_Category.h"
#include "records/DB_Rsc_Post.h"
#include "sync/SyncRun.h"
#include "views/inter_DB_Eq_Component.h"

static LookupTable<DB_Eq_Category, &DB_Eq_Category::seq> equipmentCategories;
static LookupTable<DB_Asset_cat_type, &DB_Asset_cat_type::id> assetTypes;
static LookupTable<DB_Asset_cat_item, &DB_Asset_cat_item::id> assetItems;
static LookupTable<DB_Asset_Location, &DB_Asset_Location::id> assetLocations;

db_inter::Table<DB_Eq_Category> db_inter::Eq_Categorys() { return equipmentCategories.rows(); }
db_inter::Table<DB_Asset_cat_type> db_inter::Asset_cat_type() { return assetTypes.rows(); }
db_inter::Table<DB_Asset_cat_item> db_inter::Asset_cat_item() { return assetItems.rows(); }
db_inter::Table<DB_Asset_Location> db_inter::Asset_Location() { return assetLocations.rows(); }

void db_inter::CleanEq_Categorys() { equipmentCategories.drop(); }

void db_inter::CleanCategoryCache()
{
    equipmentCategories.drop();
    assetTypes.drop();
    assetItems.drop();
    assetLocations.drop();
    inter_DB_Eq_Component::Clean();
}

void db_inter::Sync(std::shared_ptr<Database> database, const RecordType &type,
                    std::function<void()> Callback)
{
    const auto tell = [](DB_TableBase::InfoState state, const QString &text, float percent) {
        LoadingSignals::progress.raise(state, text, percent);
    };
    LoadingSignals::during(SyncRun::table(std::move(database), &type, tell), "[[正在同步資料]]",
                           std::move(Callback));
}

Task db_inter::DoSyncNewPost()
{
    const auto database = DB_TableBase_rsc::I();
    co_await database->SyncNewPost(false);
    co_await database->Sync(recordType<DB_Rsc_Post>());
}

QString db_inter::Repeat(const QString &stringToRepeat, int repeat)
{
    return stringToRepeat.repeated(repeat);
}

WhereString db_inter::SQL_Like_Or_2(const QString &fn1, const QString &fn2, const QStringList &IN)
{
    const int count = int(IN.size());
    const QString text = u'(' + Repeat(fn1 + " LIKE ? OR ", count) + Repeat(fn2 + " LIKE ? OR ", count - 1) +
                         fn2 + " LIKE ? )";
    const QList<SqlValue> patterns(IN.begin(), IN.end());
    return WhereString(text, patterns + patterns);
}

WhereString db_inter::SQL_WhereString_OR(const QList<WhereString> &IN)
{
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
    return WhereString(QString("%1 >= ? and %1 < ?").arg(column), {day.date(), day.date().addDays(1)});
}
