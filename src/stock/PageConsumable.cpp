/*
 * Shows consumables as cards and opens one of them, either from its card or through AutoClick.
 * Both ways end in OnView_Content, which uses up the link. Filter and link are static, so Aim can
 * set the link before the page exists.
 */
#include "stock/PageConsumable.h"

#include "core/texts/Translator.h"
#include "shell/lists/RecordCards.h"
#include "stock/consumables/ConsumableView.h"
#include "storage/records/DB_Consumable.h"

void PageConsumable::ClearFilter()
{
    FData.Clear();
    AutoClick = {};
}

NoData::Tables PageConsumable::Tables() const { return NoData::Of<DB_Consumable>(); }

FilterButton::Arguments PageConsumable::Filter()
{
    FData.Offer(FilterData::Catalogue());
    return {.Key = "耗材_篩選", .Filter = &FData, .Placeholder = "[[耗材名稱]], [[耗材編號]]"};
}

static FacilityCell::Metadata cardOf(const inter_DB_Consumable &view)
{
    const DB_Consumable &consumable = *view.Consumable;
    // The stored text serves as a fallback if PP_inventory_status has no value.
    const QString status = consumable.PP_inventory_status().value_or(consumable.inventory_status);
    return {.Title = {.Text = view.GetDisplayName2(true, true, true).text},
            .Text0 = {"[[類別]]", consumable.type_name + '/' + consumable.item_name},
            .Text1 = {"[[耗材編號]]", QString(consumable.product_id).remove('\n')},
            .Text2 = {"[[儲位]]", Translator::Translate(consumable.PP_location_no())},
            .Text3 = {"[[耗材狀態]]", Translator::Translate(status)},
            .HideCheck = true};
}

PageConsumable::Items PageConsumable::Read(int page, int perPage, int &totalcount)
{
    db_inter::List<inter_DB_Consumable> consumables;
    // The query also fills totalcount. Its records are wrapped because both the cards and the
    // opened view work with inter_DB_Consumable.
    for (const auto &consumable : db_inter::Get_Consumables(FData.WHEREs(), page, perPage, totalcount))
        consumables.append(std::make_shared<inter_DB_Consumable>(consumable));
    return RecordCards::of<inter_DB_Consumable>(consumables, cardOf, [](const auto &consumable) {
        OnView_Content(consumable, ConsumableView::內容);
    });
}

void PageConsumable::OpenLink()
{
    // A copy, since OnView_Content resets AutoClick. If the record cannot be found, nothing opens.
    const RecordLink link = AutoClick;
    if (const auto consumable = inter_DB_Consumable::GetById(link.Record))
        OnView_Content(consumable, link.Area);
}

void PageConsumable::OnView_Content(const std::shared_ptr<inter_DB_Consumable> &consumable, int Area)
{
    // Cleared first, so that the link does not open the same consumable again. The callback given
    // to the view sets a new link; it keeps the id alone and not the record.
    AutoClick = {};
    ConsumableView::open(consumable, Area,
                         [id = consumable->Consumable->id] { Aim(ConsumableView::內容, id); });
}
