/*
 * Shows four kinds of toggle, each as a selected and an unselected one, then the select type
 * inside a row and by itself. add() makes the pair of one kind and passes both toggles the same
 * group.
 */
#include "gallery/frame/KitPage.h"
#include "planned/bimkit/rows/ui_item_lable.h"
#include "planned/bimkit/rows/ui_toggle_check.h"
#include "planned/bimkit/rows/ui_toggle_color.h"
#include "planned/bimkit/rows/ui_toggle_field.h"
#include "planned/bimkit/rows/ui_toggle_group.h"
#include "planned/bimkit/rows/ui_toggle_select.h"

using namespace ui_corvane;

// Without a group argument, SetGroup() is called with an empty pointer.
template<class Toggle> static void add(ui_page *page, const std::shared_ptr<ui_toggle_group> &group = {})
{
    for (const bool on : {true, false}) {
        auto *toggle =
            makeKit<Toggle>({ui_image_set::Attribute::SetIcon(Exhibit::icon("New_修繕")),
                             ui_nest::Attribute::ui_Headtext(on ? "機械設備" : "電氣設備"),
                             Toggle::Attribute::IsSelect(on), ui_item::Attribute::DestroyLine(false)});
        toggle->SetGroup(group);
        page->AddChild(toggle);
    }
}

EXHIBIT(KitToggles)
{
    auto *toggles = openKitPage(page, "Toggles");
    add<ui_toggle_check>(toggles);
    // The one pair with a group: both toggles share this object.
    add<ui_toggle_field>(toggles, std::make_shared<ui_toggle_group>());
    add<ui_toggle_color>(toggles);
    add<ui_toggle_select>(toggles);
    using Row = ui_item_lable::Attribute;
    auto *row = makeKit<ui_item_lable>({Row::Style(ui_item_lable::STYLE::Left), Row::text("顯示模式")});
    toggles->AddChild(row);
    // Here the select type belongs to the row and starts with EyeOn. The one added after it stands
    // alone and gets no attributes.
    row->SetActive_ui_select_type(true, {ui_select_type::Attribute::Select(ui_select_type::SELECT::EyeOn)});
    toggles->AddChild(makeKit<ui_select_type>({}));
}
