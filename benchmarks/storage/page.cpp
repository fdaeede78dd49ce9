// Reading 50 of 100,000 facilities as records, against the same statement with SQLite alone.
#include "Compare.h"
#include "storage/Facilities.h"

#include "core/settings/MainSetting.h"

#include <QGuiApplication>

// Fills a database in a temporary folder and reads the same 50 rows 100 times in two ways: through
// SqlBuilder and GetItems, and through a second connection that uses SQLite directly on the same
// file. Both times go to report(), whose result is the exit code.
int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    const QTemporaryDir folder;
    // Set before the first call of DB_TableBase_rsc::I() here, so that the path is in place when
    // the database is first asked for.
    SettingFile::LocalDataPath = folder.path();
    const auto repair = DB_TableBase_rsc::I();
    fill(repair->connection());
    sqlite3 *plain;
    sqlite3_open(repair->DBPath.toUtf8().constData(), &plain);

    const double ours = timed([&] {
        for (int i = 0; i < 100; ++i) {
            SqlBuilder sql;
            sql.select("*").from<DB_Facility>("f").where("f.inv_month = ?", {5});
            sql.where("f.inv_flag = ?", {1}).orderBy("f.seq").limit(0, 50);
            if (repair->GetItems<DB_Facility>(sql).size() != 50)
                qFatal("not a whole page");
        }
    });
    const double theirs = timed([&] {
        for (int i = 0; i < 100; ++i)
            readPlainly(plain, "select * from DB_Facility f where f.inv_month = 5 and f.inv_flag = 1 "
                               "order by f.seq limit 0, 50");
    });
    // QTemporaryDir removes the folder when main() returns, so the plain connection is closed
    // before.
    sqlite3_close(plain);
    return report("page", ours, theirs, 2.5);
}
