/*
 * Puts rows and separators into a page one below the other. The constructor with a title loads the
 * page and opens it at once through SubView, so rows are added to a view that is already open. The
 * other methods end in add, except Value, which only creates a row.
 */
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

UITextText *SubPage::Value(const QString &label, const QString &text, bool richText)
{
    return UITextText::Load(
        {.Left = Translator::Translate(label), .Right = text, .SupportRichTextR = richText});
}

void SubPage::rows(const Rows &rows)
{
    bool isFirst = true;
    for (const auto *row : rows) {
        if (!row)
            continue;
        // Puts the line before a row rather than after it, so none trails at the end. Two rows
        // with a null between them get one line.
        if (!std::exchange(isFirst, false))
            line();
        add(row);
    }
}

void SubPage::values(const QList<std::pair<QString, QString>> &values)
{
    Rows shown;
    // Only the label is translated; the text is shown as given.
    for (const auto &[label, text] : values)
        shown.append(Value(label, text));
    rows(shown);
}
