#pragma once

#include "core/replies/J_Token.h"
#include "platform/time/Task.h"

#include <QList>
#include <QString>

class HttpReply;
struct HttpRequest;

// The user's token, which gives access to the company's servers, and must be renewed from time to time.
class PortalToken {
public:
    // These return false if there was no response, and true even if the portal refuses.
    static TaskOf<bool> RetriveToken(); // exchanges the portal's code for a token
    // Renews an expired token, and one that the portal wouldn't renew because it refused the device. Called
    // before every synchronisation.
    static TaskOf<bool> TryRenew();
    static TaskOf<bool> RenewToken();
    static bool mustSignInAgain(); // true if the portal no longer accepts the user's sign-in
    // True if the portal has refused the last request for a token because of the deployment's settings, and
    // not because of the user. Stored users with a community go on as without a signal. Nobody gets in by the
    // sign-in page then, because only a token tells who has signed in there.
    static bool refusesDevice();
    static void forgetRefusal(); // of the device, and movedTo(), before another sign-in
    // These store or delete the newcomer's token and the page's cookies. forgetNewcomer() also ends the tasks
    // that still run for them.
    static void admitNewcomer();
    static void forgetNewcomer();

    // Sends a request with the user's token. If it is refused, renews the token and tries again, because the
    // token may have been revoked. Refusals renew it only once in each synchronisation.
    static TaskOf<std::shared_ptr<HttpReply>> ask(HttpRequest request);
    // True if the server itself has refused the request: with one of these statuses, or with any from 400 to
    // 499 but 429. A web page comes from a program in front of it, and says nothing about the user's rights.
    static bool isRefusal(const HttpReply &reply, const QList<int> &statuses = {});
    static bool isPage(const HttpReply &reply);

    static inline const QString deviceRefused = "[[入口網站不接受此裝置的公司設定檔，請通知管理員]]";
    // The message for a failed request: `text`, unless the portal refuses the device or the user, or the
    // server's certificate is invalid.
    static QString FailureText(const QString &text);
    // The message for a request without a response: `text` with the reason.
    static QString SilenceText(const QString &text);
    // The portal's real address, if RetriveToken() has found out that the deployment has another one.
    static QString movedTo();
};
