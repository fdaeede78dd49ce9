/*
 * Loads a row from its template, fills both texts and the look, and makes the row clickable if a
 * callback was given. fillTexts doesn't touch the click, so UIItem_TextLR_Dropdown can use it too
 * and bind its own.
 */
#include "planned/ui/items/UIItem_TextLR.h"

#include "platform/input/Button.h"
#include "platform/tree/Templates.h"
#include "ui/helpers/ColorRainbow.h"
#include "ui/scaling/Hippo.h"

UIItem_TextLR *UIItem_TextLR::Load_TextLR(const Arguments &arguments)
{
    auto *row = Templates::load<UIItem_TextLR>("UI/UIItemBase/UIItem_TextLR");
    row->fillTexts(arguments);
    if (arguments.Style != StyleEnum::none)
        row->node()->child("TextR")->component<Hippo>()->Set({.Right = 36});
    // Without a callback, no Button is added here.
    if (arguments.OnClick || arguments.OnClick_Response) {
        row->node()->add<::Button>()->onClick.add(
            [row, OnClick = arguments.OnClick, OnClick_Response = arguments.OnClick_Response] {
                // One of the two callbacks is set, or this button wouldn't exist, so
                // OnClick_Response can be called when OnClick is empty.
                if (OnClick)
                    OnClick();
                else
                    OnClick_Response(row);
            });
    }
    return row;
}

void UIItem_TextLR::fillTexts(const Arguments &arguments)
{
    fill("TextL",
         {arguments.TextL, TextAnchor::MiddleLeft, arguments.TextLColor, arguments.SupportRichTextL});
    fill("TextR", {arguments.TextR, TextAnchor::MiddleRight,
                   arguments.TextRColor.value_or(ColorRainbow::Color(IColorEnum::Gray123)),
                   arguments.SupportRichTextR});
    setLook({arguments.MainColor, arguments.Icon, arguments.IconColor, arguments.Height, arguments.ID,
             arguments.Style},
            {"TextL"});
}
