#include "widgets/fields/UITextRangeInput.h"

#include "scaling/Hippo.h"
#include "tree/Label.h"
#include "widgets/Fill.h"

UITextRangeInput *UITextRangeInput::Load(const Arguments &arguments)
{
    auto *widget = UIBase::Load<UITextRangeInput>();
    const auto set = [widget](const char *name, const QString &text, bool richText,
                              std::optional<TextAnchor> anchor, std::optional<QColor> color) {
        Node *part = widget->node()->child(name);
        Graphics::label(part)->setSupportRichText(richText);
        Fill::text(part, text, anchor, color);
    };
    set("TextLeft", arguments.Left, arguments.SupportRichTextL, arguments.AlignmentLeft, arguments.ColorLeft);
    set("TextRightV1", arguments.RightV1, arguments.SupportRichTextR, arguments.AlignmentRight,
        arguments.ColorRightV1);
    set("TextRightV2", arguments.RightV2, arguments.SupportRichTextR, arguments.AlignmentRight,
        arguments.ColorRightV2);
    addParts(widget, arguments);
    if (const Node *icon = widget->node()->child("IconLeft")) {
        auto *place = icon->componentBelow<Hippo>();
        place->Set({.PosY = place->PosY - 4}); // the first line stands lower than in other rows
    }
    const FieldRow row(widget->node());
    row.input()->node()->setProperty("wholeRow", !arguments.OnClick);
    row.listen(arguments.OnEndEdit, arguments.OnValueChanged);
    return widget;
}

QString UITextRangeInput::RightTXTV1() const { return Graphics::text(node()->child("TextRightV1")); }
void UITextRangeInput::SetRightTXTV1(const QString &text)
{
    Graphics::setText(node()->child("TextRightV1"), text);
}
QString UITextRangeInput::RightTXTV2() const { return Graphics::text(node()->child("TextRightV2")); }
void UITextRangeInput::SetRightTXTV2(const QString &text)
{
    Graphics::setText(node()->child("TextRightV2"), text);
}
