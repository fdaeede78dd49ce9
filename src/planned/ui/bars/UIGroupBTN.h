#pragma once

#include "planned/ui/bars/UIControllBTN.h"

// A row of buttons that fills the width of its bar.
class UIGroupBTN : public Welmar::UI::UIBase {
    Q_OBJECT

public:
    void AddChild(UIControllBTN *Child) { Child->node()->setParentNode(node()); }
    void Clear();

    bool IsVisible() const { return node()->active(); }
    void SetIsVisible(bool visible);

    double Spacing() const; // pixels
    void SetSpacing(double spacing);
};
