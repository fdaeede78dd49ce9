#include "ui/widgets/rows/UITextText.h"

#include "ui/widgets/rows/TextRow.h"

UITextText *UITextText::Load(const Arguments &arguments)
{
    auto *row = UIBase::Load<UITextText>();
    const TextRow parts(row->node());
    parts.setTexts(
        {arguments.Left, arguments.SupportRichTextL, arguments.AlignmentLeft, arguments.ColorLeft},
        {arguments.Right, arguments.SupportRichTextR, arguments.AlignmentRight, arguments.ColorRight});
    if (arguments.Icon)
        parts.addIcon(arguments.Icon);
    if (arguments.OnClick)
        row->node()->add<Button>()->onClick.add(arguments.OnClick);
    if (arguments.Left.isEmpty())
        parts.left()->destroyNow();
    return row;
}
