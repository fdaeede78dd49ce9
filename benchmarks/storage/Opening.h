#pragma once

#include "Compare.h"
#include "storage/Building.h"

#include "core/settings/MainSetting.h"
#include "core/settings/UserSetting.h"

#include <QGuiApplication>

// Measures the call that reads a page when it opens. Prints its time against reading the same tables once
// with plain SQLite, its number of statements, and its time against that with a tenth of the data.
//
//     struct Opening opening{"reports", 1.5};
//     opening.fill = [](const Building &building) { building.addReports(); };
//     opening.open = [] { … };
//     opening.passes = {"select company_id, is_del from DB_Rsc_Post"};
//     return opening.measure();
struct Opening {
    const char *name;
    double limit; // maximum ratio of its time to that of plain SQLite
    std::function<void(const Building &)> fill = {};
    std::function<void()> open = {};
    QStringList passes = {};
    std::function<std::shared_ptr<Database>()> database = DB_TableBase_rsc::I;

    int measure() const
    {
        const Quickest part = timeWith(10);
        const auto [pass, whole] = timeWith(1);
        // If the machine's speed has changed meanwhile, plain SQLite shows it, too.
        const double most = 1.2 * std::max(10.0, pass / part.plain);
        std::printf("%s: %.2f of a plain pass (at most %.1f; %.2f ms against %.2f ms), %d statements, "
                    "%.1f times a tenth of the data\n",
                    name, whole / pass, limit, whole * 1e3, pass * 1e3, s_statements, whole / part.ours);
        return whole / pass <= limit && whole / part.ours <= most ? 0 : 1;
    }

private:
    Quickest timeWith(int part) const
    {
        const QTemporaryDir folder;
        SettingFile::LocalDataPath = folder.path();
        SettingFile::Setting<UserSetting>().COMID = 12;
        SettingFile::Setting<UserSetting>().User.company_id = 30;
        fill(Building(part));
        countStatements();
        sqlite3 *plain;
        sqlite3_open(database()->DBPath.toUtf8().constData(), &plain);
        const auto pass = [&] {
            for (const QString &sql : passes)
                readPlainly(plain, sql.toUtf8().constData());
        };
        const Quickest times(15, [&] { return timed(pass, 1); }, [&] { return timed(open, 1); });
        sqlite3_close(plain);
        DB_TableBase_rsc::Close_DB_N();
        DB_TableBase_ast::Close_DB_N();
        db_inter::CleanCategoryCache();
        return times;
    }

    void countStatements() const
    {
        open(); // fills the caches
        s_statements = 0;
        const auto previous =
            qInstallMessageHandler([](QtMsgType, const QMessageLogContext &, const QString &message) {
                s_statements += message.contains("Executing: ");
            });
        SQLiteConnection::Trace = true;
        open();
        SQLiteConnection::Trace = false;
        qInstallMessageHandler(previous);
    }

    static inline int s_statements = 0;
};
