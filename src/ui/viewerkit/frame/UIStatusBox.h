#pragma once

#include "ui/viewerkit/page/UIFrame.h"

// The titles in the frame's status bar: that of the page in the middle, and smaller at the left the one a
// step back. They move with the pages.
class UIStatusBox : public Welmar::UI::UIBase {
    Q_OBJECT

public:
    Ref<UIFrame> g_UIMain;

    void LoadStatusWithoutAnim(const QString &StatusTXT,
                               const QString &BackTXT = {}); // in place of all others
    void LoadStatusNewPage(const QString &StatusTXT);

    // A step back, if there is one. The text is for the page before the new one.
    void LoadBack(const QString &BackTXT);
    void LoadBack_WithoutAnim(const QString &BackTXT);

private:
    Node *makeTitle(const QString &text);
    void slide(double from, double to, std::function<void()> done);
    void finishSlide();
    void place(double last) const;

    QList<Node *> m_titles; // from left to right
};
