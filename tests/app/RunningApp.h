#pragma once

#include <QJsonObject>
#include <QProcess>
#include <QTemporaryDir>

class QLocalSocket;

// The app on a virtual display, used through its inspector. Its data outlive a restart.
class RunningApp {
public:
    RunningApp();
    ~RunningApp();

    void start(const QByteArray &deployment);
    void quit();
    void kill(); // as the device does when it needs the memory

    QJsonObject ask(const QJsonObject &request); // the answer; empty if it isn't ok
    bool shows(const QString &text, double seconds = 10);
    bool isIn(const QString &scene, double seconds = 10);
    QJsonObject node(const QString &path); // empty if there is none
    bool isGone(const QString &path);      // soon
    void swipeUp();                        // from the button of "Login"
    bool asksForPassword();                // the portal's page, soon
    void signIn(const QString &account, const QString &password = "qingyan");
    bool downloads();        // takes the first synchronisation that a home scene offers
    void openMenu();         // of the home scenes
    bool rests(int seconds); // it draws nothing for so long, once what moves has ended
    QJsonValue web(const QString &script);

    QString folder() const { return m_folder.filePath("data"); }
    QByteArray output() const { return m_output; } // of the runs that have ended

private:
    void startDisplay();

    QTemporaryDir m_folder;
    QProcess m_display;
    QProcess m_app;
    QByteArray m_output;
    std::unique_ptr<QLocalSocket> m_inspector;
};
