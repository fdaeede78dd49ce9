#pragma once

#include "capture/forms/FormPhotos.h"
#include "repair/process/WorkOrderView.h"

// The form in which a company writes what it did on one day of its work.
class JournalForm : public std::enable_shared_from_this<JournalForm> {
public:
    // Once it is saved and sent, or waits to be sent, the form closes and `OnSaved` is called.
    static void open(const WorkOrderView::Report &R, const WorkOrderView::Journal &J,
                     const WorkOrderView::Day &day, const std::function<void()> &OnSaved);

private:
    JournalForm(const WorkOrderView::Report &R, const WorkOrderView::Journal &J,
                const WorkOrderView::Day &day);
    void build(const std::function<void()> &OnSaved);
    void askToSave(const std::function<void()> &OnSaved);
    void save(const std::function<void()> &OnSaved);

    const WorkOrderView::Report m_report;
    const WorkOrderView::Journal m_journal;
    const WorkOrderView::Day m_day;
    const std::shared_ptr<FormPhotos> m_photos = std::make_shared<FormPhotos>(".png");
    QString m_log;
};
