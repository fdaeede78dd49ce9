#include "stock/PageStocktaking.h"

#include "stock/facilities/FacilityCount.h"
#include "stock/facilities/FacilityCountLists.h"
#include "storage/aggregates/DB_Facility_Aggregate.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Inventory_Check_Record.h"

void PageStocktaking::ClearFilter()
{
    FData.Clear();
    SelectMonth.Reset();
}

void PageStocktaking::Aim(int, int ID)
{
    const auto facility = db_inter::Find_Facilities_ByID(ID).value(0);
    if (!facility)
        return;
    FData.Filter_Keyword = QString::number(ID);
    if (facility->inv_month >= 1 && facility->inv_month <= 12)
        SelectMonth.Choose(DateTime::now().year(), facility->inv_month);
}

FilterButton::Arguments PageStocktaking::Filter()
{
    FData.Offer(FilterData::Places());
    return {.Key = "盤點_篩選", .Filter = &FData, .Placeholder = "[[設備名稱]], [[設備編號]]"};
}

CountPage::Rows PageStocktaking::Read(bool Uncompleted, int page, int perPage, int &totalcount)
{
    const auto found = DB_Facility_Aggregate::Aggregate_By_Inventory(
        SelectMonth.SelectMonth(), FData.WHEREs(), SortBy.SORTs(), page, perPage, totalcount, Uncompleted);
    m_hasEnded = found.InventoryEnd;
    Rows rows;
    for (const auto &[group, facilities] : *found.Aggregate) {
        CountStates states;
        for (const auto &facility : facilities) {
            if (const auto record = facility->Inventory_Check())
                states.add(FacilityCount::StateOf(*record));
        }
        const auto open = Uncompleted ? FacilityCountLists::OnView_Uncompleted_Content
                                      : FacilityCountLists::OnView_Completed_Content;
        rows.append(Row(group.name, group.Get_Class_Sysname(),
                        states.TagsOfGroup({CountState::Abnormal, CountState::Normal, CountState::Settled}),
                        [=, facilities = facilities, group = group] { open(facilities, group, states); }));
    }
    return rows;
}
