/*
 * Opens the local databases of two modules when they are first needed and hands out shared
 * pointers to them. The static functions of both table classes forward to a Module, which keeps
 * the current database until close() and finds others by community. A later call after close()
 * opens a database again.
 */
#include "core/settings/MainSetting.h"
#include "core/tools/mPath.h"
#include "platform/data/Reflect.h"
#include "storage/database/DB_TableBase_ast.h"
#include "storage/database/DB_TableBase_rsc.h"
#include "storage/database/Database.h"

REFLECT(DB_TableBase_rsc)
REFLECT(DB_TableBase_ast)

namespace {

// The databases of a module that are in use. A file never has two of them, because its records would be sent
// twice.
struct Module {
    const char *const file;
    const Database::Schemes &(*const schemes)();
    QString (*const server)();
    const char *const controller;

    std::shared_ptr<Database> current = {};
    // Weak pointers don't keep a database alive: it is destroyed when its last user releases it.
    std::map<int, std::weak_ptr<Database>> others = {}; // by community

    std::shared_ptr<Database> open(const QString &folder, const Workplace &workplace) const
    {
        const auto database =
            std::make_shared<Database>(mPath::Combine(folder, QString(file)), schemes(), workplace);
        // The address is read at this moment, so a changed setting only affects databases that are
        // opened later.
        database->remote_server = server();
        database->remote_sync_controller = controller;
        return database;
    }

    std::shared_ptr<Database> now()
    {
        if (!current)
            current = open(MainSetting::LocalDataPath_Company(), {});
        return current;
    }

    std::shared_ptr<Database> in(int community)
    {
        // The current database must be compared first, or its community would get a second object
        // for the same file. This opens the current one if necessary, even when another is wanted.
        if (now()->workplace.community == community)
            return current;
        std::weak_ptr<Database> &known = others[community];
        auto database = known.lock();
        // The strong pointer `database` is needed as well: with only the weak one, the new object
        // would be destroyed at once.
        if (!database)
            known = database = open(MainSetting::LocalDataPath_Company(community), {.community = community});
        return database;
    }

    void close()
    {
        // Callers may still hold these databases, so dropping the pointers wouldn't be enough:
        // each is closed explicitly.
        for (const auto &[community, other] : std::exchange(others, {})) {
            if (const auto database = other.lock())
                database->Close_DB();
        }
        if (current)
            current->Close_DB();
        current.reset();
    }
};

} // namespace

static Module repair{"rsc.sqlite", DB_TableBase_rsc::Schemes, MainSetting::Remote_Server_Yii_rsc,
                     "v1/equipments"};
static Module assets{"ast.sqlite", DB_TableBase_ast::Schemes, MainSetting::Remote_Server_Yii_ast, "v1/sync"};

std::shared_ptr<Database> DB_TableBase_rsc::I() { return repair.now(); }
std::shared_ptr<Database> DB_TableBase_ast::I() { return assets.now(); }

std::shared_ptr<Database> DB_TableBase_rsc::In(int community) { return repair.in(community); }
std::shared_ptr<Database> DB_TableBase_ast::In(int community) { return assets.in(community); }

void DB_TableBase_rsc::Close_DB_N() { repair.close(); }
void DB_TableBase_ast::Close_DB_N() { assets.close(); }
