/*
 * Shows the selection by the icon's size and colour, and hides the explaining picture if it gets
 * an empty sprite. A colour set for the icon itself survives a change of interactability, but not
 * the next change of selection.
 */
#include "planned/bimkit/rows/ui_toggle_select.h"

#include "platform/graphics/Picture.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Tweens.h"

using namespace ui_corvane;

void ui_toggle_select::SetImageTip(const Sprite &sprite)
{
    Node *tip = ContainerRT()->child("Image");
    tip->setActive(bool(sprite));
    Graphics::picture(tip)->setSprite(sprite);
}

void ui_toggle_select::showColor() const
{
    // A selected row that isn't interactable gets the colour of a deselected one.
    Graphics::setColor(IconImg, colorOf(IsSelect() && interactable()));
}

void ui_toggle_select::Interactable_Switch()
{
    ui_toggle::Interactable_Switch();
    if (!IconColorChanged)
        showColor();
}

void ui_toggle_select::PlayAnim()
{
    IconColorChanged = false; // the colour of the state replaces one of its own
    showColor();
    if (IsSelect())
        return Tweens::scale(IconImg, 2, {.seconds = 0.25, .ease = QEasingCurve::OutElastic});
    // A growth still running would overwrite the scale set below.
    Tweens::kill(IconImg, "scale");
    IconImg->setLocalScale({1, 1, 1});
}
