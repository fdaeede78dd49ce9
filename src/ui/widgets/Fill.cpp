/*
 * Fills a node's text, icon or height in one call; an optional anchor or colour that is left out
 * keeps its present value.
 */
#include "widgets/Fill.h"

#include "rect/Fitter.h"
#include "scaling/Hippo.h"
#include "tree/Label.h"
#include "tree/Picture.h"

void Fill::text(Node *node, const QString &text, std::optional<TextAnchor> anchor,
                std::optional<QColor> color)
{
    Label *label = Graphics::label(node);
    label->setText(text);
    if (anchor)
        label->setAnchor(*anchor);
    if (color)
        label->setColor(*color);
}

void Fill::icon(Node *node, const Sprite &sprite, std::optional<QColor> color)
{
    Picture *picture = Graphics::picture(node);
    picture->setSprite(sprite);
    if (color)
        picture->setColor(*color);
    node->setActive(true);
}

void Fill::height(Node *node, double pixels)
{
    // Both components are taken off the node before the height is written. Only the height
    // changes, as the width is read back from the node.
    if (auto *fitter = node->component<Fitter>())
        fitter->remove();
    if (auto *adapter = node->component<Hippo>())
        adapter->remove();
    node->setSizeDelta({node->sizeDelta().x(), pixels});
}
