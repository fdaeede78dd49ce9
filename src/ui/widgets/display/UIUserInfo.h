#pragma once

#include "platform/time/Event.h"
#include "ui/widgets/TessaroUIBase.h"

// The user and the building that the lists show, with the bell beside them.
class UIUserInfo : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *bell MEMBER UI_Bell)

public:
    static UIUserInfo *Load(const QString &Top, const QString &Bottom, bool showBell = true);

    static inline Event<Node *> BellMade; // for who knows of the messages

    Node *UI_Bell = nullptr;
};
