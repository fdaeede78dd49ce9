/*
 * Slides a widget's container in and out and keeps Fade in step. FadeIn() first places the
 * container on the side it comes from; both ways then go through slide(), whose callback sets the
 * final state before the listeners are told. Touches are switched off while the container moves
 * and come back only after it has slid in.
 */
#include "bimkit/kit/I_ui_anim_direction.h"

#include "platform/input/CanvasGroup.h"
#include "platform/tree/Node.h"
#include "platform/tree/Tweens.h"

using namespace ui_corvane;

// 1 to the right, -1 to the left.
static double sign(DIRECTION_FADE direction)
{
    return direction == DIRECTION_FADE::none ? 0 : direction == DIRECTION_FADE::left_to_right ? 1 : -1;
}

CanvasGroup *I_ui_anim_direction::ContainerCG() const { return ContainerRT()->component<CanvasGroup>(); }
double I_ui_anim_direction::wayOut() const { return ContainerRT()->width(); }
void I_ui_anim_direction::blockRaycasts(bool block) { ContainerCG()->setBlocksRaycasts(block); }
void I_ui_anim_direction::gone() { ContainerCG()->setAlpha(0); }

void I_ui_anim_direction::RemoveFadeListeners()
{
    for (Event<> *event : {&OnStart_FadeIn, &OnComplete_FadeIn, &OnStart_FadeOut, &OnComplete_FadeOut})
        event->clear();
}

void I_ui_anim_direction::SetFadeIn(DIRECTION_FADE direction, float newDist, float newDelay)
{
    DirectionFadeIn = direction;
    dist = newDist;
    delay = newDelay;
}

void I_ui_anim_direction::enter()
{
    // FadeInDone is also the initial state, so this starts the first slide; during a slide or
    // after sliding out it does nothing.
    if (Fade == FADE::FadeInDone)
        FadeIn();
}

void I_ui_anim_direction::FadeIn(const std::function<void()> &OnComplete)
{
    FadeIn(delay, DirectionFadeIn, OnComplete);
}

void I_ui_anim_direction::FadeIn(float wait, DIRECTION_FADE direction,
                                 const std::function<void()> &OnComplete)
{
    Fade = FADE::FadeIn;
    OnStart_FadeIn.raise();
    ContainerCG()->setAlpha(1);
    blockRaycasts(false);
    // With left_to_right and a dist of 100 it starts at -100 and moves right to 0.
    if (direction != DIRECTION_FADE::none)
        ContainerRT()->setAnchoredPosition({-sign(direction) * dist, 0});
    slide(0, direction, wait, [this, OnComplete] {
        Fade = FADE::FadeInDone;
        blockRaycasts(true);
        if (OnComplete)
            OnComplete();
        OnComplete_FadeIn.raise();
    });
}

void I_ui_anim_direction::FadeOut(DIRECTION_FADE direction)
{
    Fade = FADE::FadeOut;
    OnStart_FadeOut.raise();
    blockRaycasts(false);
    // left_to_right with a way of 300 ends at 300. Without a direction the target is 0, and hiding
    // the content is left to gone().
    slide(sign(direction) * wayOut(), direction, 0, [this] {
        Fade = FADE::FadeOutDone;
        gone();
        OnComplete_FadeOut.raise();
    });
}

void I_ui_anim_direction::slide(double to, DIRECTION_FADE direction, float wait,
                                const std::function<void()> &done)
{
    Node *container = ContainerRT();
    const QPointF place(to, container->anchoredPosition().y());
    // Ends a slide that is still running, so that two tweens don't move the container against each
    // other.
    Tweens::kill(container, "position");
    const double duration = takesTime(direction) ? double(AnimTime) : 0;
    // With neither duration nor delay, done runs before FadeIn() or FadeOut() returns; a delay
    // alone still needs the tween.
    if (duration + double(wait) <= 0) {
        container->setAnchoredPosition(place);
        return done();
    }
    Tweens::move(container, place,
                 {.seconds = duration, .ease = QEasingCurve::OutQuint, .delay = double(wait), .done = done});
}
