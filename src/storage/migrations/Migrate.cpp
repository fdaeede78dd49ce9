// Runs the migrations in their order.
#include "storage/migrations/DB_Migration_Base.h"

#include "storage/database/DB_TableBase_rsc.h"
#include "storage/database/Database.h"
#include "storage/migrations/M2020090801.h"
#include "storage/migrations/M2021012901.h"
#include "storage/migrations/M2021050301.h"
#include "storage/records/LO_Param.h"

#include <QScopedValueRollback>

void Database::migrate()
{
    try {
        DB_Migration_Base::GoUP();
    } catch (const SQLiteException &error) {
        // A full device must not keep the user from reading existing data. Other errors go on to
        // the caller.
        if (!error.lacksRoom())
            throw;
        // The migrations change both databases. Whichever is used next tries again.
        for (const auto &database : {DB_TableBase_rsc::I(), DB_TableBase_ast::I()}) {
            if (database->m_connection)
                database->m_connection->setReadOnly();
        }
    }
}

void DB_Migration_Base::GoUP()
{
    // Reading the version and some migrations open databases, which calls this function again.
    static bool running = false;
    if (running)
        return;
    // Resets the flag even if a step throws, so that a later call can try again.
    const QScopedValueRollback guard(running, true);

    M2020090801 first;
    M2021012901 second;
    M2021050301 third;
    // Has to be sorted by name, because the last element is taken for the newest version below.
    const std::array<DB_Migration_Base *, 3> migrations{&first, &second, &third};

    const auto database = DB_TableBase_rsc::I();
    auto version =
        database->GetItem<LO_Param>(SqlBuilder().select("*").from<LO_Param>("p").where("p.pk = ?", {"ver"}));
    if (!version) {
        version = std::make_shared<LO_Param>();
        version->pk = "ver";
        // "0" sorts before "M", so a database without a version runs all steps.
        version->value = "0";
        database->PutItem(*version);
    }
    if (version->value == migrations.back()->m_name)
        return;
    for (DB_Migration_Base *migration : migrations) {
        // Compares names as text: if "M2021012901" is stored, the first two steps are skipped and
        // only "M2021050301" runs.
        if (version->value >= migration->m_name)
            continue;
        migration->UP();
        version->value = migration->m_name;
    }
    // Written once, after the last step. If a step throws, the old version stays stored and the
    // steps before it run again next time, so each step must tolerate repetition.
    database->PutItem(*version);
}
