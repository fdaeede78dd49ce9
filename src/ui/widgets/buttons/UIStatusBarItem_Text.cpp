/*
 * Builds a text button for a header and passes its taps to OnClick, which is looked up at each tap
 * and may be empty. The label must be the first child.
 */
#include "ui/widgets/buttons/UIStatusBarItem_Text.h"

#include "platform/graphics/Label.h"
#include "ui/scaling/Fill.h"

UIStatusBarItem_Text *UIStatusBarItem_Text::Load(const Arguments &arguments)
{
    auto *item = UIBase::Load<UIStatusBarItem_Text>();
    Node *text = item->node()->children().first();
    Fill::text(text, arguments.Text, arguments.Alignment, arguments.Color);
    if (arguments.FontStyle) {
        QFont font = Graphics::label(text)->font();
        // The styles work as bits: BoldAndItalic is 3, so 3 & 1 and 3 & 2 are both set, while
        // Normal is 0 and clears both.
        font.setBold(int(*arguments.FontStyle) & int(FontStyle::Bold));
        font.setItalic(int(*arguments.FontStyle) & int(FontStyle::Italic));
        Graphics::label(text)->setFont(font);
    }
    item->OnClick = arguments.OnClick;
    item->SetIsActive(arguments.IsActive);
    item->SetInteractable(arguments.Interactable);
    item->SetIsVisible(arguments.IsVisible);
    return item;
}

void UIStatusBarItem_Text::onCreate()
{
    BTN()->onClick.add([this] {
        if (OnClick)
            OnClick(this);
    });
}
