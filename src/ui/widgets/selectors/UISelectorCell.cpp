/*
 * Creates a cell for one part and keeps its box and the shared data in step. Ticks by the user
 * arrive through the listener, which runs the callbacks, while SetIsOn changes both without them.
 */
#include "ui/widgets/selectors/UISelectorCell.h"

#include "platform/tree/Graphics.h"
#include "ui/scaling/Cat.h"

UISelectorCell *UISelectorCell::Load(const std::shared_ptr<Data> &D, const std::function<void()> &OnChanged)
{
    auto *cell = UIBase::Load<UISelectorCell>();
    cell->m_data = D;
    Graphics::setText(cell->TXT, D->Text);
    cell->Check->onChange.add([D, OnChanged](bool on) {
        D->IsOn = on;
        if (OnChanged)
            OnChanged();
        if (D->OnValueChanged)
            D->OnValueChanged(on);
    });
    // Follows the listener, so that a part that starts as on reports this.
    cell->Check->setOn(D->IsOn);
    if (!D->EnableCheck) {
        // The null pointer marks a cell without a box: IsOn then returns false and SetIsOn does
        // nothing. The lines above still need the box.
        std::exchange(cell->Check, nullptr)->node()->setActive(false);
        cell->node()->component<Cat>()->Set({.PaddingLeft = 30});
    }
    auto *button = cell->node()->component<Button>();
    button->setEnabled(bool(D->OnClick));
    cell->node()->child("Arrow")->setActive(bool(D->OnClick));
    if (D->OnClick)
        button->onClick.add(D->OnClick);
    return cell;
}

void UISelectorCell::SetIsOn(bool on)
{
    if (!Check)
        return;
    // The silent change bypasses the listener, which would otherwise store the value.
    m_data->IsOn = on;
    Check->setOnSilently(on);
}
