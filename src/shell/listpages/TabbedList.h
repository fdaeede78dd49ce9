#pragma once

#include "shell/listpages/FilterButton.h"
#include "shell/listpages/InfoParams.h"
#include "shell/listpages/MonthButton.h"
#include "shell/listpages/SortBar.h"
#include "shell/lists/UIpageLoopMS.h"
#include "shell/pages/PageBase.h"

class UIPageGroup;
class UISwitch;
class UISwitchItem;

// What a region lists in two tabs: mostly what is still to be done, and what was. All that belongs to it is
// here: the tabs, the filter, the period, and the rows with their paging.
//
// A jump may open it for one thing: once that is done, the list is whole again.
//
// It is read one frame after it was asked for, under the loading panel. An empty tab that nobody chose gives
// way to the other one if that has anything. Whoever comes back to the list sees it as it is by then; a
// period that nobody picked ends with the calendar.
class TabbedList : public Component {
    Q_OBJECT

public:
    using Rows = UIpageLoopMS::Items;

    struct Arguments {
        std::array<QString, 2> Keys;        // "待養護", "已養護"
        FilterButton::Arguments Filter;     // without OnChanged
        MonthButton::Arguments Period = {}; // without OnSelected
        SortBar *Sort = nullptr;
        NoData::Tables Tables = {}; // that it reads
        // Reads a page of a tab. Pages count from 1, and `total` is for all of them.
        std::function<Rows(bool isFirst, int page, int perPage, int &total)> Read;
        std::function<QString()> Notice = {}; // what is said in place of a list that was read, if anything
    };
    // Fills the shown region below its head. Several lists stand in one bar of tabs.
    static void Show(const QList<Arguments> &lists, int First = 0);

    // A row for things of one name: "電梯/客用電梯" is its class and system.
    static Rows::value_type Row(const QString &Name, const QStringList &Class_Sysname, const QuickViews &tags,
                                const std::function<void()> &OnClick);

private:
    struct List {
        Arguments given;
        std::array<UISwitchItem *, 2> tabs;
        UIBottomButton *period; // null without one
    };
    void add(Arguments list, UISwitch *bar, bool isOn);
    void choose(int list, bool NullStay);
    void follow();                     // the calendar, and what others did meanwhile
    bool showPeriod() const;           // true if it is another one than before
    void build(bool NullStay = false); // in place of a build that still waits
    Task rebuild(bool NullStay);
    int read(int tab);
    void dropAim(); // the keyword of a jump whose thing is done
    int shownTab() const;
    void show(const Arguments &shown, int tab);
    void finish();

    PageBase::UIViewGroup m_views{};
    UIPageGroup *m_group = nullptr;
    QList<List> m_lists;
    int m_shown = 0; // of the lists
    InfoParams m_info;
    Rows m_rows;              // as they were read last
    Ref<UIpageLoopMS> m_list; // null while a notice takes its place
    TaskHandle m_build;
};
