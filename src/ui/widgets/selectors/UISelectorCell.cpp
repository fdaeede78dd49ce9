#include "ui/widgets/selectors/UISelectorCell.h"

#include "platform/tree/Graphics.h"
#include "ui/scaling/Cat.h"

UISelectorCell *UISelectorCell::Load(const std::shared_ptr<Data> &D)
{
    auto *cell = UIBase::Load<UISelectorCell>();
    Graphics::setText(cell->TXT, D->Text);
    cell->Check->onChange.add([D](bool on) {
        D->IsOn = on;
        if (D->OnValueChanged)
            D->OnValueChanged(on);
    });
    cell->Check->setOn(D->IsOn);
    if (!D->EnableCheck) {
        std::exchange(cell->Check, nullptr)->node()->setActive(false);
        cell->node()->component<Cat>()->Set({.PaddingLeft = 30});
    }
    auto *button = cell->node()->component<Button>();
    button->setEnabled(bool(D->OnClick));
    if (D->OnClick)
        button->onClick.add(D->OnClick);
    return cell;
}
