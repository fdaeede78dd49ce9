#include "shell/views/SubPage.h"

#include "core/texts/Translator.h"
#include "shell/views/SubView.h"
#include "ui/widgets/display/UILabel.h"
#include "ui/widgets/display/UILine.h"
#include "ui/widgets/display/UISpace.h"

SubPage::SubPage(const QString &Title, const TessaroUI::UIBase *Head, const std::function<void()> &OnBack)
    : m_page(TessaroUI::UIPage::Load())
{
    SubView::open({.Title = Title, .Content = m_page, .Head = Head, .OnBack = OnBack});
}

void SubPage::heading(const QString &text)
{
    add(UILabel::Load({.Text = Translator::Translate(text)}));
    rule();
}

void SubPage::rule() { add(UILine::Load({.FullSize = true})); }
void SubPage::line() { add(UILine::Load()); }
void SubPage::space() { add(UISpace::Load()); }

void SubPage::gap()
{
    rule();
    space();
    rule();
}

UITextText *SubPage::value(const QString &label, const QString &text, bool richText)
{
    return add(UITextText::Load(
        {.Left = Translator::Translate(label), .Right = text, .SupportRichTextR = richText}));
}
