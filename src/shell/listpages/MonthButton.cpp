/*
 * Makes a button that shows a day or a period and opens the matching picker. A choice goes into
 * the PickedDay or PickedPeriod behind the pointers in Arguments, then the button is refreshed and
 * OnSelected runs, so that callback already finds the new value. The click handler copies
 * Arguments but not what its pointers refer to, so both objects must outlive the button.
 */
#include "shell/listpages/MonthButton.h"

#include "core/tools/Debug2.h"
#include "ui/pickers/dates/DayPicker.h"

static void show(UIBottomButton *button, const MonthButton::Arguments &arguments)
{
    MonthButton::Refresh(button, arguments);
    arguments.OnSelected();
}

static void pickDay(const Ref<UIBottomButton> &button, const MonthButton::Arguments &arguments)
{
    const DateTime shown = arguments.Day->Day();
    DayPicker::Load(shown.year(), shown.month(), shown.day(), [=](int year, int month, int day) {
        const DateTime chosen(year, month, day);
        // Picking the shown day again also ends here. Choose() would otherwise clear a day held by
        // Keep().
        if (!button || chosen == shown) // the calendar was closed without a choice
            return;
        arguments.Day->Choose(chosen);
        show(button.get(), arguments);
    });
}

static void pickMonth(const Ref<UIBottomButton> &button, const MonthButton::Arguments &arguments)
{
    const auto chosen = [=](const UIMonthPicker::DateTimePickerData &data) {
        if (!button)
            return;
        arguments.Period->Choose(data);
        show(button.get(), arguments);
    };
    auto shown = arguments.Period->DateTimePicker;
    // `shown` is a copy, so the stored period keeps its year until a choice is made.
    if (arguments.HideYearSwitch)
        shown.Data0.YYYY = DateTime::now().year(); // the user couldn't return from another year
    UIMonthPicker::Load({.DateTimePicker = shown,
                         .OnSelected = chosen,
                         .ShowMonthOnly = arguments.ShowMonthOnly,
                         .HideYearSwitch = arguments.HideYearSwitch});
}

UIBottomButton *MonthButton::Load(const Arguments &arguments)
{
    auto *button = UIBottomButton::Load(
        {.Sprite = VYAB::Icon("New_DateTime"), .WidthPT = arguments.Day ? 100.f : 150.f});
    button->BTN()->onClick.add([=] {
        Debug2::Log(arguments.Day ? "時間" : "呼叫月份選擇器");
        (arguments.Day ? pickDay : pickMonth)(button, arguments);
    });
    Refresh(button, arguments);
    return button;
}

bool MonthButton::Refresh(UIBottomButton *button, const Arguments &arguments)
{
    const PickedDay *day = arguments.Day;
    // The texts before and after are compared, so a period that moved on by itself, at midnight or
    // at the end of a month, is noticed too.
    const QString before = button->Text();
    button->SetText(day ? day->Text() : arguments.Period->Text(arguments.Label));
    button->SetRedDot(day ? day->RedDot() : arguments.Period->RedDot());
    return button->Text() != before;
}
