/*
 * Moves the camera in a straight line while its rotation is interpolated. The named tween on
 * m_owner is also the record of whether a flight is running.
 */
#include "viewer/scene/Flight.h"

#include "platform/tree/Tweens.h"

static const QString flight = "flight";

bool Flight::CamIsFlying() const { return Tweens::running(m_owner, flight); }

void Flight::FlyToPos(QVector3D position, const QQuaternion &rotation, std::function<void()> done)
{
    TargCampos = position;
    TargCamqut = rotation;
    Tweens::kill(m_owner, flight);
    // The first call places the camera at once and runs done before it returns, so callers must be
    // ready for that.
    if (!std::exchange(m_placed, true)) {
        m_camera.position = position;
        m_camera.rotation = rotation;
        if (done)
            done();
        return;
    }
    // The start is copied because each step overwrites the camera's own values.
    const QVector3D from = m_camera.position;
    const QQuaternion turned = m_camera.rotation;
    Tweens::run(m_owner, flight, {.seconds = 1, .done = std::move(done)}, [=, this](double way) {
        m_camera.position = from + (position - from) * float(way);
        m_camera.rotation = QQuaternion::slerp(turned, rotation, float(way));
    });
}
