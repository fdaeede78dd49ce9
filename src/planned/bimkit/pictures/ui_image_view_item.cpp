/*
 * Raises OnClick when the button on the child EyeBTN is clicked.
 */
#include "planned/bimkit/pictures/ui_image_view_item.h"

#include "platform/input/Button.h"

void ui_corvane::ui_image_view_item::onCreate()
{
    node()->child("EyeBTN")->component<Button>()->onClick.add([this] { OnClick.raise(); });
}
