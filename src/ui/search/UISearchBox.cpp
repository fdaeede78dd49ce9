/*
 * Creates a search box with its keyword and placeholder already filled in.
 */
#include "ui/search/UISearchBox.h"

#include "platform/tree/Graphics.h"

UISearchBox *UISearchBox::Load(const QString &Text, const QString &Placeholder)
{
    auto *box = UIBase::Load<UISearchBox>();
    box->SetTextInput(Text);
    Graphics::setText(box->m_placeholder, Placeholder);
    return box;
}
