// For "start": the app, which opens its home at once.
#include "Debug2.h"
#include "FirstFrame.h"
#include "WelcomeController.h"
#include "Wiring.h"
#include "device/Device.h"
#include "scaling/Simulator.h"
#include "settings/Deployment.h"
#include "settings/MainSetting.h"
#include "signin/OAuthController.h"
#include "texts/Translator.h"
#include "tree/Scenes.h"
#include "tree/Stage.h"
#include "web/WebView.h"

#include <QFont>
#include <QGuiApplication>

int main(int argc, char **argv)
{
    Debug2::DebugEnabled = false;
    Device::returnMemorySoon();
    SettingFile::LocalDataPath = argv[1];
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
    endWithFirstFrame(Stage::window(), [] { return Scenes::active() == "Home"; });
    Stage::open();
    return QGuiApplication::exec();
}
