#pragma once

#include "platform/input/CanvasGroup.h"
#include "ui/notifications/WelmarUIBase.h"

// Two buttons beside the scroll bar that scroll to the top and the bottom of a long page.
class UIGotoCtrl : public Welmar::UI::UIBase {
    Q_OBJECT

public:
    static UIGotoCtrl *Load(Node *Parent, std::function<void()> OnClick_Top = {},
                            std::function<void()> OnClick_Bottom = {});

    CanvasGroup *CG() const;
};
