#pragma once

#include "platform/input/Button.h"
#include "platform/input/Slider.h"
#include "viewer/render/ViewCamera.h"

// Shows how wide a view from inside is, as long as that isn't the usual, and sets it back.
class ZoomPanel : public Component {
    Q_OBJECT
    Q_PROPERTY(Slider *slider MEMBER m_slider)
    Q_PROPERTY(Button *reset MEMBER BTN100)

public:
    std::function<void(float FieldOfView)> OnZoom; // by a tap
    void Follow(const ViewCamera &camera);

protected:
    void onCreate() override;

private:
    Slider *m_slider = nullptr;
    Button *BTN100 = nullptr;
};
