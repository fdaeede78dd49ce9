/*
 * Keeps a node at the projection of a point in the building. follow() is meant for each change of
 * the camera: it hides the mark if the point is too far to the side or too far away, and otherwise
 * moves it.
 */
#include "viewer/controls/SpaceMark.h"

#include "viewer/controls/Faded.h"

#include <QtMath>

void SpaceMark::SetIsVisible(bool visible)
{
    m_visible = visible;
    showAtOnce(node(), visible);
}

std::optional<float> SpaceMark::follow(const ViewCamera &camera, float LoadDistance)
{
    static const float widest = std::cos(qDegreesToRadians(89.f)); // largest angle from the viewing direction
    const QVector3D way = Target - camera.position;
    // If the camera is exactly at Target, the normalized vector is zero, so the mark is hidden
    // too.
    if (QVector3D::dotProduct(camera.forward(), way.normalized()) < widest) {
        if (m_visible)
            SetIsVisible(false);
        return std::nullopt;
    }
    const ViewCamera::Shown shown = camera.shown(Target);
    // A LoadDistance of 10 shows the mark up to 12 m. Without Do3DScale the limit is infinite, so
    // the mark comes back as soon as the point is in front again.
    const float limit = Do3DScale ? 1.2f * LoadDistance : INFINITY;
    if (m_visible ? shown.depth > limit : shown.depth < limit)
        SetIsVisible(!m_visible);
    // The projected point has y down, the anchored position y up.
    node()->setAnchoredPosition({shown.point.x(), camera.size.height() - shown.point.y()});
    return shown.depth;
}
