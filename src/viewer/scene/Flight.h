#pragma once

#include "viewer/render/ViewCamera.h"

#include <functional>

class Node;

// Animates the camera to another position, which takes a second. A new flight replaces the current one.
class Flight {
public:
    Flight(Node *owner, ViewCamera &camera) : m_owner(owner), m_camera(camera) {}

    QVector3D TargCampos; // destination of the current or last flight
    QQuaternion TargCamqut;

    void FlyToPos(QVector3D position, const QQuaternion &rotation, std::function<void()> done = {});
    bool CamIsFlying() const;

private:
    Node *m_owner;
    ViewCamera &m_camera;
    bool m_placed = false; // false before the first flight, which isn't animated
};
