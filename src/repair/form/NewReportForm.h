/*
 * Declares the form that collects a new repair report in a single draft, which its blocks edit
 * through references.
 */
#pragma once

#include "capture/forms/FormPhotos.h"
#include "repair/form/AccordanceBlock.h"
#include "repair/form/ReporterBlock.h"
#include "repair/form/SpeedBlock.h"

class UILabel;
class inter_DB_Facility;

// The form for a new repair report.
class NewReportForm : public Form {
public:
    NewReportForm();

private:
    void fill(SubPage &page) override;
    void addReporter(SubPage &page);
    void addContent(SubPage &page);
    void addPhotos(SubPage &page);
    void addCopies(SubPage &page);
    void addFacilities(SubPage &page);
    void add(SubPage page, const std::shared_ptr<inter_DB_Facility> &facility);
    void showFacilityCount() const;

    bool isComplete() const override { return m_draft.isComplete(); }
    void save() override;

    // Must stay above the blocks. They refer to it, and members are destroyed in reverse order, so
    // the draft outlives them.
    ReportDraft m_draft;
    const std::shared_ptr<FormPhotos> m_photos = std::make_shared<FormPhotos>(".png");
    // The blocks are optional because they need rows of the page, which don't exist before fill().
    std::optional<ReporterBlock> m_reporter;
    std::optional<SpeedBlock> m_speed;
    std::optional<AccordanceBlock> m_accordance;
    QList<UIInputTextXL *> m_contacts; // fields for contact person and phone, placed by addContent()
    UILabel *m_facilityCount = nullptr;
};
