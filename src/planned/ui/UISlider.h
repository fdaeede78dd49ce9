#pragma once

#include "ui/notifications/WelmarUIBase.h"

#include <QColor>

class PointerHandlerCtrl;
class Slider;

// A slider with its limits as texts beside the track. Only the knob can be dragged, so that a drag on the
// track scrolls the page.
class UISlider : public Welmar::UI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *min MEMBER s_MinTXT)
    Q_PROPERTY(Node *max MEMBER s_MaxTXT)
    Q_PROPERTY(Node *knob MEMBER m_knob)
    Q_PROPERTY(Node *circle MEMBER m_circle)
    Q_PROPERTY(Node *fill MEMBER m_fill)

public:
    // Null if the value is outside of the limits.
    static UISlider *Load(float Min, float Max, float Value, const std::function<void(float)> &OnChanged = {},
                          std::optional<QColor> Color_FillBar = {}, std::optional<QColor> Color_Circle = {});

    float g_Min() const;
    void Set_g_Min(float min);
    float g_Max() const;
    void Set_g_Max(float max);
    float g_Value() const;
    void Set_g_Value(float value); // limits the value to the range and calls OnChanged
    void Refresh();                // calls OnChanged again after a short delay

protected:
    void onCreate() override;

private:
    static Task tellLater(Ref<UISlider> slider);
    Slider *slider() const;
    void setRange(float min, float max);
    void follow(double way);

    std::function<void(float)> m_OnChanged;
    Node *s_MinTXT = nullptr;
    Node *s_MaxTXT = nullptr;
    Node *m_knob = nullptr;
    Node *m_circle = nullptr;
    Node *m_fill = nullptr;
};
