#include "shell/forms/StateRows.h"

#include "shell/forms/ChoiceRow.h"
#include "ui/widgets/display/UILine.h"

StateRows::StateRows(SubPage &page, const QString &State, const QString &Cause, const QStringList &Causes)
{
    m_now->causes = Causes;
    page.add(ChoiceRow::Load({.Label = State,
                              .Choices = {"[[正常]]", "[[異常]]"},
                              .OnChosen = [now = m_now](int index) { now->setNormal(index == 0); }}));
    const auto ask = [now = m_now] { return ChoiceRow::List{now->causes, now->cause}; };
    const auto chosen = [now = m_now](int index) { now->choose(index); };
    auto *line = page.add(UILine::Load());
    m_now->causeRow = page.add(ChoiceRow::Load(Cause, false, {}, ask, chosen));
    m_now->rows = {line->node(), m_now->causeRow->node()};
    m_now->setNormal(true);
}

void StateRows::Now::choose(int index)
{
    cause = index;
    causeRow->SetRightTXT(causes[index]);
}

void StateRows::Now::setNormal(bool normal)
{
    isNormal = normal;
    choose(0);
    for (const Ref<Node> &row : rows)
        row->setActive(!normal);
}

void StateRows::Now::add(Node *row)
{
    rows.append(row);
    row->setActive(!isNormal);
}
