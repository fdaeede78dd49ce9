/*
 * Loads a row that keeps an on or off state and shows it by the color and angle of its arrow. Each
 * click toggles the state, then tells the callbacks.
 */
#include "planned/ui/items/UIItem_TextLR_Dropdown.h"

#include "platform/input/Button.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Templates.h"
#include "platform/tree/Tweens.h"
#include "ui/helpers/ColorRainbow.h"

UIItem_TextLR_Dropdown *UIItem_TextLR_Dropdown::Load_TextLR_Dropdown(UIItem_TextLR::Arguments arguments)
{
    auto *row = Templates::load<UIItem_TextLR_Dropdown>("UI/UIItemBase/UIItem_TextLR_Dropdown");
    // Replaces any style from the caller.
    arguments.Style = StyleEnum::arrowM;
    row->fillTexts(arguments);
    row->node()->component<::Button>()->onClick.add(
        [row, OnClick = arguments.OnClick, OnClick_Response = arguments.OnClick_Response] {
            // Toggled before the callbacks, so that IsOn() already returns the new state in them.
            row->SetIsOn(!row->IsOn());
            if (OnClick)
                OnClick();
            if (OnClick_Response)
                OnClick_Response(row);
        });
    return row;
}

void UIItem_TextLR_Dropdown::SetIsOn(bool on)
{
    // Setting the same state again starts no new turn.
    if (std::exchange(m_on, on) == on)
        return;
    Node *mark = node()->child("ArrowM");
    Graphics::setColor(mark, ColorRainbow::Color(on ? IColorEnum::Blue : IColorEnum::Gray123));
    Tweens::turn(mark, on ? -90 : 0, {.seconds = 0.15});
}
