/*
 * Posts a form together with the ids of a workplace, and records in flags how it went. Each
 * attempt builds the request anew, awaits the reply and then either repeats, gives up or reads the
 * body. The flags about the reply are set again by each attempt, so they describe the last one.
 */
#include "core/net/ServerCommunicator.h"

#include "core/settings/MainSetting.h"
#include "core/tools/Debug2.h"
#include "platform/net/HttpClient.h"
#include "platform/net/Retries.h"

#include <QScopeGuard>

namespace Tovrin {

static constexpr int attempts = 3;
static constexpr qint64 late = 3000; // ms

ServerCommunicator::ServerCommunicator(const QString &requestPoint)
    : ServerCommunicator(requestPoint, MainSetting::Remote_Server_Yii_rsc())
{}

ServerCommunicator::ServerCommunicator(const QString &requestPoint, const QString &remoteServer,
                                       Workplace workplace)
    : RemoteServer(remoteServer), RequestPoint(requestPoint), m_workplace(std::move(workplace))
{}

void ServerCommunicator::AddFile(const QString &field, const QString &fileName, const QByteArray &bytes)
{
    BinaryData2.append({field, fileName, bytes});
}

Task ServerCommunicator::Request()
{
    // Checked before each attempt, because another user may sign in during the waits between them.
    const auto isHere = [this] { return m_workplace.account == OAuthController::User().account; };
    Retries retries;
    for (int attempt = 1; isHere(); ++attempt) {
        std::optional<HttpRequest> request = build("POST", URL());
        if (!request)
            co_return;
        // Each call puts its field in front, so the form starts with comid, then company_id, then
        // the caller's fields.
        request->fields.prepend({"company_id", QString::number(m_workplace.company)});
        request->fields.prepend({"comid", QString::number(m_workplace.community)});
        request->silentSeconds = MainSetting::SilentSeconds;
        QElapsedTimer time; // since the last progress of the upload
        time.start();
        const HttpReplyPtr reply = HttpClient::send(std::move(*request));
        // The listener refers to a local clock that the reply may outlive, so the guard below
        // removes it at the end of each pass.
        reply->onUpload.add([this, &time](qint64 sent, qint64 all) {
            time.start();
            if (OnUpload)
                OnUpload(float(sent) / float(all));
        });
        // Runs even if this task is stopped.
        const auto stop = qScopeGuard([reply] { reply->onUpload.clear(); });
        co_await reply->end();
        NoServer = reply->unanswered();
        HasStatus = reply->state() == HttpReply::Finished;
        IsTooLarge = reply->wasTooLarge();
        refusal = reply->wasRefused() ? reply : nullptr;
        if (!reply->succeeded()) {
            logFailure(URL(), *reply);
            // Only matters if RepeatsLate is off and the server was reached: an error 2999 ms
            // after the last progress may still be repeated, one after 3000 ms may not. If that
            // late reply is incomplete and another attempt would be possible, BrokeOff leaves the
            // decision to the caller.
            const bool isLate = !RepeatsLate && reply->reached() && time.elapsed() >= late;
            const bool mayRepeat = !isLate || reply->isIncomplete();
            if (attempt == attempts || !mayRepeat || !co_await retries.another(reply))
                co_return;
            BrokeOff = isLate;
            if (BrokeOff)
                co_return;
            continue;
        }
        response = reply;
        // With ReadsLater this is already the final result. Otherwise it stays false until the
        // body has been parsed, so an exception leaves it false.
        Success = ReadsLater;
        if (ReadsLater)
            co_return;
        const QByteArray body = reply->body();
        try {
            // The first byte decides: "{" or "[" means JSON text, and other bodies are passed on
            // as raw bytes.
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
