#pragma once

#include "Database.h"
#include "input/Button.h"

// What there is of both home scenes so far: who is signed in, where, the way out, and the first
// synchronisation of a module that has no facilities or assets yet.
class HomeController : public Component {
    Q_OBJECT
    Q_PROPERTY(Node *userTXT MEMBER UserTXT)
    Q_PROPERTY(Node *communityTXT MEMBER CommunityTXT)
    Q_PROPERTY(Node *syncTXT MEMBER SyncTXT)
    Q_PROPERTY(Button *logoutBTN MEMBER LogoutBTN)

public:
    Node *UserTXT = nullptr;
    Node *CommunityTXT = nullptr;
    Node *SyncTXT = nullptr;
    Button *LogoutBTN = nullptr;

protected:
    void onCreate() override;
    void onStart() override;
    void onDestroy() override;

private:
    static void logout();
    void synchronise();

    std::shared_ptr<Database> m_database; // while its progress is shown
    int m_listener = 0;
};
