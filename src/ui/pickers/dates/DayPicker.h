#pragma once

#include "ui/pickers/dates/Calendar.h"

#include <QDate>
#include <set>

// A calendar to select a day. Only one can be open. OnClose is always called, after a cancel with the
// previous day.
class DayPicker : public Calendar {
    Q_OBJECT

public:
    using Days = std::set<std::tuple<int, int, int>>; // year, month, day

    // No effect while a calendar is open or if the day is invalid. `tuples` are the days to mark, by default
    // today.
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
    int empty() const { return m_first.dayOfWeek() - Qt::Monday; } // number of cells before the first day

    static inline Ref<DayPicker> s_instance;

    QDate m_selected;
    QDate m_first; // first day of the shown month
    std::optional<Days> m_marked;
};
