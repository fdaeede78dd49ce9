/*
 * Builds a menu row with a label, an input box and an optional second text at the right. The box
 * and its placeholder come with the template, while the second text is added only if it isn't
 * empty.
 */
#include "ui/viewerkit/UIItemInputField.h"

#include "platform/tree/Graphics.h"
#include "platform/tree/Templates.h"

UIItemInputField *UIItemInputField::Load_InputField(const Arguments &arguments)
{
    auto *row = Templates::load<UIItemInputField>("UI/UIItemBase/UIItemInputField");
    row->fill("Text", {arguments.Text, arguments.Alignment, arguments.TextColor, arguments.SupportRichText});
    // No alignment is passed, so Look's default MiddleLeft applies and an icon moves the label to
    // 40, whatever its own alignment.
    row->setLook({arguments.MainColor, arguments.Icon, arguments.IconColor, arguments.Height, arguments.ID},
                 {"Text"});
    Node *box = row->node()->child("Input");
    if (!arguments.TextR.isEmpty()) {
        row->addPart("TextR");
        row->fill("TextR",
                  {arguments.TextR, TextAnchor::MiddleRight, arguments.TextColor, arguments.SupportRichText});
        // The box now ends at 78% of the width, which leaves the remaining 22% to the text at the
        // right.
        box->setAnchorMax({0.78, box->anchorMax().y()});
    }
    row->SetPlaceholder(arguments.Placeholder);
    InputField *input = row->input();
    input->setContentType(arguments.ContentType);
    input->setText(arguments.InputText);
    if (arguments.InputTextColor)
        input->setTextColor(*arguments.InputTextColor);
    if (arguments.OnEndEdit)
        input->onEndEdit.add(
            [OnEndEdit = arguments.OnEndEdit](const QString &text, auto) { OnEndEdit(text); });
    row->SetInteractable(arguments.Interactable);
    return row;
}

QString UIItemInputField::Placeholder() const
{
    return Graphics::text(node()->child("Input")->child("Placeholder"));
}

void UIItemInputField::SetPlaceholder(const QString &text)
{
    Graphics::setText(node()->child("Input")->child("Placeholder"), text);
}
