#pragma once

#include "ui/widgets/TessaroUIBase.h"

// Names somebody in a message.
class UITag : public TessaroUI::UIBase {
    Q_OBJECT

public:
    static Node *Load(const QString &Text);
};
