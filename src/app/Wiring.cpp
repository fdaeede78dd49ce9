#include "app/Wiring.h"

#include "capture/CaptureTypes.h"
#include "core/settings/SettingFile.h"
#include "core/signin/OAuthController.h"
#include "core/texts/Translator.h"
#include "core/tools/TaskHost.h"
#include "facilities/FacilitiesRoom.h"
#include "maintenance/MaintenanceRoom.h"
#include "platform/device/Device.h"
#include "platform/device/System.h"
#include "platform/input/TextFocus.h"
#include "platform/time/Clock.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Templates.h"
#include "repair/RepairRoom.h"
#include "shell/home/HomeControllerRsc.h"
#include "shell/home/Notices.h"
#include "shell/messages/PushController.h"
#include "shell/messages/UIBell.h"
#include "shell/pages/OpenForms.h"
#include "stock/StockRoom.h"
#include "storage/SignInListener.h"
#include "storage/database/DatabaseTrouble.h"
#include "storage/outbox/WorkMessages.h"
#include "storage/sync/LoadingSignals.h"
#include "ui/notifications/UINotification.h"
#include "ui/widgets/MemoryPressure.h"
#include "ui/widgets/UILoadingPanel.h"
#include "ui/widgets/display/UIUserInfo.h"
#include "viewer/ViewerRoom.h"

#include <QFontMetrics>
#include <QGuiApplication>
#include <QTimer>

namespace {

// Saves settings at most a second after they were changed. Each change is followed by a frame.
void saveSettings()
{
    constexpr int interval = 1000;
    auto *timer = new QTimer(QCoreApplication::instance());
    timer->setSingleShot(true);
    timer->callOnTimeout(SettingFile::SaveChanges);
    Clock::frameEnded().add([timer] {
        if (!timer->isActive())
            timer->start(interval);
    });
}

void closeApp()
{
    SettingFile::SaveChanges();     // now, because at the end of a session the user may not answer
    TextFocus::follow(nullptr, {}); // the form gets the word that is being composed
    OAuthController::FindText([] { OpenForms::leave([] { QCoreApplication::exit(); }); });
}

void connectDevice()
{
    MB *host = TaskHost::Instance();
    Device::onPause().add([host](bool paused) { host->_Pause.raise(paused); });
    Device::onQuit().add([host] { host->_Quit.raise(); });
    Device::onLowMemory().add(Tovrin::Utility::OnLowMemory);
    Device::onNoProgram().add(
        [] { UINotification::Show(Translator::Translate("[[找不到可以開啟的應用程式]]")); });
    Stage::onClose().add(closeApp);
    saveSettings();
    // Connecting to D-Bus would delay the first frame.
    QTimer::singleShot(1000, QCoreApplication::instance(), System::listen);
}

void connectLoadingPanel()
{
    LoadingSignals::shown.add(UILoadingPanel::SetTextInfo);
    LoadingSignals::leavable.add(UILoadingPanel::AddListenerClosed);
    LoadingSignals::progress.add([](const QString &text, float Percent01) {
        UILoadingPanel::SetTextInfo(text);
        UILoadingPanel::SetPercent01(Percent01);
    });
    LoadingSignals::closed.add([] { UILoadingPanel::KillSelf(); });
    LoadingSignals::failed.add(UINotification::Show);
}

} // namespace

// All pages need the font and Qt's modules for templates, and both take long to load.
static void loadInParallel()
{
    Templates::prepare("Multiresolution/Simulator"); // in another thread
    QFontMetrics(QGuiApplication::font()).horizontalAdvance("字");
}

void Wiring::connect()
{
    registerCaptureTypes();
    enterCapture();
    enterRepair();
    enterMaintenance();
    enterFacilities();
    enterStock();
    enterViewer();
    connectDevice();
    listenToSignIn();
    HomeControllerRsc::ListenToSignIn();
    OAuthController::hasInput = OpenForms::isAnyFilled;
    connectLoadingPanel();
    WorkMessages::arrived.add(UINotification::Keep);
    Notices::Listen();
    DatabaseTrouble::occurred.add(UINotification::Show);
    PushController::Listen();
    UIUserInfo::BellMade.add([](Node *bell) { bell->add<UIBell>(); });
    loadInParallel();
}
