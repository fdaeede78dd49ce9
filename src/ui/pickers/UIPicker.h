#pragma once

#include "ui/widgets/TessaroUIBase.h"

class Wheel;

// Lets the user choose an entry of a list. Only one picker can be open; it is above everything else.
class UIPicker : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *backdrop MEMBER m_backdrop)
    Q_PROPERTY(Node *container MEMBER m_container)
    Q_PROPERTY(Node *box MEMBER m_box)
    Q_PROPERTY(Node *searchBox MEMBER m_searchBox)
    Q_PROPERTY(Node *wheel MEMBER m_wheelNode)
    Q_PROPERTY(Node *cancel MEMBER m_cancel)
    Q_PROPERTY(Node *done MEMBER m_done)

public:
    // Called whenever the picker closes, with the selected entry and its index. `changed` is false after a
    // cancel and if the entry is the initial one.
    using Answer = std::function<void(bool changed, const QString &text, int index)>;

    // Null while another picker is open.
    static UIPicker *Open(const QStringList &List, int Focus = 0, const Answer &Callback = {},
                          bool useSearch = false);

    // For a new choice: confirming the first entry also counts as a change.
    static void OpenNew(const QStringList &List, const Answer &Callback);

    void Cancel() { close(false); } // as the user does it

protected:
    void onCreate() override;
    void onRectChange() override { fit(); }

private:
    Wheel *wheel() const;
    void fit();
    void rise();
    void close(bool done);

    static inline Ref<UIPicker> s_instance;

    QStringList m_list;
    int m_opening = 0;
    Answer m_callback;
    bool m_closed = false;

    Node *m_backdrop = nullptr;
    Node *m_container = nullptr; // the area above the on-screen keyboard
    Node *m_box = nullptr;
    Node *m_searchBox = nullptr;
    Node *m_wheelNode = nullptr;
    Node *m_cancel = nullptr;
    Node *m_done = nullptr;
};
