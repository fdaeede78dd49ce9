/*
 * Fills the stocktaking tab of a facility: a jump to the stocktaking page while the current count
 * is still pending, then one row for each count on record, which opens its view.
 */
#include "facilities/facility/StocktakingHistory.h"

#include "core/texts/Translator.h"
#include "shell/views/HistoryRow.h"
#include "shell/views/RecordViews.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Inventory_Check_Record.h"
#include "storage/views/inter_DB_Facility.h"

void StocktakingHistory::fill(TessaroUI::UIPage *Page, const std::shared_ptr<inter_DB_Facility> &dbf)
{
    using State = DB_Inventory_Check_Record::equip_check_Enum;
    SubPage page(Page);
    page.rule();
    const auto current = dbf->Inventory_Check();
    // There may be no current count, so the pointer is tested before its state.
    if (current && current->equip_check_box().Enum == State::待盤點)
        HistoryRow::addJump(page, "[[可前往盤點]]",
                            Translator::Translate("[[盤點月]] ") + QString::number(dbf->Facility->inv_month),
                            RegionEnum_all::盤點, 0, dbf->Facility->seq);
    for (const auto &record : dbf->Alltime_Inventory_Checks()) {
        // The state's code name in double brackets serves as the text key.
        HistoryRow::addCount(page, "[[" + codeName(record->equip_check_box().Enum) + "]]", record->e_date,
                             record->seq, [=] { RecordViews::Stocktaking(dbf, record, {}); });
    }
}
