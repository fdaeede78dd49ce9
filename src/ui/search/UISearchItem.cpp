/*
 * Creates chips that show an option and report when it is switched.
 */
#include "ui/search/UISearchItem.h"

#include "platform/tree/Graphics.h"

UISearchItem *UISearchItem::Load(const QString &Text, bool IsOn, std::function<void(bool)> OnValueChanged)
{
    auto *chip = UIBase::Load<UISearchItem>();
    chip->SetText(Text);
    // The state is set before the callback is added, so that loading a chip does not report a
    // change.
    chip->SetIsOn(IsOn);
    chip->node()->component<Toggle>()->onChange.add(std::move(OnValueChanged));
    return chip;
}

void UISearchItem::SetText(const QString &Text) { Graphics::setText(node(), Text); }
