#include "planned/core/TexDownloader.h"

#include "core/settings/MainSetting.h"
#include "platform/net/HttpClient.h"

namespace Tovrin {

QString TexDownloader::URL() const { return EscapeUri(MainSetting::Remote_Server_CompYii() + RequestPoint); }

Task TexDownloader::Request()
{
    std::optional<HttpRequest> request = build("POST", URL());
    if (!request)
        co_return;
    const HttpReplyPtr reply = HttpClient::send(std::move(*request));
    co_await reply->end();
    if (reply->state() != HttpReply::Finished) {
        logFailure(URL(), *reply);
    } else if (reply->succeeded()) {
        DataOut = reply->body();
        if (!DataOut.isEmpty())
            Errcode = 0;
    }
}

} // namespace Tovrin
