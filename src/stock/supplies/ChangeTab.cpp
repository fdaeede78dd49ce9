#include "stock/supplies/ChangeTab.h"

#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "shell/views/HistoryRow.h"
#include "stock/supplies/ChangeForm.h"
#include "stock/views/ConsumableHead.h"
#include "stock/views/RecordView.h"
#include "storage/views/inter_DB_Consumable.h"
#include "ui/helpers/ColorRainbow.h"
#include "ui/notifications/UIUtility.h"
#include "ui/widgets/display/UILabel.h"

using Log = DB_Consumable_Inventory_Log;

static void addHeading(SubPage &page, const QString &text)
{
    page.space();
    page.add(UILabel::Load({.Text = Translator::Translate(text),
                            .Icon = std::pair(VYAB::Icon("New_fa_file-alt-regular"),
                                              ColorRainbow::Color(ColorRainbow::PrimaryColor))}));
    page.rule();
}

// "[[進貨]]", or the letter of a kind that this app doesn't know.
static QString kindOf(const Log &change)
{
    const auto kind = change.e_change_id();
    return kind ? "[[" + codeNames<Log::enum_change_id_str>().value(int(*kind)) + "]]" : change.change_id;
}

void ChangeTab::fill(TessaroUI::UIPage *target, const std::shared_ptr<inter_DB_Consumable> &consumable)
{
    ChangeForm::fetchNews();
    SubPage page(target);
    const auto addRow = [&](const QString &left, const QString &right, const std::function<void()> &OnClick) {
        HistoryRow{Translator::Translate(left), right, true, OnClick}.addTo(page);
        page.rule();
    };
    addHeading(page, "[[執行異動]]");
    for (const ChangeKind &kind : ChangeKind::ofUser())
        addRow(kind.name, {}, [=] { ChangeForm::open(kind, consumable->Consumable); });
    addHeading(page, "[[異動紀錄]]");
    for (const auto &change : consumable->Alltime_Inventory_Logs()) {
        addRow(kindOf(*change), UIUtility::To__yyyyMMdd_ddd_tt_hhmmss(change->a_input_date(), false), [=] {
            Debug2::Log("顯示異動紀錄" + QString::number(change->log_id));
            RecordView::open("[[異動紀錄]]", ConsumableHead::of(*consumable), *change);
        });
    }
}
