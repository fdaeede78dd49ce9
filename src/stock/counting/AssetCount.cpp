/*
 * Counts a group of assets for a month with one form for all ticked rows. The view reads the
 * assets through a callback, and the ticked ones go to openForm(), which hands their records and
 * the month to Save(). That writes a separate count for each asset, with a copy of its data, and
 * updates the state of the asset where the result calls for it. The state shown for an asset is
 * derived from its count and isn't stored separately.
 */
#include "stock/counting/AssetCount.h"

#include "core/signin/OAuthController.h"
#include "core/texts/Translator.h"
#include "shell/pages/PageBase.h"
#include "shell/views/ItemView.h"
#include "shell/views/RecordViews.h"
#include "shell/views/SubPage.h"
#include "shell/views/Ticks.h"
#include "storage/queries/DB_Asset_Group.h"
#include "storage/queries/ListRecords.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Asset_Inventory_Record.h"
#include "storage/records/DB_Asset_Location.h"
#include "storage/views/inter_DB_Asset.h"
#include "ui/search/ShowProperties.h"
#include "ui/widgets/display/UIInfo.h"

using Count = DB_Asset_Inventory_Record;
using Status = Count::enum_inv_status;
using Reason = Count::enum_inv_reason;

// A record exists only once an asset has been counted, so there is no Pending here. Whatever isn't
// 異常 is Normal.
static CountState stateOf(const Count &count)
{
    return count.e_inv_status() == Status::異常 ? CountState::Abnormal : CountState::Normal;
}

CountState AssetCount::StateOf(inter_DB_Asset &asset)
{
    const auto record = asset.Inventory_Check();
    return record ? stateOf(*record) : CountState::Pending;
}

// Assets without a count in this month are missing from the result, so callers have to treat a
// missing key as not counted.
CountStates::ByKey AssetCount::StatesOf(const QList<int> &assets, const DateTime2 &month)
{
    CountStates::ByKey states;
    const auto counts = ListRecords::counts(month, assets, ListRecords::Result);
    // The first count is the newest, so it decides if an asset was counted more than once.
    for (const auto &[asset, newestFirst] : counts.asKeyValueRange())
        states.insert(asset, stateOf(*newestFirst.first()));
    return states;
}

static CountStates statesOf(const AssetCount::Assets &assets)
{
    CountStates states;
    for (const auto &asset : assets)
        states.add(AssetCount::StateOf(*asset));
    return states;
}

static Ticks::Items rowsOf(const AssetCount::Assets &assets)
{
    Ticks::Items rows;
    for (const auto &asset : assets) {
        const auto row = std::make_shared<UISelector2::Metadata>();
        // Obj carries the asset through the view. Ticks::Chosen asks for the same pointer type
        // when the button is clicked, so the two must be changed together. The tick is available
        // in every state.
        row->Childs = {
            std::make_shared<UISelectorCell::Data>(UISelectorCell::Data{.Obj = asset, .EnableCheck = true})};
        row->Key = QString::number(asset->Asset->id);
        row->Text0.Text = asset->GetDisplayName2(true, true, false).text;
        row->Text1 = Translator::Translate(asset->Asset->PP_location_no());
        row->QuickViews = {CountStates::Tag(AssetCount::StateOf(*asset))};
        // Only a counted asset has a result to open.
        if (const auto record = asset->Inventory_Check())
            row->OnClick_Self = [=](auto) { AssetCount::OnView_Stocktaking(asset, record, {}); };
        if (RecordViews::Asset)
            row->OnClick_DetailBTN = [asset] { RecordViews::Asset(PageBase::Canvas(), asset, true); };
        rows.append(row);
    }
    return rows;
}

void AssetCount::OnView_Uncompleted_Content(const DB_Asset_Group &Group, const std::function<Assets()> &read)
{
    // One read supplies both the rows and the tags above them, so the two agree. The callback is
    // copied, since the view calls it after this method has returned.
    const auto content = [read] {
        const Assets assets = read();
        const auto present = {CountState::Pending, CountState::Normal, CountState::Abnormal};
        return ItemView::Content{rowsOf(assets), statesOf(assets).TagsOfPresent(present)};
    };
    ItemView::open({.Title = "[[盤點項目]]",
                    .Name = Group.name,
                    .Read = content,
                    .Button = "盤點_項目_送出",
                    .ButtonText = "[[送出]]",
                    .OnClick = [](const Ticks::Items &rows) {
                        openForm(Ticks::Chosen<std::shared_ptr<inter_DB_Asset>>(rows));
                    }});
}

// Needs at least one asset. The name, category and month come from the first and stand for the
// whole list, while the number shows how many will get the result.
void AssetCount::openForm(const Assets &CheckList)
{
    const DB_Asset &first = *CheckList.first()->Asset;
    db_inter::List<DB_Asset> assets;
    for (const auto &asset : CheckList)
        assets.append(asset->Asset);
    Form::open<CountForm>(CountForm::Arguments{
        .Head = {{"[[設備名稱]]", first.product_name},
                 {"[[盤點數量]]", QString::number(assets.size())},
                 {"[[系統類別]]", first.PP_type_id() + '/' + first.PP_item_id()}},
        .Causes = CountForm::CausesOf<Reason>(),
        .Database = DB_TableBase_ast::I(),
        .Tables = {&recordType<DB_Asset>(), &recordType<Count>()},
        .Save = [assets, month = CheckList.first()->yyyyMM](const CountForm::Answers &answers) {
            Save(assets, month, answers);
        }});
}

// Copies the description and place of the asset into the count, so that it still shows them as
// they were if the asset is changed or moved later. Without a known place those fields keep their
// defaults.
static Count countOf(const DB_Asset &asset, const DB_Asset_Location *place)
{
    Count record;
    record.prop_id = asset.id;
    record.system_id = asset.system_id;
    record.property_no = asset.property_no;
    record.product_name = asset.product_name;
    record.type_name = asset.type_name;
    record.item_name = asset.item_name;
    record.specification = asset.specification;
    record.size = asset.size;
    record.vendor_name = asset.vendor_name;
    // The asset holds a code, but the count gets its name. An unknown code is taken over
    // unchanged.
    const auto cycle = codeFrom<DB_Asset::enum_CycleType>(asset.cycle);
    record.cycle = cycle ? codeName(*cycle) : asset.cycle;
    if (place) {
        record.storage_name = place->storage_name;
        record.build = place->build;
        record.floor = place->floor;
        record.space = place->space;
        record.location = place->location;
    }
    record.uby = OAuthController::AutoGetUserFullName();
    record.cdate = record.udate = DateTime::now();
    record.company_id = OAuthController::AssetCompanyID();
    record.comid = OAuthController::COMID();
    return record;
}

static void fill(Count &record, const CountForm::Answers &answers)
{
    using Disposal = Count::enum_disposal;
    record.checker = answers.Checker;
    record.remark = answers.Remark;
    record.inv_date = answers.Date;
    record.Set_e_inv_status(answers.IsNormal ? Status::正常 : Status::異常);
    // Relies on the status set in the line before, which a normal count repeats as its reason.
    // Otherwise the index of the cause is cast to Reason, so the codes must follow the order of
    // CausesOf<Reason>().
    record.inv_reason = answers.IsNormal ? record.inv_status : codeName(Reason(answers.Cause));
    record.disposal = codeName(answers.IsNormal ? Disposal::無須處分 : Disposal::待處分);
}

// Nullopt if the count doesn't change the state of the asset.
static std::optional<DB_Asset::enum_PropertyStatus> statusAfter(const CountForm::Answers &answers,
                                                                const DB_Asset &asset)
{
    using PropertyStatus = DB_Asset::enum_PropertyStatus;
    // A normal result also brings back an asset that was marked 遺失: with a user it becomes 使用中,
    // without one 在庫存.
    if (answers.IsNormal)
        return asset.user.isEmpty() ? PropertyStatus::在庫存 : PropertyStatus::使用中;
    // Of the findings, only a loss changes the asset. The others are kept in the count alone.
    return Reason(answers.Cause) == Reason::遺失 ? std::optional(PropertyStatus::遺失) : std::nullopt;
}

// Reads the assets again, since others may have changed them. If an asset was deleted, only its count is
// saved.
void AssetCount::Save(const db_inter::List<DB_Asset> &CheckList, const DateTime2 &month,
                      const CountForm::Answers &answers)
{
    const auto stored = db_inter::GetItemsByKey(&DB_Asset::id, db_inter::KeysOf(CheckList, &DB_Asset::id));
    const auto places = db_inter::Asset_Location();
    for (const auto &shown : CheckList) {
        // Falls back to the record from the form if the asset is no longer stored.
        const auto asset = stored.value(shown->id, shown);
        // The pointer from get() is valid only until the end of this statement, which is enough,
        // as countOf copies the fields. It is null for an unknown place.
        Count record = countOf(*asset, places.value(asset->location_no).get());
        fill(record, answers);
        // The count belongs to the month of the view, whatever day was chosen in the form. In the
        // view for March, a count dated 2 April still gets month 3.
        record.year = month.Year;
        record.month = month.dateTime().month();
        // A deleted asset isn't written again, since that could bring it back.
        if (const auto status = statusAfter(answers, *asset); status && stored.contains(asset->id)) {
            asset->property_status = QString::number(int(*status));
            // Others may have counted the asset with the opposite result since the last synchronisation.
            db_inter::Save(*asset, {"property_status"});
        }
        db_inter::Save(record);
    }
}

void AssetCount::OnView_Stocktaking(const std::shared_ptr<inter_DB_Asset> &asset,
                                    const std::shared_ptr<DB_Asset_Inventory_Record> &record,
                                    const std::function<void()> &OnClick_Back)
{
    const DB_Asset &of = *asset->Asset;
    const SubPage page("[[盤點資料]]",
                       UIInfo::Load({.TextL1 = Translator::Translate("[[設備名稱]]"),
                                     .TextL2 = of.product_name,
                                     .TextL3 = Translator::Translate("[[類別名稱]]"),
                                     .TextL4 = of.PP_type_id(),
                                     .TextR1 = Translator::Translate("[[設備編號]]"),
                                     .TextR2 = {.Text = asset->GetDisplayName2(true, true, false).text},
                                     .TextR3 = Translator::Translate("[[系統名稱]]"),
                                     .TextR4 = of.PP_item_id()}),
                       OnClick_Back);
    TessaroUI::Utility::ShowProperties_v2(record.get(), page.page());
}
