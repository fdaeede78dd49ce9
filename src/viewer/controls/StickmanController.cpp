/*
 * Moves a figure between its box and the plan. A press enlarges it and brings it to the finger, a
 * drag leans it with the movement, and a release pins it and shows the arrows; BackToBox unpins it
 * and lets it fly away. onStart has to run before all of this, since it stores the size, height
 * and place to which the animations return. Tweens of the avatar change its look, those named
 * "position" move the whole node.
 */
#include "viewer/controls/StickmanController.h"

#include "platform/graphics/Picture.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Tweens.h"
#include "ui/helpers/CanvasPoint.h"
#include "ui/scaling/Extensions.h"

static constexpr double steepest = 60;     // largest lean in degrees
static constexpr double pickUpTime = 0.15; // seconds
static const QColor resting(255, 150, 0), held(171, 100, 0), flying(255, 149, 0);

double StickmanController::GetAngle(double d)
{
    constexpr double DELTA = 20; // movement in pixels that gives the full lean
    // 10 pixels give 30 degrees, -40 pixels the limit of -60.
    return std::clamp(d / DELTA, -1.0, 1.0) * steepest;
}

QString StickmanController::GetIMG(double angle)
{
    if (std::abs(angle) <= 5)
        return "stickman_default1";
    // The lean in percent of the steepest, in bands of 17: 6 degrees are 10 percent and give
    // picture 0, 30 degrees give 2 and 60 degrees give 5.
    const int strength = int(std::abs(angle) / (steepest * 0.01) / 17);
    return (angle < 0 ? "stickman_moveL" : "stickman_moveR") + QString::number(strength);
}

void StickmanController::onStart()
{
    AvatarSize = AvatarRT->sizeDelta();
    AvatarPosY = AvatarRT->anchoredPosition().y();
    Orig = node()->anchoredPosition();
    pose("stickman_default0", resting);
    ArrowPanel->setAlpha(0);
    ArrowPanel->setBlocksRaycasts(false);
    int direction = 0;
    for (Button *button : {TopBTN, RightBTN, BotBTN, LeftBTN}) {
        // The direction is captured by value, as the loop goes on counting: 0 is top, 1 right, 2
        // bottom, 3 left.
        button->onClick.add([this, direction] { OnGoingIn(direction); });
        ++direction;
    }
    auto *handler = node()->component<PointerHandlerCtrl>();
    handler->OnPointerDownACT = [this](const PointerEvent &e) { OnPointerDown(e); };
    handler->OnDragACT = [this](const PointerEvent &e) { OnDrag(e); };
    handler->OnPointerUpACT = [this](const PointerEvent &) { OnPointerUp(); };
}

void StickmanController::pose(const QString &picture, const QColor &color)
{
    Graphics::picture(AvatarRT)->setPath("viewer/" + picture);
    Graphics::setColor(AvatarRT, color);
}

void StickmanController::showArrows(bool shown)
{
    // Presses are accepted or refused at once, not only when the fade is over.
    ArrowPanel->setBlocksRaycasts(shown);
    ArrowPanel->fade(shown, {.seconds = 0.5});
}

void StickmanController::setPinned(bool pinned)
{
    m_pinned = pinned;
    if (OnPinned)
        OnPinned(pinned);
}

QPointF StickmanController::Feet() const
{
    const QPointF at = node()->anchoredPosition();
    // Anchored positions have y up, feet y down: in a parent 800 high, y = 300 becomes 500. MoveTo
    // does the reverse.
    return {at.x(), node()->parentNode()->height() - at.y()};
}

void StickmanController::MoveTo(QPointF feet)
{
    node()->setAnchoredPosition({feet.x(), node()->parentNode()->height() - feet.y()});
}

void StickmanController::follow(QPointF position)
{
    const Node *parent = node()->parentNode();
    const QPointF place = CanvasPoint::inside(parent, position);
    // A finger outside of the parent is ignored, so the figure stays at its last place inside. The
    // feet are below the finger by a scaled distance of 50.
    if (parent->contains(place)) // the head is at the finger
        MoveTo(place + QPointF(0, Extensions::ToPixel(50.0, true)));
}

void StickmanController::OnPointerDown(const PointerEvent &e)
{
    // A flight that still runs is brought to its end first. The avatar's tweens are stopped after
    // that, so that none of them works against the enlargement below.
    Tweens::complete(node(), "position");
    Tweens::kill(AvatarRT);
    pose("stickman_default1", held);
    AvatarRT->setAngle(0);
    // The animation starts from the present values, which may be in the middle of another one, so
    // nothing jumps. With an AvatarSize of 100 and a present size of 80, half the way gives 115
    // and the end 150.
    const QPointF size = AvatarRT->sizeDelta(), place = AvatarRT->anchoredPosition();
    Tweens::run(AvatarRT, "size", {.seconds = pickUpTime}, [=, this](double way) {
        AvatarRT->setSizeDelta(size + (AvatarSize * 1.5 - size) * way);
        AvatarRT->setAnchoredPosition(place + (QPointF(0, AvatarPosY * 2) - place) * way);
    });
    follow(e.position);
    showArrows(false);
}

void StickmanController::OnDrag(const PointerEvent &e)
{
    follow(e.position);
    // The sign is reversed: 10 pixels to the right give -30 degrees and "stickman_moveL2".
    const double angle = GetAngle(-e.delta.x());
    pose(GetIMG(angle), held);
    // Straightens the figure after a lean has run to its end, so that it doesn't stay tilted while
    // the finger rests.
    const auto back = [this] {
        Tweens::turn(AvatarRT, 0, {.seconds = 0.2, .ease = QEasingCurve::OutBack});
        pose("stickman_default1", held);
    };
    Tweens::turn(AvatarRT, angle, {.seconds = 0.1, .done = back});
}

void StickmanController::OnPointerUp()
{
    rest();
    showArrows(true);
    // OnPinned is called last, when the arrows are already switched on.
    setPinned(true);
}

void StickmanController::rest()
{
    Tweens::kill(AvatarRT);
    // Undoes the mirroring that BackToBox may have set.
    AvatarRT->setLocalScale({1, 1, 1});
    Tweens::turn(AvatarRT, 0, {.seconds = 0.2, .ease = QEasingCurve::OutCubic});
    const QPointF size = AvatarRT->sizeDelta(), place = AvatarRT->anchoredPosition();
    // The resting picture comes only when the figure has shrunk to its normal size.
    const auto arrived = [this] { pose("stickman_default0", resting); };
    Tweens::run(AvatarRT, "size", {.seconds = pickUpTime, .done = arrived}, [=, this](double way) {
        AvatarRT->setSizeDelta(size + (AvatarSize - size) * way);
        AvatarRT->setAnchoredPosition(place + (QPointF(0, AvatarPosY) - place) * way);
    });
}

void StickmanController::PinToPoint(QPointF feet)
{
    // The caller's place counts, so a flight is stopped instead of completed. It had switched the
    // raycasts off, hence the next line.
    Tweens::kill(node(), "position");
    node()->component<CanvasGroup>()->setBlocksRaycasts(true);
    MoveTo(feet);
    rest();
    showArrows(true);
    setPinned(true);
}

void StickmanController::BackToBox(const Node *instead)
{
    // Comes before the early return below, so the figure is unpinned even if it doesn't have to
    // move.
    setPinned(false);
    showArrows(false);
    const Node *parent = node()->parentNode();
    QPointF place = Orig;
    // The middle of the other node replaces the box as destination, converted to the parent's
    // coordinates and then to y up.
    if (instead) {
        place = parent->mapFromItem(instead, instead->boundingRect().center());
        place.setY(parent->height() - place.y());
    }
    const double way = place.x() - node()->anchoredPosition().x();
    // A second call during a flight keeps the first destination.
    if (Tweens::running(node(), "position") || place == node()->anchoredPosition())
        return;
    Tweens::kill(AvatarRT);
    AvatarRT->setAngle(0);
    // A destination to the right mirrors the picture; one to the left or straight above leaves it
    // as it is.
    AvatarRT->setLocalScale({way > 0 ? -1.f : 1.f, 1, 1}); // faces the direction of the movement
    pose("stickman_fly", flying);
    auto *group = node()->component<CanvasGroup>();
    // The figure can't be picked up during the flight; `arrived` allows it again.
    group->setBlocksRaycasts(false);
    const auto arrived = [this, group] {
        group->setBlocksRaycasts(true);
        rest();
    };
    Tweens::move(node(), place, {.seconds = 0.5, .ease = QEasingCurve::Linear, .done = arrived});
}
