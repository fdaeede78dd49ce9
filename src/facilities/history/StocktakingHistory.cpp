/*
 * Fills the stocktaking tab of a facility. A jump to the stocktaking page comes first if the
 * current count is pending; below it each count on record has a row with its state and time, and a
 * tap opens that count.
 */
#include "facilities/history/StocktakingHistory.h"

#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "shell/entries/RecordViews.h"
#include "shell/views/HistoryRow.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Inventory_Check_Record.h"
#include "storage/views/inter_DB_Facility.h"
#include "ui/viewerkit/UIUtility.h"

void StocktakingHistory::fill(TessaroUI::UIPage *Page, const std::shared_ptr<inter_DB_Facility> &dbf)
{
    using State = DB_Inventory_Check_Record::equip_check_Enum;
    SubPage page(Page);
    page.rule();
    const auto current = dbf->Inventory_Check();
    // A facility without a current count, or with one that is already done, gets no jump.
    if (current && current->equip_check_box().Enum == State::待盤點)
        HistoryRow::addJump(page, "[[可前往盤點]]",
                            Translator::Translate("[[盤點月]] ") + QString::number(dbf->Facility->inv_month),
                            RegionEnum_all::盤點, 0, dbf->Facility->seq);
    for (const auto &record : dbf->Alltime_Inventory_Checks()) {
        // Copies the pointers to the facility and the record, which must last until the tap.
        const auto open = [=] {
            Debug2::Log("顯示已盤點資訊" + QString::number(record->seq));
            RecordViews::Stocktaking(dbf, record, {});
        };
        const QString state = "[[" + codeName(record->equip_check_box().Enum) + "]]";
        HistoryRow{Translator::Translate(state), UIUtility::To__yyyyMMdd_ddd_tt_hhmmss(record->e_date, false),
                   true, open}
            .addTo(page);
        // Closes each row, so without records only the rule at the top remains.
        page.rule();
    }
}
