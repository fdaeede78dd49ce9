#pragma once

#include "platform/data/Record.h"

#include <QQuaternion>
#include <QVector3D>

// Vectors and rotations in responses of the model server.
struct J_Vector {
    RECORD(J_Vector)
    FIELD(float, x);
    FIELD(float, y);
    FIELD(float, z);

    operator QVector3D() const { return {x, y, z}; }
};

struct J_Rotation {
    RECORD(J_Rotation)
    FIELD(float, x);
    FIELD(float, y);
    FIELD(float, z);
    FIELD_SET(float, w, 1);

    operator QQuaternion() const { return {w, x, y, z}; }
};
