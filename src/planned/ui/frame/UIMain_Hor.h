#pragma once

#include "platform/tree/Node.h"
#include "ui/notifications/WelmarUIBase.h"

namespace Welmar::UI {
class UIPage;
class UIToolbarItemLabel;
} // namespace Welmar::UI

// The frame for landscape orientation: pages with the toolbar beside them.
class UIMain_Hor : public Welmar::UI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *viewer MEMBER s_ViewerRT)
    Q_PROPERTY(Node *toolbar MEMBER s_ToolbarContainerRT)

public:
    void AddUIPage(Welmar::UI::UIPage *Page); // touches aren't blocked while the page moves
    void AddToolbarItem(Welmar::UI::UIToolbarItemLabel *Item);

private:
    Node *s_ViewerRT = nullptr;
    Node *s_ToolbarContainerRT = nullptr;
};
