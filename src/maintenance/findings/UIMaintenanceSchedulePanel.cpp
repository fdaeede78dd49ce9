/*
 * Shows one sheet with the name and position of a facility and, if there are any, cells to select.
 * The static Instance both prevents a second sheet and lets Close find the open one. Closing reads
 * the combined state of the cells, hands it to the callback of Load and then lowers the sheet.
 */
#include "maintenance/findings/UIMaintenanceSchedulePanel.h"

#include "core/texts/Translator.h"
#include "shell/views/SubPage.h"
#include "storage/records/DB_Facility.h"
#include "storage/views/inter_DB_Facility.h"
#include "ui/widgets/pages/Sheet.h"
#include "ui/widgets/rows/UITextTextXL.h"

void UIMaintenanceSchedulePanel::Load(CanvasGroup *PreCanvas, const std::shared_ptr<inter_DB_Facility> &dbf,
                                      const Cells &Cells, const std::function<void(TickBox::Mark)> &OnClosed)
{
    if (Instance)
        return;
    auto *panel = UIBase::Load<UIMaintenanceSchedulePanel>();
    Instance = panel;
    panel->OnClosed = OnClosed;
    panel->show(*dbf, Cells);
    panel->CloseBTN->component<Button>()->onClick.add(Close);
    panel->node()->component<Sheet>()->rise(PreCanvas);
}

void UIMaintenanceSchedulePanel::show(inter_DB_Facility &facility, const Cells &Cells)
{
    SubPage page(TessaroUI::UIPage::Load());
    page.page()->node()->setParentNode(m_content);
    const DisplayName2 name = facility.Facility->GetDisplayName2(true, true, true);
    page.rule();
    page.add(UITextTextXL::Load({.Left = Translator::Translate("[[設備名稱]]"),
                                 .Right = name.text,
                                 .QR = name.hasQr,
                                 .DEL = name.isRetired}));
    page.line();
    page.value("[[座落]]", facility.Facility->GetPosition());
    page.gap();
    // Without cells CC stays null, and Close reports TickBox::None.
    if (Cells.isEmpty())
        return;
    CC = page.add(UISelectorCells::Load(Cells));
    page.rule();
}

void UIMaintenanceSchedulePanel::Close()
{
    if (!Instance)
        return;
    // Instance is emptied before the callback runs. Otherwise a callback that opens the next sheet
    // would be stopped by the check at the start of Load.
    UIMaintenanceSchedulePanel *panel = std::exchange(Instance, {}).get();
    if (panel->OnClosed)
        panel->OnClosed(panel->CC ? panel->CC->State() : TickBox::None);
    panel->node()->component<Sheet>()->fall();
}
