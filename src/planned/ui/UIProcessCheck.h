#pragma once

#include "ui/widgets/TessaroUIBase.h"

// A step of a process: its text, an optional second line, and a check mark if it is done.
class UIProcessCheck : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *text0 MEMBER TXT0)
    Q_PROPERTY(Node *text1 MEMBER TXT1)
    Q_PROPERTY(Node *check MEMBER CheckGO)

public:
    static UIProcessCheck *Load(const QString &Text0, const QString &Text1 = {}, bool IsOn = true);

private:
    Node *TXT0 = nullptr;
    Node *TXT1 = nullptr;
    Node *CheckGO = nullptr;
};
