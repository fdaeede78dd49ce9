#pragma once

#include <QColor> // must be first: moc fails if a file begins with <coroutine>

#include "platform/time/Task.h"
#include "ui/widgets/UICore.h"

// Covers the screen during a long task. The letters of the title jump one after another, and status messages
// are listed below. Only one panel can exist.
class WaitingPanel : public UICore {
    Q_OBJECT
    Q_PROPERTY(Node *title MEMBER LoginRT)
    Q_PROPERTY(Node *infoArea MEMBER m_infoArea)
    Q_PROPERTY(Node *infos MEMBER ContentRT)

public:
    enum class ModeEnum { Title_Text, Title }; // Title: only the centred title, without messages

    // Creates a panel, which is hidden until SetOpen(true). An existing panel is returned unchanged.
    static WaitingPanel *Load(const QString &Title = {}, ModeEnum Mode = ModeEnum::Title_Text);

    bool Open() const { return m_open; }
    void SetOpen(bool open);                // closing also destroys it
    std::function<void()> OnComplete_Close; // called after the fade-out

    QString Text() const { return m_text; }
    void SetText(const QString &text); // a new title removes the messages

    void AddInfo(const QString &Info, const std::optional<QColor> &Color = {}); // above the others
    void SupportCloseButton(const std::function<void()> &OnClick = {}); // only the first call has an effect

    using UICore::DestroySelf;
    void DestroySelf(float Delay); // in seconds; a negative delay cancels an earlier call

    float AnimTime = 0.25; // seconds for the jump of a letter

protected:
    void onRectChange() override;

private:
    Task layOut();
    void hop();
    Task leave(double delay);

    static inline Ref<WaitingPanel> s_instance;

    Node *LoginRT = nullptr;
    Node *m_infoArea = nullptr;
    Node *ContentRT = nullptr;
    ModeEnum m_mode = ModeEnum::Title_Text;
    QString m_text;
    TaskHandle m_layout;
    TaskHandle m_leaving;
    bool m_open = false;
    bool m_hasCloseButton = false;
};
