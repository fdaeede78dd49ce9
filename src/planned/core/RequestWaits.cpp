#include "planned/core/RequestWaits.h"

#include "core/settings/MainSetting.h"
#include "platform/net/HttpClient.h"

namespace Tovrin {

static Task waitFor(HttpReplyPtr request, double atMost)
{
    if (request)
        co_await request->end(atMost);
}

static TaskOf<HttpReplyPtr> sendAndWait(HttpRequest request, int timeout)
{
    request.connectSeconds = request.silentSeconds = timeout;
    const HttpReplyPtr sent = HttpClient::send(std::move(request));
    co_await sent->end();
    if (sent->state() != HttpReply::Finished)
        qCritical().noquote() << sent->error();
    else if (sent->status() >= 400)
        qCritical() << "The server answered with status" << sent->status();
    co_return sent;
}

Task Utility::WaitWWW(HttpReplyPtr request)
{
    return waitFor(request, SettingFile::Setting<MainSetting>().WWWTimeout);
}

Task Utility::WaitWWW_Sendfile(HttpReplyPtr request)
{
    return waitFor(request, SettingFile::Setting<MainSetting>().WWWTimeout_Sendfile);
}

TaskOf<HttpReplyPtr> Utility::WaitWWW(HttpRequest request)
{
    return sendAndWait(request, int(SettingFile::Setting<MainSetting>().WWWTimeout));
}

TaskOf<HttpReplyPtr> Utility::WaitWWW_Sendfile(HttpRequest request)
{
    return sendAndWait(request, int(SettingFile::Setting<MainSetting>().WWWTimeout_Sendfile));
}

Task Utility::WaitDownloadManager(DownloadManager::Ptr download)
{
    if (download)
        co_await download->end();
}

} // namespace Tovrin
