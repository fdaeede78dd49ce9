#pragma once

#include "platform/input/Button.h"
#include "storage/schema/DB_TableBase.h"
#include "ui/widgets/TessaroUIBase.h"

class Database;

// Covers the app while it signs in, synchronises or loads a scene. There is at most one panel, which opens
// when a text or progress is set.
class UILoadingPanel : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *textInfoTXT MEMBER TextInfoTXT)
    Q_PROPERTY(Node *percentInfoTXT MEMBER PercentInfoTXT)
    Q_PROPERTY(Node *fillBar MEMBER m_fillBar)
    Q_PROPERTY(Node *close MEMBER CloseBTN)
    Q_PROPERTY(Button *screen MEMBER m_screen)

public:
    static QString TextInfo(); // the current status text
    static void SetTextInfo(const QString &text);
    static float Percent01();
    static void SetPercent01(float percent); // 0 hides the number

    // Adds a button to close the panel, which calls the listeners.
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

    static float
    ShownAbove(); // height in points of the panel's content from the upper edge; 0 if it is closed

    // Closes the panel after the delay and calls OnKilled. A panel that was opened meanwhile stays. No effect
    // if none is open.
    static void KillSelf(float Delay = 0, std::function<void()> OnKilled = {});
    // Closes the panel at the next touch, for texts that the user must read.
    static void KillWhenTouched(std::function<void()> OnKilled);

    // Shows the progress of a long task. At the end it shows the last error or else `done`, closes, and calls
    // OnKilled.
    static void ShowProgress(DB_TableBase::InfoState state, const QString &text, float Percent01,
                             const QString &done, std::function<void()> OnKilled);
    // Shows the progress of a synchronisation.
    static void DB_TableBase_OnSyncProgress(DB_TableBase::InfoState state, const QString &text,
                                            float Percent01);
    static inline std::function<void()> OnSynchronised; // by default the home scene is reloaded
    static void Follow(Database &database);             // shows its progress until the next success
    static void Unfollow();

protected:
    void onCreate() override;

private:
    static UILoadingPanel *Instance();
    void close();
    static inline Ref<UILoadingPanel> s_instance;

    Node *TextInfoTXT = nullptr;
    Node *PercentInfoTXT = nullptr; // at the end of the bar
    Node *m_fillBar = nullptr;
    Node *CloseBTN = nullptr;
    Button *m_screen = nullptr; // covers the whole panel
    Event<> OnClosed;
    bool m_failed = false; // it shows an error, which progress mustn't replace
};
