/*
 * Fills the home scene with the user's name and community, connects the logout button, and loads
 * the data of a module whose table is still empty. onStart() ends with synchronise(), which
 * listens to the progress of the database and shows it as text. onDestroy() removes that listener
 * again.
 */
#include "HomeController.h"

#include "TaskHost.h"
#include "WelcomeController.h"
#include "queries/db_inter.h"
#include "records/DB_Asset.h"
#include "records/DB_Facility.h"
#include "records/PhotoFiles.h"
#include "settings/MainSetting.h"
#include "signin/OAuthController.h"
#include "tree/Graphics.h"
#include "tree/Scenes.h"

void HomeController::onCreate() { WelcomeController::Ran(this); }

void HomeController::onStart()
{
    Graphics::setText(UserTXT, OAuthController::AutoGetUserFullName());
    Graphics::setText(CommunityTXT, OAuthController::COMs().value(OAuthController::COMID()));
    LogoutBTN->onClick.add(logout);
    synchronise();
}

void HomeController::onDestroy()
{
    // m_database is set only if a synchronisation was started, otherwise there is no listener to
    // remove. The listener captures `this` and must not outlive the component.
    if (m_database)
        m_database->OnSyncProgress.remove(m_listener);
}

void HomeController::synchronise()
{
    // The home type selects the database and also the table that is counted: assets for AST,
    // facilities otherwise.
    const bool assets = OAuthController::homeType == OAuthController::AST;
    const auto database = assets ? DB_TableBase_ast::I() : DB_TableBase_rsc::I();
    const int rows =
        assets ? database->GetItemsExecuteScalar<DB_Asset>() : database->GetItemsExecuteScalar<DB_Facility>();
    // A single row is enough to skip the first synchronisation.
    if (rows > 0 || Database::PreventSyncLoop)
        return;
    m_database = database;
    // Added before SyncAll() starts, so that early progress is shown too. percent is a fraction:
    // 0.256 is rounded to 26 and shown as "26%" after the text.
    m_listener = database->OnSyncProgress.add([this](DB_TableBase::InfoState, QString text, float percent) {
        Graphics::setText(SyncTXT, QString("%1 %2%").arg(text).arg(qRound(percent * 100)));
    });
    TaskHost::DoAndWait(database->SyncAll());
}

void HomeController::logout()
{
    PhotoFiles::clean(MainSetting::TempPath());
    OAuthController::Logout();
    Scenes::load("Login");
}
