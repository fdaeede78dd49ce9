#pragma once

#include "platform/input/Button.h"
#include "platform/input/Slider.h"
#include "viewer/render/ViewCamera.h"

// Shows the field of view in the 3D view if it isn't the default. A tap resets it.
class ZoomPanel : public Component {
    Q_OBJECT
    Q_PROPERTY(Slider *slider MEMBER m_slider)
    Q_PROPERTY(Button *reset MEMBER BTN100)

public:
    std::function<void(float FieldOfView)> OnZoom; // after a tap
    void Follow(const ViewCamera &camera);

protected:
    void onCreate() override;

private:
    Slider *m_slider = nullptr;
    Button *BTN100 = nullptr;
};
