/*
 * Writes text, icons, photos and fixed heights into the nodes of a template. Optional arguments
 * are checked one by one, so that an empty one leaves the node's property as it is.
 */
#include "ui/scaling/Fill.h"

#include "platform/graphics/Label.h"
#include "platform/graphics/Picture.h"
#include "platform/rect/AspectRatioFitter.h"
#include "platform/rect/Fitter.h"
#include "ui/scaling/Hippo.h"

static void place(Label *label, TextAnchor anchor)
{
    constexpr Label::HAlignment columns[] = {Label::AlignLeft, Label::AlignHCenter, Label::AlignRight};
    constexpr Label::VAlignment rows[] = {Label::AlignTop, Label::AlignVCenter, Label::AlignBottom};
    // The anchor counts row by row, three to a row: 5 gives column 2 and row 1, which is right and
    // vertically centred.
    label->setHAlign(columns[int(anchor) % 3]);
    label->setVAlign(rows[int(anchor) / 3]);
}

void Fill::text(Node *node, const QString &text, std::optional<TextAnchor> anchor,
                std::optional<QColor> color)
{
    Label *label = Graphics::label(node);
    label->setText(text);
    if (anchor)
        place(label, *anchor);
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

void Fill::photo(Node *node, const QImage &photo)
{
    // A null image has a height of 0, by which the ratio can't be divided. For any other photo the
    // node needs an AspectRatioFitter.
    if (!photo.isNull())
        node->component<AspectRatioFitter>()->setAspectRatio(double(photo.width()) / photo.height());
    Graphics::picture(node)->setPhoto(photo);
}

void Fill::height(Node *node, double pixels)
{
    if (auto *fitter = node->component<Fitter>())
        fitter->remove();
    // Hippo could set its own height again at its next Redraw(). Without it, the width also stays
    // at its present pixels and no longer follows the scale.
    if (auto *adapter = node->component<Hippo>())
        adapter->remove();
    node->setSizeDelta({node->sizeDelta().x(), pixels});
}
