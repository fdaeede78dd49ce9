#include "platform/web/WebView.h"

#include "platform/device/Device.h"
#include "platform/device/Screen.h"
#include "platform/input/HitTest.h"
#include "platform/net/OwnConnections.h"
#include "platform/time/Clock.h"
#include "platform/tree/Node.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Templates.h"
#include "platform/web/WebStorage.h"

#include <QKeyEvent>
#include <QNetworkProxy>
#include <QQmlEngine>
#include <QQuickWindow>
#include <QUrlQuery>

#include <unistd.h>

namespace {

// The states of a load that the engine reports.
enum Loading { Started, Stopped, Succeeded, Failed };
constexpr int httpDomain = 7; // the domain of HTTP errors: the server did answer

// The platform is being restarted. Only the gateway in front of it has responded, often with an empty page.
bool isGatewayError(int status) { return status >= 502 && status <= 504; }

} // namespace

void WebView::prepare(const QString &folder)
{
    WebStorage::setFolder(folder);
    QCoreApplication::setAttribute(Qt::AA_ShareOpenGLContexts); // the engine shares our graphics context
    if (geteuid() == 0)                                         // its sandbox doesn't work for root
        qputenv("QTWEBENGINE_DISABLE_SANDBOX", "1");
    // Scroll bars that are only visible while the page scrolls. The usual ones take much room on a phone.
    qputenv("QTWEBENGINE_CHROMIUM_FLAGS",
            qgetenv("QTWEBENGINE_CHROMIUM_FLAGS") + " --enable-features=OverlayScrollbar");
}

void WebView::load(const QString &address)
{
    if (m_page)
        m_page->setProperty("url", QUrl(address));
}

void WebView::clearHistory()
{
    QMetaObject::invokeMethod(m_page->property("history").value<QObject *>(), "clear");
}

QString WebView::address() const { return m_page ? m_page->property("url").toUrl().toString() : QString(); }

void WebView::evaluate(const QString &script, std::function<void(QByteArray)> callback)
{
    m_callbacks << std::move(callback);
    emit evaluating(script);
}

bool WebView::mayOpen(const QUrl &address)
{
    static const QStringList harmless{"http", "https", "about", "data", "blob", "tel", "mailto"};
    if (address.scheme() != scheme)
        return harmless.contains(address.scheme());
    QMap<QString, QString> arguments;
    const auto items = QUrlQuery(address).queryItems(QUrl::FullyDecoded);
    for (const auto &[name, value] : items)
        arguments[name] = value;
    later([this, arguments] { onMessage.raise(arguments); });
    return false;
}

// The second of two quick taps on a link is ignored.
QQuickItem *WebView::pageForLink()
{
    if (!hasSignedIn)
        return m_page;
    if (m_above)
        return nullptr;
    m_above = Templates::load<WebView>("web/WebView");
    m_above->scheme = scheme;
    m_above->hasSignedIn = true;
    onOpened.raise(m_above.get());
    return m_above->m_page;
}

// While photos of the visible page are still loading, the engine reports neither the start of the next
// request nor its failure.
void WebView::tellRequested()
{
    m_isPainted = false;
    listen(true);
}

void WebView::tellLoading(int state, const QUrl &address, int domain, int code, const QString &error)
{
    if (state == Started)
        closeDialog(); // it belongs to the last page
    listen(state == Started);
    m_isPainted &= state != Started;
    if (m_loading != (state == Started)) {
        m_loading = !m_loading;
        emit loadingChanged();
    }
    if (address.isEmpty())
        return; // the engine reports an empty page before that of a link
    const bool isAnswered = state == Succeeded || (state == Failed && domain == httpDomain);
    if (isAnswered && hasSignedIn && isGatewayError(code))
        later([=, this] { onPageError.raise(code, "HTTP " + QString::number(code)); });
    else if (isAnswered)
        later([=, this] { onPageFinished.raise(code, address.toString()); });
    else if (state == Failed)
        later([=, this] { onPageError.raise(code, error); });
    else if (state == Stopped && !address.scheme().startsWith("http"))
        endIfEmpty(); // another program has opened it
}

void WebView::tellProgress() { listen(m_loading && !m_isPainted); }

void WebView::tellPainted(const QUrl &painted)
{
    if (painted != QUrl(address()))
        return; // the next page is already loading
    m_isPainted = true;
    listen(false);
    later([=, this] { onPageShown.raise(painted.toString()); });
}

void WebView::tellClosed()
{
    later([this] { onEnded.raise(); });
}

// The system ends the process of a page when memory is short. Reloading the page could send a form again.
void WebView::tellCrashed()
{
    constexpr int pause = 500;     // ms
    constexpr double period = 600; // seconds
    constexpr int most = 3;        // within this period; the page itself may be the reason
    m_crashes.removeIf([](double time) { return Clock::now() - time > period; });
    m_crashes << Clock::now();
    if (std::exchange(m_hasText, false))
        later([this] { onPageError.raise(unrestorable, "The process of the page has ended"); });
    if (m_crashes.size() >= most)
        return later([this] { onPageError.raise(crashed, "The process of the page ends each time"); });
    QTimer::singleShot(pause, this, [this] {
        m_callbacks.clear(); // the scripts have ended with the process
        load(address());
    });
}

void WebView::tellDownloaded(const QString &file, const QString &type, bool isComplete)
{
    if (m_above)
        return;
    if (isComplete)
        Device::openFile(file, type);
    else
        later([this] { onPageError.raise(0, "A file can't be downloaded"); });
}

bool WebView::isEmpty() const { return address().isEmpty() || address() == "about:blank"; }

void WebView::endIfEmpty()
{
    if (isEmpty())
        later([this] { onEnded.raise(); });
}

void WebView::listen(bool on)
{
    setSilent(false);
    if (on)
        m_silence.start(int(Patience * 1000));
    else
        m_silence.stop();
}

void WebView::setSilent(bool silent)
{
    if (std::exchange(m_silent, silent) != silent)
        emit silentChanged();
}

void WebView::tellResult(const QString &json)
{
    if (!m_callbacks.isEmpty())
        m_callbacks.takeFirst()(json.toUtf8());
}

void WebView::findText(std::function<void(bool)> callback)
{
    constexpr int patience = 1000; // ms
    if (!m_onText)                 // further taps on "Close" don't extend the time
        m_textPatience.start(patience);
    m_onText = std::move(callback);
    emit findingText();
}

void WebView::tellText(bool isFound)
{
    m_hasText = isFound && hasSignedIn;
    if (const auto callback = std::exchange(m_onText, {}))
        later([callback, hasText = m_hasText] { callback(hasText); });
}

QStringList WebView::proxyLogin(const QUrl &address)
{
    const QNetworkProxy proxy =
        QNetworkProxyFactory::systemProxyForQuery(QNetworkProxyQuery(address)).value(0);
    if (proxy.user().isEmpty() || std::exchange(m_proxied, address) == address)
        return {};
    return {proxy.user(), proxy.password()};
}

bool WebView::isCovered(double x, double y) const
{
    return Hit::at(m_page->mapToScene({x, y})).graphic != m_page;
}

// The engine's own dialogs only have room for a few letters on a phone.
void WebView::tellDialog(QObject *request)
{
    ask(request,
        {.kind = PageDialog::Kind(request->property("type").toInt()),
         .title = m_page->property("title").toString(),
         .text = request->property("message").toString(),
         .input = request->property("defaultText").toString()},
        [request](const QVariant &answer) {
            QMetaObject::invokeMethod(request, "dialogAccept", Q_ARG(QString, answer.toString()));
        });
}

// Photos are chosen by their pictures on each device. For documents, desktops have a dialog with a search and
// network folders.
bool WebView::tellFiles(QObject *request)
{
    enum Mode { OneFile, SeveralFiles }; // of the engine, which also has modes for folders and for saving
    const int mode = request->property("mode").toInt();
    const QStringList types = request->property("acceptedMimeTypes").toStringList(); // also has file endings
    const bool onlyPhotos = !types.isEmpty() && std::ranges::all_of(types, [](const QString &type) {
        return type.startsWith("image/");
    });
    if (mode > SeveralFiles || !(onlyPhotos || Screen::isHandheld()))
        return false;
    m_input->leaveField(); // otherwise the on-screen keyboard would cover the last files
    ask(request, {.kind = PageDialog::Files, .onlyPhotos = onlyPhotos, .severalFiles = mode == SeveralFiles},
        [request](const QVariant &answer) {
            QMetaObject::invokeMethod(request, "dialogAccept", Q_ARG(QStringList, answer.toStringList()));
        });
    return true;
}

// Opens a dialog for a request of the engine, which waits for its answer.
void WebView::ask(QObject *request, PageDialog::Content content, std::function<void(const QVariant &)> accept)
{
    QQmlEngine::setObjectOwnership(request, QQmlEngine::CppOwnership);
    tellProgress();
    open(std::move(content),
         [this, accept, request = QPointer(request)](bool isAccepted, const QVariant &answer) {
             tellProgress();
             if (!request)
                 return;
             if (isAccepted)
                 accept(answer);
             else
                 QMetaObject::invokeMethod(request, "dialogReject");
             request->deleteLater();
         });
}

void WebView::tellList(const QStringList &entries, int selected)
{
    open({.kind = PageDialog::List, .entries = entries, .selected = selected},
         [this](bool isAccepted, const QVariant &answer) {
             if (isAccepted)
                 emit choosing(answer.toInt());
         });
}

void WebView::open(PageDialog::Content content, PageDialog::Answer callback)
{
    closeDialog();
    m_dialog = std::make_shared<PageDialog>(std::move(content), std::move(callback));
    // The page may have selected a field that the user must correct.
    m_dialog->onAnswered.add([this] { later([this] { returnFocus(); }); });
    later([dialog = m_dialog] {
        if (dialog->isOpen()) // the page may have been closed meanwhile
            PageDialog::onOpen().raise(dialog);
    });
}

bool WebView::closeDialog()
{
    if (!m_dialog || !m_dialog->isOpen())
        return false;
    m_dialog->answer(false);
    return true;
}

void WebView::onCreate()
{
    connect(Stage::root(), &QQuickItem::scaleChanged, this, &WebView::stageScaleChanged);
    m_silence.setSingleShot(true);
    connect(&m_silence, &QTimer::timeout, this, [this] {
        // The engine doesn't report the progress of an upload, and a page that waits for an answer of the
        // user makes none.
        if ((m_dialog && m_dialog->isOpen()) || OwnConnections::areSending())
            m_silence.start();
        else
            setSilent(true);
    });
    m_textPatience.setSingleShot(true);
    connect(&m_textPatience, &QTimer::timeout, this, [this] { tellText(m_hasText); });
    if (m_profile) // must outlive the page
        connect(m_page, &QObject::destroyed, [profile = m_profile] {});
    if (m_closeButton)
        m_closeButton->onClick.add([this] { onShouldClose.raise(); });
}

void WebView::onEnable() { Stage::window()->installEventFilter(this); }

void WebView::onDisable()
{
    closeDialog();
    Stage::window()->removeEventFilter(this);
}

void WebView::returnFocus()
{
    if (m_input)
        m_input->returnFocus();
}

bool WebView::eventFilter(QObject *, QEvent *event)
{
    // The thumb buttons of a mouse would leave a filled form without a question.
    if (const auto *click = dynamic_cast<QMouseEvent *>(event);
        click && (click->button() == Qt::BackButton || click->button() == Qt::ForwardButton))
        return true;
    if (event->type() != QEvent::KeyPress || static_cast<QKeyEvent *>(event)->key() != Qt::Key_Back)
        return false;
    if (!closeDialog())
        later([this] { onKeyCode.raise(backKey); });
    return true;
}

// Calls listeners after the current event, since they may destroy the view.
void WebView::later(std::function<void()> call)
{
    const auto unlessEnded = [this, call] {
        if (!destroyed())
            call();
    };
    QMetaObject::invokeMethod(this, unlessEnded, Qt::QueuedConnection);
}

QObject *WebView::profile()
{
    m_profile = WebStorage::profile();
    return m_profile.get();
}

double WebView::zoom() { return Screen::point(); }

double WebView::stageScale() { return Stage::root()->scale(); }
