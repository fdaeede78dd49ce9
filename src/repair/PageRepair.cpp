/*
 * Runs the page with the repair reports and the work schedule, and refills its list when a list
 * tab, the filter or the sorting changes. INIT() creates the widgets and fills the list for the
 * first time; later changes go through Build(), which calls follow() and then returns to the top.
 * follow() turns the scroll position into a range of rows, reads them and hands them to
 * ReportRows. m_overview ties these steps together: it decides which reports are read and which
 * filter is offered, so it has to be set before both.
 */
#include "repair/PageRepair.h"

#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "repair/form/NewReportForm.h"
#include "repair/report/ReportView.h"
#include "repair/texts/ReportTexts.h"
#include "repair/texts/Rights.h"
#include "shell/home/HomeController.h"
#include "shell/listpages/FilterButton.h"
#include "shell/pages/CameBack.h"
#include "shell/pages/PageHead.h"
#include "storage/records/DB_Rsc_Post.h"
#include "ui/widgets/bars/UISwitchItem.h"
#include "ui/widgets/buttons/UIBottomButton.h"
#include "ui/widgets/pages/UIGridLayout.h"

using TessaroUI::UIBox;

static const QString filterButton = "修繕內容_篩選", listKey = "列表";
// choose() compares these untranslated names, so addTabs() translates only the label and passes
// the name itself to the callback.
static const QString all = "修繕總表", own = "執行列表", orders = WorkSchedule::Key;

void PageRepair::ClearFilter()
{
    FData.Clear();
    // An ID left over here would still be opened by the next INIT().
    s_aim = 0;
}

void PageRepair::Aim(int, int ID) { s_aim = ID; }

void PageRepair::INIT()
{
    Debug2::Log("初始化-修繕");
    Info.Reset();
    const UIViewGroup &views = Target();
    // offerFilter() and Build() below read this. It agrees with the tab that addTabs() switches on
    // first.
    m_overview = Rights::view() ? OverviewState::Overview : OverviewState::UserView;
    PageHead::Show();
    offerFilter();
    FilterButton::Add(
        {.Key = filterButton, .Filter = &FData, .Placeholder = "[[主題]], [[提報人]]", .OnChanged = [this] {
             Info.Reset();
             Build();
         }});

    PageGroup_3Page = UIPageGroup::Load();
    views.PageGroup->AddChild(PageGroup_3Page);
    m_schedule = std::make_unique<WorkSchedule>(PageGroup_3Page);
    PageLoopRepair = UIPageLoopRepair::Load();
    PageGroup_3Page->AddChild(listKey, PageLoopRepair);
    addTabs();
    SortBy.Reset();
    SortBy.Show([this] { Build(); });
    Build();
    if (Rights::create())
        PageLoopRepair->AddChild(UIBottomButton::Load({.Sprite = VYAB::Icon("New_AddFacility"),
                                                       .Text = Translator::Translate("[[新提報]]"),
                                                       .OnClick = [] { Form::open<NewReportForm>(); },
                                                       .WidthPT = 100}));
    PageGroup_3Page->FocusOn(listKey);
    PageLoopRepair->INITSpinner([] { HomeController::Instance->SYNC(); });
    FillNullItem();
    CameBack::tell(PageLoopRepair->node(), [this] { follow(); });
    openAimedAt();
}

// Opens the report that was passed to Aim(), if any. This happens only once: afterwards the page shows its
// list.
void PageRepair::openAimedAt()
{
    // The ID is used up even if no report is found for it.
    const int aim = std::exchange(s_aim, 0);
    if (aim == 0)
        return;
    if (const auto report = inter_DB_Rsc_Post::Get_Repair_Record(QString::number(aim)))
        ReportView::open(
            {.R = report, .Status = ReportTexts::status(report->Rsc_Post->f_status), .Overview = m_overview});
}

void PageRepair::addTabs()
{
    QStringList names;
    if (Rights::view())
        names.append(all);
    if (Rights::viewTask())
        names << own << orders;
    Target().Row1->SetHeight(UIBox::Height163);
    auto *tabs = UISwitch::Load();
    // Without either right, names is empty and the body doesn't run, so first() isn't called on an
    // empty list.
    for (const QString &name : names)
        UISwitchItem::Load({.Text = Translator::Translate("[[" + name + "]]"),
                            .Parent = tabs,
                            .IsOn = name == names.first(),
                            .OnSelected = [this, name](auto) { choose(name); }});
    Target().Row1->AddChild(tabs);
}

void PageRepair::choose(const QString &tab)
{
    Debug2::Log("->" + tab);
    Info.Reset();
    const bool isList = tab != orders;
    m_schedule->show(!isList);
    Target().Bottom->SetHeight(isList ? UIBox::Height73 : 0);
    Target().StatusGroup->ShowButton(isList ? filterButton : QString(), false, true);
    PageGroup_3Page->FocusOn(isList ? listKey : orders);
    // The schedule doesn't use the list's rows, so m_overview and the filter stay as the last list
    // tab left them.
    if (!isList) {
        PageGroup_3Page->ClearInfo();
        return m_schedule->BuildWorkSchedule();
    }
    m_overview = tab == all ? OverviewState::Overview : OverviewState::UserView;
    // The choices depend on m_overview, so they are replaced before the button is refreshed and
    // the list is read.
    offerFilter();
    FilterButton::Refresh(filterButton, FData);
    Build();
}

// The list of all reports can be filtered by their state. The list of reports that are assigned to the user's
// company can be filtered by the progress of its work.
void PageRepair::offerFilter()
{
    const auto choices = [](const IntMap<QString> &names, const QList<int> &without) {
        QList<FilterData::Choice> choices;
        for (const auto &[value, name] : names) {
            if (!without.contains(value))
                choices.append({"[[" + name + "]]", value});
        }
        return choices;
    };
    using Status = DB_Rsc_Post::f_statusEnum;
    using Progress = DB_Rsc_Post::f_progressEnum;
    if (m_overview == OverviewState::Overview)
        FData.Offer({{"[[修繕狀態]]", "f_status = ?",
                      choices(codeNames<Status>(), {int(Status::none), int(Status::未結案)})}});
    else
        FData.Offer(
            {{"[[執行狀態]]", "progress = ?", choices(codeNames<Progress>(), {int(Progress::未結案)})}});
}

void PageRepair::Build()
{
    // Scrolling to the top comes last, because follow() reads the old position and may scroll the
    // list itself.
    follow();
    PageLoopRepair->ShowFrom(0);
}

void PageRepair::follow()
{
    const auto grid = UIGridLayout::CalculateColRow();
    const int perPage = grid.Columns * grid.Rows;
    // Each page begins with the unsent reports, which aren't counted.
    const double place = PageLoopRepair->First();
    // The fraction is cut off here and added again at the end: at a place of 12.5, first is 12.
    const int first = int(place);
    const auto unsent = int(std::ranges::count_if(PageLoopRepair->Metadatas(),
                                                  [](const auto &card) { return !card->Interactable; }));
    // The database rows don't include the unsent cards, hence the subtraction: with first = 12 and
    // 2 unsent cards, row 10 is passed on. With first = 1 and 3 unsent cards the result would be
    // -2, so it is raised to 0.
    const int row = Info.Resize(perPage, std::max(first - unsent, 0));
    QList<WhereString> conditions = FData.WHEREs();
    // Users without these rights only see the reports that they have created and not yet sent.
    if (!Rights::view() && !Rights::viewTask())
        conditions.append(WhereString("1 = 0"));
    const auto reports = Info.Read(perPage, [&](int page, int perPage, int &total) {
        return inter_DB_Rsc_Post::Get_Repair_Record(conditions, SortBy.SORTs().first(), m_overview, page,
                                                    perPage, total);
    });
    Info.Show(PageGroup_3Page, ReportRows::Tables(m_overview), [this] { Build(); });
    ReportRows::show(reports, PageLoopRepair, {}, m_overview);
    // With place 12.5 and 2 unsent cards, a row of 10 gives now = 12, and nothing moves. A row of
    // 8 gives now = 10, and the list goes to 10.5.
    if (const int now = std::min(first, unsent) + row; now != first) // the screen was turned
        PageLoopRepair->ShowFrom(now + place - first);
}
