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

// A list in two tabs, usually for pending and completed work, with its filter, period and paging.
// After a jump it only shows one record, until the work on that is done.
// The list is read in the next frame, under the loading panel. If the initial tab is empty and the other one
// isn't, that is selected. The list is read again when the user returns to it. Unless the user has selected a
// period, it shows the current one.
class TabbedList : public Component {
    Q_OBJECT

public:
    using Rows = UIpageLoopMS::Items;

    struct Arguments {
        std::array<QString, 2> Keys;        // "待養護", "已養護"
        FilterButton::Arguments Filter;     // without OnChanged
        MonthButton::Arguments Period = {}; // without OnSelected
        SortBar *Sort = nullptr;
        NoData::Tables Tables = {}; // tables from which it reads
        // Reads a page of a tab. `page` begins with 1, `total` receives the number of rows in all pages.
        std::function<Rows(bool isFirst, int page, int perPage, int &total)> Read;
        std::function<QString()> Notice = {}; // a text to show instead of the list; empty for none
    };
    // Fills the current region. Several lists share a bar of tabs.
    static TabbedList *Show(const QList<Arguments> &lists, int First = 0);
    int Shown() const { return m_shown; } // index of the current list

    // A row for a group of objects with the same name. Class_Sysname is like "電梯/客用電梯".
    static Rows::value_type Row(const QString &Name, const QStringList &Class_Sysname, const QuickViews &tags,
                                const std::function<void()> &OnClick);

private:
    struct List {
        Arguments given;
        std::array<UISwitchItem *, 2> tabs;
        UIBottomButton *period; // null if there is no period
    };
    void add(Arguments list, UISwitch *bar, bool isOn);
    void choose(int list, bool NullStay);
    void follow();                     // updates the period and reads changes
    bool showPeriod();                 // true if the period has changed; the list then begins anew
    void build(bool NullStay = false); // replaces a pending build
    Task rebuild(bool NullStay);
    int read(int tab);
    void dropAim(int tab); // removes keyword and month of a jump if the record has no work left to list
    int shownTab() const;
    void show(const Arguments &shown, int tab);
    void finish();

    PageBase::UIViewGroup m_views{};
    UIPageGroup *m_group = nullptr;
    QList<List> m_lists;
    int m_shown = 0;
    InfoParams m_info;
    Rows m_rows;              // last result
    Ref<UIpageLoopMS> m_list; // null while a notice is shown instead
    TaskHandle m_build;
};
