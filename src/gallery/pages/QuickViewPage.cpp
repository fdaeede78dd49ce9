/*
 * Shows sensor readings on a page and opens the quick view of a record above them, at the start
 * and from a button.
 */
#include "capture/quickview/QuickView.h"

#include "facilities/facility/FacilityInfo.h"
#include "gallery/frame/Region.h"
#include "ui/widgets/buttons/TessaroUIButton.h"

// A page with sensor readings of a pump, and the quick view of a record above it.
EXHIBIT(QuickView)
{
    const auto &views = openRegion(page, "readings, and the quick view of a record", "資產設備");
    auto *readings = TessaroUI::UIPage::Load();
    FacilityInfo::OnView_Content_IOT(
        readings, {{"轉速", "1450 rpm"}, {"電流", "7.2 A"}, {"水溫", "31 °C"}, {"運轉時數", "18,204 h"}});
    // Captures nothing, so the button can keep it after this function returns. Each call builds
    // the record's data anew.
    const auto open = [] {
        QuickView::Load(
            {.Title = "[[設備名稱]]",
             .Name = {true, true, "<color=#666666>3021 </color><color=#29a0d7>(2-1)</color> 揚水泵浦"},
             .Ways = {{"[[設備資訊]]", {}, [] { Exhibit::told("OnClick"); }},
                      {"[[修繕]]", "[[修繕主題]][[(]]3)", [] { Exhibit::told("OnClick"); }}},
             .Identity = {{"[[類別名稱]]", "機電設備"}, {"[[系統名稱]]", "給水"}}});
    };
    readings->AddChild(TessaroUI::UIButton::Load({.Text = "快照", .OnClick = open}));
    views.PageGroup->AddChild(readings);
    // Comes last, when the readings are already on the page.
    open();
}
