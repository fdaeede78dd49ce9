/*
 * Builds styles as functions that run later, when they are applied to the node of a text, icon or
 * arrow. Most text styles go through onLabel(), which ignores a node without a label, and font
 * changes through onFont() on top of it; the others act on the node or its components.
 */
#include "bimkit/kit/StyleOptions.h"

#include "bimkit/kit/ui_fix_text.h"
#include "platform/graphics/Label.h"
#include "platform/graphics/Picture.h"
#include "platform/tree/Graphics.h"
#include "ui/scaling/Fill.h"

using namespace ui_corvane;

static TextOption onLabel(const std::function<void(Label &)> &style)
{
    // Captures by value, because the option outlives this call and its arguments.
    return {[style](Node *text) {
        if (Label *label = Graphics::label(text))
            style(*label);
    }};
}

static TextOption onFont(const std::function<void(QFont &)> &change)
{
    return onLabel([change](Label &label) {
        // Changes a copy and sets it back, so that a change of one property keeps the rest of the
        // font.
        QFont font = label.font();
        change(font);
        label.setFont(font);
    });
}

TextOption TextAttribute::Font(const QFont &font)
{
    return onFont([font](QFont &own) {
        // The size stays, as FontSize() sets it separately. Bold and italic are replaced, so
        // FontStyle() has to come after Font() in a list.
        const int size = own.pixelSize();
        own = font;
        own.setPixelSize(size);
    });
}

TextOption TextAttribute::FontStyle(bool bold, bool italic)
{
    return onFont([=](QFont &font) {
        font.setBold(bold);
        font.setItalic(italic);
    });
}

TextOption TextAttribute::FontSize(int points)
{
    return {[points](const Node *text) { text->component<ui_fix_text>()->SetFontSize(points); }};
}

TextOption TextAttribute::LineSpacing(double factor)
{
    return onLabel([factor](Label &label) { label.setLineHeight(factor); });
}

TextOption TextAttribute::RichText(bool support)
{
    return onLabel([support](Label &label) { label.setSupportRichText(support); });
}

TextOption TextAttribute::Alignment(TextAnchor anchor)
{
    return {[anchor](Node *text) { Fill::text(text, Graphics::text(text), anchor); }};
}

TextOption TextAttribute::HorizontalOverflow(bool wrap)
{
    // Wrap breaks between words and, if a word is too long, inside it; NoWrap lets the line run on
    // past the edge.
    return onLabel([wrap](Label &label) { label.setWrapMode(wrap ? QQuickText::Wrap : QQuickText::NoWrap); });
}

TextOption TextAttribute::VerticalOverflow(bool truncate)
{
    return onLabel([truncate](Label &label) { label.setClip(truncate); });
}

TextOption TextAttribute::BestFit(bool fit)
{
    // Fit only makes the text smaller: the font's size is the upper limit.
    return onLabel(
        [fit](Label &label) { label.setFontSizeMode(fit ? QQuickText::Fit : QQuickText::FixedSize); });
}

TextOption TextAttribute::Color(const QColor &color)
{
    return {[color](const Node *text) { Graphics::setColor(text, color); }};
}

TextOption TextAttribute::RaycastTarget(bool target)
{
    return {[target](Node *text) { text->setRaycastTarget(target); }};
}

IconOption IconAttribute::Color(const QColor &color)
{
    return {[color](const Node *icon) { Graphics::setColor(icon, color); }};
}

IconOption IconAttribute::Size(double Width, double Height)
{
    return {[=](Node *icon) { icon->setSizeDelta({Width, Height}); }};
}

IconOption IconAttribute::AnchoredPosition(double Pos_x, double Pos_y)
{
    return {[=](Node *icon) { icon->setAnchoredPosition({Pos_x, Pos_y}); }};
}

IconOption IconAttribute::SetActive(bool Active)
{
    return {[Active](Node *icon) { icon->setActive(Active); }};
}

// Icon and arrow options are different types, so only the function is taken over.
ArrowOption ArrowAttribute::Color(const QColor &color) { return {IconAttribute::Color(color).apply}; }

ArrowOption ArrowAttribute::Sizer(double Size_x, double Size_y)
{
    return {IconAttribute::Size(Size_x, Size_y).apply};
}

ArrowOption ArrowAttribute::RotationZ(double RotationZ)
{
    return {[RotationZ](Node *arrow) { arrow->setAngle(RotationZ); }};
}

// The parameter needs ::Sprite, since inside this struct Sprite names the function.
ArrowOption ArrowAttribute::Sprite(const ::Sprite &sprite)
{
    return {[sprite](const Node *arrow) { Graphics::picture(arrow)->setSprite(sprite); }};
}
