#pragma once

#include "platform/input/ToggleGroup.h"
#include "ui/viewerkit/bars/UISegmentedItem.h"

// Choices beside each other, of which one is on. They join its group by themselves: see
// UISegmentedItem::Load.
class UISegmentedControl : public Welmar::UI::UIBase {
    Q_OBJECT

public:
    ToggleGroup *Group() const { return content()->component<ToggleGroup>(); }
    void AddChild(UISegmentedItem *Child) { Child->node()->setParentNode(content()); }
    void Clear();

    // A hidden one keeps its place.
    bool IsVisible() const;
    void SetIsVisible(bool visible);
    bool Interactable() const;
    void SetInteractable(bool interactable); // else touches go through

private:
    Node *content() const { return node()->child("Content"); }
};
