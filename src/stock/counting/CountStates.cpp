/*
 * Counts members by state and turns the numbers into coloured, translated tags. The tag methods
 * take name and colour from one shared function, so a state looks the same in lists, rows and
 * headings.
 */
#include "stock/counting/CountStates.h"

#include "core/texts/Translator.h"
#include "shell/pages/PageBase.h"
#include "shell/views/FacilityTexts.h"

static std::pair<QString, QColor> describe(CountState state)
{
    switch (state) {
    case CountState::Pending:
        return {"[[待盤點]]", PageBase::MyColor_Orange};
    case CountState::Normal:
        return {"[[正常]]", PageBase::MyColor_Green};
    case CountState::Abnormal:
        return {"[[異常]]", PageBase::MyColor_Red};
    case CountState::Settled:
        // Settled leaves the switch and takes the return at the end, so the function returns a
        // value on every path.
        break;
    }
    return {"[[已修繕或處分]]", PageBase::MyColor_Pupple};
}

int CountStates::of(CountState state) const
{
    const auto found = m_numbers.find(state);
    return found == m_numbers.end() ? 0 : found->second;
}

QuickViews::value_type CountStates::Tag(CountState state, bool applies)
{
    const auto [name, color] = describe(state);
    return {Translator::Translate(name), applies ? color : PageBase::MyColor_Gray};
}

QuickViews CountStates::Tags(const QList<CountState> &states) const
{
    QuickViews tags;
    for (const CountState state : states) {
        const auto [name, color] = describe(state);
        tags.append(FacilityTexts::count(name, of(state), color));
    }
    return tags;
}

QuickViews CountStates::TagsOfPresent(const QList<CountState> &states) const
{
    QList<CountState> present = states;
    present.removeIf([this](CountState state) { return of(state) == 0; });
    return Tags(present);
}

QuickViews CountStates::TagsOfGroup(const QList<CountState> &counted) const
{
    const QuickViews pending = TagsOfPresent({CountState::Pending});
    // With 2 pending, 1 abnormal and `counted` as Abnormal and Normal, this gives pending 2,
    // abnormal 1 and a tag for Normal without members. With nothing counted, only the pending tag
    // is left.
    return TagsOfPresent(counted).isEmpty() ? pending : pending + Tags(counted);
}
