#pragma once

#include "Slowness.h"
#include "VirtualDisplay.h"

#include <QJsonObject>
#include <QTemporaryDir>
#include <QtTest>

// Qt only counts the pauses between its checks. If each check asks a busy app, QTRY_VERIFY and the others
// could go on for an hour.
#undef QTRY_IMPL
#define QTRY_IMPL(expr, timeout)                                                                             \
    using namespace std::chrono_literals; /* some versions of Qt pass a timeout such as 5s */                \
    (void)QTest::qWaitFor([&] { return bool(expr); }, timeout);

class QLocalSocket;

// Runs the app on a virtual display, and controls it through its inspector. The app's data is kept when it is
// started again. If it ends without being told to, the whole test fails at once.
class RunningApp {
public:
    static constexpr int patience = 30'000 * slowness; // ms; how long most functions wait
    // The path of the text in a banner.
    static inline const QString banner = "Notification/Content/Text";

    explicit RunningApp(const QString &display = "375x812x24");
    ~RunningApp();

    void set(const QString &variable, const QString &value); // changes its environment before it starts
    // Without a screen, the app decides itself how large it is.
    void start(const QByteArray &deployment, const QString &screen = "1125x2436@458");
    void launch(const QString &program, const QStringList &options = {});
    void restart(const QString &button); // taps a button that restarts the app
    bool endWith(const QString &button); // taps a button that ends the app
    bool quit();                         // false if the app has crashed
    bool terminate();                    // like quit(), but as the system does it at the end of a session
    bool ends();                         // waits until the app ends by itself; false if it has crashed
    bool runs() const { return m_app.state() == QProcess::Running; }
    void mayEnd() { m_mayEnd = true; } // by itself, until its next start
    void freeze();                     // the app doesn't respond any more
    void kill();                       // ends the app as the system does when memory is short
    void killPages();                  // does the same to the processes of its web pages
    void killAfter(double seconds);    // kills the app later, while the test continues
    void fillDisk(bool full);          // simulates a full disk: files of the app can't grow

    QJsonObject ask(const QJsonObject &request); // returns the response, or an empty object after an error
    bool shows(const QString &text, double seconds = 20);
    bool isIn(const QString &scene, double seconds = 30);
    QJsonObject node(const QString &path);             // empty if there is no such node
    QList<QJsonObject> seen(const QString &type = {}); // visible nodes, even outside the screen
    QStringList texts(const QString &path = {});       // visible texts below this node
    bool isGone(const QString &path);                  // waits until there is no such node
    // Taps the text as soon as it stands still and isn't covered.
    bool tap(const QString &text, int longest = patience);
    // Taps the button. Returns true if the text then appears, even briefly.
    bool tapShows(const QString &button, const QString &text);
    void swipeUp();         // starts the sign-in in the scene "Login"
    bool asksForPassword(); // waits for the portal's sign-in page

    // Starts the app, signs in and waits for the first download.
    bool enter(const QByteArray &deployment, const QString &account, const QString &home = "Home");
    void signIn(const QString &account, const QString &password = "qingyan");

    // The functions from downloads() to closeMessages() require a home scene.
    bool downloads(); // accepts the first synchronisation, and waits for its end
    void openMenu();
    bool choose(const QString &option); // taps an option in the menu
    bool isAt(const QString &region);   // waits for the title of the region's page
    int unread();                       // the number of unread messages at the bell
    void openMessages();
    void closeMessages();
    bool rests(int seconds); // true if nothing is redrawn for this time after all animations have ended
    void shot(const QString &name); // saves a screenshot in the folder $SHOTS, if it is set

    QJsonValue web(const QString &script);

    QByteArray xdotool(const QStringList &arguments); // real keys and clicks on the display of the app

    QProcessEnvironment environment() const { return m_app.processEnvironment(); }
    QString program() const { return m_app.program(); }
    QStringList options() const { return m_options; } // without that of the inspector
    QString folder() const { return m_folder.filePath("data"); }
    QList<QByteArray> photosToSend() const; // unsent photos of forms, sorted by content
    QByteArray output() const;              // the log of all runs

private:
    QString logFile() const { return m_folder.filePath("log"); }
    void connect();
    void send(const QJsonObject &request);
    QJsonObject answer(const QJsonObject &request);

    QTemporaryDir m_folder;
    VirtualDisplay m_display;
    QProcess m_app;
    QStringList m_options;
    bool m_reported = true; // quit() or ends() has returned whether the last run crashed
    bool m_mayEnd = true;
    std::unique_ptr<QLocalSocket> m_inspector;
};
