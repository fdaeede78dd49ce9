#pragma once

#include "ui/widgets/pages/TessaroUIPage.h"

// Rows of a form that change as a whole. They stand below another row.
class RowBlock {
public:
    RowBlock(TessaroUI::UIPage *page, const TessaroUI::UIBase *above) : m_page(page), m_above(above->node())
    {}

    void clear();
    template<class Widget> Widget *add(Widget *widget)
    {
        const Node *last = m_rows.isEmpty() ? m_above : m_rows.last();
        m_page->AddChild(widget->node(), last->siblingIndex() + 1);
        m_rows.append(widget->node());
        return widget;
    }
    void line(); // between two of them

private:
    TessaroUI::UIPage *m_page;
    const Node *m_above;
    QList<Node *> m_rows;
};
