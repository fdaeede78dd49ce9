/*
 * Declares a picture whose click raises an event without arguments. Listeners are added to OnClick
 * directly or through Attribute, and opening the picture is left to them.
 */
#pragma once

#include "bimkit/pictures/ui_image_view_img.h"
#include "platform/time/Event.h"

namespace ui_corvane {

// A picture that opens when it is tapped.
class ui_image_view_item : public ui_image_view_img {
    Q_OBJECT

public:
    Event<> OnClick;
    void RemoveAllListeners() override { OnClick.clear(); }

    struct Attribute : ui_image_view_img::Attribute {
        static AttributeOption OnClick(const std::function<void()> &Action)
        {
            // The class name is needed, because OnClick alone would mean the static function here.
            return {56, &ui_image_view_item::OnClick, Action};
        }
    };

protected:
    void onCreate() override;
};

} // namespace ui_corvane
