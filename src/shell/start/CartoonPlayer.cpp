/*
 * Runs two endless animations from onStart: the hand turns, and the clock, its parent, swings.
 * ClockRT must be set before swing() uses it.
 */
#include "shell/start/CartoonPlayer.h"

#include "platform/tree/Tweens.h"

#include <QRandomGenerator>

#include <numbers>

void CartoonPlayer::onStart()
{
    ClockRT = TickRT->parentNode();
    Tweens::run(TickRT, "angle", {.seconds = 12, .ease = QEasingCurve::Linear, .loops = -1},
                [this, begin = TickRT->angle()](double way) { TickRT->setAngle(begin - 360 * way); });
    swing();
}

// Swings with decreasing strength and small random differences.
void CartoonPlayer::swing()
{
    constexpr double strength = 45; // degrees
    constexpr int swings = 6;
    Tweens::run(ClockRT, "angle", {.seconds = 6, .ease = QEasingCurve::Linear, .loops = -1},
                [this, last = -1, chance = 1.0](double way) mutable {
                    // Draws a factor above 0.5 and up to 1 as a swing begins. The sine is about 0
                    // then, so the angle doesn't jump.
                    if (const int now = int(way * swings); std::exchange(last, now) != now)
                        chance = 1 - QRandomGenerator::global()->generateDouble() / 2;
                    // Each swing is a half wave, so the sides alternate. At way 0.25 the sine is
                    // -1, which gives 45 * 0.75 = 33.75 degrees to the negative side, times the
                    // factor.
                    const double swung = std::sin(way * swings * std::numbers::pi);
                    ClockRT->setAngle(strength * chance * (1 - way) * swung);
                });
}
