/*
 * Fills the two texts of a row and adds optional parts from templates. Parts at the sides also
 * change the row's right padding, so that the texts keep clear of them. The order matters: an icon
 * has to be there before addDropdown, and texts have to be set before dropValue removes the value.
 */
#include "ui/widgets/rows/TextRow.h"

#include "core/VYAB.h"
#include "platform/graphics/Label.h"
#include "platform/rect/LayoutElement.h"
#include "ui/scaling/Cat.h"
#include "ui/scaling/Extensions.h"
#include "ui/scaling/Fill.h"
#include "ui/scaling/Hippo.h"
#include "ui/scaling/IOSDevices.h"

static void set(Node *node, const TextRow::Text &text)
{
    Graphics::label(node)->setSupportRichText(text.richText);
    Fill::text(node, text.text, text.anchor, text.color);
    if (text.anchor) // aligns label and value
        Graphics::label(node)->setVAlign(QQuickText::AlignTop);
}

Node *TextRow::right() const
{
    // addMarks moves the value into this node, so it is looked for there first.
    const Node *marked = m_row->child("Marked");
    return (marked ? marked : m_row)->child("TextRight");
}

void TextRow::setTexts(const Text &left, const Text &right) const
{
    set(this->left(), left);
    set(this->right(), right);
}

Node *TextRow::add(const QString &part) const
{
    Node *node = VYAB::LoadAB(VYAB::_tessaroui).LoadAsset<Node *>("TextRow/" + part);
    node->setParentNode(m_row);
    // Centres it on the first line, whose height depends on the text size.
    constexpr float halfLine = 11;
    auto *place = node->componentBelow<Hippo>();
    // At a text scale of 150, the part moves by 11 * 0.5 = 5.5; at 100 it stays where the template
    // puts it.
    place->Set({.PosY = place->PosY - halfLine * (float(IOSDevices::TextScale()) / 100 - 1)});
    return node;
}

void TextRow::addIcon(const Sprite &sprite) const
{
    Fill::icon(add("Icon"), sprite);
    m_row->component<Cat>()->Set({.PaddingRight = 48});
}

void TextRow::addIconLeft(const Sprite &sprite, const QColor &color) const
{
    Node *icon = add("IconLeft");
    Fill::icon(icon->children().first(), sprite, color);
    // New parts are added at the end, but this one belongs before the label.
    icon->setSiblingIndex(0);
    m_row->component<Cat>()->Set({.PaddingRight = 48});
}

Node *TextRow::addDropdown() const
{
    const Node *icon = m_row->child("Icon");
    // With an icon, the arrow takes the end of the row and the icon moves inwards, so the padding
    // grows from 48 to 78 to hold both.
    if (icon) // aligns the arrows of all rows
        icon->component<Hippo>()->Set({.PosX = -46});
    m_row->component<Cat>()->Set({.PaddingRight = icon ? 78 : 48});
    return add("Dropdown");
}

void TextRow::dropValue() const
{
    right()->destroyNow();
    // Lets the label grow into the space that the value had.
    left()->component<LayoutElement>()->setFlexibleWidth(1);
}

void TextRow::addMarks(bool qr, bool deleted) const
{
    if (!qr && !deleted)
        return;
    // The value has to be found before "Marked" is added, because right() searches inside that
    // node as soon as it exists.
    Node *value = right(), *marked = add("Marked"), *marks = marked->child("Marks");
    // Takes the place of the value among its siblings before the value moves inside, in front of
    // the marks.
    marked->setSiblingIndex(value->siblingIndex());
    value->setParentNode(marked);
    value->setSiblingIndex(0);
    marks->child("QR")->setActive(qr);
    marks->child("DEL")->setActive(deleted);
}
