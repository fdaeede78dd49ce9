/*
 * Shows one floor from straight above through an orthographic camera. SwitchIn sets up the camera
 * and starts a flight that ends in arrive(); from then on Update applies the gestures and writes
 * the view into _lastState, where the constructor finds it again. ReScan makes the loaded
 * components match the current floor and the visible categories, then rebuilds the red dots. The
 * dots are screen elements, so Update has to place them again after each movement of the camera.
 */
#include "viewer/scene/AR_Logic_Plan.h"

#include "platform/tree/Templates.h"
#include "ui/widgets/MemoryPressure.h"
#include "viewer/scene/ARSceneController.h"
#include "viewer/scene/Highlights.h"
#include "viewer/store/ModelDBProcessor_V2.h"

static constexpr float above = 20; // height of the camera above the floor in metres

AR_Logic_Plan::AR_Logic_Plan(ARSceneController &scene, Touches &touches) : m_scene(scene), m_touches(touches)
{
    Rem_Campos = scene._lastState->campos;
    RemSz = scene._lastState->RemSz;
}

// A quarter turn about x takes z to -y and y to z, so the camera looks down and the top of the
// screen points along z.
QQuaternion AR_Logic_Plan::down() { return QQuaternion::fromAxisAndAngle(1, 0, 0, 90); }

void AR_Logic_Plan::SwitchIn()
{
    Scenery &scenery = m_scene.View()->scenery;
    scenery.camera.orthographic = true;
    scenery.camera.orthographicSize = RemSz;
    scenery.cover = 0;
    scenery.background = QColor("#EEF2F4");
    m_scene._lastState->DDD = false;
    // Only x and z of the remembered position count. The height follows the current floor: at an
    // elevation of 4.5 the camera goes to 24.5.
    Rem_Campos.setY(m_scene.MAP().Floors[m_scene.On_Floor()].Elevation + above);
    m_scene.FlyToPos(Rem_Campos, down(), [this] { arrive(); });
    ReScan();
}

void AR_Logic_Plan::arrive()
{
    m_scene.SMan->node()->setActive(true);
    m_scene.MakeFloorPng();
    auto &last = *m_scene._lastState;
    // If LastEye() is null, the pin saved in _lastState stays in force, so the figure can still
    // appear where it stood before.
    if (const QVector3D eye = m_scene.LastEye(); !eye.isNull()) {
        last.SManPinned = true;
        last.SManPos = eye;
    }
    if (last.SManPinned)
        m_scene.SMan->PinToPoint(m_scene.CAM().shown(last.SManPos).point);
}

void AR_Logic_Plan::SwitchOut()
{
    RemSz = m_scene.CAM().orthographicSize;
    Rem_Campos = m_scene.CAM().position;
    // The list is emptied before the dots are destroyed, so m_redDots never holds pointers to
    // destroyed nodes.
    for (const auto &[place, dot] : std::exchange(m_redDots, {}))
        dot->destroy();
}

void AR_Logic_Plan::GoFloor(int Floor)
{
    // Only the height changes, so the same section stays in view. ReScan takes the floor from
    // On_Floor(), which must already be Floor at this point.
    m_scene.CAM().position.setY(m_scene.MAP().Floors[Floor].Elevation + above);
    ReScan();
}

bool AR_Logic_Plan::Update(double)
{
    ViewCamera &camera = m_scene.CAM();
    StickmanController *figure = m_scene.SMan;
    const bool flying = m_scene.flight().CamIsFlying();
    if (!m_touches.empty()) {
        const Touches::Gesture gesture = m_touches.take();
        // The camera moves against the drag so that the plan follows the finger: at 0.02 m per
        // pixel, a drag of 50 pixels to the right moves it 1 m to the left.
        const float pixel = camera.metres(1, 0);
        camera.position +=
            camera.right() * float(-gesture.drag.x()) * pixel + camera.up() * float(gesture.drag.y()) * pixel;
        camera.orthographicSize *= float(gesture.pinch);
    }
    // A running flight sets the position itself, so limits wait until it ends and positions along
    // the way don't reach _lastState. The size is half the visible height: 10 to 500 shows 20 to
    // 1000 m.
    if (!flying) {
        camera.orthographicSize = std::clamp(camera.orthographicSize, 10.f, 500.f);
        keepOverModel();
        m_scene._lastState->RemSz = camera.orthographicSize;
        m_scene._lastState->campos = camera.position;
    }
    if (figure->Pinned() && !flying)
        figure->MoveTo(camera.shown(m_scene._lastState->SManPos).point);
    placeRedDots();
    return false;
}

// Keeps the camera within a circle around the centre of the model, and the circle shrinks as the
// user zooms out. With MapLenXZ 60 and a size of 20 the camera may be 40 m away; from a size of 60
// on, the radius is 0 and it stays at the centre.
void AR_Logic_Plan::keepOverModel()
{
    ViewCamera &camera = m_scene.CAM();
    const float radius = std::max(0.f, m_scene.MAP().MapLenXZ - camera.orthographicSize);
    QVector3D away = camera.position - m_scene.MAP().MapPosXZ;
    away.setY(0);
    if (away.length() <= radius)
        return;
    const QVector3D place = m_scene.MAP().MapPosXZ + away.normalized() * radius;
    camera.position = {place.x(), camera.position.y(), place.z()};
}

void AR_Logic_Plan::ReScan()
{
    using Tovrin::Utility::MemoryPressured;
    ModelDBProcessor_V2 &MAP = m_scene.MAP();
    const float elevation = MAP.Floors[m_scene.On_Floor()].Elevation;
    QHash<QString, const J_v2componets_min *> wanted;
    // The band starts just above this floor and ends 2.9 m above it: an elevation of 4.5 gives 4.6
    // to 7.4.
    const auto storey = MAP.GetFacilities(elevation + 0.1f, elevation + 2.9f);
    for (const auto &component : storey) {
        if (m_scene.Items().TypeOf(component->category)->Visible)
            wanted.insert(component->guid, component.get());
    }
    const int removed = m_scene.Items().RemoveUnless(
        [&](const J_v2componets_min &component) { return wanted.contains(component.guid); });
    // Under memory pressure components are only removed, and each removal lowers the pressure by
    // one, but not below 1. A pressure of 5 becomes 2 after 3 removals and 1 after 8, so loading
    // is left to a later scan.
    if (MemoryPressured() > 0) {
        Tovrin::Utility::SetMemoryPressured(std::max(1, MemoryPressured() - removed));
        m_scene.RecoverLater();
    } else {
        for (const auto &component : storey) {
            if (wanted.contains(component->guid) && !m_scene.Items().Contains(component->guid))
                m_scene.Items().LoadItem(*component, m_scene.CAM().position);
        }
    }
    showRedDots();
    m_scene.Wake();
}

// Builds the dots from the highlights and not from the loaded components, so a component gets its
// dot even if its category is hidden.
void AR_Logic_Plan::showRedDots()
{
    for (const auto &[place, dot] : std::exchange(m_redDots, {}))
        dot->destroy();
    for (const J_v2componets_min &component : std::as_const(Highlights::HighlightFacilities)) {
        if (component.floor != m_scene.On_Floor())
            continue;
        Node *dot = Templates::load("viewer/RedDot");
        dot->setParentNode(m_scene.MessageHintPanel);
        m_redDots.emplace_back(component.Position(), dot);
    }
    placeRedDots();
}

void AR_Logic_Plan::placeRedDots() const
{
    const ViewCamera &camera = m_scene.CAM();
    for (const auto &[place, dot] : m_redDots) {
        const QPointF point = camera.shown(place).point;
        // Projected points count y from the top, anchored positions from the bottom: at a height
        // of 800, y 100 becomes 700.
        dot->setAnchoredPosition({point.x(), camera.size.height() - point.y()});
    }
}
