#include "maintenance/upkeep/MaintenanceMode.h"

#include "core/texts/Translator.h"
#include "shell/home/HomeController.h"
#include "shell/listpages/FilterButton.h"
#include "shell/listpages/MonthButton.h"
#include "shell/lists/UIpageLoopMaintenance.h"
#include "shell/pages/PageBase.h"

using TessaroUI::UIBox;

static const QString filterButton = "養護_篩選";

void MaintenanceMode::ClearFilter()
{
    FData.Clear();
    Period.Reset();
    SortBy.Reset();
}

void MaintenanceMode::Aim(int facility)
{
    FData.Filter_Keyword = QString::number(facility);
    if (const auto aim = inter_DB_Facility::GetById(facility)) {
        const DateTime2 month = aim->LastDueMonth();
        Period.Choose(month.Year, month.Month.first());
    }
}

MaintenanceMode::MaintenanceMode(UIPageGroup *PageGroup, std::array<UISwitchItem *, 2> Tabs,
                                 const QList<FilterData::Group> &places)
    : MonthPickerBTN(MonthButton::Load({.Period = &Period,
                                        .OnSelected =
                                            [this] {
                                                showPeriod();
                                                m_list.Build();
                                            }})),
      m_list({.Group = PageGroup,
              .Keys = Keys,
              .Tabs = Tabs,
              .Read = [this](int tab, int page, int perPage) { return read(tab, page, perPage); },
              .MakeList = [this](int tab) { return makeList(tab); }})
{
    FData.Offer(places + QList<FilterData::Group>{{"[[廠商名稱]]", "m_name = ?",
                                                   FilterData::ChoicesOf(db_inter::Find_Companies())}});
    FilterButton::Add({.Key = filterButton,
                       .Filter = &FData,
                       .Placeholder = "[[設備名稱]], [[設備編號]]",
                       .OnChanged = [this] {
                           m_list.Info.Reset();
                           m_list.Build();
                       }});
    showPeriod();
    PageGroup->AddChild(MonthPickerBTN);
    SortBy.Show([this] { m_list.Build(); });
}

void MaintenanceMode::Choose(bool NullStay)
{
    MonthPickerBTN->SetIsVisible(true);
    PageBase::Target().Bottom->SetHeight(UIBox::Height73);
    PageBase::Target().StatusGroup->ShowButton(filterButton, false, true);
    m_list.Info.Reset();
    m_list.Build(NullStay);
}

void MaintenanceMode::Leave()
{
    m_list.Stop();
    MonthPickerBTN->SetIsVisible(false);
    PageBase::Target().Bottom->SetHeight(0);
}

void MaintenanceMode::showPeriod()
{
    SelectMonth = Period.SelectMonth();
    MonthButton::Refresh(MonthPickerBTN, Period);
}

void MaintenanceMode::Follow()
{
    const DateTime2 now = Period.SelectMonth();
    const bool isSame = now.Year == SelectMonth.Year && now.Month == SelectMonth.Month;
    if (isSame || !PageBase::Target().StatusGroup->IsRoot())
        return;
    showPeriod();
    if (MonthPickerBTN->IsVisible())
        m_list.Build();
}

int MaintenanceMode::read(int tab, int page, int perPage)
{
    int total = 0;
    m_shown = DB_Facility_Aggregate::Aggregate_By_Mainteance(SelectMonth, FData.WHEREs(), SortBy.SORTs(),
                                                             page, perPage, total, tab == 0);
    return total;
}

UIPageLoop *MaintenanceMode::makeList(int tab)
{
    UIpageLoopMaintenance::Items items;
    if (m_shown.Aggregate) {
        for (const auto &[group, facilities] : *m_shown.Aggregate)
            items.append(item({group, facilities}, tab == 0));
    }
    auto *list = UIpageLoopMaintenance::Load();
    list->INITSpinner([] { HomeController::Instance->SYNC(); });
    list->SetMetaDatas(items);
    return list;
}

std::shared_ptr<UIMSCell::Metadata> MaintenanceMode::item(const MaintenanceViews::Maintenance &maintenance,
                                                          bool pending)
{
    const auto item = std::make_shared<UIMSCell::Metadata>();
    item->Title = maintenance.group.name;
    item->Texts = {{Translator::Translate("[[系統類別]]"), maintenance.group.Get_Class_Sysname().join('/')},
                   {Translator::Translate("[[廠商名稱]]"),
                    db_inter::Get_Maintenance_CompanyNames(maintenance.facilities).join(", ")}};
    item->QuickViews = maintenance.tags();
    const auto open = pending ? MaintenanceViews::openPending : MaintenanceViews::openDone;
    item->OnClick = [this, maintenance, open] { open(maintenance, [this] { Follow(); }); };
    return item;
}
