#pragma once

#include "shell/home/Notices.h"
#include "ui/widgets/pages/TessaroUIPage.h"

// The current user's records that can't be sent, in a sheet above any page. Each can be deleted there.
// Closing the sheet changes nothing.
class UIBlockedPanel : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *close MEMBER m_close)
    Q_PROPERTY(Node *list MEMBER m_list)

public:
    static bool IsOpen() { return bool(s_instance); }
    static void Load();
    static void Fill(const QList<Notices::Message> &messages); // updates the open sheet
    static void Destroy();                                     // removes the sheet immediately

private:
    static void close();
    void show(const QList<Notices::Message> &messages);
    static Node *makeRow(const Notices::Message &message);
    static void askToDelete(const Notices::Message &message);

    static inline Ref<UIBlockedPanel> s_instance;

    Node *m_close = nullptr;
    Node *m_list = nullptr;
    TessaroUI::UIPage *m_page = nullptr;
    QStringList m_keys;                  // DB_Notice::UUID2 of the shown messages
    std::map<QString, Ref<Node>> m_rows; // by key; null while they are far from the visible area
};
