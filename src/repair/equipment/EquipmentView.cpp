/*
 * Shows a facility of a report with the condition from its lines, and offers to edit or delete the
 * line. open() reads the line again, adds the buttons unless the report is closed, and fills the
 * page. After an edit, the tab, the buttons and the page are renewed with the saved line. Because
 * lines are looked up again after each reload, asItIs() is the central step, for this view as well
 * as for EquipmentForm.
 */
#include "repair/equipment/EquipmentView.h"

#include "capture/photos/UIPhotoSlider.h"
#include "core/texts/Translator.h"
#include "repair/equipment/EquipmentForm.h"
#include "shell/forms/StateRows.h"
#include "shell/pages/HeaderButton.h"
#include "shell/pages/PageBase.h"
#include "shell/views/FacilityTexts.h"
#include "shell/views/SubPage.h"
#include "storage/records/DB_Eq_Component.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Rsc_Equip.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/views/inter_DB_Facility.h"
#include "storage/views/inter_DB_Rsc_Equip.h"

// A line that was pending when it was read is found by its facility, because it had no id.
EquipmentView::Line EquipmentView::asItIs(const Report &R, Line line)
{
    // The parameter is a copy of the pointer, so the old line stays alive during the reload, even
    // if the report gives up its own.
    R->Reload();
    const DB_Rsc_Equip &known = *line->Rsc_Equip;
    for (const Line &now : R->Facilities()) {
        // A line with an id is found by that id alone. The id 0 means that it had none yet: with
        // id 0 and e_seq 7, the first line of facility 7 is taken.
        if (known.id != 0 ? now->Rsc_Equip->id != known.id : now->Rsc_Equip->e_seq != known.e_seq)
            continue;
        now->KeepFacility(*line);
        return now;
    }
    return nullptr;
}

EquipmentView::Line EquipmentView::latest(const Report &R, Line line)
{
    const Line now = asItIs(R, line);
    return now ? now : line;
}

void EquipmentView::open(const Ref<TessaroUI::UIPage> &Tab, const Report &R, const Line &listed)
{
    const Line line = latest(R, listed);
    const SubPage page("[[設備修繕]]");
    if (R->Rsc_Post->f_statusE() != DB_Rsc_Post::f_statusEnum::結案)
        addButtons(page, Tab, R, line);
    fill(page, R, line);
}

void EquipmentView::addButtons(SubPage page, const Ref<TessaroUI::UIPage> &Tab, const Report &R,
                               const Line &line)
{
    // MoveBack is called once the deletion is saved, before the tab is filled again, so the user
    // doesn't stay on the view of a deleted line.
    HeaderButton::AddIcon("設備修繕_刪除", "New_Trash",
                          [=] { EquipmentTab::askToDelete(Tab, R, line->Rsc_Equip, PageBase::MoveBack); });
    HeaderButton::AddIcon("設備修繕_編輯", "New_Edit", [=] {
        // The form gets the line as it is now, because it may have changed since the buttons were
        // added.
        Form::open<EquipmentForm>(R, latest(R, line), [=](const Line &saved) {
            // The tab is filled in either case, since a line that others have deleted must
            // disappear there too. Only then is the missing line handled by leaving the page.
            if (Tab)
                EquipmentTab::fill(Tab.get(), R);
            if (!saved)
                return PageBase::MoveBack();
            addButtons(page, Tab, R, saved); // replaces the buttons, which still use the old line
            page.page()->Clear();
            fill(page, R, saved);
        });
    });
}

QString EquipmentView::noComponents()
{
    return Translator::Translate(NoData::Text(NoData::Of<::DB_Eq_Component>(), "[[無構件可選取]]"));
}

static QString componentsOf(inter_DB_Rsc_Equip &line)
{
    QStringList names;
    for (const auto &component : line.DB_Eq_Component())
        names.append('(' + component->name + ')');
    // The text for missing components appears only if none is recorded and none could be selected.
    // If some could be selected but none is, the value stays empty. The names A and B become "(A)
    // (B)".
    if (names.isEmpty() && line.DB_Eq_Component_Selectable().isEmpty())
        return EquipmentView::noComponents();
    return names.join("   ");
}

// Returns the line, and all other lines of the same facility that have content. If several people have added
// a facility, it has several lines, but the tab only shows the first one.
static QList<EquipmentView::Line> linesOfFacility(const EquipmentView::Report &R,
                                                  const EquipmentView::Line &line)
{
    QList<EquipmentView::Line> lines{line};
    const DB_Rsc_Equip &shown = *line->Rsc_Equip;
    for (const auto &other : R->Facilities()) {
        const DB_Rsc_Equip &record = *other->Rsc_Equip;
        // Ids are compared instead of pointers, so that the given line isn't listed twice if the
        // report now holds another object for it. The given line is shown even without content.
        if (record.e_seq == shown.e_seq && record.id != shown.id && record.HasContent())
            lines.append(other);
    }
    return lines;
}

static void addCondition(SubPage &page, inter_DB_Rsc_Equip &line)
{
    page.gap();
    // A code without a name is shown as its number, so an unknown condition remains visible.
    const int condition = line.e_condition();
    page.values({{"[[異常原因]]", StateRows::Shown(codeNames<inter_DB_Rsc_Equip::e_conditionEnum>().value(
                                      condition, QString::number(condition)))},
                 {"[[附屬構件]]", componentsOf(line)}});
    page.gap();
    UIPhotoSlider::Photos photos;
    // The index continues across both lists: after two saved photos, the first waiting one gets 2.
    const auto add = [&](const inter_DB_Rsc_Equip::ImageDetail &photo, bool waits) {
        photos.append({.Index = int(photos.size()),
                       .URLThumb = photo.GetUrl(256),
                       .URLFullSize = photo.GetUrl(-1),
                       .Waits = waits});
    };
    for (const auto &photo : line.GetImages())
        add(photo, false);
    for (const auto &photo : line.WaitingImages())
        add(photo, true);
    page.rows({SubPage::Value("[[狀況說明]]", line.Rsc_Equip->e_desc), UIPhotoSlider::Load(photos)});
}

void EquipmentView::fill(SubPage page, const Report &R, const Line &line)
{
    // The facility must not be null here. The tab leaves out lines without one, and asItIs() hands
    // the old line to KeepFacility() after a reload.
    const auto facility = line->Facility();
    const DB_Facility &record = *facility->Facility;
    page.rule();
    page.rows({SubPage::Value("[[設備名稱]]", record.name),
               SubPage::Value("[[系統類別]]", FacilityTexts::category(record._class, record.sysname)),
               FacilityTexts::value("[[設備編號]]", record.GetDisplayName2(true, false, false), facility)});
    for (const Line &each : linesOfFacility(R, line))
        addCondition(page, *each);
    page.rule();
}
