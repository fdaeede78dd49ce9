/*
 * Passes a sprite or photo to the picture of the icon node, and a colour to the widget's own node;
 * without an icon node, both picture setters do nothing.
 */
#include "bimkit/pictures/ui_image_set.h"

#include "platform/graphics/Picture.h"
#include "platform/tree/Graphics.h"

using namespace ui_corvane;

void ui_image_set::SetIcon(const Sprite &sprite)
{
    if (IconImg)
        Graphics::picture(IconImg)->setSprite(sprite);
}

void ui_image_set::SetTexture(const QImage &texture)
{
    if (IconImg)
        Graphics::picture(IconImg)->setPhoto(texture);
}

void ui_image_set::SetBackgroundColor(const QColor &color) { Graphics::setColor(node(), color); }
