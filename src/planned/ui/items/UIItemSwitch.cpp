#include "planned/ui/items/UIItemSwitch.h"

#include "platform/tree/Templates.h"

UIItemSwitch *UIItemSwitch::Load_Switch(const Arguments &arguments)
{
    auto *row = Templates::load<UIItemSwitch>("UI/UIItemBase/UIItemSwitch");
    row->fill("Text", {arguments.Text, TextAnchor::MiddleLeft, arguments.TextColor});
    row->setLook({.MainColor = arguments.MainColor,
                  .Icon = arguments.Icon,
                  .IconColor = arguments.IconColor,
                  .Height = arguments.PreferredHeight,
                  .ID = arguments.ID},
                 {"Text"});
    row->SetIsOn(arguments.IsOn);
    row->m_Switch()->OnChanged = arguments.OnChanged;
    return row;
}
