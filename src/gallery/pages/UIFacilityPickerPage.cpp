/*
 * Stores four sample facilities and opens the picker over a form, at once and from the form's
 * button. A pick reports the facility's seq. The records are written first, so that the picker has
 * something to list.
 */
#include "planned/facilities/UIFacilityPicker.h"

#include "gallery/frame/Region.h"
#include "storage/database/DB_TableBase_rsc.h"
#include "storage/database/Database.h"
#include "storage/records/DB_Facility.h"
#include "ui/widgets/buttons/TessaroUIButton.h"

// Adds facilities, of which the last one is disabled.
static void addFacilities()
{
    const QStringList names{"揚水泵浦", "消防泵浦", "緊急發電機", "乾粉滅火器"};
    for (int i = 0; i < names.size(); ++i) {
        DB_Facility facility;
        // The numbers run from 101 to 104, and the picker below is given 104, the last one, as
        // disabled. Changing the names' count means changing that number too.
        facility.seq = 101 + i;
        facility.name = names[i];
        facility._class = "機電設備"; // shown as it is, since there is no category with this name
        facility.sysname = "給排水";
        facility.spec = "7.5 HP";
        facility.buildno = "A 棟";
        // The floors alternate: i = 0 gives B1, 1 gives B2, 2 gives B1 again.
        facility.floor = QString("B%1").arg(i % 2 + 1);
        facility.area = "機房";
        facility.stair = "東梯";
        facility.pos = "入口左側";
        facility.is_del = "0";
        DB_TableBase_rsc::I()->connection().InsertOrReplace(facility);
    }
}

EXHIBIT(UIFacilityPicker)
{
    addFacilities();
    const auto &views = openRegion(page, "a form that needs a facility", "新提報");
    // Captures nothing, so the same lambda serves the button later and the direct call below.
    const auto open = [] {
        const auto told = [](const UIFacilityPicker::Facility &facility) {
            Exhibit::told("OnPickup", facility->seq);
        };
        UIFacilityPicker::Load(nullptr, told, {104});
    };
    auto *form = TessaroUI::UIPage::Load();
    form->AddChild(TessaroUI::UIButton::Load({.Text = "新增設備", .OnClick = open}));
    views.PageGroup->AddChild(form);
    open();
}
