#pragma once

#include "viewer/controls/SpaceMark.h"

#include <QColor>

struct Motion;

// A dot at a point of the building that can flash. Its size on the screen depends on the distance.
class ElectronCtrl : public SpaceMark {
    Q_OBJECT

public:
    QColor C_original{0, 0, 255};
    QColor C_highlight{0, 255, 0};

    void Play(); // flashes once

    void Place(const ViewCamera &camera); // call it after the camera moved

protected:
    void onCreate() override;

private:
    void change(const QColor &color, float size, const Motion &motion);
    void resize();

    static constexpr float minSize = 0.1f, maxSize = 0.35f; // metres

    float m_size = minSize;
    float m_pixels = 0; // pixels per metre at the point
};
