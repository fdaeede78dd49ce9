/*
 * Builds the tabbed view of a consumable and the pages that show a single count or stock change.
 * The tabs are filled by callbacks, which hold the consumable through a shared pointer and so work
 * after open() has returned. Rows in the tabs for counts and changes lead to showRecord(), which
 * puts the same head above the properties of either kind of record.
 */
#include "stock/consumables/ConsumableView.h"

#include "capture/forms/RecordPhotos.h"
#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "shell/views/HistoryRow.h"
#include "shell/views/TabbedView.h"
#include "stock/consumables/ChangeForm.h"
#include "storage/records/DB_Consumable_Inventory_Record.h"
#include "ui/helpers/ColorRainbow.h"
#include "ui/notifications/UIUtility.h"
#include "ui/widgets/display/UILabel.h"

using TessaroUI::UIPage;
using Consumable = std::shared_ptr<inter_DB_Consumable>;
using Log = DB_Consumable_Inventory_Log;

// The default labels serve the pages of single records, while open() passes its own for the name
// and number.
static const UIInfo *headOf(const inter_DB_Consumable &consumable, const QString &nameLabel = "[[設備名稱]]",
                            const QString &numberLabel = "[[設備編號]]")
{
    const DB_Consumable &record = *consumable.Consumable;
    return UIInfo::Load({.TextL1 = Translator::Translate(nameLabel),
                         .TextL2 = record.product_name,
                         .TextL3 = Translator::Translate("[[類別名稱]]"),
                         .TextL4 = record.PP_type_id(),
                         .TextR1 = Translator::Translate(numberLabel),
                         .TextR2 = {.Text = consumable.GetDisplayName2(true, true, false).text},
                         .TextR3 = Translator::Translate("[[系統名稱]]"),
                         .TextR4 = record.PP_item_id()});
}

// A template, because ShowProperties_v2 gets a pointer to the concrete record type, which differs
// between counts and stock changes.
template<class Record>
static void showRecord(const QString &Title, const inter_DB_Consumable &consumable, const Record &record)
{
    const SubPage page(Title, headOf(consumable));
    TessaroUI::Utility::ShowProperties_v2(&record, page.page());
}

void ConsumableView::OnView_Stocktaking(const Consumable &consumable,
                                        const std::shared_ptr<DB_Consumable_Inventory_Record> &record)
{
    showRecord("[[盤點資料]]", *consumable, *record);
}

static void fillStocktaking(UIPage *Page, const Consumable &consumable)
{
    SubPage page(Page);
    page.rule();
    HistoryRow::addJump(page, "[[前往盤點]]", {}, RegionEnum_all::耗材盤點, 0, consumable->Consumable->id);
    for (const auto &record : consumable->Alltime_Inventory_Checks()) {
        // A status without a known code is shown as it is stored. The handler copies both
        // pointers, as the click comes after this function has ended.
        HistoryRow::addCount(page, record->PP_inv_status().value_or(record->inv_status), record->inv_date,
                             record->id, [=] { ConsumableView::OnView_Stocktaking(consumable, record); });
    }
}

static void addHeading(SubPage &page, const QString &text)
{
    page.space();
    page.add(UILabel::Load({.Text = Translator::Translate(text),
                            .Icon = std::pair(VYAB::Icon("New_fa_file-alt-regular"),
                                              ColorRainbow::Color(ColorRainbow::PrimaryColor))}));
    page.rule();
}

// "[[進貨]]", or the letter of an unknown kind.
static QString kindOf(const Log &change)
{
    const auto kind = change.e_change_id();
    // The name is looked up by number, so enum_change_id_str must number its members as
    // enum_change_id does. The brackets turn the name into a text key for the translation in
    // addRow.
    return kind ? "[[" + codeNames<Log::enum_change_id_str>().value(int(*kind)) + "]]" : change.change_id;
}

static void fillChanges(UIPage *Page, const Consumable &consumable)
{
    ChangeForm::fetchNews();
    SubPage page(Page);
    // Takes the page by reference, which is fine only while this function runs. The handlers
    // passed to it therefore have to capture by value.
    const auto addRow = [&](const QString &left, const QString &right, const std::function<void()> &OnClick) {
        HistoryRow{Translator::Translate(left), right, true, OnClick}.addTo(page);
        page.rule();
    };
    addHeading(page, "[[執行異動]]");
    // ofUser() returns a temporary list that is gone after the loop, so each handler keeps its own
    // copy of the kind.
    for (const ChangeKind &kind : ChangeKind::ofUser())
        addRow(kind.name, {}, [=] { Form::open<ChangeForm>(kind, consumable->Consumable); });
    addHeading(page, "[[異動紀錄]]");
    for (const auto &change : consumable->Alltime_Inventory_Logs()) {
        addRow(kindOf(*change), UIUtility::To__yyyyMMdd_ddd_tt_hhmmss(change->a_input_date(), false), [=] {
            Debug2::Log("顯示異動紀錄" + QString::number(change->log_id));
            showRecord("[[異動紀錄]]", *consumable, *change);
        });
    }
}

void ConsumableView::open(const Consumable &consumable, int Area, const std::function<void()> &OnPhotoSaved)
{
    // Each tab carries its value of AreaEnum, which isn't its position: 盤點 is the second tab but
    // has the value 4. A new tab needs its own value there, as callers pass these numbers in Area.
    TabbedView::open({.Title = "[[耗材]]",
                      .Head = headOf(*consumable, "[[耗材名稱]]", "[[耗材編號]]"),
                      .Tabs = {{"耗材資訊", 內容,
                                [=](UIPage *page) {
                                    RecordPhotos::FillDetail(page, consumable, *consumable->Consumable,
                                                             OnPhotoSaved);
                                }},
                               {"盤點", 盤點, [=](UIPage *page) { fillStocktaking(page, consumable); }},
                               {"耗材異動", 耗材異動, [=](UIPage *page) { fillChanges(page, consumable); }}},
                      .Area = Area});
}
