// Searching 100,000 facilities for a part of the name, with a page of 50 and the total, against the same
// statements with SQLite's default settings.
#include "Compare.h"
#include "storage/Facilities.h"

#include "core/settings/MainSetting.h"

#include <QGuiApplication>

// Runs a search as a list needs it, with a count of all matches and a sorted page of 50, once
// through the storage classes and once through a plain SQLite connection to the same file. The
// temporary folder must be set as the data path before the database is first used.
int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    const QTemporaryDir folder;
    SettingFile::LocalDataPath = folder.path();
    const auto repair = DB_TableBase_rsc::I();
    fill(repair->connection());
    sqlite3 *plain;
    sqlite3_open(repair->DBPath.toUtf8().constData(), &plain);

    const double ours = timed([&] {
        // The pattern begins with a wildcard, so SQLite can't use the order of an index on the
        // name to narrow the search.
        const WhereString named("f.name like ?", {"%12%"});
        SqlBuilder sql;
        sql.select("*").from<DB_Facility>("f").where(named).orderBy("f.remark").limit(0, 50);
        // The count shares its condition with the page, so fewer than 50 matches would mean that
        // the page can't be full either.
        const int total = repair->GetItemsExecuteScalar(
            SqlBuilder().select("count(*)").from<DB_Facility>("f").where(named));
        if (total < 50 || repair->GetItems<DB_Facility>(sql).size() != 50)
            qFatal("not a whole page");
    });
    const double theirs = timed([&] {
        readPlainly(plain, "select count(*) from DB_Facility f where f.name like '%12%'");
        readPlainly(plain,
                    "select * from DB_Facility f where f.name like '%12%' order by f.remark limit 0, 50");
    });

    sqlite3_close(plain);
    return report("search", ours, theirs, 0.7);
}
