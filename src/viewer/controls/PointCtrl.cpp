/*
 * Loads a point from its template and lets it pulse without end: the dot swings between two sizes
 * while a ring grows and fades.
 */
#include "viewer/controls/PointCtrl.h"

#include "platform/input/CanvasGroup.h"
#include "platform/tree/Templates.h"
#include "platform/tree/Tweens.h"

PointCtrl *PointCtrl::Load(Node *parent)
{
    auto *point = Templates::load<PointCtrl>("viewer/Point");
    point->node()->setParentNode(parent);
    return point;
}

void PointCtrl::PlayWave()
{
    constexpr double PlayTime = 1; // seconds
    constexpr double smallest = 1 / 3.0;
    // One way takes half of PlayTime and yoyo adds the way back, so that a beat lasts as long as a
    // wave. OutBack overshoots, so the dot is briefly larger than its full size.
    Tweens::run(PointRT, "beat",
                {.seconds = PlayTime / 2, .ease = QEasingCurve::OutBack, .loops = -1, .yoyo = true},
                [dot = PointRT](double way) {
                    const float size = float(0.8 + 0.2 * way);
                    dot->setLocalScale({size, size, 1});
                });
    Tweens::run(Wave1RT, "wave", {.seconds = PlayTime, .ease = QEasingCurve::OutQuad, .loops = -1},
                [ring = Wave1RT](double way) {
                    const float size = float(smallest + (1 - smallest) * way);
                    ring->setLocalScale({size, size, 1});
                    // The ring fades only to 0.5, then starts again opaque at a third of its size.
                    ring->component<CanvasGroup>()->setAlpha(1 - way / 2);
                });
}
