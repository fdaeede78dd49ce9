#include "stock/PageConsumable.h"

#include "shell/lists/RecordCards.h"
#include "stock/supplies/ConsumableCard.h"
#include "stock/supplies/ConsumableView.h"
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
    db_inter::List<inter_DB_Consumable> consumables;
    for (const auto &consumable : db_inter::Get_Consumables(FData.WHEREs(), page, perPage, totalcount))
        consumables.append(std::make_shared<inter_DB_Consumable>(consumable));
    return RecordCards::of<inter_DB_Consumable>(consumables, ConsumableCard::of, [](const auto &consumable) {
        OnView_Content(consumable, ConsumableView::內容);
    });
}

void PageConsumable::OpenLink()
{
    const RecordLink link = AutoClick;
    if (const auto consumable = inter_DB_Consumable::GetById(link.Record))
        OnView_Content(consumable, link.Area);
}

void PageConsumable::OnView_Content(const std::shared_ptr<inter_DB_Consumable> &consumable, int Area)
{
    AutoClick = {};
    ConsumableView::open(consumable, Area,
                         [id = consumable->Consumable->id] { Aim(ConsumableView::內容, id); });
}
