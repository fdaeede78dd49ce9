// For "start": the app, which opens its home scene immediately.
#include "FirstFrame.h"
#include "app/Wiring.h"
#include "core/settings/Deployment.h"
#include "core/settings/MainSetting.h"
#include "core/signin/OAuthController.h"
#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "platform/device/Device.h"
#include "platform/tree/Scenes.h"
#include "platform/tree/Stage.h"
#include "platform/web/WebView.h"
#include "shell/start/WelcomeController.h"
#include "ui/scaling/Simulator.h"

#include <QFont>
#include <QGuiApplication>

int main(int argc, char **argv)
{
    if (argc < 2) {
        std::puts("This program is started by app-start.");
        return 0;
    }
    Debug2::DebugEnabled = false;
    Device::returnMemorySoon();
    // The folder comes from app-start, which has saved the user, the community and deployment.json
    // in it. It has to be set first, because the next calls build their paths from it.
    SettingFile::LocalDataPath = argv[1];
    // A null string means that the deployment was loaded; otherwise the text of the problem ends
    // the process.
    if (const QString problem = Deployment::Load(SettingFile::LocalDataPath + "/deployment.json");
        !problem.isNull())
        qFatal("%s", qPrintable(problem));
    WebView::prepare(SettingFile::LocalDataPath + "/web");
    const QGuiApplication app(argc, argv);
    QGuiApplication::setFont(QFont("Noto Sans CJK TC"));
    Wiring::connect();

    WelcomeController::INIT = true;
    Simulator::INIT(OrientationEnum::Portrait);
    Translator::SetLang(SettingFile::Setting<MainSetting>().Lex);
    OAuthController::homeType = OAuthController::RSC;
    OAuthController::LoadSceneAuto();
    // Connected before the stage opens, so that no frame is missed. Frames of other scenes pass
    // without effect; the first one that is synchronised while "Home" is active ends the process.
    endWithFirstFrame(Stage::window(), [] { return Scenes::active() == "Home"; });
    Stage::open();
    return QGuiApplication::exec();
}
