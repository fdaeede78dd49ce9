/*
 * Reads and changes the texts, pictures and shapes directly below a node. Lookups by type go
 * through first(), which takes the first matching child item; the setters for colour, font size
 * and outline walk over node->graphics() and change each item that fits. No state is kept here, so
 * the calls need no particular order.
 */
#include "platform/tree/Graphics.h"

#include "platform/graphics/Label.h"
#include "platform/graphics/Picture.h"
#include "platform/tree/Node.h"

#include <private/qquickitem_p.h>
#include <private/qquickrectangle_p.h>
#include <private/qquicktextedit_p.h>
#include <private/qquicktextinput_p.h>

template<class T> static T *first(const Node *node)
{
    for (QQuickItem *graphic : QQuickItemPrivate::get(node)->childItems) { // childItems() would copy the list
        if (auto *found = qobject_cast<T *>(graphic))
            return found;
    }
    return nullptr;
}

QColor Graphics::color(const Node *node)
{
    // The first graphic that has a colour property decides, and those without one are passed over.
    // If none has it, the result is an invalid QColor.
    for (const QQuickItem *graphic : node->graphics()) {
        if (const QVariant color = graphic->property("color"); color.isValid())
            return color.value<QColor>();
    }
    return {};
}

void Graphics::setColor(const Node *node, const QColor &color)
{
    for (QQuickItem *graphic : node->graphics()) {
        if (graphic->property("color").isValid())
            graphic->setProperty("color", color);
    }
}

QString Graphics::text(const Node *node)
{
    // A Label wins over a plain text even if it comes later among the child items; setText()
    // chooses in the same order.
    if (const Label *label = Graphics::label(node))
        return label->text();
    const auto *text = first<QQuickText>(node);
    return text ? text->text() : QString();
}

void Graphics::setText(const Node *node, const QString &text)
{
    if (Label *label = Graphics::label(node))
        label->setText(text);
    else if (auto *element = first<QQuickText>(node))
        element->setText(text);
}

Label *Graphics::label(const Node *node) { return first<Label>(node); }

bool Graphics::fitsText(const Node *node)
{
    const auto *text = first<QQuickText>(node);
    return text && text->fontSizeMode() != QQuickText::FixedSize;
}

void Graphics::setFontSize(const Node *node, int largest, int smallest)
{
    const auto resize = [largest](auto *text) {
        QFont font = text->font();
        // QFont refuses pixel sizes below 1, so a size of 0 becomes 1.
        font.setPixelSize(std::max(largest, 1));
        text->setFont(font);
    };
    for (QQuickItem *graphic : node->graphics()) {
        if (auto *text = qobject_cast<QQuickText *>(graphic)) {
            if (auto *label = qobject_cast<Label *>(text))
                label->setLetters(largest, smallest);
            else
                resize(text);
            // This applies to a Label too, after setLetters().
            if (smallest > 0 && text->fontSizeMode() != QQuickText::FixedSize)
                text->setMinimumPixelSize(smallest);
        } else if (auto *line = qobject_cast<QQuickTextInput *>(graphic)) {
            resize(line);
        } else if (auto *lines = qobject_cast<QQuickTextEdit *>(graphic)) {
            resize(lines);
        }
    }
}

void Graphics::setOutline(const Node *node, double radius, double border)
{
    for (QQuickItem *graphic : node->graphics()) {
        if (auto *rectangle = qobject_cast<QQuickRectangle *>(graphic)) {
            rectangle->setRadius(radius);
            // A border of 0 or less leaves the present width as it is; only the radius changes.
            if (border > 0)
                rectangle->border()->setWidth(border);
        } else if (auto *picture = qobject_cast<Picture *>(graphic)) {
            picture->setRadius(radius);
        }
    }
}

Picture *Graphics::picture(const Node *node) { return first<Picture>(node); }
