/*
 * Runs a page with one tab for open and one for finished counts, where derived classes supply the
 * rows, filter and period. For each build, the list calls Read, which leaves its rows in m_rows,
 * and makeList then turns them into widgets. Changes of the tab, filter or month all end in a new
 * build of the same list.
 */
#include "stock/counting/CountPage.h"

#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "core/tools/TaskHost.h"
#include "shell/home/HomeController.h"
#include "shell/listpages/MonthButton.h"
#include "shell/pages/PageHead.h"

void CountPage::onCreate()
{
    // The month may have changed while the app was paused. The handler uses this page, so
    // onDestroy has to remove it again.
    m_resume = TaskHost::Instance()->_Pause.add([this](bool paused) {
        if (!paused)
            followMonth();
    });
}

void CountPage::onDestroy() { TaskHost::Instance()->_Pause.remove(m_resume); }

void CountPage::INIT()
{
    Debug2::Log("初始化-盤點");
    ShowHead();
    FilterButton::Arguments filter = Filter();
    // Starts again from a fresh state, as the old position may not exist in the filtered rows.
    filter.OnChanged = [this] {
        m_list->Info.Reset();
        m_list->Build();
    };
    FilterButton::Add(filter);

    // The former list works on the former group, so it is dropped before the group is replaced.
    m_list.reset();
    PageGroup = UIPageGroup::Load();
    Target().PageGroup->AddChild(PageGroup);
    addMonthButton();
    m_list = std::make_unique<TabbedList>(
        TabbedList::Arguments{.Group = PageGroup,
                              .Keys = {"待盤點", "已盤點"},
                              .Tabs = addTabs(),
                              .Read =
                                  [this](int tab, int page, int perPage) {
                                      int total = 0;
                                      // Tab 0 holds the open counts. The rows stay in m_rows for
                                      // makeList, while the list itself only gets the total.
                                      m_rows = Read(tab == 0, page, perPage, total);
                                      return total;
                                  },
                              .MakeList = [this](int tab) { return makeList(tab); },
                              .OnBuilt =
                                  [this] {
                                      if (MonthPickerBTN)
                                          MonthPickerBTN->SetIsVisible(true);
                                  }});
    ShowSortBar();
    m_list->Build();
    FillNullItem();
    MoveToOrigin();
}

void CountPage::ShowHead() { PageHead::Show(true); }

std::array<UISwitchItem *, 2> CountPage::addTabs()
{
    Target().Row1->SetHeight(TessaroUI::UIBox::Height163);
    auto *tabs = UISwitch::Load();
    const auto add = [&](const QString &name, bool on) {
        return UISwitchItem::Load({.Text = Translator::Translate("[[" + name + "]]"),
                                   .Parent = tabs,
                                   .IsOn = on,
                                   .OnSelected = [this, name](auto) {
                                       Debug2::Log("->" + name);
                                       m_list->Info.Reset();
                                       m_list->Build(true);
                                   }});
    };
    // The order must match the keys in INIT and the test for tab 0 there.
    const std::array items{add("待盤點", true), add("已盤點", false)};
    Target().Row1->AddChild(tabs);
    return items;
}

void CountPage::addMonthButton()
{
    // Pages without a period have no month button, which is why OnBuilt and followMonth() check
    // for it.
    if (!Period())
        return;
    MonthPickerBTN = MonthButton::Load({.Period = Period(),
                                        .OnSelected = [this] { m_list->Build(); },
                                        .ShowMonthOnly = true,
                                        .HideYearSwitch = true});
    MonthPickerBTN->SetIsVisible(false); // until there is a list
    PageGroup->AddChild(MonthPickerBTN.get());
}

void CountPage::followMonth()
{
    if (!MonthPickerBTN)
        return;
    // Refresh may change the text of the button, so the old one is kept for comparison. The list
    // is only built again if the month is really different.
    const QString month = MonthPickerBTN->Text();
    MonthButton::Refresh(MonthPickerBTN.get(), *Period());
    if (MonthPickerBTN->Text() != month)
        m_list->Build();
}

UIPageLoop *CountPage::makeList(int)
{
    // An ended count shows a message in place of the list, and null tells the caller that there is
    // none.
    if (HasEnded()) {
        PageGroup->AddInfo(Translator::Translate("[[盤點已結束]]"), 0, 0, 0, {}, {});
        return nullptr;
    }
    auto *list = UIPageLoopStocktaking::Load();
    list->INITSpinner([] { HomeController::Instance->SYNC(); });
    list->SetMetaDatas(m_rows);
    return list;
}

CountPage::Rows::value_type CountPage::Row(const QString &Name, const QStringList &Class_Sysname,
                                           const QuickViews &tags, const std::function<void()> &OnClick)
{
    return std::make_shared<UIMSCell::Metadata>(UIMSCell::Metadata{
        .Title = Name,
        .Texts = {{.Left = Translator::Translate("[[系統類別]]"), .Right = Class_Sysname.join('/')}},
        .QuickViews = tags,
        .OnClick = OnClick});
}
