#include "shell/pages/PageGrid.h"

#include "shell/pages/InfoCtrl.h"

void PageGrid::arrange(Axis axis)
{
    if (axis == Axis::X)
        return GridLayoutGroup::arrange(axis);
    for (Node *page : laidOut()) {
        const InfoCtrl *bar = InfoCtrl::Of(page);
        page->setSpan(axis, 0, node()->height() - (bar ? bar->node()->height() : 0));
    }
}
