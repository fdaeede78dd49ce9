#pragma once

#include <QMatrix4x4>
#include <QPointF>
#include <QQuaternion>
#include <QSizeF>

// The camera. The coordinate system is left-handed: x right, y up, z forwards. Points of the picture are
// measured from its upper left, in the units of `size`.
struct ViewCamera {
    static constexpr float Near = 0.1f; // metres

    QVector3D position;
    QQuaternion rotation;
    bool orthographic = false;
    float fieldOfView = 58;      // degrees, from top to bottom
    float orthographicSize = 20; // metres, half the height
    QSizeF size{1, 1};

    QVector3D forward() const { return rotation.rotatedVector({0, 0, 1}); }
    QVector3D up() const { return rotation.rotatedVector({0, 1, 0}); }
    QVector3D right() const { return rotation.rotatedVector({1, 0, 0}); }

    void turn(float pitch, float yaw); // degrees down and to the right; limited before straight up or down
    void turnUntil(QVector3D point, double x); // turns sideways until the point is at x in the picture

    QMatrix4x4 toClip() const; // the matrix for OpenGL
    float metres(float pixels, float distance) const;

    struct Ray {
        QVector3D from;
        QVector3D along;
    };
    Ray through(QPointF point) const;

    struct Shown {
        QPointF point;
        float depth; // metres in front of the camera; negative behind it
    };
    Shown shown(QVector3D point) const;

    bool operator==(const ViewCamera &) const = default;

private:
    // Half the visible height at a distance of 1 metre, or at any distance if orthographic.
    float slope() const;
    float far() const { return orthographic ? 100 : 400; }
};
