/*
 * Turns pointer events into taps and keeps the look of a row in line with its state. Each event
 * first asks the press guard, and only if that agrees does a highlight start or end, or the tap go
 * through. Icon and line share one pair of colours, chosen by whether the row is interactable.
 */
#include "bimkit/rows/ui_item.h"

#include "bimkit/kit/ui_helper.h"
#include "platform/tree/Graphics.h"

using namespace ui_corvane;

void ui_item::onPointerDown(const PointerEvent &event)
{
    if (!m_guard.down(this) || !Highlight)
        return;
    // Removes the highlight of an earlier press, so that two don't overlap.
    DestroyHighlight();
    Node *overlay = ui_helper::Load("ui_highlight");
    overlay->setParentNode(node(), 0);
    m_highlight = overlay->component<ui_highlight>();
    m_highlight->SetColor0(highlightColor0);
    m_highlight->SetColor1(highlightColor1);
    m_highlight->PlayAnim(event.position);
}

void ui_item::onPointerUp(const PointerEvent &)
{
    if (m_guard.up())
        DestroyHighlight();
}

void ui_item::onPointerExit(const PointerEvent &)
{
    if (m_guard.leave())
        DestroyHighlight();
}

void ui_item::onPointerClick(const PointerEvent &)
{
    if (m_guard.click())
        tapped();
}

void ui_item::onDisable()
{
    m_guard.giveBack();
    DestroyHighlight();
}

void ui_item::DestroyHighlight()
{
    if (m_highlight)
        m_highlight->DestroySelf();
}

QColor ui_item::colorOf(bool enabled)
{
    return ui_helper::ColorBox[enabled ? "ui_item_EnableColor" : "ui_item_DisableColor"];
}

Node *ui_item::line() const { return IconImg ? IconImg->parentNode()->child("Line") : nullptr; }

void ui_item::SetDestroyLine(bool destroy)
{
    Node *line = this->line();
    // Nothing to do if the line is already as wanted: destroy = true without a line, or destroy =
    // false with one.
    if (!IconImg || destroy == !line)
        return;
    if (destroy)
        return line->destroyNow();
    line = ui_helper::Load("item_label_component/Line");
    // line() finds it by this name, also for the colouring below.
    line->setObjectName("Line");
    line->setParentNode(IconImg->parentNode());
    ChangeLineColor(interactable());
}

void ui_item::ChangeLineColor(bool IsEnable)
{
    if (const Node *line = this->line())
        Graphics::setColor(line, colorOf(IsEnable));
}

void ui_item::Set_IconAttribute(const IconOptions &options)
{
    if (!IconImg)
        return;
    for (const IconOption &option : options) {
        const QColor before = Graphics::color(IconImg);
        option.apply(IconImg);
        // Once set, the flag stays, and Interactable_Switch() leaves the icon's colour alone from
        // then on. An option that doesn't alter the colour doesn't set it.
        IconColorChanged |= Graphics::color(IconImg) != before;
    }
}

void ui_item::Interactable_Switch()
{
    if (IconImg && !IconColorChanged)
        Graphics::setColor(IconImg, colorOf(interactable()));
    if (HeadText)
        HeadText->node()->setOpacity(interactable() ? 1 : 0.5);
    ChangeLineColor(interactable());
}
