#pragma once

#include "platform/tree/Node.h"
#include "viewer/render/ViewCamera.h"

// The line from a point of the building to the panel that tells of it.
class LeaderLine {
public:
    explicit LeaderLine(Node *line);

    void Draw(QVector3D HotSpot, Node *MpPoint); // from now on
    void Hide();
    void Place(const ViewCamera &camera);

    static QPointF shown(QVector3D HotSpot, const ViewCamera &camera); // also what lies behind the eye

private:
    Ref<Node> m_line, m_end;
    QVector3D m_hotSpot;
};
