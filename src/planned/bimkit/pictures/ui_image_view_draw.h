/*
 * Declares a picture with a draw and a delete button, each with a hook for clicks and a switch.
 * Drawing has a single action that receives the picture, while deleting is an event without
 * arguments. onCreate connects the buttons to both hooks, and RemoveAllListeners empties both.
 */
#pragma once

#include "bimkit/pictures/ui_image_view_img.h"
#include "platform/time/Event.h"

namespace ui_corvane {

// A picture that can be drawn on and deleted.
class ui_image_view_draw : public ui_image_view_img {
    Q_OBJECT

public:
    // Assigning a new action replaces the old one, and while it is empty a click on the button
    // does nothing.
    OnClickAction OnClick_Draw;
    Event<> OnClick_Delete;
    // The buttons stay connected to the hooks, so listeners set afterwards work without another
    // onCreate.
    void RemoveAllListeners() override;

    bool Interactable_Draw() const;
    void SetInteractable_Draw(bool on);
    bool Interactable_Delete() const;
    void SetInteractable_Delete(bool on);

    struct Attribute : ui_image_view_img::Attribute {
        using Draw = ui_image_view_draw;
        static AttributeOption Interactable_Delete(bool on)
        {
            return {57, &Draw::SetInteractable_Delete, on};
        }
        static AttributeOption Interactable_Draw(bool on) { return {58, &Draw::SetInteractable_Draw, on}; }
        static AttributeOption OnClick_Delete(const std::function<void()> &Action)
        {
            return {59, &Draw::OnClick_Delete, Action};
        }
        static AttributeOption OnClick_Draw(const OnClickAction &Action)
        {
            return {60, &Draw::OnClick_Draw, Action};
        }
    };

protected:
    void onCreate() override;
};

} // namespace ui_corvane
