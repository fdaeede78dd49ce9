/*
 * Shows the facilities collected for a repair report in a single sheet. Load turns the collected
 * numbers into records and makeRow gives each a row with two icons, one for its quick view and one
 * to remove it after a confirmation.
 */
#include "facilities/facility/UIFacilitiesPanel.h"

#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "facilities/facility/UIFacilityPanel.h"
#include "shell/home/HomeControllerRsc.h"
#include "shell/views/FacilityTexts.h"
#include "shell/views/SubPage.h"
#include "storage/records/DB_Facility.h"
#include "storage/views/inter_DB_Facility.h"
#include "ui/widgets/TessaroUIDialog.h"

static void askToDrop(UITextTextIcon *row, const DB_Facility &facility)
{
    Debug2::Log("刪除");
    // The dialog is answered later, so the callback holds a Ref that is tested for the row, and
    // the number as text, the form in which the collection stores it.
    const auto drop = [row = Ref(row), id = QString::number(facility.seq)] {
        Debug2::Log("確認");
        if (row)
            row->node()->destroy();
        if (auto *tab = HomeControllerRsc::ToolRepair())
            tab->RemoveFacitity(id);
        HomeControllerRsc::CollectionIDs.removeOne(id);
    };
    TessaroUI::UIDialog::askToDelete(
        Translator::Translate("[[刪除]]"),
        Translator::Translate("[[設備]]: " + facility.GetDisplayName2(true, true, true).text), drop);
}

static UITextTextIcon *makeRow(const std::shared_ptr<inter_DB_Facility> &facility)
{
    UITextTextIcon::Arguments row = FacilityTexts::line(facility);
    row.OnClick_Icon0 = [=](auto) {
        Debug2::Log("跳到資產設備-快照");
        // Without the links, as the last argument is false.
        UIFacilityPanel::Load(nullptr, facility, false);
    };
    row.Icon1 = VYAB::Icon("New_Trash");
    row.OnClick_Icon1 = [=](UITextTextIcon *row) { askToDrop(row, *facility->Facility); };
    return UITextTextIcon::Load(row);
}

void UIFacilitiesPanel::Load(CanvasGroup *PreCanvas, const QStringList &IDs)
{
    if (Instance)
        return;
    Instance = UIRecordSheet::Load(PreCanvas, "[[設備清單]]");
    SubPage page(Instance->Page());
    page.rule();
    QList<int> seqs;
    // toInt gives 0 for a text that isn't a number.
    for (const QString &id : IDs)
        seqs.append(id.toInt());
    SubPage::Rows rows;
    for (const auto &facility : inter_DB_Facility::GetByIds(seqs))
        rows.append(makeRow(facility));
    page.rows(rows);
    page.rule();
}

void UIFacilitiesPanel::FadeOut()
{
    if (Instance)
        Instance->FadeOut();
}
