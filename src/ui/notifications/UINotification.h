#pragma once

#include "core/StaysAbove.h"
#include "platform/tree/Node.h"
#include "ui/notifications/WelmarUIBase.h"

class NotificationItem;

// Tells the user something, over every page and through a change of scene. A newer message takes the place of
// the one that is shown; cards keep theirs above it.
class UINotification : public Welmar::UI::UIBase, public StaysAbove {
    Q_OBJECT
    Q_PROPERTY(Node *content MEMBER m_ContentRT)

public:
    static UINotification *Instance(); // made when it is first needed
    static void Show(const QString &Text);
    static NotificationItem *Keep(const QString &Text); // as a card, until it was read

    Node *Content() const { return m_ContentRT; }
    void Clear(); // of all cards
    void DestroySelf(float Delay = 0) override;
    void Test(bool D = true); // the cards step back for a new one, or forward after the foremost

private:
    QList<NotificationItem *> cards() const;

    static inline Ref<UINotification> s_instance;

    Node *m_ContentRT = nullptr;
};
