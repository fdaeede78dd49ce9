/*
 * Runs the view from inside the building: it steers the camera and decides which components are
 * loaded around it. Each Update() applies gestures and sticks, saves the pose in _lastState and
 * checks whether the camera has left the range of the last scan. ReScan() collects candidates by
 * height and passes them to ReScanFromFiltered(), which tests distance and angle, removes what is
 * out of reach and loads the rest; moving sideways or turning needs just this second step. During
 * a flight the scans use the destination, so loading starts before the camera arrives.
 */
#include "viewer/scene/AR_Logic_3D.h"

#include "core/settings/MainSetting.h"
#include "ui/widgets/MemoryPressure.h"
#include "viewer/scene/ARSceneController.h"
#include "viewer/store/ModelDBProcessor_V2.h"

#include <QtMath>

namespace {

constexpr float DefauleTransprentPipes = 0.2f;
constexpr float freeTurn = 60; // rotation in degrees without a new scan

MainSetting &setting() { return SettingFile::Setting<MainSetting>(); }

float angleBetween(QVector3D a, QVector3D b)
{
    const float cosine = QVector3D::dotProduct(a.normalized(), b.normalized());
    // Rounding can push the cosine slightly past 1, where acos would return NaN. A null vector
    // gives 90 degrees.
    return qRadiansToDegrees(std::acos(std::clamp(cosine, -1.f, 1.f)));
}

float halfPicture(const ViewCamera &camera) // angle in degrees from the centre of the picture to a corner
{
    const double aspect = camera.size.width() / camera.size.height();
    // The field of view is vertical, so the aspect ratio extends it to the corner: 60 degrees at
    // 16:9 give about 50 from the centre.
    const double slope = std::tan(qDegreesToRadians(double(camera.fieldOfView) / 2));
    return float(qRadiansToDegrees(std::atan(slope * std::hypot(1, aspect))));
}

} // namespace

AR_Logic_3D::AR_Logic_3D(ARSceneController &scene, Touches &touches) : m_scene(scene), m_touches(touches) {}

void AR_Logic_3D::SwitchIn()
{
    Scenery &scenery = m_scene.View()->scenery;
    scenery.camera.orthographic = false;
    scenery.camera.fieldOfView = ZoomPanel2::DefauleViewAngle;
    scenery.cover = DefauleTransprentPipes;
    scenery.background = QColor("#DCE8F2");
    m_scene._lastState->DDD = true;
    // _lastState has to hold the destination before the switch, as GoingIn() and OnPosClick()
    // arrange.
    Rem_Campos = m_scene._lastState->campos;
    Rem_Camrot = m_scene._lastState->camqut;
    const MiniMap *map = m_scene.Carousel->MiniMap_();
    m_scene.SMan->BackToBox(map->HasMap() ? map->node() : nullptr);
    m_scene.FlyToPos(Rem_Campos, Rem_Camrot, [this] { arrive(); });
    // Comes after the flight has started, so that eye() returns its target.
    ReScan();
}

void AR_Logic_3D::SwitchOut()
{
    // Update() keeps _lastState current, so this is the place to which OnPosClick() returns.
    Rem_Campos = m_scene._lastState->campos;
    Rem_Camrot = m_scene._lastState->camqut;
}

void AR_Logic_3D::arrive()
{
    m_scene.SMan->node()->setActive(false);
    // The plan is put on the floor after the flight, not during it.
    m_scene.MakeFloorPng();
}

QVector3D AR_Logic_3D::eye() const
{
    return m_scene.flight().CamIsFlying() ? m_scene.flight().TargCampos : m_scene.CAM().position;
}

void AR_Logic_3D::GoFloor(int Floor)
{
    // Comes first, because the height of the new position is read from ViewPointHeight.
    EndSavedHeight();
    const ViewCamera &camera = m_scene.CAM();
    const float y = m_scene.MAP().Floors[Floor].Elevation + MainSetting::ViewPointHeight;
    m_scene.FlyToPos({camera.position.x(), y, camera.position.z()}, camera.rotation);
}

// Steering.

void AR_Logic_3D::moveAside(QVector3D by, const QQuaternion &turned)
{
    // The caller makes sure that a component is being moved. The offset is given in the axes of
    // the camera, the rotation in those of the component.
    ModuleLoader &part = *m_scene.Moved();
    part.Move(part.moved() + m_scene.CAM().rotation.rotatedVector(by), part.turned() * turned);
}

void AR_Logic_3D::turn(float pitch, float yaw)
{
    if (m_scene.Moved())
        moveAside({}, QQuaternion::fromAxisAndAngle(0, 1, 0, yaw) *
                          QQuaternion::fromAxisAndAngle(1, 0, 0, pitch));
    else
        m_scene.CAM().turn(pitch, yaw);
}

bool AR_Logic_3D::steer(double seconds)
{
    constexpr double pace = 1.5, turnPace = 20; // metres and degrees per second
    ViewCamera &camera = m_scene.CAM();
    if (!m_touches.empty()) {
        const Touches::Gesture gesture = m_touches.take();
        // Degrees per pixel, so the picture follows the finger at any zoom: 60 degrees over 1200
        // pixels turn by 5 for a drag of 100.
        const double degrees = double(camera.fieldOfView) / camera.size.height();
        if (!gesture.drag.isNull())
            turn(float(-gesture.drag.y() * degrees), float(-gesture.drag.x() * degrees));
        camera.fieldOfView =
            std::clamp(camera.fieldOfView * float(gesture.pinch), ZoomPanel2::Narrowest, ZoomPanel2::Widest);
    }
    const QPointF walk = m_scene.PosConDot->Value, look = m_scene.ViewConDot->Value;
    if (!walk.isNull()) {
        // A full stick for 0.02 s with an adjustment of 2 moves 0.06 m.
        const double way = seconds * pace * double(setting().WalkingAdjust);
        const QVector3D step(float(walk.x() * way), 0, float(walk.y() * way));
        if (m_scene.Moved()) {
            moveAside(step, {});
        } else { // the eye height doesn't change
            const QVector3D by = camera.rotation.rotatedVector(step);
            // Dropping the vertical part shortens the step when the camera is tilted; at 60
            // degrees down, walking forward is half as fast.
            camera.position += QVector3D(by.x(), 0, by.z());
        }
    }
    if (!look.isNull())
        turn(float(-look.y() * seconds * turnPace), float(look.x() * seconds * turnPace));
    // Gestures wake the frames with their own events, but a stick held still may send none, so the
    // result keeps the frames running.
    return !walk.isNull() || !look.isNull();
}

bool AR_Logic_3D::Update(double seconds)
{
    const ViewCamera &camera = m_scene.CAM();
    const bool flying = m_scene.flight().CamIsFlying();
    if (flying)
        m_touches.take(); // discard gestures during a flight
    const bool held = !flying && steer(seconds);
    Campos = camera.position;
    // Stores the target during a flight, so leaving the view halfway still remembers the
    // destination.
    m_scene._lastState->campos = eye();
    m_scene._lastState->camqut = flying ? m_scene.flight().TargCamqut : camera.rotation;
    // Reads the rotation just stored in _lastState, so it has to come last.
    scanIfNeeded();
    return held;
}

// Streaming.

void AR_Logic_3D::scanIfNeeded()
{
    constexpr float step = 2, rise = 0.2f; // movement in metres that starts a new scan
    const QVector3D place = eye();
    const QVector3D forward = m_scene._lastState->camqut.rotatedVector({0, 0, 1});
    // The candidates depend on the height, so a change of height needs a full scan.
    if (std::abs(place.y() - Campos2.y()) > rise)
        ReScan();
    else if ((place - Campos2).length() > step || angleBetween(forward, Camrot2) > freeTurn ||
             halfPicture(m_scene.CAM()) > m_angle + 1)
        ReScanFromFiltered();
}

void AR_Logic_3D::ReScan()
{
    const float vertical = setting().ItemLoadDistanceVertical, y = eye().y();
    // The band reaches further up than down. An eye at 4.6 with a distance of 10 gives 0.1 to
    // 12.1, plus the extra height of the floor.
    const float least = y - vertical * 0.5f + 0.5f;
    const float most = y + vertical * 0.7f + 0.5f + m_scene.LoadPlus();
    Facility_Filtered = m_scene.MAP().GetFacilities(least, most);
    // Puts equal categories next to each other, so the loading loop looks up each category once
    // per run.
    std::ranges::stable_sort(Facility_Filtered, {},
                             [](const auto &component) { return component->category; });
    // The next step doesn't test heights, so loaded items outside the band have to go here.
    m_scene.Items().RemoveUnless(
        [=](const J_v2componets_min &component) { return component.qy > least && component.py < most; });
    ReScanFromFiltered();
}

// The area from which components are loaded: near the eye, and visible before the next scan.
struct AR_Logic_3D::Reach {
    QVector3D eye, forward;
    float angle = 0;    // from the viewing direction to the edge
    float distance = 0; // horizontal distance in metres
    float margin = 0;

    bool holds(const J_v2componets_min &part, const DB_v2Category &category, bool isLoaded) const
    {
        // Loaded parts may stay a little further away, which prevents loading and unloading at the
        // border. With a distance of 30, a factor of 0.5 and a margin of 5, a part loads within 15
        // and stays until 20.
        const float far = distance * category.LoadDistance + (isLoaded ? margin : 0);
        if (!category.Visible || part.qx <= eye.x() - far || part.px >= eye.x() + far ||
            part.qz <= eye.z() - far || part.pz >= eye.z() + far)
            return false;
        const QVector3D way = part.Position() - eye;
        const float radius = (part.BoundingMax() - part.BoundingMin()).length() / 2, away = way.length();
        // The eye is within the sphere around the part, so it counts as visible in any direction,
        // and asin below gets no value above 1.
        if (away <= radius)
            return true;
        // Measures to the edge of the sphere, not its centre: a radius of 1 at 10 m takes off
        // about 5.7 degrees.
        return angleBetween(forward, way) - qRadiansToDegrees(std::asin(radius / away)) <= angle;
    }
};

void AR_Logic_3D::ReScanFromFiltered()
{
    using Tovrin::Utility::MemoryPressured;
    const bool pressed = MemoryPressured() > 0;
    if (pressed)
        setting().threeDMode = 0;
    // Records the pose of this scan, against which scanIfNeeded() compares the next frames.
    Campos2 = eye();
    Camrot2 = m_scene._lastState->camqut.rotatedVector({0, 0, 1});
    m_angle = halfPicture(m_scene.CAM());
    // The extra angle covers turns that don't start a scan: 50 degrees become 110. Under memory
    // pressure just the visible part remains.
    const Reach reach{Campos2, Camrot2, m_angle + (pressed ? 0 : freeTurn),
                      setting().ItemLoadDistanceHorizontal, setting().ItemUnLoadDistance};

    SceneItems &items = m_scene.Items();
    const int removed = items.RemoveUnless(
        [&](const J_v2componets_min &part) { return reach.holds(part, *items.TypeOf(part.category), true); });
    if (pressed) {
        // Each removed item lowers the pressure, but not below 1, so loading stays paused until
        // recover() resets it. From 5, removing 3 leaves 2 and removing 9 leaves 1.
        Tovrin::Utility::SetMemoryPressured(std::max(1, MemoryPressured() - removed));
        return m_scene.RecoverLater();
    }
    const DB_v2Category *category = nullptr;
    for (const auto &part : std::as_const(Facility_Filtered)) {
        if (!category || category->Index != part->category)
            category = items.TypeOf(part->category).get();
        if (reach.holds(*part, *category, false) && !items.Contains(part->guid))
            items.LoadItem(*part, Campos2);
    }
    m_scene.Wake();
}

// Flying to a component.

void AR_Logic_3D::borrowHeight(float height)
{
    // EndSavedHeight() must have run before, or a borrowed height would be saved as the usual one.
    s_usualHeight = std::exchange(MainSetting::ViewPointHeight, height);
}

void AR_Logic_3D::EndSavedHeight()
{
    // The exchange empties the saved value, so a second call changes nothing.
    if (const auto usual = std::exchange(s_usualHeight, {}))
        MainSetting::ViewPointHeight = *usual;
}

void AR_Logic_3D::FlyToObject(const J_v2componets_min &f)
{
    EndSavedHeight();
    const auto &Floors = m_scene.MAP().Floors;
    // Without a stored view the camera stands one metre away along both horizontal axes, about 1.4
    // m from the component.
    QVector3D position = f.Position() + QVector3D(1, 0, 1);
    QQuaternion rotation;
    if (const auto best = f.GetBestView()) {
        const auto floor = std::ranges::find(Floors, best->fl, &DB_v2Floor::Name);
        position = best->pos;
        rotation = best->rot;
        if (floor != Floors.end()) {
            m_scene.ChangeFloor(int(floor - Floors.begin()), false);
            borrowHeight(best->vwh + 1.5f);
        } else {
            // The stored view names an unknown floor, so its position decides. This uses the usual
            // height, before another is borrowed.
            m_scene.MoveOnFloorToNearest(position);
            borrowHeight(1.5);
        }
    } else {
        float eye = position.y();
        if (f.floor > 0) {
            eye = Floors[f.floor].Elevation + MainSetting::ViewPointHeight;
        } else {
            // Searches from the last floor down for one below the component. If there is none, eye
            // keeps the height of the component.
            for (auto floor = Floors.rbegin(); floor != Floors.rend(); ++floor) {
                if (floor->Elevation >= position.y())
                    continue;
                eye = floor->Elevation + MainSetting::ViewPointHeight;
                break;
            }
        }
        // The eye height added above is subtracted again in the search, so an elevation of 3 finds
        // the floor at 3.
        const int floor = m_scene.MoveOnFloorToNearest({position.x(), eye, position.z()});
        position.setY(Floors[floor].Elevation + MainSetting::ViewPointHeight);
        rotation = QQuaternion::fromDirection(f.Position() - position, {0, 1, 0});
    }
    // Makes the button for the last place return to this component.
    Rem_Campos = position;
    Rem_Camrot = rotation;
    m_scene.FlyToPos(position, rotation, [this] { arrive(); });
    ReScan();
}
