/*
 * A clickable tab whose text lies on the node itself and whose plate is a separate node. Its side
 * and direction live in the node's rectangle, so there is no field for the style.
 * SetOriginPosition and FadeOut act at once, and FadeIn slides.
 */
#pragma once

#include "bimkit/kit/I_ui_origin_position.h"
#include "bimkit/kit/ui_bim.h"
#include "bimkit/kit/ui_fix_text.h"
#include "platform/time/Event.h"

namespace ui_corvane {

// A small tab with a text at the edge of a panel.
class ui_little_text : public ui_bim, public I_ui_origin_position {
    Q_OBJECT
    Q_PROPERTY(Node *plate MEMBER ImgRT)

public:
#ifndef Q_MOC_RUN // moc can't read Chinese names
    // Chinese or English, at the left or right edge.
    enum class STYLE { 中文靠左, 中文靠右, 英文靠左, 英文靠右 };
#endif

    Event<> OnClick;
    void RemoveAllListeners() override { OnClick.clear(); }

    QString text() const { return label()->text(); }
    void SetText(const Caption &caption) { label()->SetText(caption); }
    // Worked out from the anchors and pivot that SetStyle has written.
    STYLE Style() const;
    // Also moves the tab to its shown place, so set the position of a hidden tab afterwards.
    void SetStyle(STYLE style);

    void SetOriginPosition(ORIGIN_POSITION position) override;
    // OnComplete runs at the end of the slide, before interaction is enabled again.
    void FadeIn(const std::function<void()> &OnComplete = {}) override;
    // Ends a running slide and hides the tab without an animation.
    void FadeOut() override;

    struct Attribute : ui_bim::Attribute {
        using Text = ui_little_text;
        static AttributeOption IgnoreParentGroups(bool on)
        {
            return {92, in<Text>(&I_ui_origin_position::SetIgnoreParentGroups), on};
        }
        static AttributeOption interactable(bool on) { return {93, in<Text>(&ui_bim::SetInteractable), on}; }
        static AttributeOption isVisible(bool show) { return {94, in<Text>(&ui_bim::SetIsVisible), show}; }
        static AttributeOption origin_position(ORIGIN_POSITION position)
        {
            return {95, &Text::SetOriginPosition, position};
        }
        static AttributeOption text(const QString &text) { return {96, &Text::SetText, Caption(text)}; }
        static AttributeOption text(Words word) { return {97, &Text::SetText, Caption(word)}; }
        static AttributeOption OnClick(const std::function<void()> &Action)
        {
            return {98, &Text::OnClick, Action};
        }
        static AttributeOption Style(STYLE style) { return {99, &Text::SetStyle, style}; }
    };

protected:
    void onCreate() override;
    CanvasGroup *CG() const override { return myCanvasGroup(); }

private:
    ui_fix_text *label() const;
    double outward() const; // 1 to the right of the panel, -1 to its left

    // Filled through the plate property; onCreate already needs it for the click.
    Node *ImgRT = nullptr;
};

} // namespace ui_corvane
