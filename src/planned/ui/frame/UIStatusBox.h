#pragma once

#include "planned/ui/page/UIFrame.h"

// The titles in the frame's status bar: that of the current page in the middle, and that of the previous page
// smaller at the left. They move with the pages.
class UIStatusBox : public Welmar::UI::UIBase {
    Q_OBJECT

public:
    Ref<UIFrame> g_UIMain;

    void LoadStatusWithoutAnim(const QString &StatusTXT, const QString &BackTXT = {}); // replaces all titles
    void LoadStatusNewPage(const QString &StatusTXT);

    // Returns to the previous title, if there is one. `BackTXT` is the title of the page before that.
    void LoadBack(const QString &BackTXT);
    void LoadBack_WithoutAnim(const QString &BackTXT);

private:
    Node *makeTitle(const QString &text);
    void slide(double from, double to, std::function<void()> done);
    void finishSlide();
    void place(double last) const;

    QList<Node *> m_titles; // from left to right
};
