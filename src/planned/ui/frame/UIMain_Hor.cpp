#include "planned/ui/frame/UIMain_Hor.h"

#include "planned/ui/frame/WelmarUIToolbarItemLabel.h"
#include "planned/ui/page/WelmarUIPage.h"

void UIMain_Hor::AddUIPage(Welmar::UI::UIPage *Page) { Page->node()->setParentNode(s_ViewerRT); }

void UIMain_Hor::AddToolbarItem(Welmar::UI::UIToolbarItemLabel *Item)
{
    Item->node()->setParentNode(s_ToolbarContainerRT);
}
