#include "widgets/fields/UIInputTextXL.h"

UIInputTextXL *UIInputTextXL::Load(const Arguments &arguments)
{
    auto *widget = UIBase::Load<UIInputTextXL>();
    const FieldRow row(widget->node());
    row.setLabel(arguments.Label, arguments.SupportRichTextLabel);
    row.addField(arguments.Height ? "Line" : "Lines");
    row.setInput(arguments.Input);
    row.listen(arguments.OnEndEdit, arguments.OnValueChanged);
    if (arguments.Height)
        row.setHeight(*arguments.Height);
    if (arguments.contentType)
        row.input()->setContentType(*arguments.contentType);
    return widget;
}
