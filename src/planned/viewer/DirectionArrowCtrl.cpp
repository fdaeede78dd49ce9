/*
 * Slides the arrow up to its place again and again until the component is disabled.
 */
#include "planned/viewer/DirectionArrowCtrl.h"

#include "platform/tree/Tweens.h"
#include "ui/scaling/Extensions.h"

static const QString name = "slide";

void DirectionArrowCtrl::PlayAnim()
{
    // The arrow starts 50/3 points below its place, and `way` takes it to 0.
    const double below = Extensions::ToPixel(-50 / 3.0);
    Tweens::run(ArrowRT, name, {.seconds = 0.7, .ease = QEasingCurve::OutQuart, .loops = -1},
                [arrow = ArrowRT, below](double way) { arrow->setAnchoredPosition({0, below * (1 - way)}); });
}

void DirectionArrowCtrl::onDisable() { Tweens::kill(ArrowRT, name); }
