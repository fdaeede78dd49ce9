/*
 * Gives rows their label, tap action, icons and arrow, mostly through a short-lived TextRow around
 * the row's node. addParts adds icons before the arrow, because TextRow places the arrow by
 * looking for an icon.
 */
#include "ui/widgets/rows/DropdownRow.h"

#include "platform/tree/Graphics.h"
#include "platform/tree/Tweens.h"
#include "ui/widgets/rows/TextRow.h"

Node *DropdownRow::label() const { return TextRow(node()).left(); }

QString DropdownRow::LeftTXT() const { return Graphics::text(label()); }
void DropdownRow::SetLeftTXT(const QString &text) { Graphics::setText(label(), text); }

void DropdownRow::AddOnClick(std::function<void()> Action)
{
    // The button comes with the first action, so BTN() stays null until then. Later actions share
    // it.
    Button *button = BTN() ? BTN() : node()->add<Button>();
    button->onClick.add(std::move(Action));
}

void DropdownRow::SetOpenDropdown(bool open)
{
    m_openDropdown = open;
    // Rows without an arrow still remember the state.
    if (m_dropdown)
        Tweens::turn(m_dropdown.get(), open ? 180 : 0, {.seconds = 0.2});
}

void DropdownRow::addIcons(const Sprite &right, const std::optional<std::pair<Sprite, QColor>> &left) const
{
    if (right)
        TextRow(node()).addIcon(right);
    if (left)
        TextRow(node()).addIconLeft(left->first, left->second);
}

void DropdownRow::addDropdown() { m_dropdown = TextRow(node()).addDropdown(); }
