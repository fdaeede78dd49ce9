#pragma once

#include "planned/ui/Lexical.h"
#include "ui/pickers/dates/Calendar.h"

#ifndef Q_MOC_RUN // it can't read such names
// The first member is the current month.
enum class MonthEnum { 現在月分, 一月, 二月, 三月, 四月, 五月, 六月, 七月, 八月, 九月, 十月, 十一月, 十二月 };
#endif

// A calendar to select a month. Only one can be open. After a cancel, OnClose isn't called.
class MonthPicker : public Calendar {
    Q_OBJECT

public:
    using Lexical = Welmar::DatetimePicker::Lexical;
    using Told = std::function<void(int Year, MonthEnum Month)>;

    // No effect while a calendar is open. The year 0 is the current one.
    static void Load(int Year, MonthEnum Month, const Told &OnClose = {},
                     Lexical::Lang Lang = Lexical::Lang::zhtw, bool SupportCancelBTN = true);
    static MonthPicker *Instance() { return s_instance.get(); } // null if none is open

    Told OnChanged; // called at the tap; OnClose is called after the fade-out
    bool HighlightTimeNow = true;

protected:
    void onCreate() override;
    void onStart() override { turn(0); }

private:
    void turn(int years) override;
    void choose(int index) override;
    void cancel() override { node()->destroyNow(); }
    void Refresh();

    static inline Ref<MonthPicker> s_instance;

    Lexical::Lang m_lang = {};
    int m_year = 0; // the selected year
    MonthEnum m_month = {};
    int m_yearShown = 0;
};
