/*
 * Shows the text and selection state of a period, and passes clicks on its node to the function
 * given at loading.
 */
#include "ui/pickers/dates/PeriodCell.h"

#include "platform/tree/Graphics.h"

PeriodCell *PeriodCell::Load(const std::function<void()> &OnClick)
{
    auto *cell = UIBase::Load<PeriodCell>();
    cell->node()->component<Button>()->onClick.add(OnClick);
    return cell;
}

void PeriodCell::Show(const QString &text, bool on)
{
    Graphics::setText(m_label, text);
    if (std::exchange(m_on, on) != on)
        emit isOnChanged();
}

Label *PeriodCell::Words() const { return Graphics::label(m_label); }
