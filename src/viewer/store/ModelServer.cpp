#include "viewer/store/ModelServer.h"

#include "core/signin/OAuthController.h"
#include "core/tools/TaskHost.h"

static TaskHandle signingIn; // one does it for all

static Task renewAndLogin()
{
    co_await OAuthController::TryRenew();
    co_await OAuthController::LoginClib();
}

Task ModelServer::signIn(int refused)
{
    if (s_signIns != refused)
        co_return;
    if (!signingIn.running())
        signingIn = TaskHost::Instance()->start(renewAndLogin());
    co_await signingIn;
    if (s_signIns == refused)
        ++s_signIns;
}

bool ModelServer::refuses(const HttpReply &reply)
{
    constexpr int unauthorized = 401;
    return reply.status() == unauthorized || reply.header("Content-Type").startsWith("text/html");
}

Task ModelServer::ask(RestRequest request, std::shared_ptr<Page> page)
{
    const int resends = std::exchange(request.Retry, 0);
    bool wasRefused = false;
    if (s_signIns == 0)
        co_await signIn();
    for (int attempt = 0; attempt <= resends;) {
        const int signedIn = s_signIns;
        RestRequest::RestResponse answer;
        co_await request.send(&answer);
        if (!answer.response)
            co_return;
        if (answer.response->state() == HttpReply::Finished && refuses(*answer.response)) {
            if (std::exchange(wasRefused, true))
                co_return;
            co_await signIn(signedIn);
        } else if (answer.Success) {
            *page = {true, answer.response->body(), answer.TotalCount};
            co_return;
        } else {
            ++attempt;
        }
    }
}
