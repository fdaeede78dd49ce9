/*
 * Reads and replaces the picture shown by a child node, as a sprite or as a photo.
 */
#include "bimkit/pictures/ui_image_view_img.h"

#include "platform/graphics/Picture.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Node.h"

using namespace ui_corvane;

// Finds the child by its name on each call, so the name "ImageView" must stay as it is in the node
// tree.
static Picture *picture(const Node *node) { return Graphics::picture(node->child("ImageView")); }

Sprite ui_image_view_img::IMG() const { return picture(node())->sprite(); }
void ui_image_view_img::SetIMG(const Sprite &sprite) { picture(node())->setSprite(sprite); }
void ui_image_view_img::SetPhoto(const QImage &photo) { picture(node())->setPhoto(photo); }
