/*
 * Shows the separator line with default options, at full size and with a height of 4.
 */
#include "ui/widgets/display/UILine.h"

#include "gallery/frame/Exhibit.h"

EXHIBIT(UILine)
{
    page.add("between rows", UILine::Load());
    page.add("FullSize", UILine::Load({.FullSize = true}));
    page.add("HeightPT 4", UILine::Load({.HeightPT = 4}));
}
