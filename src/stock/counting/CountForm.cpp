/*
 * Lays out the form for a count and gathers the answers in one structure, which save() completes
 * and hands to the callback of the caller. The optional fields appear only if the arguments ask
 * for them.
 */
#include "stock/counting/CountForm.h"

#include "stock/counting/CountPhotos.h"
#include "ui/widgets/display/UILine.h"

CountForm::CountForm(const Arguments &arguments)
    : Form({.Title = "[[盤點作業]]", .Button = "盤點_項目_作業_確認"}), m_arguments(arguments)
{}

void CountForm::fill(SubPage &page)
{
    page.rule();
    page.values(m_arguments.Head);
    page.gap();
    if (m_arguments.AsksForStaff) {
        page.add(staff("[[盤點人]]", m_answers.Checker));
        page.line();
    }
    if (m_arguments.Pieces)
        addPieces(page);
    // Has to exist before addRemark(), which attaches rows to it if there are photos.
    m_state.emplace(*this, page, "[[盤點狀態]]", "[[異常內容]]", m_arguments.Causes);
    addRemark(page);
    if (m_arguments.AsksForStaff) {
        page.line();
        page.add(day("[[盤點時間]]", m_answers.Date));
    }
    page.rule();
    page.space();
    if (m_arguments.Photos) {
        page.rule();
        page.add(CountPhotos::Load(m_arguments.Photos, [this] { changed(); }));
        page.rule();
    }
}

void CountForm::addPieces(SubPage &page)
{
    m_answers.Pieces = *m_arguments.Pieces;
    const auto write = [this](const QString &text) {
        // Text that isn't a number, such as "12a", sets Pieces to 0 and m_hasPieces to false, so
        // the field counts as missing and that 0 isn't taken for an empty stock.
        m_answers.Pieces = QLocale::c().toInt(text, &m_hasPieces);
    };
    page.add(text("[[盤點量]]", QString::number(m_answers.Pieces), write,
                  {.Required = true, .OneLine = true, .Type = InputField::IntegerNumber, .Missing = [this] {
                       return !m_hasPieces;
                   }}));
    page.line();
}

void CountForm::addRemark(SubPage &page)
{
    const auto *line = page.add(UILine::Load());
    const auto *remark = page.add(text("[[盤點備註]]", m_answers.Remark));
    // Puts the line and the remark under the control of the state rows.
    if (m_arguments.Photos) {
        m_state->AddRow(line->node());
        m_state->AddRow(remark->node());
    }
}

void CountForm::save()
{
    // The state rows keep their own selection, so it is fetched only now.
    m_answers.IsNormal = m_state->isNormal();
    m_answers.Cause = m_state->causeIndex();
    saveAndSend({.Database = m_arguments.Database,
                 .Save = [this] { m_arguments.Save(m_answers); },
                 .Tables = m_arguments.Tables});
}
