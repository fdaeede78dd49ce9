/*
 * Slides the menu panel in and out and manages a stack of pages linked by Parent. Load prepares
 * the panel; onStart connects the hide button and the arrow and plays the first fade, and later
 * clicks go through SetFade too. AddPage and Clear_ChildPage start at the page that current finds
 * and take pages off the stack with drop.
 */
#include "bimkit/menu/UILeftPanel.h"

#include "platform/input/Button.h"
#include "platform/input/CanvasGroup.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Tweens.h"
#include "ui/notifications/UIUtility.h"
#include "ui/scaling/Hippo.h"

UILeftPanel *UILeftPanel::Load(const QString &HeadText, FadeEnum Fade)
{
    auto *panel = UIUtility::Load<UILeftPanel>();
    const auto *sizer = panel->s_PanelRT->component<Hippo>();
    // UIPageBIM::SetFade slides pages by this width, so a panel must be loaded before pages are
    // shown.
    WidthPX = Extensions::ToPixel(sizer->Get(Hippo::GetEnum::Width), true, sizer->PercentPerInch);
    panel->s_PanelRT->setAnchoredPosition({-double(WidthPX), 0}); // hidden until it slides in
    Graphics::setText(panel->s_HeadTXT, HeadText);
    // Only stored here; onStart plays it.
    panel->m_Fade = Fade;
    return panel;
}

void UILeftPanel::onStart()
{
    s_HideBTN->component<Button>()->onClick.add([this] { SetFade(FadeEnum::FadeOut); });
    s_ArrowAnim->OnClick = [this] { SetFade(FadeEnum::FadeIn); };
    SetFade(m_Fade);
}

void UILeftPanel::SetFade(FadeEnum fade)
{
    m_Fade = fade;
    const bool shown = fade == FadeEnum::FadeIn;
    auto *group = s_PanelRT->component<CanvasGroup>();
    group->setAlpha(1);
    // The panel takes no touches while it moves; arrived allows them once it is in.
    group->setBlocksRaycasts(false);
    s_HideBTN->setActive(shown);
    if (shown)
        s_ArrowAnim->SetIsPlay(false);
    const auto arrived = [this, group, shown] {
        if (shown)
            return group->setBlocksRaycasts(true);
        group->setAlpha(0);
        s_ArrowAnim->SetIsPlay(true);
    };
    const QPointF place(shown ? 0 : -s_PanelRT->width(), s_PanelRT->anchoredPosition().y());
    Tweens::move(s_PanelRT, place, {.seconds = UIPageBIM::AnimTime, .done = arrived});
}

UIPageBIM *UILeftPanel::current() const
{
    for (const Node *child : s_PageContainerRT->children()) {
        auto *page = child->component<UIPageBIM>();
        // A page counts as hidden as soon as its fade-out begins, so one that is still sliding
        // away isn't found.
        if (page && page->IsVisible())
            return page;
    }
    return nullptr;
}

UIPageBIM *UILeftPanel::drop(UIPageBIM *page)
{
    // Read first, because FadeOut works at once and calls DestroySelf on the page before it
    // returns. The page must have a parent.
    UIPageBIM *parent = page->Parent.get();
    page->OnFadeOut = [page] { page->DestroySelf(); };
    page->SetFade(UIPageBIM::FadeEnum::FadeOut);
    parent->SetFade(UIPageBIM::FadeEnum::FadeIn);
    return parent;
}

void UILeftPanel::AddPage(UIPageBIM *Page)
{
    using Fade = UIPageBIM::FadeEnum;
    UIPageBIM *shown = current();
    bool dropped = false;
    // Closes pages down to the new page's parent, or to a root. If A lies on the main menu and B
    // on A, adding another child of the main menu drops B, then A.
    while (shown && Page->Parent && shown->ID != Page->Parent->ID && shown->Parent) {
        shown = drop(shown);
        dropped = true;
    }
    Page->node()->setParentNode(s_PageContainerRT);
    // Pages slide only if one was shown and nothing had to be dropped.
    const bool atOnce = dropped || !shown;
    Page->SetFade(atOnce ? Fade::FadeIn : Fade::FadeIn_LeftToRight);
    if (shown)
        shown->SetFade(atOnce ? Fade::FadeOut : Fade::FadeOut_LeftToRight);
}

void UILeftPanel::Clear_ChildPage()
{
    UIPageBIM *page = current();
    // Also stops at a page without a parent, since drop needs one.
    while (page && page->ID != NameOf(PageNameEnum::主選單) && page->Parent)
        page = drop(page);
}
