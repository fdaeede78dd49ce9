#pragma once

#include "platform/input/Button.h"
#include "ui/widgets/TessaroUIBase.h"

namespace TessaroUI {

// A question or notice above everything else. Both buttons close it.
class UIDialog : public UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *room MEMBER m_room)
    Q_PROPERTY(Node *title MEMBER Title)
    Q_PROPERTY(Node *content MEMBER Content)
    Q_PROPERTY(Node *cancel MEMBER m_cancel)
    Q_PROPERTY(Node *ok MEMBER m_ok)

public:
    // Texts can have the app's tags. With OKModeOnly there is only an OK button.
    static UIDialog *Load(const QString &Title, const QString &Content,
                          const std::function<void()> &OnClick_Cancel = {},
                          const std::function<void()> &OnClick_OK = {}, bool OKModeOnly = false);

    // Use this if OK destroys something that the user has made. The question ignores all taps in its first
    // 0.6 seconds, because OK may be where the user has just tapped twice.
    static UIDialog *askToDelete(const QString &Title, const QString &Content,
                                 const std::function<void()> &OnClick_OK,
                                 const std::function<void()> &OnClick_Cancel = {});

protected:
    void onCreate() override;

private:
    void fit();
    void fitText();
    void answerWith(Node *button, const std::function<void()> &OnClick);

    Node *m_room = nullptr; // the largest area for the card
    Node *Title = nullptr;
    Node *Content = nullptr;
    Node *m_cancel = nullptr;
    Node *m_ok = nullptr;
    bool m_answered = false;
};

} // namespace TessaroUI
