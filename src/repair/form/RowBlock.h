#pragma once

#include "ui/widgets/pages/TessaroUIPage.h"

// A group of rows below the row `above`. The whole group can be removed and added again.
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
    void line(); // adds a separator

private:
    TessaroUI::UIPage *m_page;
    const Node *m_above;
    QList<Node *> m_rows;
};
