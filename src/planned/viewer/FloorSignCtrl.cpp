/*
 * Slides a sign between two x positions while fading it. onStart() derives both positions from the
 * layout, and slide() then runs only if IsFadeIn really changes.
 */
#include "planned/viewer/FloorSignCtrl.h"

#include "viewer/controls/Faded.h"

void FloorSignCtrl::onStart()
{
    const QPointF place = node()->anchoredPosition();
    ShowPos = place.x();
    // With x = -20 and a width of 100, this is 2 * 20 + 100 = 140.
    HidePos = 2 * std::abs(ShowPos) + node()->width();
    node()->component<Button>()->onClick.add([this] { BtnFloor_Click(); });
    if (IsFadeIn)
        return FadeOut();
    showAtOnce(node(), false);
    node()->setAnchoredPosition({HidePos, place.y()});
}

void FloorSignCtrl::BtnFloor_Click()
{
    if (OnFloor)
        OnFloor();
}

void FloorSignCtrl::FadeIn()
{
    if (!std::exchange(IsFadeIn, true))
        slide(true);
}

void FloorSignCtrl::FadeOut()
{
    if (std::exchange(IsFadeIn, false))
        slide(false);
}

void FloorSignCtrl::slide(bool in)
{
    constexpr double time = 0.25; // seconds
    auto *group = node()->component<CanvasGroup>();
    // Off during the slide. The end of the move turns it on again only if the sign came in.
    group->setBlocksRaycasts(false);
    group->fade(in, {.seconds = time, .ease = QEasingCurve::OutQuint});
    Tweens::move(
        node(), {in ? ShowPos : HidePos, node()->anchoredPosition().y()},
        {.seconds = time, .ease = QEasingCurve::OutQuint, .done = [=] { group->setBlocksRaycasts(in); }});
    if (m_carousel)
        m_carousel->SetIsVisible(!in);
}
