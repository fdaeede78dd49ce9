/*
 * Shows twelve month cells for one year and reports the chosen month. Load sets the start values,
 * turn() changes the year shown, and choose() turns a tapped cell into the selection and starts
 * the fade-out. The selected year and the year shown are separate, so paging doesn't alter the
 * selection.
 */
#include "planned/ui/MonthPicker.h"

#include "platform/data/DateTime.h"
#include "platform/input/Button.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Templates.h"

constexpr int months = 12;

void MonthPicker::Load(int Year, MonthEnum Month, const Told &OnClose, Lexical::Lang Lang,
                       bool SupportCancelBTN)
{
    if (s_instance)
        return;
    auto *picker = Templates::load<MonthPicker>("Welmar/MonthPicker");
    s_instance = picker;
    picker->node()->setParentNode(Stage::root());
    const DateTime now = DateTime::now();
    picker->m_year = Year > 0 ? Year : now.year();
    // The first enum member is 0, so the months match the 1 to 12 of DateTime.
    picker->m_month = Month == MonthEnum::現在月分 ? MonthEnum(now.month()) : Month;
    picker->m_lang = Lang;
    picker->m_cancel->component<Button>()->setInteractable(SupportCancelBTN);
    picker->OnComplete_FadeOut = [picker, OnClose] {
        const int year = picker->m_year;
        const MonthEnum month = picker->m_month;
        picker->node()->destroyNow();
        if (OnClose)
            OnClose(year, month);
    };
    picker->SetFade(FadeEnum::FadeIn);
}

void MonthPicker::onCreate()
{
    Calendar::onCreate();
    addCells(months, "Welmar/MonthCell");
}

void MonthPicker::turn(int years)
{
    // 0 goes back to the selected year, which is how onStart sets the first view.
    m_yearShown = years ? m_yearShown + years : m_year;
    Refresh();
}

void MonthPicker::choose(int index)
{
    m_year = m_yearShown;
    // Cells count from 0 and months from 1: cell 2 is March.
    m_month = MonthEnum(index + 1);
    Refresh();
    SetFade(FadeEnum::FadeOut);
    if (OnChanged)
        OnChanged(m_year, m_month);
}

void MonthPicker::Refresh()
{
    // March 2025 is shown as "2025/03".
    Graphics::setText(m_head, QStringLiteral("%1/%2").arg(m_year).arg(int(m_month), 2, 10, QChar('0')));
    Graphics::setText(m_shown, QString::number(m_yearShown));
    // Hidden at year 1, so that paging back can't reach year 0.
    m_left->setActive(m_yearShown > 1);
    const DateTime now = DateTime::now();
    for (int i = 0; i < months; ++i) {
        const bool isNow = m_yearShown == now.year() && i + 1 == now.month();
        cell(i)->Show(Lexical::Get(m_lang, Lexical::Words(i)), HighlightTimeNow && isNow,
                      m_yearShown == m_year && i + 1 == int(m_month));
    }
}
