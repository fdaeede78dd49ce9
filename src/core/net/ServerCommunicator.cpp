#include "net/ServerCommunicator.h"

#include "Debug2.h"
#include "net/HttpClient.h"
#include "settings/MainSetting.h"
#include "signin/OAuthController.h"

namespace Tovrin {

static constexpr int attempts = 3;

ServerCommunicator::ServerCommunicator(const QString &requestPoint)
    : ServerCommunicator(requestPoint, MainSetting::Remote_Server_Yii_rsc())
{}

ServerCommunicator::ServerCommunicator(const QString &requestPoint, const QString &remoteServer)
    : RemoteServer(remoteServer), RequestPoint(requestPoint)
{}

void ServerCommunicator::AddFile(const QString &field, const QString &fileName, const QByteArray &bytes)
{
    BinaryData2.append({field, fileName, bytes});
}

Task ServerCommunicator::Request()
{
    for (int attempt = 0; attempt < attempts; ++attempt) {
        std::optional<HttpRequest> request = build("POST", URL());
        if (!request)
            co_return;
        request->fields.prepend({"company_id", QString::number(OAuthController::AssetCompanyID())});
        request->fields.prepend({"comid", QString::number(OAuthController::COMID())});
        const HttpReplyPtr reply = HttpClient::send(std::move(*request));
        co_await reply->end();
        if (!reply->succeeded()) {
            logFailure(URL(), *reply);
            continue;
        }
        response = reply;
        const QByteArray body = reply->body();
        try {
            JsonOut = body.startsWith('{') || body.startsWith('[')
                          ? J_ServerResponseBase_Convert::To<J_ServerResponse>(QString::fromUtf8(body))
                          : J_ServerResponseBase_Convert::To<J_ServerResponse>(body);
            Success = true;
        } catch (const std::exception &error) {
            Debug2::LogWarning(error.what());
        }
        co_return;
    }
}

} // namespace Tovrin
