/*
 * Opens a month picker at the start and from four buttons. The last choice is kept in one shared
 * pair, which open() reads, so the first three buttons start from it.
 */
#include "planned/ui/MonthPicker.h"

#include "core/texts/Translator.h"
#include "gallery/frame/Exhibit.h"
#include "ui/widgets/buttons/TessaroUIButton.h"

using TessaroUI::UIButton;

EXHIBIT(MonthPicker)
{
    // The lambdas copy the pointer and not the pair, so a choice stored by closed() is seen by the
    // next open(), even after this function has returned.
    const auto chosen = std::make_shared<std::pair<int, MonthEnum>>(2021, MonthEnum::五月);
    const auto open = [=](MonthPicker::Lexical::Lang Lang, bool SupportCancelBTN = true) {
        const auto closed = [=](int Year, MonthEnum Month) {
            *chosen = {Year, Month};
            Exhibit::told("OnClose", Year, int(Month));
        };
        MonthPicker::Load(chosen->first, chosen->second, closed, Lang, SupportCancelBTN);
    };
    using enum MonthPicker::Lexical::Lang;
    page.add(
        UIButton::Load({.Text = "2021/05, later the month that was chosen", .OnClick = [=] { open(zhtw); }}));
    page.add(UIButton::Load({.Text = "in English", .OnClick = [=] { open(en); }}));
    page.add(UIButton::Load({.Text = "closed by a choice only", .OnClick = [=] { open(zhtw, false); }}));
    // Bypasses open() and passes no callback, so chosen stays as it is.
    page.add(UIButton::Load({.Text = "now", .OnClick = [] { MonthPicker::Load(0, MonthEnum::現在月分); }}));
    open(Translator::Lang() == "en" ? en : zhtw);
}
