/*
 * Runs the app as a child process and controls it through a local socket, with one line of JSON
 * for each request and each answer. start() writes the deployment and calls launch(), which starts
 * the process and connects; most other functions then build on ask(). Answers carry no mark of
 * their request and are matched by order alone, so whoever calls send() must also read the answer
 * or replace the connection. An end of the process stops the whole test unless mayEnd() was called
 * before, which is why the functions that end the app call it.
 */
#include "RunningApp.h"

#include <QDirIterator>
#include <QJsonArray>
#include <QJsonDocument>
#include <QLocalSocket>
#include <QtTest>

#include <csignal>
#include <sys/resource.h>

RunningApp::RunningApp(const QString &display) : m_display(display)
{
    // The app inherits this setting. Writing to a full disk, which fillDisk() simulates, then causes an error
    // and doesn't end the app.
    std::signal(SIGXFSZ, SIG_IGN);
    // A copy: variables that the test sets later with qputenv() don't reach the app, but those
    // given to set() do.
    QProcessEnvironment environment = QProcessEnvironment::systemEnvironment();
    environment.insert("DISPLAY", m_display.name);
    // The platform chosen for the test program itself must not apply to the app, which needs a
    // real window.
    environment.remove("QT_QPA_PLATFORM");
    environment.insert("LD_PRELOAD", QCoreApplication::applicationDirPath() + "/libdevice-clock.so");
    // Sanitised builds need these exceptions for the web engine.
    environment.insert("ASAN_OPTIONS", "new_delete_type_mismatch=0:detect_leaks=0");
    m_app.setProcessEnvironment(environment);
    m_app.setProcessChannelMode(QProcess::MergedChannels);
    // A pipe could fill up while a function waits, and the app would then stop.
    m_app.setStandardOutputFile(logFile(), QFile::Append);
    // Ends the test at once, whatever it is waiting for.
    QObject::connect(&m_app, &QProcess::stateChanged, [this](QProcess::ProcessState state) {
        // Also catches a program that can't be started, because its state returns to NotRunning as
        // well.
        if (state == QProcess::NotRunning && !m_mayEnd)
            qFatal("The app has ended. Its output:\n%s", output().constData());
    });
}

RunningApp::~RunningApp() { quit(); }

// Takes effect at the next launch. A running process keeps its environment.
void RunningApp::set(const QString &variable, const QString &value)
{
    QProcessEnvironment environment = m_app.processEnvironment();
    environment.insert(variable, value);
    m_app.setProcessEnvironment(environment);
}

void RunningApp::start(const QByteArray &deployment, const QString &screen)
{
    QFile file(m_folder.filePath("deployment.json"));
    if (!file.open(QFile::WriteOnly) || file.write(deployment) != deployment.size())
        qFatal("The test's folder can't be written to.");
    // Closing writes out what is still buffered, before the app reads the file.
    file.close();
    QStringList options{"--deployment", file.fileName(), "--data", folder()};
    if (!screen.isEmpty())
        options << "--screen" << screen;
    launch(QCoreApplication::applicationDirPath() + "/../caretaker", options);
    // On failure, QVERIFY only leaves this function. Callers have to check
    // QTest::currentTestFailed().
    QVERIFY(isIn("Login"));
}

void RunningApp::launch(const QString &program, const QStringList &options)
{
    const QString socket = m_folder.filePath("inspect");
    QFile::remove(socket); // left by a crash
    m_options = options;
    // Must be reset before the start, so that an end during the start is noticed too.
    m_mayEnd = false;
    m_app.start(program, options + QStringList{"--inspect", socket});
    m_reported = false;
    connect();
}

void RunningApp::connect()
{
    // A new socket also discards answers that were left unread in the old one.
    m_inspector = std::make_unique<QLocalSocket>();
    const auto connects = [this] {
        m_inspector->connectToServer(m_folder.filePath("inspect"));
        // While the app restarts itself, its former socket may still accept a connection.
        return m_inspector->waitForConnected(patience) && !ask({{"do", "stats"}}).isEmpty();
    };
    QVERIFY(QTest::qWaitFor(connects, patience));
}

// The lost connection is the proof of the restart. Since m_mayEnd stays false, the app must
// restart within the same process; if the process ended, the test would too.
void RunningApp::restart(const QString &button)
{
    const auto restarts = [&] {
        send({{"do", "tap"}, {"text", button}}); // ignored while the button fades in, otherwise not answered
        return m_inspector->waitForDisconnected(1000);
    };
    QVERIFY(QTest::qWaitFor(restarts, patience));
    connect();
}

// True only if the app also ends normally with exit code 0, which ends() checks.
bool RunningApp::endWith(const QString &button)
{
    mayEnd();
    const auto hasEnded = [&] {
        ask({{"do", "tap"}, {"text", button}}); // ignored while the button fades in
        return !runs();
    };
    return QTest::qWaitFor(hasEnded, patience) && ends();
}

// Does nothing once an end has been recorded, so the destructor can follow an explicit quit(),
// terminate() or kill().
bool RunningApp::quit()
{
    if (m_reported)
        return true;
    mayEnd();
    ask({{"do", "quit"}});
    return ends();
}

// The app has to handle the signal and exit with code 0. If SIGTERM itself ends the process,
// ends() reports a crash.
bool RunningApp::terminate()
{
    m_app.terminate();
    return ends();
}

bool RunningApp::ends()
{
    mayEnd();
    // An app that hangs is killed, which counts as a crash exit and therefore gives false.
    if (!m_app.waitForFinished(patience))
        m_app.kill();
    m_app.waitForFinished(patience);
    m_reported = true;
    const bool isWell = m_app.exitStatus() == QProcess::NormalExit && m_app.exitCode() == 0;
    if (!isWell)
        qWarning().noquote() << "The app crashed:" << output();
    return isWell;
}

QByteArray RunningApp::output() const
{
    QFile log(logFile());
    return log.open(QFile::ReadOnly) ? log.readAll() : QByteArray();
}

// The process stays alive and its socket open, but nothing is answered: ask() then waits for its
// full time and returns an empty object.
void RunningApp::freeze()
{
    mayEnd();
    ::kill(pid_t(m_app.processId()), SIGSTOP);
}

void RunningApp::kill()
{
    mayEnd();
    m_app.kill();
    m_app.waitForFinished(patience);
    m_reported = true;
    // A killed process can't remove its socket file itself.
    QFile::remove(m_folder.filePath("inspect"));
}

// The last descendants of the engine's own processes are those of the pages.
void RunningApp::killPages()
{
    QMultiMap<int, int> children;
    for (const QString &name : QDir("/proc").entryList(QDir::Dirs)) {
        // The parent's number is the second field after the name in brackets. In "12 (a b) S 7
        // ...", splitting at the last bracket leaves " S 7 ...", whose value(2) is 7. Counting
        // from the start would fail for names with spaces.
        if (QFile state("/proc/" + name + "/stat"); state.open(QFile::ReadOnly))
            children.insert(state.readAll().split(')').last().split(' ').value(2).toInt(), name.toInt());
    }
    // Goes down to processes without children and kills only those. With the chain app, 20, 30,
    // 40, only 40 dies.
    const std::function<void(int)> killLast = [&](int process) {
        for (const int child : children.values(process))
            children.contains(child) ? killLast(child) : void(::kill(child, SIGKILL));
    };
    // The app's direct children are only starting points and are never killed themselves, even if
    // they have no children.
    for (const int process : children.values(int(m_app.processId())))
        killLast(process);
}

// The shell runs on its own, so the kill can strike while a function here waits for the app.
// Errors are discarded in case the app has ended by then.
void RunningApp::killAfter(double seconds)
{
    mayEnd();
    QProcess::startDetached(
        "sh", {"-c", QString("sleep %1; kill -9 %2 2>/dev/null").arg(seconds).arg(m_app.processId())});
}

// Changes only the soft limit, so that it can be raised to the hard limit again. At 0, files can't
// grow, while sockets still work and the app can be asked. Its log is a file too and receives
// nothing meanwhile.
void RunningApp::fillDisk(bool full)
{
    rlimit limit{};
    prlimit(pid_t(m_app.processId()), RLIMIT_FSIZE, nullptr, &limit);
    limit.rlim_cur = full ? 0 : limit.rlim_max;
    prlimit(pid_t(m_app.processId()), RLIMIT_FSIZE, &limit, nullptr);
}

// Gives an empty object if the app refuses, doesn't answer or isn't connected. Success is never
// empty, because it contains "ok", so callers just test isEmpty().
QJsonObject RunningApp::ask(const QJsonObject &request)
{
    if (!m_inspector)
        return {}; // the app didn't start
    send(request);
    return answer(request);
}

// Compact JSON contains no line breaks, so the one added here marks the end of the request.
void RunningApp::send(const QJsonObject &request)
{
    if (m_inspector->state() == QLocalSocket::ConnectedState)
        m_inspector->write(QJsonDocument(request).toJson(QJsonDocument::Compact) + '\n');
}

QJsonObject RunningApp::answer(const QJsonObject &request)
{
    // Requests that take time themselves get it on top: with "seconds" at 20, the limit is
    // patience plus 20000 ms.
    const int longest = patience + int(request["seconds"].toDouble() * 1000);
    // An answer can arrive in parts, so this goes on until a whole line is there.
    while (!m_inspector->canReadLine() && m_inspector->waitForReadyRead(longest)) {
    }
    // A process ends shortly after its socket, unless the app restarts itself.
    if (m_inspector->state() != QLocalSocket::ConnectedState)
        m_app.waitForFinished(1000);
    const QJsonObject answer = QJsonDocument::fromJson(m_inspector->readLine()).object();
    return answer["ok"].toBool() ? answer : QJsonObject();
}

// Sends both requests before reading, so that the app is already waiting for the text when the tap
// takes effect, and even a brief message is noticed. Both answers are read even if the tap fails,
// otherwise the next ask() would get the wrong one.
bool RunningApp::tapShows(const QString &button, const QString &text)
{
    const QJsonObject tap{{"do", "tap"}, {"text", button}},
        wait{{"do", "wait"}, {"text", text}, {"seconds", 20 * slowness}};
    send(tap);
    send(wait);
    const bool tapped = !answer(tap).isEmpty();
    return !answer(wait).isEmpty() && tapped;
}

bool RunningApp::shows(const QString &text, double seconds)
{
    return !ask({{"do", "wait"}, {"text", text}, {"seconds", seconds * slowness}}).isEmpty();
}

bool RunningApp::isIn(const QString &scene, double seconds)
{
    return !ask({{"do", "wait"}, {"scene", scene}, {"seconds", seconds * slowness}}).isEmpty();
}

// The path must match exactly. The result is also empty if the app doesn't answer.
QJsonObject RunningApp::node(const QString &path)
{
    for (const QJsonValue &node : ask({{"do", "tree"}})["nodes"].toArray()) {
        if (node["path"] == path)
            return node.toObject();
    }
    return {};
}

QList<QJsonObject> RunningApp::seen(const QString &type)
{
    QList<QJsonObject> seen;
    for (const QJsonValue &node : ask({{"do", "tree"}})["nodes"].toArray()) {
        if (node["visible"].toBool() && node["alpha"].toDouble() > 0 &&
            node["type"].toString().contains(type))
            seen << node.toObject();
    }
    return seen;
}

// Compares only the beginning of the path, so the texts of all nodes below it are included.
QStringList RunningApp::texts(const QString &path)
{
    QStringList texts;
    for (const QJsonObject &node : seen()) {
        if (node["path"].toString().startsWith(path) && !node["text"].toString().isEmpty())
            texts << node["text"].toString();
    }
    return texts;
}

// Waits until the text stands still and accepts the tap.
bool RunningApp::tap(const QString &text, int longest)
{
    QList<QJsonObject> before;
    const auto taps = [&] {
        QList<QJsonObject> now = seen();
        now.removeIf([&](const QJsonObject &node) { return node["text"] != text; });
        // Compares whole nodes with those of the previous round, including their positions. At
        // least two rounds are thus needed before the first tap.
        return !now.isEmpty() && now == std::exchange(before, now) &&
               ask({{"do", "tap"}, {"text", text}})["accepted"].toBool();
    };
    return QTest::qWaitFor(taps, longest);
}

bool RunningApp::isGone(const QString &path)
{
    return QTest::qWaitFor([&] { return node(path).isEmpty(); }, patience);
}

void RunningApp::openMenu()
{
    const auto opens = [&] {
        ask({{"do", "tap"}, {"at", QJsonArray{72, 156}}}); // the page may still slide in
        // The node reaches x = 60 when the panel has slid in completely, and only then can its
        // options be tapped reliably.
        return node("Menu/Safe/Panel/User")["rect"][0] == 60;
    };
    QVERIFY(QTest::qWaitFor(opens, patience));
}

// Compares the number of drawn frames before and after the pause. A single frame in between starts
// another round.
bool RunningApp::rests(int seconds)
{
    const auto rested = [&] {
        const int before = ask({{"do", "stats"}})["drawn"].toInt();
        QTest::qWait(seconds * 1000);
        return ask({{"do", "stats"}})["drawn"].toInt() == before;
    };
    return QTest::qWaitFor(rested, patience);
}

// Takes pictures only if SHOTS names a folder. The test program's name keeps programs from
// overwriting each other's files.
void RunningApp::shot(const QString &name)
{
    if (const QString folder = qEnvironmentVariable("SHOTS"); !folder.isEmpty())
        ask({{"do", "shot"},
             {"file", folder + '/' + QCoreApplication::applicationName() + '-' + name + ".png"}});
}

void RunningApp::swipeUp()
{
    // The panel bounces when the scene opens, but not above this position. While it bounces, a swipe may miss
    // it.
    constexpr int jumpsTo = 1600;
    const auto slidesOut = [&] {
        ask({{"do", "drag"},
             {"from", QJsonArray{560, 2220}},
             {"to", QJsonArray{560, 1500}},
             {"seconds", 0.2}});
        return node("Login/Panel")["rect"][1].toInt() < jumpsTo;
    };
    QVERIFY(QTest::qWaitFor(slidesOut, patience));
}

QJsonValue RunningApp::web(const QString &script)
{
    return ask({{"do", "web"}, {"script", script}})["value"];
}

QByteArray RunningApp::xdotool(const QStringList &arguments)
{
    QProcess tool;
    tool.setProcessEnvironment(environment());
    tool.start("xdotool", arguments);
    tool.waitForFinished();
    return tool.readAllStandardOutput().trimmed();
}

bool RunningApp::asksForPassword()
{
    // An element can't be returned as JSON, so the script turns it into true or false.
    return QTest::qWaitFor([&] { return web("!!document.getElementById('password')").toBool(); }, patience);
}

// Both values are inserted in one step, so a "%2" in the account stays as it is. They must not
// contain apostrophes, which would end the script's strings.
void RunningApp::signIn(const QString &account, const QString &password)
{
    web(QString("document.getElementById('account').value = '%1';"
                "document.getElementById('password').value = '%2';"
                "document.getElementById('sign-in').click()")
            .arg(account, password));
}

bool RunningApp::enter(const QByteArray &deployment, const QString &account, const QString &home)
{
    start(deployment);
    swipeUp();
    // Failures in start() and swipeUp() only show here, because neither returns a result.
    if (QTest::currentTestFailed() || !asksForPassword())
        return false;
    signIn(account);
    return isIn(home) && downloads();
}

bool RunningApp::downloads()
{
    return shows("資料下載") && tap("確定") && shows("完成同步!", 60) && isGone("LoadingPanel");
}

// Tries repeatedly, because the loading panel may cover the menu, and the menu closes when the home scene is
// reloaded.
bool RunningApp::choose(const QString &option)
{
    const auto chosen = [&] {
        openMenu();
        // Gives up early enough to open the menu again if it has closed meanwhile.
        return tap(option, 2000 * slowness);
    };
    return QTest::qWaitFor(chosen, patience);
}

bool RunningApp::isAt(const QString &region)
{
    return QTest::qWaitFor([&] { return texts("Home/Page").contains(region); }, patience);
}

// Hidden numbers aren't in seen(), so a bell without a visible number gives 0.
int RunningApp::unread()
{
    for (const QJsonObject &node : seen()) {
        if (node["path"].toString().endsWith("Bell/Num/Text") && node.contains("text"))
            return node["text"].toString().toInt();
    }
    return 0;
}

void RunningApp::openMessages()
{
    const auto opens = [&] {
        // While the page loads, there may be no bell yet, and the next round looks again.
        if (const QList<QJsonObject> bells = seen("UIBell"); !bells.isEmpty())
            ask({{"do", "tap"}, {"path", bells[0]["path"]}});
        return !node("MessagePanel").isEmpty();
    };
    const auto hasRisen = [&] { return node("Home")["alpha"] == 0; }; // the panel covers the page now
    QVERIFY(QTest::qWaitFor(opens, patience) && QTest::qWaitFor(hasRisen, patience));
}

void RunningApp::closeMessages()
{
    const auto closes = [&] {
        ask({{"do", "tap"}, {"path", "MessagePanel/Body/Safe/Room/Head/Close"}});
        return node("MessagePanel").isEmpty();
    };
    QVERIFY(QTest::qWaitFor(closes, patience));
}

QList<QByteArray> RunningApp::photosToSend() const
{
    QList<QByteArray> photos;
    QDirIterator files(folder(), {"*.png", "*.jpg"}, QDir::Files, QDirIterator::Subdirectories);
    while (files.hasNext()) {
        QFile file(files.next());
        if (file.fileName().contains("/new_post/") && file.open(QFile::ReadOnly))
            photos << file.readAll();
    }
    // Folders are read in no fixed order. Sorting by content lets tests compare the photos
    // whatever their file names are.
    std::ranges::sort(photos);
    return photos;
}
