/*
 * Edits the condition, components, description and photos of a facility's line in a report. The
 * constructor and fill() copy the recorded values into members and widgets, and m_line stays
 * unchanged as the state from before the edit. After the confirmation in save(), send() has
 * write() store the changes, then reads the line again and passes it to the caller.
 */
#include "repair/equipment/EquipmentForm.h"

#include "core/texts/Translator.h"
#include "repair/equipment/EquipmentView.h"
#include "shell/forms/StateRows.h"
#include "storage/records/DB_Eq_Component.h"
#include "storage/records/DB_Rsc_Equip.h"
#include "storage/views/inter_DB_Rsc_Equip.h"
#include "ui/widgets/TessaroUIDialog.h"

using Condition = inter_DB_Rsc_Equip::e_conditionEnum;

EquipmentForm::EquipmentForm(const Report &R, const Line &line, const OnSaved &saved)
    : Form({.Title = "[[設備修繕-編輯]]", .Button = "設備修繕_編輯_確認"}), m_report(R), m_line(line),
      m_saved(saved), m_condition(line->e_condition()), m_description(line->Rsc_Equip->e_desc)
{
    // The recorded photos are added with their file names, because write() replaces the images of
    // the line with the names in m_photos.
    int index = 0;
    for (const auto &photo : line->GetImages())
        m_photos->Add({.Index = index++, .URLThumb = photo.GetUrl(256), .URLFullSize = photo.GetUrl(-1)},
                      photo.FileName);
}

void EquipmentForm::fill(SubPage &page)
{
    page.rule();
    // The codes and the names are matched by position, so both lists must have the same order:
    // choosing the third name stores conditions[2]. A code that isn't in the list gives the index
    // -1 and is kept until the user chooses another.
    const QList<int> conditions = codeNames<Condition>().keys();
    QStringList names;
    std::ranges::transform(inter_DB_Rsc_Equip::e_condition_LIST(), std::back_inserter(names),
                           StateRows::Shown);
    page.add(choice({.Label = "[[異常原因]]",
                     .Choices = names,
                     .Index = int(conditions.indexOf(m_condition)),
                     .OnChosen = [=, this](int index) { m_condition = conditions[index]; }}));
    page.line();
    const auto choices = componentChoices();
    if (choices.isEmpty())
        page.value("[[附屬構件]]", EquipmentView::noComponents());
    else
        m_components = page.add(
            UIComponentView::Load(Translator::Translate("[[附屬構件]]"), choices, [this] { changed(); }));
    page.gap();
    page.rows({text("[[狀況說明]]", m_description), FormPhotos::Load(m_photos, [this] { changed(); })});
    page.rule();
}

// Begins with the recorded components, because the catalogue may no longer offer them.
UIComponentView::Choices EquipmentForm::componentChoices() const
{
    UIComponentView::Choices choices;
    QSet<int> recorded;
    for (const auto &component : m_line->DB_Eq_Component()) {
        choices.append({true, component->name, component});
        recorded.insert(component->id);
    }
    // Adds what the catalogue offers beyond the recorded components, switched off. If 3 and 5 are
    // recorded and 5 and 8 are offered, the choices are 3, 5 and 8, with 8 off.
    for (const auto &component : m_line->DB_Eq_Component_Selectable()) {
        if (!recorded.contains(component->id))
            choices.append({false, component->name, component});
    }
    return choices;
}

void EquipmentForm::save()
{
    TessaroUI::UIDialog::Load(Translator::Translate("[[設備修繕 - 編輯]]"),
                              Translator::Translate("[[儲存修改？]]"), {}, whileOpen([this] { send(); }));
}

void EquipmentForm::write() const
{
    // Changes a copy of the record, because SaveEdit() below also needs the one from before the
    // edit.
    inter_DB_Rsc_Equip line(std::make_shared<DB_Rsc_Equip>(*m_line->Rsc_Equip), m_line->threadid);
    line.Set_e_condition(m_condition);
    line.Rsc_Equip->e_desc = m_description;
    line.ReplaceImage(m_photos->Names());
    if (m_components)
        line.ReplaceComponents(m_components->GetOn());
    // Passes the record as it was, as edited and as it is now. If the line has been deleted,
    // latest() returns m_line, so the third equals the first.
    db_inter::SaveEdit(*m_line->Rsc_Equip, *line.Rsc_Equip,
                       *EquipmentView::latest(m_report, m_line)->Rsc_Equip);
}

void EquipmentForm::send()
{
    const auto finish = [this] {
        const Line line = EquipmentView::asItIs(m_report, m_line);
        close();
        m_saved(line);
    };
    saveAndSend({.Database = DB_TableBase_rsc::I(),
                 .Save = [this] { write(); },
                 .Tables = {&recordType<DB_Rsc_Equip>()},
                 .OnComplete = whileOpen(finish)});
}
