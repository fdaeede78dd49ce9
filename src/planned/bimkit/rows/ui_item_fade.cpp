/*
 * Names the child that slides, clears the listeners of both base classes, and switches touch
 * blocking for the container's group and for catchTouches together.
 */
#include "planned/bimkit/rows/ui_item_fade.h"

#include "platform/input/CanvasGroup.h"

using namespace ui_corvane;

Node *ui_item_fade::ContainerRT() const { return node()->child("Container"); }

void ui_item_fade::RemoveAllListeners()
{
    ui_item::RemoveAllListeners();
    RemoveFadeListeners();
}

void ui_item_fade::blockRaycasts(bool block)
{
    ContainerCG()->setBlocksRaycasts(block);
    catchTouches(block);
}

void ui_item_fade::gone()
{
    I_ui_anim_direction::gone();
    // Comes after the base's gone(), so that this setting is the one that remains.
    blockRaycasts(true); // keep touches away from the widgets behind
}
