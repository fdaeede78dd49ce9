#pragma once

#include <QRectF>
#include <QString>

namespace Welmar::Multiresolution {

// The screen of a device model.
class Device {
public:
    struct Area {
        float x = 0, y = 0, w = 0, h = 0;
    };
    struct OrientationSafeArea {
        Area portrait, landscape_left;
    };
    struct Vector2 {
        float x = 0, y = 0;
    };

    QString txt; // its name
    OrientationSafeArea safe;
    Vector2 pt; // size in points
    Vector2 pp; // size in pixels
    float ppi = 0;
    int platform = 0;
    bool IsSelect = false;

    QRectF SafeArea() const; // in the current orientation
    QString ar() const;      // aspect ratio: "375:812"
    static int FindGCF(int A, int B);

private:
    mutable QString m_ar;
};

} // namespace Welmar::Multiresolution
