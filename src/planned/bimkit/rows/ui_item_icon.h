/*
 * Declares a row with two optional parts: an arrow bound to the style, and a caption placed on the
 * icon. SetStyle decides whether the arrow exists, so it goes before SetArrow, which can only
 * change an existing one. The caption does not depend on the style and is switched by
 * EnableIconText.
 */
#pragma once

#include "planned/bimkit/rows/Arrow.h"
#include "planned/bimkit/rows/ui_item_fade.h"

namespace ui_corvane {

// A row whose icon may have a short caption, and which may end in an arrow.
class ui_item_icon : public ui_item_fade {
    Q_OBJECT

public:
    enum class STYLE { icon_Ltext, icon_Ltext_arrow };

    STYLE Style() const { return m_style; }
    void SetStyle(STYLE style);
    void SetArrow(const Arrow::Options &options);
    void EnableIconText(bool flag, const Caption &caption = {}, std::optional<FOCUS> Focus = {});

    struct Attribute : ui_item_fade::Attribute {
        using Focus = std::optional<FOCUS>;
        // A text and a Words value both become a Caption, so one setter handles both overloads.
        static AttributeOption EnableIconText(bool flag, const QString &text, Focus Focus = {})
        {
            return {115, &ui_item_icon::EnableIconText, flag, Caption(text), Focus};
        }
        static AttributeOption EnableIconText(bool flag, Words word, Focus Focus = {})
        {
            return {116, &ui_item_icon::EnableIconText, flag, Caption(word), Focus};
        }
        static AttributeOption Style(STYLE style) { return {117, &ui_item_icon::SetStyle, style}; }
        static AttributeOption SetArrow(const Arrow::Options &Options)
        {
            return {118, &ui_item_icon::SetArrow, Options};
        }
    };

private:
    // Agrees with m_arrow, which starts without a node: this style has no arrow.
    STYLE m_style = STYLE::icon_Ltext;
    Arrow m_arrow;
    Ref<Node> m_caption;
};

} // namespace ui_corvane
