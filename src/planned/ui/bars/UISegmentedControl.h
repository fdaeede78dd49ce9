#pragma once

#include "planned/ui/bars/UISegmentedItem.h"
#include "platform/input/ToggleGroup.h"

// A row of options, one of which is selected. Pass its toggle group to UISegmentedItem::Load.
class UISegmentedControl : public Welmar::UI::UIBase {
    Q_OBJECT

public:
    ToggleGroup *Group() const { return content()->component<ToggleGroup>(); }
    void AddChild(UISegmentedItem *Child) { Child->node()->setParentNode(content()); }
    void Clear();

    // A hidden control keeps its place.
    bool IsVisible() const;
    void SetIsVisible(bool visible);
    bool Interactable() const;
    void SetInteractable(bool interactable); // false lets touches pass to the nodes behind it

private:
    Node *content() const { return node()->child("Content"); }
};
