#include "repair/process/JournalForm.h"

#include "core/texts/Translator.h"
#include "repair/process/JournalView.h"
#include "repair/texts/ReportTexts.h"
#include "shell/forms/ChoiceRow.h"
#include "shell/forms/Confirm.h"
#include "shell/pages/HeaderButton.h"
#include "shell/pages/PageBase.h"
#include "shell/views/SubPage.h"
#include "storage/records/DB_Rsc_Works_Report.h"
#include "storage/records/JsonColumn.h"
#include "ui/widgets/TessaroUIDialog.h"
#include "ui/widgets/fields/UIInputTextXL.h"

void JournalForm::open(const WorkOrderView::Report &R, const WorkOrderView::Journal &J,
                       const WorkOrderView::Day &day, const std::function<void()> &OnSaved)
{
    const std::shared_ptr<JournalForm> form(new JournalForm(R, J, day));
    form->build(OnSaved);
}

JournalForm::JournalForm(const WorkOrderView::Report &R, const WorkOrderView::Journal &J,
                         const WorkOrderView::Day &day)
    : m_report(R), m_journal(J), m_day(day)
{
    constexpr int places = 3; // at least
    const auto written = J->AddNewReportOrEdit(day.date);
    m_log = written->log;
    int index = 0;
    for (const QString &name : JsonColumn::list<QString>(written->pics))
        m_photos->Add({.Index = index++,
                       .URLThumb = ReportTexts::thumbnail(*R->Rsc_Post, name),
                       .URLFullSize = ReportTexts::photo(*R->Rsc_Post, name)},
                      name);
    while (index < places)
        m_photos->Add({.Index = index++});
}

void JournalForm::build(const std::function<void()> &OnSaved)
{
    const auto self = shared_from_this();
    SubPage page("[[填寫日誌]]");
    HeaderButton::AddText("儲存", "[[儲存]]", [=] { self->askToSave(OnSaved); });
    JournalView::addDay(page, *m_journal->dB_Rsc_Works, m_day);
    page.add(UIInputTextXL::Load({.Label = ChoiceRow::label("[[內容說明]]", true),
                                  .Input = m_log,
                                  .SupportRichTextLabel = true,
                                  .OnValueChanged = [self](const QString &text) { self->m_log = text; }}));
    page.line();
    page.add(FormPhotos::Load(m_photos));
    page.rule();
}

void JournalForm::askToSave(const std::function<void()> &OnSaved)
{
    if (m_log.isEmpty()) {
        TessaroUI::UIDialog::Load(Translator::Translate("[[填寫日誌]]"),
                                  Translator::Translate("[[請輸入日誌內容]]"), {}, {}, true);
        return;
    }
    TessaroUI::UIDialog::Load(Translator::Translate("[[儲存日誌]]"),
                              Translator::Translate("[[請問確定儲存嗎？]]"), {},
                              [=, self = shared_from_this()] { self->save(OnSaved); });
}

void JournalForm::save(const std::function<void()> &OnSaved)
{
    const auto write = [this] {
        m_journal->Reload();
        const auto report = m_journal->AddNewReportOrEdit(m_day.date); // as it is now
        report->date = m_day.date;
        report->log = m_log;
        report->pics = m_photos->NamesAsJson();
        db_inter::Save(*report);
    };
    const auto finish = [self = shared_from_this(), OnSaved] {
        self->m_report->Reload();
        self->m_journal->Reload();
        PageBase::MoveBack();
        OnSaved();
    };
    Confirm::Run({.Database = DB_TableBase_rsc::I(),
                  .Save = write,
                  .Text = "[[儲存日誌]]",
                  .Tables = {&recordType<DB_Rsc_Works_Report>()},
                  .OnComplete = finish});
}
