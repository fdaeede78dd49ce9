#pragma once

#include "platform/tree/Node.h"
#include "ui/notifications/WelmarUIBase.h"

// The back button in the status bar.
class UIBackButton : public Welmar::UI::UIBase {
    Q_OBJECT

public:
    std::function<void()> OnClick;

    bool IsVisible() const { return m_visible; }
    void SetIsVisible(bool visible);

protected:
    void onCreate() override;

private:
    bool m_visible = false;
};
