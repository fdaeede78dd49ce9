#pragma once

#include "platform/graphics/Sprite.h"
#include "platform/rect/TextAnchor.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Node.h"

#include <QColor>
#include <QImage>

// Functions with which widgets fill their templates. Arguments that are left out keep the template's value.
namespace Fill {

void text(Node *node, const QString &text, std::optional<TextAnchor> anchor = {},
          std::optional<QColor> color = {});
void icon(Node *node, const Sprite &sprite, std::optional<QColor> color = {}); // also makes it visible
void photo(Node *node, const QImage &photo); // keeps the aspect ratio; a null image clears it
// Fixes the height, which then ignores the content and the user's scale.
void height(Node *node, double pixels);

} // namespace Fill
