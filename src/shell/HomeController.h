#pragma once

#include "input/Button.h"

// What there is of both home scenes so far: who is signed in, where, and the way out.
class HomeController : public Component {
    Q_OBJECT
    Q_PROPERTY(Node *userTXT MEMBER UserTXT)
    Q_PROPERTY(Node *communityTXT MEMBER CommunityTXT)
    Q_PROPERTY(Button *logoutBTN MEMBER LogoutBTN)

public:
    Node *UserTXT = nullptr;
    Node *CommunityTXT = nullptr;
    Button *LogoutBTN = nullptr;

protected:
    void onCreate() override;
    void onStart() override;

private:
    static void logout();
};
