#pragma once

#include "ui/widgets/TessaroUIBase.h"

// The base of layout containers.
class UILayout : public TessaroUI::UIBase {
    Q_OBJECT

public:
    void AddChild(const UIBase *child, int Index = -1) { child->node()->setParentNode(node(), Index); }

    void SetIsVisible(bool visible) override; // also enables or disables its controls
};
