#pragma once

#include "capture/forms/FormPhotos.h"
#include "repair/process/WorkOrderView.h"
#include "shell/forms/Form.h"

// The form for a company's journal of a working day.
class JournalForm : public Form {
public:
    // After saving, the form closes and `OnSaved` is called, even if the journal couldn't be sent yet.
    JournalForm(const WorkOrderView::Report &R, const WorkOrderView::Journal &J,
                const WorkOrderView::Day &day, std::function<void()> OnSaved);

private:
    void fill(SubPage &page) override;
    bool isComplete() const override { return true; } // save() checks the input
    void save() override;                             // asks for confirmation
    void send();

    const WorkOrderView::Report m_report;
    const WorkOrderView::Journal m_journal;
    const WorkOrderView::Day m_day;
    const std::function<void()> m_onSaved;
    const std::shared_ptr<FormPhotos> m_photos = std::make_shared<FormPhotos>(".png");
    const std::shared_ptr<DB_Rsc_Works_Report> m_shown;
    QString m_log;
};
