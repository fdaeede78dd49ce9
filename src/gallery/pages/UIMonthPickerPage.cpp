/*
 * Opens the month picker in its different view modes. The buttons share one data object: a click
 * sets its mode and opens the picker with it, and the callback stores the choice back, so the next
 * picker starts from the last choice.
 */
#include "gallery/frame/Exhibit.h"
#include "ui/pickers/dates/UIMonthPicker.h"
#include "ui/widgets/buttons/TessaroUIButton.h"

using TessaroUI::UIButton;
using ViewModeEnum = UIMonthPicker::ViewModeEnum;

EXHIBIT(UIMonthPicker)
{
    const auto data = std::make_shared<UIMonthPicker::DateTimePickerData>();
    // The starting year lies within Min and Max.
    data->Data0 = {.MM = 5, .YYYY = 2021, .Min = 2019, .Max = 2022};
    data->Data3.Num = 2;
    const auto add = [&](const char *caption, ViewModeEnum kind, bool months = false, bool fixed = false) {
        // The mode is set on the click and not when the button is made. As the data is shared, the
        // mode of the last button would otherwise hold for all of them. Copying the shared pointer
        // keeps the data alive after the page is built.
        const auto open = [=] {
            data->ViewMode = kind;
            UIMonthPicker::Load({*data,
                                 [=](const UIMonthPicker::DateTimePickerData &chosen) {
                                     *data = chosen;
                                     Exhibit::told("OnSelected", int(chosen.ViewMode), chosen.Data0.YYYY,
                                                   chosen.Data0.MM, chosen.Data1.YYYY, chosen.Data1.Num,
                                                   chosen.Data2.YYYY, chosen.Data3.YYYY, chosen.Data3.Num);
                                 },
                                 months, fixed});
        };
        page.add(UIButton::Load({.Text = caption, .OnClick = open}));
    };
    add("months from 2019 to 2022", ViewModeEnum::每月);
    add("quarters", ViewModeEnum::每季);
    add("half years", ViewModeEnum::半年);
    add("years", ViewModeEnum::每年);
    // The two flags are the options named in the caption.
    add("ShowMonthOnly, HideYearSwitch", ViewModeEnum::每月, true, true);
}
