/*
 * Shows one metadata object on a card and writes ticks back into it. UpdateData() takes the item
 * and pushes its state through the same setters that a touch or a caller uses, so it has to run
 * before SetIsOn().
 */
#include "facilities/list/UIFacilityCell.h"

#include "core/texts/Translator.h"
#include "platform/tree/Graphics.h"
#include "ui/helpers/ButtonHelper.h"
#include "ui/scaling/Hippo.h"
#include "ui/widgets/display/CellPhoto.h"

void UIFacilityCell::onCreate()
{
    node()->component<ButtonHelper>()->onClick.add([this] {
        // The local copy keeps the item alive during OnClick, even if the callback gives this cell
        // another item.
        if (const auto item = m_item; item && item->OnClick)
            item->OnClick();
    });
    Check->onChange.add([this](bool on) { SetIsOn(on); });
}

void UIFacilityCell::SetIsOn(bool on)
{
    // Set silently, because onChange leads back into this method.
    Check->setOnSilently(on);
    m_item->IsOn = on;
    if (m_item->OnValueChanged)
        m_item->OnValueChanged(on);
}

void UIFacilityCell::SetInteractable(bool interactable)
{
    CG()->setAlpha(interactable ? 1 : 0.2);
    CG()->setBlocksRaycasts(interactable);
}

void UIFacilityCell::UpdateData(const std::any &Data)
{
    // The value must hold exactly this shared pointer type, or any_cast throws.
    m_item = std::any_cast<std::shared_ptr<FacilityCell::Metadata>>(Data);
    const FacilityCell::Metadata &item = *m_item;
    Check->node()->setActive(!item.HideCheck);
    // Without the tick box the title moves left, from 54 to 16.
    TitleTXT->parentNode()->component<Hippo>()->Set({.Left = item.HideCheck ? 16 : 54});
    QR->setActive(item.Title.QR);
    DEL->setActive(item.Title.DEL);
    Graphics::setText(TitleTXT, item.Title.Text);
    const std::array lines{&item.Text0, &item.Text1, &item.Text2, &item.Text3};
    for (size_t i = 0; i < lines.size(); ++i) {
        Graphics::setText(m_rows[i]->child("Label"), Translator::Translate(lines[i]->first));
        Graphics::setText(m_rows[i]->child("Value"), lines[i]->second);
    }
    Avatar->component<CellPhoto>()->Show(item.Avatar.first);
    SetInteractable(item.Interactable);
    // This also calls OnValueChanged, so the callback runs on each filling and not just on a tap.
    SetIsOn(item.IsOn);
}
