/*
 * Sends list requests and shares one sign-in among all callers. ask() signs in first if there was
 * no sign-in since forget(), then repeats the request as long as Attempts allows it. A page
 * without Success is returned if the sign-in fails, no response arrives or the attempts end.
 */
#include "viewer/store/ModelServer.h"

#include "core/signin/OAuthController.h"
#include "core/tools/TaskHost.h"
#include "platform/net/HttpClient.h"
#include "viewer/store/Attempts.h"

// A running sign-in, which all callers share.
static TaskHandle signingIn;
static bool isAnswered = true;

static Task renewAndLogin()
{
    bool answers = co_await OAuthController::TryRenew();
    if (answers)
        answers = co_await OAuthController::LoginClib();
    isAnswered = answers; // for callers that wait for the same sign-in
}

TaskOf<bool> ModelServer::signIn(int refused)
{
    // If two requests are refused at count 3 and the first has raised it to 4, the second needs no
    // sign-in of its own.
    if (s_signIns != refused)
        co_return true;
    if (signingIn.running())
        HttpClient::hurry();
    else
        signingIn = TaskHost::Instance()->start(renewAndLogin());
    co_await signingIn;
    if (!isAnswered)
        co_return false;
    // Of several callers that waited for the same sign-in, only the first counts it.
    if (s_signIns == refused)
        ++s_signIns;
    co_return true;
}

bool ModelServer::refuses(const HttpReply &reply)
{
    constexpr int ok = 200, unauthorized = 401;
    return reply.status() == unauthorized || (reply.status() == ok && OAuthController::isPage(reply));
}

TaskOf<ModelServer::Page> ModelServer::ask(ModelRequest request)
{
    // Attempts does the repeating, so the request itself must not retry as well.
    Attempts attempts(std::exchange(request.Retry, 0), request.waitsForLine);
    bool goesOn = true;
    if (s_signIns == 0)
        goesOn = co_await signIn();
    while (goesOn) {
        const RestRequest::RestResponse answer = co_await request.send();
        if (!answer.response)
            break;
        if (answer.Success && !refuses(*answer.response))
            co_return {true, answer.response->body(), answer.TotalCount};
        goesOn = co_await attempts.another(answer.response);
    }
    co_return {};
}
