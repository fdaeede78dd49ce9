#pragma once

#include "ui/widgets/pages/TessaroUIPage.h"
#include "ui/widgets/rows/UITextText.h"

// A view with a column of rows, which fills the region above the current page.
//
//     SubPage page("[[派工單內容]]");
//     page.rule();
//     page.value("[[建立時間]]", time);
class SubPage {
public:
    // `Head` is an optional widget at the top. `OnBack` is called after the view was closed.
    explicit SubPage(const QString &Title, const std::function<void()> &OnBack = {})
        : SubPage(Title, nullptr, OnBack)
    {}
    SubPage(const QString &Title, const TessaroUI::UIBase *Head, const std::function<void()> &OnBack = {});
    explicit SubPage(TessaroUI::UIPage *page) : m_page(page) {} // adds rows to an existing page

    TessaroUI::UIPage *page() const { return m_page; }

    template<class Widget> Widget *add(Widget *widget)
    {
        m_page->AddChild(widget);
        return widget;
    }
    void heading(const QString &text); // heading of a section; translates its text
    void rule();                       // separator at the beginning and end of a section
    void line();                       // separator between rows
    void space();                      // space between sections
    void gap();                        // ends a section and begins the next one

    UITextText *value(const QString &label, const QString &text, bool richText = false)
    {
        return add(Value(label, text, richText));
    }
    // Translates the label.
    static UITextText *Value(const QString &label, const QString &text, bool richText = false);

    // Adds several rows with separators. Skips null.
    using Rows = QList<const TessaroUI::UIBase *>;
    void rows(const Rows &rows);
    void values(const QList<std::pair<QString, QString>> &values);

private:
    TessaroUI::UIPage *m_page;
};
