#pragma once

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

public:
    static QString TextInfo(); // the status, as it was given
    static void SetTextInfo(const QString &text);
    static void SetPercent01(float percent); // 0 hides the number
    static float ShownAbove(); // points from the upper edge to the end of all that; 0 without a panel

    // Takes the panel away after the delay, but none that was opened since, then calls. Without a panel now
    // nothing happens.
    static void KillSelf(float Delay = 0, std::function<void()> OnKilled = {});

    // Shows how far a synchronisation got. Its success closes the panel and loads the home scene anew.
    static void DB_TableBase_OnSyncProgress(DB_TableBase::InfoState state, const QString &text,
                                            float Percent01);
    static void Follow(Database &database); // listens to it until the next success
    static void Unfollow();

private:
    static UILoadingPanel *Instance();
    static inline Ref<UILoadingPanel> s_instance;

    Node *TextInfoTXT = nullptr;
    Node *PercentInfoTXT = nullptr; // rides on the end of the bar
    Node *m_fillBar = nullptr;
    bool m_failed = false; // it shows an error, which no progress may cover
};
