/*
 * Opens the day picker with different starting days and marks, and tells the day that it closes
 * with.
 */
#include "ui/pickers/dates/DayPicker.h"

#include "gallery/frame/Exhibit.h"
#include "platform/data/DateTime.h"
#include "ui/widgets/buttons/TessaroUIButton.h"

using TessaroUI::UIButton;

EXHIBIT(DayPicker)
{
    const auto closed = [](int year, int month, int day) { Exhibit::told("OnClose", year, month, day); };
    const auto add = [&](const QString &caption, const std::optional<DayPicker::Days> &marked, QDate day) {
        // Copies everything it needs, as the parameters of add() are gone when the button is
        // tapped.
        page.add(UIButton::Load({.Text = caption, .OnClick = [=] {
                                     DayPicker::Load(day.year(), day.month(), day.day(), closed, marked);
                                 }}));
    };
    add("2024-09-10, four days marked",
        DayPicker::Days{{2024, 9, 3}, {2024, 9, 10}, {2024, 9, 12}, {2024, 9, 30}}, {2024, 9, 10});
    // The empty braces give an empty optional: no marks are passed.
    add("today", {}, DateTime::now().toQDateTime().date());
    // Opens at once with the page, on a day that isn't among the marked ones.
    DayPicker::Load(2024, 9, 11, closed, DayPicker::Days{{2024, 9, 3}, {2024, 9, 12}, {2024, 9, 30}});
}
