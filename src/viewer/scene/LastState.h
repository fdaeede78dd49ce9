#pragma once

#include <QQuaternion>
#include <QVector3D>

// Where the user was in the building, kept from one visit to the next.
struct LastState {
    bool DDD = false; // in the 3D view
    QVector3D campos = {};
    QQuaternion camqut = {};
    int floor = 0;
    float RemSz = 20; // half the height of the plan, in metres
    QVector3D SManPos = {};
    bool SManPinned = false;
};
