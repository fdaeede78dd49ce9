/*
 * Shows one consumable of the latest batch, opens the form to count it and stores the answers. The
 * view and its button keep only the id and read the consumable again when they need it, so that
 * they follow changes made meanwhile. Saving books a log of the stock, completes the count inside
 * that booking and then closes the batch if nothing in it is open. CloseCounted() does this last
 * step on its own.
 */
#include "stock/consumables/ConsumableCount.h"

#include "core/signin/OAuthController.h"
#include "core/texts/Translator.h"
#include "platform/time/Guard.h"
#include "shell/pages/PageBase.h"
#include "shell/views/ItemView.h"
#include "shell/views/RecordViews.h"
#include "stock/consumables/ConsumableView.h"
#include "storage/records/Booking.h"
#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Consumable_Inventory_Batch.h"
#include "storage/records/DB_Consumable_Inventory_Record.h"
#include "storage/views/inter_DB_Consumable.h"

using Status = DB_Consumable_Inventory_Record::enum_inv_status;
using Reason = DB_Consumable_Inventory_Record::enum_inv_reason;

CountState ConsumableCount::StateOf(inter_DB_Consumable &consumable)
{
    // A missing record and one that is still 未盤點 both mean Pending. Of the other statuses, only 異常
    // is Abnormal, and the rest count as Normal.
    const auto record = consumable.Inventory_Check();
    if (!record || record->e_inv_status() == Status::未盤點)
        return CountState::Pending;
    return record->e_inv_status() == Status::異常 ? CountState::Abnormal : CountState::Normal;
}

ConsumableCount::Consumable ConsumableCount::asItIs(int id)
{
    // The query takes open and counted consumables separately, so the open ones are tried first
    // and then the others. One row is enough, as the condition names a single id.
    for (const bool isPending : {true, false}) {
        int total;
        const auto found = inter_DB_Consumable::GetByStocktaking({WhereString("icr.prod_id = ?", {id})}, 1, 1,
                                                                 total, isPending);
        if (!found.isEmpty())
            return found.first();
    }
    return nullptr;
}

static ItemView::Content contentOf(const ConsumableCount::Consumable &consumable)
{
    if (!consumable)
        return {}; // it was deleted meanwhile
    const CountState state = ConsumableCount::StateOf(*consumable);
    const auto row = std::make_shared<UISelector2::Metadata>();
    row->Key = QString::number(consumable->Consumable->id);
    row->Text0.Text = consumable->GetDisplayName2(true, true, false).text;
    row->Text1 = Translator::Translate(consumable->Consumable->PP_location_no());
    row->QuickViews = {CountStates::Tag(state)};
    // Only an open count can be ticked. A counted row opens its result instead, and a record
    // surely exists then, because StateOf gives Pending without one.
    row->EnableCheck = state == CountState::Pending;
    if (!row->EnableCheck)
        row->OnClick_Self = [consumable](auto) {
            ConsumableView::OnView_Stocktaking(consumable, consumable->Inventory_Check());
        };
    if (RecordViews::Consumable)
        row->OnClick_DetailBTN = [consumable] {
            RecordViews::Consumable(PageBase::Canvas(), consumable, true);
        };
    return {{row}, {CountStates::Tag(state)}};
}

void ConsumableCount::OnView_Uncompleted_Content(int id)
{
    const Consumable now = asItIs(id);
    ItemView::Arguments view{.Title = "[[盤點項目]]", .Read = [id] { return contentOf(asItIs(id)); }};
    // The button is only offered if the count is open at this moment. A colleague may still finish
    // it before the click, and Save then adds another count.
    if (now && StateOf(*now) == CountState::Pending) {
        view.Name = now->Consumable->product_name;
        view.Button = "盤點_項目_送出";
        view.ButtonText = "[[送出]]";
        view.OnClick = [id](const auto &) { openForm(asItIs(id)); };
    }
    ItemView::open(view);
}

void ConsumableCount::openForm(const Consumable &consumable)
{
    // The consumable may have been deleted since the view was drawn, or have no record to fill. No
    // form opens in either case.
    const auto record = consumable ? consumable->Inventory_Check() : nullptr;
    if (!record)
        return;
    const auto &now = consumable->Consumable;
    Form::open<CountForm>(CountForm::Arguments{
        .Head = {{"[[設備名稱]]", now->product_name},
                 {"[[系統類別]]", now->PP_type_id() + '/' + now->PP_item_id()},
                 {"[[庫存量]]", QString::number(now->inventory)}},
        .Causes = CountForm::CausesOf<Reason>(),
        .Pieces = now->inventory,
        .Database = DB_TableBase_ast::I(),
        .Tables = {&recordType<DB_Consumable>(), &recordType<DB_Consumable_Inventory_Batch>(),
                   &recordType<DB_Consumable_Inventory_Log>(), &recordType<Record>()},
        .Save = [now, record](const CountForm::Answers &answers) { Save(now, record, answers); }});
}

// Reads the records again, since others may have changed the stock. If one was deleted, the outbox tells the
// user that the count can't be sent.
void ConsumableCount::Save(const std::shared_ptr<DB_Consumable> &shown, const std::shared_ptr<Record> &record,
                           const CountForm::Answers &answers)
{
    // These are copies, so the edits below don't reach the records that the form was opened with.
    DB_Consumable consumable = *db_inter::AsItIs(shown);
    Record count = *db_inter::AsItIs(record);
    if (!count.isOpen())
        count.CountAgain(); // keeps the result of a colleague and adds another count
    Booking::Log log;
    // The log carries the number of the batch, which ties this change of stock to its count.
    log.no = count.check_no;
    log.Set_e_change_id(Booking::Log::enum_change_id::C);
    log.vendor_id = consumable.vendor_name;
    log.safety_stock = consumable.safety_stock;
    log.comname = consumable.comname;
    log.check_date = DateTime::now();
    log.remark = answers.Remark;
    log.new_amount = answers.Pieces;
    // Runs within Booking::save and captures local variables by reference, so it mustn't be kept
    // for later. It reads original_amount and change_amount from the log, which aren't set in this
    // method and have to be filled in by the booking first.
    const auto finish = [&] {
        count.original_amount = log.original_amount;
        count.new_amount = log.new_amount;
        count.change_amount = log.change_amount;
        count.Set_e_inv_status(answers.IsNormal ? Status::正常 : Status::異常);
        // Needs the status from the line before, since a normal count repeats it as its reason.
        // Otherwise Cause is a position in the list of CausesOf<Reason>(), and the cast needs
        // codes that run from 0 in the same order: Cause 2 is the third name and Reason(2).
        count.inv_reason = answers.IsNormal ? count.inv_status : codeName(Reason(answers.Cause));
        count.checker = answers.Checker;
        count.remark = answers.Remark;
        count.inv_date = answers.Date;
        count.udate = DateTime::now();
        count.uby = OAuthController::AutoGetUserFullName();
        count.comid = OAuthController::COMID();
        count.company_id = OAuthController::AssetCompanyID();
        // Stored before the batch is examined, since this may be the last open count in it. The
        // comparison of numbers keeps a count of an older batch from closing the latest one.
        db_inter::Save(count);
        if (const auto batch = inter_DB_Consumable::GetLastStocktakingBatch();
            batch && batch->check_no == count.check_no)
            close(*batch);
    };
    Booking::save(log, consumable, finish);
}

bool ConsumableCount::close(DB_Consumable_Inventory_Batch &batch)
{
    if (batch.hasEnded() || !inter_DB_Consumable::IsCounted(batch))
        return false;
    batch.Set_e_status(DB_Consumable_Inventory_Batch::enum_Status::盤點結束);
    db_inter::Save(batch);
    return true;
}

bool ConsumableCount::CloseCounted()
{
    static QSet<int> closed; // each batch is only closed once, because the server may ignore it
    const auto batch = inter_DB_Consumable::GetLastStocktakingBatch();
    // Judging a batch by tables that are only partly loaded could overlook open counts.
    const bool isKnown = batch && !closed.contains(batch->id) &&
                         DB_TableBase_ast::I()->IsComplete({&recordType<DB_Consumable>(),
                                                            &recordType<DB_Consumable_Inventory_Batch>(),
                                                            &recordType<Record>()});
    bool isClosed = false;
    if (isKnown) // the page must also open if the disk is full
        guarded("Closing a batch", [&] { isClosed = close(*batch); });
    // If closing failed, the id isn't remembered and the next call tries again.
    if (isClosed)
        closed.insert(batch->id);
    return isClosed;
}
