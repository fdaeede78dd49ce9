/*
 * Splits the height left over by one line of text into equal paddings above and below it.
 */
#include "ui/scaling/LineRoom.h"

#include "platform/graphics/Label.h"
#include "platform/tree/Graphics.h"

#include <QFontMetricsF>

void LineRoom::Redraw()
{
    Label *text = Graphics::label(node());
    // A height of 44 pixels and a font height of 19 give floor(12.5) = 12 on both sides.
    const double margin = std::floor((double(toPixel(Height)) - QFontMetricsF(text->font()).height()) / 2);
    text->setTopPadding(margin);
    text->setBottomPadding(margin);
}
