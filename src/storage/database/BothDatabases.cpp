#include "core/settings/MainSetting.h"
#include "core/tools/mPath.h"
#include "platform/data/Reflect.h"
#include "storage/database/DB_TableBase_ast.h"
#include "storage/database/DB_TableBase_rsc.h"
#include "storage/database/Database.h"

REFLECT(DB_TableBase_rsc)
REFLECT(DB_TableBase_ast)

static std::shared_ptr<Database> repair, assets;

static void close(std::shared_ptr<Database> &database)
{
    if (database)
        database->Close_DB();
    database.reset();
}

std::shared_ptr<Database> DB_TableBase_rsc::I()
{
    if (!repair) {
        repair = std::make_shared<Database>(
            mPath::Combine(MainSetting::LocalDataPath_Company(), "rsc.sqlite"), Schemes());
        repair->remote_server = MainSetting::Remote_Server_Yii_rsc();
        repair->remote_sync_controller = "v1/equipments";
    }
    return repair;
}

std::shared_ptr<Database> DB_TableBase_ast::I()
{
    if (!assets) {
        assets = std::make_shared<Database>(
            mPath::Combine(MainSetting::LocalDataPath_Company(), "ast.sqlite"), Schemes());
        assets->remote_server = MainSetting::Remote_Server_Yii_ast();
        assets->remote_sync_controller = "v1/sync";
    }
    return assets;
}

void DB_TableBase_rsc::Close_DB_N() { close(repair); }
void DB_TableBase_ast::Close_DB_N() { close(assets); }
