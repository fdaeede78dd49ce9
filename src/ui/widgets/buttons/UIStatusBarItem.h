#pragma once

#include "platform/input/Button.h"
#include "ui/widgets/TessaroUIBase.h"
#include "ui/widgets/buttons/IUIStatusBarItem.h"

// The base of the icon and text buttons in a page's header.
class UIStatusBarItem : public TessaroUI::UIBase, public IUIStatusBarItem {
    Q_OBJECT

public:
    Button *BTN() const { return node()->component<Button>(); }

    void SetIsVisible(bool visible) override; // with an animation
};
