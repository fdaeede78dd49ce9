#pragma once

#include "platform/tree/Component.h"
#include "platform/tree/Node.h"
#include "viewer/render/ViewCamera.h"

// A mark on the screen at a point of the building. It is hidden while the point is behind the camera.
class SpaceMark : public Component {
    Q_OBJECT

public:
    QVector3D Target;
    bool Do3DScale = true; // only visible at a short distance

    bool isVisible() const { return m_visible; }
    void SetIsVisible(bool visible);
    void DestroySelf() { node()->destroy(); }

protected:
    // Returns the distance of the point in metres. Nullopt if it is behind the camera.
    std::optional<float> follow(const ViewCamera &camera, float LoadDistance = INFINITY);

private:
    bool m_visible = true;
};
