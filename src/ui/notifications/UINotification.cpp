/*
 * Hosts messages and waiting cards below a single node, which Instance() creates on first use.
 * Show() replaces the current message at once, whereas Keep() adds an inactive card. After each
 * frame choose() decides which card may be visible, and it shows none while there is a message, a
 * raised canvas or a nonzero s_hiding. The nodes below m_ContentRT are themselves the queue, so no
 * separate list has to be kept in step.
 */
#include "ui/notifications/UINotification.h"

#include "platform/input/CanvasGroup.h"
#include "platform/time/Clock.h"
#include "platform/tree/Scenes.h"
#include "platform/tree/Tweens.h"
#include "ui/helpers/CanvasHelper.h"
#include "ui/notifications/NotificationItem.h"
#include "ui/notifications/PushCell.h"
#include "ui/notifications/UIUtility.h"

UINotification *UINotification::Instance()
{
    if (!s_instance) {
        s_instance = UIUtility::Load<UINotification>();
        Scenes::keepAlive(s_instance->node());
    }
    return s_instance.get();
}

void UINotification::onCreate()
{
    listen(Clock::frameEnded(), [this] { choose(); });
    listen(CanvasHelper::Raised, CloseMessage);
}

void UINotification::Show(const QString &Text)
{
    const UINotification *host = Instance();
    // Earlier messages go without a fade, so that two never overlap.
    for (const PushCell *earlier : host->m_ContentRT->componentsBelow<PushCell>())
        earlier->node()->destroyNow();
    PushCell::Load(Text)->setParentNode(host->m_ContentRT);
}

NotificationItem *UINotification::Keep(const QString &Text)
{
    auto *card = UIUtility::Load<NotificationItem>();
    card->SetNotify(Text);
    card->ClosingSwipe = NotificationItem::SwipeEnum::None;
    card->node()->setActive(false); // until it is chosen
    card->node()->setParentNode(Instance()->Content());
    return card;
}

bool UINotification::IsOnCard(const QString &Text)
{
    return std::ranges::any_of(Instance()->cards(),
                               [&](const NotificationItem *card) { return card->Notify() == Text; });
}

void UINotification::CloseCard(const QString &Text)
{
    // Closes all cards with exactly this text, including those that are still waiting.
    for (NotificationItem *card : Instance()->cards()) {
        if (card->Notify() == Text)
            card->SetFade(NotificationItem::FadeEnum::FadeOut);
    }
}

void UINotification::choose()
{
    QList<NotificationItem *> waiting = cards();
    // A card that only appears on some pages could otherwise keep the others waiting for long.
    std::ranges::stable_partition(waiting, [](const NotificationItem *card) { return !card->MayAppear; });
    bool isFree = s_hiding == 0 && !CanvasHelper::IsAnyRaised() && !m_ContentRT->componentBelow<PushCell>();
    for (NotificationItem *card : std::as_const(waiting)) {
        const bool isShown = isFree && (!card->MayAppear || card->MayAppear());
        // A visible card that is leaving isn't faded in again but still counts as shown, so the
        // next one waits until it is gone.
        if (isShown && !card->node()->active() && !card->IsLeaving()) {
            card->node()->setActive(true);
            card->SetFade(NotificationItem::FadeEnum::FadeIn);
        } else if (!isShown) {
            card->node()->setActive(false);
        }
        // The first card shown takes the place, and later ones are hidden without asking their
        // MayAppear(). A card that refuses leaves the place to the next.
        isFree = isFree && !isShown;
    }
}

QList<NotificationItem *> UINotification::cards() const
{
    // Inactive cards have to be included, since choose() finds the ones to activate here.
    return m_ContentRT->componentsBelow<NotificationItem>();
}

void UINotification::Clear()
{
    for (NotificationItem *card : cards())
        card->SetFade(NotificationItem::FadeEnum::FadeOut);
}

void UINotification::CloseMessage()
{
    // Reads s_instance directly, because Instance() would create a host just to find no messages
    // in it.
    for (PushCell *message :
         s_instance ? s_instance->node()->componentsBelow<PushCell>() : QList<PushCell *>())
        message->FadeOut();
}

void UINotification::DestroySelf(float Delay)
{
    Clear();
    // Reset first, so that later calls get a new host instead of the one that is going away.
    s_instance = nullptr;
    UIBase::DestroySelf(Delay);
}

void UINotification::Test(bool D)
{
    // Goes from the last card to the first. With three cards and D set, they shrink to 0.9, 0.8
    // and 0.7; without D the last is left alone and the others get 1 and 0.9.
    QList<NotificationItem *> behind = cards();
    if (!D && !behind.isEmpty())
        behind.removeLast();
    double size = D ? 0.9 : 1;
    for (auto card = behind.rbegin(); card != behind.rend(); ++card, size = std::max(0.0, size - 0.1)) {
        Node *node = (*card)->node();
        node->component<CanvasGroup>()->fade(size, {.seconds = 0.2});
        Tweens::scale(node, size,
                      {.seconds = 0.2, .ease = D ? QEasingCurve::OutCubic : QEasingCurve::OutBack});
    }
}
