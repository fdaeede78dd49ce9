#pragma once

#include "platform/tree/Node.h"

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
    void open(const QString &name);

    Node *m_back = nullptr;
    Node *m_title = nullptr;
    Node *m_body = nullptr;
};
