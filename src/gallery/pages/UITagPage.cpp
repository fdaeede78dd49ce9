/*
 * Hangs a longer and a shorter tag on one white ground.
 */
#include "gallery/frame/Exhibit.h"
#include "ui/widgets/display/UITag.h"

EXHIBIT(UITag)
{
    Node *tags = page.ground("in a message", 48, Qt::white);
    UITag::Load("工務組 早班")->setParentNode(tags);
    UITag::Load("保全")->setParentNode(tags);
}
