/*
 * Shows the counts of facilities, from a group down to a single count. The two group views build
 * their rows in a function that calls `read` anew, so a facility just counted moves on when the
 * view is read again. Ticked pending rows go to FacilityCount::Open; a click on a counted row
 * leads to the facility's list of counts, and from there to one count with its remark and photos.
 * Counting again and disposal start from header buttons and are carried out by FacilityCount.
 */
#include "stock/counting/FacilityCountViews.h"

#include "capture/photos/UIPhotoSlider.h"
#include "core/texts/Translator.h"
#include "shell/forms/StateRows.h"
#include "shell/pages/HeaderButton.h"
#include "shell/views/FacilityTexts.h"
#include "shell/views/ItemView.h"
#include "shell/views/SubPage.h"
#include "shell/views/Ticks.h"
#include "stock/counting/FacilityCount.h"
#include "storage/queries/ListRecords.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Inventory_Check.h"
#include "storage/records/DB_Inventory_Check_Record.h"
#include "storage/views/inter_DB_Facility.h"
#include "ui/notifications/UIUtility.h"
#include "ui/widgets/rows/UITextTextXL.h"

using State = DB_Inventory_Check_Record::equip_check_Enum;

// Sets the order of the tags in the rows and in the heading of the completed view. Pending is left
// out, as it has a view of its own.
static const QList<CountState> counted{CountState::Abnormal, CountState::Normal, CountState::Settled};

// Facilities without a count in the result get no key, which CountStates reads as pending. Without
// any stocktaking the whole hash is empty, so all of them are pending.
CountStates::ByKey FacilityCountViews::StatesOf(const QList<int> &facilities)
{
    const auto campaign = DB_Inventory_Check::Latest();
    if (!campaign)
        return {};
    CountStates::ByKey states;
    const auto counts = ListRecords::counts(*campaign, facilities, ListRecords::Result);
    // first() is the newest count and decides the state; older ones are ignored. It requires that
    // no list in the result is empty.
    for (const auto &[facility, newestFirst] : counts.asKeyValueRange())
        states.insert(facility, FacilityCount::StateOf(*newestFirst.first()));
    return states;
}

// Facilities without a count record are left out of the numbers, unlike in CountStates' own
// constructor, where a missing key counts as pending.
static CountStates statesOf(const FacilityCountViews::Facilities &facilities)
{
    CountStates states;
    for (const auto &facility : facilities) {
        if (const auto record = facility->Inventory_Check())
            states.add(FacilityCount::StateOf(*record));
    }
    return states;
}

void FacilityCountViews::OnView_Uncompleted_Content(const DB_Facility_Group &Group, const Read &read)
{
    using Record = FacilityCount::Record;
    // Captures only `read`, not the facilities, so each call works on fresh data and rows and
    // numbers come from the same reading.
    const auto content = [read] {
        const Facilities facilities = read();
        Ticks::Items rows;
        for (const auto &facility : facilities) {
            const Record record = facility->Inventory_Check();
            // The null check has to come first, as StateOf needs a record. Facilities already
            // counted drop out here, so the view shrinks as the work goes on.
            if (!record || FacilityCount::StateOf(*record) != CountState::Pending)
                continue;
            const auto row = FacilityTexts::row(facility, false);
            // The tick box carries the count record itself, not the facility. Ticks::Chosen below
            // asks for this same Record type, so the two must be changed together.
            row->Childs = {std::make_shared<UISelectorCell::Data>(
                UISelectorCell::Data{.Obj = record, .EnableCheck = true})};
            rows.append(row);
        }
        // The number is taken from all facilities, yet it matches the rows, because both skip
        // facilities without a record and only the pending state is shown.
        return ItemView::Content{rows, statesOf(facilities).Tags({CountState::Pending})};
    };
    ItemView::open({.Title = "[[待盤點項目]]",
                    .Name = Group.name,
                    .Read = content,
                    .Button = "盤點_項目_送出",
                    .ButtonText = "[[送出]]",
                    .OnClick = [Group](const Ticks::Items &rows) {
                        FacilityCount::Open(Group, Ticks::Chosen<Record>(rows));
                    }});
}

void FacilityCountViews::OnView_Completed_Content(const DB_Facility_Group &Group, const Read &read)
{
    const auto content = [read] {
        const Facilities facilities = read();
        Ticks::Items rows;
        for (const auto &facility : facilities) {
            const auto record = facility->Inventory_Check();
            // Only a missing record is skipped. Should `read` deliver a pending one, it is listed
            // too, with all of its tags grey.
            if (!record)
                continue;
            const auto row = FacilityTexts::row(facility, false);
            // Each row gets a tag for every counted state and only the one that applies is
            // coloured, so the tags stand in the same order in all rows. An abnormal facility has
            // the first in red and the other two in grey.
            for (const CountState state : counted)
                row->QuickViews.append(CountStates::Tag(state, FacilityCount::StateOf(*record) == state));
            row->OnClick_Self = [facility](auto) { OnView_Content_Stocktaking(facility); };
            rows.append(row);
        }
        return ItemView::Content{rows, statesOf(facilities).Tags(counted)};
    };
    ItemView::open({.Title = "[[已盤點項目]]", .Name = Group.name, .Read = content});
}

// Adds the colour of the count's state to the text. Pending counts have no colour.
static QString colored(const DB_Inventory_Check_Record &record, const QString &text)
{
    const CountState state = FacilityCount::StateOf(record);
    if (state == CountState::Pending)
        return text;
    return "<color=" + CountStates::Tag(state).second.name() + '>' + text + "</color>";
}

void FacilityCountViews::OnView_Content_Stocktaking(const Facility &facility)
{
    SubPage page("[[盤點列表]]", UIInfo::Load(FacilityTexts::head(*facility->Facility)));
    page.space();
    page.heading("[[盤點記錄]]");
    // If the facility has no list of counts, an empty one is used, so the page shows its heading
    // with no rows and no button.
    const auto records = facility->Inventory_Checks().value_or(db_inter::List<DB_Inventory_Check_Record>());
    for (const auto &record : records) {
        // The enum's own name serves as the key of the translation, so renaming a value there also
        // changes the text looked up here.
        const QString state = "[[" + codeName(record->equip_check_box().Enum) + "]]";
        page.add(UITextTextXL::Load(
            {.Left = colored(*record, Translator::Translate(state)),
             .Right =
                 record->e_date.isSet() ? UIUtility::To__yyyyMMdd_ddd_tt_hhmmss(record->e_date, false) : "",
             .AlignmentRight = TextAnchor::MiddleRight,
             .Icon = VYAB::Icon("New_ArrowR"),
             .OnClick = [=](auto) { OnView_Stocktaking(facility, record, {}); },
             .SupportRichTextL = true}));
        page.rule();
    }
    const auto isDisposed = [](const auto &record) {
        return record->equip_check_box().Enum == State::已處分;
    };
    // The empty check is needed twice over: none_of is true for an empty list, and first() must
    // not be called on one. A single disposed count among the records is enough to withhold the
    // button, even if it isn't the newest.
    if (!records.isEmpty() && std::ranges::none_of(records, isDisposed))
        HeaderButton::AddText("盤點_重新盤點", "[[重新盤點]]", [facility, newest = records.first()] {
            FacilityCount::OpenAgain(*facility->Facility, *newest);
        });
}

static void addExplanation(SubPage &page, const DB_Inventory_Check_Record &record)
{
    const State state = record.equip_check_box().Enum;
    // A pending count has no result to explain. The returns further down end the rows early: a
    // normal count stops after its state, 盤點異常 after the abnormal state.
    if (state == State::待盤點)
        return;
    page.line();
    page.value("[[盤點說明]]", record.remark);
    page.line();
    if (state == State::盤點正常)
        return void(page.value("[[狀態]]", Translator::Translate("[[未盤點、已盤點正常、或異常已處理]]")));
    page.value("[[異常狀態]]", Translator::Translate("[[有異常未處理、或未處理完成]]"));
    if (state == State::盤點異常)
        return;
    page.line();
    page.value("[[移送處分]]", Translator::Translate("[[已送修繕或處分]]"));
}

static void addPhotos(SubPage &page, const DB_Inventory_Check_Record &record)
{
    UIPhotoSlider::Photos photos;
    // The size before appending serves as the index, so photos are numbered from 0 without gaps.
    for (const auto &photo : record.GetPics())
        photos.append({int(photos.size()), photo->Address(), photo->Address(), photo->remarks});
    // Returns before the rules are drawn, since two rules with nothing between them would be left
    // on the page otherwise.
    if (photos.isEmpty())
        return;
    page.rule();
    page.add(UIPhotoSlider::Load(photos));
    page.rule();
}

void FacilityCountViews::OnView_Stocktaking(const Facility &facility,
                                            const std::shared_ptr<DB_Inventory_Check_Record> &record,
                                            const std::function<void()> &OnClick_Back)
{
    // States are looked up with value(), which gives an empty text for those not listed, such as
    // 待盤點.
    static const QMap<State, QString> states{{State::盤點正常, "[[正常]]"},
                                             {State::盤點異常, "[[異常]]"},
                                             {State::已送修繕, "[[已送修繕]]"},
                                             {State::已處分, "[[已處分]]"}};
    SubPage page("[[盤點資料]]", UIInfo::Load(FacilityTexts::head(*facility->Facility)), OnClick_Back);
    const State state = record->equip_check_box().Enum;
    const QString odd =
        record->odd.isEmpty() ? Translator::Translate("[[無異常]]") : StateRows::Shown(record->odd);
    page.rule();
    page.value("[[盤點日期]]", record->e_date.isSet() ? record->e_date.toString(u"yyyy-MM-dd") : "");
    page.line();
    // The state is coloured while the cause follows in grey within brackets, so the value has to
    // be shown as rich text.
    page.value("[[盤點狀況]]",
               colored(*record, Translator::Translate(states.value(state))) + " (<color=#999999>" + odd +
                   "</color>)",
               true);
    page.line();
    page.value("[[盤點人員]]", record->e_user);
    addExplanation(page, *record);
    page.rule();
    page.space();
    addPhotos(page, *record);
    // Reads the state as it was when the page opened. FacilityCount checks the stored one again
    // before it writes anything.
    if (state == State::盤點異常)
        HeaderButton::AddText("盤點_送處分", "[[送處分]]", [record] { FacilityCount::Dispose(record); });
}
