#pragma once

#include "platform/input/Button.h"
#include "platform/web/PageDialog.h"
#include "platform/web/PageInput.h"

#include <QMap>
#include <QTimer>
#include <QUrl>

// Shows web pages on a canvas of its own. Only the template refers to the web engine, so that the engine is
// loaded with the first page and doesn't slow down each start of the app. The template reports events to this
// class.
class WebView : public Component {
    Q_OBJECT
    Q_PROPERTY(QQuickItem *page MEMBER m_page)
    Q_PROPERTY(PageInput *input MEMBER m_input)
    Q_PROPERTY(Button *closeButton MEMBER m_closeButton)
    Q_PROPERTY(QObject *profile READ profile CONSTANT)
    Q_PROPERTY(double zoom READ zoom CONSTANT)
    Q_PROPERTY(double stageScale READ stageScale NOTIFY stageScaleChanged)
    Q_PROPERTY(bool loading READ loading NOTIFY loadingChanged)
    Q_PROPERTY(bool silent READ silent NOTIFY silentChanged)

public:
    // Call it before the application object is created. `folder` is for cookies and other data of pages.
    static void prepare(const QString &folder);

    static constexpr int backKey = 4;
    static constexpr int crashed = 1; // a code of onPageError: the page can't be shown on this device
    // A code of onPageError: the process of the page has ended, and with it the user's text.
    static constexpr int unrestorable = 2;
    static inline double Patience = 7; // seconds without progress until a page counts as silent

    QString scheme; // addresses with this scheme aren't loaded, but raise onMessage

    Event<QMap<QString, QString>> onMessage; // the query arguments of the address
    Event<QString> onPageShown;              // address; raised while a page with photos is still loading
    Event<int, QString> onPageFinished;      // HTTP status, address
    Event<int, QString> onPageError; // code, message; without a response, the page before stays visible
    Event<> onShouldClose;
    Event<> onEnded; // the page has closed itself, or its address was that of a file or a phone number
    Event<int> onKeyCode;
    // A link has opened a page in this new view above, so that the user can return to their form.
    Event<WebView *> onOpened;
    bool hasSignedIn = false; // until then, such pages replace this one

    void load(const QString &address);
    void clearHistory(); // nobody can go back to earlier pages any more
    QString address() const;
    bool isEmpty() const; // true until the first page is loaded
    bool loading() const { return m_loading; }
    bool silent() const { return m_silent; } // true if nothing is visible yet and there is no progress
    // True until the server responds to the last request of the user, such as a form that they sent.
    bool isPending() const { return m_silence.isActive() || m_silent; }

    void returnFocus(); // to the field that was edited last, after a dialog

    // Runs a script in the page and returns its result as JSON.
    void evaluate(const QString &script, std::function<void(QByteArray)> callback);
    // Looks for text that the user has entered and not sent. On the first sign-in page there is none. If the
    // page doesn't respond, as on a busy device, the last report of its script counts.
    void findText(std::function<void(bool)> callback);

    // Called by the template.
    Q_INVOKABLE bool mayOpen(const QUrl &address);
    Q_INVOKABLE QQuickItem *pageForLink(); // null if the link is ignored
    Q_INVOKABLE void tellRequested();      // the page requests another one
    Q_INVOKABLE void tellLoading(int state, const QUrl &address, int domain, int code, const QString &error);
    Q_INVOKABLE void tellProgress();
    Q_INVOKABLE void tellPainted(const QUrl &painted);
    Q_INVOKABLE void tellClosed();
    Q_INVOKABLE void tellCrashed();
    Q_INVOKABLE void endIfEmpty();
    Q_INVOKABLE void tellDownloaded(const QString &file, const QString &type, bool isComplete);
    Q_INVOKABLE void tellResult(const QString &json);
    Q_INVOKABLE void tellText(bool isFound);
    // The user and password of the system's proxy, if it has any. Empty if the proxy has refused them for
    // this page.
    Q_INVOKABLE QStringList proxyLogin(const QUrl &address);
    // Whether something else is above this point of the page, such as a dialog.
    Q_INVOKABLE bool isCovered(double x, double y) const;
    Q_INVOKABLE void tellDialog(QObject *request);
    Q_INVOKABLE void tellList(const QStringList &entries, int selected);
    Q_INVOKABLE bool tellFiles(QObject *request); // false if Qt's own dialog is for this request

signals:
    void loadingChanged();
    void silentChanged();
    void stageScaleChanged();
    void evaluating(const QString &script);
    void findingText();
    void choosing(int entry); // of the list that the page has opened

protected:
    void onCreate() override;
    void onEnable() override;
    void onDisable() override;
    bool eventFilter(QObject *receiver, QEvent *event) override;

private:
    QObject *profile();
    static double zoom(); // makes the width of a page in CSS pixels equal to that of the screen in points
    static double stageScale();
    void later(std::function<void()> call);
    void listen(bool on); // starts or stops the timer of a silent page
    void setSilent(bool silent);
    void open(PageDialog::Content content, PageDialog::Answer callback);
    void ask(QObject *request, PageDialog::Content content, std::function<void(const QVariant &)> accept);
    bool closeDialog(); // false if none is open

    QPointer<QQuickItem> m_page;
    std::shared_ptr<QObject> m_profile;
    PageInput *m_input = nullptr;
    Button *m_closeButton = nullptr;
    bool m_loading = true;
    bool m_isPainted = false; // the page is visible, but may still be loading
    bool m_silent = false;
    QList<double> m_crashes; // when they happened
    bool m_hasText = false;  // entered by the user, and not sent
    Ref<WebView> m_above;    // the page of a link
    QTimer m_silence;
    std::shared_ptr<PageDialog> m_dialog; // the last one
    QList<std::function<void(QByteArray)>> m_callbacks;
    std::function<void(bool)> m_onText;
    QTimer m_textPatience; // ends findText() if the page doesn't respond
    QUrl m_proxied;        // the last page for which a proxy required a login
};
