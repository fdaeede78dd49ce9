// From the start of the process to the first frame of a home with 20,000 facilities, without splash, swipe
// and network, against a process that shows a window with a text.
#include "Compare.h"
#include "FirstFrame.h"
#include "storage/Building.h"

#include "core/settings/MainSetting.h"
#include "core/signin/OAuthController.h"
#include "core/tools/Debug2.h"
#include "platform/data/WholeFile.h"
#include "storage/database/DB_SyncMark.h"

#include <QGuiApplication>
#include <QProcess>

namespace {

constexpr int rounds = 25;

void prepare(const QString &folder)
{
    Debug2::DebugEnabled = false;
    SettingFile::LocalDataPath = folder;
    OAuthController::homeType = OAuthController::RSC;
    WholeFile::write(folder + "/deployment.json", R"({"portal": "http://127.0.0.1:9/"})"); // no server
    J_User::J_softwares software{.code = "dorel", .software_functions = {{}}};
    *software.software_functions << J_User::J_softwares::J_software_functions{.action = "equip", .enable = 1};
    auto &setting = OAuthController::UserSettingInstance();
    setting.User.account = "somebody";
    setting.User.buildings = {{{.building_id = 27, .softwares = {{software}}}}};
    setting.RSC_COMs.insert(27, "翠堤天廈");
    setting.COMID = 27;
    setting.Save();
    SettingFile::Setting<MainSetting>().Save();

    Building(5).addFacilities();
    // Like after a synchronisation, so that the home scene doesn't offer one.
    DB_SyncMark mark;
    mark.Table = "DB_Facility";
    DB_TableBase_rsc::I()->connection().InsertOrReplace(mark);
    DB_TableBase_rsc::I()->Execute({"pragma user_version = 1"});
    DB_TableBase_rsc::Close_DB_N();
}

// The shortest time in seconds, because other programs can only increase it.
double firstFrame(const QString &program, const QStringList &arguments = {})
{
    QProcess process;
    process.setProcessChannelMode(QProcess::ForwardedErrorChannel);
    const double begin = sharedTime();
    process.start(QCoreApplication::applicationDirPath() + "/app-" + program, arguments);
    process.waitForFinished();
    const QByteArray last = process.readAll().trimmed().split('\n').last();
    if (process.exitCode() != 0 || last.isEmpty())
        qFatal("%s has shown nothing", qPrintable(program));
    return last.toDouble() - begin;
}

} // namespace

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    const QTemporaryDir folder;
    prepare(folder.path());
    double home = 1e9, plain = 1e9;
    for (int round = 0; round < rounds; ++round) {
        plain = std::min(plain, firstFrame("start_plain"));
        home = std::min(home, firstFrame("start_home", {folder.path()}));
    }
    return report("start", home, plain, 2.5);
}
