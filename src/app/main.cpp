/*
 * Reads the options, opens the data folder and runs the app until its event loop ends. The order
 * in run() matters, because some settings must be made before the application object exists and
 * others need that object. Wrong options end the start with a message on stderr and code 2, while
 * a missing deployment or a folder that can't be written is explained in a window.
 */
#include "app/SingleApp.h"
#include "app/Wiring.h"
#include "core/settings/Deployment.h"
#include "core/settings/SettingFile.h"
#include "platform/data/PrivateFolder.h"
#include "platform/device/CommandLine.h"
#include "platform/device/Device.h"
#include "platform/device/GraphicsDriver.h"
#include "platform/device/Screen.h"
#include "platform/inspector/Inspector.h"
#include "platform/tree/Scenes.h"
#include "platform/tree/Stage.h"
#include "platform/web/WebView.h"
#include "shell/start/WelcomeController.h"

#include <QDir>
#include <QFont>
#include <QGuiApplication>
#include <QQuickWindow>
#include <QStandardPaths>

#include <cstdio>
#include <cstdlib>

namespace {

constexpr int badStart = 2;

int refuse(const QString &why)
{
    std::fprintf(stderr, "%s\n", qUtf8Printable(why));
    return badStart;
}

// The file of the user, or else that of the administrator.
QString usualDeployment()
{
    constexpr auto place = QStandardPaths::AppConfigLocation;
    // The search begins with the user's folder. If no file is found, the last place in the list
    // still gives a path that can be named in a message.
    const QString found = QStandardPaths::locate(place, "deployment.json");
    return found.isEmpty() ? QStandardPaths::standardLocations(place).last() + "/deployment.json" : found;
}

// Whether this start opens a window, either with the app or with the reason why it can't be used.
bool opensWindow(const QString &deploymentProblem, bool canSave)
{
    const QString &folder = SettingFile::LocalDataPath;
    // A null text means that there is no problem. The folder is claimed only if both checks pass,
    // as a start that just shows a reason doesn't use it.
    if (!deploymentProblem.isNull())
        WelcomeController::Refuse(
            {"[[尚未設定]]",
             "[[這台裝置找不到可用的公司設定檔，請聯絡貴公司的系統管理者。]]\n\n" + deploymentProblem});
    else if (!canSave)
        WelcomeController::Refuse(
            {"[[無法儲存資料]]", "[[Caretaker無法寫入這個資料夾，請聯絡貴公司的系統管理者。]]\n\n" + folder});
    else
        return SingleApp::claim(folder);
    return true;
}

int run(int argc, char **argv)
{
    Device::returnMemorySoon();
    QGuiApplication::setApplicationName("caretaker");
    QGuiApplication::setApplicationDisplayName("Caretaker");
    QGuiApplication::setApplicationVersion(CARETAKER_VERSION);

    QCommandLineParser options;
    options.setApplicationDescription(
        "Manages the repairs, maintenance, stocktaking and equipment of buildings.");
    options.addHelpOption();
    options.addVersionOption();
    options.addOptions({
        {"deployment", "JSON file with server addresses and client settings.", "file", usualDeployment()},
        {"data", "Folder for settings and records.", "folder",
         QStandardPaths::writableLocation(QStandardPaths::AppDataLocation)},
        {"screen",
         "Size and resolution of a simulated screen. By default, the app fills the real screen of a phone "
         "or tablet, and simulates 1125x2436@458 elsewhere.",
         "WIDTHxHEIGHT@DPI"},
    });
#ifdef CARETAKER_DEVELOPMENT
    options.addOption({"inspect", "Opens the inspector at this path.", "socket"});
#endif
    readOptions(options, argc, argv);

    const QString deploymentProblem = Deployment::Load(options.value("deployment"));
    // Only a file given on the command line ends the start here. A problem with the usual file is
    // kept for opensWindow(), since someone who starts the app from an icon sees no stderr.
    if (!deploymentProblem.isNull() && options.isSet("deployment"))
        return refuse(deploymentProblem);
    if (options.isSet("screen") && !Screen::describe(options.value("screen")))
        return refuse("--screen: " + options.value("screen") + " isn't like 1125x2436@458");
    SettingFile::LocalDataPath = QDir(options.value("data")).absolutePath();
    // The result is kept until a window can show it.
    const bool canSave = PrivateFolder::open(SettingFile::LocalDataPath);

    // Qt wants the graphics API to be chosen before the first window is created.
    QQuickWindow::setGraphicsApi(QSGRendererInterface::OpenGL); // the 3D view needs OpenGL
    WebView::prepare(SettingFile::LocalDataPath + "/web");
    QGuiApplication app(argc, argv);
    // False means that another process already has this folder and has come to the front, so this
    // is a normal end.
    if (!opensWindow(deploymentProblem, canSave))
        return 0;
    GraphicsDriver::choose();
    // Wiring::connect() measures text with this font, so it must be set before.
    app.setFont(QFont("Noto Sans CJK TC"));
    Wiring::connect();
    Scenes::load("Welcome");
    // With --screen, even a phone or tablet gets the simulated screen.
    Stage::open(Screen::isHandheld() && !options.isSet("screen") ? Stage::WholeScreen : Stage::Desktop);
#ifdef CARETAKER_DEVELOPMENT
    if (options.isSet("inspect") && !Inspector::open(options.value("inspect")))
        return refuse(options.value("inspect") + ": can't open the inspector at this path");
#endif

    const int result = app.exec();
    Stage::close();
    return result;
}

} // namespace

int main(int argc, char **argv)
{
    // run() is a function of its own so that its local objects, among them the application, are
    // destroyed before _Exit(), which skips the destructors of static objects.
    const int result = run(argc, argv);
    // Everything has been saved. Threads that still look up the name of a server use static objects, so these
    // must not be destroyed.
    std::_Exit(result);
}
