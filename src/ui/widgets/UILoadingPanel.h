#pragma once

#include "platform/input/Button.h"
#include "storage/schema/DB_TableBase.h"
#include "ui/widgets/TessaroUIBase.h"

class Database;

// Covers the app while it signs in, synchronises or builds a scene. There is at most one; it comes with the
// first text or progress that it is given.
class UILoadingPanel : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *textInfoTXT MEMBER TextInfoTXT)
    Q_PROPERTY(Node *percentInfoTXT MEMBER PercentInfoTXT)
    Q_PROPERTY(Node *fillBar MEMBER m_fillBar)
    Q_PROPERTY(Node *close MEMBER CloseBTN)
    Q_PROPERTY(Button *screen MEMBER m_screen)

public:
    static QString TextInfo(); // the status, as it was given
    static void SetTextInfo(const QString &text);
    static float Percent01();
    static void SetPercent01(float percent); // 0 hides the number

    // Whoever listens gets a button that closes the panel.
    static Event<>::Id AddListenerClosed(std::function<void()> OnClick);
    static void RemoveListenerOnClosed(Event<>::Id listener)
    {
        if (s_instance)
            s_instance->OnClosed.remove(listener);
    }
    static void RemoveAllListenerClosed()
    {
        if (s_instance)
            s_instance->OnClosed.clear();
    }

    static float ShownAbove(); // points from the upper edge to the end of all that; 0 without a panel

    // Takes the panel away after the delay, but none that was opened since, then calls. Without a panel now
    // nothing happens.
    static void KillSelf(float Delay = 0, std::function<void()> OnKilled = {});
    // The same as soon as somebody touches the screen: what it shows must be read.
    static void KillWhenTouched(std::function<void()> OnKilled);

    // Shows how far a long task got. An error stays until the end, else `done` is shown there; then the panel
    // closes and calls.
    static void ShowProgress(DB_TableBase::InfoState state, const QString &text, float Percent01,
                             const QString &done, std::function<void()> OnKilled);
    // The same of a synchronisation.
    static void DB_TableBase_OnSyncProgress(DB_TableBase::InfoState state, const QString &text,
                                            float Percent01);
    static inline std::function<void()> OnSynchronised; // without one the home scene is loaded anew
    static void Follow(Database &database);             // listens to it until the next success
    static void Unfollow();

protected:
    void onCreate() override;

private:
    static UILoadingPanel *Instance();
    void close();
    static inline Ref<UILoadingPanel> s_instance;

    Node *TextInfoTXT = nullptr;
    Node *PercentInfoTXT = nullptr; // rides on the end of the bar
    Node *m_fillBar = nullptr;
    Node *CloseBTN = nullptr;
    Button *m_screen = nullptr; // all of it
    Event<> OnClosed;
    bool m_failed = false; // it shows an error, which no progress may cover
};
