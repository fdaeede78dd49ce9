/*
 * Destroys the rows of a block, so that the next add() starts directly below `above` again.
 */
#include "repair/form/RowBlock.h"

#include "ui/widgets/display/UILine.h"

void RowBlock::clear()
{
    for (Node *row : std::exchange(m_rows, {}))
        row->destroyNow();
}

void RowBlock::line() { add(UILine::Load()); }
