/*
 * Builds a row with a label, a number field and a text on each side of it. The three texts are set
 * in the same way, addParts takes the same arguments, and FieldRow then connects the field. Later
 * changes of the side texts go straight to their nodes.
 */
#include "ui/widgets/fields/UITextRangeInput.h"

#include "platform/graphics/Label.h"
#include "ui/scaling/Fill.h"
#include "ui/scaling/Hippo.h"

UITextRangeInput *UITextRangeInput::Load(const Arguments &arguments)
{
    auto *widget = UIBase::Load<UITextRangeInput>();
    const auto set = [](Node *part, const QString &text, bool richText, std::optional<TextAnchor> anchor,
                        std::optional<QColor> color) {
        Graphics::label(part)->setSupportRichText(richText);
        Fill::text(part, text, anchor, color);
    };
    set(widget->label(), arguments.Left, arguments.SupportRichTextL, arguments.AlignmentLeft,
        arguments.ColorLeft);
    set(widget->bound("TextRightV1"), arguments.RightV1, arguments.SupportRichTextR, arguments.AlignmentRight,
        arguments.ColorRightV1);
    set(widget->bound("TextRightV2"), arguments.RightV2, arguments.SupportRichTextR, arguments.AlignmentRight,
        arguments.ColorRightV2);
    addParts(widget, arguments);
    // The left icon is optional, so its node can be missing.
    if (const Node *icon = widget->node()->child("IconLeft")) {
        auto *place = icon->componentBelow<Hippo>();
        // The shift is relative to the present place: a PosY of 10 becomes 6, and a second run
        // would make it 2.
        place->Set({.PosY = place->PosY - 4}); // the first line is lower than in other rows
    }
    const FieldRow row(widget->node());
    row.input()->node()->setProperty("wholeRow", !arguments.OnClick);
    row.input()->setContentType(InputField::LooseNumber);
    // Listeners come last, so that the set-up above cannot call them.
    row.listen(arguments.OnEndEdit, arguments.OnValueChanged);
    return widget;
}

QString UITextRangeInput::RightTXTV1() const { return Graphics::text(bound("TextRightV1")); }
void UITextRangeInput::SetRightTXTV1(const QString &text) { Graphics::setText(bound("TextRightV1"), text); }
QString UITextRangeInput::RightTXTV2() const { return Graphics::text(bound("TextRightV2")); }
void UITextRangeInput::SetRightTXTV2(const QString &text) { Graphics::setText(bound("TextRightV2"), text); }
