#pragma once

#include "planned/bimkit/rows/ui_toggle.h"

namespace ui_corvane {

// Shows the selection as a tick in an animated box.
class ui_toggle_check : public ui_toggle {
    Q_OBJECT
    Q_PROPERTY(Node *check MEMBER CheckIMG)

public:
    ui_toggle_check() : ui_toggle(true) {}

    struct Attribute : ui_toggle::Attribute {
        static AttributeOption IsSelect(bool select)
        {
            return {105, in<ui_toggle_check>(&ui_toggle::SetIsSelect), select};
        }
    };

protected:
    void PlayAnim() override;

private:
    Node *CheckIMG = nullptr;
};

} // namespace ui_corvane
