/*
 * Shows three toggles of one group in a column, with 快速顯示 on at the start. The column's layout is
 * set up before the toggles are hung into it.
 */
#include "gallery/frame/Exhibit.h"
#include "platform/rect/HorizontalLayoutGroup.h"
#include "platform/rect/VerticalLayoutGroup.h"
#include "ui/widgets/buttons/TessaroUIToggle.h"

using TessaroUI::UIToggle;
using TessaroUI::UIToggleGroup;

EXHIBIT(UIToggle)
{
    Node *menu = page.darkGround("one of three", 144);
    // Removed before the vertical group is added, as two layout groups on one node would both
    // place its children.
    menu->component<HorizontalLayoutGroup>()->remove();
    auto *column = menu->add<VerticalLayoutGroup>();
    column->setControlWidth(true);
    column->setExpandWidth(true);
    column->setPaddingLeft(60);
    column->setPaddingRight(60);
    column->setPaddingTop(30);
    auto *group = UIToggleGroup::Load();
    group->node()->setParentNode(menu);
    // name is turned into a QString for the comparison, because == between two char pointers
    // compares addresses and not texts.
    for (const char *name : {"最小顯示", "快速顯示", "高品質顯示"}) {
        UIToggle::Load({.Text = name,
                        .IsOn = QString(name) == "快速顯示",
                        .ToggleGroup = group,
                        .OnSelected = [name] { Exhibit::told("OnSelected", name); }})
            ->node()
            ->setParentNode(menu);
    }
}
