/*
 * Makes a page's node a child of s_ViewerRT and a toolbar item's node a child of
 * s_ToolbarContainerRT; neither argument may be null.
 */
#include "ui/planned/frame/UIMain_Hor.h"

#include "ui/planned/frame/WelmarUIToolbarItemLabel.h"
#include "ui/planned/page/WelmarUIPage.h"

void UIMain_Hor::AddUIPage(Welmar::UI::UIPage *Page) { Page->node()->setParentNode(s_ViewerRT); }

void UIMain_Hor::AddToolbarItem(Welmar::UI::UIToolbarItemLabel *Item)
{
    Item->node()->setParentNode(s_ToolbarContainerRT);
}
