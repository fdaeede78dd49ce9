#pragma once

#include "capture/forms/FormPhotos.h"
#include "repair/process/WorkOrderView.h"
#include "shell/forms/Form.h"

// The form in which a company writes what it did on one day of its work.
class JournalForm : public Form {
public:
    // Once it is saved and sent, or waits to be sent, the form closes and `OnSaved` is called.
    JournalForm(const WorkOrderView::Report &R, const WorkOrderView::Journal &J,
                const WorkOrderView::Day &day, std::function<void()> OnSaved);

private:
    void fill(SubPage &page) override;
    bool isComplete() const override { return true; } // save() says itself what is missing
    void save() override;                             // asks first
    void send();

    const WorkOrderView::Report m_report;
    const WorkOrderView::Journal m_journal;
    const WorkOrderView::Day m_day;
    const std::function<void()> m_onSaved;
    const std::shared_ptr<FormPhotos> m_photos = std::make_shared<FormPhotos>(".png");
    const std::shared_ptr<DB_Rsc_Works_Report> m_shown;
    QString m_log;
};
