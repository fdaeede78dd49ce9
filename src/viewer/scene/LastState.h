#pragma once

#include <QQuaternion>
#include <QVector3D>

// The user's position and view, kept until the next visit.
struct LastState {
    bool DDD = false; // true for the 3D view, false for the plan
    QVector3D campos = {};
    QQuaternion camqut = {};
    int floor = 0;
    float RemSz = 20; // half the height of the plan, in metres
    QVector3D SManPos = {};
    bool SManPinned = false;
};
