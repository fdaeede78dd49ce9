/*
 * Carries the viewer from opening a model to closing it. onCreate registers the scene as Instance,
 * and onStart runs begin(), which waits for the model and lets LoadStage build the helpers and
 * choose a first view. From then on m_logic points to the active view; before that it is null, so
 * frames and rescans do nothing while the model loads. onFrame steers and streams, then
 * onLateFrame places the marks for the resulting camera and stops the frames once nothing changes,
 * until Wake() starts them again. onDestroy detaches the callbacks held elsewhere before it
 * destroys what they use.
 */
#include "viewer/scene/ARSceneController.h"

#include "bimkit/detail/DetailPanelHelper.h"
#include "core/settings/MainSetting.h"
#include "core/signin/OAuthController.h"
#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "core/tools/GC.h"
#include "platform/device/Device.h"
#include "platform/rect/CanvasScaler.h"
#include "platform/time/Clock.h"
#include "platform/tree/Scenes.h"
#include "platform/tree/Stage.h"
#include "shell/home/ModelQuality.h"
#include "shell/start/WelcomeController.h"
#include "ui/notifications/UINotification.h"
#include "ui/scaling/IOSDevices.h"
#include "ui/widgets/MemoryPressure.h"
#include "ui/widgets/UILoadingPanel.h"
#include "ui/widgets/pointer/ClickEventHandler_Hellper.h"
#include "viewer/controls/Faded.h"
#include "viewer/scene/AR_Logic_3D.h"
#include "viewer/scene/AR_Logic_Plan.h"
#include "viewer/scene/CameraBackground.h"
#include "viewer/scene/ComponentMarks.h"
#include "viewer/scene/Highlights.h"
#include "viewer/scene/LeaderLine.h"
#include "viewer/scene/LeftMenu.h"
#include "viewer/store/ModelStore.h"
#include "viewer/store/OpenModel.h"

#include <QRegularExpression>
#include <QtMath>

using namespace ui_corvane;

static const QString name = "ARScene";

ARSceneController::ARSceneController() = default;
ARSceneController::~ARSceneController() = default;

void ARSceneController::GoToTessaroUI()
{
    Debug2::Log("返回2D");
    Scenes::unload(name);
}

void ARSceneController::onCreate()
{
    // Returning here leaves Instance unset, and onDestroy then skips its cleanup.
    if (!WelcomeController::Ran(this))
        return;
    Instance = this;
    ModelQuality::Apply(SettingFile::Setting<MainSetting>().threeDMode);
    ui_bim::INIT();
    Device::returnMemorySoon(false); // the painter allocates large blocks continuously
    listen(Device::onLowMemory(), [this] { RescanItems(); });
    listen(Device::onPause(), [this](bool) { Wake(); });
}

void ARSceneController::onStart() { start(begin()); }

Task ARSceneController::begin()
{
    UILoadingPanel::SetTextInfo(Translator::Translate("[[開始建立地圖]]"));
    co_await endOfFrame();
    co_await OpenModel(); // the previous visit may have just closed it
    m_store = ModelStore::MAP;
    // LoadStage dereferences the store and its floors, so without a model the scene closes before
    // anything is built.
    if (!ModelStore::HasModel()) {
        UILoadingPanel::KillSelf();
        GoToTessaroUI();
        co_return;
    }
    Debug2::LogFormat("Floors:{0}", {int(m_store->Floors.size())});
    LoadStage();
    IOSDevices::Redraw();
    UILoadingPanel::KillSelf(); // immediately, as the scene may close in the next frame
}

void ARSceneController::LoadStage()
{
    m_items = std::make_unique<SceneItems>(this, View(), *m_store);
    m_flight = std::make_unique<Flight>(node(), CAM());
    m_touches = std::make_unique<Touches>(MessageHintPanel);
    m_markers = std::make_unique<ComponentMarks>(*this);
    m_menu = std::make_unique<LeftMenu>(*this, m_menuPlace);
    m_leader = std::make_unique<LeaderLine>(m_line);
    m_camera = std::make_unique<CameraBackground>(*this, m_behind);
    m_items->OnWork.add([this] { Wake(); });
    m_items->OnOffline.add([] {
        UINotification::Show(
            Translator::Translate(OAuthController::FailureText("[[部分構件需要網路連線才能顯示]]")));
    });
    View()->OnForgotten = [this] { Wake(); };
    CAM().size = m_view->size();
    setFade();

    // The first ChangeMode() below reads _lastState and scans with m_floor; both are set here.
    restoreFloor();
    m_plan = std::make_unique<AR_Logic_Plan>(*this, *m_touches);
    m_3D = std::make_unique<AR_Logic_3D>(*this, *m_touches);
    connectControls();
    connectDetailPanel();
    if (Highlights::HighlightFacilitiesID2.isEmpty())
        ChangeMode(_lastState->DDD ? _3D : _2D);
    else
        showDots();
    Wake();
}

int ARSceneController::initialFloor() const
{
    // Matches a 1 followed by a character that isn't a digit: "1F" fits, "11F" and a bare "1"
    // don't. It is tried after the exact name of the default floor.
    static const QRegularExpression first("^1\\D");
    const auto &Floors = m_store->Floors;
    for (int floor = 1; floor < Floors.size(); ++floor) {
        if (Floors[floor].Name == m_store->DefaultFloor)
            return floor;
    }
    for (int floor = 1; floor < Floors.size(); ++floor) {
        if (first.match(Floors[floor].Name).hasMatch())
            return floor;
    }
    return 1; // the lowest floor
}

void ARSceneController::restoreFloor()
{
    // _lastState is static and outlives the scene, so a later visit resumes where the last one
    // ended. RemSz starts as half the longer side: a map of 60 by 40 gives 30.
    if (!_lastState) {
        const QVector3D size = m_store->MapMax - m_store->MapMin;
        _lastState = LastState{
            .campos = m_store->MapPosXZ, .floor = initialFloor(), .RemSz = std::max(size.x(), size.z()) / 2};
    }
    // The lower bound keeps index 0 from becoming the current floor, whatever was remembered.
    m_floor = std::clamp(_lastState->floor, 1, int(m_store->Floors.size()) - 1);
    _lastState->floor = m_floor;
    Carousel->SetFoorText(m_store->Floors[m_floor].Name);
    Carousel->SetSteps(nextFloor(true).has_value(), nextFloor(false).has_value());
}

void ARSceneController::onDestroy()
{
    // A scene that didn't register in onCreate has nothing to undo, and must not clear what the
    // registered one uses.
    if (!(Instance == this))
        return;
    if (!m_logic)
        UILoadingPanel::KillSelf(); // the scene was closed while it opened
    Instance = {};
    // Both callbacks capture this scene and use m_leader and m_markers, so they are cleared before
    // the helpers are destroyed.
    if (DetailPanelHelper *panel = DetailPanelHelper::Instance()) { // it may be destroyed later
        panel->EndGlow = {};
        panel->DrawLine = {};
    }
    ClickEventHandler_Hellper::OnPointerDown = {};
    ClickEventHandler_Hellper::OnPointerUp = {};
    Highlights::set({});
    Highlights::HighlightFacilitiesID2.clear();
    m_camera.reset();
    m_markers.reset();
    // The items were built on the store, so they go before the model is closed.
    m_items.reset();
    ModelStore::Close();
    Device::returnMemorySoon(true);
    Tovrin::Utility::SetMemoryPressured(0); // also frees unused memory
}

// The two views.

void ARSceneController::ChangeMode(ModeEnum Mode)
{
    // m_mode starts as _2D, so without the test of m_logic the first switch to the plan would pass
    // for a repeat and leave no active view.
    if (m_logic && m_mode == Mode)
        return;
    if (m_logic)
        m_logic->SwitchOut();
    m_markers->EndMove();
    m_mode = Mode;
    // m_logic only borrows the view, which m_plan or m_3D owns. The cast gives both branches a
    // common type.
    m_logic = Mode == _3D ? static_cast<I_AR_Logic *>(m_3D.get()) : m_plan.get();
    DB_v2Category::ChangeToMode(DB_v2Category::IFC_Category_Mode(Mode), m_store->Categories);
    // This has to follow ChangeToMode() and precede SwitchIn(): the scan inside the building
    // rejects a category that isn't Visible, and highlighted components should load whatever the
    // mode selects.
    for (const J_v2componets_min &component : std::as_const(Highlights::HighlightFacilities)) {
        DB_v2Category &category = *m_items->TypeOf(component.category);
        category.Visible = category.Fade = category.Clickable = true;
    }
    m_items->Remake();
    const bool inside = Mode == _3D;
    for (Node *control : {PosConDot->node(), ViewConDot->node(), m_zoom->node(), m_height->node()})
        showFaded(control, inside);
    Carousel->SetShowMiniMap(inside && Carousel->MiniMap_()->HasMap());
    m_camera->Stop();
    m_menu->Close();
    m_logic->SwitchIn();
    Wake();
}

void ARSceneController::RescanItems()
{
    if (m_logic)
        m_logic->ReScan();
}

void ARSceneController::RemakeAndRescanItems()
{
    m_items->Remake();
    RescanItems();
}

void ARSceneController::RecoverLater()
{
    // A running wait isn't restarted, so repeated calls can't postpone the recovery.
    if (!m_recovery.running())
        m_recovery = start(recover());
}

Task ARSceneController::recover()
{
    constexpr double rest = 10;
    // During this wait the scan inside the building removes components but loads none, because it
    // keeps the pressure at 1 or more.
    co_await seconds(rest);
    Tovrin::Utility::SetMemoryPressured(0);
    RescanItems();
}

// Frames.

void ARSceneController::Wake()
{
    m_woken = true;
    listenToFrames(true);
}

// The panel of a component is on another canvas with different units.
void ARSceneController::onRectChange()
{
    // The offsets are measured from the left and right edges of the root. With a root 1000 wide,
    // an area from 200 to 900 and a unit of 2, they become 100 and -50.
    const Node *root = Stage::root();
    const QRectF area = node()->mapRectToItem(root, node()->boundingRect());
    const double unit = m_details->parentNode()->component<CanvasScaler>()->pixelsPerUnit();
    m_details->setOffsetMin({area.left() / unit, 0});
    m_details->setOffsetMax({(area.right() - root->width()) / unit, 0});
    Wake();
}

void ARSceneController::onFrame()
{
    if (!m_logic)
        return;
    // Leaves before the view or the streaming works with damaged data.
    if (m_store->wasDamaged())
        return OnModelLost();
    // Both results are kept for onLateFrame, which decides whether another frame is needed.
    m_moving = m_logic->Update(Clock::delta());
    m_loading = m_items->advance();
}

void ARSceneController::onLateFrame()
{
    if (!m_logic)
        return;
    View()->scenery.camera.size = m_view->size();
    // Runs after onFrame has steered and before the view advances, so that the marks match the
    // picture.
    followCamera();
    View()->advance();
    // Wake() may have been called after the work of this frame.
    const bool woken = std::exchange(m_woken, false);
    if (!woken && !m_moving && !m_loading && !m_flight->CamIsFlying() && !View()->busy())
        listenToFrames(false);
}

// Moves the marks and controls that depend on the camera.
void ARSceneController::followCamera()
{
    // Marks can change while the camera rests, so they are placed before the early return.
    m_markers->Place(CAM());
    if (m_shown == CAM())
        return;
    m_shown = CAM();
    // Its horizontal part gives the direction even if the camera looks straight down.
    const QVector3D right = CAM().right();
    // A right vector of (1, 0, 0) gives 0 degrees and (0, 0, -1) gives 90. The carousel gets this
    // minus the rotation of north, the small map gets it unchanged.
    const double heading = qRadiansToDegrees(std::atan2(double(-right.z()), double(right.x())));
    Carousel->Point(heading - double(m_store->NorthRotation));
    Carousel->MiniMap_()->Follow({CAM().position.x(), CAM().position.z()}, heading);
    m_zoom->Follow(CAM().fieldOfView);
    m_height->Follow(MainSetting::ViewPointHeight);
    m_config->Follow(MainSetting::ViewPointHeight);
    m_leader->Place(CAM());
}

void ARSceneController::FlyToPos(QVector3D position, const QQuaternion &rotation, std::function<void()> done)
{
    CloseWindows();
    m_flight->FlyToPos(position, rotation, std::move(done));
    // Starts the frames; CamIsFlying() then keeps them going until the flight ends.
    Wake();
}
