/*
 * Draws a line on the screen from a point in the building to the centre of a panel's node. Draw
 * and Hide only set the ends and the visibility; Place computes the line and has to run again when
 * the camera or the node moves.
 */
#include "viewer/scene/LeaderLine.h"

#include "ui/scaling/Extensions.h"

#include <QLineF>

LeaderLine::LeaderLine(Node *line) : m_line(line) { Hide(); }

void LeaderLine::Draw(QVector3D HotSpot, Node *MpPoint)
{
    m_hotSpot = HotSpot;
    m_end = MpPoint;
    m_line->setActive(true);
}

void LeaderLine::Hide()
{
    m_end = {};
    m_line->setActive(false);
}

QPointF LeaderLine::shown(QVector3D HotSpot, const ViewCamera &camera)
{
    QVector3D way = HotSpot - camera.position;
    const QVector3D forward = camera.forward();
    static const float widest = std::cos(qDegreesToRadians(89.f));
    // A point 89 degrees or more off the viewing direction has no usable projection. It is
    // replaced by one 20 m to the same side and 2 m ahead, so a point 5 m right and 3 m behind
    // still draws the line towards the right.
    if (QVector3D::dotProduct(way.normalized(), forward) < widest) {
        way -= forward * QVector3D::dotProduct(way, forward);
        way = way.normalized() * 20 + forward * 2;
    }
    return camera.shown(camera.position + way).point;
}

void LeaderLine::Place(const ViewCamera &camera)
{
    if (!m_end)
        return;
    const Node *view = m_line->parentNode();
    const QPointF end = m_end->mapToItem(view, QPointF(m_end->width(), m_end->height()) / 2);
    const QLineF line(shown(m_hotSpot, camera), end);
    // The line starts at the hot spot, with y counted from the bottom. QLineF measures its angle
    // counter-clockwise although y points down in its coordinates, so the angle needs no change of
    // sign.
    m_line->setAnchoredPosition({line.x1(), view->height() - line.y1()});
    m_line->setSizeDelta({line.length(), Extensions::ToPixel(2.0, false, {}, false)});
    m_line->setAngle(line.angle());
}
