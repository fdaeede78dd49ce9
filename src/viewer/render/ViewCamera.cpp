/*
 * Converts between the building's space and the picture, and turns the camera. slope() sets the
 * scale for all conversions, so toClip(), through() and shown() agree with each other: what is
 * drawn at a point is also picked there. The height of `size` must not be 0, since it is a
 * divisor.
 */
#include "viewer/render/ViewCamera.h"

#include <QtMath>

float ViewCamera::slope() const
{
    return orthographic ? orthographicSize : std::tan(qDegreesToRadians(fieldOfView / 2));
}

void ViewCamera::turn(float pitch, float yaw)
{
    constexpr float steepest = 10; // degrees from straight up or down
    // 0 if the camera looks straight up, 180 if straight down. Near either end, just the pitch
    // that leads farther is dropped, so turning back still works.
    const float fromUp = qRadiansToDegrees(std::acos(std::clamp(forward().y(), -1.f, 1.f)));
    if ((pitch < 0 && fromUp < steepest) || (pitch > 0 && fromUp > 180 - steepest))
        pitch = 0;
    const QQuaternion turned = rotation * QQuaternion::fromAxisAndAngle(0, 1, 0, yaw) *
                               QQuaternion::fromAxisAndAngle(1, 0, 0, pitch);
    rotation = QQuaternion::fromDirection(turned.rotatedVector({0, 0, 1}), {0, 1, 0}); // without roll
}

void ViewCamera::turnUntil(QVector3D point, double x)
{
    // Distance of the picture plane in units of `size`: with a height of 1000 and 58 degrees it is
    // 500 / 0.554, about 902.
    const double distance = size.height() / 2 / double(slope());
    const auto degrees = [&](double at) {
        return qRadiansToDegrees(std::atan((at - size.width() / 2) / distance));
    };
    for (int i = 0; i < 5; ++i) // repeated, because a tilted camera moves the point by more than the angle
        turn(0, float(degrees(shown(point).point.x()) - degrees(x)));
}

QMatrix4x4 ViewCamera::toClip() const
{
    const float aspect = float(size.width() / size.height()), y = slope(), x = y * aspect;
    QMatrix4x4 matrix;
    if (orthographic)
        matrix.ortho(-x, x, -y, y, Near, far());
    else
        matrix.perspective(fieldOfView, aspect, Near, far());
    // This mirrors the space, which is why Painter::render() takes clockwise triangles as front
    // faces.
    matrix.scale(1, 1, -1); // the camera of OpenGL looks along -z
    matrix.rotate(rotation.conjugated());
    matrix.translate(-position);
    return matrix;
}

float ViewCamera::metres(float pixels, float distance) const
{
    // An orthographic half height of 20 metres on 800 pixels gives 20 * 2 / 800 = 0.05 metres per
    // pixel at any distance.
    return pixels * slope() * 2 / float(size.height()) * (orthographic ? 1 : distance);
}

ViewCamera::Ray ViewCamera::through(QPointF point) const
{
    const float y = slope(), x = y * float(size.width() / size.height());
    const QVector3D inside(float(2 * point.x() / size.width() - 1) * x,
                           float(1 - 2 * point.y() / size.height()) * y, orthographic ? 0 : 1);
    const QVector3D turned = rotation.rotatedVector(inside);
    // Orthographic rays are parallel and differ in where they start. In perspective they share the
    // start and differ in direction.
    if (orthographic)
        return {position + turned, forward()};
    return {position, turned.normalized()};
}

ViewCamera::Shown ViewCamera::shown(QVector3D point) const
{
    const QVector3D seen = rotation.conjugated().rotatedVector(point - position);
    const float y = slope() * (orthographic ? 1 : seen.z()), x = y * float(size.width() / size.height());
    // In perspective, a point level with the camera has no place in the picture. The early return
    // avoids a division by 0.
    if (y == 0)
        return {{}, 0};
    return {{(seen.x() / x + 1) * size.width() / 2, (1 - seen.y() / y) * size.height() / 2}, seen.z()};
}
