/*
 * Loads the two buttons, binds the given actions and attaches them to the parent. The caller
 * controls their opacity through CG().
 */
#include "planned/ui/page/UIGotoCtrl.h"

#include "platform/input/Button.h"
#include "platform/tree/Templates.h"

UIGotoCtrl *UIGotoCtrl::Load(Node *Parent, std::function<void()> OnClick_Top,
                             std::function<void()> OnClick_Bottom)
{
    auto *buttons = Templates::load<UIGotoCtrl>("UI/Goto");
    const auto bind = [buttons](const char *name, std::function<void()> action) {
        // A button without an action stays unbound, so a click on it calls nothing from here.
        if (action)
            buttons->node()->child(name)->component<Button>()->onClick.add(std::move(action));
    };
    bind("Top", std::move(OnClick_Top));
    bind("Bottom", std::move(OnClick_Bottom));
    buttons->node()->setParentNode(Parent);
    return buttons;
}

CanvasGroup *UIGotoCtrl::CG() const { return node()->component<CanvasGroup>(); }
