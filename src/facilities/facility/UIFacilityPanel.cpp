/*
 * Shows the quick view of a facility: its name, photos, categories and properties. If the caller
 * wants buttons, waysOf adds links to the tabs of its page and to the 3D model. A link to a
 * history appears only if FacilityView offers that tab and the facility has matching data, so the
 * view needs the same callbacks and rights as the page.
 */
#include "facilities/facility/UIFacilityPanel.h"

#include "capture/quickview/QuickView.h"
#include "core/tools/Debug2.h"
#include "facilities/facility/FacilityView.h"
#include "facilities/facility/UIFacilitiesPanel.h"
#include "shell/pages/RegionTable.h"
#include "shell/views/RecordViews.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Inventory_Check_Record.h"
#include "storage/records/DB_Patrol_Check_Log.h"
#include "storage/views/inter_DB_Facility.h"
#include "ui/search/ShowProperties.h"

using Area = FacilityView;
using Ways = QList<QuickView::Way>;

static QString stateOf(const DB_Inventory_Check_Record &count)
{
    const QString name = codeName(count.equip_check_box().Enum);
    // An empty name stays empty instead of becoming the key "[[]]".
    return name.isEmpty() ? name : "[[" + name + "]]";
}

static QString counted(const QString &key, qsizetype count)
{
    // For three reports this gives "[[修繕主題]][[(]]3)"; the opening bracket is a text key of its
    // own, the closing one is plain.
    return key + "[[(]]" + QString::number(count) + ')';
}

static Ways waysOf(const std::shared_ptr<inter_DB_Facility> &facility)
{
    Ways ways;
    const auto add = [&](const QString &label, int area, const QString &value) {
        // Takes copies of the area and the number, because the link is used after waysOf has
        // returned.
        const auto jump = [area, seq = facility->Facility->seq] {
            // Both sheets are closed before the jump, since this view may have been opened from
            // the list of collected facilities.
            QuickView::FadeOut();
            UIFacilitiesPanel::FadeOut();
            RegionTable::JumpTo(RegionEnum_all::資產設備, area, seq);
        };
        ways.append({label, value, jump});
    };
    add("[[設備資訊]]", Area::內容, {});
    if (Area::isOffered(Area::修繕) && !facility->Rsc_Post().isEmpty())
        add("[[修繕]]", Area::修繕, counted("[[修繕主題]]", facility->Rsc_Post().size()));
    if (Area::isOffered(Area::養護) && !facility->Maintenance().isEmpty())
        add("[[養護]]", Area::養護, {});
    // The count is null if the tab isn't offered or there is no current count; either way the link
    // is left out.
    if (const auto count = Area::isOffered(Area::盤點) ? facility->Inventory_Check() : nullptr)
        add("[[盤點]]", Area::盤點, stateOf(*count));
    if (Area::isOffered(Area::巡檢)) {
        // Logs with status 0 are left out: statuses 0, 1 and 2 give a count of 2. If only such
        // logs exist, there is no link.
        const auto closed = std::ranges::count_if(facility->Alltime_Patrol_Check_Log(),
                                                  [](const auto &log) { return log->status != 0; });
        if (closed > 0)
            add("[[巡檢]]", Area::巡檢, counted("[[已巡檢次數]]", closed));
    }
    const QString &guid = facility->Facility->guid;
    if (RecordViews::InModel && RecordViews::ShowInModel && !guid.isEmpty() && RecordViews::InModel(guid)) {
        const auto show = [guid] {
            UIFacilitiesPanel::FadeOut();
            Debug2::Log("進入3D瀏覽 guid:" + guid);
            RecordViews::ShowInModel(guid);
        };
        ways.append({"[[3D檢視]]", {}, show});
    }
    return ways;
}

void UIFacilityPanel::Load(CanvasGroup *PreCanvas, const std::shared_ptr<inter_DB_Facility> &Facility,
                           bool ShowButtons)
{
    const DB_Facility &record = *Facility->Facility;
    const DisplayName2 name = record.GetDisplayName2(true, true, true);
    const auto *sheet =
        QuickView::Load({.PreCanvas = PreCanvas,
                         .Title = "[[設備名稱]]",
                         .Name = {name.hasQr, name.isRetired, name.text},
                         .Photos = Facility->GetFacilityPics(),
                         .Ways = ShowButtons ? waysOf(Facility) : Ways(),
                         .Identity = {{"[[類別名稱]]", db_inter::Find_Eq_Category_Name(record._class)},
                                      {"[[系統名稱]]", db_inter::Find_Eq_Category_Name(record.sysname)},
                                      {"[[設備編號]]", QString::number(record.seq)}}});
    // QuickView may return no sheet, and then there is no page to add the properties to.
    if (sheet)
        TessaroUI::Utility::ShowProperties(&record, sheet->Page());
}
