#pragma once

#include "platform/input/Button.h"
#include "platform/input/Slider.h"

// A slider for the eye height in the 3D view, which increases to the left. A badge shows the difference from
// the default.
class ViewPosHeightPanel : public Component {
    Q_OBJECT
    Q_PROPERTY(Slider *slider MEMBER m_slider)
    Q_PROPERTY(Button *reset MEMBER m_reset)
    Q_PROPERTY(Button *badge MEMBER m_badge)
    Q_PROPERTY(Node *fill MEMBER m_fill)
    Q_PROPERTY(Node *text MEMBER ScalePercentTXT)
    Q_PROPERTY(Node *badgeText MEMBER m_badgeText)

public:
    static constexpr float DefauleViewHeight = 1.5, Max_ViewHeight = 3, Min_ViewHeight = 0; // metres

    std::function<void(float Height)> OnHeight; // after a change by the user
    void Follow(float Height);

    static QString DifferenceOf(float Height); // "+0.2"

protected:
    void onCreate() override;

private:
    static double valueOf(float Height);

    Slider *m_slider = nullptr;
    Button *m_reset = nullptr, *m_badge = nullptr;
    Node *m_fill = nullptr, *ScalePercentTXT = nullptr, *m_badgeText = nullptr;
};
