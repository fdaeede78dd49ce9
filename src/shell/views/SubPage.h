#pragma once

#include "ui/widgets/pages/TessaroUIPage.h"
#include "ui/widgets/rows/UITextText.h"

// A view above the shown page that fills its region: one page with rows, from top to bottom.
//
//     SubPage page("[[派工單內容]]");
//     page.rule();
//     page.value("[[建立時間]]", time);
class SubPage {
public:
    // Below a head that says what the view is about, if there is one. `OnBack` runs once it was left.
    explicit SubPage(const QString &Title, const std::function<void()> &OnBack = {})
        : SubPage(Title, nullptr, OnBack)
    {}
    SubPage(const QString &Title, const TessaroUI::UIBase *Head, const std::function<void()> &OnBack = {});
    explicit SubPage(TessaroUI::UIPage *page) : m_page(page) {} // to add to one that is there

    TessaroUI::UIPage *page() const { return m_page; }

    template<class Widget> Widget *add(Widget *widget)
    {
        m_page->AddChild(widget);
        return widget;
    }
    void heading(const QString &text); // of a section, translated here
    void rule();                       // opens or closes a section
    void line();                       // between two rows of it
    void space();                      // between two sections
    void gap();                        // the end of a section, and the begin of the next one

    UITextText *value(const QString &label, const QString &text, bool richText = false)
    {
        return add(Value(label, text, richText));
    }
    static UITextText *Value(const QString &label, const QString &text,
                             bool richText = false); // the label is translated

    // Several rows, with lines between them. Null ones are left out.
    using Rows = QList<const TessaroUI::UIBase *>;
    void rows(const Rows &rows);
    void values(const QList<std::pair<QString, QString>> &values);

private:
    TessaroUI::UIPage *m_page;
};
