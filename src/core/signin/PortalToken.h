#pragma once

#include "core/replies/J_Token.h"
#include "platform/time/Task.h"

#include <QString>

class HttpReply;
struct HttpRequest;

// The user's token, which gives access to the company's servers, and must be renewed from time to time.
class PortalToken {
public:
    static Task RetriveToken(); // exchanges the portal's code for a token
    // These return false if there was no response, and true even if the portal refuses.
    static TaskOf<bool> TryRenew(); // renews an expired token; called before every synchronisation
    static TaskOf<bool> RenewToken();
    static bool mustSignInAgain(); // true if the token can't be renewed
    static void store(const J_Token &token);

    // Sends a request with the user's token. If it is refused, renews the token and tries again, because the
    // token may have been revoked. Refusals renew it only once in each synchronisation.
    static TaskOf<std::shared_ptr<HttpReply>> ask(HttpRequest request);
    static bool isRefusal(const HttpReply &reply);

    // The message for a failed request: `text`, unless the user must sign in again or the server's
    // certificate is invalid.
    static QString FailureText(const QString &text);
    // The message for a request without a response: `text` with the reason.
    static QString SilenceText(const QString &text);
    // The message after a failed sign-in: `text`, or a reason for which another attempt fails too.
    static QString SignInText(const QString &text);
};
