/*
 * Shows four kinds of group on one page, each with the same two rows. addGroup() puts a group on
 * the page and fills it, so the calls in the exhibit set the order of the groups.
 */
#include "gallery/frame/KitPage.h"
#include "planned/bimkit/pages/ui_group_fold.h"
#include "planned/bimkit/pages/ui_group_lable.h"
#include "planned/bimkit/pages/ui_group_none.h"
#include "planned/bimkit/pages/ui_group_title.h"
#include "planned/bimkit/rows/ui_item_icon.h"

using namespace ui_corvane;

// The group joins the page before it gets its rows. Each call makes new rows, so no widget is
// shared between groups.
static void addGroup(ui_page *page, ui_group *group)
{
    page->AddChild(group);
    for (const char *text : {"揚水泵浦", "消防泵浦"}) {
        group->AddChild(makeKit<ui_item_icon>(
            {ui_image_set::Attribute::SetIcon(Exhibit::icon("New_資產設備")),
             ui_nest::Attribute::ui_Headtext(text), ui_item::Attribute::DestroyLine(false)}));
    }
}

EXHIBIT(KitGroups)
{
    auto *groups = openKitPage(page, "Groups");
    groups->SetAttribute({ui_page::Attribute::Style(ui_page::STYLE::style0),
                          ui_page::Attribute::ui_Headtext("B2 機房"), ui_page::Attribute::Spacing(12)});
    addGroup(groups, makeKit<ui_group_fold>({ui_nest::Attribute::ui_Headtext("機械設備")}));
    addGroup(groups, makeKit<ui_group_title>({ui_group_title::Attribute::TimeLable("查驗日期"),
                                              ui_group_title::Attribute::Time(DateTime(2020, 9, 8, 14, 3))}));
    addGroup(groups, makeKit<ui_group_lable>({ui_nest::Attribute::ui_Headtext("給排水")}));
    // Made without attributes, where the other three get a heading or a labelled time.
    addGroup(groups, makeKit<ui_group_none>({}));
}
