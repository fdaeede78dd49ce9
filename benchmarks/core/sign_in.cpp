// The first sign-in of a user with 60 communities, against the same requests one after the other. Each
// response takes 50 ms.
#include "Compare.h"
#include "ConnectedDevice.h"

#include "core/settings/MainSetting.h"
#include "core/tools/TaskHost.h"
#include "platform/net/HttpClient.h"

#include <QGuiApplication>

namespace {

// The list is taken by value because the coroutine outlives the call that starts it and reads the
// list after each suspension. Awaiting end() inside the loop keeps one request in flight at a
// time, so the delays add up.
Task sendOneByOne(QList<SeenRequest> requests)
{
    for (const SeenRequest &each : requests) {
        const bool asksForResidents = each.path.contains("inhabitants");
        // Paths with "inhabitants" need the user's token and a comid in the query; the others get
        // the token from Token() and no query.
        const QString token =
            asksForResidents ? OAuthController::User().access_token : OAuthController::Token().access_token;
        co_await HttpClient::send({.method = each.method.toUtf8(),
                                   .url = MainSetting::Remote_Server() + each.path +
                                          (asksForResidents ? "?comid=" + each.field("comid") : QString()),
                                   .headers = {{"Authorization", "Bearer " + token}}})
            ->end();
    }
}

} // namespace

int main(int argc, char **argv)
{
    const QGuiApplication app(argc, argv);
    ConnectedDevice device;
    device.company.growCommunities(60, 200);
    device.company.misbehave({.delay = 0.05});
    const auto signIn = [&] {
        OAuthController::Logout();
        device.company.forget();
        device.signIn();
    };
    // This sign-in runs before the timing because it supplies the requests to repeat. They are
    // copied here, so later rounds don't lengthen the list.
    signIn();
    const QList<SeenRequest> requests = device.company.requests();
    const auto sendAgain = [&] {
        QEventLoop loop;
        TaskHost::DoAndWait(sendOneByOne(requests), [&] { loop.quit(); });
        loop.exec();
    };
    const Alternating time(3, sendAgain, signIn);
    return report("sign_in", time.ours, time.plain, 0.5);
}
