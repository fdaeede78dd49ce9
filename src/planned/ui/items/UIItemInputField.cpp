#include "planned/ui/items/UIItemInputField.h"

#include "platform/tree/Templates.h"
#include "ui/scaling/Fill.h"
#include "ui/scaling/Hippo.h"
#include "ui/scaling/RowHeight.h"

UIItemInputField *UIItemInputField::Load_InputField(const Arguments &arguments)
{
    const QString kind = arguments.LineType == SingleLine ? "Field" : "Lines";
    auto *row = Templates::load<UIItemInputField>("UI/UIItemBase/UIItemInput" + kind);
    row->fill("Text", {arguments.Text, arguments.Alignment, arguments.TextColor, arguments.SupportRichText});
    row->setLook({.MainColor = arguments.MainColor,
                  .Icon = arguments.Icon,
                  .IconColor = arguments.IconColor,
                  .ID = arguments.ID,
                  .Alignment = arguments.Alignment},
                 {"Text"});
    if (arguments.Height)
        row->setHeight(*arguments.Height);
    Node *box = row->node()->child("Input");
    if (!arguments.TextR.isEmpty()) {
        row->addPart("TextR");
        row->fill("TextR",
                  {arguments.TextR, TextAnchor::MiddleRight, arguments.TextColor, arguments.SupportRichText});
        box->setAnchorMax({0.78, box->anchorMax().y()});
    }
    InputField *input = row->input();
    if (arguments.LineType == MultiLineSubmit)
        input->endWithEnter();
    input->setAlignment(arguments.AlignmentInputField);
    Fill::text(box->child("Placeholder"), arguments.Placeholder, arguments.AlignmentInputField);
    input->setContentType(arguments.ContentType);
    input->setText(arguments.InputText);
    if (arguments.InputTextColor)
        input->setTextColor(*arguments.InputTextColor);
    row->m_onEndEdit = arguments.OnEndEdit;
    input->onEndEdit.add([row](const QString &, auto) { row->OnEndEdit(); });
    row->SetInteractable(arguments.Interactable);
    return row;
}

void UIItemInputField::OnEndEdit()
{
    if (m_onEndEdit)
        m_onEndEdit(InputText());
}

void UIItemInputField::setHeight(float points)
{
    if (auto *lines = node()->component<RowHeight>())
        lines->Least = points;
    else
        node()->component<Hippo>()->Set({.Height = points});
}

QString UIItemInputField::Placeholder() const
{
    return Graphics::text(node()->child("Input")->child("Placeholder"));
}

void UIItemInputField::SetPlaceholder(const QString &text)
{
    Graphics::setText(node()->child("Input")->child("Placeholder"), text);
}
