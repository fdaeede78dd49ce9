#pragma once

// The time between a user's sign-in and logout. A task creates a session when it starts, and stops once it is
// over, because its results belong to a user who has signed out.
class UserSession {
public:
    bool isOver() const { return m_logouts != s_logouts; }

    static void end();   // forgets the user
    static void expel(); // an automatic logout, for example because the account was deleted
    // Forgets the last user's communities, residents and cookies. Saved records stay.
    static void forgetWork();

private:
    static inline int s_logouts = 0;
    int m_logouts = s_logouts;
};
