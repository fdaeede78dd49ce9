#pragma once

#include "repair/form/ReportDraft.h"
#include "repair/form/RowBlock.h"

// The rows of the form that say what the repair is based on.
class AccordanceBlock {
public:
    AccordanceBlock(TessaroUI::UIPage *page, ReportDraft &draft); // adds the row that chooses the kind

private:
    using Accordance = ReportDraft::Accordance;

    void build(int kind);
    void addText(const QString &label, QString Accordance::*field);
    void addBetween(const QString &before, const QString &after, QString Accordance::*field);
    void addChoice(const QString &label, const QStringList &choices, QString Accordance::*field);

    ReportDraft &m_draft;
    std::optional<RowBlock> m_rows;
};
