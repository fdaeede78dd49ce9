/*
 * Turns a dial between the map of the floor and a compass, and passes taps on to callbacks. Both
 * faces sit on the dial: SetShowMiniMap turns it by 90 degrees while one face fades in and the
 * other out. A CanvasGroup's touch flag decides which face reacts and also tells whether the whole
 * control is visible.
 */
#include "viewer/controls/CarouselController.h"

#include "platform/tree/Graphics.h"
#include "viewer/controls/Faded.h"

static constexpr double tweenTime = 0.5; // seconds

static void turnTo(Node *face, bool front)
{
    auto *group = face->component<CanvasGroup>();
    // Switches at once and not after the fade, so the face that is leaving takes no more taps.
    group->setBlocksRaycasts(front);
    group->fade(front, {.seconds = tweenTime});
    Tweens::scale(face, front ? 1 : 0.5,
                  {.seconds = tweenTime, .ease = front ? QEasingCurve::OutBack : QEasingCurve::OutQuad});
}

void CarouselController::onCreate()
{
    // Matches m_showsMap, which starts as false with the compass in front.
    for (Node *hidden : {m_mapFace, m_zoom})
        showAtOnce(hidden, false);
    m_mapFace->setAngle(-90); // upright after the dial has turned
    const auto tell = [](Button *button, const std::function<void()> &call) {
        // Captures the member by reference and tests it at each tap, so the owner can set the
        // callback after onCreate or leave it empty.
        button->onClick.add([&call] {
            if (call)
                call();
        });
    };
    tell(m_floor, OnFloor);
    tell(m_mapFace->component<Button>(), OnPlan);
    tell(m_compassFace->component<Button>(), OnPlan);
    m_up->onClick.add([this] { OnStep(true); });
    m_down->onClick.add([this] { OnStep(false); });
}

void CarouselController::SetShowMiniMap(bool show)
{
    // Stores the new value and compares the old one, so a repeated call doesn't restart the
    // animation.
    if (std::exchange(m_showsMap, show) == show)
        return;
    turnTo(m_mapFace, show);
    turnTo(m_compassFace, !show);
    turnTo(m_zoom, show);
    // With the map in front, the dial's 90 and the face's own -90 add up to 0.
    Tweens::turn(m_dial, show ? 90 : 0, {.seconds = tweenTime, .ease = QEasingCurve::OutQuart});
}

bool CarouselController::isVisible() const { return node()->component<CanvasGroup>()->blocksRaycasts(); }
void CarouselController::SetIsVisible(bool visible) { showAtOnce(node(), visible); }

void CarouselController::SetFoorText(const QString &text)
{
    Graphics::setText(m_floorText, text);
    if (FloorSignTxt)
        Graphics::setText(FloorSignTxt, text);
}

void CarouselController::SetSteps(bool up, bool down)
{
    m_up->setInteractable(up);
    m_down->setInteractable(down);
}

void CarouselController::Point(double heading) { CompassRT->setAngle(heading); }
