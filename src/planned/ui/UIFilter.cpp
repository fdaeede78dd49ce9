#include "planned/ui/UIFilter.h"

#include "platform/input/Button.h"
#include "platform/tree/Templates.h"

using UIPemblo::UIFilter;

UIFilter *UIFilter::Load(const Arguments &arguments)
{
    if (s_instance)
        return nullptr;
    auto *strip = Templates::load<UIFilter>("UIPemblo/UIFilter");
    s_instance = strip;
    strip->ask({arguments.LeftText, arguments.LeftColor, arguments.OnClick_LeftBTN},
               {arguments.RightText, arguments.RightColor, arguments.OnClick_RightBTN});
    strip->SetInteractableLeft(arguments.InteractableLeftBTN);
    strip->SetInteractableRight(arguments.InteractableRightBTN);
    return strip;
}

void UIFilter::AddChild(const Welmar::UI::UIBase *Child, std::optional<int> Index)
{
    Child->node()->setParentNode(s_ContentRT, Index.value_or(-1));
}

bool UIFilter::InteractableLeft() const { return m_left->component<Button>()->interactable(); }
void UIFilter::SetInteractableLeft(bool interactable)
{
    m_left->component<Button>()->setInteractable(interactable);
}

bool UIFilter::InteractableRight() const { return m_right->component<Button>()->interactable(); }
void UIFilter::SetInteractableRight(bool interactable)
{
    m_right->component<Button>()->setInteractable(interactable);
}
