/*
 * Loads the space template and hangs it beside the page's own node.
 */
#include "gallery/frame/Exhibit.h"

EXHIBIT(TestSpaceCreater)
{
    Templates::load("gallery/Space")->setParentNode(page.page()->node()->parentNode());
}
