#pragma once

#include "platform/tree/Component.h"
#include "platform/tree/Node.h"
#include "viewer/render/ViewCamera.h"

// Stands on the screen where a point of the building is, and hides while that is behind the camera.
class SpaceMark : public Component {
    Q_OBJECT

public:
    QVector3D Target;
    bool Do3DScale = true; // near ones only

    bool isVisible() const { return m_visible; }
    void SetIsVisible(bool visible);
    void DestroySelf() { node()->destroy(); }

protected:
    // Gives how far ahead the point is, in metres, or nothing while it is behind.
    std::optional<float> follow(const ViewCamera &camera, float LoadDistance = INFINITY);

private:
    bool m_visible = true;
};
