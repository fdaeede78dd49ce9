/*
 * Keeps a row of icons in the order of adding and places them by offsets from one end. Adding an
 * icon or choosing a style runs SetStyle, which pins each icon to the chosen end and finishes in
 * Requeue; a new spacing needs only Requeue.
 */
#include "bimkit/panel/ui_panel_bottom.h"

#include "bimkit/kit/ui_insert_point.h"
#include "bimkit/panel/ui_icon_base.h"
#include "core/tools/Debug2.h"

using namespace ui_corvane;

static QString nameOf(ui_panel_bottom::ICON_NAME icon)
{
    // The enumerator's number is the index here, so the order must follow ICON_NAME: Mag is 2 and
    // gives "Mag".
    static const QStringList names{"Wifi", "Gyro", "Mag", "Pos", "Download", "Loading", "UploadMail"};
    return names.at(int(icon));
}

QList<ui_icon_base *> ui_panel_bottom::Icons() const { return living(m_icons); }

bool ui_panel_bottom::AddChild(ui_icon_base *Child)
{
    // A failed insertion leaves m_icons as it was. After a successful one, SetStyle gives the
    // newcomer the current edge and a place in the row.
    if (!ui_insert_point::Insert(Child, node()))
        return false;
    m_icons << Child;
    SetStyle(m_style);
    return true;
}

bool ui_panel_bottom::DestroyChild(const QString &ui_id)
{
    for (ui_icon_base *icon : Icons()) {
        if (icon->ui_id != ui_id)
            continue;
        // The loop runs over the separate list that Icons() returned, so removing from m_icons
        // does not disturb it.
        m_icons.removeOne(icon);
        icon->DestroySelf(true);
        return true;
    }
    Debug2::LogWarningFormat("找不到ui_id={0}", {ui_id});
    return false;
}

void ui_panel_bottom::DestroyAllContentChild()
{
    for (ui_icon_base *icon : Icons())
        icon->DestroyImmediateSelf(true);
    m_icons.clear();
}

void ui_panel_bottom::SetIconEnable(ICON_NAME Name, bool IsEnable)
{
    for (ui_icon_base *icon : Icons()) {
        // The name is matched as a part of the node's name, so one call can switch several icons.
        if (icon->node()->objectName().contains(nameOf(Name)))
            icon->SetIconEnabled(IsEnable);
    }
}

void ui_panel_bottom::SetIconsEnable(bool IsEnable)
{
    for (ui_icon_base *icon : Icons())
        icon->SetIconEnabled(IsEnable);
}

void ui_panel_bottom::SetStyle(STYLE style)
{
    m_style = style;
    // The x of 0 or 1 selects the left or right end, and 0.5 is the middle of the other axis.
    const QPointF edge(style == STYLE::AlignedLeft ? 0 : 1, 0.5);
    for (const ui_icon_base *icon : Icons()) {
        // The absolute value drops the sign of the former side: an icon at 40 goes to -40 when the
        // style becomes AlignedRight.
        const QPointF place(direction() * std::abs(icon->node()->anchoredPosition().x()), 0);
        icon->node()->setRectangle(edge, edge, edge, place, icon->node()->sizeDelta());
    }
    Requeue();
}

void ui_panel_bottom::SetSpacing(float spacing)
{
    m_spacing = spacing;
    Requeue();
}

int ui_panel_bottom::Height() const { return int(node()->offsetMax().y()); }
void ui_panel_bottom::SetHeight(int height)
{
    node()->setOffsetMax({node()->offsetMax().x(), double(height)});
}

void ui_panel_bottom::Requeue()
{
    const QList<ui_icon_base *> icons = Icons();
    const Node *before = nullptr; // the nearest visible icon
    for (const ui_icon_base *icon : icons) {
        Node *node = icon->node();
        if (before) {
            // With a spacing of 10, a first icon 50 wide sits at 5 and the next at 5 + 60 = 65, or
            // at -5 and -65 when aligned right.
            const double step = before->sizeDelta().x() + double(m_spacing);
            node->setAnchoredPosition({before->anchoredPosition().x() + direction() * step, 0});
        } else if (icon == icons.constFirst()) {
            // Only the first icon gets this half spacing. A later one with no visible icon before
            // it is not moved.
            node->setAnchoredPosition({direction() * double(m_spacing) / 2, 0});
        }
        // A hidden icon gets a position but does not advance the row, so its successor takes the
        // same position.
        if (icon->isVisible())
            before = node;
    }
}

void ui_panel_bottom::SetAttribute(const AttributeOptions &Options)
{
    AttributeOptions own = Options;
    // Inside this method staticMetaObject is the one of ui_panel_bottom, so options owned by base
    // or derived classes are both dropped.
    own.removeIf([](const AttributeOption &option) { return option.owner != &staticMetaObject; });
    ui_bim::SetAttribute(own);
}
