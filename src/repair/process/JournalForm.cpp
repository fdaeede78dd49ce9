/*
 * Lets the user write the journal of one day and add photos, then saves both to the record of that
 * day. m_shown keeps the record as it was when the form opened, while m_log and m_photos hold the
 * input. save() checks the text and asks for confirmation, and send() writes an edited copy and
 * finishes the form.
 */
#include "repair/process/JournalForm.h"

#include "core/texts/Translator.h"
#include "repair/texts/ReportTexts.h"
#include "storage/records/DB_Rsc_Works_Report.h"
#include "storage/records/JsonColumn.h"
#include "ui/widgets/TessaroUIDialog.h"

// m_log is initialised from m_shown, so m_shown must stay declared before it in the class.
JournalForm::JournalForm(const WorkOrderView::Report &R, const WorkOrderView::Journal &J,
                         const WorkOrderView::Day &day, std::function<void()> OnSaved)
    : Form({.Title = "[[填寫日誌]]", .Button = "儲存", .ButtonText = "[[儲存]]"}), m_report(R), m_journal(J),
      m_day(day), m_onSaved(std::move(OnSaved)), m_shown(J->AddNewReportOrEdit(day.date)), m_log(m_shown->log)
{
    constexpr int places = 3; // minimum number of places for photos
    int index = 0;
    for (const QString &name : JsonColumn::list<QString>(m_shown->pics))
        m_photos->Add({.Index = index++,
                       .URLThumb = ReportTexts::thumbnail(*R->Rsc_Post, name),
                       .URLFullSize = R->Rsc_Post->PhotoAddress(name)},
                      name);
    // Continues with the index after the last stored photo. One photo at index 0 is followed by
    // empty places 1 and 2; with three or more photos, none are added.
    while (index < places)
        m_photos->Add({.Index = index++});
}

void JournalForm::fill(SubPage &page)
{
    WorkOrderView::addDay(page, *m_journal->dB_Rsc_Works, m_day);
    page.rows(
        {text("[[內容說明]]", m_log, {.Required = true}), FormPhotos::Load(m_photos, [this] { changed(); })});
    page.rule();
}

void JournalForm::save()
{
    // A text of spaces counts as empty. Otherwise it is saved as typed, because only the check
    // trims it.
    if (m_log.trimmed().isEmpty())
        TessaroUI::UIDialog::Load(Translator::Translate("[[填寫日誌]]"),
                                  Translator::Translate("[[請輸入日誌內容]]"), {}, {}, true);
    else
        TessaroUI::UIDialog::Load(Translator::Translate("[[儲存日誌]]"),
                                  Translator::Translate("[[請問確定儲存嗎？]]"), {},
                                  whileOpen([this] { send(); }));
}

void JournalForm::send()
{
    const auto write = [this] {
        // The input goes into a copy, so SaveEdit() receives both the previous and the edited
        // record.
        DB_Rsc_Works_Report report = *m_shown;
        report.log = m_log;
        report.pics = m_photos->NamesAsJson();
        db_inter::SaveEdit(*m_shown, report, *db_inter::AsItIs(m_shown));
    };
    const auto finish = [this] {
        // Both objects are reloaded before m_onSaved() runs, so a caller that redraws from them
        // finds the saved journal.
        m_report->Reload();
        m_journal->Reload();
        close();
        m_onSaved();
    };
    saveAndSend({.Database = DB_TableBase_rsc::I(),
                 .Save = write,
                 .Text = "[[儲存日誌]]",
                 .Tables = {&recordType<DB_Rsc_Works_Report>()},
                 .OnComplete = whileOpen(finish)});
}
