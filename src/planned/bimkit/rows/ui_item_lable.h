#pragma once

#include "planned/bimkit/rows/Arrow.h"
#include "planned/bimkit/rows/ui_item_fade.h"
#include "planned/bimkit/rows/ui_select_type.h"

namespace ui_corvane {

// The kit's general row. Depending on its style it has a head text, a second text and an arrow. A selector
// for the display mode can slide in over it.
class ui_item_lable : public ui_item_fade {
    Q_OBJECT

public:
    enum class STYLE { none, Left_Right_Arrow, Left_Right, Left_Arrow, Left, Right, Right_Arrow };

    STYLE Style() const { return m_style; }
    void SetStyle(STYLE style);
    void SetArrow(const Arrow::Options &options);

    // In styles with one text, this is also the head text.
    QString text() const;
    void SetText(const Caption &caption, std::optional<FOCUS> Focus = {});

    // Shows the selector immediately, or prepares it for the next tap.
    void SetActive_ui_select_type(bool IsShow, const AttributeOptions &Options);
    ui_select_type *select() const { return m_select.get(); } // null if it isn't shown

    bool DotJump() const { return m_dotJump; }
    void SetDotJump(bool jump); // animates the icon to draw attention

    struct Attribute : ui_item_fade::Attribute {
        using Focus = std::optional<FOCUS>;
        static AttributeOption text(const QString &text, Focus Focus = {})
        {
            return {26, &ui_item_lable::SetText, Caption(text), Focus};
        }
        static AttributeOption text(Words word, Focus Focus = {})
        {
            return {27, &ui_item_lable::SetText, Caption(word), Focus};
        }
        static AttributeOption Style(STYLE style) { return {28, &ui_item_lable::SetStyle, style}; }
        static AttributeOption SetArrow(const Arrow::Options &Options)
        {
            return {29, &ui_item_lable::SetArrow, Options};
        }
        static AttributeOption SetActive_ui_select_type(bool IsShow, const AttributeOptions &Options)
        {
            return {30, &ui_item_lable::SetActive_ui_select_type, IsShow, Options};
        }
        static AttributeOption DotJump(bool jump) { return {31, &ui_item_lable::SetDotJump, jump}; }
    };

    void onPointerDown(const PointerEvent &event) override;

protected:
    void onEnable() override;
    void tapped() override;

private:
    ui_fix_text *load(const QString &path);
    ui_fix_text *textShown() const { return RightText ? RightText : HeadText; }
    void showSelector(bool atOnce);
    void choose(ui_select_type::SELECT mode);
    void jump();

    STYLE m_style = STYLE::none;
    Arrow m_arrow;
    Caption m_text;
    ui_fix_text *RightText = nullptr;
    Ref<ui_select_type> m_select;
    std::optional<AttributeOptions> m_selectorOptions; // options of the selector that the next tap shows
    bool m_dotJump = false;
};

} // namespace ui_corvane
