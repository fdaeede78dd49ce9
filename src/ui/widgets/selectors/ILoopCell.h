#pragma once

#include "ui/widgets/TessaroUIBase.h"

#include <any>

// A cell that a list reuses for different items.
class ILoopCell : public TessaroUI::UIBase {
    Q_OBJECT

public:
    // Shows an item, which is a std::shared_ptr shared with the list, so that the cell can update its check
    // state. Throws if the item has another type.
    virtual void UpdateData(const std::any &Data) = 0;

    bool Visible() const { return IsVisible(); }
    void SetVisible(bool visible) { SetIsVisible(visible); }
    Node *transform() const { return node(); }
};
