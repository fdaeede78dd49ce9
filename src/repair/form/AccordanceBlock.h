#pragma once

#include "repair/form/ReportDraft.h"
#include "repair/form/RowBlock.h"
#include "shell/forms/Form.h"

// The rows of NewReportForm about what the repair is based on, such as a resolution of the committee.
class AccordanceBlock {
public:
    // Adds a row to select the kind, and below it the rows for its details.
    AccordanceBlock(SubPage &page, ReportDraft &draft, FormRows &form);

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
