#pragma once

#include "core/StaysAbove.h"
#include "platform/tree/Node.h"
#include "ui/notifications/WelmarUIBase.h"

class NotificationItem;

// Shows messages in place of the header's title, also while the scene changes: one at a time, and the newest
// first. Cards wait until there is no message and nothing is open above the pages, and follow one another.
class UINotification : public Welmar::UI::UIBase, public StaysAbove {
    Q_OBJECT
    Q_PROPERTY(Node *content MEMBER m_ContentRT)

public:
    static UINotification *Instance(); // created at the first call
    static void Show(const QString &Text);
    static NotificationItem *Keep(const QString &Text); // a card that stays until the user taps it

    static bool IsOnCard(const QString &Text);  // even if the card still waits
    static void CloseCard(const QString &Text); // if there is one with this text

    Node *Content() const { return m_ContentRT; }
    void Clear();               // removes all cards
    static void CloseMessage(); // when something opens above the page to which the message belonged
    // Hides all cards as long as it exists, for what is open above the pages without a CanvasHelper.
    class WithoutCards {
    public:
        WithoutCards() { ++s_hiding; }
        ~WithoutCards() { --s_hiding; }
        Q_DISABLE_COPY_MOVE(WithoutCards)
    };
    void DestroySelf(float Delay = 0) override;
    void
    Test(bool D = true); // moves the stack of cards back for a new one, or forward after the first was closed

protected:
    void onCreate() override;

private:
    QList<NotificationItem *> cards() const;
    void choose(); // which card is visible

    static inline Ref<UINotification> s_instance;
    static inline int s_hiding = 0;

    Node *m_ContentRT = nullptr;
};
