/*
 * Connects touches, controls and the panel of a component to the viewer. Pointer and wheel events
 * are just recorded in m_touches, and the active view takes them in its next update, so each
 * handler also wakes the frames or the input would wait. The end of a touch is examined here at
 * once: inside the building it can pick or place a component, in the plan it can send the figure
 * back. The callbacks capture this scene, and onDestroy clears those held in static members.
 */
#include "viewer/scene/ARSceneController.h"

#include "bimkit/detail/DetailPanelHelper.h"
#include "core/settings/MainSetting.h"
#include "platform/device/Screen.h"
#include "ui/widgets/pointer/ClickEventHandler.h"
#include "ui/widgets/pointer/ClickEventHandler_Hellper.h"
#include "viewer/scene/AR_Logic_3D.h"
#include "viewer/scene/AR_Logic_Plan.h"
#include "viewer/scene/CameraBackground.h"
#include "viewer/scene/ComponentMarks.h"
#include "viewer/scene/LeaderLine.h"
#include "viewer/scene/LeftMenu.h"
#include "viewer/store/J_Extensions.h"
#include "viewer/store/ModelDBProcessor_V2.h"

using namespace ui_corvane;

void ARSceneController::connectControls()
{
    const auto down = [this](const PointerEvent &event) {
        m_touches->down(event);
        Wake();
    };
    listen(ClickEventHandler::PointerDownEvent, down);
    listen(ClickEventHandler::PointerMoveEvent, [this](const PointerEvent &event) {
        m_touches->move(event);
        Wake();
    });
    listen(ClickEventHandler::PointerUpEvent,
           [this](const PointerEvent &event) { OnPClickNothingPointerUp(event); });
    listen(ClickEventHandler::WheelEvent, [this](double notches) {
        m_touches->turnWheel(notches);
        Wake();
    });
    // Touches that start on a control are recorded the same way, but their end clears the record
    // and so can't count as a tap.
    ClickEventHandler_Hellper::OnPointerDown = down;
    ClickEventHandler_Hellper::OnPointerUp = [this] { m_touches->clear(); };

    for (ControlDot *stick : {PosConDot, ViewConDot})
        stick->OnHeld = [this] { Wake(); };
    m_zoom->OnZoom = [this](float FieldOfView) {
        CAM().fieldOfView = FieldOfView;
        Wake();
    };
    const auto chooseHeight = [this](float Height) {
        AR_Logic_3D::KeepHeight();
        MainSetting::ViewPointHeight = Height;
        // Has to follow the assignment, because it computes the camera position from
        // ViewPointHeight.
        ReposHeight();
    };
    m_height->OnHeight = chooseHeight;
    m_config->OnDistance = [this] { RescanItems(); };
    m_config->OnFade = [this] { setFade(); };
    m_config->OnHeight = chooseHeight;
    SMan->OnGoingIn = [this](int Direction) { GoingIn(Direction); };
    SMan->OnPinned = [this](bool Pinned) {
        _lastState->SManPinned = Pinned;
        // The place is stored in the building, not on the screen, so it survives moves of the
        // plan. Unpinning leaves the old one.
        if (Pinned)
            _lastState->SManPos = CAM().through(SMan->Feet()).from;
        Wake();
    };
    Carousel->OnPlan = [this] { On2DClick(); };
    Carousel->OnFloor = [this] { m_menu->ForUI_FloorSelector(); };
    Carousel->OnStep = [this](bool up) { stepFloor(up); };
    m_cameraButton->onClick.add([this] {
        if (m_mode == _3D)
            m_camera->SwitchOver();
    });
    m_lastPlace->onClick.add([this] { OnPosClick(); });
    m_settings->onClick.add([this] {
        CloseWindows(); // there is only room for one panel
        m_config->SetShown(!m_config->Shown());
    });
}

void ARSceneController::connectDetailPanel()
{
    DetailPanelHelper *panel = DetailPanelHelper::Instance();
    panel->FillProps = [this](DetailPanelHelper::Part component) {
        // The counterpart of the settings button, which closes this panel before it shows its own.
        m_config->SetShown(false);
        return J_Extensions::FillPropsTask(component);
    };
    panel->EndGlow = [this](const QString &guid) {
        m_leader->Hide();
        m_markers->EndGlow(guid);
    };
    panel->DrawLine = [this](QVector3D HotSpot, Node *MpPoint) {
        m_leader->Draw(HotSpot, MpPoint);
        // followCamera() skips the line while the camera rests, so it is placed here once.
        m_leader->Place(CAM());
        turnBeside(HotSpot, MpPoint);
    };
}

// If the panel would cover the component, turns the camera until the component is in the middle of the free
// part.
void ARSceneController::turnBeside(QVector3D HotSpot, const Node *Panel)
{
    // A copy, so the visible camera doesn't jump and the flight can start from where it is.
    ViewCamera aim = CAM();
    const double edge = Panel->mapToItem(View(), QPointF()).x();
    // For a panel that starts at x = 1000, a component left of 900 needs no turn, while one at 950
    // is brought to 500. The plan can't be turned this way.
    if (aim.orthographic || aim.shown(HotSpot).point.x() < edge * 0.9)
        return;
    aim.turnUntil(HotSpot, edge / 2);
    m_flight->FlyToPos(aim.position, aim.rotation); // doesn't close the panel
    Wake();
}

QImage ARSceneController::TakeSnapshot() const { return m_camera->TakeSnapshot(); }

void ARSceneController::CloseWindows()
{
    ui_panel *panel = DetailPanelHelper::MyDetailPanel();
    // A panel that is already fading or gone isn't told to fade again.
    if (panel && panel->Fade != FADE::FadeOutDone && panel->Fade != FADE::FadeOut)
        panel->FadeOut();
}

void ARSceneController::setFade()
{
    constexpr float width = 2; // metres over which hidden services fade out
    Scenery &scenery = View()->scenery;
    scenery.fadeFrom = SettingFile::Setting<MainSetting>().MEPFadeDistance;
    // With a distance of 5, the fade runs from 5 to 7.
    scenery.fadeTo = scenery.fadeFrom + width;
    Wake();
}

void ARSceneController::OnPClickNothingPointerUp(const PointerEvent &event)
{
    constexpr double still = 10 / 3.0, brief = 0.2; // limits of a tap in points and seconds
    // Called before any test, because it also ends the touch in the record.
    const auto ended = m_touches->up(event);
    if (!ended || !ended->isAlone) // a finger that was part of a pinch doesn't tap
        return;
    // Inside, the distance decides, so a long press without movement still picks; in the plan, the
    // duration does. With a Screen::point() of 3 the limit is 10.
    if (m_mode == _3D && ended->moved() < still * Screen::point())
        pick(ended->PosN);
    else if (m_mode == _2D && ended->Time() <= brief)
        SMan->BackToBox();
    Wake();
}

void ARSceneController::pick(QPointF point)
{
    constexpr float length = 100, beside = 0.1f; // metres
    const ViewCamera::Ray ray = CAM().through(point);
    const bool isMoving = !MoveObjectLocked.isEmpty(); // while a component is being moved, any hit counts
    Model::Hit hit = View()->model.pick(ray.from, ray.along, length, 0, !isMoving);
    // A second, wider ray helps with thin components. It comes after the exact one so that it
    // can't override a direct hit.
    if (!hit)
        hit = View()->model.pick(ray.from, ray.along, length, beside, !isMoving);
    if (!hit)
        return;
    const QVector3D place = ray.from + ray.along * hit.distance;
    if (ModuleLoader *moved = Moved())
        moved->Move(place - moved->myIFCInfo.Position(), moved->turned());
    else if (ModuleLoader *picked = m_items->Find(hit.slot))
        m_markers->Pick(*picked, hit.slot, place);
}

void ARSceneController::On2DClick()
{
    m_markers->Unpick();
    ChangeMode(_2D);
}
