#include "planned/ui/bars/UIGroupBTN.h"

#include "platform/rect/HorizontalLayoutGroup.h"
#include "ui/helpers/WelmarUtility.h"

void UIGroupBTN::Clear() { Welmar::Utility::DestroyImmediateAllChild(node()); }

void UIGroupBTN::SetIsVisible(bool visible) { node()->setActive(visible); }

double UIGroupBTN::Spacing() const { return node()->component<HorizontalLayoutGroup>()->spacing(); }
void UIGroupBTN::SetSpacing(double spacing)
{
    node()->component<HorizontalLayoutGroup>()->setSpacing(spacing);
}
