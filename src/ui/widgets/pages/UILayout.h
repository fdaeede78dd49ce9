#pragma once

#include "input/CanvasGroup.h"
#include "widgets/TessaroUIBase.h"

// The base of layout containers.
class UILayout : public TessaroUI::UIBase {
    Q_OBJECT

public:
    void AddChild(const UIBase *child, int Index = -1) { child->node()->setParentNode(node(), Index); }

    bool IsVisible() const override { return CG()->alpha() > 0; }
    void SetIsVisible(bool visible) override;
    bool Interactable() const override { return CG()->interactable(); }
    void SetInteractable(bool interactable) override { CG()->setInteractable(interactable); }

protected:
    CanvasGroup *CG() const { return node()->component<CanvasGroup>(); }
};
