#include "app/Wiring.h"

#include "capture/CaptureTypes.h"
#include "core/tools/TaskHost.h"
#include "facilities/FacilitiesRoom.h"
#include "maintenance/MaintenanceRoom.h"
#include "platform/device/Device.h"
#include "platform/tree/Templates.h"
#include "repair/RepairRoom.h"
#include "shell/home/HomeControllerRsc.h"
#include "shell/home/Notices.h"
#include "shell/messages/PushController.h"
#include "shell/messages/UIBell.h"
#include "stock/StockRoom.h"
#include "storage/SignInListener.h"
#include "storage/database/DatabaseTrouble.h"
#include "storage/outbox/Colleagues.h"
#include "storage/sync/LoadingSignals.h"
#include "ui/notifications/UINotification.h"
#include "ui/widgets/MemoryPressure.h"
#include "ui/widgets/UILoadingPanel.h"
#include "ui/widgets/display/UIUserInfo.h"
#include "viewer/ViewerRoom.h"

#include <QFontMetrics>
#include <QGuiApplication>

namespace {

void connectDevice()
{
    MB *host = TaskHost::Instance();
    Device::onPause().add([host](bool paused) { host->_Pause.raise(paused); });
    Device::onQuit().add([host] { host->_Quit.raise(); });
    Device::onLowMemory().add(Tovrin::Utility::OnLowMemory);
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
    connectLoadingPanel();
    Colleagues::told.add(UINotification::Keep);
    Notices::Listen();
    DatabaseTrouble::told.add(UINotification::Show);
    PushController::Listen();
    UIUserInfo::BellMade.add([](Node *bell) { bell->add<UIBell>(); });
    loadInParallel();
}
