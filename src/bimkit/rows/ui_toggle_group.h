#pragma once

#include "bimkit/kit/AttributeOption.h"

namespace ui_corvane {

class ui_toggle;

// Toggles that depend on each other. Whoever makes the toggles makes their group; they keep it alive.
class ui_toggle_group {
    Q_GADGET

public:
    bool AllowToggleOff = false;   // else one stays selected
    bool AllowMultiSelect = false; // else a selected one deselects the others

    const QList<ui_toggle *> &Toggles() const { return m_toggles; }
    bool Check(const ui_toggle *tapped); // makes room for it; false: it has to stay as it is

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
