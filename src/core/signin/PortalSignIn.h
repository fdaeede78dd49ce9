#pragma once

#include "core/signin/BackEnds.h"

#include <QColor>

// Leads from the swipe in the login scene to a known user with their rights.
class PortalSignIn {
public:
    // Signs in at the portal. `msg_callback` gets translated progress texts, and `finish_callback` is called
    // once with the result. Calls during a sign-in are ignored.
    using Message = std::function<void(const QString &text, const QColor &color)>;
    using Finish = BackEnds::Finish;
    static void CheckLogin(Message msg_callback, Finish finish_callback);
    static void CheckLogin(const QString &code, Message msg_callback, Finish finish_callback);
    static Task CheckLoginCo(Message msg_callback, Finish finish_callback);
    // Seconds that a stored user waits for responses, which may arrive later, while they work. The home scene
    // then only shows or hides tabs when it is loaded again. If the portal refuses the user so late, they can
    // only sign in again at the next start.
    static inline double Patience = 2;

    // True if the last sign-in got the responses that decide whether the user gets in. If it failed anyway,
    // the user must sign in again, and empty lists mean missing rights.
    static inline bool Answered = false;
    // The message after a failed sign-in: `text`, or a reason for which another attempt fails too.
    static QString SignInText(const QString &text);

    // Fetches the user and their rights, and signs in at the back ends. Signs the user out if the portal
    // doesn't know them or the token has expired. With `KeepRenew`, a token that can be renewed doesn't
    // matter. Returns the same as Answered.
    static TaskOf<bool> RetriveUser(bool KeepRenew);

private:
    struct Result {
        bool isSignedIn = false;
        bool isAnswered = false; // see Answered
    };
    static TaskOf<Result> signIn(Message msg_callback);
    static TaskOf<bool> identify(Message msg_callback); // returns the same as RetriveUser()
};
