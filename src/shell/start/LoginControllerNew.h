#pragma once

#include "platform/input/Button.h"
#include "platform/time/Task.h"

// The sign-in scene: a swipe, or its button, signs in and opens the home scene of the first module that the
// user may work in.
class LoginControllerNew : public Component {
    Q_OBJECT
    Q_PROPERTY(Button *winFixBTN MEMBER WinFixBTN)
    Q_PROPERTY(Node *versionTXT MEMBER VersionTXT)

public:
    static inline Ref<LoginControllerNew> Instance;

    Button *WinFixBTN = nullptr;
    Node *VersionTXT = nullptr;

    void DoLogin();
    void DoNext(); // after a sign-in: home, unless the user has no rights

    // With a code that the user got outside the app, on the portal's page in a browser.
    Q_INVOKABLE void CodeGet(const QString &code);
    Task CodeGetCo(QString code);

protected:
    void onCreate() override;
    void onStart() override;
    void onDestroy() override;

private:
    std::function<void(bool)> afterSignIn(const QString &failure);

    int m_codeListener = 0;
};
