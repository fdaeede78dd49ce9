/*
 * Signs the user in and chooses the home scene to load. A swipe on the panel or the button leads
 * to DoLogin, a code from OAuthListenServer or CodeGet to CodeGetCo, and both call
 * OAuthController::CheckLogin with the callback that afterSignIn builds. That callback ends in
 * giveUp, which brings the panel back at the next touch, or in DoNext, which checks the user's
 * rights before the scene changes.
 */
#include "shell/start/LoginControllerNew.h"

#include "core/VYAB.h"
#include "core/signin/OAuthController.h"
#include "core/signin/OAuthListenServer.h"
#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "platform/tree/Graphics.h"
#include "shell/start/DragController.h"
#include "shell/start/WelcomeController.h"
#include "ui/widgets/UILoadingPanel.h"

#include <QCoreApplication>

namespace {

#ifdef Q_OS_WIN
constexpr auto afterFailure = "[[請在網頁上等入並複製迴傳的字串]]";
#else
constexpr auto afterFailure = "[[請重新登入]]";
#endif
#ifdef CARETAKER_DEVELOPMENT
constexpr auto build = " Development Build";
#else
constexpr auto build = "";
#endif

void showStatus(const QString &text) { UILoadingPanel::SetTextInfo(Translator::Translate(text)); }

// Unlike showStatus, passes the text on untranslated. The colour is ignored and is there only to
// fit the callback that CheckLogin takes.
void showProgress(const QString &text, const QColor &) { UILoadingPanel::SetTextInfo(text); }

// Shows the reason. After the next touch the panel returns for another attempt.
void giveUp(const QString &text)
{
    showStatus(OAuthController::SignInText(text));
    UILoadingPanel::KillWhenTouched(DragController::Return);
}

} // namespace

void LoginControllerNew::onCreate()
{
    OAuthController::homeType = OAuthController::NA;
    // After a false result the controller's node is already destroyed, so Instance must not be set
    // to it.
    if (!WelcomeController::Ran(this))
        return;
    Instance = this;
    WelcomeController::ApplyTextSize();
}

void LoginControllerNew::onStart()
{
    DragController::OnLogin = [this] { DoLogin(); };
    WinFixBTN->onClick.add([this] { DoLogin(); });
    VYAB::UnloadAllAssetBundles(true);
    // Earlier versions of the app have stored the token and the cookies of people who were refused.
    if (OAuthController::User().user_State() != J_User::valid) {
        OAuthController::UserSettingInstance().Token = {};
        OAuthController::forgetNewcomer();
    }
    // A text that the scene already holds stays; only an empty one is filled with the version.
    if (Graphics::text(VersionTXT).isEmpty())
        Graphics::setText(VersionTXT, QCoreApplication::applicationVersion() + build);
    listen(OAuthListenServer::onCode, [this](const QString &code) { start(CodeGetCo(code)); });
}

void LoginControllerNew::DoLogin()
{
    showStatus("[[嘗試登入]]");
    OAuthController::CheckLogin(showProgress, afterSignIn(afterFailure));
}

void LoginControllerNew::CodeGet(const QString &code) { start(CodeGetCo(code)); }

// Takes the code by value, because the coroutine still needs it after the wait, when the caller's
// string may be gone.
Task LoginControllerNew::CodeGetCo(QString code)
{
    co_await nextFrame();
    OAuthController::CheckLogin(code, showProgress, afterSignIn("[[字串錯誤, 請重新登入]]"));
}

std::function<void(bool)> LoginControllerNew::afterSignIn(const QString &failure)
{
    // The sign-in can outlast the scene, so self is tested before DoNext. A failure needs no
    // controller, since giveUp is a free function.
    return [self = Ref(this), failure](bool success) {
        if (!success)
            giveUp(failure);
        else if (self)
            self->DoNext();
    };
}

void LoginControllerNew::DoNext()
{
    const bool isUser = OAuthController::User().user_State() == J_User::valid;
    // One community in either module is enough. A valid user with none in both lists is turned
    // away like an invalid one.
    const bool isAdmitted = !OAuthController::RSC_COMs().isEmpty() || !OAuthController::AST_COMs().isEmpty();
    if (!isUser || !isAdmitted) {
        giveUp("[[登入權限限制]]\n[[請重新登入]]");
        if (OAuthController::Answered) // without a response the user's rights are unknown
            OAuthController::Logout();
        return;
    }
    Debug2::Log("登入成功！！！");
    showStatus("[[登入成功]]");
    // RSC has priority: a user with communities in both modules gets RSC, one with only AST
    // communities gets AST.
    OAuthController::homeType =
        OAuthController::RSC_COMs().isEmpty() ? OAuthController::AST : OAuthController::RSC;
    OAuthController::COMID(); // selects a community of this module if necessary
    OAuthController::LoadSceneAuto();
}
