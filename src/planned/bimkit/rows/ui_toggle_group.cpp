/*
 * Decides whether a tapped toggle may change, and deselects the others in a group with single
 * selection.
 */
#include "planned/bimkit/rows/ui_toggle_group.h"

#include "planned/bimkit/rows/ui_toggle.h"
#include "platform/tree/CopyOf.h"

using namespace ui_corvane;

bool ui_toggle_group::Check(const ui_toggle *tapped)
{
    bool othersWere = false;
    // Works on a copy, so changes to the list during SetIsSelect can't disturb the loop.
    for (ui_toggle *toggle : copyOf(m_toggles)) {
        if (toggle == tapped || !toggle->IsSelect())
            continue;
        othersWere = true;
        if (!AllowMultiSelect)
            toggle->SetIsSelect(false);
    }
    // With multiple selection, A may go off while B is on, but not when A is alone.
    const bool isLast = tapped->IsSelect() && (!AllowMultiSelect || !othersWere);
    return AllowToggleOff || !isLast;
}

void ui_toggle_group::SetAttribute(const AttributeOptions &Options)
{
    for (const AttributeOption &option : Options) {
        if (option.owner == &staticMetaObject)
            option.apply(this);
    }
}
