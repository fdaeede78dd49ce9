#pragma once

#include "platform/tree/Node.h"
#include "viewer/render/ViewCamera.h"

// The line from a component to its panel.
class LeaderLine {
public:
    explicit LeaderLine(Node *line);

    void Draw(QVector3D HotSpot, Node *MpPoint); // shows the line between these points
    void Hide();
    void Place(const ViewCamera &camera);

    // Position on the screen, also for points behind the camera.
    static QPointF shown(QVector3D HotSpot, const ViewCamera &camera);

private:
    Ref<Node> m_line, m_end;
    QVector3D m_hotSpot;
};
