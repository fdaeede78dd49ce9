/*
 * Moves the arrow back and forth and takes clicks only while it plays. SetIsPlay starts and stops
 * the movement; beckon plays one round and is called again when its last move is done.
 */
#include "bimkit/menu/ArrowAnim.h"

#include "platform/input/Button.h"
#include "platform/input/CanvasGroup.h"
#include "platform/tree/Tweens.h"
#include "ui/scaling/Extensions.h"

// The distance of the arrow from the edge, rounded to pixels.
static double behind(int points, bool FixScale = false)
{
    return Extensions::ToPixel(points, FixScale, {}, false);
}

void ArrowAnim::onCreate()
{
    node()->component<Button>()->onClick.add([this] {
        if (!m_isPlay)
            return;
        // Stops first, so that OnClick finds the arrow at rest and a second click is ignored.
        SetIsPlay(false);
        if (OnClick)
            OnClick();
    });
}

Node *ArrowAnim::arrow() const { return node()->children().constFirst(); }

void ArrowAnim::SetIsPlay(bool play)
{
    m_isPlay = play;
    node()->component<CanvasGroup>()->setBlocksRaycasts(play);
    // A move still running would pull the arrow away from the place set below.
    Tweens::kill(arrow(), "position");
    arrow()->setAnchoredPosition({-behind(play ? 36 : 22, play), play ? arrow()->anchoredPosition().y() : 0});
    if (play)
        beckon();
}

void ArrowAnim::beckon()
{
    const double y = arrow()->anchoredPosition().y();
    const auto back = [this, y] {
        Tweens::move(
            arrow(), QPointF(-behind(36, true), y),
            {.seconds = 1, .ease = QEasingCurve::OutBounce, .endless = true, .done = [this] { beckon(); }});
    };
    // A round takes 4.25 s: a delay of 0.25 s, 3 s to 5 points from the edge and 1 s back to 36.
    Tweens::move(arrow(), QPointF(-behind(5), y),
                 {.seconds = 3, .ease = QEasingCurve::OutExpo, .delay = 0.25, .endless = true, .done = back});
}
