/*
 * Moves the first child node sideways until a tap or SetIsPlay(false) stops it. PlayAnim brings
 * the arrow from farther to nearer, then AnimArrow takes over and each finished move starts the
 * next. m_isPlay outlasts onDisable, which only ends the running move, so onEnable can begin
 * again.
 */
#include "bimkit/panel/ui_little_anim_arrow.h"

#include "platform/input/Button.h"
#include "platform/tree/Tweens.h"

using namespace ui_corvane;

static constexpr double farther = -40, nearer = -16;

Node *ui_little_anim_arrow::arrow() const { return node()->children().constFirst(); }

void ui_little_anim_arrow::onCreate()
{
    node()->component<Button>()->onClick.add([this] {
        // Stopped before the event is raised, so a listener that calls SetIsPlay(true) isn't
        // overruled.
        SetIsPlay(false);
        OnClick.raise();
    });
}

void ui_little_anim_arrow::onEnable()
{
    if (m_isPlay)
        PlayAnim();
}

void ui_little_anim_arrow::onDisable() { Tweens::kill(arrow(), "position"); }

void ui_little_anim_arrow::SetIsPlay(bool play)
{
    m_isPlay = play;
    if (play)
        return PlayAnim();
    // A move still running would overwrite the position set below.
    Tweens::kill(arrow(), "position");
    SetOriginPosition(ORIGIN_POSITION::隱藏);
    arrow()->setAnchoredPosition({farther, 0});
}

void ui_little_anim_arrow::SetOriginPosition(ORIGIN_POSITION position)
{
    I_ui_origin_position::SetOriginPosition(position);
    SetIsVisible(position == ORIGIN_POSITION::顯示);
}

void ui_little_anim_arrow::FadeIn(const std::function<void()> &OnComplete)
{
    SetOriginPosition(ORIGIN_POSITION::顯示);
    if (OnComplete)
        OnComplete();
}

void ui_little_anim_arrow::PlayAnim()
{
    SetOriginPosition(ORIGIN_POSITION::顯示);
    const double y = arrow()->anchoredPosition().y();
    arrow()->setAnchoredPosition({farther, y});
    Tweens::move(
        arrow(), {nearer, y},
        {.seconds = 0.25, .ease = QEasingCurve::InCubic, .endless = true, .done = [this] { AnimArrow(); }});
}

// One round waits 2 seconds, moves from -16 to 0 in 3 and bounces back in 1, so it takes 6
// seconds.
void ui_little_anim_arrow::AnimArrow()
{
    const double y = arrow()->anchoredPosition().y();
    const auto back = [this, y] {
        Tweens::move(arrow(), {nearer, y},
                     {.seconds = 1, .ease = QEasingCurve::OutBounce, .endless = true, .done = [this] {
                          AnimArrow();
                      }});
    };
    Tweens::move(arrow(), {0, y},
                 {.seconds = 3, .ease = QEasingCurve::OutExpo, .delay = 2, .endless = true, .done = back});
}
