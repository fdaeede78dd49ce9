#pragma once

#include "bimkit/kit/AttributeOption.h"

namespace ui_corvane {

class ui_toggle;

// Rules for a group of toggles. It is created together with the toggles, which keep it alive.
class ui_toggle_group {
    Q_GADGET

public:
    bool AllowToggleOff = false;   // if false, one toggle is always selected
    bool AllowMultiSelect = false; // if false, selecting one toggle deselects the others

    const QList<ui_toggle *> &Toggles() const { return m_toggles; }
    // Applies the rules before a toggle changes; false if it mustn't change.
    bool Check(const ui_toggle *tapped);

    void SetAttribute(const AttributeOptions &Options);

    struct Attribute {
        static AttributeOption AllowToggleOff(bool allow)
        {
            return {113, &ui_toggle_group::AllowToggleOff, allow};
        }
        static AttributeOption AllowMultiSelect(bool allow)
        {
            return {114, &ui_toggle_group::AllowMultiSelect, allow};
        }
    };

private:
    friend class ui_toggle;

    QList<ui_toggle *> m_toggles;
};

} // namespace ui_corvane
