#include "facilities/list/UIFacilityCell.h"

#include "core/texts/Translator.h"
#include "platform/tree/Graphics.h"
#include "ui/helpers/ButtonHelper.h"
#include "ui/scaling/Dinosaur.h"
#include "ui/scaling/Extensions.h"
#include "ui/scaling/Hippo.h"
#include "ui/scaling/IOSDevices.h"
#include "ui/widgets/display/CellPhoto.h"
#include "ui/widgets/rows/LabelColumn.h"

void UIFacilityCell::onCreate()
{
    node()->component<ButtonHelper>()->onClick.add([this] {
        if (const auto item = m_item; item && item->OnClick)
            item->OnClick();
    });
    Check->onChange.add([this](bool on) { SetIsOn(on); });
    if (!LabelColumn::isNarrow()) { // all grows together
        const float photo = 104 * float(IOSDevices::PPIScale()) / 100;
        Avatar->component<Hippo>()->Set({.Width = photo});
        m_rows.first()->parentNode()->component<Hippo>()->Set({.Left = 30 + photo});
        for (const Node *row : m_rows)
            row->child("Label")->component<Dinosaur>()->Global_FixScale = true;
    }
}

// Labels are shown in full and at one size where there is room beside them.
void UIFacilityCell::alignValues() const
{
    double widest = double(Extensions::ToPixel(58.f, true, {}, false));
    for (const Node *row : m_rows)
        widest = std::max(widest, LabelColumn::widest(row->child("Label"), '\n'));
    const float points = Extensions::ToPoint(float(widest));
    const float gap = 10 * float(IOSDevices::PPIScale()) / 100;
    for (const Node *row : m_rows) {
        row->child("Label")->component<Hippo>()->Set({.Width = points, .FixScale = false});
        row->child("Value")->component<Hippo>()->Set({.Left = points + gap, .FixScale = false});
    }
}

void UIFacilityCell::SetIsOn(bool on)
{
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
    m_item = std::any_cast<std::shared_ptr<FacilityCell::Metadata>>(Data);
    const FacilityCell::Metadata &item = *m_item;
    Check->node()->setActive(!item.HideCheck);
    TitleTXT->parentNode()->component<Hippo>()->Set({.Left = item.HideCheck ? 16 : 54});
    QR->setActive(item.Title.QR);
    DEL->setActive(item.Title.DEL);
    Graphics::setText(TitleTXT, item.Title.Text);
    const std::array lines{&item.Text0, &item.Text1, &item.Text2, &item.Text3};
    bool renamed = false;
    for (size_t i = 0; i < lines.size(); ++i) {
        const Node *label = m_rows[i]->child("Label");
        const QString name = Translator::Translate(lines[i]->first);
        renamed |= name != Graphics::text(label);
        Graphics::setText(label, name);
        Graphics::setText(m_rows[i]->child("Value"), lines[i]->second);
    }
    if (renamed && !LabelColumn::isNarrow())
        alignValues();
    Avatar->component<CellPhoto>()->Show(item.Avatar.first);
    SetInteractable(item.Interactable);
    SetIsOn(item.IsOn);
}
