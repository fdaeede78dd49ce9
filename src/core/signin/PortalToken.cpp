#include "core/signin/PortalToken.h"

#include "core/replies/J_ServerResponseBase_Convert.h"
#include "core/settings/Deployment.h"
#include "core/settings/MainSetting.h"
#include "core/signin/CurrentUser.h"
#include "core/signin/PortalPage.h"
#include "core/signin/UserSession.h"
#include "core/tools/Debug2.h"
#include "core/tools/TaskHost.h"
#include "platform/data/JsonReader.h"
#include "platform/net/HttpClient.h"
#include "platform/web/WebStorage.h"

static QString s_spent; // the last access token that the portal refused to renew
// The last token that replaced a refused one. If it is refused as well, the user has no right.
static QString s_renewed;
static bool s_refusesDevice = false;
static QString s_movedTo;

// Some portals answer each refusal with status 500, and only give the reason in a header. They also do so if
// they have failed themselves, with other texts.
static bool hasReason(const HttpReply &reply, const char *text)
{
    return reply.header("OAuth-Error") == text;
}

static bool isDeviceRefusal(const HttpReply &reply)
{
    TextMap<QString> answer;
    JsonReader(JsonReader::Replies).read(reply.body(), answer);
    return (PortalToken::isRefusal(reply) && answer.value("error") == "invalid_client") ||
           hasReason(reply, "Client authentication failed");
}

static bool isRenewalRefusal(const HttpReply &reply)
{
    constexpr int badRequest = 400, unauthorized = 401;
    return PortalToken::isRefusal(reply, {badRequest, unauthorized}) || isDeviceRefusal(reply) ||
           hasReason(reply, "The refresh token is invalid.");
}

static TaskOf<HttpReplyPtr> askForToken(QList<HttpRequest::Field> fields)
{
    const Deployment &deployment = Deployment::current();
    fields += QList<HttpRequest::Field>{{"client_id", deployment.client_id},
                                        {"client_secret", deployment.client_secret},
                                        {"redirect_uri", deployment.redirect_uri}};
    HttpReplyPtr reply = HttpClient::send(
        {.method = "POST",
         .url = MainSetting::Remote_Server() + "simplesaml/module.php/oauth2/access_token.php",
         .fields = std::move(fields),
         .silentSeconds = MainSetting::SilentSeconds});
    co_await reply->end();
    s_refusesDevice = isDeviceRefusal(*reply);
    co_return reply;
}

// Nullopt if the request failed or returned no token.
static std::optional<J_Token> receivedToken(const HttpReply &reply)
{
    std::optional<J_Token> token;
    if (reply.succeeded())
        token = J_ServerResponseBase_Convert::ToV2<J_Token>(reply.body());
    if (token && token->access_token.isNull())
        token.reset();
    if (token)
        token->last_mod = DateTime::now();
    return token;
}

void PortalToken::admitNewcomer()
{
    if (!CurrentUser::newcomer.token)
        return;
    UserSetting &setting = CurrentUser::UserSettingInstance();
    setting.Token = *std::exchange(CurrentUser::newcomer, {}).token;
    setting.SaveBeside();
    WebStorage::keepAfterExit(true);
}

void PortalToken::forgetNewcomer()
{
    UserSession::endTasks();
    CurrentUser::newcomer = {};
    HttpClient::clearCookies();
    WebStorage::clear();
}

bool PortalToken::isRefusal(const HttpReply &reply, const QList<int> &statuses)
{
    constexpr int badRequest = 400, serverError = 500;
    const int status = reply.status();
    const bool isAsked = statuses.isEmpty() || statuses.contains(status);
    return status >= badRequest && status < serverError && isAsked && !reply.wasBusy() && !isPage(reply);
}

bool PortalToken::isPage(const HttpReply &reply)
{
    return reply.header("Content-Type").startsWith("text/html", Qt::CaseInsensitive);
}

// The address to which the portal has redirected a request, and where the deployment should point. Empty if
// it hasn't, or only to https.
static QString newPortal(const HttpReply &reply)
{
    const QUrl stored(MainSetting::Remote_Server()),
        target = reply.url().resolved(QUrl::fromEncoded(reply.header("Location").toUtf8()));
    const bool isSame = (target.scheme() == stored.scheme() && target.authority() == stored.authority()) ||
                        HttpReply::isSameOverTls(stored, target);
    return isSame ? QString() : target.scheme() + "://" + target.authority() + stored.path();
}

// An error of the portal, or too many requests. The next attempt may succeed.
static bool hasFailed(const HttpReply &reply)
{
    constexpr int serverError = 500;
    return reply.status() >= serverError || reply.wasBusy();
}

TaskOf<bool> PortalToken::RetriveToken()
{
    // A code can only be used once. Portals treat a second use as theft and revoke the token.
    const HttpReplyPtr reply = co_await askForToken(
        {{"code", std::exchange(PortalPage::OauthCode, "")}, {"grant_type", "authorization_code"}});
    const std::optional<J_Token> token = receivedToken(*reply);
    s_movedTo = token ? QString() : newPortal(*reply);
    CurrentUser::newcomer.token.reset();
    if (token && !token->access_token.isEmpty()) {
        CurrentUser::newcomer.token = token;
        Debug2::Log("Token Get");
    } else if (reply->state() == HttpReply::Finished && (s_refusesDevice || !hasFailed(*reply))) {
        forgetNewcomer(); // even without a refusal, as the address may be that of another server
    }
    co_return token || s_refusesDevice || isRefusal(*reply);
}

bool PortalToken::mustSignInAgain()
{
    const J_Token &token = CurrentUser::Token();
    return token.token_State() == J_Token::empty || (token.access_token == s_spent && !s_refusesDevice);
}

bool PortalToken::refusesDevice() { return s_refusesDevice; }

void PortalToken::forgetRefusal()
{
    s_movedTo = "";
    if (std::exchange(s_refusesDevice, false))
        s_spent = "";
}

static bool isDistrusted() { return HttpClient::distrusts(MainSetting::Remote_Server()); }

QString PortalToken::FailureText(const QString &text)
{
    return s_refusesDevice     ? deviceRefused
           : mustSignInAgain() ? "[[請重新登入]]"
           : isDistrusted()    ? PortalPage::invalidCertificate
                               : text;
}

QString PortalToken::SilenceText(const QString &text)
{
    return text + (isDistrusted() ? "[[（伺服器憑證無效）]]" : "[[（伺服器沒有回應）]]");
}

QString PortalToken::movedTo() { return s_movedTo; }

TaskOf<bool> PortalToken::TryRenew()
{
    s_renewed = ""; // it may have been revoked since
    const J_Token::Token_State state = CurrentUser::Token().token_State();
    // The company may have corrected its settings since the portal refused the device.
    const bool isRefused = state == J_Token::valid && s_refusesDevice;
    if (state != J_Token::renew_required && !isRefused)
        co_return true;
    co_return co_await RenewToken();
}

static Task renew(std::shared_ptr<bool> isAnswered)
{
    const J_Token old = CurrentUser::Token();
    const QString used = old.refresh_token;
    const HttpReplyPtr reply =
        co_await askForToken({{"refresh_token", used}, {"grant_type", "refresh_token"}});
    *isAnswered = !reply->unanswered();
    s_spent = isRenewalRefusal(*reply) ? old.access_token : "";
    std::optional<J_Token> token = receivedToken(*reply);
    if (!token || CurrentUser::Token().refresh_token != used) // or the user has signed out meanwhile
        co_return;
    if (token->refresh_token.isEmpty())
        token->refresh_token = used;
    UserSetting &setting = CurrentUser::UserSettingInstance();
    J_Token &stored = CurrentUser::newcomer.token ? *CurrentUser::newcomer.token : setting.Token;
    stored = token->access_token.isEmpty() ? J_Token() : *token;
    setting.SaveBeside();
    if (!stored.access_token.isEmpty())
        Debug2::Log("Token Get");
}

// A refresh token can only be used once, so further calls wait for the running renewal.
TaskOf<bool> PortalToken::RenewToken()
{
    static TaskHandle running;
    static std::shared_ptr<bool> isAnswered;
    if (!running.running()) {
        isAnswered = std::make_shared<bool>();
        running = TaskHost::Instance()->start(renew(isAnswered));
    }
    const auto mine = isAnswered;
    const TaskHandle renewal = running;
    co_await ended(renewal.ended());
    co_return *mine;
}

TaskOf<HttpReplyPtr> PortalToken::ask(HttpRequest request)
{
    constexpr int unauthorized = 401;
    const UserSession session;
    request.silentSeconds = std::min(request.silentSeconds, MainSetting::SilentSeconds);
    request.isReadOnly = true;
    HttpReplyPtr reply;
    QString token;
    do {
        token = CurrentUser::Token().access_token;
        request.headers = {{"Authorization", "Bearer " + token}};
        reply = HttpClient::send(request);
        co_await reply->end();
        if (reply->unanswered()) { // without a connection, the user needn't sign in again yet
            s_spent = "";
            s_refusesDevice = false;
        }
        if (reply->status() != unauthorized || session.isOver() || token == s_renewed || token == s_spent)
            break;
        if (token == CurrentUser::Token().access_token)
            co_await RenewToken();
        if (token != CurrentUser::Token().access_token)
            s_renewed = CurrentUser::Token().access_token;
    } while (token != CurrentUser::Token().access_token && !session.isOver());
    co_return reply;
}
