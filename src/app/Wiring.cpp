#include "Wiring.h"

#include "LoadingSignals.h"
#include "ShellTypes.h"
#include "SignInListener.h"
#include "TaskHost.h"
#include "device/Device.h"
#include "messages/PushController.h"
#include "messages/UIBell.h"
#include "widgets/MemoryPressure.h"
#include "widgets/UILoadingPanel.h"
#include "widgets/display/UIUserInfo.h"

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
    LoadingSignals::progress.add(
        [](DB_TableBase::InfoState, const QString &text, float) { UILoadingPanel::SetTextInfo(text); });
    LoadingSignals::closed.add([] { UILoadingPanel::KillSelf(); });
}

} // namespace

void Wiring::connect()
{
    registerShellTypes();
    connectDevice();
    listenToSignIn();
    connectLoadingPanel();
    PushController::Listen();
    UIUserInfo::BellMade.add([](Node *bell) { bell->add<UIBell>(); });
}
