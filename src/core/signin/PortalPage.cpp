#include "core/signin/PortalPage.h"

#include "core/settings/Deployment.h"
#include "core/settings/MainSetting.h"
#include "core/tools/Debug2.h"
#include "core/tools/TaskHost.h"
#include "platform/tree/Node.h"
#include "platform/tree/Scenes.h"
#include "platform/tree/Templates.h"
#include "platform/web/WebView.h"

#include <QRandomGenerator>

static Ref<WebView> s_view;
static QString s_state; // connects the portal's response to the last sign-in page
static std::function<void()> s_onClosed;
static std::function<void()> s_onFailed;
static bool s_isSeen = false; // a requested page has been visible

static QString mainPage() { return MainSetting::Remote_Server() + "main/"; }

void PortalPage::ShowLoginPage()
{
    std::array<quint32, 8> random;
    QRandomGenerator::system()->fillRange(random.data(), random.size());
    s_state = QByteArray(reinterpret_cast<const char *>(random.data()), sizeof random).toHex();
    const Deployment &deployment = Deployment::current();
    OpenURL(MainSetting::Remote_Server() +
                "simplesaml/module.php/oauth2/authorize.php?client_id=" + deployment.client_id +
                "&response_type=code&redirect_uri=" + deployment.redirect_uri + "&state=" + s_state,
            false);
}

void PortalPage::OpenURL(const QString &URL, bool WebLogin, std::function<void()> OnClosed,
                         std::function<void()> OnFailed)
{
    LastURL = URL;
    s_onClosed = std::move(OnClosed);
    s_onFailed = std::move(OnFailed);
    s_isSeen = false;
    if (!s_view) {
        s_view = Templates::load<WebView>("web/WebView");
        if (!s_view)
            return;
        Scenes::keepAlive(s_view->node());
        s_view->scheme = QUrl(Deployment::current().redirect_uri).scheme();
        s_view->onMessage.add(OnWebMessage);
        s_view->onPageFinished.add(OnWebPageFinished);
        s_view->onPageError.add(OnWebPageError);
        s_view->onShouldClose.add(OnWebShouldClose);
        s_view->onKeyCode.add(OnWebKeyCode);
    }
    WebViewActive = true;
    Answered = false;
    s_view->load(WebLogin ? mainPage() : URL);
}

void PortalPage::EndWebView()
{
    WebViewActive = false;
    if (!s_view)
        return;
    Answered &= !s_view->silent();
    s_view->node()->destroyNow();
    qInfo("The web view was unloaded.");
    if (const auto closed = std::exchange(s_onClosed, {}); closed && s_isSeen)
        closed();
}

void PortalPage::OnWebMessage(const QMap<QString, QString> &arguments)
{
    const QString state = arguments["state"];
    const bool isAsked = !state.isEmpty() && state == s_state;
    OauthCode = isAsked ? arguments["code"] : "";
    if (isAsked)
        s_state.clear(); // each can only be used once
    if (!OauthCode.isEmpty()) {
        EndWebView();
        Debug2::Log("Code Get");
    }
    WebViewActive = false;
}

void PortalPage::OnWebPageFinished(int status, const QString &URL)
{
    constexpr int ok = 200, serverError = 500;
    Answered = status < serverError;
    if (!URL.startsWith(mainPage()))
        s_isSeen = true;
    else if (status == ok)
        TaskHost::Instance()->start(WaitAndLoad());
}

Task PortalPage::WaitAndLoad()
{
    co_await nextFrame();
    co_await nextFrame();
    if (s_view && s_view->address().startsWith(mainPage()) && !LastURL.startsWith(mainPage()))
        s_view->load(LastURL);
}

void PortalPage::OnWebPageError(int, const QString &message)
{
    Debug2::LogWarning(message);
    Answered = false;
    EndWebView();
    if (const auto failed = std::exchange(s_onFailed, {}))
        failed();
}

void PortalPage::OnWebShouldClose() { EndWebView(); }

void PortalPage::OnWebKeyCode(int key)
{
    if (key == WebView::backKey)
        EndWebView();
}
