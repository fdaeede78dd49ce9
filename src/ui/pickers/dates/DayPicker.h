#pragma once

#include "ui/pickers/dates/Calendar.h"

#include <QDate>
#include <set>

// A calendar for one day. There is only one; every way out tells the chosen day, a cancel the former one.
class DayPicker : public Calendar {
    Q_OBJECT

public:
    using Days = std::set<std::tuple<int, int, int>>; // year, month, day

    // Nothing happens while one is open or if there is no such day. Without days to mark it marks today.
    static void Load(int Year, int Month, int Day, const std::function<void(int, int, int)> &OnClose = {},
                     const std::optional<Days> &tuples = {});

protected:
    void onCreate() override;

private:
    void turn(int months) override;
    void choose(int index) override;
    void cancel() override { SetFade(FadeEnum::FadeOut); }
    void Refresh();
    bool marked(QDate day) const;
    int empty() const { return m_first.dayOfWeek() - Qt::Monday; } // cells before the first day

    static inline Ref<DayPicker> s_instance;

    QDate m_selected;
    QDate m_first; // of the month that is shown
    std::optional<Days> m_marked;
};
