#pragma once

#include "platform/time/Event.h"
#include "ui/widgets/TessaroUIBase.h"

// The names of the user and the building above the lists, with the bell for messages beside them.
class UIUserInfo : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *bell MEMBER UI_Bell)

public:
    static UIUserInfo *Load(const QString &Top, const QString &Bottom, bool showBell = true);

    static inline Event<Node *> BellMade; // raised for each new bell

    Node *UI_Bell = nullptr;
};
