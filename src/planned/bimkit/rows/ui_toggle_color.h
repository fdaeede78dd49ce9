/*
 * Declares a selectable row with a coloured dot and a text. The base class keeps the state and
 * calls PlayAnim when it is set; the colours live here and can change independently of it.
 */
#pragma once

#include "planned/bimkit/rows/ui_toggle.h"

namespace ui_corvane {

// Shows the selection by the colour and size of a dot, and has a text beside it.
class ui_toggle_color : public ui_toggle {
    Q_OBJECT
    Q_PROPERTY(Node *circle MEMBER CircleRT)
    Q_PROPERTY(ui_corvane::ui_fix_text *right MEMBER RightText)

public:
    // Starts selected. This sets the flag without calling PlayAnim.
    ui_toggle_color() : ui_toggle(true) {}

    QString text() const { return RightText->text(); }
    // Needs RightText to be set, as does the getter.
    void SetText(const QString &text) { RightText->SetText(text); }
    void SetSelectColor(const QColor &color);
    void SetDeselectColor(const QColor &color);

    struct Attribute : ui_toggle::Attribute {
        using Toggle = ui_toggle_color;
        static AttributeOption IsSelect(bool select)
        {
            // SetIsSelect is declared in ui_toggle, so in<Toggle> makes this an option of the
            // derived class.
            return {107, in<Toggle>(&ui_toggle::SetIsSelect), select};
        }
        static AttributeOption SelectColor(const QColor &color)
        {
            return {108, &Toggle::SetSelectColor, color};
        }
        static AttributeOption DeselectColor(const QColor &color)
        {
            return {109, &Toggle::SetDeselectColor, color};
        }
        static AttributeOption text(const QString &text) { return {110, &Toggle::SetText, text}; }
    };

protected:
    void PlayAnim() override;

private:
    // Sets the colour alone, so the colour setters leave the size as it is.
    void paint();

    Node *CircleRT = nullptr;
    ui_fix_text *RightText = nullptr;
    QColor m_selectColor{255, 0, 0};
    QColor m_deselectColor{204, 204, 204};
};

} // namespace ui_corvane
