#include "planned/ui/items/UIItemTitleSub.h"

#include "platform/input/Button.h"
#include "platform/tree/Templates.h"
#include "ui/helpers/ColorRainbow.h"

UIItemTitleSub *UIItemTitleSub::Load_TitleSub(const Arguments &arguments)
{
    auto *row = Templates::load<UIItemTitleSub>("UI/UIItemBase/UIItemTitleSub");
    row->fill("Title", {arguments.Title, TextAnchor::LowerLeft, arguments.TextColor_Title,
                        arguments.SupportRichText_Title});
    row->fill("Sub", {arguments.Subtitle, TextAnchor::UpperLeft,
                      arguments.TextColor_SubTitle.value_or(ColorRainbow::Color(IColorEnum::Gray123)),
                      arguments.SupportRichText_SubTitle});
    row->setLook({.MainColor = arguments.MainColor,
                  .Icon = arguments.Icon,
                  .IconColor = arguments.IconColor,
                  .Height = 60,
                  .Style = arguments.Style},
                 {"Title", "Sub"});
    if (arguments.OnClick)
        row->node()->add<::Button>()->onClick.add(arguments.OnClick);
    return row;
}
