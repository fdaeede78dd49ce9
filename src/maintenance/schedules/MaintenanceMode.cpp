#include "maintenance/schedules/MaintenanceMode.h"

#include "core/texts/Translator.h"
#include "maintenance/schedules/MaintenanceViews.h"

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

TabbedList::Rows MaintenanceMode::read(bool isPending, int page, int perPage, int &total)
{
    const auto found = DB_Facility_Aggregate::Aggregate_By_Mainteance(
        Period.SelectMonth(), FData.WHEREs(), SortBy.SORTs(), page, perPage, total, isPending);
    TabbedList::Rows rows;
    if (!found.Aggregate)
        return rows;
    for (const auto &[group, facilities] : *found.Aggregate) {
        const MaintenanceViews::Work work(group, facilities);
        const auto open = isPending ? MaintenanceViews::openPending : MaintenanceViews::openDone;
        rows.append(TabbedList::Row(group.name, group.Get_Class_Sysname(), work.tags(), [=] { open(work); }));
        rows.last()->Texts.append({Translator::Translate("[[廠商名稱]]"),
                                   db_inter::Get_Maintenance_CompanyNames(facilities).join(", ")});
    }
    return rows;
}

TabbedList::Arguments MaintenanceMode::List(const QList<FilterData::Group> &places)
{
    FData.Offer(places + QList<FilterData::Group>{{"[[廠商名稱]]", "m_name = ?",
                                                   FilterData::ChoicesOf(db_inter::Find_Companies())}});
    return {.Keys = {"待養護", "已養護"},
            .Filter = {.Key = "養護_篩選", .Filter = &FData, .Placeholder = "[[設備名稱]], [[設備編號]]"},
            .Period = {.Period = &Period},
            .Sort = &SortBy,
            .Read = read};
}
