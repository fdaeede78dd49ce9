/*
 * Shows a short message that fades in when it starts and destroys its node after fading out. A tap
 * and the timer set in onStart() both lead to FadeOut().
 */
#include "ui/notifications/PushCell.h"

#include "platform/input/Button.h"
#include "platform/input/CanvasGroup.h"
#include "platform/time/Tasks.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Tweens.h"
#include "ui/notifications/UIUtility.h"

constexpr double Countdown = 3; // seconds, including the fade-in
constexpr double blend = 0.2;

Node *PushCell::Load(const QString &Text)
{
    auto *cell = UIUtility::Load<PushCell>();
    Graphics::setText(cell->TXT, Text);
    return cell->node();
}

void PushCell::onStart()
{
    node()->component<Button>()->onClick.add([this] { FadeOut(); });
    FadeIn();
    start(leaveLater(this));
}

Task PushCell::leaveLater(Ref<PushCell> cell)
{
    // The fade-in takes 0.2 of the 3 seconds, so without a tap the message is fully visible for
    // about 2.8 seconds.
    co_await seconds(Countdown);
    cell->FadeOut();
}

void PushCell::FadeIn()
{
    CG()->setBlocksRaycasts(false);
    CG()->fade(1, {.seconds = blend, .done = [this] { CG()->setBlocksRaycasts(true); }});
}

void PushCell::FadeOut()
{
    // Turned off before the fade, so that a second tap can't start it again.
    CG()->setBlocksRaycasts(false);
    CG()->fade(0, {.seconds = blend, .done = [this] { node()->destroy(); }});
}

CanvasGroup *PushCell::CG() const { return node()->component<CanvasGroup>(); }
