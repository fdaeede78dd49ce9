/*
 * Shows one of several lists, each with two tabs, and keeps it current. Changes of tab, filter,
 * period or order lead to build(), which drops a pending task, clears the group and starts
 * rebuild(); a frame later that reads the rows and passes them to show(). When the user returns,
 * follow() reads at once and renews the existing list where possible. These steps work on the list
 * at m_shown and share its last rows in m_rows and its paging in m_info.
 */
#include "shell/listpages/TabbedList.h"

#include "core/tools/Debug2.h"
#include "shell/home/HomeController.h"
#include "shell/pages/CameBack.h"
#include "shell/pages/UIPageGroup.h"
#include "ui/widgets/UILoadingPanel.h"
#include "ui/widgets/bars/UISwitchItem.h"

#include <QScopeGuard>

using TessaroUI::UIBox;

TabbedList *TabbedList::Show(const QList<Arguments> &lists, int First)
{
    auto *group = UIPageGroup::Load();
    auto *shown = group->node()->add<TabbedList>();
    shown->m_views = PageBase::Target();
    shown->m_group = group;
    auto *bar = UISwitch::Load();
    shown->m_views.Row1->SetHeight(UIBox::Height163);
    shown->m_views.Row1->AddChild(bar);
    shown->m_views.PageGroup->AddChild(group);
    // The size before add() is the index of the new list, so just the list at First starts with a
    // tab switched on.
    for (const Arguments &list : lists)
        shown->add(list, bar, shown->m_lists.size() == First);
    PageBase::FillNullItem();
    PageBase::MoveToOrigin();
    // With false, the first build may move on to the other tab if this one is empty. A tab
    // selected by the user passes true and stays, even if empty.
    shown->choose(First, false);
    CameBack::tell(group->node(), [shown] { shown->follow(); });
    return shown;
}

TabbedList::Rows::value_type TabbedList::Row(const QString &Name, const QStringList &Class_Sysname,
                                             const QuickViews &tags, const std::function<void()> &OnClick)
{
    return std::make_shared<UIMSCell::Metadata>(UIMSCell::Metadata{
        .Title = Name,
        .Texts = {{.Left = Translator::Translate("[[系統類別]]"), .Right = Class_Sysname.join('/')}},
        .QuickViews = tags,
        .OnClick = OnClick});
}

void TabbedList::add(Arguments list, UISwitch *bar, bool isOn)
{
    list.Filter.OnChanged = [this] {
        m_info.Reset();
        build();
    };
    FilterButton::Add(list.Filter);
    // Both callbacks must be set before FilterButton::Add() and MonthButton::Load() receive their
    // arguments, since the month button works with a copy.
    list.Period.OnSelected = list.Filter.OnChanged;
    // A new order leaves the number of rows unchanged, so m_info isn't reset here.
    if (list.Sort)
        list.Sort->Show([this] { build(); });
    auto *period = list.Period.Period || list.Period.Day ? MonthButton::Load(list.Period) : nullptr;
    if (period)
        m_group->AddChild(period);
    // `number` is taken before the append below and is thus the index of this list. The inner
    // handler captures by value because it runs after add() has returned.
    const auto tab = [&, number = int(m_lists.size())](const QString &name, bool isOn) {
        return UISwitchItem::Load({.Text = Translator::Translate("[[" + name + "]]"),
                                   .Parent = bar,
                                   .IsOn = isOn,
                                   .OnSelected = [=, this](auto) {
                                       Debug2::Log("->" + name);
                                       choose(number, true);
                                   }});
    };
    m_lists.append({list, {tab(list.Keys[0], isOn), tab(list.Keys[1], false)}, period});
}

void TabbedList::choose(int list, bool NullStay)
{
    const List &shown = m_lists.at(m_shown = list);
    for (const List &each : std::as_const(m_lists)) {
        if (each.period)
            each.period->SetIsVisible(&each == &shown);
    }
    m_views.Bottom->SetHeight(shown.given.Sort ? UIBox::Height73 : 0);
    m_views.StatusGroup->ShowButton(shown.given.Filter.Key, false, true);
    m_info.Reset();
    build(NullStay);
}

void TabbedList::follow()
{
    const bool isOther = showPeriod();
    // A running build is still waiting for its frame and will read the current data itself.
    if (m_build.running())
        return;
    // After a notice there is no list to renew, and another period needs a fresh start.
    if (isOther || !m_list)
        return build();
    read(shownTab());
    if (const auto &notice = m_lists[m_shown].given.Notice; notice && !notice().isEmpty())
        return build();
    m_list->Renew(m_rows);
    finish();
}

bool TabbedList::showPeriod()
{
    const List &list = m_lists[m_shown];
    const bool isOther = list.period && MonthButton::Refresh(list.period, list.given.Period);
    if (isOther)
        m_info.Reset();
    return isOther;
}

void TabbedList::build(bool NullStay)
{
    // Stopping the pending task first lets two quick changes end in one read, that of the later
    // state.
    m_build.stop();
    m_group->Clear();
    showPeriod();
    UILoadingPanel::SetTextInfo(Translator::Translate("[[正在讀取資料]]"));
    m_build = start(rebuild(NullStay));
}

int TabbedList::shownTab() const { return m_lists[m_shown].tabs[0]->IsOn() ? 0 : 1; }

void TabbedList::dropAim(int tab)
{
    const Arguments &shown = m_lists[m_shown].given;
    FilterData &filter = *shown.Filter.Filter;
    const auto count = [&shown](bool isPending) {
        int total = 0;
        // A page of one row is enough, because `total` counts the rows of all pages.
        shown.Read(isPending, 1, 1, total);
        return total;
    };
    if (filter.DropAim(tab == 0, count)) {
        m_info.Reset();
        FilterButton::Refresh(shown.Filter.Key, filter);
    }
    // This comes after the filter has had its chance to drop the aim. While the filter is still
    // aimed, the month must stay, or the record could fall outside the period.
    if (shown.Period.Period && !filter.IsAimed())
        shown.Period.Period->DropAim();
}

int TabbedList::read(int tab)
{
    dropAim(tab);
    const auto readPage = [&] {
        m_rows = m_info.Read(12, [&](int page, int perPage, int &total) {
            return m_lists[m_shown].given.Read(tab == 0, page, perPage, total);
        });
    };
    showPeriod(); // it changes if the work of a jump is done
    readPage();
    // A change at this point means that m_rows belong to the former period, so they are read
    // again.
    if (showPeriod()) // the night round is done, and the list now begins with today
        readPage();
    return m_info.Total();
}

Task TabbedList::rebuild(bool NullStay)
{
    const auto end = qScopeGuard([] { UILoadingPanel::KillSelf(); }); // runs even if the query fails
    co_await nextFrame();
    const int tab = shownTab();
    // The other tab is read just when this one is empty and may be left. With 0 rows here and 5
    // there, the switch goes through choose() with NullStay true, so it can't bounce back. If both
    // are empty, m_rows is empty as well and the initial tab is shown.
    if (read(tab) == 0 && !NullStay && read(1 - tab) > 0)
        m_lists[m_shown].tabs[1 - tab]->SetIsOn(true); // also builds its list
    else
        show(m_lists[m_shown].given, tab);
}

void TabbedList::show(const Arguments &shown, int tab)
{
    if (const QString notice = shown.Notice ? shown.Notice() : QString(); !notice.isEmpty())
        return m_group->AddInfo(Translator::Translate(notice), 0, 0, 0, {}, {});
    auto *list = UIpageLoopMS::Load();
    m_list = list;
    if (HomeController::Instance)
        list->INITSpinner([] { HomeController::Instance->SYNC(); });
    list->SetMetaDatas(m_rows);
    m_group->AddChild(shown.Keys[size_t(tab)], list);
    m_group->FocusOn(shown.Keys[size_t(tab)]);
    finish();
}

// Needs a live m_list for the placard: show() has just created it, and follow() has checked it.
void TabbedList::finish()
{
    const NoData::Tables &tables = m_lists[m_shown].given.Tables;
    // The callback builds without resetting m_info, unlike a change of filter or period.
    m_info.Show(m_group, tables, [this] { build(); });
    if (m_rows.isEmpty())
        PageBase::ShowNoData(m_list->node(), tables);
}
