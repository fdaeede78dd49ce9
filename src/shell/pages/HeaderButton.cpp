/*
 * Builds icon and text buttons for the header of the current region. Both functions create the
 * item and pass it to put(), which connects the action and swaps the item in under its key. The
 * header is that of the region that is current during the call.
 */
#include "shell/pages/HeaderButton.h"

#include "core/VYAB.h"
#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "shell/pages/PageBase.h"

template<class Item> static Item *put(const QString &Key, const std::function<void()> &OnClick, Item *item)
{
    // The item outlives this call, so it keeps copies of the key and the action.
    item->OnClick = [=](auto) {
        Debug2::Log(Key);
        OnClick();
    };
    UIStatusButtonGroup *header = PageBase::Target().StatusGroup;
    header->RemoveButtons({Key});
    header->AddChild(Key, item);
    return item;
}

UIStatusBarItem_Icon *HeaderButton::AddIcon(const QString &Key, const QString &Icon,
                                            const std::function<void()> &OnClick)
{
    return put(Key, OnClick, UIStatusBarItem_Icon::Load({.Sprite = VYAB::Icon(Icon)}));
}

UIStatusBarItem_Text *HeaderButton::AddText(const QString &Key, const QString &Text,
                                            const std::function<void()> &OnClick, bool Interactable)
{
    return put(Key, OnClick,
               UIStatusBarItem_Text::Load({.Text = Translator::Translate(Text),
                                           .FontStyle = UIStatusBarItem_Text::FontStyle::Bold,
                                           .Interactable = Interactable}));
}
