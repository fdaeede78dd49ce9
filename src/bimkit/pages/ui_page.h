/*
 * Offers a scrolling page whose title lives in a separate head that can be replaced. SetStyle has
 * to come before the title, which needs a head to go to, and another style discards the title set
 * earlier. The options call the same setters, so this order holds for them too.
 */
#pragma once

#include "bimkit/pages/ui_page_group_action.h"
#include "bimkit/pages/ui_page_head.h"
#include "platform/tree/Node.h"

// Only pointers to it are passed here, so the full type isn't needed.
class ScrollView;

namespace ui_corvane {

// A page of a side panel: scrolling widgets, with a head in some styles.
class ui_page : public ui_page_group_action {
    Q_OBJECT
    Q_PROPERTY(int headHeight MEMBER HeadHeight)

public:
    enum class STYLE { none, style0, style1 };

    STYLE Style() const { return m_style; }
    void SetStyle(STYLE style); // creates a new head without a text
    ui_page_head *HeadTitle() const { return m_head.get(); }
    QString ui_Headtext() const override;
    void SetHead(const Caption &caption) override; // no effect without a head

    void StopMovement();
    ScrollView *Scroll() const;

    struct Attribute : ui_page_group_action::Attribute {
        static AttributeOption Style(STYLE style) { return {62, &ui_page::SetStyle, style}; }
        static AttributeOption ui_Headtext(const QString &text)
        {
            return {63, &ui_page::SetHead, Caption(text)};
        }
        static AttributeOption ui_Headtext(Words word) { return {64, &ui_page::SetHead, Caption(word)}; }
        static AttributeOption Spacing(float spacing)
        {
            // The setter is a member of the base class, so in<ui_page> names the page's class.
            return {65, in<ui_page>(&ui_page_group_action::SetSpacing), spacing};
        }
        static AttributeOption Padding(int Left, int Right, int Top, int Bottom)
        {
            return {66, in<ui_page>(&ui_page_group_action::SetPadding), Left, Right, Top, Bottom};
        }
    };

protected:
    // Looked up by name at each call. The template must have it, as the callers don't check for
    // null.
    Node *BodyRT() const { return node()->child("Body"); }

private:
    // Null until SetStyle has made a head.
    Ref<ui_page_head> m_head;
    STYLE m_style = STYLE::none;
    // Read by SetStyle alone, so a new value shows when a style is set again.
    int HeadHeight = 80;
};

} // namespace ui_corvane
