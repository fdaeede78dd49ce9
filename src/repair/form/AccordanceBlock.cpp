/*
 * Lets the user say what a repair is based on and writes the details straight into the accordance
 * of the draft. The first row selects the kind; build() then replaces the rows below it with those
 * of that kind. The add functions bind a row to one field of m_accordance by reference, so
 * ReportDraft::record() later finds the input there without a separate step to collect it.
 */
#include "repair/form/AccordanceBlock.h"

#include "core/texts/Translator.h"
#include "ui/widgets/fields/UIInputTextLRXL.h"

// emplace() also marks the draft as having an accordance, which makes record() write its text.
// m_accordance refers to the value inside that optional, so emplacing or resetting it again would
// leave the reference dangling.
AccordanceBlock::AccordanceBlock(SubPage &page, ReportDraft &draft, FormRows &form)
    : m_accordance(draft.accordance.emplace()), m_form(form)
{
    auto *kind =
        page.add(form.choice({.Label = "[[發布依據]]",
                              .Choices = {"[[委員會決議]]", "[[公文簽核]]", "[[委員交辦]]", "[[其他]]"},
                              .Index = Accordance::Other,
                              .OnChosen = [this](int index) { build(index); }}));
    // The rows need the kind row as their anchor, so m_rows is an optional that is filled once
    // that row exists.
    m_rows.emplace(page.page(), kind);
    build(Accordance::Other);
}

void AccordanceBlock::build(int kind)
{
    m_accordance.kind = Accordance::Kind(kind);
    // Clears the rows but not the fields, so input for one kind is still there when the user
    // switches to another kind and back.
    m_rows->clear();
    switch (m_accordance.kind) {
    case Accordance::Resolution: {
        QStringList months;
        for (int month = 1; month <= 12; ++month)
            months.append("[[" + QString::number(month) + "月份]]");
        addBetween("[[依第]]", "[[屆]]", m_accordance.term);
        addChoice("[[月份]]", months, m_accordance.month);
        addBetween("[[第]]", "[[次委員會決議]]", m_accordance.meeting);
        break;
    }
    case Accordance::Document:
        addBetween("[[依第]]", "[[屆公文簽核]]", m_accordance.documentTerm);
        addText("[[序號]]", m_accordance.number);
        break;
    case Accordance::Order:
        addChoice("[[發函交辦]]",
                  {"[[主任委員]]", "[[副主任委員]]", "[[監察委員]]", "[[財務委員]]", "[[安全委員]]",
                   "[[事務委員]]", "[[公關委員]]"},
                  m_accordance.role);
        break;
    case Accordance::Other:
        addText("[[其他]]", m_accordance.other);
        break;
    }
}

void AccordanceBlock::addText(const QString &label, QString &field)
{
    m_rows->line();
    m_rows->add(m_form.text(label, field, {.OneLine = true}));
}

void AccordanceBlock::addBetween(const QString &before, const QString &after, QString &field)
{
    m_rows->line();
    const auto *row =
        m_rows->add(UIInputTextLRXL::Load({.Label = Translator::Translate(before),
                                           .Right = Translator::Translate(after),
                                           .Input = field,
                                           .Height = 30,
                                           .OnEndEdit = [&field, this](const QString &text, auto) {
                                               // Stored when editing ends, not on each keystroke.
                                               // `field` is a member of m_accordance, so the
                                               // reference outlives this call.
                                               field = text;
                                               m_form.changed();
                                           }}));
    row->AInputTXT()->setContentType(InputField::LooseNumber);
}

// `field` receives the Chinese text in all languages, because colleagues read it.
void AccordanceBlock::addChoice(const QString &label, const QStringList &choices, QString &field)
{
    QStringList texts;
    for (const QString &choice : choices)
        texts.append(choice.mid(2, choice.size() - 4)); // without the brackets
    // Covers an empty field on first use. A field that already holds one of the choices keeps it:
    // "3月份" is at index 2 of the months, so the rebuilt row starts there.
    if (!texts.contains(field))
        field = texts.first(); // the row shows the first choice by default, so store it
    m_rows->line();
    m_rows->add(m_form.choice({.Label = label,
                               .Choices = choices,
                               .Index = int(texts.indexOf(field)),
                               .OnChosen = [&field, texts](int index) { field = texts[index]; }}));
}
