/*
 * Offers four colours in one toggle group and reports each change with its colour.
 */
#include "gallery/frame/Exhibit.h"
#include "ui/widgets/buttons/UIColorPicker.h"

EXHIBIT(UIColorPicker)
{
    Node *palette = page.darkGround("the first is chosen", 60);
    auto *group = palette->add<ToggleGroup>();
    for (const char *color : {"#E71C24", "#FFCC00", "#39AB4A", "#FFFFFF"}) {
        // The picker is parented only after Load has its arguments, so the palette is still empty
        // for the first colour alone, which starts on.
        UIColorPicker::Load(
            {.IsOn = palette->children().isEmpty(),
             .Color = color,
             .Group = group,
             .OnValueChanged = [color](bool on) { Exhibit::told("OnValueChanged", color, on); }})
            ->node()
            ->setParentNode(palette);
    }
}
