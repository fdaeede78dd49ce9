/*
 * Builds a cube of coloured blocks that the user can look round in, zoom and tap. The touch
 * handlers mostly collect input in m_touches and call wake(); the next frame turns it into camera
 * movement, places the marks and advances the view. Buttons and taps move the camera by a turn or
 * a flight. Frames stop when neither a flight nor the view is busy, so code that changes the
 * camera has to call wake().
 */
#include "gallery/pages/TestSpaceCreater.h"

#include "core/meshes/MeshShapes.h"
#include "core/settings/MainSetting.h"
#include "platform/device/Screen.h"
#include "platform/input/Pointer.h"
#include "platform/tree/Tweens.h"
#include "ui/helpers/ColorRainbow.h"
#include "ui/widgets/pointer/ClickEventHandler.h"
#include "viewer/controls/ZoomPanel2.h"
#include "viewer/scene/LeaderLine.h"

#include <QtMath>

static constexpr int SizeOfArea = 10;    // blocks from the middle to each side
static constexpr float SpaceBetween = 1; // metres
static const QVector3D corner = QVector3D(1, 1, 1) * SizeOfArea * SpaceBetween; // position of the white block

void TestSpaceCreater::onCreate()
{
    build();
    // The flight and the touches are made before takeTouches() adds the handlers that use them.
    m_flight.emplace(node(), camera());
    m_touches.emplace(node());
    view().scenery.background = QColor("#DCE8F2");
    view().OnForgotten = [this] { wake(); };
    camera().orthographicSize = 10; // the size at which marks aren't scaled
    m_black->Target = -corner;
    m_black->SetMainColor(ColorRainbow::Color(ColorToolEnum::PrimaryColor));
    m_black->SetContent("黑");
    m_white->Target = m_electron->Target = corner;
    m_white->SetContent("白");
    takeTouches();
}

void TestSpaceCreater::build()
{
    // One mesh is shared by all 21 * 21 * 21 = 9261 blocks.
    const auto block = std::make_shared<const Mesh>(Tovrin::Utility::Box(QVector3D(1, 1, 1) * 0.4f));
    // Maps a place from -10 to 10 onto 0 to 255. The factor is 255 / 20 = 12.75, so -10 gives 0, 0
    // gives 127.5, rounded to 128, and 10 gives 255. That makes one corner black and the opposite
    // one white.
    const auto shade = [](int place) {
        return int(std::lrint(255.0 / (2 * SizeOfArea) * (place + SizeOfArea)));
    };
    for (int i = -SizeOfArea; i <= SizeOfArea; ++i) {
        for (int j = -SizeOfArea; j <= SizeOfArea; ++j) {
            for (int k = -SizeOfArea; k <= SizeOfArea; ++k) {
                QMatrix4x4 place;
                place.translate(QVector3D(float(i), float(j), float(k)) * SpaceBetween);
                const QRgb color = qRgb(shade(i), shade(j), shade(k));
                view().model.add({.mesh = block, .place = place, .color = color, .pickable = true});
            }
        }
    }
}

void TestSpaceCreater::takeTouches()
{
    Pointer::setMultiTouch(true); // two fingers zoom
    listen(ClickEventHandler::PointerDownEvent,
           [this](const PointerEvent &event) { m_touches->down(event); });
    listen(ClickEventHandler::PointerMoveEvent, [this](const PointerEvent &event) {
        m_touches->move(event);
        wake();
    });
    listen(ClickEventHandler::PointerUpEvent, [this](const PointerEvent &event) {
        // A touch that moved less than this is a tap, a longer one was a drag. Screen::point()
        // turns points into the unit of moved(), and up() may return nothing, hence the first
        // test.
        constexpr double still = 3; // points
        const auto ended = m_touches->up(event);
        if (ended && ended->moved() < still * Screen::point())
            tap(ended->PosN);
    });
    listen(ClickEventHandler::WheelEvent, [this](double notches) {
        m_touches->turnWheel(notches);
        wake();
    });
    m_zoom->OnZoom = [this](float FieldOfView) {
        camera().fieldOfView = FieldOfView;
        wake();
    };
    m_turn->onClick.add([this] { turnRound(); });
    m_whole->onClick.add([this] { showWhole(); });
}

// Takes back what takeTouches() switched on, as the setting isn't tied to this object.
void TestSpaceCreater::onDestroy() { Pointer::setMultiTouch(false); }

// What a tap does.

void TestSpaceCreater::turnRound()
{
    // A flight moves the camera too, so no turn starts during one.
    if (m_flight->CamIsFlying())
        return;
    // The name "turn" lets look() stop it.
    Tweens::run(node(), "turn", {.seconds = 8, .ease = QEasingCurve::InOutSine},
                [this, turned = 0.0](double way) mutable {
                    // Turns by the difference since the last call: from 0.25 to 0.30 that's 18
                    // degrees. As the step is added to the current rotation, dragging during the
                    // turn isn't lost.
                    const auto step = float(360 * (way - std::exchange(turned, way)));
                    // Multiplied from the left, so the turn is about the vertical axis of the
                    // world and not that of the camera.
                    camera().rotation = QQuaternion::fromAxisAndAngle(0, 1, 0, step) * camera().rotation;
                    wake();
                });
}

void TestSpaceCreater::showWhole()
{
    // Shows the black corner at the left and the white one at the right.
    const QVector3D from = QVector3D(1, 0.6f, -1).normalized();
    // Brought up to date before metres() converts the sizes of the view.
    camera().size = m_view->size();
    const float width = camera().metres(float(m_view->width()), 1),
                height = camera().metres(float(m_view->height()), 1);
    // The smaller side decides, so the cube fits both ways. The corner is about 17.3 metres from
    // the middle, so a side of 1 metre at distance 1 gives a distance of about 39.8.
    look(from * corner.length() * 2.3f / std::min(width, height), {}, false);
}

void TestSpaceCreater::tap(QPointF point)
{
    constexpr float length = 100; // metres
    const ViewCamera::Ray ray = camera().through(point);
    const Model::Hit hit = view().model.pick(ray.from, ray.along, length, 0, true);
    if (!hit)
        return;
    const QVector3D block = view().model.box(hit.slot).centre();
    // Set before the flight, so the target is right on the way, while Play() waits for the
    // arrival.
    m_electron->Target = block;
    // Looks through the gap between the blocks.
    look(block + QVector3D(0.5f, 0.5f, -0.9f) * SpaceBetween, block, true, [this] { m_electron->Play(); });
}

void TestSpaceCreater::look(QVector3D from, QVector3D at, bool isNear, std::function<void()> arrived)
{
    // A turn that went on would rotate the camera against the flight.
    Tweens::kill(node(), "turn");
    m_black->Do3DScale = m_white->Do3DScale = isNear;
    // from and at must differ, as their difference is the direction to look in.
    m_flight->FlyToPos(from, QQuaternion::fromDirection(at - from, {0, 1, 0}), std::move(arrived));
    wake();
}

// Frames.

void TestSpaceCreater::onLateFrame()
{
    // The camera moves first, so that follow() places the marks by the view of this frame and not
    // the last.
    steer();
    follow();
    view().advance();
    if (!m_flight->CamIsFlying() && !view().busy())
        listenToFrames(false);
}

void TestSpaceCreater::steer()
{
    // Taken even during a flight, so that gestures made then are dropped instead of moving the
    // camera afterwards.
    const Touches::Gesture gesture = m_touches->take();
    if (m_flight->CamIsFlying())
        return;
    // Degrees for each pixel: 60 degrees over a height of 600 give 0.1, so a drag of 50 pixels
    // turns by 5. When zoomed in, the same drag turns less.
    const double degrees = double(camera().fieldOfView) / camera().size.height();
    if (!gesture.drag.isNull())
        camera().turn(float(-gesture.drag.y() * degrees), float(-gesture.drag.x() * degrees));
    camera().fieldOfView =
        std::clamp(camera().fieldOfView * float(gesture.pinch), ZoomPanel2::Narrowest, ZoomPanel2::Widest);
}

void TestSpaceCreater::follow()
{
    const ViewCamera &seen = camera();
    for (InfoDialogCtrlMark *mark : {m_black, m_white})
        mark->Place(seen, SettingFile::Setting<MainSetting>().ItemLoadDistanceHorizontal);
    m_electron->Place(seen);
    m_zoom->Follow(seen);

    const QRectF area({}, seen.size);
    const QPointF target = LeaderLine::shown(m_electron->Target, seen), way = target - area.center();
    // The arrow belongs on when the target is out of view. If being active equals being in view,
    // the state is wrong and is switched; otherwise nothing is set.
    if (m_arrow->GetActiveSelf() == area.contains(target))
        m_arrow->SetActive(!area.contains(target));
    // Scales the way to a third of the width, so the arrow keeps that distance from the middle
    // however far off the target is: 300 pixels for a width of 900.
    const double reach = area.width() / 3 / std::hypot(way.x(), way.y());
    m_arrow->SetPosition({way.x() * reach, -way.y() * reach});
    // A target straight above gives 0 degrees, and one straight to the right gives -90.
    m_arrow->SetRotation(qRadiansToDegrees(std::atan2(-way.x(), -way.y())));
}
