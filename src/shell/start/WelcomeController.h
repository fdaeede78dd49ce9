#pragma once

#include "platform/tree/Node.h"

// The first scene of every start: applies the stored language, plays the splash and goes on to "Login".
class WelcomeController : public Component {
    Q_OBJECT
    Q_PROPERTY(Node *logoA MEMBER LogoA)
    Q_PROPERTY(Node *logoB MEMBER LogoB)
    Q_PROPERTY(Node *vyanim MEMBER vyanim) // with the gifPlayer of the splash

public:
    static inline bool INIT = false; // the welcome scene has run in this process

    // The start guard of every later scene's controller, called when it is made. False: the process began
    // elsewhere, "Welcome" is loaded and the controller's node is gone.
    static bool Ran(const Component *controller);

    Node *LogoA = nullptr;
    Node *LogoB = nullptr;
    Node *vyanim = nullptr;

protected:
    void onEnable() override;
    void onStart() override;

private:
    static void prepareProcess();
    static void showLogo(Node *logo);
};
