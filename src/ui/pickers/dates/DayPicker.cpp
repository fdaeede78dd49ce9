#include "ui/pickers/dates/DayPicker.h"

#include "platform/input/Button.h"
#include "platform/input/CanvasGroup.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Templates.h"
#include "platform/tree/Tweens.h"
#include "ui/pickers/dates/DayCell.h"

constexpr double fade = 0.15; // seconds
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
    picker->m_onClose = OnClose;
    picker->turn(0);
    auto *group = picker->node()->component<CanvasGroup>();
    group->setInteractable(false);
    group->fade(1, {.seconds = fade, .done = [group] { group->setInteractable(true); }});
}

void DayPicker::onCreate()
{
    for (int i = 0; i < cells; ++i) {
        auto *cell = Templates::load<DayCell>("Welmar/DayCell");
        cell->node()->setParentNode(m_days);
        cell->node()->component<Button>()->onClick.add([this, cell] {
            m_selected = m_first.addDays(cell->day() - 1);
            close();
        });
    }
    m_cancel->component<Button>()->onClick.add([this] { close(); });
    m_head->component<Button>()->onClick.add([this] { turn(0); });
    m_left->component<Button>()->onClick.add([this] { turn(-1); });
    m_right->component<Button>()->onClick.add([this] { turn(1); });
}

// Large sizes and low screens would cut it off.
void DayPicker::onRectChange()
{
    constexpr double room = 0.96;
    const double fits =
        room * std::min(node()->width() / m_plate->width(), node()->height() / m_plate->height());
    const float scale = float(std::min(fits, 1.0));
    m_plate->setLocalScale({scale, scale, 1});
}

// By so many months, or back to the selected day.
void DayPicker::turn(int months)
{
    m_first = months ? m_first.addMonths(months) : m_selected.addDays(1 - m_selected.day());
    Refresh();
}

void DayPicker::Refresh()
{
    Graphics::setText(m_head, m_selected.toString(u"yyyy/MM/dd"));
    Graphics::setText(m_month, m_first.toString(u"yyyy/MM"));
    m_left->setActive(m_first > QDate(1, 1, 1));
    m_right->setActive(m_first < QDate(9999, 12, 1));
    const int empty = m_first.dayOfWeek() - Qt::Monday;
    for (int i = 0; i < cells; ++i) {
        const QDate day = m_first.addDays(i - empty);
        auto *cell = m_days->children()[i]->component<DayCell>();
        if (day.month() == m_first.month())
            cell->Show(day.day(), marked(day), day == m_selected);
        else
            cell->Show(0, false, false);
    }
}

bool DayPicker::marked(QDate day) const
{
    return m_marked ? m_marked->contains({day.year(), day.month(), day.day()}) : day == QDate::currentDate();
}

void DayPicker::close()
{
    auto *group = node()->component<CanvasGroup>();
    group->setInteractable(false);
    group->fade(0, {.seconds = fade, .done = [this] {
                        const auto OnClose = m_onClose;
                        const QDate day = m_selected;
                        node()->destroyNow();
                        if (OnClose)
                            OnClose(day.year(), day.month(), day.day());
                    }});
}
