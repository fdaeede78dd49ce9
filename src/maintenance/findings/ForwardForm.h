#pragma once

#include "capture/forms/FormPhotos.h"
#include "maintenance/findings/Findings.h"
#include "shell/forms/Form.h"

struct DB_NewData;
struct DB_Rsc_Post_NewPost;

// The form that creates a repair report from findings. Afterwards the app shows the reports.
class ForwardForm : public Form {
public:
    explicit ForwardForm(const Findings &findings);

private:
    void fill(SubPage &page) override;
    void save() override;
    std::shared_ptr<DB_Rsc_Post_NewPost> record() const;
    void markRecords(const DB_NewData &report) const; // `report` is the entry of the new report
    void markUnsentLogs(const DB_NewData &report) const;

    Findings m_findings;
    const std::shared_ptr<FormPhotos> m_photos = std::make_shared<FormPhotos>(".png");
    QString m_email, m_title, m_content, m_place;
};
