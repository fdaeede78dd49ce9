/*
 * Puts quick view items on white grounds, two next to each other with and without a colour, and a
 * longer one on a ground of its own.
 */
#include "gallery/frame/Exhibit.h"
#include "ui/widgets/display/UIMSQuickViewItem.h"

EXHIBIT(UIMSQuickViewItem)
{
    Node *tags = page.ground("coloured, plain", 48, Qt::white);
    UIMSQuickViewItem::Load("設備數量:6", "#FF8000")->node()->setParentNode(tags);
    UIMSQuickViewItem::Load("未養護")->node()->setParentNode(tags);
    UIMSQuickViewItem::Load("已養護 12 / 全部 24", "#5CB85C")
        ->node()
        ->setParentNode(page.ground("too long", 48, Qt::white));
}
