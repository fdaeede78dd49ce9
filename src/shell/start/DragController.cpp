/*
 * Lets the user drag a panel up to trigger OnLogin. P0 is the panel's resting height, and P1 is
 * where the last drag step would put it. The panel jumps at the start until it is touched; when a
 * drag ends, it either slides out or goes back to P0. Return() brings the living panels back and
 * makes them touchable again.
 */
#include "shell/start/DragController.h"

#include "platform/input/CanvasGroup.h"
#include "platform/tree/Living.h"
#include "platform/tree/Tweens.h"
#include "ui/scaling/Extensions.h"
#include "ui/scaling/Hippo.h"
#include "ui/scaling/IOSDevices.h"

namespace {

constexpr double slide = 0.5; // seconds

} // namespace

void DragController::onStart()
{
    P0 = P1 = PanelRT->anchoredPosition().y();
    // Scale 0 hides the text until slideOut() lets it grow.
    WelcomeTXT->setLocalScale({});
    jump();
    // From now on this class sets the position, so the adapter must not reset it.
    Tweens::after(PanelRT, 1, [this] {
        if (auto *sizer = PanelRT->component<Hippo>())
            sizer->remove();
    });
}

void DragController::jump()
{
    constexpr int jumps = 3;
    const double height = Extensions::ToPixel(88.0, true, 12);
    Tweens::run(PanelRT, "position", {.seconds = 2, .ease = QEasingCurve::Linear, .done = [this] { rest(); }},
                [=, this](double way) {
                    // Runs from 0 to 1 for each jump. The parabola 4 * part * (1 - part) is 0 at
                    // both ends and 1 at 0.5, so a jump peaks at P0 + height.
                    const double part = std::fmod(way * jumps, 1);
                    PanelRT->setAnchoredPosition(
                        {PanelRT->anchoredPosition().x(), P0 + height * 4 * part * (1 - part)});
                });
}

// The jumps would otherwise keep setting the position under the finger.
void DragController::onPointerDown(const PointerEvent &) { Tweens::kill(PanelRT, "position"); }

void DragController::onPointerUp(const PointerEvent &event)
{
    // The press may have stopped the panel in the air. After a drag, onEndDrag decides instead.
    if (!event.dragging)
        rest();
}

void DragController::onBeginDrag(const PointerEvent &) { Tweens::kill(PanelRT, "position"); }

void DragController::onDrag(const PointerEvent &event)
{
    const QPointF place = PanelRT->anchoredPosition();
    // Adds to the panel's real position, not to the old P1, so pulling below P0 doesn't pile up:
    // from P0, two steps of -5 both give P0 - 5.
    P1 = place.y() + event.delta.y();
    if (P1 >= P0)
        PanelRT->setAnchoredPosition({place.x(), P1});
}

void DragController::onEndDrag(const PointerEvent &)
{
    if (P1 - P0 > Extensions::ToPixel(100.0))
        slideOut();
    else
        rest();
}

void DragController::slideOut()
{
    // Blocks touches until Return(), so that no drag interferes while the panel is out.
    setTouchable(false);
    moveTo(P0 + IOSDevices::SafeArea().height() - Extensions::ToPixel(165.0, true, 9, false));
    WelcomeTXT->component<CanvasGroup>()->fade(1, {.seconds = slide});
    Tweens::scale(WelcomeTXT, 1,
                  {.seconds = 1, .ease = QEasingCurve::OutBack, .done = [this] { _OnLogin(); }});
}

void DragController::Return()
{
    for (const auto &panel : Living::all<DragController>()) {
        panel->setTouchable(true);
        panel->rest();
        panel->WelcomeTXT->component<CanvasGroup>()->fade(0, {.seconds = slide});
        Tweens::scale(panel->WelcomeTXT, 0, {.seconds = slide});
    }
}

void DragController::rest() { moveTo(P0); }

void DragController::moveTo(double y)
{
    Tweens::move(PanelRT, {PanelRT->anchoredPosition().x(), y}, {.seconds = slide});
}

void DragController::setTouchable(bool touchable)
{
    node()->component<CanvasGroup>()->setBlocksRaycasts(touchable);
}

void DragController::_OnLogin()
{
    if (OnLogin)
        OnLogin();
}
