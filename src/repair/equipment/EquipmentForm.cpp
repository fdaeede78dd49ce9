#include "repair/equipment/EquipmentForm.h"

#include "core/texts/Translator.h"
#include "shell/forms/ChoiceRow.h"
#include "shell/forms/Confirm.h"
#include "shell/pages/HeaderButton.h"
#include "shell/pages/PageBase.h"
#include "shell/views/SubPage.h"
#include "storage/records/DB_Eq_Component.h"
#include "storage/records/DB_Rsc_Equip.h"
#include "storage/views/inter_DB_Rsc_Equip.h"
#include "ui/widgets/TessaroUIDialog.h"
#include "ui/widgets/fields/UIInputTextXL.h"

using Condition = inter_DB_Rsc_Equip::e_conditionEnum;

void EquipmentForm::open(const Report &R, const Line &line, const OnSaved &saved)
{
    const std::shared_ptr<EquipmentForm> form(new EquipmentForm(R, line, saved));
    form->build();
}

EquipmentForm::EquipmentForm(const Report &R, const Line &line, const OnSaved &saved)
    : m_report(R), m_line(line), m_saved(saved), m_condition(line->e_condition()),
      m_description(line->Rsc_Equip->e_desc)
{
    int index = 0;
    for (const auto &photo : line->GetImages())
        m_photos->Add({.Index = index++, .URLThumb = photo.GetUrl(256), .URLFullSize = photo.GetUrl(-1)},
                      photo.FileName);
}

void EquipmentForm::build()
{
    const auto self = shared_from_this();
    SubPage page("[[設備修繕]]-[[編輯]]");
    HeaderButton::AddText("設備修繕_編輯_確認", "[[確認]]", [self] { self->askToSave(); });
    page.rule();
    const QList<int> conditions = codeNames<Condition>().keys();
    page.add(ChoiceRow::Load({.Label = "[[異常原因]]",
                              .Choices = inter_DB_Rsc_Equip::e_condition_LIST(),
                              .Index = int(conditions.indexOf(m_condition)),
                              .OnChosen = [=](int index) { self->m_condition = conditions[index]; }}));
    page.line();
    const auto selectable = m_line->DB_Eq_Component_Selectable();
    if (selectable.isEmpty()) {
        page.value("[[附屬構件]]", Translator::Translate("[[無構件可選取]]"));
    } else {
        const auto chosen = m_line->DB_Eq_Component();
        UIComponentView::Choices choices;
        for (const auto &component : selectable) {
            const bool isOn =
                std::ranges::any_of(chosen, [&](const auto &each) { return each->id == component->id; });
            choices.append({isOn, component->name, component});
        }
        m_components = page.add(UIComponentView::Load(Translator::Translate("[[附屬構件]]"), choices));
    }
    page.gap();
    page.add(
        UIInputTextXL::Load({.Label = Translator::Translate("[[狀況說明]]"),
                             .Input = m_description,
                             .OnValueChanged = [self](const QString &text) { self->m_description = text; }}));
    page.line();
    page.add(FormPhotos::Load(m_photos));
    page.rule();
}

void EquipmentForm::askToSave()
{
    TessaroUI::UIDialog::Load(Translator::Translate("[[設備修繕]] - [[編輯]]"),
                              Translator::Translate("[[儲存修改]]？"), {},
                              [self = shared_from_this()] { self->save(); });
}

// A line that waits to be sent has no id yet. A report names a facility once.
EquipmentForm::Line EquipmentForm::lineAsItIs() const
{
    m_report->Reload();
    for (const auto &line : m_report->Facilities()) {
        if (line->Rsc_Equip->e_seq == m_line->Rsc_Equip->e_seq)
            return line;
    }
    return m_line; // somebody removed it meanwhile
}

void EquipmentForm::save()
{
    const auto write = [this] {
        const Line line = lineAsItIs();
        line->Set_e_condition(m_condition);
        line->Rsc_Equip->e_desc = m_description;
        line->ReplaceImage(m_photos->Names());
        if (m_components)
            line->Set_DB_Eq_Component(m_components->GetOn());
        else
            db_inter::Save(*line->Rsc_Equip);
    };
    const auto finish = [self = shared_from_this()] {
        const Line line = self->lineAsItIs();
        PageBase::MoveBack();
        self->m_saved(line);
    };
    Confirm::Run({.Database = DB_TableBase_rsc::I(),
                  .Save = write,
                  .Tables = {&recordType<DB_Rsc_Equip>()},
                  .OnComplete = finish});
}
