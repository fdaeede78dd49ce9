/*
 * Takes the user from a stored token, or a code from the portal, to being signed in, and renews
 * the token when it expires. CheckLogin starts an attempt, signIn picks the way, and RetriveUser
 * fetches the user, their rights in each building and the logins at the back ends. Requests for
 * user data go through ask, which reacts to a 401 by renewing the token and trying again. The user
 * may leave during a co_await, so methods note s_departures beforehand and compare it afterwards,
 * or a late reply would change the next user's data.
 */
#include "core/replies/J_SSO_Returnval.h"
#include "core/replies/J_ServerResponseBase_Convert.h"
#include "core/settings/Deployment.h"
#include "core/settings/MainSetting.h"
#include "core/signin/OAuthController.h"
#include "core/signin/SignInSignals.h"
#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "core/tools/IColor.h"
#include "core/tools/TaskHost.h"
#include "platform/net/HttpClient.h"

namespace {

using Fields = QList<HttpRequest::Field>;

// Returns the request while it is still running, so callers must await end() before they read it.
// OAuth wants the redirect_uri of the sign-in page repeated when a code is exchanged, and both
// take it from Deployment.
HttpReplyPtr askForToken(Fields fields)
{
    const Deployment &deployment = Deployment::current();
    fields += Fields{{"client_id", deployment.client_id},
                     {"client_secret", deployment.client_secret},
                     {"redirect_uri", deployment.redirect_uri}};
    return HttpClient::send(
        {.method = "POST",
         .url = MainSetting::Remote_Server() + "simplesaml/module.php/oauth2/access_token.php",
         .fields = std::move(fields),
         .silentSeconds = MainSetting::SilentSeconds});
}

// Nullopt if the request failed or returned no token.
std::optional<J_Token> receivedToken(const HttpReply &reply)
{
    std::optional<J_Token> token;
    if (reply.succeeded())
        token = J_ServerResponseBase_Convert::ToV2<J_Token>(reply.body());
    // An empty string that isn't null passes this test. store() then treats it as no token.
    if (token && token->access_token.isNull())
        token.reset();
    if (token)
        token->last_mod = DateTime::now();
    return token;
}

// An empty access token clears the stored one completely, with its refresh token.
void store(const J_Token &token)
{
    UserSetting &setting = OAuthController::UserSettingInstance();
    setting.Token = token.access_token.isEmpty() ? J_Token() : token;
    setting.SaveBeside();
    if (!token.access_token.isEmpty())
        Debug2::Log("Token Get");
}

// `building` is empty for the user themselves, or a slash and an id: "/12" asks for their rights
// in building 12.
HttpRequest requestForUser(const QString &building)
{
    return {.url = MainSetting::Remote_Server() + "building/api/v2/userinfo" + building};
}

std::optional<J_SSO_Returnval> receivedUser(const HttpReply &reply)
{
    if (!reply.succeeded())
        return {};
    Debug2::LogFormat("User: {0} bytes", {reply.body().size()});
    return J_ServerResponseBase_Convert::ToV2<J_SSO_Returnval>(reply.body());
}

bool isUser(const std::optional<J_SSO_Returnval> &answer)
{
    return answer && answer->data && !answer->data->account.isEmpty();
}

// Any status from 400 to 499 is a decision of the portal. A 503 isn't, so the attempt doesn't
// count as answered.
bool isRefusal(const HttpReply &reply)
{
    constexpr int badRequest = 400, serverError = 500;
    return reply.status() >= badRequest && reply.status() < serverError;
}

// True if the portal says that there is no user. A response without the member is an error of the portal.
bool isNobody(const J_SSO_Returnval &answer)
{
    return answer.data && answer.data->account.isEmpty() && !answer.data->account.isNull();
}

} // namespace

void OAuthController::CheckLogin(Message msg_callback, Finish finish_callback)
{
    CheckLogin({}, std::move(msg_callback), std::move(finish_callback));
}

// During a running attempt, a further call does nothing: its code isn't kept and its callbacks are
// never called.
void OAuthController::CheckLogin(const QString &code, Message msg_callback, Finish finish_callback)
{
    static TaskHandle running;
    if (running.running())
        return;
    if (!code.isEmpty())
        OauthCode = code;
    running = TaskHost::Instance()->start(CheckLoginCo(std::move(msg_callback), std::move(finish_callback)));
}

Task OAuthController::CheckLoginCo(Message msg_callback, Finish finish_callback)
{
    // identify() keeps a copy of `tell` and may run longer than this attempt. The shared flag then
    // silences it, so that msg_callback isn't called after finish_callback.
    const auto isAwaited = std::make_shared<bool>(true);
    const Message tell = [=](const QString &text, const QColor &color) {
        if (*isAwaited && msg_callback)
            msg_callback(Translator::Translate(text), color);
    };
    bool success = false;
    try {
        success = co_await signIn(tell);
    } catch (const std::exception &error) {
        Debug2::LogError(error.what());
    }
    if (!success) {
        tell("[[登入失敗]]", IColor::Colors[IColorEnum::Red]);
        // Otherwise the next attempt would try this code again instead of showing the sign-in
        // page.
        OauthCode = "";
    }
    *isAwaited = false;
    if (finish_callback)
        finish_callback(success);
}

// Tries the stored token, then a renewal, then the sign-in page or a code that is already there.
// The state of the token is read anew before each step, because the previous one may have changed
// it.
TaskOf<bool> OAuthController::signIn(Message tell)
{
    static TaskHandle identifying;
    static int departures = 0; // s_departures when that began
    const auto isSignedIn = [] { return User().user_State() == J_User::valid; };
    // An identification that began before the user left must not be taken for that of the next
    // one.
    if (departures != s_departures)
        identifying.stop();
    if (identifying.running()) { // still running from an earlier sign-in that timed out
        tell("[[驗證中]]", Qt::white);
        HttpClient::hurry();
    } else {
        if (Token().token_State() == J_Token::valid) {
            tell("[[重新驗證中]]", Qt::white);
            // With `true`, a token that turns out to be expired doesn't expel the user, so the
            // renewal below still gets its chance.
            co_await waitFor(RetriveUser(true));
            // Without a response from the portal, the stored user remains and gets in here. If the
            // token is gone or its renewal was refused, they go on to the sign-in page.
            if (isSignedIn() && !hasRunOut())
                co_return true;
        }
        if (Token().token_State() == J_Token::renew_required) {
            tell("[[更新認證中]]", Qt::white);
            co_await waitFor(RenewToken());
            if (!isAdmitted()) // the back ends may not have responded at the sign-in
                co_await waitFor(LoginRSC({}, OfAll));
            if (isSignedIn() && !hasRunOut())
                co_return true;
        }
        if (OauthCode.isEmpty()) {
            tell("[[請登入]]", Qt::white);
            ShowLoginPage();
            co_await nextFrame();
            co_await until([] { return !WebViewActive; });
        } else {
            co_await nextFrame();
        }
        if (OauthCode.isEmpty()) { // the user closed the page: continue offline
            if (Token().token_State() == J_Token::valid)
                co_await waitFor(RetriveUser(false));
            // An expired token is enough to continue offline, but not a missing one.
            co_return isSignedIn() && Token().token_State() != J_Token::empty;
        }
        departures = s_departures;
        identifying = TaskHost::Instance()->start(identify(tell));
    }
    const bool isHeard = co_await HttpClient::attend(identifying);
    Answered &= isHeard;
    // User() may still be the stored user, so s_isTold must confirm that the portal has named the
    // one who signed in now.
    co_return isSignedIn() && s_isTold;
}

// Keeps the stored data until the portal has identified the user, who may be a different one.
Task OAuthController::identify(Message tell)
{
    // RetriveToken() overwrites the stored token even if the exchange fails. This copy is put back
    // below if the portal hasn't identified anybody, so the stored user keeps their access.
    const J_Token before = Token();
    s_isTold = false;
    tell("[[交換中]]", Qt::white);
    co_await RetriveToken();
    if (Token().token_State() == J_Token::valid) {
        tell("[[驗證中]]", Qt::white);
        co_await RetriveUser(false);
    }
    if (User().user_State() != J_User::valid)
        co_return;
    if (s_isTold)
        SignInSignals::signedIn.raise();
    else
        store(before);
}

bool OAuthController::isAdmitted() { return !RSC_COMs().isEmpty() || !AST_COMs().isEmpty(); }

// Waits for a step of the sign-in. A stored user only waits for `Patience`, and responses may arrive later.
Task OAuthController::waitFor(Task step)
{
    // Determined before the step starts, as the step itself can change the user and the
    // communities.
    const bool isStored = User().user_State() == J_User::valid && isAdmitted();
    const TaskHandle running = TaskHost::Instance()->start(std::move(step));
    if (isStored) {
        // Only the waiting ends after `Patience`. The step runs on and can still store its result.
        co_await ended(running.ended(), Patience);
        co_return;
    }
    const bool isHeard = co_await HttpClient::attend(running);
    Answered &= isHeard;
}

Task OAuthController::RetriveToken()
{
    // A code can only be used once. Portals treat a second use as theft and revoke the token.
    const HttpReplyPtr reply =
        askForToken({{"code", std::exchange(OauthCode, "")}, {"grant_type", "authorization_code"}});
    co_await reply->end();
    const std::optional<J_Token> token = receivedToken(*reply);
    Answered = token || isRefusal(*reply);
    store(token.value_or(J_Token()));
}

// s_spent is the access token whose renewal was refused. As soon as another token is stored, the
// comparison fails and the user counts as signed in again.
bool OAuthController::hasRunOut()
{
    return Token().token_State() == J_Token::empty || Token().access_token == s_spent;
}

QString OAuthController::FailureText(const QString &text) { return hasRunOut() ? "[[請重新登入]]" : text; }

// True if there is nothing to renew or the portal has responded, even with a refusal. False means
// that it couldn't be reached.
TaskOf<bool> OAuthController::TryRenew()
{
    s_renewed = ""; // it may have been revoked since
    if (Token().token_State() != J_Token::renew_required)
        co_return true;
    co_return co_await RenewToken();
}

// A refresh token can only be used once, so further calls wait for the running renewal.
TaskOf<bool> OAuthController::RenewToken()
{
    static TaskHandle running;
    static std::shared_ptr<bool> isAnswered;
    if (!running.running()) {
        isAnswered = std::make_shared<bool>();
        running = TaskHost::Instance()->start(renew(isAnswered));
    }
    // Both are copied before the wait, because a later renewal replaces the static ones while this
    // call is suspended.
    const auto mine = isAnswered;
    const TaskHandle renewal = running;
    co_await ended(renewal.ended());
    co_return *mine;
}

Task OAuthController::renew(std::shared_ptr<bool> isAnswered)
{
    constexpr int badRequest = 400, unauthorized = 401;
    const J_Token old = Token();
    const QString used = old.refresh_token;
    const HttpReplyPtr reply = askForToken({{"refresh_token", used}, {"grant_type", "refresh_token"}});
    co_await reply->end();
    *isAnswered = !reply->unanswered();
    // Only these two mean that the refresh token is no longer accepted. After a 500 or a lost
    // connection, it can be tried again.
    const bool isRefused = reply->status() == badRequest || reply->status() == unauthorized;
    s_spent = isRefused ? old.access_token : "";
    std::optional<J_Token> token = receivedToken(*reply);
    if (!token || Token().refresh_token != used) // or the user has signed out meanwhile
        co_return;
    // OAuth lets the portal omit the refresh token if the old one stays in use. Without this line,
    // the next renewal would have nothing to send.
    if (token->refresh_token.isEmpty())
        token->refresh_token = used;
    store(*token);
}

Task OAuthController::RetriveUser(bool KeepRenew)
{
    const int departures = s_departures;
    HttpRequest request = requestForUser({});
    const HttpReplyPtr reply = co_await ask(std::move(request));
    std::optional<J_SSO_Returnval> answer = receivedUser(*reply);
    Answered = isRefusal(*reply) || isUser(answer) || (answer && isNobody(*answer));
    if (answer && isNobody(*answer) && departures == s_departures) {
        expelUser();
        co_return;
    }
    if (isUser(answer) && departures == s_departures) {
        J_User user = std::move(*answer->data);
        // The rights are completed in the local copy first, so the stored user is never replaced
        // by one whose rights are still being fetched.
        if (user.buildings)
            co_await fetchRights(&user);
        if (departures != s_departures)
            co_return;
        // Must come before the assignment below, after which the two accounts would always be
        // equal.
        if (User().account != user.account)
            forgetWork();
        UserSetting &setting = UserSettingInstance();
        setting.User = std::move(user);
        s_isTold = true;
        setting.Companies.insert(User().company_id, User().company_name);
        setting.SaveBeside();
        Debug2::Log("User Get on SSO");
        co_await LoginRSC({}, OfAll);
    }
    // The requests above may have changed the token. If it is now expired, the user stays with
    // KeepRenew and is expelled without it; if it is missing, they are expelled in both cases.
    const J_Token::Token_State state = Token().token_State();
    if (departures == s_departures && state != J_Token::valid &&
        !(state == J_Token::renew_required && KeepRenew))
        expelUser();
}

Task OAuthController::fetchRights(J_User *user)
{
    const int departures = s_departures;
    const bool isStored = User().account == user->account;
    // After the first request without a response, the others aren't sent. If the second of five
    // buildings gets none, the third to fifth take their known rights at once instead of waiting
    // for a timeout each.
    bool answers = true; // the portal
    for (J_User::J_buildings &building : *user->buildings) {
        if (departures != s_departures) // the user has changed
            co_return;
        const J_User::J_buildings *stored = isStored ? User().building(building.building_id) : nullptr;
        // Stored rights only count for the same account, or one user would inherit those of
        // another. They are copied before the co_await, during which the stored user may be
        // replaced.
        J_User::Softwares known = stored ? stored->softwares : building.softwares;
        if (answers)
            answers = co_await Fetch_softwares(&building, std::move(known));
        else
            building.softwares = std::move(known);
    }
}

// A user in the response brings new rights. After a 403 or 404 the building keeps what the user's
// own response said, and after other failures it gets `known`. `building` must exist until this
// ends.
TaskOf<bool> OAuthController::Fetch_softwares(J_User::J_buildings *building, J_User::Softwares known)
{
    constexpr int forbidden = 403, unknown = 404;
    HttpRequest request = requestForUser('/' + QString::number(building->building_id));
    const HttpReplyPtr reply = co_await ask(std::move(request));
    const std::optional<J_SSO_Returnval> answer = receivedUser(*reply);
    if (isUser(answer)) {
        building->softwares = answer->data->softwares;
        Debug2::LogFormat("{0}Fetched", {building->building_id});
    } else if (reply->status() != forbidden && reply->status() != unknown) {
        building->softwares = known;
    }
    co_return !reply->unanswered();
}

// Example: token A gets a 401, RenewToken() stores B, and the request is repeated with B. If B
// gets a 401 too, it equals s_renewed and the loop ends, so there is no endless renewal. If the
// renewal brings no new token, the reply to A is returned.
TaskOf<HttpReplyPtr> OAuthController::ask(HttpRequest request)
{
    constexpr int unauthorized = 401;
    const int departures = s_departures;
    request.silentSeconds = MainSetting::SilentSeconds;
    request.isReadOnly = true;
    HttpReplyPtr reply;
    QString token;
    do {
        token = Token().access_token;
        request.headers = {{"Authorization", "Bearer " + token}};
        reply = HttpClient::send(request);
        co_await reply->end();
        if (reply->unanswered())
            s_spent = ""; // without a connection, the user needn't sign in again yet
        if (reply->status() != unauthorized || departures != s_departures || token == s_renewed ||
            token == s_spent)
            break;
        // Another request may have renewed the token while this one was waiting. Then it is only
        // repeated with the new one.
        if (token == Token().access_token)
            co_await RenewToken();
        if (token != Token().access_token)
            s_renewed = Token().access_token;
    } while (token != Token().access_token && departures == s_departures);
    co_return reply;
}
