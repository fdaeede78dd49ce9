#pragma once

#include "platform/input/Button.h"
#include "ui/widgets/TessaroUIBase.h"
#include "ui/widgets/buttons/IUIStatusBarItem.h"

// What the icon and the text of a page's header have in common.
class UIStatusBarItem : public TessaroUI::UIBase, public IUIStatusBarItem {
    Q_OBJECT

public:
    Button *BTN() const { return node()->component<Button>(); }

    void SetIsVisible(bool visible) override; // fades
};
