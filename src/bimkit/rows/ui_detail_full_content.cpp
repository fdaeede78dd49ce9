/*
 * Colours the block's own node, which serves as its background.
 */
#include "bimkit/rows/ui_detail_full_content.h"

#include "platform/tree/Graphics.h"

void ui_corvane::ui_detail_full_content::SetBackgroundColor(const QColor &color)
{
    Graphics::setColor(node(), color);
}
