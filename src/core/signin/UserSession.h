#pragma once

// The time until a user signs out, or somebody who doesn't get in is forgotten. A task creates a session when
// it starts, and stops once it is over, because its results belong to that person.
class UserSession {
public:
    bool isOver() const { return m_ends != s_ends; }

    static void endTasks() { ++s_ends; } // all sessions so far are over
    static void end();                   // forgets the user
    static void expel();                 // an automatic logout, for example because the account was deleted
    // Forgets the last user's communities, residents and cookies. Saved records stay.
    static void forgetWork();

private:
    static inline int s_ends = 0;
    int m_ends = s_ends;
};
