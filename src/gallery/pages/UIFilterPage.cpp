/*
 * Opens the filter strip with a chosen number of switches, a slider and an input field. Three
 * buttons show it short, overlong and restyled, and the short one also opens with the page.
 */
#include "planned/ui/UIFilter.h"

#include "gallery/frame/Exhibit.h"
#include "gallery/frame/Text.h"
#include "planned/ui/UISlider.h"
#include "planned/ui/items/UIItemInputField.h"
#include "planned/ui/items/UIItemSwitch.h"
#include "ui/widgets/buttons/TessaroUIButton.h"

using TessaroUI::UIButton;
using UIPemblo::UIFilter;

static void open(int rows, UIFilter::Arguments arguments = {})
{
    auto *floor = UIItemInputField::Load_InputField({.Text = "樓層"_text, .Placeholder = "1F"});
    // Both handlers are overwritten here, so a caller can set texts and colours but not its own
    // clicks.
    arguments.OnClick_LeftBTN = [] { Exhibit::told("OnClick_LeftBTN"); };
    // The field is created before the strip so that this handler can capture it, and its input is
    // read at the click, not now.
    arguments.OnClick_RightBTN = [floor] { Exhibit::told("OnClick_RightBTN", floor->GetInput()); };
    UIFilter *strip = UIFilter::Load(arguments);
    // Load can return null, in which case there is no strip to fill.
    if (!strip)
        return;
    for (int row = 1; row <= rows; ++row)
        strip->AddChild(UIItemSwitch::Load_Switch({.Text = "區域"_text + ' ' + QString::number(row)}));
    strip->AddChild(UISlider::Load(0, 10, 5));
    strip->AddChild(floor, 0);
}

EXHIBIT(UIFilter)
{
    const auto add = [&page](const char *caption, const std::function<void()> &show) {
        page.add(caption, UIButton::Load({.Text = "篩選"_text, .OnClick = show}));
    };
    add("a few widgets", [] { open(3); });
    add("more than the screen holds", [] { open(30); });
    add("texts, colours, the right button not Interactable", [] {
        open(1, {.LeftText = "清空"_text,
                 .RightText = "完成"_text,
                 .LeftColor = ColorRainbow::Color("badge"),
                 .InteractableRightBTN = false});
    });
    open(3);
}
