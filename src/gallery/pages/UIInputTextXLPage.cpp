/*
 * Shows the labelled input in its variants: a single line of height 30, a field that grows, number
 * fields and e-mail fields. The handlers at the top are shared and report to the gallery which
 * event came with which text. Lines separate fields that stand under one caption.
 */
#include "gallery/frame/Exhibit.h"
#include "gallery/frame/Text.h"
#include "ui/widgets/display/UILine.h"
#include "ui/widgets/fields/UIInputTextXL.h"

EXHIBIT(UIInputTextXL)
{
    // The reason tells how the editing ended, so it is reported along with the text.
    const auto ended = [](const QString &text, InputField::EndReason reason) {
        Exhibit::told("OnEndEdit", text, reason);
    };
    const auto changed = [](const QString &text) { Exhibit::told("OnValueChanged", text); };
    // The text suffix binds to the title alone, so the red star is joined on as markup, and
    // SupportRichTextLabel is needed for it to show as a colour.
    page.add("Height 30", UIInputTextXL::Load({.Label = "<color=#ff0000>*</color>" + "修繕標題"_text,
                                               .Input = "B2 揚水泵浦運轉異音",
                                               .SupportRichTextLabel = true,
                                               .Height = 30,
                                               .OnEndEdit = ended,
                                               .OnValueChanged = changed}));
    page.add(UILine::Load());
    page.add(UIInputTextXL::Load({.Label = "聯絡人"_text, .Height = 30, .OnEndEdit = ended}));
    page.add("grows with its text",
             UIInputTextXL::Load({.Label = "提報說明"_text, .OnEndEdit = ended, .OnValueChanged = changed}));
    page.add(UILine::Load());
    // No Height is given, as for the field above, so the five lines of input can set it.
    page.add(
        UIInputTextXL::Load({.Label = "狀況地點"_text,
                             .Input = "棟別:A棟\n樓層:B2\n區域:機房\n梯:東梯\n位置:揚水泵浦間 1 號基座"}));
    // The integer type suits 12, while the next field needs the decimal type for its 1.5.
    page.add("numbers", UIInputTextXL::Load({.Label = "盤點量"_text,
                                             .Input = "12",
                                             .Height = 30,
                                             .OnValueChanged = changed,
                                             .contentType = InputField::IntegerNumber}));
    page.add(UILine::Load());
    page.add(UIInputTextXL::Load({.Label = "處理天數"_text,
                                  .Input = "1.5",
                                  .Height = 30,
                                  .OnValueChanged = changed,
                                  .contentType = InputField::DecimalNumber}));
    // Gets the text together with the verdict, so a failed check is reported just like a passed
    // one.
    const auto checked = [](const QString &text, bool valid) { Exhibit::told("OnEmailCheck", text, valid); };
    page.add("EmailCheck", UIInputTextXL::Load({.Label = "電子信箱"_text,
                                                .Input = "works@example.com",
                                                .Height = 30,
                                                .EmailCheck = true,
                                                .OnEmailCheck = checked}));
    page.add(UILine::Load());
    // This address differs from the one above only in lacking the ending after the domain, so the
    // two verdicts can be compared.
    page.add(UIInputTextXL::Load({.Label = "電子信箱"_text,
                                  .Input = "works@example",
                                  .Height = 30,
                                  .EmailCheck = true,
                                  .OnEmailCheck = checked}));
}
