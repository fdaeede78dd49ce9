#pragma once

#include "planned/bimkit/rows/ui_toggle.h"

namespace ui_corvane {

// Shows the selection as a larger icon. A small picture beside it can explain the row.
class ui_toggle_select : public ui_toggle {
    Q_OBJECT

public:
    ui_toggle_select() : ui_toggle(true) {}

    void SetImageTip(const Sprite &sprite); // an empty sprite hides it

    struct Attribute : ui_toggle::Attribute {
        static AttributeOption IsSelect(bool select)
        {
            return {111, in<ui_toggle_select>(&ui_toggle::SetIsSelect), select};
        }
        static AttributeOption SetImageTip(const Sprite &sprite)
        {
            return {112, &ui_toggle_select::SetImageTip, sprite};
        }
    };

protected:
    void onCreate() override { PlayAnim(); }
    void Interactable_Switch() override;
    void PlayAnim() override;

private:
    void showColor() const;
};

} // namespace ui_corvane
