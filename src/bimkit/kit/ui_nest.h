/*
 * Gives widgets a title and the options that set it. The head options end in SetStyledHead, with
 * either a plain text or a word that can be translated. The caption is held here and not just in
 * the label, so the title can be read and set while HeadText is null.
 */
#pragma once

#include "bimkit/kit/StyleOptions.h"
#include "bimkit/kit/ui_bim.h"
#include "bimkit/kit/ui_fix_text.h"

namespace ui_corvane {

// A widget with a head text.
class ui_nest : public ui_bim {
    Q_OBJECT
    Q_PROPERTY(ui_corvane::ui_fix_text *head MEMBER HeadText)

public:
    using TextOptions = QList<TextOption>;

    QString ui_Headtext() const override { return m_head.inLanguage(); }
    void SetHeadtext(const QString &text) override { SetHead(text); }
    // Changes the caption alone: focus and styles given earlier stay stored, and showHead applies
    // them again.
    virtual void SetHead(const Caption &caption);
    void SetStyledHead(const Caption &caption, std::optional<FOCUS> focus, const TextOptions &styles);
    void SetSupportRichText(bool Support);

    struct Attribute : ui_bim::Attribute {
        static AttributeOption interactable(bool on) { return {16, &ui_nest::setInteractable, on}; }
        static AttributeOption isVisible(bool show) { return {17, &ui_nest::setIsVisible, show}; }
        static AttributeOption ui_Headtext(const QString &text, const TextOptions &styles = {})
        {
            // The empty optional clears a focus stored earlier; showHead then leaves the label's
            // own focus untouched.
            return {18, &ui_nest::SetStyledHead, Caption(text), std::optional<FOCUS>(), styles};
        }
        static AttributeOption ui_Headtext(const QString &text, FOCUS Focus, const TextOptions &styles = {})
        {
            return {18, &ui_nest::SetStyledHead, Caption(text), std::optional(Focus), styles};
        }
        static AttributeOption ui_Headtext(Words word, const TextOptions &styles = {})
        {
            return {19, &ui_nest::SetStyledHead, Caption(word), std::optional<FOCUS>(), styles};
        }
        static AttributeOption ui_Headtext(Words word, FOCUS Focus, const TextOptions &styles = {})
        {
            return {19, &ui_nest::SetStyledHead, Caption(word), std::optional(Focus), styles};
        }
        static AttributeOption SupportRichText(bool on) { return {20, &ui_nest::SetSupportRichText, on}; }
    };

protected:
    void showHead(); // with its styles; to be called after HeadText was replaced

    ui_fix_text *HeadText = nullptr; // may be null

private:
    // SetInteractable is inherited, so a pointer to it would have a base class's type. This
    // wrapper is a member of ui_nest itself, and the nested Attribute may use it although it is
    // private.
    void setInteractable(bool on) { SetInteractable(on); }
    void setIsVisible(bool show) { SetIsVisible(show); }

    Caption m_head;
    // Empty means that no focus was given. That differs from FOCUS::none, which turns the cutting
    // off.
    std::optional<FOCUS> m_headFocus;
    TextOptions m_headStyles;
};

} // namespace ui_corvane
