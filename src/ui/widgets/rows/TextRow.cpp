#include "ui/widgets/rows/TextRow.h"

#include "core/VYAB.h"
#include "platform/graphics/Label.h"
#include "platform/graphics/TextSize.h"
#include "platform/rect/LayoutElement.h"
#include "ui/scaling/Cat.h"
#include "ui/scaling/Extensions.h"
#include "ui/scaling/Fill.h"
#include "ui/scaling/Hippo.h"
#include "ui/scaling/IOSDevices.h"
#include "ui/widgets/rows/LabelColumn.h"

static void set(Node *node, const TextRow::Text &text, double width)
{
    node->setSizeDelta({width, double(Extensions::ToPixel(22.f))});
    Graphics::label(node)->setSupportRichText(text.richText);
    Fill::text(node, text.text, text.anchor, text.color);
    if (text.anchor) // label and value begin on the same line
        Graphics::label(node)->setVAlign(QQuickText::AlignTop);
}

void TextRow::setTexts(const Text &left, const Text &right) const
{
    // The sizes that they get in a page: there the layout needn't break them into lines once more.
    const double label = LabelColumn::fit(this->left(), left.text);
    set(this->left(), left, label);
    set(this->right(), right, room() - label);
}

Node *TextRow::add(const QString &part) const
{
    Node *node = VYAB::LoadAB(VYAB::_tessaroui).LoadAsset<Node *>("TextRow/" + part);
    node->setParentNode(m_row);
    // In the middle of the first line, which is as high as the user's text.
    constexpr float halfLine = 11;
    auto *place = node->componentBelow<Hippo>();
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
    icon->setSiblingIndex(0);
    m_row->component<Cat>()->Set({.PaddingRight = 48});
}

Node *TextRow::addDropdown() const
{
    const Node *icon = m_row->child("Icon");
    if (icon) // all arrows of a page stand below each other
        icon->component<Hippo>()->Set({.PosX = -46});
    m_row->component<Cat>()->Set({.PaddingRight = icon ? 78 : 48});
    return add("Dropdown");
}

double TextRow::room() const
{
    const auto *row = m_row->component<Cat>();
    return double(IOSDevices::WidthPX()) -
           double(Extensions::ToPixel(row->PaddingLeft + row->PaddingRight + row->Spacing));
}

void TextRow::share() const
{
    const double label = LabelColumn::widest(left(), '\n');
    if (label + LabelColumn::widest(right(), '\n') <= room())
        LabelColumn::setWidth(left(), label);
    else
        LabelColumn::shrink(left());
}

void TextRow::keepWords() const
{
    LabelColumn::keepWords(right(), room() - left()->component<LayoutElement>()->minWidth());
}

void TextRow::dropValue() const
{
    right()->destroyNow();
    left()->component<LayoutElement>()->setFlexibleWidth(1);
}

void TextRow::addMarks(bool qr, bool deleted) const
{
    QList<Node *> marks;
    if (qr)
        marks.append(add("QR"));
    if (deleted)
        marks.append(add("DEL"));
    if (marks.isEmpty() || !LabelColumn::isNarrow())
        return;
    // Below the label, since the value needs all the width that there is.
    const double line = TextSize::height(Graphics::label(left()));
    const QSizeF size(double(Extensions::ToPixel(28.f)), double(Extensions::ToPixel(18.f)));
    const double apart = double(Extensions::ToPixel(4.f));
    double x = 0;
    for (Node *mark : std::as_const(marks)) {
        mark->setParentNode(left());
        mark->setRectangle({0, 1}, {0, 1}, {0, 1}, {x, -line - apart}, {size.width(), size.height()});
        x += size.width() + apart;
    }
    left()->component<LayoutElement>()->setMinHeight(line + apart + size.height());
}
