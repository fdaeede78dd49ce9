/*
 * Lists the facilities of a report, and adds or deletes its lines. Each row opens the view of its
 * line and, if the report can be changed, has an icon to delete it. AddFacilities() and
 * askToDelete() both save through sendLines(), which reloads the report afterwards and builds the
 * tab again with fill().
 */
#include "repair/equipment/EquipmentTab.h"

#include "core/texts/Translator.h"
#include "repair/equipment/EquipmentView.h"
#include "shell/forms/Confirm.h"
#include "shell/pages/PageBase.h"
#include "shell/views/FacilityTexts.h"
#include "shell/views/SubPage.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Rsc_Equip.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/views/inter_DB_Facility.h"
#include "storage/views/inter_DB_Rsc_Equip.h"
#include "ui/widgets/TessaroUIDialog.h"

static UITextTextIcon *rowOf(TessaroUI::UIPage *Page, const EquipmentTab::Report &R,
                             const std::shared_ptr<inter_DB_Rsc_Equip> &line, bool canDelete)
{
    UITextTextIcon::Arguments row = FacilityTexts::line(line->Facility());
    row.OnClick = [=](auto) { EquipmentView::open(Page, R, line); };
    if (canDelete) {
        row.Icon1 = VYAB::Icon("New_Trash");
        row.OnClick_Icon1 = [=](auto) { EquipmentTab::askToDelete(Page, R, line->Rsc_Equip); };
    }
    return UITextTextIcon::Load(row);
}

bool EquipmentTab::canChange(const Report &R)
{
    // The status comes first: a closed report can't be changed, even by someone with the right to
    // edit it.
    return R->Rsc_Post->f_statusE() != DB_Rsc_Post::f_statusEnum::結案 && R->CanEdit();
}

void EquipmentTab::fill(TessaroUI::UIPage *Page, const Report &R)
{
    Page->Renew();
    const bool canDelete = canChange(R);
    SubPage::Rows rows;
    QSet<int> shown;
    for (const auto &line : R->Facilities()) {
        const int seq = line->Rsc_Equip->e_seq;
        // A facility with several lines gets one row, for its first line: the numbers 4, 9, 4 give
        // two rows. Lines whose facility can't be found are left out.
        if (shown.contains(seq) || !line->Facility())
            continue;
        shown.insert(seq);
        rows.append(rowOf(Page, R, line, canDelete));
    }
    // The callback reloads the report before it fills the page, because the old data would only
    // lead to the same empty result.
    if (rows.isEmpty())
        return PageBase::ShowNoData(Page->node(), NoData::Of<DB_Rsc_Equip, DB_Facility>(), [=] {
            R->Reload();
            fill(Page, R);
        });
    SubPage page(Page);
    page.rule();
    page.rows(rows);
    page.rule();
}

bool EquipmentTab::sendLines(const Ref<TessaroUI::UIPage> &Page, const Report &R,
                             const std::function<void()> &save, const std::function<void()> &OnComplete)
{
    // The order matters: the report is reloaded first, so that OnComplete and fill() work with the
    // saved lines. The page may be gone by then, but OnComplete is called regardless.
    const auto finish = [=] {
        R->Reload();
        if (OnComplete)
            OnComplete();
        if (Page)
            fill(Page.get(), R);
    };
    return Confirm::Run({.Database = DB_TableBase_rsc::I(),
                         .Save = save,
                         .Tables = {&recordType<DB_Rsc_Equip>()},
                         .OnComplete = finish});
}

bool EquipmentTab::AddFacilities(TessaroUI::UIPage *Page, const Report &R, const QList<int> &seqs)
{
    // Others may have added facilities since the report was read, so it is reloaded before the
    // comparison.
    R->Reload();
    QSet<int> known;
    for (const auto &line : R->Facilities())
        known.insert(line->Rsc_Equip->e_seq);
    QList<int> added = seqs;
    added.removeIf([&](int seq) { return known.contains(seq); });
    // If nothing is left to add, this counts as a success and nothing is saved. With 4 and 9 given
    // and 4 known, a line is created for 9. The lambda refers to local variables, so it has to run
    // before this method returns.
    return added.isEmpty() || sendLines(Page, R, [&] {
               // GetByIds() skips facilities that have been deleted.
               for (const auto &facility : inter_DB_Facility::GetByIds(added))
                   db_inter::Save(*inter_DB_Rsc_Equip::CreateNew(*R, *facility));
           });
}

void EquipmentTab::askToDelete(const Ref<TessaroUI::UIPage> &Page, const Report &R,
                               const std::shared_ptr<DB_Rsc_Equip> &line,
                               const std::function<void()> &OnDeleted)
{
    const auto facility = inter_DB_Facility::GetById(line->e_seq);
    // A facility that can't be found leaves the name empty, but its line can still be deleted.
    const QString name = facility ? facility->Facility->GetDisplayName2(true, true, true).text : QString();
    TessaroUI::UIDialog::askToDelete(Translator::Translate("[[設備修繕-刪除]]"),
                                     Translator::Translate("[[設備]]: ") + name, [=] {
                                         const auto save = [line] {
                                             // The line isn't erased: the record is saved again
                                             // with the mark is_del.
                                             const auto now = db_inter::AsItIs(line);
                                             now->is_del = 1;
                                             db_inter::Save(*now);
                                         };
                                         sendLines(Page, R, save, OnDeleted);
                                     });
}
