#pragma once

#include "input/Button.h"
#include "input/CanvasGroup.h"
#include "widgets/TessaroUIBase.h"
#include "widgets/buttons/IUIStatusBarItem.h"

// What the icon and the text of a page's header have in common.
class UIStatusBarItem : public TessaroUI::UIBase, public IUIStatusBarItem {
    Q_OBJECT

public:
    Button *BTN() const { return node()->component<Button>(); }

    bool IsVisible() const override { return CG()->alpha() > 0; }
    void SetIsVisible(bool visible) override; // fades
    bool Interactable() const override { return CG()->interactable(); }
    void SetInteractable(bool interactable) override { CG()->setInteractable(interactable); }

protected:
    CanvasGroup *CG() const { return node()->component<CanvasGroup>(); }
};
