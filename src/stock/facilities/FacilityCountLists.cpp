/*
 * Lists the facilities of a group that was already read, either as pending rows to tick and send
 * or as counted rows that lead to the facility's counts. The caller supplies both the facilities
 * and their numbers by state; nothing is read from the database here directly, so the heading
 * agrees with the rows only if both come from the same reading.
 */
#include "stock/facilities/FacilityCountLists.h"

#include "shell/views/FacilityTexts.h"
#include "shell/views/ItemView.h"
#include "shell/views/Ticks.h"
#include "stock/facilities/FacilityCount.h"
#include "stock/facilities/FacilityCountViews.h"
#include "storage/records/DB_Inventory_Check_Record.h"
#include "storage/views/inter_DB_Facility.h"

static const QList<CountState> counted{CountState::Abnormal, CountState::Normal, CountState::Settled};

void FacilityCountLists::OnView_Uncompleted_Content(const Facilities &facilities,
                                                    const DB_Facility_Group &Group, const CountStates &states)
{
    using Record = FacilityCount::Record;
    Ticks::Items rows;
    for (const auto &facility : facilities) {
        const Record record = facility->Inventory_Check();
        // A facility without a record can't be counted here, since the record is what the form is
        // given. The null check must precede StateOf.
        if (!record || FacilityCount::StateOf(*record) != CountState::Pending)
            continue;
        const auto row = FacilityTexts::row(facility, false);
        row->Childs = {
            std::make_shared<UISelectorCell::Data>(UISelectorCell::Data{.Obj = record, .EnableCheck = true})};
        rows.append(row);
    }
    // Keeps the rows so that the ticks are looked up at the click, not when the view is built.
    const auto send = [Group, rows] {
        QList<Record> CheckList;
        // any_cast needs exactly the type stored in Obj above, a shared pointer to the record, and
        // throws std::bad_any_cast for any other.
        for (const auto &ticked : Ticks::Chosen(rows))
            CheckList.append(std::any_cast<Record>(ticked->Obj));
        FacilityCount::Open(Group, CheckList);
    };
    ItemView::open({.Title = "[[待盤點項目]]",
                    .Name = Group.name,
                    .States = states.Tags({CountState::Pending}),
                    .Button = "盤點_項目_送出",
                    .ButtonText = "[[送出]]",
                    .OnClick = send},
                   rows);
}

void FacilityCountLists::OnView_Completed_Content(const Facilities &facilities,
                                                  const DB_Facility_Group &Group, const CountStates &states)
{
    Ticks::Items rows;
    for (const auto &facility : facilities) {
        const auto record = facility->Inventory_Check();
        if (!record)
            continue;
        const auto row = FacilityTexts::row(facility, false);
        for (const CountState state : counted)
            row->QuickViews.append(CountStates::Tag(state, FacilityCount::StateOf(*record) == state));
        row->OnClick_Self = [facility](auto) { FacilityCountViews::OnView_Content_Stocktaking(facility); };
        // These rows are only for looking at; a click opens the facility instead of selecting it.
        row->EnableCheck = false;
        rows.append(row);
    }
    ItemView::open({.Title = "[[已盤點項目]]", .Name = Group.name, .States = states.Tags(counted)}, rows);
}
