/*
 * Gives a single picture widget whose content can be set directly or through attribute options.
 */
#pragma once

#include "bimkit/kit/ui_bim.h"
#include "platform/graphics/Sprite.h"

#include <QImage>

namespace ui_corvane {

// One picture of a strip.
class ui_image_view_img : public ui_bim {
    Q_OBJECT

public:
    Sprite IMG() const;
    void SetIMG(const Sprite &sprite);
    void SetPhoto(const QImage &photo);

    struct Attribute : ui_bim::Attribute {
        static AttributeOption IMG(const Sprite &sprite) { return {55, &ui_image_view_img::SetIMG, sprite}; }
        // Both overloads carry the number 55 and differ in the setter: a Sprite goes to SetIMG, a
        // QImage to SetPhoto.
        static AttributeOption IMG(const QImage &photo) { return {55, &ui_image_view_img::SetPhoto, photo}; }
    };
};

} // namespace ui_corvane
