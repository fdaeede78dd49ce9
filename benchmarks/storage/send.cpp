// Sending 30 patrol results over a slow line, on which each request takes a second. Changes by others are
// downloaded in between. Compared with a synchronisation without unsent records, and one second per result.
#include "Compare.h"

#include "core/settings/Deployment.h"
#include "core/tools/Debug2.h"
#include "core/tools/TaskHost.h"
#include "platform/Types.h"
#include "platform/data/WholeFile.h"
#include "platform/tree/Stage.h"
#include "practice/PracticeCompany.h"
#include "storage/queries/db_inter.h"
#include "storage/records/DB_Patrol_Check_Log.h"

#include <QEventLoop>
#include <QGuiApplication>
#include <QTemporaryDir>

static void signIn(const QString &code)
{
    QEventLoop loop;
    OAuthController::CheckLogin(code, {}, [&](bool success) {
        if (!success)
            qFatal("Nobody could sign in");
        loop.quit();
    });
    loop.exec();
    OAuthController::homeType = OAuthController::RSC;
}

static void synchronise()
{
    const auto database = DB_TableBase_rsc::I();
    QString last;
    const auto listener =
        database->OnSyncProgress.add([&](auto, const QString &text, float) { last = text; });
    QEventLoop loop;
    TaskHost::DoAndWait(database->SyncAll(), [&] { loop.quit(); });
    loop.exec();
    database->OnSyncProgress.remove(listener);
    if (last != "同步完成")
        qFatal("%s", qPrintable(last));
}

int main(int argc, char **argv)
{
    constexpr int results = 30;
    const QGuiApplication app(argc, argv);
    Debug2::DebugEnabled = false;
    registerPlatformTypes();
    const QTemporaryDir folder;
    PracticeCompany company;
    SettingFile::LocalDataPath = folder.path();
    WholeFile::write(folder.filePath("deployment.json"), company.deployment());
    Deployment::Load(folder.filePath("deployment.json"));
    signIn(company.codeFor("lin.shufen"));
    synchronise();

    company.misbehave({.delay = 1});
    const double plain = timed(synchronise, 1) + results;
    for (const auto &round : DB_TableBase_rsc::I()->GetItems<DB_Patrol_Check_Log>().mid(0, results)) {
        round->answers += ' ';
        db_inter::Save(*round);
    }
    const double ours = timed(synchronise, 1);
    company.behave();
    DB_TableBase_rsc::Close_DB_N();
    Stage::close();
    return report("send", ours, plain, 1.5);
}
