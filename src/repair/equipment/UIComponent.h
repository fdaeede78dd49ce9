#pragma once

#include "ui/widgets/TessaroUIBase.h"

// The chip of a selected component, with a button to remove it.
class UIComponent : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *label MEMBER TXT)
    Q_PROPERTY(Node *remove MEMBER Delete)

public:
    static UIComponent *Load(const QString &Text, const std::function<void()> &OnClick_DeleteBTN = {});

private:
    Node *TXT = nullptr;
    Node *Delete = nullptr;
};
