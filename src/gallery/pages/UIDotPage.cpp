/*
 * Shows three dots side by side, the first on and the others off.
 */
#include "gallery/frame/Exhibit.h"
#include "ui/widgets/display/UIDot.h"

EXHIBIT(UIDot)
{
    Node *dots = page.ground("on, off, off", 40, "#7B8890");
    for (const bool on : {true, false, false})
        UIDot::Load(on)->node()->setParentNode(dots);
}
