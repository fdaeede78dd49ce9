#pragma once

#include "platform/input/Button.h"
#include "platform/input/Slider.h"

// A slider for the field of view in the 3D view, which increases to the right.
class ZoomPanel2 : public Component {
    Q_OBJECT
    Q_PROPERTY(Slider *slider MEMBER m_slider)
    Q_PROPERTY(Button *reset MEMBER m_reset)
    Q_PROPERTY(Node *fill MEMBER m_fill)
    Q_PROPERTY(Node *text MEMBER ScalePercentTXT)

public:
    static constexpr float DefauleViewAngle = 58, Narrowest = 10, Widest = 120; // degrees

    std::function<void(float FieldOfView)> OnZoom; // after a change by the user
    void Follow(float FieldOfView);

    static float AngleOf(double value); // converts the slider's value
    static double ValueOf(float FieldOfView);
    static int PercentOf(float FieldOfView);

protected:
    void onCreate() override;

private:
    Slider *m_slider = nullptr;
    Button *m_reset = nullptr;
    Node *m_fill = nullptr, *ScalePercentTXT = nullptr;
};
