/*
 * Sets up a field through FieldRow and writes the text beside it directly. The template has to
 * contain the field already, because addField is not called.
 */
#include "ui/widgets/fields/UIInputTextLRXL.h"

#include "platform/tree/Graphics.h"

UIInputTextLRXL *UIInputTextLRXL::Load(const Arguments &arguments)
{
    auto *widget = UIBase::Load<UIInputTextLRXL>();
    const FieldRow row(widget->node());
    row.setLabel(arguments.Label, arguments.SupportRichTextLabel);
    Graphics::setText(widget->node()->child("TXT"), arguments.Right);
    row.setInput(arguments.Input);
    row.listen(arguments.OnEndEdit, {});
    if (arguments.Height)
        row.setHeight(*arguments.Height);
    return widget;
}
