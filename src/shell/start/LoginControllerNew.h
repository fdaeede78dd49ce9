#pragma once

#include "platform/input/Button.h"
#include "platform/time/Task.h"

// The sign-in scene. A swipe or the button signs in and opens the home scene of the first module that the
// user may use.
class LoginControllerNew : public Component {
    Q_OBJECT
    Q_PROPERTY(Button *winFixBTN MEMBER WinFixBTN)
    Q_PROPERTY(Node *versionTXT MEMBER VersionTXT)

public:
    static inline Ref<LoginControllerNew> Instance;

    Button *WinFixBTN = nullptr;
    Node *VersionTXT = nullptr;

    void DoLogin();
    void DoNext(); // opens the home scene after a sign-in, unless the user has no rights

    // Signs in with a code from the portal's page in an external browser.
    Q_INVOKABLE void CodeGet(const QString &code);
    Task CodeGetCo(QString code);

protected:
    void onCreate() override;
    void onStart() override;

private:
    std::function<void(bool)> afterSignIn(const QString &failure);
};
