#pragma once

#include "viewer/render/ViewCamera.h"

#include <functional>

class Node;

// Takes the camera to another place within a second. A new flight cuts the old one short.
class Flight {
public:
    Flight(Node *owner, ViewCamera &camera) : m_owner(owner), m_camera(camera) {}

    QVector3D TargCampos; // of the current or the last one
    QQuaternion TargCamqut;

    void FlyToPos(QVector3D position, const QQuaternion &rotation, std::function<void()> done = {});
    bool CamIsFlying() const;

private:
    Node *m_owner;
    ViewCamera &m_camera;
    bool m_placed = false; // the first one takes no time
};
