/*
 * Builds a row from its arguments: texts first, then an icon and a button where asked for. Without
 * an action there is no button, so BTN() returns null.
 */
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
    if (arguments.OnClick || arguments.OnClick2) {
        // Both actions share one button; the second also receives the row.
        Event<> &click = row->node()->add<Button>()->onClick;
        if (arguments.OnClick)
            click.add(arguments.OnClick);
        if (arguments.OnClick2)
            click.add([row, OnClick2 = arguments.OnClick2] { OnClick2(row); });
    }
    // Comes last, because setTexts writes to the label even if its text is empty.
    if (arguments.Left.isEmpty())
        parts.left()->destroyNow();
    return row;
}
