/*
 * Shows the latest batch in the head and its consumables below, one row each, under a pending and
 * a counted tab. The list is built from counts, so tests of a consumable's own columns go through
 * Counted, which wraps them in a subselect. INIT closes a finished batch before it builds the
 * head, as the head reads the batch from the database.
 */
#include "stock/PageConsumableStocktaking.h"

#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "core/tools/TaskHost.h"
#include "stock/consumables/ConsumableCount.h"
#include "storage/queries/DB_Consumable_Group.h"
#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Consumable_Inventory_Batch.h"
#include "storage/records/DB_Consumable_Inventory_Record.h"
#include "storage/schema/CodeText.h"
#include "storage/views/inter_DB_Consumable.h"
#include "ui/widgets/display/UIInfo.h"

void PageConsumableStocktaking::Aim(int, int ID)
{
    if (ID > 0)
        FData.AimAt(ID);
}

// The test becomes "prod_id in (select id from DB_Consumable where location_no = ?)", and the ID
// still fills its single question mark.
void PageConsumableStocktaking::ChooseLocation(int ID) { FData.ChooseOnly(Counted("location_no = ?"), ID); }

static void showHead() // shows the batch
{
    using Batch = DB_Consumable_Inventory_Batch;
    const auto latest = inter_DB_Consumable::GetLastStocktakingBatch();
    // Without a batch the head shows the fields of a default one.
    const Batch batch = latest ? *latest : Batch();
    QStringList days;
    for (const DateTime &day : {batch.starting_interval, batch.end_interval}) {
        // Days that are not set are left out, so a single day appears without a dash.
        if (day.isSet())
            days.append(day.toString(u"yyyyMMdd"));
    }
    const PageBase::UIViewGroup &views = PageBase::Target();
    views.StatusGroup->AddTitle(Translator::Translate("[[耗材盤點]]"));
    views.Row0->SetHeight(TessaroUI::UIBox::Height255);
    views.Row0->AddChild(UIInfo::Load(
        {.TextL1 = Translator::Translate("[[盤點編號]]"),
         .TextL2 = batch.check_no,
         .TextL3 = Translator::Translate("[[盤點名稱]]"),
         .TextL4 = batch.check_name,
         .TextR1 = Translator::Translate("[[盤點區間]]"),
         .TextR2 = {.Text = days.join('-')},
         .TextR3 = Translator::Translate("[[盤點狀態]]"),
         .TextR4 =
             Translator::Translate(codeText<Batch::enum_Status>(batch.status).value_or(batch.status))}));
}

TabbedList::Rows PageConsumableStocktaking::read(bool isPending, int page, int perPage, int &total)
{
    TabbedList::Rows rows;
    for (const auto &consumable :
         inter_DB_Consumable::GetByStocktaking(FData.WHEREs(), page, perPage, total, isPending)) {
        const DB_Consumable &record = *consumable->Consumable;
        const CountState state = ConsumableCount::StateOf(*consumable);
        CountStates states;
        states.add(state);
        // A pending consumable gets the tag of its state directly, because the summary names just
        // the normal and abnormal ones. The callback copies the id, since record is a reference
        // that ends with the loop.
        rows.append(TabbedList::Row(
            record.product_name,
            DB_Consumable_Group(record.product_name, record.type_id, record.item_id).Get_Class_Sysname(),
            state == CountState::Pending ? QuickViews{CountStates::Tag(state)}
                                         : states.Tags({CountState::Normal, CountState::Abnormal}),
            [id = record.id] { ConsumableCount::OnView_Uncompleted_Content(id); }));
    }
    return rows;
}

void PageConsumableStocktaking::INIT()
{
    Debug2::Log("初始化-盤點");
    // The batch table is synchronised only if CloseCounted reports a change.
    if (ConsumableCount::CloseCounted())
        TaskHost::Instance()->start(
            DB_TableBase_ast::I()->SyncNext({&recordType<DB_Consumable_Inventory_Batch>()}));
    showHead();
    // The %1 survives the wrapping, so the column put there is looked up in DB_Consumable and not
    // in the counts.
    FData.Offer(FilterData::Catalogue(Counted("%1 = ?")));
    TabbedList::Show(
        {{.Keys = {"待盤點", "已盤點"},
          .Filter = {.Key = "盤點_篩選", .Filter = &FData, .Placeholder = "[[設備名稱]], [[設備編號]]"},
          .Tables =
              NoData::Of<DB_Consumable, DB_Consumable_Inventory_Batch, DB_Consumable_Inventory_Record>(),
          .Read = read}});
}
