/*
 * Keeps the minus apart from the on state, and announces a new mark when either of them changes.
 */
#include "ui/widgets/selectors/TickBox.h"

void TickBox::onCreate()
{
    connect(this, &Toggle::isOnChanged, this, [this] {
        m_minus = false;
        emit markChanged();
    });
}

void TickBox::setMinus(bool minus)
{
    if (std::exchange(m_minus, minus) != minus)
        emit markChanged();
}
