/*
 * Shows rows for a value between two bounds. The bounds are plain texts that bring their own
 * comparison sign, and the rows share one callback for changes.
 */
#include "gallery/frame/Exhibit.h"
#include "ui/widgets/display/UILine.h"
#include "ui/widgets/fields/UITextRangeInput.h"

EXHIBIT(UITextRangeInput)
{
    const auto changed = [](const QString &text) { Exhibit::told("OnValueChanged", text); };
    page.add(
        "a number between its bounds",
        UITextRangeInput::Load(
            {.Left = "出口壓力 (bar)", .RightV1 = "3.5 <", .RightV2 = "< 6", .OnValueChanged = changed}));
    page.add(UILine::Load());
    page.add(UITextRangeInput::Load({.Left = "高壓側電流，三相平均值 (A)",
                                     .RightV1 = "120 <",
                                     .RightV2 = "< 180",
                                     .OnValueChanged = changed}));
    // Here a bare < stands right beside the colour tags, so the row has to tell the sign from the
    // start of a tag.
    page.add("OnClick, ShowDropdown, IconLeft",
             UITextRangeInput::Load(
                 {.Left = "油溫",
                  .RightV1 = "<color=#008000>20 <</color>",
                  .RightV2 = "<color=#800000>< 65</color>",
                  .OnClick =
                      [](UITextRangeInput *row) {
                          // The state is flipped before it is reported, so the report gives the
                          // state after the tap: a closed row tells that it is open.
                          row->SetOpenDropdown(!row->OpenDropdown());
                          Exhibit::told("OnClick", row->LeftTXT(), row->OpenDropdown());
                      },
                  .ShowDropdown = true,
                  .IconLeft = std::pair(Exhibit::icon("New_fa_wrench-solid"), QColor("#39AB4A")),
                  .OnValueChanged = changed}));
}
