#pragma once

#include "widgets/TessaroUIBase.h"

// Covers the app while it signs in, synchronises or builds a scene. There is at most one; it comes with the
// first text that it is given.
class UILoadingPanel : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *textInfoTXT MEMBER TextInfoTXT)

public:
    static QString TextInfo(); // the status, as it was given
    static void SetTextInfo(const QString &text);

    // Takes away whichever panel there is after the delay, then calls. Without a panel now nothing happens.
    static void KillSelf(float Delay = 0, std::function<void()> OnKilled = {});

    Node *TextInfoTXT = nullptr;

private:
    static UILoadingPanel *Instance();
    static inline Ref<UILoadingPanel> s_instance;
};
