#include "core/signin/PortalPage.h"

#include "core/settings/Deployment.h"
#include "core/settings/MainSetting.h"
#include "core/signin/CurrentUser.h"
#include "core/tools/Debug2.h"
#include "core/tools/TaskHost.h"
#include "platform/net/HttpClient.h"
#include "platform/tree/Node.h"
#include "platform/tree/Scenes.h"
#include "platform/tree/Templates.h"
#include "platform/web/WebStorage.h"
#include "platform/web/WebView.h"

#include <QRandomGenerator>

static Ref<WebView> s_view;
static QList<Ref<WebView>> s_above; // pages that were opened by links, the uppermost last
static bool s_isSent = false; // one of them was closed before the server responded to what the user sent
static QString s_state;       // connects the portal's response to the last sign-in page
static PageListeners s_listeners;
static bool s_isLoaded = false; // the last page, also after it was closed
static bool s_isSeen = false;   // a page other than the main one has been visible

// The engine's error if the user goes back to the response to a form, which it may not show again.
static constexpr int expired = -400;

static Ref<WebView> topPage() { return s_above.isEmpty() ? s_view : s_above.last(); }

static QString mainPage() { return MainSetting::Remote_Server() + "main/"; }

static QString reasonOf(int error)
{
    if (error == WebView::crashed)
        return PortalPage::crashed;
    if (error == WebView::unrestorable)
        return PortalPage::unrestorable;
    if (error == expired)
        return "[[這個網頁已過期]]";
    const bool isDistrusted = error <= -200 && error > -300; // the engine's errors with certificates
    return isDistrusted ? PortalPage::invalidCertificate : "[[伺服器沒有回應]]";
}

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
    if (!s_view)
        return;
    // Whoever signs in there, but doesn't get in, must enter the password again after the next start. The
    // portal may know them although it returns no code.
    s_view->onPageShown.add([](const QString &) { WebStorage::keepAfterExit(false); });
    // They can try again for a while. If the portal still knows the stored user, it only returns a code, and
    // their cookies stay.
    s_view->onPageFinished.add([](int, const QString &) {
        if (s_isLoaded)
            CurrentUser::newcomer.arrive();
    });
}

TaskOf<bool> PortalPage::AskForCode()
{
    ShowLoginPage();
    co_await nextFrame();
    while (WebViewActive) // the clock sleeps meanwhile, unlike with until()
        co_await seconds(0.1);
    co_return s_isLoaded;
}

void PortalPage::OpenURL(const QString &URL, bool WebLogin, PageListeners listeners)
{
    LastURL = URL;
    s_listeners = std::move(listeners);
    s_isSeen = false;
    if (!s_view) {
        WebStorage::downloads = MainSetting::TempPath() + "/web";
        s_view = Templates::load<WebView>("web/WebView");
        if (!s_view)
            return;
        Scenes::keepAlive(s_view->node());
        s_view->scheme = QUrl(Deployment::current().redirect_uri).scheme();
        s_view->onMessage.add(OnWebMessage);
        s_view->onPageShown.add(OnWebPageShown);
        s_view->onPageFinished.add(OnWebPageFinished);
        s_view->onPageError.add(OnWebPageError);
        s_view->onShouldClose.add(OnWebShouldClose);
        s_view->onKeyCode.add(OnWebKeyCode);
        s_view->onOpened.add(OnWebPageOpened);
    }
    while (!s_above.isEmpty())
        ClosePage();
    s_view->hasSignedIn = false;
    WebViewActive = true;
    s_isLoaded = false;
    s_view->load(WebLogin ? mainPage() : URL);
}

void PortalPage::EndWebView()
{
    WebViewActive = false;
    if (!s_view)
        return;
    while (!s_above.isEmpty())
        ClosePage();
    s_isLoaded &= !s_view->silent();
    const bool isPending = std::exchange(s_isSent, false) || s_view->isPending();
    s_view->node()->destroyNow();
    qInfo("The web view was unloaded.");
    HasText = false;
    if (const PageListeners last = std::exchange(s_listeners, {}); last.OnClosed && s_isSeen)
        last.OnClosed(isPending);
}

void PortalPage::ClosePage()
{
    if (s_above.isEmpty())
        return EndWebView();
    const Ref<WebView> page = s_above.takeLast();
    s_isSent |= page->isPending();
    page->node()->destroyNow();
    HasText = false;
}

void PortalPage::StayOnPage()
{
    if (const Ref<WebView> page = topPage(); page)
        page->returnFocus();
}

static void findText(QList<Ref<WebView>> pages, const std::function<void()> &then)
{
    PortalPage::HasText = false;
    if (pages.isEmpty() || !s_listeners.OnUnsent)
        return then();
    const Ref<WebView> page = pages.takeLast();
    page->findText([=](bool isFound) {
        if (!isFound)
            return findText(pages, then);
        PortalPage::HasText = true;
        then();
    });
}

void PortalPage::FindText(const std::function<void()> &Then)
{
    findText(s_view ? QList{s_view} + s_above : s_above, Then);
}

void PortalPage::OnWebMessage(const QMap<QString, QString> &arguments)
{
    const QString state = arguments["state"];
    const bool isAsked = !state.isEmpty() && state == s_state;
    OauthCode = isAsked ? arguments["code"] : "";
    if (isAsked)
        s_state.clear(); // each can only be used once
    if (!OauthCode.isEmpty()) {
        WebStorage::keepAfterExit(false); // the page may not have been painted yet
        EndWebView();
        Debug2::Log("Code Get");
    }
    WebViewActive = false;
}

// From the first page, the platform's own buttons to go back would lead to the main page, and WaitAndLoad()
// would load the first one anew, without the user's text.
static void markSeen()
{
    if (!std::exchange(s_isSeen, true))
        s_view->clearHistory();
}

void PortalPage::OnWebPageShown(const QString &URL)
{
    if (URL.startsWith(mainPage()))
        TaskHost::Instance()->start(LoadUnfinished());
    else
        markSeen();
}

void PortalPage::OnWebPageFinished(int status, const QString &URL)
{
    constexpr int ok = 200, tooManyRequests = 429, serverError = 500;
    s_isLoaded = status < serverError && status != tooManyRequests;
    if (!URL.startsWith(mainPage()))
        markSeen();
    else if (status == ok)
        TaskHost::Instance()->start(WaitAndLoad());
}

// A picture of the main page may never arrive.
Task PortalPage::LoadUnfinished()
{
    const Ref<WebView> view = s_view;
    co_await seconds(WebView::Patience);
    if (view && view->loading())
        co_await WaitAndLoad();
}

Task PortalPage::WaitAndLoad()
{
    co_await nextFrame();
    co_await nextFrame();
    if (!s_view || !s_view->address().startsWith(mainPage()) || LastURL.startsWith(mainPage()))
        co_return;
    s_isSeen = false; // so far, it was a sign-in page
    s_view->hasSignedIn = true;
    s_view->load(LastURL);
}

// A page with the user's work stays open, so that they can send it again.
void PortalPage::OnWebPageError(int code, const QString &message)
{
    Debug2::LogWarning(message);
    s_isLoaded = code == WebView::crashed || code == expired; // the server has responded
    HttpClient::setDistrust(LastURL, reasonOf(code) == invalidCertificate);
    const auto failed = s_listeners.OnFailed;
    hasCrashed = code == WebView::crashed && !failed; // pages with OnFailed report it themselves
    if (!failed || !s_isSeen || (code == WebView::crashed && s_view == topPage()))
        EndWebView();
    if (failed)
        failed(reasonOf(code));
}

// The user returns to the page below, which may be a form.
void PortalPage::OnWebPageOpened(WebView *page)
{
    Scenes::keepAlive(page->node());
    s_above << page;
    page->onOpened.add(OnWebPageOpened);
    page->onShouldClose.add(OnWebShouldClose);
    page->onKeyCode.add(OnWebKeyCode);
    page->onEnded.add([page] {
        if (page == topPage().get())
            ClosePage();
    });
    page->onPageError.add([page](int code, const QString &message) {
        Debug2::LogWarning(message);
        if (page->isEmpty() || (code == WebView::crashed && page == topPage().get()))
            ClosePage();
        if (s_listeners.OnFailed)
            s_listeners.OnFailed(reasonOf(code));
    });
}

void PortalPage::OnWebShouldClose()
{
    findText({topPage()}, [] { HasText ? s_listeners.OnUnsent() : ClosePage(); });
}

void PortalPage::OnWebKeyCode(int key)
{
    if (key == WebView::backKey)
        OnWebShouldClose();
}
