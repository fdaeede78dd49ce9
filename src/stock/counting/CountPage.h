#pragma once

#include "shell/listpages/FilterButton.h"
#include "shell/listpages/TabbedList.h"
#include "shell/lists/UIPageLoopStocktaking.h"
#include "shell/pages/PageBase.h"

struct PickedPeriod;

// The page of a region in which things are counted: in one tab what is still to be counted, in the other what
// was, each with a line for things of one name. Its filter and its period are static in the class of the
// page.
class CountPage : public PageBase {
    Q_OBJECT

public:
    void INIT() override;
    void Reopen() override { followMonth(); }

protected:
    using Rows = UIPageLoopStocktaking::Items;

    // In what the kinds of counts differ.
    virtual FilterButton::Arguments Filter() = 0; // without OnChanged; offers the choices anew
    virtual Rows Read(bool Uncompleted, int page, int perPage, int &totalcount) = 0; // pages count from 1
    virtual PickedPeriod *Period() { return nullptr; }                               // whose counts these are
    virtual void ShowHead();                                                         // above the tabs
    virtual void ShowSortBar() {}
    virtual bool HasEnded() const { return false; } // so there is nothing to list

    static Rows::value_type Row(const QString &Name, const QStringList &Class_Sysname, const QuickViews &tags,
                                const std::function<void()> &OnClick);
    void Build() { m_list->Build(); }

    void onCreate() override;
    void onDestroy() override;

private:
    std::array<UISwitchItem *, 2> addTabs();
    void addMonthButton();
    void followMonth(); // another one began, and none was picked
    UIPageLoop *makeList(int tab);

    UIPageGroup *PageGroup = nullptr;
    Ref<UIBottomButton> MonthPickerBTN;
    std::unique_ptr<TabbedList> m_list;
    Rows m_rows; // of the shown page
    int m_resume = 0;
};
