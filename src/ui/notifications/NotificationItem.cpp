/*
 * Runs a message card from its fade-in to its destruction. Taps, closing swipes and the countdown
 * all end in SetFade(), which marks the card as leaving and destroys its node after the movement.
 * A drag first fixes its axis in m_drag; when it ends, the last movement and the distance decide
 * whether the card leaves, settles back or uncovers its OK button. Touches pause the countdown
 * through count().
 */
#include "ui/notifications/NotificationItem.h"

#include "platform/input/Button.h"
#include "platform/input/CanvasGroup.h"
#include "platform/rect/Layout.h"
#include "platform/time/Clock.h"
#include "platform/time/Tasks.h"
#include "platform/tree/Templates.h"
#include "platform/tree/Tweens.h"
#include "ui/scaling/Fill.h"

constexpr double fade = 0.2;
constexpr double longestTap = 0.6;         // a longer press doesn't count as a tap
constexpr double restBeforeRelease = 0.05; // seconds at rest after which lifting the finger isn't a swipe

void NotificationItem::onCreate() { listen(m_NotifyBTN(), OnClick_Notify); }

void NotificationItem::onDestroy()
{
    if (_OnDestroy)
        _OnDestroy();
}

// Pressing a button pauses the countdown, as dragging does.
void NotificationItem::listen(Node *node, const std::function<void()> &action)
{
    auto *button = node->component<Button>();
    connect(button, &Button::pressedChanged, this, [this, button] {
        count(!button->pressed());
        if (button->pressed())
            m_pressTime = Clock::now();
    });
    // The handler refers to the member itself, OnClick_OK or OnClick_Notify, so these can be set
    // after the button was connected. The action passed in must live as long as the button; a
    // temporary would dangle.
    button->onClick.add([this, node, &action] {
        // Only the message has this limit. The OK button also answers to a long press.
        if (node == m_NotifyBTN() && Clock::now() - m_pressTime > longestTap)
            return;
        close();
        // Called through a copy, so that the function stays alive if it replaces the member while
        // it runs. OnClosed has already been called by close().
        if (const auto answer = action)
            answer();
    });
}

Node *NotificationItem::m_ContentRT() const { return node()->child("Content"); }
Node *NotificationItem::m_NotifyBTN() const { return m_ContentRT()->child("NotifyBTN"); }
Node *NotificationItem::m_OKBTN() const { return m_ContentRT()->child("OKBTN"); }
CanvasGroup *NotificationItem::m_CG() const { return node()->component<CanvasGroup>(); }

QString NotificationItem::Notify() const { return Graphics::text(m_NotifyBTN()->child("Text")); }
void NotificationItem::SetNotify(const QString &text)
{
    Graphics::setText(m_NotifyBTN()->child("Text"), text);
}

void NotificationItem::SetNotifyTextAnchor(TextAnchor anchor)
{
    Fill::text(m_NotifyBTN()->child("Text"), Notify(), anchor);
}

QColor NotificationItem::NotifyColor() const
{
    return Graphics::color(m_NotifyBTN()->child("Plate")->child("Ground"));
}
void NotificationItem::SetNotifyColor(const QColor &color)
{
    Graphics::setColor(m_NotifyBTN()->child("Plate")->child("Ground"), color);
}

void NotificationItem::SetSupportMultiButton(bool support)
{
    if (support == SupportMultiButton())
        return;
    if (!support) {
        // With destroy() the button would still be found by slide(), which needs a width of 0 here
        // to reset the row.
        m_OKBTN()->destroyNow();
        return slide(0);
    }
    Node *button = Templates::load("UI/UINotify/OKBTN");
    button->setParentNode(m_ContentRT());
    listen(button, OnClick_OK);
}

QString NotificationItem::OK() const
{
    return m_OKBTN() ? Graphics::text(m_OKBTN()->child("Text")) : QString();
}
void NotificationItem::SetOK(const QString &text)
{
    // The text is dropped if there is no button yet, so SetSupportMultiButton(true) has to come
    // first.
    if (m_OKBTN())
        Graphics::setText(m_OKBTN()->child("Text"), text);
}

void NotificationItem::SetCountdown(float seconds)
{
    // Takes effect at once: a running countdown is replaced, and a negative value just stops it.
    m_Countdown = seconds;
    count(true);
}

void NotificationItem::count(bool on)
{
    // Stopping first ensures that at most one countdown runs. A new one waits for the full time
    // again, not for the rest of the old one.
    m_counting.stop();
    if (on && m_Countdown >= 0 && !m_leaving)
        m_counting = start(leaveLater(this, double(m_Countdown)));
}

Task NotificationItem::leaveLater(Ref<NotificationItem> card, double delay)
{
    co_await seconds(delay);
    // Doesn't go through close(), because OnClosed is only for cards closed by the user.
    card->SetFade(FadeEnum::FadeOut);
}

void NotificationItem::SetFade(FadeEnum fadeTo)
{
    const bool in = fadeTo == FadeEnum::FadeIn;
    // Set at the start of the fade-out, so that further drag events and countdowns are ignored
    // while the card moves away.
    m_leaving = !in;
    // Touches are off during both animations; after a fade-in, rest() turns them on again.
    m_CG()->setBlocksRaycasts(false);
    if (in) {
        Layout::rebuildNow(node()); // the card slides in from above by its own height
        slide(0);
        node()->setAnchoredPosition({0, node()->height()});
        m_CG()->setAlpha(0);
    } else {
        count(false);
    }
    m_CG()->fade(in, {.seconds = fade});
    // Upwards is positive. An m_exit of {0, 1} moves the card up by its height, and {-1, 0} moves
    // it left by its width.
    const QPointF outside(m_exit.x() * node()->width(), m_exit.y() * node()->height());
    Tweens::move(node(), in ? QPointF() : outside, {.seconds = fade, .done = [this, in] {
                                                        if (in)
                                                            rest();
                                                        else
                                                            node()->destroy();
                                                    }});
}

void NotificationItem::rest()
{
    m_CG()->setBlocksRaycasts(true);
    m_CG()->setInteractable(true);
}

void NotificationItem::onBeginDrag(const PointerEvent &)
{
    m_drag = DragEnum::none;
    m_CG()->setInteractable(false);
    count(false);
}

void NotificationItem::onDrag(const PointerEvent &event)
{
    if (m_leaving)
        return;
    m_step = event.delta;
    m_stepTime = Clock::now();
    // The first movement only chooses the axis and doesn't move the card. If both directions are
    // equal, or a sideways swipe has no use on this card, the choice is left to the next event.
    if (m_drag == DragEnum::none) {
        const double across = std::abs(m_step.x()), along = std::abs(m_step.y());
        if (across > along && (SupportMultiButton() || ClosingSwipe == SwipeEnum::Any))
            m_drag = DragEnum::Horizontal;
        else if (across < along)
            m_drag = DragEnum::Vertical;
    } else if (m_drag == DragEnum::Horizontal && SupportMultiButton()) {
        slide(m_x + m_step.x());
    } else if (m_drag == DragEnum::Horizontal) {
        const double x = node()->anchoredPosition().x() + m_step.x();
        node()->setAnchoredPosition({x, 0});
        m_CG()->setAlpha(1 - std::abs(x) / node()->width());
    } else {
        // The card can be pulled below its place only with SwipeEnum::Any. Halfway out, its alpha
        // is 0.5.
        const double height = node()->height(), lowest = ClosingSwipe == SwipeEnum::Any ? -height : 0;
        const double y = std::clamp(node()->anchoredPosition().y() + m_step.y(), lowest, height);
        node()->setAnchoredPosition({0, y});
        m_CG()->setAlpha(1 - std::abs(y) / height);
    }
}

void NotificationItem::onEndDrag(const PointerEvent &)
{
    if (m_leaving)
        return;
    // If the card leaves after all, SetFade() stops this countdown again.
    count(true);
    const bool still = Clock::now() - m_stepTime > restBeforeRelease;
    // The last movement stands for the speed. It is 0 after a rest of more than 0.05 seconds, and
    // then the distance decides.
    const int right = still ? 0 : qRound(m_step.x()), up = still ? 0 : qRound(m_step.y());
    if (m_drag == DragEnum::none)
        rest();
    else if (m_drag == DragEnum::Vertical)
        leaveOrStay(node()->anchoredPosition().y(), node()->height(), up, {0, 1});
    else if (SupportMultiButton())
        settleAcross(right < 0 || (right == 0 && m_x <= -m_OKBTN()->width() / 2));
    else
        leaveOrStay(node()->anchoredPosition().x(), node()->width(), right, {1, 0});
}

void NotificationItem::leaveOrStay(double moved, double size, int speed, QPointF axis)
{
    // A card that is back at its place has no side, so the speed gives it; unless any swipe closes
    // the card, only upwards counts.
    const double towards = moved != 0 ? moved : ClosingSwipe == SwipeEnum::Any ? speed : 1;
    // A moving finger decides by direction alone: 30 up with a last step of -2 settles back. At
    // rest, a card 100 high has to be moved by more than 10.
    const bool leaves = speed != 0 ? speed * towards > 0 : std::abs(moved) > size / 10;
    if (!leaves || ClosingSwipe == SwipeEnum::None)
        return settleBack();
    m_exit = towards > 0 ? axis : -axis;
    close();
}

void NotificationItem::close()
{
    SetFade(FadeEnum::FadeOut);
    // OnClosed is emptied before the call, so it runs only once. The fade comes first, so
    // IsLeaving() is already true in it.
    if (const auto closed = std::exchange(OnClosed, {}))
        closed();
}

void NotificationItem::settleBack()
{
    m_CG()->fade(1, {.seconds = AnimTime});
    // Buttons have been disabled since the drag began and work again only after rest().
    Tweens::move(node(), {0, 0}, {.seconds = AnimTime, .done = [this] { rest(); }});
}

void NotificationItem::settleAcross(bool revealed)
{
    // With an OK button 80 wide, the message settles at -80 or 0.
    const double from = m_x, to = revealed ? -m_OKBTN()->width() : 0;
    Tweens::run(node(), "slide", {.seconds = AnimTime, .done = [this] { rest(); }},
                [this, from, to](double way) { slide(from + (to - from) * way); });
}

void NotificationItem::slide(double x)
{
    Node *button = m_OKBTN();
    const double width = button ? button->width() : 0;
    m_x = std::clamp(x, -width, 0.0);
    auto *row = node()->component<LayoutGroup>();
    // Opposite paddings shift the row without changing its width. For a button 80 wide, an m_x of
    // -40 gives -40 and 40, and the button gets an alpha of 0.5.
    row->setPaddingLeft(qRound(m_x));
    row->setPaddingRight(-qRound(m_x));
    if (button) {
        auto *group = button->component<CanvasGroup>();
        group->setAlpha(-m_x / width);
        group->setBlocksRaycasts(m_x < 0);
    }
}
