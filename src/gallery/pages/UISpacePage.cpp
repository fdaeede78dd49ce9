/*
 * Shows each space between two full-size lines, which mark its edges so that the height of a space
 * without colour can be seen too.
 */
#include "gallery/frame/Exhibit.h"
#include "ui/widgets/display/UILine.h"
#include "ui/widgets/display/UISpace.h"

EXHIBIT(UISpace)
{
    const auto show = [&](const QString &caption, UISpace *space) {
        page.add(caption, UILine::Load({.FullSize = true}));
        page.add(space);
        page.add(UILine::Load({.FullSize = true}));
    };
    show("plain", UISpace::Load());
    show("Color, HeightPX 30", UISpace::Load(ColorRainbow::Color(ColorToolEnum::PrimaryLightColor), 30));
}
