/*
 * Lets the user pick a month, quarter, half year or year, and returns the whole data with the new
 * choice. Load() fills in missing values and calls show(), which rebuilds the cells for a kind of
 * period; refresh() then writes the texts, marks and arrows of the current page. choice() gives
 * these methods pointers into m_data, so they can treat the kinds alike, and a null number stands
 * for years. Turning pages leaves the selected year alone until choose() writes the selection and
 * closes the picker.
 */
#include "ui/pickers/dates/UIMonthPicker.h"

#include "core/texts/Translator.h"
#include "platform/data/DateTime.h"
#include "platform/graphics/Letters.h"
#include "platform/rect/GridLayoutGroup.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Stage.h"
#include "ui/helpers/WelmarUtility.h"
#include "ui/pickers/dates/PeriodCell.h"
#include "ui/scaling/Extensions.h"
#include "ui/scaling/IOSDevices.h"
#include "ui/widgets/bars/UISwitchItem.h"

namespace {

constexpr int yearsOfPage = 12;
constexpr int yearsBefore = 4; // position of the selected year on the first page

// The cells for one kind of period: quarters are 4 cells in 2 columns with 3 months each. Years
// have 0 months, as their cells show a year instead of month names.
struct Grid {
    int cells;
    int columns;
    int months; // months per cell
};
constexpr Grid grids[] = {{12, 4, 1}, {4, 2, 3}, {yearsOfPage, 4, 0}, {2, 1, 6}}; // by ViewModeEnum

QString monthNames(int first, int count)
{
    QStringList names;
    for (int month = first; month < first + count; ++month)
        names << Translator::Translate("[[" + QString::number(month) + "月]]");
    return names.join("  ");
}

// 0 counts as not given.
void setDefault(int &value, int standard) { value = value == 0 ? standard : value; }

} // namespace

UIMonthPicker *UIMonthPicker::Load(const Arguments &arguments)
{
    if (s_instance)
        return nullptr;
    auto *picker = UIBase::Load<UIMonthPicker>();
    s_instance = picker;
    picker->node()->setParentNode(Stage::root());
    picker->m_onSelected = arguments.OnSelected;

    // A reference, so the defaults below end up in the picker's own copy.
    DateTimePickerData &data = picker->m_data = arguments.DateTimePicker;
    const DateTime now = DateTime::now();
    setDefault(data.Data0.MM, now.month());
    setDefault(data.Data1.Num, 1);
    setDefault(data.Data3.Num, 1);
    for (int *year : {&data.Data0.YYYY, &data.Data1.YYYY, &data.Data2.YYYY, &data.Data3.YYYY})
        setDefault(*year, now.year());
    // Year pages begin four years early: with 2021 selected, the page runs from 2017 to 2028.
    const int pages[] = {data.Data0.YYYY, data.Data1.YYYY, data.Data2.YYYY - yearsBefore, data.Data3.YYYY};
    std::ranges::copy(pages, picker->m_pages);
    picker->m_turns = !arguments.HideYearSwitch;

    const auto pixels = [](double points) { return Extensions::ToPixel(points, true, 6, false); };
    auto *kinds = UISwitch::Load(false, QSizeF(pixels(63), pixels(32)));
    kinds->node()->setParentNode(picker->m_kinds);
    const auto add = [=](const QString &name, ViewModeEnum kind) {
        UISwitchItem::Load({.Text = Translator::Translate(name),
                            .Parent = kinds,
                            .IsOn = kind == picker->m_data.ViewMode,
                            .OnSelected = [=](UISwitchItem *) { picker->show(kind); }});
    };
    add("[[每月]]", ViewModeEnum::每月);
    if (!arguments.ShowMonthOnly) {
        add("[[每季]]", ViewModeEnum::每季);
        add("[[半年]]", ViewModeEnum::半年);
        add("[[每年]]", ViewModeEnum::每年);
    }
    picker->show(data.ViewMode);
    return picker;
}

void UIMonthPicker::onCreate()
{
    // Closing this way doesn't call OnSelected, so the caller gets no answer.
    for (Node *button : {m_close, m_backdrop})
        button->component<Button>()->onClick.add([this] { node()->destroyNow(); });
    m_left->component<Button>()->onClick.add([this] { turn(-1); });
    m_right->component<Button>()->onClick.add([this] { turn(1); });
    listen(IOSDevices::OnOrientationChanged, [this] {
        // refresh() reads the cell width for the texts, so fitCells() has to come first.
        fitCells();
        refresh();
    });
}

UIMonthPicker::Choice UIMonthPicker::choice()
{
    const auto numbered = [](auto &data, int &number) {
        return Choice{&number, &data.YYYY, data.Min, data.Max};
    };
    switch (m_data.ViewMode) {
    case ViewModeEnum::每季:
        return numbered(m_data.Data1, m_data.Data1.Num);
    case ViewModeEnum::半年:
        return numbered(m_data.Data3, m_data.Data3.Num);
    case ViewModeEnum::每年:
        return {nullptr, &m_data.Data2.YYYY, m_data.Data2.Min, m_data.Data2.Max};
    default:
        return numbered(m_data.Data0, m_data.Data0.MM);
    }
}

void UIMonthPicker::show(ViewModeEnum kind)
{
    m_data.ViewMode = kind;
    fitCells();
    // The old cells must be gone at once, because refresh() goes through the children of m_cells
    // by position.
    Welmar::Utility::DestroyImmediateAllChild(m_cells);
    for (int i = 0; i < grids[int(kind)].cells; ++i)
        PeriodCell::Load([this, i] { choose(i); })->node()->setParentNode(m_cells);
    refresh();
}

void UIMonthPicker::fitCells()
{
    const int columns = grids[int(m_data.ViewMode)].columns;
    auto *group = m_cells->component<GridLayoutGroup>();
    group->setColumns(columns);
    // With a width of 430, a spacing of 10 and 4 columns, (430 - 30) / 4 = 100; rounding down
    // keeps the row within the width.
    const double width = (m_cells->width() - group->spacing().x() * (columns - 1)) / columns;
    group->setCellSize({std::floor(width), group->cellSize().height()});
}

void UIMonthPicker::turn(int pages)
{
    // Kinds with a number show one year per page, not below 0; year pages move by 12.
    if (choice().number)
        page() = std::max(0, page() + pages);
    else
        page() += pages * yearsOfPage;
    refresh();
}

void UIMonthPicker::refresh()
{
    const Choice chosen = choice();
    const int months = grids[int(m_data.ViewMode)].months;
    const int first = page(), last = chosen.number ? first : first + yearsOfPage - 1;
    const bool limited = chosen.min > 0;
    // A min of 0 or less means no limits, and then max isn't used either.
    const int min = limited ? chosen.min : 1, max = limited ? chosen.max : std::numeric_limits<int>::max();
    m_left->setActive(m_turns && first > min);
    m_right->setActive(m_turns && last < max);
    // The title names only years within the limits: the page 2017 to 2028 with limits 2019 and
    // 2025 gives 2019-2025.
    const QString shown = QString::number(std::max(first, min));
    Graphics::setText(m_title, chosen.number ? QString::number(first)
                                             : shown + '-' + QString::number(std::min(last, max)));
    const double room = m_cells->component<GridLayoutGroup>()->cellSize().width() * 0.9;
    std::vector<Letters::Place> texts;
    for (int i = 0; i < m_cells->children().size(); ++i) {
        Node *node = m_cells->children()[i];
        auto *cell = node->component<PeriodCell>();
        // The second quarter has i = 1 and starts with month 1 * 3 + 1 = 4; it is marked only on
        // the page of the selected year.
        if (chosen.number)
            cell->Show(monthNames(i * months + 1, months), first == *chosen.year && i + 1 == *chosen.number);
        else
            cell->Show(QString::number(first + i), first + i == *chosen.year);
        const bool offered = chosen.number || (first + i >= min && first + i <= max);
        node->setOpacity(offered); // invisible cells keep their place in the grid
        node->component<Button>()->setInteractable(offered);
        texts.push_back({cell->Words(), room});
    }
    Letters::share(texts);
}

void UIMonthPicker::choose(int index)
{
    const Choice chosen = choice();
    if (chosen.number) {
        *chosen.number = index + 1;
        *chosen.year = page();
    } else {
        *chosen.year = page() + index;
    }
    // Copies, because destroyNow() ends the picker and its members before OnSelected runs.
    const auto OnSelected = m_onSelected;
    const DateTimePickerData data = m_data;
    node()->destroyNow();
    if (OnSelected)
        OnSelected(data);
}
