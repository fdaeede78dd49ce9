#pragma once

#include "ui/widgets/pages/TessaroUIPage.h"

// Lists the widget classes. A tap opens the page of a class.
class GalleryController : public Component {
    Q_OBJECT
    Q_PROPERTY(Node *back MEMBER m_back)
    Q_PROPERTY(Node *title MEMBER m_title)
    Q_PROPERTY(Node *body MEMBER m_body)

public:
    static void Enter();         // registers all types that the pages need
    static inline QString First; // the page to open at the start; empty for the list

protected:
    void onStart() override;

private:
    void list();
    TessaroUI::UIPage *makeNames();
    void open(const QString &name);
    void show(TessaroUI::UIPage *page, const QString &title);

    Node *m_back = nullptr;
    Node *m_title = nullptr;
    Node *m_body = nullptr;
    TessaroUI::UIPage *m_names = nullptr; // null until the list is opened
    TessaroUI::UIPage *m_shown = nullptr;
};
