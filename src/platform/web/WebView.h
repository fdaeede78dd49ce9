#pragma once

#include "platform/input/Button.h"

#include <QMap>
#include <QTimer>
#include <QUrl>

class QQuickItem;

// Shows pages of the web on a canvas of its own. The web engine is loaded with the first one, since it would
// cost every start its time: only the template knows it, and reports here what happens.
class WebView : public Component {
    Q_OBJECT
    Q_PROPERTY(QQuickItem *page MEMBER m_page)
    Q_PROPERTY(Button *closeButton MEMBER m_closeButton)
    Q_PROPERTY(QObject *profile READ profile CONSTANT)
    Q_PROPERTY(double zoom READ zoom CONSTANT)
    Q_PROPERTY(bool loading READ loading NOTIFY loadingChanged)
    Q_PROPERTY(bool silent READ silent NOTIFY silentChanged)

public:
    // Before the application object is made. Cookies and the like are kept in the folder.
    static void prepare(const QString &folder);

    static constexpr int backKey = 4;
    static inline double Patience = 7; // seconds without anything of a page until that is told

    QString scheme; // an address of this scheme isn't loaded but told as a message

    Event<QMap<QString, QString>> onMessage; // the arguments of that address
    Event<int, QString> onPageFinished;      // HTTP status, address
    Event<int, QString> onPageError;         // code, message
    Event<> onShouldClose;
    Event<int> onKeyCode;

    void load(const QString &address);
    QString address() const;
    bool loading() const { return m_loading; }
    bool silent() const { return m_silent; } // nothing comes, and nothing of the page is seen; it may still

    // Runs in the page; the result is JSON.
    void evaluate(const QString &script, std::function<void(QByteArray)> callback);

    // For the template.
    Q_INVOKABLE bool mayOpen(const QUrl &address);
    Q_INVOKABLE void tellLoading(int state, const QUrl &address, int domain, int code, const QString &error);
    Q_INVOKABLE void tellProgress(int percent);
    Q_INVOKABLE void tellResult(const QString &json);

signals:
    void loadingChanged();
    void silentChanged();
    void evaluating(const QString &script);

protected:
    void onCreate() override;
    void onEnable() override;
    void onDisable() override;
    bool eventFilter(QObject *window, QEvent *event) override;

private:
    QObject *profile();
    static double zoom(); // so that a page is as wide in its own pixels as the device in points
    void later(std::function<void()> call);
    void listen(bool on); // for the next sign of the page
    void setSilent(bool silent);

    QPointer<QQuickItem> m_page;
    std::shared_ptr<QObject> m_profile;
    Button *m_closeButton = nullptr;
    bool m_loading = true;
    bool m_silent = false;
    QTimer m_silence;
    QList<std::function<void(QByteArray)>> m_callbacks;
};
