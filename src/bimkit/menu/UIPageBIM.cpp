/*
 * Builds a menu page and moves it in and out. Each change of visibility goes through SetFade,
 * which blocks touches, marks the page as sliding and ends in arrive or leave, either at once or
 * after slide. leave calls OnFadeOut, which the back button and the panel use to destroy the page.
 * The sliding pages are counted in s_sliding, and the shield is on while that count is above zero.
 */
#include "bimkit/menu/UIPageBIM.h"

#include "bimkit/menu/UILeftPanel.h"
#include "platform/input/Button.h"
#include "platform/input/CanvasGroup.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Tweens.h"
#include "ui/notifications/UIUtility.h"
#include "ui/viewerkit/UIShield.h"

UIPageBIM *UIPageBIM::Load(const QString &HeadTXT, UIPageBIM *Parent, ScrollView::Movement MovementType)
{
    auto *page = UIUtility::Load<UIPageBIM>();
    Graphics::setText(page->s_HeadTXT, HeadTXT);
    if (!Parent)
        return page;
    page->Parent = Parent;
    page->SetShowBackBTN(true);
    // Copied once: a later change of the parent's title doesn't reach this label.
    Graphics::setText(page->s_BackBox->child("BackTXT"), Graphics::text(Parent->s_HeadTXT));
    page->SetMovementType(MovementType);
    return page;
}

void UIPageBIM::onCreate()
{
    s_BackBTN->component<Button>()->onClick.add([this] { OnClick_BackBTN(); });
}

// A page destroyed in the middle of a slide would otherwise stay in the count and keep the shield
// on.
void UIPageBIM::onDestroy() { setSliding(false); }

void UIPageBIM::OnClick_BackBTN()
{
    if (!Parent)
        return;
    // Must be set before the fade; leave calls it when the slide of 0.2 s is over.
    OnFadeOut = [this] { DestroySelf(); };
    SetFade(FadeEnum::FadeOut_RightToLeft);
    Parent->SetFade(FadeEnum::FadeIn_RightToLeft);
}

void UIPageBIM::SetShowBackBTN(bool show)
{
    m_ShowBackBTN = show;
    s_BackBox->setActive(true);
    auto *group = s_BackBox->component<CanvasGroup>();
    group->setBlocksRaycasts(false);
    // Touches return after the fade, and only if the button is shown.
    group->fade(show, {.seconds = 0.1, .done = [group, show] { group->setBlocksRaycasts(show); }});
}

void UIPageBIM::SetFade(FadeEnum fade)
{
    const double width = UILeftPanel::WidthPX;
    Tweens::kill(node(), "position");
    node()->component<CanvasGroup>()->setBlocksRaycasts(false);
    // Relies on the order in FadeEnum, where the three fade-ins come before the fade-outs.
    m_isVisible = fade <= FadeEnum::FadeIn;
    setSliding(true);
    switch (fade) {
    case FadeEnum::FadeIn_LeftToRight:
        return slide(-width, 0);
    case FadeEnum::FadeIn_RightToLeft:
        return slide(width, 0);
    case FadeEnum::FadeIn:
        node()->setAnchoredPosition({0, node()->anchoredPosition().y()});
        return arrive();
    case FadeEnum::FadeOut_LeftToRight:
        // Starts from the present place, so a page stopped while sliding in doesn't jump.
        return slide(node()->anchoredPosition().x(), width);
    case FadeEnum::FadeOut_RightToLeft:
        return slide(node()->anchoredPosition().x(), -width);
    case FadeEnum::FadeOut:
        return leave();
    }
}

void UIPageBIM::slide(double from, double to)
{
    const double y = node()->anchoredPosition().y();
    node()->setAnchoredPosition({from, y});
    if (m_isVisible)
        node()->component<CanvasGroup>()->setAlpha(1);
    Tweens::move(node(), {to, y},
                 {.seconds = AnimTime, .done = [this] { m_isVisible ? arrive() : leave(); }});
}

void UIPageBIM::arrive()
{
    auto *group = node()->component<CanvasGroup>();
    group->setAlpha(1);
    group->setBlocksRaycasts(true);
    setSliding(false);
}

void UIPageBIM::leave()
{
    node()->component<CanvasGroup>()->setAlpha(0);
    setSliding(false);
    // Works on a copy, since the callback may destroy the page and OnFadeOut with it. Nothing of
    // the page may be used after the call.
    if (const auto then = OnFadeOut)
        then();
}

void UIPageBIM::setSliding(bool sliding)
{
    // Lets a page count once at most, however often this is called. When a child slides in over
    // its parent, the count goes 1, 2, 1, 0, and the shield is lifted at 0.
    if (sliding == m_sliding)
        return;
    m_sliding = sliding;
    s_sliding += sliding ? 1 : -1;
    UIShield::SetOn(s_sliding > 0);
}
