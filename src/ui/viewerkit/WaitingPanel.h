#pragma once

#include <QColor> // first: moc stumbles over a file that begins with <coroutine>

#include "platform/time/Task.h"
#include "ui/widgets/UICore.h"

// Covers the screen while people wait: the letters of a title hop one after another, below it stands what
// happened so far. There is one at a time.
class WaitingPanel : public UICore {
    Q_OBJECT
    Q_PROPERTY(Node *title MEMBER LoginRT)
    Q_PROPERTY(Node *infoArea MEMBER m_infoArea)
    Q_PROPERTY(Node *infos MEMBER ContentRT)

public:
    enum class ModeEnum { Title_Text, Title }; // Title: nothing but the title, in the middle

    // A new one is closed. One that exists stays as it is.
    static WaitingPanel *Load(const QString &Title = {}, ModeEnum Mode = ModeEnum::Title_Text);

    bool Open() const { return m_open; }
    void SetOpen(bool open);                // closing also destroys it
    std::function<void()> OnComplete_Close; // once it has faded out

    QString Text() const { return m_text; }
    void SetText(const QString &text); // a new title clears what stands below

    void AddInfo(const QString &Info, const std::optional<QColor> &Color = {}); // above the others
    void SupportCloseButton(const std::function<void()> &OnClick = {});         // only the first call counts

    using UICore::DestroySelf;
    void DestroySelf(float Delay); // in seconds; a negative one calls it off

    float AnimTime = 0.25; // seconds that a letter hops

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
