#pragma once

#include "ui/widgets/TessaroUIBase.h"

#include <any>

// A cell that a list binds to one of its items after the other.
class ILoopCell : public TessaroUI::UIBase {
    Q_OBJECT

public:
    // The item as the list holds it, a std::shared_ptr of its record: the cell may write its check state
    // back. Raises an error for the item of another kind of list.
    virtual void UpdateData(const std::any &Data) = 0;

    bool Visible() const { return IsVisible(); }
    void SetVisible(bool visible) { SetIsVisible(visible); }
    Node *transform() const { return node(); }
};
