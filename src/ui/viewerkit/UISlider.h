#pragma once

#include "ui/notifications/WelmarUIBase.h"

#include <QColor>

class PointerHandlerCtrl;
class Slider;

// A value between two ends, which stand beside the track. A finger takes only the knob along, so that a page
// can be scrolled across the rest.
class UISlider : public Welmar::UI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *min MEMBER s_MinTXT)
    Q_PROPERTY(Node *max MEMBER s_MaxTXT)
    Q_PROPERTY(Node *knob MEMBER m_knob)
    Q_PROPERTY(Node *circle MEMBER m_circle)
    Q_PROPERTY(Node *fill MEMBER m_fill)

public:
    // Null where the value isn't between the ends.
    static UISlider *Load(float Min, float Max, float Value, const std::function<void(float)> &OnChanged = {},
                          std::optional<QColor> Color_FillBar = {}, std::optional<QColor> Color_Circle = {});

    float g_Min() const;
    void Set_g_Min(float min);
    float g_Max() const;
    void Set_g_Max(float max);
    float g_Value() const;
    void Set_g_Value(float value); // the nearest one in the range, and tells it
    void Refresh();                // tells it once more, a moment later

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
