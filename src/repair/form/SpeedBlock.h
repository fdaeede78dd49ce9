#pragma once

#include "repair/form/ReportDraft.h"
#include "shell/forms/Form.h"

// The rows of the form that say how soon the repair has to be done. There are none without speed classes.
class SpeedBlock {
public:
    SpeedBlock(SubPage &page, ReportDraft &draft, FormRows &form);

private:
    void choose(int index);
    void setDays(const QString &text);
    void plan(); // counts from now

    struct Class {
        QString code, name, processing_days;
    };
    ReportDraft &m_draft;
    QList<Class> m_classes;
    int m_days = 0;
    UIInputTextXL *m_input = nullptr;
    UITextTextXL *m_due = nullptr;
};
