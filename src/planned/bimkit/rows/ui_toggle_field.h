/*
 * Declares a selectable row whose tick is switched on and off without an animation.
 */
#pragma once

#include "planned/bimkit/rows/ui_toggle.h"

namespace ui_corvane {

// Shows the selection as a tick.
class ui_toggle_field : public ui_toggle {
    Q_OBJECT
    Q_PROPERTY(Node *check MEMBER CheckIMG)

public:
    // Begins selected, but the tick isn't touched until SetIsSelect calls PlayAnim.
    ui_toggle_field() : ui_toggle(true) {}

    struct Attribute : ui_toggle::Attribute {
        static AttributeOption IsSelect(bool select)
        {
            return {106, in<ui_toggle_field>(&ui_toggle::SetIsSelect), select};
        }
    };

protected:
    // CheckIMG must be set before the selection is.
    void PlayAnim() override { CheckIMG->setActive(IsSelect()); }

private:
    Node *CheckIMG = nullptr;
};

} // namespace ui_corvane
