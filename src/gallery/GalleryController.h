#pragma once

#include "tree/Node.h"

// Lists the widget classes; a tap opens the page of one.
class GalleryController : public Component {
    Q_OBJECT
    Q_PROPERTY(Node *back MEMBER m_back)
    Q_PROPERTY(Node *title MEMBER m_title)
    Q_PROPERTY(Node *list MEMBER m_list)
    Q_PROPERTY(Node *page MEMBER m_page)

protected:
    void onCreate() override;

private:
    void open(const QString &name);
    void close();

    Node *m_back = nullptr;
    Node *m_title = nullptr;
    Node *m_list = nullptr; // of the names
    Node *m_page = nullptr; // the content of the one that is open
};
