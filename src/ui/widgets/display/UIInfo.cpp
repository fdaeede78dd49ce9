/*
 * Fills eight text nodes of a template through one list. The index is the Line value, so the
 * template has to list its nodes in that order.
 */
#include "ui/widgets/display/UIInfo.h"

#include "platform/tree/Graphics.h"

UIInfo *UIInfo::Load(const Arguments &arguments)
{
    auto *info = UIBase::Load<UIInfo>();
    info->SetText(L1, arguments.TextL1);
    info->SetText(L2, arguments.TextL2);
    info->SetText(L3, arguments.TextL3);
    info->SetText(L4, arguments.TextL4);
    info->SetText(R1, arguments.TextR1);
    info->SetTextR2(arguments.TextR2);
    info->SetText(R3, arguments.TextR3);
    info->SetText(R4, arguments.TextR4);
    return info;
}

QString UIInfo::Text(Line line) const { return Graphics::text(m_texts[line]); }
void UIInfo::SetText(Line line, const QString &text) { Graphics::setText(m_texts[line], text); }

// Both marks are set on each call, so a value without them hides those of the previous value.
void UIInfo::SetTextR2(const Marked &value)
{
    QR->setActive(value.QR);
    DEL->setActive(value.DEL);
    SetText(R2, value.Text);
}
