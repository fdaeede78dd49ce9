#pragma once

#include "bimkit/kit/AttributeOption.h"
#include "bimkit/kit/Caption.h"
#include "ui/scaling/Base.h"

#include <QColor>

#include <optional>

namespace ui_corvane {

// A text of the kit. Its font size is in points and scaled by the user's text size. It can be translated, and
// can end in "…" if it doesn't fit.
class ui_fix_text : public Base {
    Q_OBJECT
    Q_PROPERTY(int fontSize MEMBER m_fontSize)

public:
    enum class FOCUS { none, Width, Height, Both };

    QString text() const; // the complete text, also if it is cut on the screen
    void SetText(const Caption &caption);
    void SetText(const Caption &caption, std::optional<FOCUS> focus);
    void SwitchLanguage();

    FOCUS Focus() const { return m_focus; }
    void SetFocus(FOCUS focus);
    QColor color() const;
    void SetColor(const QColor &color);
    void SetFontSize(int points);

    struct Attribute {
        static AttributeOption color(const QColor &color) { return {173, &ui_fix_text::SetColor, color}; }
        static AttributeOption Focus(FOCUS focus) { return {175, &ui_fix_text::SetFocus, focus}; }
        static AttributeOption text(const QString &text)
        {
            return {176, qOverload<const Caption &>(&ui_fix_text::SetText), Caption(text)};
        }
    };
    void SetAttribute(const AttributeOptions &Options);

    void Redraw() override;
    bool IsText() const override { return true; }

private:
    Caption m_caption;
    FOCUS m_focus = FOCUS::none;
    int m_fontSize = 15;
};

using FOCUS = ui_fix_text::FOCUS;

} // namespace ui_corvane
