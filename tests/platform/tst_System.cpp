/*
 * Plays the desktop around the app: small objects on a test bus send the signals for sleep, screen
 * lock and low memory, and one of them counts the requests to keep the screen on. The callbacks of
 * Device write what they are told into m_told, which init() empties before each test. Messages on
 * the bus arrive later, so these checks wait for the expected state. Further tests cover opening
 * files, missing programs and the end of the app.
 */
#include "TestBus.h"
#include "platform/device/AwakeScreen.h"
#include "platform/device/Device.h"
#include "platform/device/System.h"

#include <QDesktopServices>
#include <QtTest>

#include <csignal>
#include <qpa/qwindowsysteminterface.h>

namespace {

// The class info sets the interface under which Qt sends the signal. The signal's name and
// argument type are part of the D-Bus message, so a renamed signal would no longer reach a
// listener.
class Login : public QObject {
    Q_OBJECT
    Q_CLASSINFO("D-Bus Interface", "org.freedesktop.login1.Manager")

signals:
    void PrepareForSleep(bool begins);
};

class GnomeLock : public QObject {
    Q_OBJECT
    Q_CLASSINFO("D-Bus Interface", "org.gnome.ScreenSaver")

signals:
    void ActiveChanged(bool isLocked);
};

class MemoryMonitor : public QObject {
    Q_OBJECT
    Q_CLASSINFO("D-Bus Interface", "org.freedesktop.LowMemoryMonitor")

signals:
    void LowMemoryWarning(uchar level);
};

// Locks the screen, and keeps it on.
class ScreenSaver : public QObject {
    Q_OBJECT
    Q_CLASSINFO("D-Bus Interface", "org.freedesktop.ScreenSaver")

public:
    QSet<uint> m_cookies; // requests to keep the screen on
    int m_requests = 0;

public slots:
    // The cookies count up from 1 and aren't given twice, so m_requests also tells how many
    // requests ever came, while m_cookies holds those still open. The two strings aren't used but
    // belong to the signature that callers expect.
    uint Inhibit(const QString &, const QString &)
    {
        m_cookies << ++m_requests;
        return m_requests;
    }
    void UnInhibit(uint cookie) { m_cookies.remove(cookie); }

signals:
    void ActiveChanged(bool isLocked);
};

// Ignores each wish to close it, as a window does that asks the user first. Whoever waited for it
// to close would wait forever.
struct AskingWindow : QWindow {
    bool event(QEvent *event) override
    {
        if (event->type() != QEvent::Close)
            return QWindow::event(event);
        event->ignore();
        return true;
    }
};

} // namespace

class tst_System : public QObject {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        QVERIFY(m_bus.provide("org.freedesktop.login1", "/org/freedesktop/login1", &m_login));
        QVERIFY(m_bus.provide("org.gnome.ScreenSaver", "/org/gnome/ScreenSaver", &m_gnome));
        QVERIFY(m_bus.provide("org.freedesktop.ScreenSaver", "/org/freedesktop/ScreenSaver", &m_screen));
        QVERIFY(m_bus.provide("org.freedesktop.LowMemoryMonitor", "/org/freedesktop/LowMemoryMonitor",
                              &m_memory));
        System::listen();
        Device::onPause().add([this](bool paused) { m_told << (paused ? "pause" : "return"); });
        Device::onLowMemory().add([this] { m_told << "low memory"; });
        Device::onNoProgram().add([this] { m_told << "no program"; });
        Device::onQuit().add([this] { m_told << "quit"; });
    }

    void init() { m_told.clear(); }

    void pausesWhileLockedOrAsleep()
    {
        emit m_screen.ActiveChanged(true);
        QTRY_COMPARE(m_told, QStringList("pause"));
        // The lock has already paused the app, so falling asleep adds no second "pause", and
        // waking up gives no "return" while the screen is still locked.
        emit m_login.PrepareForSleep(true);
        emit m_login.PrepareForSleep(false);
        emit m_memory.LowMemoryWarning(50); // to know that the others have arrived
        QTRY_COMPARE(m_told, QStringList({"pause", "low memory"}));
        emit m_screen.ActiveChanged(false);
        QTRY_COMPARE(m_told, QStringList({"pause", "low memory", "return"}));
        emit m_gnome.ActiveChanged(true);
        emit m_gnome.ActiveChanged(false);
        QTRY_COMPARE(m_told, QStringList({"pause", "low memory", "return", "pause", "return"}));
    }

    void keepsTheScreenOnWhileSomethingRuns()
    {
        auto first = std::make_unique<AwakeScreen>();
        QTRY_COMPARE(m_screen.m_cookies.size(), 1);
        auto second = std::make_unique<AwakeScreen>();
        first.reset();
        // Nothing may change here, and QTRY_COMPARE would pass at once on the old state. The wait
        // gives a wrong message time to arrive.
        QTest::qWait(50);
        QCOMPARE(m_screen.m_cookies.size(), 1);
        QCOMPARE(AwakeScreen::timeout(), 0);
        second.reset();
        QTRY_COMPARE(m_screen.m_cookies.size(), 0);
        QCOMPARE(AwakeScreen::timeout(), 300);

        // The set of cookies is empty before and after, so this count is needed to show that the
        // request was made.
        const int before = m_screen.m_requests;
        {
            // Its cookie isn't known yet when it ends, so the request must be taken back after the
            // response. Otherwise the screen would stay on.
            const AwakeScreen brief;
        } // ends before the response arrives
        QTRY_COMPARE(m_screen.m_requests, before + 1);
        QTRY_COMPARE(m_screen.m_cookies.size(), 0);
    }

    // Neither the name nor the content may be that of a program.
    void opensNoPrograms()
    {
        const QByteArray pdf = "%PDF-1.4\n", script = "#!/bin/sh\ntrue\n", zip = "PK\3\4",
                         entry = "[Desktop Entry]\nType=Application\nExec=true\n";
        // newName is the name under which a file is expected to be opened, if it differs from its
        // own, and sentAs is the type that came with it. Name and content must both pass: the zip
        // content is opened as a.docx and refused as a.jar, and a script is refused even as a.pdf.
        // A stated type doesn't change that, as the last rows show.
        const struct {
            QString name;
            QByteArray content;
            bool isOpened;
            QString newName = {};
            QString sentAs = {};
        } files[] = {{"報價 #1.pdf", pdf, true},
                     {"a.docx", zip, true},
                     {"a.xls", "\xD0\xCF\x11\xE0\xA1\xB1\x1A\xE1", true},
                     {"a.csv", "電梯,1\n", true},
                     {"a.JPG", "\xFF\xD8\xFF", true},
                     {"a.pdf", script, false},
                     {"a.txt", entry, false},
                     {"a.desktop", pdf, false},
                     {"a.jar", zip, false},
                     {"a.svg", "<svg xmlns=\"http://www.w3.org/2000/svg\"/>", false},
                     {"a.html", "<!DOCTYPE html>", false},
                     {"a", script, false},
                     // Documents that a script of the server sends.
                     {"index.php", pdf, true, "index.php.pdf"},
                     {"index.php", pdf, true, "index.php (1).pdf"},
                     {"報價單 1.2", pdf, true, "報價單 1.2.pdf"},
                     {"報價單", "電梯", true, "報價單.txt"},
                     {"a.aspx", zip, true, "a.aspx.xlsx",
                      "application/vnd.openxmlformats-officedocument.spreadsheetml.sheet"},
                     {"a.php", "電梯,1\n", true, "a.php.csv", "text/csv"},
                     {"a.php", "echo 1;", false},
                     {"a.py", "print(1)", false, {}, "text/plain"},
                     {"b.php", "<?php echo 1;", false, {}, "text/csv"},
                     {"b.php", script, false, {}, "application/pdf"}};
        // The rows share the folder, so the renamed file of the first index.php still exists when
        // the second one comes, which therefore gets "(1)" in its name.
        const QTemporaryDir folder;
        QDesktopServices::setUrlHandler("file", this, "noteFile");
        // A failed QCOMPARE leaves the function early, and a handler left behind would catch the
        // file that a later test opens.
        const auto restore = qScopeGuard([] { QDesktopServices::unsetUrlHandler("file"); });
        for (const auto &[name, content, isOpened, newName, sentAs] : files) {
            m_told.clear();
            const QString path = file(folder.filePath(name), content);
            Device::openFile(path, sentAs);
            const QString opened = newName.isEmpty() ? path : folder.filePath(newName);
            QCOMPARE(m_told, QStringList(isOpened ? opened : "no program"));
        }
    }

    // Qt only notices after five seconds that the folders with the types of files are the usual ones again.
    void reportsThatThereIsNoProgram()
    {
        constexpr int patience = 60'000; // xdg-mime starts dozens of processes
        const QTemporaryDir home, empty;
        std::map<const char *, QByteArray> before{{"PATH", qgetenv("PATH")}};
        for (const char *name : {"XDG_DATA_HOME", "XDG_DATA_DIRS", "XDG_CONFIG_HOME", "XDG_CONFIG_DIRS"}) {
            before[name] = qgetenv(name);
            // The variables lead to the temporary folder, so the defaults written there count and
            // not those of the user.
            qputenv(name, home.path().toUtf8());
        }
        QDir(home.path()).mkdir("applications");
        QFile::link("/usr/share/mime", home.filePath("mime")); // the system's types of files
        QFile phone(home.filePath("applications/phone.desktop")), defaults(home.filePath("mimeapps.list"));
        QVERIFY(phone.open(QFile::WriteOnly) && defaults.open(QFile::WriteOnly));
        phone.write("[Desktop Entry]\nType=Application\nName=Phone\nExec=/bin/true\n");
        defaults.write(
            "[Default Applications]\nx-scheme-handler/tel=phone.desktop\ntext/plain=phone.desktop\n");
        phone.close();
        defaults.close();
        Device::dial("0212345678");
        Device::openFile(file(home.filePath("a.txt"), "1"));
        QTRY_VERIFY_WITH_TIMEOUT(!qApp->findChild<QProcess *>(),
                                 patience); // the search for a program has ended
        // phone.desktop is the default for both calls, and a program that was found isn't
        // reported.
        QCOMPARE(m_told, QStringList());
        phone.remove();
        Device::dial("0212345678");
        QTRY_COMPARE_WITH_TIMEOUT(m_told, QStringList("no program"), patience);
        qputenv("PATH", empty.path().toUtf8()); // without xdg-utils
        Device::writeTo("office@example.com", "標題", "內容");
        QTRY_COMPARE_WITH_TIMEOUT(m_told, QStringList({"no program", "no program"}), patience);
        // qgetenv() returns a null value for a variable that wasn't set. Such a variable is
        // removed again, because an empty one isn't the same as none.
        for (const auto &[name, value] : before)
            value.isNull() ? qunsetenv(name) : qputenv(name, value);
    }

    // The window isn't closed first, because the app would then ask the user.
    void endsInAnOrderlyWay()
    {
        AskingWindow window;
        window.show();
        const auto logOut = [] { QWindowSystemInterface::handleApplicationTermination(); };
        for (const std::function<void()> &end : {std::function<void()>(logOut), {[] { ::raise(SIGTERM); }}}) {
            m_told.clear();
            // Queued, so that it runs inside exec(). Before that there would be no event loop to
            // end.
            QMetaObject::invokeMethod(qApp, end, Qt::QueuedConnection);
            // Turns a hang into a failure, as exec() then returns 1 after ten seconds.
            QTimer::singleShot(10'000, &window, [] { QCoreApplication::exit(1); });
            QCOMPARE(QCoreApplication::exec(), 0);
            QCOMPARE(m_told, QStringList("quit"));
        }
    }

public slots:
    // Called by its name from QDesktopServices, so it must stay a slot. It can't be a private one,
    // because Qt Test runs those as tests.
    void noteFile(const QUrl &address) { m_told << address.toLocalFile(); }

private:
    static QString file(const QString &path, const QByteArray &content)
    {
        QFile file(path);
        file.open(QFile::WriteOnly);
        file.write(content);
        return path;
    }

    TestBus m_bus;
    Login m_login;
    GnomeLock m_gnome;
    MemoryMonitor m_memory;
    ScreenSaver m_screen;
    QStringList m_told;
};

QTEST_MAIN(tst_System)
#include "tst_System.moc"
