#pragma once

#include "repair/form/ReportDraft.h"
#include "repair/form/RowBlock.h"
#include "shell/forms/Form.h"

// The form's rows for the basis of the repair.
class AccordanceBlock {
public:
    AccordanceBlock(SubPage &page, ReportDraft &draft, FormRows &form); // adds the row for the kind

private:
    using Accordance = ReportDraft::Accordance;

    void build(int kind);
    void addText(const QString &label, QString &field);
    void addBetween(const QString &before, const QString &after, QString &field);
    void addChoice(const QString &label, const QStringList &choices, QString &field);

    Accordance &m_accordance;
    FormRows &m_form;
    std::optional<RowBlock> m_rows;
};
