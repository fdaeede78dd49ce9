/*
 * Builds a row whose kind of field is chosen on loading, then fills and connects it through
 * FieldRow. An e-mail row also gets a filter and can report after editing whether the text is
 * valid.
 */
#include "ui/widgets/fields/UIInputTextXL.h"

#include "core/EmailFilter.h"

static void checkEmail(InputField *input, const std::function<void(QString, bool)> &OnEmailCheck)
{
    input->setContentType(InputField::EmailAddress);
    input->node()->add<EmailFilter>();
    // The filter stays without a callback; only the report is optional.
    if (!OnEmailCheck)
        return;
    input->onEndEdit.add([OnEmailCheck](const QString &text, InputField::EndReason) {
        OnEmailCheck(text, EmailFilter::IsValidEmail(text));
    });
}

UIInputTextXL *UIInputTextXL::Load(const Arguments &arguments)
{
    auto *widget = UIBase::Load<UIInputTextXL>();
    const FieldRow row(widget->node());
    row.setLabel(arguments.Label, arguments.SupportRichTextLabel);
    // Must come before the calls below, which look up this field.
    row.addField(arguments.Height ? "Line" : "Lines");
    row.setInput(arguments.Input);
    row.listen(arguments.OnEndEdit, arguments.OnValueChanged);
    if (arguments.Height)
        row.setHeight(*arguments.Height);
    if (arguments.EmailCheck)
        checkEmail(row.input(), arguments.OnEmailCheck);
    else if (arguments.contentType)
        row.input()->setContentType(*arguments.contentType);
    return widget;
}
