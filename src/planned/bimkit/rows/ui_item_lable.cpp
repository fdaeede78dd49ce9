/*
 * Builds a row of one or two texts with an optional arrow, and can give its place to a selector
 * for a while. SetStyle rebuilds the text nodes and fills them from the stored captions. If
 * selector options are set, a tap leads through tapped to showSelector, which moves the row's
 * content out and the selector in; a click in the selector leads to choose, which reverses this.
 * While m_select is set, the row ignores presses and taps. Apart from this, the icon can jump
 * until SetDotJump ends it.
 */
#include "planned/bimkit/rows/ui_item_lable.h"

#include "bimkit/kit/ui_helper.h"
#include "bimkit/kit/ui_insert_point.h"
#include "core/tools/Debug2.h"
#include "platform/tree/Tweens.h"

#include <QtMath>

using namespace ui_corvane;

static constexpr double textBegin = 70; // beside the icon

ui_fix_text *ui_item_lable::load(const QString &path)
{
    Node *text = ui_helper::Load("item_label_component/" + path);
    text->setParentNode(ContainerRT());
    return text->component<ui_fix_text>();
}

void ui_item_lable::SetStyle(STYLE style)
{
    m_style = style;
    for (const ui_fix_text *text : {HeadText, RightText}) {
        if (text)
            text->node()->destroyNow();
    }
    // The nodes are destroyed, so both pointers are cleared before the new style decides which
    // texts to load; with STYLE::none they stay null.
    HeadText = RightText = nullptr;

    // Relies on the order of STYLE: whatever stands before Right, other than none, begins with a
    // left text. New values must be placed accordingly.
    const bool isLeft = style != STYLE::none && style < STYLE::Right;
    const bool hasTwo = style == STYLE::Left_Right_Arrow || style == STYLE::Left_Right;
    const bool hasArrow =
        style == STYLE::Left_Right_Arrow || style == STYLE::Left_Arrow || style == STYLE::Right_Arrow;
    if (style != STYLE::none)
        HeadText = load(isLeft ? "LeftText" : "RightText");
    if (hasTwo)
        RightText = load("RightText");
    m_arrow.show(ContainerRT(), hasArrow);

    if (HeadText && !hasTwo) { // a single text uses the whole row
        Node *text = HeadText->node();
        text->setAnchorMin({0, text->anchorMin().y()});
        text->setAnchorMax({1, text->anchorMax().y()});
        // The offsets count from the edges of the container. At a width of 400, the text runs from
        // 70 to 355 with an arrow and to 375 without one.
        text->setOffsetMin({textBegin, text->offsetMin().y()});
        text->setOffsetMax({hasArrow ? -45.0 : -25.0, text->offsetMax().y()});
    }
    showHead();
    if (RightText)
        RightText->SetText(m_text);
    // Comes last, when the texts and the arrow of the new style are in place.
    Interactable_Switch();
}

void ui_item_lable::SetArrow(const Arrow::Options &options)
{
    if (!m_arrow.style(options) && !options.isEmpty())
        Debug2::LogWarning(
            "ArrowIMG == null || (Style != STYLE.Left_Arrow && Style != STYLE.Left_Right_Arrow && "
            "Style != STYLE.Right_Arrow)");
}

QString ui_item_lable::text() const { return textShown() ? textShown()->text() : m_text.inLanguage(); }

void ui_item_lable::SetText(const Caption &caption, std::optional<FOCUS> Focus)
{
    // Kept even if no text node exists, so that text() can return it and SetStyle can show it
    // later.
    m_text = caption;
    if (textShown())
        textShown()->SetText(caption, Focus);
}

void ui_item_lable::onPointerDown(const PointerEvent &event)
{
    if (!m_select)
        ui_item_fade::onPointerDown(event);
}

void ui_item_lable::tapped()
{
    if (m_select)
        return;
    // The selector opens first, so that code run by the base for this tap already finds m_select
    // set.
    showSelector(false);
    ui_item_fade::tapped();
}

// Replaces the options for the next selector. IsShow false does not close an open one; it only
// leaves the opening to a later tap.
void ui_item_lable::SetActive_ui_select_type(bool IsShow, const AttributeOptions &Options)
{
    m_selectorOptions = Options;
    if (IsShow)
        showSelector(true);
}

void ui_item_lable::showSelector(bool atOnce)
{
    // Without options there is no selector, and the row behaves like a plain one.
    auto *selector = m_selectorOptions ? ui_helper::Load<ui_select_type>(ui_id + "_ui_select_type") : nullptr;
    if (!selector)
        return;
    using Mode = ui_select_type::SELECT;
    using Option = ui_select_type::Attribute;
    const auto choosing = [this](Mode mode) { return [this, mode](ui_select_type *) { choose(mode); }; };
    selector->SetAttribute(*m_selectorOptions);
    // The row's own listeners come on top of the caller's options: they close the selector after a
    // choice and clear m_select as soon as it begins to fade out.
    selector->SetAttribute({Option::OnClick_XrayBTN(choosing(Mode::Xray)),
                            Option::OnClick_EyeOnBTN(choosing(Mode::EyeOn)),
                            Option::OnClick_EyeOffBTN(choosing(Mode::EyeOff)),
                            Option::OnStart_FadeOut([this](ui_select_type *) { m_select = {}; })});
    ui_insert_point::Insert(selector, node());
    m_select = selector;
    if (atOnce) {
        // AnimTime is zero only while the selector appears, so it stands there at once, and its
        // later fades take their usual time again.
        const float time = std::exchange(selector->AnimTime, 0);
        FadeOut(DIRECTION_FADE::none);
        selector->FadeIn(0, DIRECTION_FADE::none);
        selector->AnimTime = time;
    } else {
        FadeOut(selector->DirectionFadeIn);
        selector->FadeIn();
    }
}

void ui_item_lable::choose(ui_select_type::SELECT mode)
{
    const AttributeOption chosen = ui_select_type::Attribute::Select(mode);
    for (AttributeOption &option : *m_selectorOptions) { // the next selector shows this mode first
        if (option.type == chosen.type)
            option = chosen;
    }
    // Empty if the selector is already on its way out. A second click then still updates the
    // stored mode but starts no second fade.
    if (!m_select)
        return;
    // Read before FadeOut, because the start of that fade clears m_select. The row then comes in
    // with the direction in which the selector leaves.
    const DIRECTION_FADE direction = m_select->DirectionFadeOut;
    m_select->FadeOut();
    FadeIn(0, direction);
}

void ui_item_lable::SetDotJump(bool jumps)
{
    // Setting the same value again does nothing, so a jump in progress is not started twice.
    if (std::exchange(m_dotJump, jumps) == jumps)
        return;
    if (jumps)
        return jump();
    // m_dotJump is already false here, so the done handler of the jump does not start another.
    Tweens::complete(IconImg, "jump"); // end the current jump
    IconImg->setLocalScale({0.8f, 0.8f, 1});
}

void ui_item_lable::onEnable()
{
    // Takes the jumps up again when the row is enabled, unless a jump is still running.
    if (m_dotJump && !Tweens::running(IconImg, "jump"))
        jump();
}

// Repeats a series of three jumps while the row is visible.
void ui_item_lable::jump()
{
    IconImg->setLocalScale({1, 1, 1});
    // The icon's place at the start is the ground for the whole series. The curve ends at height
    // 0, so the next series starts from the same place.
    const QPointF ground = IconImg->anchoredPosition();
    Tweens::run(IconImg, "jump",
                {.seconds = 0.45,
                 .ease = QEasingCurve::Linear,
                 .endless = true,
                 .done =
                     [this] {
                         if (m_dotJump && running())
                             jump();
                     }},
                [icon = IconImg, ground](double way) {
                    // As way goes from 0 to 1, the sine passes three half waves, and abs turns
                    // each into a jump: height 14 at 1/6, 1/2 and 5/6, and 0 at 1/3, 2/3 and 1.
                    // One jump takes 0.15 s.
                    icon->setAnchoredPosition(ground + QPointF(0, 14 * std::abs(std::sin(3 * M_PI * way))));
                });
}
