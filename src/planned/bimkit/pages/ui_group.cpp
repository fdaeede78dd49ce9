#include "planned/bimkit/pages/ui_group.h"

#include "planned/bimkit/rows/ui_select_type.h"
#include "platform/rect/VerticalLayoutGroup.h"
#include "platform/tree/Graphics.h"

using namespace ui_corvane;

QList<ui_bim *> ui_group::L_Childs() const { return living(m_childs); }

QList<ui_bim *> ui_group::text() const
{
    QList<ui_bim *> widgets;
    for (const Node *child : ViewPortTransform->children()) {
        if (auto *widget = child->component<ui_bim>())
            widgets << widget;
    }
    return widgets;
}

bool ui_group::AddChild(ui_bim *child)
{
    const bool isSelector = dynamic_cast<ui_select_type *>(child);
    if (!ui_page_group_action::AddChild(child))
        return false;
    if (isSelector)
        return true;
    m_childs << child;
    if (autoFix)
        VLG()->setPaddingBottom(roomBelow);
    return true;
}

bool ui_group::DestroyChild(const QString &ui_id)
{
    const bool destroyed = ui_page_group_action::DestroyChild(ui_id);
    m_childs.removeIf([](const auto &child) { return !child; });
    if (autoFix && ViewPortTransform->children().isEmpty())
        VLG()->setPaddingBottom(0);
    return destroyed;
}

void ui_group::SetLayoutGroup(int Left, int Right, int Top, int Bottom, float Spacing)
{
    autoFix = false;
    SetPadding(Left, Right, Top, Bottom);
    SetSpacing(Spacing);
}

QColor ui_group::BackgroundColor() const { return Graphics::color(node()); }
void ui_group::SetBackgroundColor(const QColor &color) { Graphics::setColor(node(), color); }
