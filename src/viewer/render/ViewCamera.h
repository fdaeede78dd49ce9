#pragma once

#include <QMatrix4x4>
#include <QPointF>
#include <QQuaternion>
#include <QSizeF>

// From where the building is seen. Its world is left-handed: x to the right, y up, z ahead. Points of the
// picture count from its upper left, in the units of `size`.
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

    void turn(float pitch, float yaw); // degrees down and to the right; never quite straight up or down
    void turnUntil(QVector3D point, double x); // to a side, until the picture shows a point ahead there

    QMatrix4x4 toClip() const; // as OpenGL has it
    float metres(float pixels, float distance) const;

    struct Ray {
        QVector3D from;
        QVector3D along;
    };
    Ray through(QPointF point) const;

    struct Shown {
        QPointF point;
        float depth; // metres ahead; below 0 it is behind
    };
    Shown shown(QVector3D point) const;

    bool operator==(const ViewCamera &) const = default;

private:
    float slope() const; // half the height at a distance of 1 metre, or at every distance
    float far() const { return orthographic ? 100 : 400; }
};
