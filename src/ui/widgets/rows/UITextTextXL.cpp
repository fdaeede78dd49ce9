#include "widgets/rows/UITextTextXL.h"

#include "time/Tweens.h"
#include "tree/Graphics.h"
#include "widgets/rows/TextRow.h"

UITextTextXL *UITextTextXL::Load(const Arguments &arguments)
{
    auto *row = UIBase::Load<UITextTextXL>();
    const TextRow parts(row->node());
    parts.setTexts(
        {arguments.Left, arguments.SupportRichTextL, arguments.AlignmentLeft, arguments.ColorLeft},
        {arguments.Right, arguments.SupportRichTextR, arguments.AlignmentRight, arguments.ColorRight});
    if (arguments.Icon)
        parts.addIcon(arguments.Icon);
    if (arguments.IconLeft)
        parts.addIconLeft(arguments.IconLeft->first, arguments.IconLeft->second);
    if (arguments.OnClick)
        row->node()->add<Button>()->onClick.add([row, OnClick = arguments.OnClick] { OnClick(row); });
    if (arguments.ShowDropdown)
        row->m_dropdown = parts.addDropdown();
    parts.addMarks(arguments.QR, arguments.DEL);
    row->TagItem = arguments.tagItem;
    return row;
}

QString UITextTextXL::LeftTXT() const { return Graphics::text(TextRow(node()).left()); }
void UITextTextXL::SetLeftTXT(const QString &text) { Graphics::setText(TextRow(node()).left(), text); }
QString UITextTextXL::RightTXT() const { return Graphics::text(TextRow(node()).right()); }
void UITextTextXL::SetRightTXT(const QString &text) { Graphics::setText(TextRow(node()).right(), text); }

void UITextTextXL::SetOpenDropdown(bool open)
{
    m_openDropdown = open;
    if (m_dropdown)
        Tweens::turn(m_dropdown.get(), open ? 180 : 0, {.seconds = 0.2});
}
