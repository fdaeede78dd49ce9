#include "shell/listpages/MonthButton.h"

#include "core/tools/Debug2.h"
#include "ui/pickers/dates/DayPicker.h"

static void pickDay(PickedDay &day, const std::function<void()> &OnPicked)
{
    const DateTime shown = day.Day();
    DayPicker::Load(shown.year(), shown.month(), shown.day(), [=, &day](int year, int month, int date) {
        day.Choose(DateTime(year, month, date));
        OnPicked();
    });
}

static void pickMonth(const MonthButton::Arguments &arguments, const std::function<void()> &OnPicked)
{
    auto shown = arguments.Period->DateTimePicker;
    if (arguments.HideYearSwitch)
        shown.Data0.YYYY = DateTime::now().year(); // nobody could leave the year of an earlier choice
    UIMonthPicker::Load({.DateTimePicker = shown,
                         .OnSelected =
                             [=](const auto &data) {
                                 arguments.Period->DateTimePicker = data;
                                 OnPicked();
                             },
                         .ShowMonthOnly = arguments.ShowMonthOnly,
                         .HideYearSwitch = arguments.HideYearSwitch});
}

UIBottomButton *MonthButton::Load(const Arguments &arguments)
{
    auto *button = UIBottomButton::Load(
        {.Sprite = VYAB::Icon("New_DateTime"), .WidthPT = arguments.Day ? 100.f : 150.f});
    const auto picked = [=] {
        Refresh(button, arguments);
        arguments.OnSelected();
    };
    button->BTN()->onClick.add([=] {
        Debug2::Log("呼叫月份選擇器");
        if (arguments.Day)
            pickDay(*arguments.Day, picked);
        else
            pickMonth(arguments, picked);
    });
    Refresh(button, arguments);
    return button;
}

bool MonthButton::Refresh(UIBottomButton *button, const Arguments &arguments)
{
    const PickedDay *day = arguments.Day;
    const QString before = button->Text();
    button->SetText(day ? day->Text() : arguments.Period->Text(arguments.Label));
    button->SetRedDot(day ? day->RedDot() : arguments.Period->RedDot());
    return button->Text() != before;
}
