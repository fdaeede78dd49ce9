/*
 * Shows a long text in the default colours, and a short one whose text and background colours are
 * both taken from the palette.
 */
#include "gallery/frame/Exhibit.h"
#include "ui/widgets/display/TessaroUIText.h"

using TessaroUI::UIText;

EXHIBIT(UIText)
{
    page.add("subject", UIText::Load({.Text = "12F 走廊天花板滲水，範圍擴大，電梯廳往東第三片起都有水漬"}));
    page.add("coloured", UIText::Load({.Text = "A棟/B2/機房",
                                       .ColorText = ColorRainbow::Color(ColorToolEnum::PrimaryColor),
                                       .ColorBG = ColorRainbow::Color(ColorToolEnum::PrimaryLightColor)}));
}
