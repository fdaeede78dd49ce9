#pragma once

#include "ui/viewerkit/bars/UIControllBTN.h"

// Buttons beside each other, as wide as their bar.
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
