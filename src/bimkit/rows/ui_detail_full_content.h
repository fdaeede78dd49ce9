/*
 * Wraps one text object in a block that has a background colour of its own. Text and text colour
 * are forwarded to that object, while the background belongs to the block's node.
 */
#pragma once

#include "bimkit/kit/ui_nest.h"

namespace ui_corvane {

// A block with a long text.
class ui_detail_full_content : public ui_nest {
    Q_OBJECT
    Q_PROPERTY(ui_corvane::ui_fix_text *text MEMBER m_text)

public:
    QString text() const { return m_text->text(); }
    // Without a Focus, the empty optional is passed on, which leaves the choice to the text
    // object.
    void SetText(const Caption &caption, std::optional<FOCUS> Focus = {}) { m_text->SetText(caption, Focus); }
    void SetBackgroundColor(const QColor &color);
    void SetTextColor(const QColor &color) { m_text->SetColor(color); }

    struct Attribute : ui_nest::Attribute {
        using Content = ui_detail_full_content;
        using Focus = std::optional<FOCUS>;
        static AttributeOption ColorBackground(const QColor &color)
        {
            return {160, &Content::SetBackgroundColor, color};
        }
        static AttributeOption ColorText(const QColor &color) { return {161, &Content::SetTextColor, color}; }
        static AttributeOption text(const QString &text, Focus Focus = {})
        {
            return {162, &Content::SetText, Caption(text), Focus};
        }
        static AttributeOption text(Words word, Focus Focus = {})
        {
            return {163, &Content::SetText, Caption(word), Focus};
        }
    };

private:
    // Comes from the property; reading or changing the text needs it to be set.
    ui_fix_text *m_text = nullptr;
};

} // namespace ui_corvane
