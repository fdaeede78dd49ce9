/*
 * Creates the chip for a component and, if a callback is given, lets its button ask for
 * confirmation, call the callback and destroy the chip.
 */
#include "repair/equipment/UIComponent.h"

#include "core/texts/Translator.h"
#include "platform/input/Button.h"
#include "platform/tree/Graphics.h"
#include "ui/widgets/TessaroUIDialog.h"

UIComponent *UIComponent::Load(const QString &Text, const std::function<void()> &OnClick_DeleteBTN)
{
    auto *chip = UIBase::Load<UIComponent>();
    Graphics::setText(chip->TXT, Text);
    const auto drop = [=, chip = Ref(chip)] {
        // The chip may be gone before the user confirms; then the callback isn't called.
        if (!chip)
            return;
        OnClick_DeleteBTN();
        chip->node()->destroy();
    };
    const auto ask = [=] {
        TessaroUI::UIDialog::askToDelete(Translator::Translate("[[刪除附屬構件]]"),
                                         Translator::Translate("[[附屬構件]]: ") + Text, drop);
    };
    if (OnClick_DeleteBTN)
        chip->Delete->component<Button>()->onClick.add(ask);
    return chip;
}
