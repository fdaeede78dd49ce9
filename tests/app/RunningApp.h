#pragma once

#include <QJsonObject>
#include <QProcess>
#include <QTemporaryDir>

class QLocalSocket;

// Runs the app on a virtual display and controls it through its inspector. Its data is kept when it restarts.
class RunningApp {
public:
#ifdef __SANITIZE_ADDRESS__
    static constexpr int slowness = 3; // the factor by which the app is slower
#else
    static constexpr int slowness = 1;
#endif
    static constexpr int patience = 30'000 * slowness; // ms, for everything that should happen soon
    static inline const QString banner = "Notification/Content/Text"; // covers the buttons of the header

    RunningApp();
    ~RunningApp();

    void start(const QByteArray &deployment, const QString &screen = "1125x2436@458");
    bool quit(); // false if it crashed
    bool runs() const { return m_app.state() == QProcess::Running; }
    void kill();                    // as the system does when it needs memory
    void killAfter(double seconds); // kills it later; the test continues meanwhile
    void fillDisk(bool full);       // files of the app can't grow

    QJsonObject ask(const QJsonObject &request); // returns the response, or an empty object after an error
    bool shows(const QString &text, double seconds = 20);
    bool isIn(const QString &scene, double seconds = 30);
    QJsonObject node(const QString &path);                     // empty if it doesn't exist
    QList<QJsonObject> seen(const QString &type = {});         // visible nodes and graphics
    QStringList texts(const QString &path = {});               // visible texts below this node
    bool isGone(const QString &path);                          // waits until it is gone
    bool tap(const QString &text, int longest = patience);     // waits until it rests and isn't covered
    bool tapShows(const QString &button, const QString &text); // true if the text appears, even briefly
    void swipeUp();                                            // opens the panel of the scene "Login"
    bool asksForPassword();                                    // waits for the portal's page

    // Starts the app, signs in and waits for the first download.
    bool enter(const QByteArray &deployment, const QString &account, const QString &home = "Home");
    void signIn(const QString &account, const QString &password = "qingyan");

    // These functions require a home scene.
    bool downloads(); // accepts the offer of the first synchronisation
    void openMenu();
    bool choose(const QString &option); // taps an option in the menu
    bool isAt(const QString &region);   // waits for the title of the region's page
    int unread();                       // the number at the bell
    void openMessages();
    void closeMessages();
    bool rests(int seconds); // true if nothing is redrawn for this time after all animations have ended
    void shot(const QString &name); // saves a screenshot in the folder $SHOTS, if it is set

    QJsonValue web(const QString &script);

    QString folder() const { return m_folder.filePath("data"); }
    QList<QByteArray> photosToSend() const;        // unsent photos of forms, sorted by content
    QByteArray output() const { return m_output; } // the log of all runs that have ended

private:
    void send(const QJsonObject &request);
    QJsonObject answer(const QJsonObject &request);

    QTemporaryDir m_folder;
    QProcess m_display;
    QProcess m_app;
    QByteArray m_output;
    std::unique_ptr<QLocalSocket> m_inspector;
};
