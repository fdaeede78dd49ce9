/*
 * Leaves the X axis to the base class and sets the page heights on the other, skipping pages
 * before the shown index that already have a height.
 */
#include "shell/pages/PageGrid.h"

#include "shell/pages/InfoCtrl.h"
#include "shell/pages/UIPages.h"

void PageGrid::arrange(Axis axis)
{
    if (axis == Axis::X)
        return GridLayoutGroup::arrange(axis);
    const int shown = node()->component<UIPages>()->Index;
    for (Node *page : laidOut()) {
        const bool isCovered = page->siblingIndex() < shown;
        if (isCovered && page->height() > 0) // 0: it was never visible, but its list waits for a size
            continue;
        const InfoCtrl *bar = InfoCtrl::Of(page);
        page->setSpan(axis, 0, node()->height() - (bar ? bar->node()->height() : 0));
    }
}
