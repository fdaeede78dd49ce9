#pragma once

#include "core/StaysAbove.h"
#include "platform/tree/Node.h"
#include "ui/notifications/WelmarUIBase.h"

class NotificationItem;

// Shows messages above all pages, also while the scene changes. A new message replaces the current one. Cards
// stay above it.
class UINotification : public Welmar::UI::UIBase, public StaysAbove {
    Q_OBJECT
    Q_PROPERTY(Node *content MEMBER m_ContentRT)

public:
    static UINotification *Instance(); // created at the first call
    static void Show(const QString &Text);
    static NotificationItem *Keep(const QString &Text); // a card that stays until the user closes it

    Node *Content() const { return m_ContentRT; }
    void Clear(); // removes all cards
    // Hides the current cards, for example while a menu is open whose buttons they would cover.
    static void SetIsHidden(bool hidden);
    void DestroySelf(float Delay = 0) override;
    void
    Test(bool D = true); // moves the stack of cards back for a new one, or forward after the first was closed

private:
    QList<NotificationItem *> cards() const;

    static inline Ref<UINotification> s_instance;

    Node *m_ContentRT = nullptr;
};
