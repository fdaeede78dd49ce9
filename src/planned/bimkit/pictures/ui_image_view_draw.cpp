/*
 * Connects the draw and delete buttons of a picture to its two hooks, and reads or sets whether
 * each can be pressed. The buttons are looked up by child name at each use, so DrawBTN and
 * DeleteBTN must match the names in the node tree.
 */
#include "planned/bimkit/pictures/ui_image_view_draw.h"

#include "platform/input/Button.h"

using namespace ui_corvane;

static Button *button(const Node *node, const char *name) { return node->child(name)->component<Button>(); }

void ui_image_view_draw::onCreate()
{
    button(node(), "DrawBTN")->onClick.add([this] {
        // The action may be empty, for example after RemoveAllListeners, while the button itself
        // stays connected.
        if (OnClick_Draw)
            OnClick_Draw(this);
    });
    button(node(), "DeleteBTN")->onClick.add([this] { OnClick_Delete.raise(); });
}

void ui_image_view_draw::RemoveAllListeners()
{
    OnClick_Delete.clear();
    OnClick_Draw = {};
}

bool ui_image_view_draw::Interactable_Draw() const { return button(node(), "DrawBTN")->interactable(); }
void ui_image_view_draw::SetInteractable_Draw(bool on) { button(node(), "DrawBTN")->setInteractable(on); }
bool ui_image_view_draw::Interactable_Delete() const { return button(node(), "DeleteBTN")->interactable(); }
void ui_image_view_draw::SetInteractable_Delete(bool on) { button(node(), "DeleteBTN")->setInteractable(on); }
