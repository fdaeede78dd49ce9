#include "core/signin/PortalSignIn.h"

#include "core/settings/MainSetting.h"
#include "core/signin/BackEnds.h"
#include "core/signin/CurrentUser.h"
#include "core/signin/PortalPage.h"
#include "core/signin/PortalToken.h"
#include "core/signin/SignInSignals.h"
#include "core/signin/UserRights.h"
#include "core/signin/UserSession.h"
#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "core/tools/IColor.h"
#include "core/tools/TaskHost.h"
#include "platform/net/HttpClient.h"
#include "platform/web/WebStorage.h"

namespace {

bool isSignedIn() { return CurrentUser::User().user_State() == J_User::valid; }

// True if the user may open at least one community.
bool isAdmitted() { return !CurrentUser::RSC_COMs().isEmpty() || !CurrentUser::AST_COMs().isEmpty(); }

// True if the user gets in without the portal's page. While the portal refuses the device, this requires a
// stored community, because the login scene would sign out a user who has none.
bool mayGoOn()
{
    return isSignedIn() && !PortalToken::mustSignInAgain() && (isAdmitted() || !PortalToken::refusesDevice());
}

// A part of the sign-in, which may continue after the user no longer waits for it.
struct Part {
    TaskHandle task;
    std::shared_ptr<bool> isAnswered = std::make_shared<bool>(); // false until it has ended
};

Task keep(TaskOf<bool> part, std::shared_ptr<bool> isAnswered) { *isAnswered = co_await std::move(part); }

Part begin(TaskOf<bool> task)
{
    Part part;
    part.task = TaskHost::Instance()->start(keep(std::move(task), part.isAnswered));
    return part;
}

// A stored user only waits for `Patience`.
TaskOf<bool> waitFor(TaskOf<bool> task)
{
    const bool isStored = isSignedIn() && isAdmitted();
    const Part part = begin(std::move(task));
    if (isStored)
        co_await HttpClient::attend(part.task, PortalSignIn::Patience);
    else
        co_await HttpClient::attend(part.task);
    co_return *part.isAnswered;
}

// The user's rights may have changed since the last start, and the servers may not have returned all of them
// at the sign-in.
TaskOf<bool> renew()
{
    const UserSession session;
    const bool isAnswered = co_await PortalToken::RenewToken();
    if (session.isOver())
        co_return isAnswered;
    if (CurrentUser::Token().token_State() == J_Token::valid)
        co_return co_await PortalSignIn::RetriveUser(true);
    if (isAdmitted())
        co_return isAnswered;
    co_return (co_await BackEnds::LoginRSC({}, BackEnds::OfAll)).ofBackEnds;
}

bool s_isTold = false; // the user has been identified since the last code

} // namespace

void PortalSignIn::CheckLogin(Message msg_callback, Finish finish_callback)
{
    CheckLogin({}, std::move(msg_callback), std::move(finish_callback));
}

void PortalSignIn::CheckLogin(const QString &code, Message msg_callback, Finish finish_callback)
{
    static TaskHandle running;
    if (running.running())
        return;
    if (!code.isEmpty())
        PortalPage::OauthCode = code;
    running = TaskHost::Instance()->start(CheckLoginCo(std::move(msg_callback), std::move(finish_callback)));
}

Task PortalSignIn::CheckLoginCo(Message msg_callback, Finish finish_callback)
{
    const auto isAwaited = std::make_shared<bool>(true);
    const Message tell = [=](const QString &text, const QColor &color) {
        if (*isAwaited && msg_callback)
            msg_callback(Translator::Translate(text), color);
    };
    // This sign-in may fail before it needs a page or a token.
    PortalPage::hasCrashed = false;
    PortalToken::forgetRefusal();
    Result result;
    try {
        result = co_await signIn(tell);
    } catch (const std::exception &error) {
        Debug2::LogError(error.what());
    }
    Answered = result.isAnswered;
    if (result.isSignedIn && isAdmitted())
        PortalToken::admitNewcomer();
    if (!result.isSignedIn) {
        tell("[[登入失敗]]", IColor::Colors[IColorEnum::Red]);
        PortalPage::OauthCode = "";
    }
    *isAwaited = false;
    if (finish_callback)
        finish_callback(result.isSignedIn);
}

QString PortalSignIn::SignInText(const QString &text)
{
    if (!PortalToken::movedTo().isEmpty())
        return "[[入口網站的網址有誤]]\n" + MainSetting::Remote_Server() + "\n→ " + PortalToken::movedTo();
    if (!Answered)
        return PortalToken::SilenceText("[[登入失敗]]");
    return PortalPage::hasCrashed         ? PortalPage::crashed
           : PortalToken::refusesDevice() ? PortalToken::deviceRefused
                                          : text;
}

TaskOf<PortalSignIn::Result> PortalSignIn::signIn(Message tell)
{
    static Part identifying;
    static UserSession session; // when that began
    if (CurrentUser::newcomer.hasTimedOut())
        PortalToken::forgetNewcomer();
    if (session.isOver())
        identifying.task.stop();
    if (identifying.task.running()) { // still running from an earlier sign-in that timed out
        tell("[[驗證中]]", Qt::white);
        HttpClient::hurry();
    } else {
        if (CurrentUser::Token().token_State() == J_Token::valid) {
            tell("[[重新驗證中]]", Qt::white);
            const bool isAnswered = co_await waitFor(RetriveUser(true));
            if (mayGoOn())
                co_return Result{true, isAnswered};
        }
        if (CurrentUser::Token().token_State() == J_Token::renew_required) {
            tell("[[更新認證中]]", Qt::white);
            const bool isAnswered = co_await waitFor(renew());
            if (mayGoOn())
                co_return Result{true, isAnswered};
        }
        bool isAnswered = false;
        if (PortalPage::OauthCode.isEmpty()) {
            tell("[[請登入]]", Qt::white);
            isAnswered = co_await PortalPage::AskForCode();
        } else {
            co_await nextFrame();
        }
        if (PortalPage::OauthCode.isEmpty()) { // the user closed the page: continue offline
            if (CurrentUser::Token().token_State() == J_Token::valid)
                isAnswered = co_await waitFor(RetriveUser(true));
            co_return Result{isSignedIn() && CurrentUser::Token().token_State() != J_Token::empty,
                             isAnswered};
        }
        session = {};
        identifying = begin(identify(tell));
    }
    co_await HttpClient::attend(identifying.task);
    co_return Result{isSignedIn() && s_isTold, *identifying.isAnswered};
}

// Keeps the stored data until the portal has identified the user, who may be a different one.
TaskOf<bool> PortalSignIn::identify(Message tell)
{
    s_isTold = false;
    if (!isSignedIn())
        CurrentUser::newcomer.arrive(); // the page may have been open in a browser
    tell("[[交換中]]", Qt::white);
    bool isAnswered = co_await PortalToken::RetriveToken();
    if (CurrentUser::newcomer.token && CurrentUser::newcomer.token->token_State() == J_Token::valid) {
        tell("[[驗證中]]", Qt::white);
        isAnswered = co_await RetriveUser(true); // may take longer than the token is valid
    }
    if (isSignedIn() && s_isTold)
        SignInSignals::signedIn.raise();
    else if (isSignedIn())
        CurrentUser::newcomer.token.reset();
    co_return isAnswered;
}

TaskOf<bool> PortalSignIn::RetriveUser(bool KeepRenew)
{
    const UserSession session;
    UserRights::Response response = co_await UserRights::askForUser();
    const bool isRefused = PortalToken::isRefusal(*response.reply) || response.isNobody();
    bool isAnswered = isRefused || response.isUser();
    if (CurrentUser::newcomer.token && !response.isUser()) { // the stored user stays
        if (isRefused && !session.isOver())
            PortalToken::forgetNewcomer();
        co_return isAnswered;
    }
    // Whoever is filling in a form at a late response is signed out by the next start.
    const auto expel = [&] {
        if (!session.isOver() && !CurrentUser::hasInput())
            UserSession::expel();
    };
    if (response.isNobody()) {
        expel();
        co_return isAnswered;
    }
    if (response.isUser() && !session.isOver()) {
        J_User user = std::move(*response.answer->data);
        QList<int> withoutRights;
        if (user.buildings)
            withoutRights = co_await UserRights::fetchAll(&user);
        if (session.isOver())
            co_return isAnswered;
        if (const QString before = CurrentUser::User().account; before != user.account) {
            UserSession::forgetWork();
            if (CurrentUser::newcomer.token) // the stored one belongs to the last user
                CurrentUser::UserSettingInstance().Token = {};
            // An open home scene still shows the work of the last user.
            if (CurrentUser::homeType != CurrentUser::NA)
                CurrentUser::LoadSceneAuto();
            if (!before.isEmpty()) // web pages would still know the last user
                WebStorage::clear();
        }
        UserSetting &setting = CurrentUser::UserSettingInstance();
        setting.User = std::move(user);
        setting.COMsWithoutRights = std::move(withoutRights);
        s_isTold = true;
        setting.Companies.insert(CurrentUser::User().company_id, CurrentUser::User().company_name);
        setting.SaveBeside();
        Debug2::Log("User Get on SSO");
        isAnswered = (co_await BackEnds::LoginRSC({}, BackEnds::OfAll)).ofBackEnds;
    }
    const J_Token::Token_State state = CurrentUser::Token().token_State();
    if (state != J_Token::valid && !(state == J_Token::renew_required && KeepRenew))
        expel();
    co_return isAnswered;
}
