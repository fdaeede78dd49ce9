/*
 * Shows a text on a coloured node that can be reused.
 */
#include "ui/widgets/display/UIMSQuickViewItem.h"

#include "platform/tree/Graphics.h"

UIMSQuickViewItem *UIMSQuickViewItem::Load(const QString &Text, std::optional<QColor> Color)
{
    auto *item = UIBase::Load<UIMSQuickViewItem>();
    item->UpdateData(Text, Color);
    return item;
}

// Has to run before the first UpdateData paints over the template's colour, which items without a
// colour get back.
void UIMSQuickViewItem::onCreate() { m_templateColor = Graphics::color(node()); }

void UIMSQuickViewItem::UpdateData(const QString &Text, std::optional<QColor> Color)
{
    Graphics::setText(node()->children().first(), Text);
    Graphics::setColor(node(), Color.value_or(m_templateColor));
}
