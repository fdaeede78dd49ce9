/*
 * Offers one picture area that takes either a sprite or a photo, and a background colour, through
 * direct setters and through attribute options that refer to the same setters.
 */
#pragma once

#include "bimkit/kit/ui_nest.h"

#include <QImage>

namespace ui_corvane {

// A widget with an icon or photo and a background colour.
class ui_image_set : public ui_nest {
    Q_OBJECT
    Q_PROPERTY(Node *icon MEMBER IconImg)

public:
    void SetIcon(const Sprite &sprite);
    void SetTexture(const QImage &texture);
    void SetBackgroundColor(const QColor &color);

    struct Attribute : ui_nest::Attribute {
        static AttributeOption SetIcon(const Sprite &sprite) { return {12, &ui_image_set::SetIcon, sprite}; }
        // The argument's type selects the overload: a QImage leads to SetTexture, a Sprite to
        // SetIcon.
        static AttributeOption SetIcon(const QImage &texture)
        {
            return {14, &ui_image_set::SetTexture, texture};
        }
        static AttributeOption SetBackgroundColor(const QColor &color)
        {
            return {15, &ui_image_set::SetBackgroundColor, color};
        }
    };

protected:
    Node *IconImg = nullptr; // may be null
};

} // namespace ui_corvane
