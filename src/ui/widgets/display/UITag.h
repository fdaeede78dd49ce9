#pragma once

#include "ui/widgets/TessaroUIBase.h"

// The name of a recipient in a message.
class UITag : public TessaroUI::UIBase {
    Q_OBJECT

public:
    static Node *Load(const QString &Text);
};
