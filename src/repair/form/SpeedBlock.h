#pragma once

#include "repair/form/ReportDraft.h"
#include "shell/forms/Form.h"

// The rows of NewReportForm for the urgency of the repair. There are none if no speed classes are defined.
class SpeedBlock {
public:
    SpeedBlock(SubPage &page, ReportDraft &draft, FormRows &form);

private:
    void choose(int index);
    void setDays(const QString &text);
    void plan(); // calculates the due date, counted from today, and shows it

    struct Class {
        QString code, name, processing_days;
    };
    ReportDraft &m_draft;
    QList<Class> m_classes;
    int m_days = 0;
    UIInputTextXL *m_input = nullptr;
    UITextTextXL *m_due = nullptr;
};
