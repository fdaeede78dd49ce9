#include "stock/PageStocktaking.h"

#include "core/texts/Translator.h"
#include "stock/facilities/FacilityCount.h"
#include "stock/facilities/FacilityCountLists.h"
#include "storage/aggregates/DB_Facility_Aggregate.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Inventory_Check_Record.h"
#include "ui/widgets/bars/UISortByItem.h"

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

QStringList PageStocktaking::SORTs()
{
    const QString direction = s_ascending ? " ASC" : " DESC";
    if (s_byCategory)
        return {"_class" + direction, "sysname" + direction};
    return {"name" + direction};
}

void PageStocktaking::ShowSortBar()
{
    Target().Bottom->SetHeight(TessaroUI::UIBox::Height73);
    auto *bar = UISortBy::Load();
    bar->ToMax = s_ascending;
    Target().Bottom->AddChild(bar);
    const auto add = [=, this](const QString &name, bool byCategory) {
        UISortByItem::Load({.Text = Translator::Translate(name),
                            .Parent = bar,
                            .IsOn = s_byCategory == byCategory,
                            .OnSelected = [=, this](bool ascending) {
                                s_byCategory = byCategory;
                                s_ascending = ascending;
                                Build();
                            }});
    };
    add("[[設備名稱]]", false);
    add("[[系統類別]]", true);
}

CountPage::Rows PageStocktaking::Read(bool Uncompleted, int page, int perPage, int &totalcount)
{
    const auto found = DB_Facility_Aggregate::Aggregate_By_Inventory(
        SelectMonth.SelectMonth(), FData.WHEREs(), SORTs(), page, perPage, totalcount, Uncompleted);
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
