#include "shell/listpages/MonthButton.h"

#include "core/tools/Debug2.h"

static void pick(UIBottomButton *button, const MonthButton::Arguments &arguments)
{
    Debug2::Log("呼叫月份選擇器");
    const auto chosen = [=](const UIMonthPicker::DateTimePickerData &data) {
        arguments.Period->DateTimePicker = data;
        MonthButton::Refresh(button, *arguments.Period, arguments.Label);
        arguments.OnSelected();
    };
    auto shown = arguments.Period->DateTimePicker;
    if (arguments.HideYearSwitch)
        shown.Data0.YYYY = DateTime::now().year(); // nobody could leave the year of an earlier choice
    UIMonthPicker::Load({.DateTimePicker = shown,
                         .OnSelected = chosen,
                         .ShowMonthOnly = arguments.ShowMonthOnly,
                         .HideYearSwitch = arguments.HideYearSwitch});
}

UIBottomButton *MonthButton::Load(const Arguments &arguments)
{
    auto *button = UIBottomButton::Load({.Sprite = VYAB::Icon("New_DateTime"), .WidthPT = 150});
    button->BTN()->onClick.add([=] { pick(button, arguments); });
    Refresh(button, *arguments.Period, arguments.Label);
    return button;
}

void MonthButton::Refresh(UIBottomButton *button, const PickedPeriod &Period, const QString &Label)
{
    button->SetText(Period.Text(Label));
    button->SetRedDot(Period.RedDot());
}
