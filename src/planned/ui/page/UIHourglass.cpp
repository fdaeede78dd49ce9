/*
 * Shows a pull as a number from 0 to 100, then plays an endless animation until it is stopped.
 * SetEnergy drives opacity, position, ring and angle during the pull. SetPlayAnim switches to the
 * animation, in which Anim and its tweens call each other in turn: the sand runs, the body bounces
 * and turns, and the sand runs again. Both phases share m_playAnim, which makes SetEnergy do
 * nothing while the animation plays.
 */
#include "planned/ui/page/UIHourglass.h"

#include "platform/device/Device.h"
#include "platform/input/CanvasGroup.h"
#include "platform/tree/Tweens.h"
#include "ui/helpers/ColorRainbow.h"

#include <numbers>

void UIHourglass::SetEnergy(double energy)
{
    if (m_playAnim)
        return;
    m_energy = std::clamp(energy, 0.0, 100.0);
    // An energy of 50 gives half the opacity, half the ring, a shift down by half the height and
    // an angle of -90 degrees.
    const double part = m_energy / 100;
    // A fade started by rest() may still be running and would overwrite the opacity set next.
    Tweens::kill(node(), "alpha");
    node()->component<CanvasGroup>()->setAlpha(part);
    node()->setAnchoredPosition({node()->anchoredPosition().x(), -part * Height()});
    SetCircleFillAmount(part);
    body()->setAngle(-180 * part);
    // The vibration comes once on reaching 100. Falling below 100 clears m_highlighted, so that
    // the next full pull vibrates again.
    if (m_energy < 100) {
        stopHighlight();
    } else if (!m_highlighted) {
        Highlight();
        Device::Vibrate();
    }
}

// Stopping leads to rest() even if nothing plays, which resets a pull that was released too early.
// OnAnim isn't called then, as the state hasn't changed.
void UIHourglass::SetPlayAnim(bool play)
{
    if (play && m_playAnim)
        return;
    stopHighlight();
    if (std::exchange(m_playAnim, play) != play && OnAnim)
        OnAnim(play);
    // Reads the member instead of the argument, because OnAnim may have changed the state
    // meanwhile.
    if (m_playAnim)
        Anim(true);
    else
        rest();
}

void UIHourglass::rest()
{
    Tweens::kill(body());
    node()->component<CanvasGroup>()->fade(0, {.seconds = 0.15});
    m_energy = 0;
    // Must be set before the sand, since fill() reads it.
    m_fillOriginTop = false;
    SetSandUpFillAmount(0);
    SetSandDownFillAmount(1);
}

void UIHourglass::Highlight()
{
    m_highlighted = true;
    Tweens::scale(circle(), 1.2, {.seconds = 0.2, .ease = QEasingCurve::OutBack, .loops = -1, .yoyo = true});
}

void UIHourglass::stopHighlight()
{
    m_highlighted = false;
    Tweens::kill(circle());
    circle()->setLocalScale({1, 1, 1});
}

void UIHourglass::Anim(bool FillOriginTop, bool Rotate180)
{
    // Ends the chain if a tween finishes after the animation was stopped.
    if (!m_playAnim)
        return;
    if (Rotate180) {
        // Counted from the current angle, so the body keeps turning the same way. A full pull
        // leaves it at -180 degrees, which is why the first run has FillOriginTop set; the next
        // angles are -360 and -540.
        const double turned = body()->angle() - 180;
        Tweens::turn(body(), turned,
                     {.seconds = LoopTime / 4,
                      .ease = QEasingCurve::OutCubic,
                      .endless = true,
                      .done = [this, FillOriginTop] { Anim(FillOriginTop); }});
        return;
    }
    m_fillOriginTop = FillOriginTop;
    const auto bounce = [this] {
        Tweens::scale(body(), 1.1,
                      {.seconds = 0.15, .ease = QEasingCurve::OutBack, .endless = true, .done = [this] {
                           body()->setLocalScale({1, 1, 1});
                           Anim(!m_fillOriginTop, true);
                       }});
    };
    Tweens::run(body(), "sand",
                {.seconds = LoopTime, .ease = QEasingCurve::InCubic, .endless = true, .done = bounce},
                [this](double part) {
                    // Upside down, s_SandUp is the lower half on the screen, so it fills while
                    // s_SandDown empties.
                    SetSandUpFillAmount(m_fillOriginTop ? part : 1 - part);
                    SetSandDownFillAmount(m_fillOriginTop ? 1 - part : part);
                });
}

// The foot and the head of the hourglass each take two sixteenths of its height, the halves with sand six.
void UIHourglass::SetSandUpFillAmount(double part) { fill(s_SandUp, 8 / 16.0, part); }
void UIHourglass::SetSandDownFillAmount(double part) { fill(s_SandDown, 2 / 16.0, part); }

void UIHourglass::fill(Node *sand, double bottom, double part) const
{
    constexpr double height = 6 / 16.0;
    // For s_SandUp at part 0.5, this is 3/16. The sand spans 8/16 to 11/16 when upright and 11/16
    // to 14/16 when upside down, so it lies at the lower end either way.
    const double empty = height * (1 - part);
    sand->setAnchorMin({0, bottom + (m_fillOriginTop ? empty : 0)});
    sand->setAnchorMax({1, bottom + height - (m_fillOriginTop ? 0 : empty)});
}

void UIHourglass::SetCircleFillAmount(double part)
{
    constexpr int steps = 60, size = 100, thickness = 7;
    Polyline arc{.thickness = thickness, .color = ColorRainbow::Color(ColorRainbow::SecondaryColor)};
    // The ring grows in steps of 6 degrees from the top. Part 0.5 gives the points 0 to 30. The
    // radius of 46.5 keeps the full thickness of the line inside the square.
    for (int step = 0; step <= steps * part; ++step) {
        const double angle = 2 * std::numbers::pi * step / steps, radius = (size - thickness) / 2.0;
        arc.points << QPointF(size / 2.0 + radius * std::sin(angle), size / 2.0 - radius * std::cos(angle));
    }
    s_Circle->show({arc}, {size, size});
}
