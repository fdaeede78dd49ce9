/*
 * Builds a row with label and value: chooses the layout by the alignment of the value, fills in
 * the texts, then adds the shared parts and the marks. The value can be read and replaced later
 * through TextRow, which finds it from the node.
 */
#include "ui/widgets/rows/UITextTextXL.h"

#include "platform/tree/Graphics.h"
#include "ui/widgets/rows/TextRow.h"

UITextTextXL *UITextTextXL::Load(const Arguments &arguments)
{
    // An optional without a value is unequal to MiddleRight, so a row without an alignment gets
    // the default layout.
    const bool valueFirst = arguments.AlignmentRight == TextAnchor::MiddleRight;
    auto *row = UIBase::Load<UITextTextXL>(valueFirst ? "ValueFirst" : "");
    const TextRow parts(row->node());
    parts.setTexts(
        {arguments.Left, arguments.SupportRichTextL, arguments.AlignmentLeft, arguments.ColorLeft},
        {arguments.Right, arguments.SupportRichTextR, arguments.AlignmentRight, arguments.ColorRight});
    addParts(row, arguments);
    parts.addMarks(arguments.QR, arguments.DEL);
    return row;
}

QString UITextTextXL::RightTXT() const { return Graphics::text(TextRow(node()).right()); }
void UITextTextXL::SetRightTXT(const QString &text) { Graphics::setText(TextRow(node()).right(), text); }
