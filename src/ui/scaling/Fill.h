#pragma once

#include "platform/graphics/Sprite.h"
#include "platform/rect/TextAnchor.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Node.h"

#include <QColor>
#include <QImage>

// What the factories of widgets write into their templates. What isn't given stays as the template has it.
namespace Fill {

void text(Node *node, const QString &text, std::optional<TextAnchor> anchor = {},
          std::optional<QColor> color = {});
void icon(Node *node, const Sprite &sprite, std::optional<QColor> color = {}); // and shows it
void photo(Node *node, const QImage &photo); // in its proportions; none empties it
void height(Node *node, double pixels);      // it neither grows nor follows the user's size any more

} // namespace Fill
