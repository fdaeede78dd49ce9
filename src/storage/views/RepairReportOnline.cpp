// Requests data of a repair report from the sign-off and the inquiry service.
#include "storage/views/inter_DB_Rsc_Post.h"

#include "core/replies/J_ServerResponseBase_Convert.h"
#include "core/settings/MainSetting.h"
#include "core/signin/OAuthController.h"
#include "core/tools/Debug2.h"
#include "core/tools/TaskHost.h"
#include "platform/data/Reflect.h"
#include "platform/net/HttpClient.h"
#include "storage/records/DB_Rsc_Post.h"

namespace {

struct SignDataSever {
    RECORD(SignDataSever)
    FIELD(TextMap<inter_DB_Rsc_Post::SignData>, data);
};

REFLECT(SignDataSever)

constexpr double patience = 7; // timeout in seconds; the app is blocked meanwhile

// The response, or null if the request failed.
TaskOf<HttpReplyPtr> ask(QString address, QList<HttpRequest::Field> fields)
{
    // A missing or relative address has an empty scheme and ends here, without a request.
    const QUrl url(address);
    if (url.scheme() != "http" && url.scheme() != "https") {
        Debug2::LogWarning("A service of repair reports has no address");
        co_return nullptr;
    }
    const HttpReplyPtr reply =
        HttpClient::send({.method = "POST", .url = url, .fields = fields, .isReadOnly = true});
    co_await reply->end(patience);
    // Not reached by a success: a reply that failed and one that is still running after the
    // timeout both continue below.
    if (reply->succeeded())
        co_return reply;
    // Logged before the abort, so that status and error describe the request as it was when the
    // wait ended.
    Debug2::LogWarning(url.host() + " didn't answer: " + QString::number(reply->status()) + u' ' +
                       reply->error());
    reply->abort();
    co_return nullptr;
}

// Null if the body can't be converted, which the callers treat differently from a missing answer:
// the success flag stays true.
template<class Data> std::optional<Data> read(const HttpReplyPtr &answer)
{
    auto data = J_ServerResponseBase_Convert::ToV2<Data>(QUtf8StringView(answer->body()));
    if (!data)
        Debug2::LogWarning(answer->url().host() + " answered with something else");
    return data;
}

} // namespace

REFLECT(inter_DB_Rsc_Post::InquiryData)
REFLECT(inter_DB_Rsc_Post::SignData)

Task inter_DB_Rsc_Post::GetOnlineData(std::function<void(const OnlineData &)> OnFinish)
{
    // The object must already be owned by a shared_ptr, or shared_from_this() throws. The
    // coroutines hold `self` by value, so the view lives until the last of them ends, even if the
    // caller drops it.
    return getOnlineData(shared_from_this(), std::move(OnFinish));
}

Task inter_DB_Rsc_Post::getOnlineData(std::shared_ptr<inter_DB_Rsc_Post> self,
                                      std::function<void(const OnlineData &)> OnFinish)
{
    // Two timeouts thus take about 7 seconds together instead of 14.
    const TaskHandle offers = TaskHost::Instance()->start(getOffers(self)); // in parallel: both may time out
    co_await getDocuments(self);
    // The offers may have arrived while the documents were awaited; only a task that still runs is
    // waited for.
    if (offers.running())
        co_await offers;
    // Also called if both requests failed, so the receiver has to look at the success flags.
    OnFinish(self->onlineData);
}

Task inter_DB_Rsc_Post::getOffers(std::shared_ptr<inter_DB_Rsc_Post> self)
{
    OnlineData &online = self->onlineData;
    QString inquiry = self->Extras().inquiry.summary;
    // A report without an inquiry address counts as a success, as there is nothing to request.
    online.inquirySuccess = true;
    if (!inquiry.isEmpty()) {
        if (inquiry.startsWith("//"))
            inquiry.prepend("https:");
        const QList<HttpRequest::Field> nothing;
        const HttpReplyPtr answer = co_await ask(inquiry, nothing);
        online.inquirySuccess = answer != nullptr;
        // An unreadable answer keeps the offers from an earlier call.
        if (answer)
            online.inquiryData = read<QList<InquiryData>>(answer).value_or(online.inquiryData);
    }
}

Task inter_DB_Rsc_Post::getDocuments(std::shared_ptr<inter_DB_Rsc_Post> self)
{
    OnlineData &online = self->onlineData;
    const QString signOff = SettingFile::Setting<MainSetting>().sign_host + "?r=main/api-sign-info";
    const QList<HttpRequest::Field> fields{
        {"doctype", "rsc"},
        {"comid", QString::number(OAuthController::COMID())},
        {"extid", QString::number(self->Rsc_Post->id)},
    };
    const HttpReplyPtr answer = co_await ask(signOff, fields);
    online.signSuccess = answer != nullptr;
    if (const auto documents = answer ? read<SignDataSever>(answer) : std::nullopt) {
        // Cleared only once new documents have been read, so a failed request keeps the old ones.
        // Without this, a second call would list each document twice.
        online.signData.clear();
        for (const auto &[key, document] : documents->data)
            online.signData.append(document);
    }
}
