#pragma once

#include "core/StaysAbove.h"
#include "platform/tree/Node.h"

// Tells the user something, over every page and through a change of scene. A newer message takes the place of
// the one that is shown.
class UINotification : public Component, public StaysAbove {
    Q_OBJECT
    Q_PROPERTY(Node *content MEMBER m_ContentRT)

public:
    static void Show(const QString &Text);

private:
    static inline Ref<UINotification> s_instance;

    Node *m_ContentRT = nullptr;
};
