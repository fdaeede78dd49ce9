#pragma once

#include <QJsonObject>
#include <QProcess>
#include <QTemporaryDir>

class QLocalSocket;

// The app on a virtual display, used through its inspector. Its data outlive a restart.
class RunningApp {
public:
#ifdef __SANITIZE_ADDRESS__
    static constexpr int slowness = 3; // of the app
#else
    static constexpr int slowness = 1;
#endif
    static constexpr int patience = 30'000 * slowness;                // ms, for what takes a moment
    static inline const QString banner = "Notification/Content/Text"; // it covers the header's buttons

    RunningApp();
    ~RunningApp();

    void start(const QByteArray &deployment, const QString &screen = "1125x2436@458");
    bool quit(); // false if it crashed
    bool runs() const { return m_app.state() == QProcess::Running; }
    void kill();                    // as the device does when it needs the memory
    void killAfter(double seconds); // meanwhile it goes on; see kill()
    void fillDisk(bool full);       // no file of the app can grow

    QJsonObject ask(const QJsonObject &request); // the answer; empty if it isn't ok
    bool shows(const QString &text, double seconds = 20);
    bool isIn(const QString &scene, double seconds = 30);
    QJsonObject node(const QString &path);                     // empty if there is none
    QList<QJsonObject> seen(const QString &type = {});         // nodes and graphics
    QStringList texts(const QString &path = {});               // that are seen below it
    bool isGone(const QString &path);                          // soon
    bool tap(const QString &text);                             // once it is there and rests
    bool tapShows(const QString &button, const QString &text); // if only for a moment
    void swipeUp();                                            // from the button of "Login"
    bool asksForPassword();                                    // the portal's page, soon

    // From the start to the end of the first download.
    bool enter(const QByteArray &deployment, const QString &account, const QString &home = "Home");
    void signIn(const QString &account, const QString &password = "qingyan");

    // In the home scenes.
    bool downloads(); // takes the first synchronisation that is offered
    void openMenu();
    bool choose(const QString &option); // in the menu
    bool isAt(const QString &region);   // soon, as its page's title tells
    int unread();                       // as the bell tells
    void openMessages();
    void closeMessages();
    bool rests(int seconds);        // it draws nothing for so long, once what moves has ended
    void shot(const QString &name); // into the folder SHOTS, if there is one

    QJsonValue web(const QString &script);

    QString folder() const { return m_folder.filePath("data"); }
    QList<QByteArray> photosToSend() const;        // of forms, in the order of their bytes
    QByteArray output() const { return m_output; } // of the runs that have ended

private:
    void send(const QJsonObject &request);
    QJsonObject answer(const QJsonObject &request);

    QTemporaryDir m_folder;
    QProcess m_display;
    QProcess m_app;
    QByteArray m_output;
    std::unique_ptr<QLocalSocket> m_inspector;
};
