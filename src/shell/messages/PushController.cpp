#include "shell/messages/PushController.h"

#include "core/replies/J_ServerResponseBase_Convert.h"
#include "core/settings/Deployment.h"
#include "core/signin/OAuthController.h"
#include "core/signin/SignInSignals.h"
#include "core/tools/Debug2.h"
#include "core/tools/TaskHost.h"
#include "platform/device/PushService.h"
#include "platform/net/HttpClient.h"
#include "shell/messages/DeviceNotify.h"
#include "shell/messages/J_Notification.h"
#include "shell/messages/MessageReports.h"
#include "shell/pages/NoData.h"
#include "storage/queries/db_inter.h"
#include "storage/sqlite/Transaction.h"
#include "storage/views/inter_DB_Rsc_Post.h"

#include <QScopeGuard>

namespace {

const QString bundleid = "tessaro.portal";
constexpr int daysKept = 30;
constexpr int daysNew = 10;
constexpr double registerSeconds = 3;
constexpr double answerSeconds = 7;

using Fields = QList<HttpRequest::Field>;

HttpReplyPtr send(const QByteArray &method, const QByteArray &route, const Fields &fields = {},
                  double seconds = answerSeconds)
{
    const Deployment &deployment = Deployment::current();
    const QString root = deployment.push_server;
    return HttpClient::send(
        {.method = method,
         .url = QUrl::fromEncoded(root.toUtf8() + (root.endsWith('/') ? "" : "/") + route),
         .headers = {{"Authorization", "Bearer " + deployment.push_token}},
         .fields = fields,
         .connectSeconds = seconds,
         .silentSeconds = seconds});
}

Fields ofUser()
{
    return {{"filter[bundleid]", bundleid}, {"filter[subscriber]", OAuthController::User().account}};
}

QByteArray query(const Fields &fields)
{
    QByteArrayList pairs;
    for (const HttpRequest::Field &field : fields)
        pairs << QUrl::toPercentEncoding(field.name) + '=' + QUrl::toPercentEncoding(field.value);
    return '?' + pairs.join('&');
}

void logAnswer(const char *request, const HttpReply &reply)
{
    Debug2::LogFormat("{0}: state {1}, status {2}, {3} bytes",
                      {request, int(reply.state()), reply.status(), reply.body().size()});
}

DateTime oldestKept() { return DateTime::utcNow().date().addDays(-daysKept); }

QString listOf(const QString &account) { return "messages of " + account; }

SqlBuilder messages(const QString &columns)
{
    return SqlBuilder()
        .select(columns)
        .from<LO_Notification>("n")
        .where("n.subscriber = ?", {OAuthController::User().account})
        .where("n.comid = ?", {QString::number(OAuthController::COMID())});
}

} // namespace

// The user and community of a fetch. Without a module the database must not be requested, because that would
// reset the community.
struct PushController::Reader {
    const std::shared_ptr<Database> database =
        OAuthController::COMs().isEmpty() ? nullptr : DB_TableBase_rsc::I();

    bool isHere() const
    {
        return database && !database->isClosed() && !database->workplace.account.isEmpty();
    }
};

void PushController::Listen()
{
    SignInSignals::signedIn.add(SendPushNotifyToken);
    TaskHost::Instance()->_Pause.add([](bool paused) {
        if (!paused)
            CheckoutMessages();
    });
}

void PushController::SendPushNotifyToken()
{
    Debug2::Log("SendPushNotifyToken_CO");
    const Ref<DeviceNotify> device = DeviceNotify::Instance();
    const QString provider = device ? device->providerName.toUpper() : QString();
    if ((provider == "APNS" || provider == "FCM") && !device->registrationId.isEmpty())
        TaskHost::Instance()->start(sendToken(provider, device->registrationId));
}

Task PushController::sendToken(QString provider, QString id)
{
    const Fields fields{{"bundleid", bundleid},
                        {"platform", provider},
                        {"token", id},
                        {"subscriber", OAuthController::User().account}};
    const HttpReplyPtr reply = send("POST", "v1/client-tokens", fields, registerSeconds);
    co_await reply->end();
    logAnswer("Registration for messages", *reply);
}

void PushController::CheckoutMessages(Checked Callback)
{
    TaskHost::Instance()->start(checkout(std::move(Callback)));
}

Task PushController::checkout(Checked callback)
{
    const Reader reader;
    bool NewMessage = false;
    {
        ++s_checkouts;
        const auto end = qScopeGuard([] { --s_checkouts; }); // runs even if the task is stopped
        try {
            NewMessage = co_await fetch(reader);
        } catch (const std::exception &error) { // such as a full disk
            Debug2::LogError(error.what());
        }
    }
    if (!reader.isHere())
        co_return;
    SyncComplete.raise(NewMessage);
    if (callback)
        callback(NewMessage);
}

struct PushController::Page {
    bool isLast = true; // all further messages are too old to be kept
    bool hasNew = false;
};

TaskOf<bool> PushController::fetch(Reader reader)
{
    bool hasNew = false;
    if (!reader.isHere())
        co_return false;
    reader.database->Execute({"delete from \"LO_Notification\" where \"createtime\" < ?", {oldestKept()}});
    for (int page = 1, pages = 1; page <= pages; ++page) {
        const Fields fields = ofUser() + Fields{{"per-page", "50"}, {"page", QString::number(page)}};
        const HttpReplyPtr reply = send("GET", "v1/messages" + query(fields));
        co_await reply->end();
        if (!reader.isHere())
            co_return hasNew;
        if (!reply->succeeded()) {
            logAnswer("Messages", *reply);
            co_return hasNew;
        }
        Page kept;
        if (!guarded("Messages",
                     [&] { kept = keep(*reader.database, reply->body()); })) // such as on a full disk
            co_return hasNew;
        hasNew |= kept.hasNew;
        if (kept.isLast)
            break;
        if (const QString count = reply->header("x-pagination-page-count"); !count.isEmpty())
            pages = count.toInt();
    }
    PushService::setBadge(GetUnreadCount());
    MessagesCame.raise();
    if (hasNew)
        Debug2::Log("New Message");
    // Only the user starts the first download.
    const bool mayDownload =
        OAuthController::homeType == OAuthController::RSC && reader.database->WasSynchronised();
    if (mayDownload && hasNew)
        co_await MessageReports::download(reader.database, reader.database->Tables);
    else if (mayDownload && MessageReports::areDue(*reader.database)) // an earlier download failed
        co_await MessageReports::download(reader.database, inter_DB_Rsc_Post::Tables());
    co_return hasNew;
}

PushController::Page PushController::keep(Database &database, const QByteArray &page)
{
    const auto messages = J_ServerResponseBase_Convert::ToV2List<J_Notification>(page);
    if (!messages)
        return {};
    QStringList keys;
    for (const J_Notification &message : *messages)
        keys << message.pk;
    // An empty page is the last one, as the server may report too many.
    const bool isNewestFirst = std::ranges::is_sorted(*messages, std::greater(), &J_Notification::createtime);
    Page kept{.isLast = messages->isEmpty() || (isNewestFirst && messages->last().createtime < oldestKept())};
    const auto known = db_inter::GetItemsByKey(&LO_Notification::pk, keys);

    Transaction together(database.connection());
    for (const J_Notification &message : *messages) {
        LO_Notification row(message);
        if (row.pk.isEmpty() || row.createtime < oldestKept())
            continue;
        const bool isNew = !known.contains(row.pk);
        kept.hasNew |= isNew && row.createtime > DateTime::now().addDays(-daysNew);
        if (isNew && !row.id.isEmpty() && row.comid == QString::number(database.workplace.community))
            MessageReports::expect(database, row.pk);
        database.PutItem(row);
    }
    NoData::SetKnown(listOf(database.workplace.account), database);
    together.commit();
    return kept;
}

QList<std::shared_ptr<LO_Notification>> PushController::GetMessages()
{
    return DB_TableBase_rsc::I()->GetItems<LO_Notification>(
        messages("*").orderBy("n.createtime desc").orderBy("n.pk"));
}

int PushController::GetUnreadCount()
{
    return DB_TableBase_rsc::I()->GetItemsExecuteScalar(messages("count(*)").where("n.opened = ?", {0}));
}

QString PushController::WhyNone()
{
    return NoData::Text(listOf(OAuthController::User().account), s_checkouts > 0);
}

void PushController::MarkAsRead(const QString &pk) { TaskHost::Instance()->start(markOne(pk)); }

Task PushController::markOne(QString pk)
{
    const HttpReplyPtr reply = send("PATCH", "v1/messages/" + QUrl::toPercentEncoding(pk), {{"opened", "1"}});
    co_await reply->end();
    logAnswer("Message read", *reply);
    CheckoutMessages();
}

void PushController::MarkAllAsRead(std::function<void()> Callback)
{
    if (Callback)
        s_markedAll << std::move(Callback);
    if (!MarkAllAsReadLock.running())
        MarkAllAsReadLock = TaskHost::Instance()->start(markAll());
}

Task PushController::markAll()
{
    const HttpReplyPtr reply = send("PATCH", "v1/messages", ofUser());
    co_await reply->end();
    logAnswer("All messages read", *reply);
    MarkAllAsReadLock = {};
    for (const auto &callback : std::exchange(s_markedAll, {}))
        guarded("Who marked all messages as read", callback);
}
