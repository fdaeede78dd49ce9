/*
 * Opens the 3D viewer when its region is selected and closes it when another one is. GoToBIM
 * starts the coroutine open, which looks for a model, offers a download if there is none, and
 * loads the scene above the others. s_opening remembers the page that started last, so that the
 * static functions can reach its task.
 */
#include "viewer/PageBIM.h"

#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "platform/device/GraphicsDriver.h"
#include "platform/tree/Scenes.h"
#include "shell/pages/RegionTable.h"
#include "ui/notifications/UINotification.h"
#include "ui/scaling/IOSDevices.h"
#include "ui/widgets/UILoadingPanel.h"
#include "viewer/offer/ModelOffer.h"
#include "viewer/scene/ARSceneController.h"
#include "viewer/scene/DontDestroyController.h"
#include "viewer/store/ModelStore.h"
#include "viewer/store/OpenModel.h"

void PageBIM::INIT()
{
    PageStandIn::INIT();
    Tell({}); // shows nothing until it is known whether there is a model
    Target().StatusGroup->SetVisible_MenuBTN(false);
    GoToBIM();
}

void PageBIM::GoToBIM()
{
    Debug2::Log("go to BIM");
    if (!GraphicsDriver::canDrawBuildings())
        return Tell("[[此裝置的繪圖功能無法顯示3D建築]]");
    DontDestroyController::Prepare();
    // m_opening covers the time until the scene is requested, IsOpen the time after it. Together
    // they keep a second opening out.
    if (IsOpen || m_opening.running())
        return;
    s_opening = this;
    m_opening = start(open());
}

Task PageBIM::open()
{
    co_await OpenModel();
    if (!ModelStore::HasModel()) {
        ModelStore::Close();
        const ModelOffer::Answer answer = co_await ModelOffer::ask(false);
        Tell(ModelOffer::Text(answer));
        // These two answers end here with their text on the page. Others go on to the second
        // OpenModel, after a download if the offer was accepted.
        if (answer == ModelOffer::NoConnection || answer == ModelOffer::NoModel)
            co_return;
        const std::function<void()> nothing;
        bool stays = true;
        if (answer == ModelOffer::Accepted)
            stays = co_await ModelOffer::download(false, nothing);
        if (!stays)
            co_return;
        co_await OpenModel();
    }
    if (ModelStore::HasModel()) {
        // Set before the scene is there, because this task ends now and no longer holds back
        // another GoToBIM.
        IsOpen = true;
        Scenes::loadAdditively("ARScene");
        co_return;
    }
    ModelStore::Close();
    Debug2::LogWarning("載入樓層失敗");
    UINotification::Show(Translator::Translate("[[請下載3D圖資]]"));
}

Task PageBIM::openAgain()
{
    // The unloading of the old scene clears IsOpen. If the new one were requested earlier, that
    // would clear its flag instead.
    while (IsOpen)
        co_await nextFrame();
    co_await open();
}

void PageBIM::StartAgain()
{
    ARSceneController::GoToTessaroUI();
    // Starts the task directly, since GoToBIM would return while IsOpen is still true.
    if (s_opening)
        s_opening->m_opening = s_opening->start(s_opening->openAgain());
}

void PageBIM::JumpTo(const QString &GUID)
{
    Debug2::Log("進入3D瀏覽 guid:" + GUID);
    // The component is handed over first, because selecting the tab can already open the viewer.
    ARSceneController::ShowDots({GUID});
    RegionTable::SelectTab(RegionEnum_all::BIM);
}

void PageBIM::Leave()
{
    // A task left running would load the scene above the next region. Once stopped it can't clean
    // up any more, so the loading panel is removed here.
    if (s_opening && s_opening->m_opening.running()) {
        s_opening->m_opening.stop();
        s_opening->m_opening = {};
        UILoadingPanel::KillSelf();
    }
    IsOpen = false;
    ARSceneController::GoToTessaroUI();
    // The scene closes with the next frame. The lists of the next region count their rows before that.
    IOSDevices::SetOrientation(OrientationEnum::Portrait);
}
