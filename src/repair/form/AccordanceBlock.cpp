#include "repair/form/AccordanceBlock.h"

#include "core/texts/Translator.h"
#include "shell/forms/ChoiceRow.h"
#include "ui/widgets/fields/UIInputTextLRXL.h"
#include "ui/widgets/fields/UIInputTextXL.h"

AccordanceBlock::AccordanceBlock(TessaroUI::UIPage *page, ReportDraft &draft) : m_draft(draft)
{
    m_draft.accordance = Accordance();
    auto *kind = ChoiceRow::Load({.Label = "[[發布依據]]",
                                  .Choices = {"[[委員會決議]]", "[[公文簽核]]", "[[委員交辦]]", "[[其他]]"},
                                  .Index = Accordance::Other,
                                  .OnChosen = [this](int index) { build(index); }});
    page->AddChild(kind);
    m_rows.emplace(page, kind);
    build(Accordance::Other);
}

void AccordanceBlock::build(int kind)
{
    m_draft.accordance->kind = Accordance::Kind(kind);
    m_rows->clear();
    switch (m_draft.accordance->kind) {
    case Accordance::Resolution: {
        QStringList months;
        for (int month = 1; month <= 12; ++month)
            months.append("[[" + QString::number(month) + "月份]]");
        addBetween("[[依第]]", "[[屆]]", &Accordance::term);
        addChoice("[[月份]]", months, &Accordance::month);
        addBetween("[[第]]", "[[次委員會決議]]", &Accordance::meeting);
        break;
    }
    case Accordance::Document:
        addBetween("[[依第]]", "[[屆公文簽核]]", &Accordance::documentTerm);
        addText("[[序號]]", &Accordance::number);
        break;
    case Accordance::Order:
        addChoice("[[發函交辦]]",
                  {"[[主任委員]]", "[[副主任委員]]", "[[監察委員]]", "[[財務委員]]", "[[安全委員]]",
                   "[[事務委員]]", "[[公關委員]]"},
                  &Accordance::role);
        break;
    case Accordance::Other:
        addText("[[其他]]", &Accordance::other);
        break;
    }
}

void AccordanceBlock::addText(const QString &label, QString Accordance::*field)
{
    m_rows->line();
    m_rows->add(UIInputTextXL::Load(
        {.Label = Translator::Translate(label),
         .Input = (*m_draft.accordance).*field,
         .Height = 30,
         .OnValueChanged = [this, field](const QString &text) { (*m_draft.accordance).*field = text; }}));
}

void AccordanceBlock::addBetween(const QString &before, const QString &after, QString Accordance::*field)
{
    m_rows->line();
    m_rows->add(UIInputTextLRXL::Load(
        {.Label = Translator::Translate(before),
         .Right = Translator::Translate(after),
         .Input = (*m_draft.accordance).*field,
         .Height = 30,
         .OnEndEdit = [this, field](const QString &text, auto) { (*m_draft.accordance).*field = text; }}));
}

void AccordanceBlock::addChoice(const QString &label, const QStringList &choices, QString Accordance::*field)
{
    QStringList texts;
    for (const QString &choice : choices)
        texts.append(Translator::Translate(choice));
    QString &value = (*m_draft.accordance).*field;
    if (!texts.contains(value))
        value = texts.first(); // what is shown is what is sent
    m_rows->line();
    m_rows->add(ChoiceRow::Load(
        {.Label = label,
         .Choices = choices,
         .Index = int(texts.indexOf(value)),
         .OnChosen = [this, field, texts](int index) { (*m_draft.accordance).*field = texts[index]; }}));
}
