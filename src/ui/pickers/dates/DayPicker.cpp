/*
 * Opens a month page of days and returns one day when it has faded out. turn() sets m_first, from
 * which Refresh() and choose() both derive the day of a cell. Choosing or cancelling only starts
 * the fade that leads to OnClose, and a cancel leaves m_selected as it was.
 */
#include "ui/pickers/dates/DayPicker.h"

#include "platform/data/DateTime.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Templates.h"

// Six weeks are needed: 31 days that begin on a Saturday take 5 + 31 = 36 cells.
constexpr int cells = 6 * 7;

void DayPicker::Load(int Year, int Month, int Day, const std::function<void(int, int, int)> &OnClose,
                     const std::optional<Days> &tuples)
{
    const QDate day(Year, Month, Day);
    if (s_instance || !day.isValid())
        return;
    auto *picker = Templates::load<DayPicker>("Welmar/DayPicker");
    s_instance = picker;
    picker->node()->setParentNode(Stage::root());
    picker->m_selected = day;
    picker->m_marked = tuples;
    picker->OnComplete_FadeOut = [picker, OnClose] {
        // Read before destroyNow(), as the picker no longer exists when OnClose runs.
        const QDate day = picker->m_selected;
        picker->node()->destroyNow();
        if (OnClose)
            OnClose(day.year(), day.month(), day.day());
    };
    picker->turn(0);
    picker->SetFade(FadeEnum::FadeIn);
}

void DayPicker::onCreate()
{
    Calendar::onCreate();
    addCells(cells, "Welmar/DayCell");
}

void DayPicker::turn(int months)
{
    // For 17 March, adding 1 - 17 = -16 days gives 1 March.
    m_first = months ? m_first.addMonths(months) : m_selected.addDays(1 - m_selected.day());
    Refresh();
}

void DayPicker::choose(int index)
{
    // In May 2021, which begins on a Saturday, empty() is 5 and index 7 gives 3 May.
    m_selected = m_first.addDays(index - empty());
    SetFade(FadeEnum::FadeOut);
}

void DayPicker::Refresh()
{
    Graphics::setText(m_head, m_selected.toString(u"yyyy/MM/dd"));
    Graphics::setText(m_shown, m_first.toString(u"yyyy/MM"));
    m_left->setActive(m_first > QDate(1, 1, 1));
    m_right->setActive(m_first < QDate(9999, 12, 1));
    for (int i = 0; i < cells; ++i) {
        const QDate day = m_first.addDays(i - empty());
        if (day.month() == m_first.month())
            cell(i)->Show(QString::number(day.day()), marked(day), day == m_selected);
        else
            cell(i)->Show({});
    }
}

bool DayPicker::marked(QDate day) const
{
    return m_marked ? m_marked->contains({day.year(), day.month(), day.day()})
                    : day == DateTime::now().toQDateTime().date();
}
