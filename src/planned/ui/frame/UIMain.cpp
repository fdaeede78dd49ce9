#include "planned/ui/frame/UIMain.h"

#include "planned/ui/bars/UIBackButton.h"
#include "planned/ui/frame/WelmarUIToolbarItemLabel.h"
#include "planned/ui/page/WelmarUIPage.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Templates.h"
#include "platform/tree/Tweens.h"

using Welmar::UI::UIPage;
using Welmar::UI::UIToolbarItemLabel;

void UIMain::onCreate()
{
    UIStatusBox()->g_UIMain = this;
    m_BackBTN()->OnClick = [this] {
        if (OnClick_BackBTN)
            OnClick_BackBTN();
    };
}

void UIMain::AddUIPage(UIPage *Page)
{
    Page->g_UIMain = this;
    Page->node()->setParentNode(s_ViewerRT);
}

void UIMain::AddToolbarItem(UIToolbarItemLabel *Item)
{
    Item->node()->setParentNode(s_ToolbarContainerRT);
    connect(Item, &UIToolbarItemLabel::isOnChanged, this, [this, Item] { mark(Item); });
    mark(Item);
}

void UIMain::mark(UIToolbarItemLabel *item)
{
    if (!item->IsOn()) {
        const auto items = s_ToolbarContainerRT->componentsBelow<UIToolbarItemLabel>();
        const auto on = std::ranges::find_if(items, &UIToolbarItemLabel::IsOn);
        item = on == items.end() ? nullptr : *on;
    }
    if (ToolbarHighlightRT)
        ToolbarHighlightRT->setActive(item);
    if (!item)
        return;
    if (!ToolbarHighlightRT) {
        ToolbarHighlightRT = Templates::load("UI/Highlight");
        return ToolbarHighlightRT->setParentNode(item->node());
    }
    if (ToolbarHighlightRT->parentNode() == item->node())
        return;
    const QPointF place = ToolbarHighlightRT->anchoredPosition();
    ToolbarHighlightRT->setParentNodeKeepingPlace(item->node());
    Tweens::move(ToolbarHighlightRT.get(), {0, place.y()}, {.seconds = 0.75, .ease = QEasingCurve::OutBack});
}

QString UIMain::StatusBarInfo() const { return Graphics::text(s_StatusBarInfo); }

void UIMain::SetStatusBarInfo(const QString &text)
{
    Graphics::setText(s_StatusBarInfo, text);
    s_StatusBarInfo->setActive(!text.isEmpty());
}

UIBackButton *UIMain::m_BackBTN() const { return node()->componentBelow<UIBackButton>(); }
bool UIMain::VisibleBackBTN() const { return m_BackBTN()->IsVisible(); }
void UIMain::SetVisibleBackBTN(bool visible) { m_BackBTN()->SetIsVisible(visible); }

void UIMain::SetProgressTop(double progress)
{
    s_Progress->setActive(progress != 0 && progress != 1);
    s_Progress->setAnchorMax({progress, s_Progress->anchorMax().y()});
}
