#pragma once

#include "platform/input/Button.h"
#include "platform/time/Task.h"
#include "platform/web/PageDialog.h"
#include "platform/web/PageInput.h"
#include "platform/web/SentText.h"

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
    // A code of onPageError: the user's text can't be restored. It is that of the engine if it would have to
    // send an earlier form again.
    static constexpr int unrestorable = -400;
    static inline double Patience = 7; // seconds without progress until a page counts as silent

    QString scheme; // addresses with this scheme aren't loaded, but raise onMessage

    Event<QMap<QString, QString>> onMessage; // the query arguments of the address
    Event<QString> onPageShown;              // address; raised while a page with photos is still loading
    Event<int, QString> onPageFinished;      // HTTP status, address
    Event<int, QString> onPageError;         // code, message; the page before it stays visible, or returns
    Event<> onShouldClose;
    Event<> onEnded; // the page has closed itself, or its address was that of a file or a phone number
    Event<int> onKeyCode;
    // A link has opened a page in this new view above, so that the user can return to their form.
    Event<WebView *> onOpened;
    bool hasSignedIn = false; // until then, such pages replace this one

    void load(const QString &address);
    QString address() const;
    bool isEmpty() const; // true until the first page is loaded
    bool loading() const { return m_loading; }
    // True if nothing is visible yet and there is no progress. The page may still load, or return.
    bool silent() const { return m_silent || m_return.running(); }
    // True until the server responds to the last request of the user, such as a form that they sent.
    bool isPending() const { return m_silence.isActive() || silent(); }

    void returnFocus(); // to the field that was edited last, after a dialog
    // Requests the form of the last refused text, which returns there. False if there is none, or if the user
    // types or signs in.
    bool returnToForm();
    // True if the platform has refused a text that is still waiting, though it may have accepted it.
    bool isTextWaiting() const { return m_text.isWaiting(); }

    // Runs a script in the page and returns its result as JSON.
    void evaluate(const QString &script, std::function<void(QByteArray)> callback);
    // Looks for text that the user has typed and not sent. On a sign-in page there is none. If the page
    // doesn't respond, as on a busy device, anything typed into it counts.
    void findText(std::function<void(bool)> callback);

    // Called by the template.
    Q_INVOKABLE bool mayOpen(const QUrl &address);
    Q_INVOKABLE QQuickItem *pageForLink(); // null if the link is ignored
    Q_INVOKABLE void tellSubmitted(bool isAutomatic) { m_text.submit(isAutomatic); }
    // The page requests another one. If it sends a form, `form` is the address to which it does so.
    Q_INVOKABLE void tellRequested(bool isRedirected = false, const QUrl &form = {});
    Q_INVOKABLE void tellLoading(int state, const QUrl &address, int domain, int code, const QString &error);
    Q_INVOKABLE void tellProgress();
    Q_INVOKABLE void tellPainted(const QUrl &painted);
    // The page can be used, but may still be loading. With a mistake, it contains text and a mark.
    Q_INVOKABLE void tellReady(bool isSignIn, bool hasText, bool hasMistake);
    // The platform shows the form of a refused text again. If the page couldn't check that it is no error,
    // its status decides.
    Q_INVOKABLE void tellForm(bool isChecked);
    Q_INVOKABLE void tellLost(); // the view has returned to a text, but the engine hasn't restored it
    Q_INVOKABLE void tellTyped();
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
    void findingForm();
    void keepingText(bool isRefused); // the page is an answer to the user's text, and contains it
    void returning(int steps);        // in the history, to a refused text
    void choosing(int entry);         // of the list that the page has opened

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
    bool followText(const QUrl &address, bool isAnswered, int code);
    void refuseText(SentText::Reason reason);
    bool requestForm(const QUrl &form, double pause = 0); // false if it's empty
    Task returnTo(QString form, double pause);
    void findForm();
    void goBackToText();
    SentText::Page visiblePage() const;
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
    SentText m_text;
    bool m_isForm = false;   // the visible page seems to be that of a refused text
    bool m_isLoaded = false; // and is known to be no error
    TaskHandle m_return;     // to the form of a refused text
    Ref<WebView> m_above;    // the page of a link
    QTimer m_silence;
    std::shared_ptr<PageDialog> m_dialog; // the last one
    QList<std::function<void(QByteArray)>> m_callbacks;
    std::function<void(bool)> m_onText;
    QTimer m_textPatience; // ends findText() if the page doesn't respond
    QUrl m_proxied;        // the last page for which a proxy required a login
};
