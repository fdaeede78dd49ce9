/*
 * Builds a selectable row from its template, fills in text, icon, state, group and colour from the
 * arguments, and passes taps on once the row has started.
 */
#include "ui/viewerkit/UIItemToggle.h"

#include "platform/input/Button.h"
#include "ui/notifications/UIUtility.h"
#include "ui/scaling/Fill.h"
#include "ui/scaling/Hippo.h"

UIItemToggle *UIItemToggle::Load(const Arguments &arguments)
{
    auto *row = UIUtility::Load<UIItemToggle>();
    Node *text = row->node()->child("Text");
    // A null ID is stored as an empty string.
    row->ID = arguments.ID.isNull() ? "" : arguments.ID;
    Fill::text(text, arguments.Text, arguments.Alignment, arguments.TextColor);
    if (arguments.Icon) {
        Node *icon = Templates::load("UI/UIItemToggle/Icon");
        icon->setParentNode(row->node(), 0);
        Fill::icon(icon, arguments.Icon, arguments.IconColor);
        text->component<Hippo>()->Set({.Left = 36, .Right = 36});
    }
    // The state is set before the row is handed its group below.
    row->SetIsOn(arguments.IsOn);
    row->SetUIToggleGroup(arguments.Group);
    if (arguments.BackgroundColor)
        Graphics::setColor(row->node(), *arguments.BackgroundColor);
    row->node()->setRaycastTarget(arguments.Interatable);
    return row;
}

void UIItemToggle::onStart()
{
    node()->component<Button>()->onClick.add([this] { tap(); });
}
