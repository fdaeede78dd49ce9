#include "stock/PageConsumable.h"

#include "shell/lists/RecordCards.h"
#include "stock/supplies/SupplyCard.h"
#include "stock/supplies/SupplyView.h"
#include "storage/records/DB_Consumable.h"

void PageConsumable::ClearFilter()
{
    FData.Clear();
    AutoClick = {};
}

FilterButton::Arguments PageConsumable::Filter()
{
    FData.Offer(FilterData::Catalogue());
    return {.Key = "耗材_篩選", .Filter = &FData, .Placeholder = "[[耗材名稱]], [[耗材編號]]"};
}

PageConsumable::Items PageConsumable::Read(int page, int perPage, int &totalcount)
{
    db_inter::List<inter_DB_Consumable> supplies;
    for (const auto &supply : db_inter::Get_Consumables(FData.WHEREs(), page, perPage, totalcount))
        supplies.append(std::make_shared<inter_DB_Consumable>(supply));
    return RecordCards::of<inter_DB_Consumable>(
        supplies, SupplyCard::of, [](const auto &supply) { OnView_Content(supply, SupplyView::內容); });
}

void PageConsumable::OpenLink()
{
    const RecordLink link = AutoClick;
    if (const auto supply = inter_DB_Consumable::GetById(link.Record))
        OnView_Content(supply, link.Area);
}

void PageConsumable::OnView_Content(const std::shared_ptr<inter_DB_Consumable> &supply, int Area)
{
    AutoClick = {};
    SupplyView::open(supply, Area, [id = supply->Consumable->id] { Aim(SupplyView::內容, id); });
}
