#include "ui/notifications/UINotification.h"

#include "platform/input/CanvasGroup.h"
#include "platform/rect/LayoutGroup.h"
#include "platform/tree/Scenes.h"
#include "platform/tree/Tweens.h"
#include "ui/notifications/NotificationItem.h"
#include "ui/notifications/PushCell.h"
#include "ui/notifications/UIUtility.h"
#include "ui/scaling/Extensions.h"

UINotification *UINotification::Instance()
{
    if (!s_instance) {
        s_instance = UIUtility::Load<UINotification>();
        Scenes::keepAlive(s_instance->node());
    }
    return s_instance.get();
}

void UINotification::Show(const QString &Text)
{
    const UINotification *host = Instance();
    for (const PushCell *earlier : host->m_ContentRT->componentsBelow<PushCell>())
        earlier->node()->destroyNow();
    double below = 0;
    for (const NotificationItem *card : host->cards()) {
        if (card->node()->active())
            below = std::max(below, card->node()->height() + double(Extensions::ToPixel(8)));
    }
    host->m_ContentRT->component<LayoutGroup>()->setPaddingTop(qRound(below));
    PushCell::Load(Text)->setParentNode(host->m_ContentRT);
}

NotificationItem *UINotification::Keep(const QString &Text)
{
    const Ref host = Instance();
    host->Test(true);
    auto *card = UIUtility::Load<NotificationItem>();
    card->SetNotify(Text);
    card->_OnDestroy = [host] {
        if (host)
            host->Test(false);
    };
    card->node()->setParentNode(host->Content());
    card->SetFade(NotificationItem::FadeEnum::FadeIn);
    return card;
}

QList<NotificationItem *> UINotification::cards() const
{
    return m_ContentRT->componentsBelow<NotificationItem>();
}

void UINotification::Clear()
{
    for (NotificationItem *card : cards())
        card->SetFade(NotificationItem::FadeEnum::FadeOut);
}

void UINotification::SetIsHidden(bool hidden)
{
    for (const NotificationItem *card : s_instance ? s_instance->cards() : QList<NotificationItem *>())
        card->node()->setActive(!hidden);
}

void UINotification::DestroySelf(float Delay)
{
    Clear();
    s_instance = nullptr;
    UIBase::DestroySelf(Delay);
}

void UINotification::Test(bool D)
{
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
