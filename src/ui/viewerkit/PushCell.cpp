/*
 * Shows a short message that fades in, and fades out and destroys its node after a tap or when the
 * countdown ends.
 */
#include "viewerkit/PushCell.h"

#include "input/Button.h"
#include "input/CanvasGroup.h"
#include "time/Tasks.h"
#include "time/Tweens.h"
#include "tree/Graphics.h"
#include "viewerkit/UIUtility.h"

constexpr double Countdown = 3; // seconds, from the begin of the fade
constexpr double fade = 0.2;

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
    // The countdown starts together with the fade, so the text is fully visible for about 3 - 0.2
    // = 2.8 seconds.
    start(leaveLater(this));
}

Task PushCell::leaveLater(Ref<PushCell> cell)
{
    co_await seconds(Countdown);
    cell->FadeOut();
}

void PushCell::FadeIn()
{
    // Taps count only once the cell is fully visible, and FadeOut blocks them again before the
    // node is destroyed.
    CG()->setBlocksRaycasts(false);
    CG()->fade(1, {.seconds = fade, .done = [this] { CG()->setBlocksRaycasts(true); }});
}

void PushCell::FadeOut()
{
    CG()->setBlocksRaycasts(false);
    CG()->fade(0, {.seconds = fade, .done = [this] { node()->destroy(); }});
}

CanvasGroup *PushCell::CG() const { return node()->component<CanvasGroup>(); }
