/*
 * Links a row for the state with rows that matter only when it isn't normal. A selection in the
 * state row reaches setNormal(), which resets the cause and shows or hides the dependent rows. The
 * untranslated and the shown causes share their indexes, so m_cause serves both.
 */
#include "shell/forms/StateRows.h"

#include "core/texts/Translator.h"
#include "ui/widgets/display/UILine.h"

QString StateRows::Shown(const QString &cause)
{
    // An empty cause stays empty instead of becoming a pair of brackets to translate.
    return cause.isEmpty() ? cause : Translator::Translate("[[" + cause + "]]");
}

StateRows::StateRows(FormRows &form, SubPage &page, const QString &State, const QString &Cause,
                     const QStringList &Causes)
    : m_causes(Causes)
{
    std::ranges::transform(m_causes, std::back_inserter(m_shown), Shown);
    page.add(form.choice({.Label = State, .Choices = {"[[正常]]", "[[異常]]"}, .OnChosen = [this](int index) {
                              setNormal(index == 0);
                          }}));
    AddRow(page.add(UILine::Load())->node());
    // Starts with the first cause, so `Causes` must not be empty.
    m_causeRow = page.add(ChoiceRow::Load(
        Cause, false, m_shown.first(), [this] { return ChoiceRow::List{m_shown, m_cause}; },
        [this, &form](int index) {
            choose(index);
            form.changed();
        }));
    AddRow(m_causeRow->node());
}

void StateRows::AddRow(Node *row)
{
    m_rows.append(row);
    // A row added later takes on the current state at once.
    row->setActive(!m_isNormal);
}

void StateRows::setNormal(bool normal)
{
    m_isNormal = normal;
    // Runs in both directions, so a cause selected earlier is forgotten: after cause 2, a switch
    // to normal and back shows cause 0.
    choose(0);
    for (Node *row : std::as_const(m_rows))
        row->setActive(!normal);
}

void StateRows::choose(int cause)
{
    m_cause = cause;
    m_causeRow->SetRightTXT(m_shown[cause]);
}
