#pragma once

#include "platform/tree/Node.h"

// The first scene after every start. Applies the stored language, plays the splash and opens "Login".
class WelcomeController : public Component {
    Q_OBJECT
    Q_PROPERTY(Node *logoA MEMBER LogoA)
    Q_PROPERTY(Node *logoB MEMBER LogoB)
    Q_PROPERTY(Node *vyanim MEMBER vyanim) // node with the gifPlayer of the splash

public:
    static inline bool INIT = false; // true after this scene has run

    // Why the app can't be used at the moment. The texts may contain keys.
    struct Problem {
        QString Title;
        QString Text;
        std::function<void()> Solve = {}; // if set, the user can choose it; otherwise the app exits
    };
    // Call it before the scene opens, which then shows the problem. Settings are no longer saved.
    static void Refuse(const Problem &problem);

    static void ApplyTextSize(); // the one that the user has chosen

    // Every other scene's controller calls it when it is created. If the process was started with that scene,
    // loads "Welcome" instead, destroys the controller's node and returns false.
    static bool Ran(const Component *controller);

    Node *LogoA = nullptr;
    Node *LogoB = nullptr;
    Node *vyanim = nullptr;

protected:
    void onEnable() override;
    void onStart() override;

private:
    static void prepareProcess();
    static void showProblem();
    static void showLogo(Node *logo);
};
