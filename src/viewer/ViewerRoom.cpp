/*
 * Connects the 3D viewer with the rest of the app. enterViewer registers the types and the
 * inspector's request, then fills the slots of the menu, the table of regions and the record
 * views, through which control later comes back into the viewer. connectLife follows sign-in,
 * model and scene signals to keep PageBIM::IsOpen and the remembered _lastState up to date. Its
 * handlers are added rather than assigned, so a second call would make them run twice.
 */
#include "viewer/ViewerRoom.h"

#include "core/signin/SignInSignals.h"
#include "core/tools/TaskHost.h"
#include "platform/device/GraphicsDriver.h"
#include "platform/input/Pointer.h"
#include "platform/tree/Scenes.h"
#include "shell/home/UIMenu.h"
#include "shell/pages/RegionTable.h"
#include "shell/views/RecordViews.h"
#include "ui/scaling/IOSDevices.h"
#include "viewer/Inspection.h"
#include "viewer/PageBIM.h"
#include "viewer/ViewerTypes.h"
#include "viewer/offer/ModelOffer.h"
#include "viewer/scene/ARSceneController.h"
#include "viewer/store/ModelStore.h"
#include "viewer/store/StoreSignals.h"

static void connectLife()
{
    const auto forget = [] { ARSceneController::_lastState.reset(); };
    SignInSignals::communityChanged.add(forget);
    SignInSignals::loggedOut.add(forget);
    ModelDBProcessor_V2::OnSyncProgress.add([=](DB_TableBase::InfoState state, const QString &, float) {
        // While the viewer is open the state is kept, even if a sync succeeds.
        if (state == DB_TableBase::InfoState::Success && !PageBIM::IsOpen)
            forget(); // the new model may have fewer floors
    });
    ModelDBProcessor_V2::OnSyncProgress.add(ModelOffer::Follow);
    RegionTable::Chosen.add([](RegionEnum_all region) {
        if (region != RegionEnum_all::BIM)
            PageBIM::Leave();
    });
    ARSceneController::OnModelLost = PageBIM::StartAgain;
    // Looks at the loaded scenes and not at the name passed in: a scene loaded above ARScene
    // leaves the flag true, one that replaced it makes it false.
    Scenes::onLoaded().add([](const QString &) { PageBIM::IsOpen = Scenes::loaded().contains("ARScene"); });
    Scenes::onUnloaded().add([](const QString &scene) { // also after another scene has replaced all
        if (scene != "ARScene")
            return;
        // Needed besides PageBIM::Leave, because the scene can also close without it, as in
        // PageBIM::StartAgain.
        PageBIM::IsOpen = false;
        IOSDevices::SetOrientation(OrientationEnum::Portrait);
        Pointer::setMultiTouch(false);
    });
}

void enterViewer()
{
    registerViewerTypes();
    enterInspection();
    listenForModel();
    connectLife();
    // Only the download depends on the graphics. Clearing is offered in either case, so a model
    // that is already stored can still be removed.
    if (GraphicsDriver::canDrawBuildings())
        UIMenu::DownloadBIM = [] { TaskHost::Instance()->start(ModelOffer::DownloadBIM()); };
    UIMenu::ClearBIM = ModelOffer::ClearBIM;
    RegionTable::Entries[RegionEnum_all::BIM] = {.Page = [](Node *tab) { tab->add<PageBIM>(); }};
    RecordViews::InModel = ModelStore::ExamGuid;
    RecordViews::ShowInModel = PageBIM::JumpTo;
}
