#pragma once

#include "platform/input/Button.h"
#include "ui/widgets/TessaroUIBase.h"

namespace TessaroUI {

// A question or a notice above everything else. Either button closes it.
class UIDialog : public UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *room MEMBER m_room)
    Q_PROPERTY(Node *title MEMBER Title)
    Q_PROPERTY(Node *content MEMBER Content)
    Q_PROPERTY(Node *cancel MEMBER m_cancel)
    Q_PROPERTY(Node *ok MEMBER m_ok)

public:
    // Texts with the app's tags. OKModeOnly: one button, for a notice.
    static UIDialog *Load(const QString &Title, const QString &Content,
                          const std::function<void()> &OnClick_Cancel = {},
                          const std::function<void()> &OnClick_OK = {}, bool OKModeOnly = false);

private:
    void fitText();
    void answerWith(Node *button, const std::function<void()> &OnClick);

    Node *m_room = nullptr; // as large as the card may become
    Node *Title = nullptr;
    Node *Content = nullptr;
    Node *m_cancel = nullptr;
    Node *m_ok = nullptr;
    bool m_answered = false;
};

} // namespace TessaroUI
