/*
 * Talks to the inspector as an external tool would: over a local socket, with one JSON object per
 * line in each direction. ask() sends a request and waits for its answer, and ok() and isShown()
 * reduce that answer to a yes or no. The tests run in the order of their declaration on one scene
 * and one connection, so clicks counted by one test are still there in the next. The test that
 * quits has to remain the last.
 */
#include "platform/Types.h"
#include "platform/device/Device.h"
#include "platform/device/Keyboard.h"
#include "platform/input/PressHandler.h"
#include "platform/inspector/Inspector.h"
#include "platform/tree/Scenes.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Templates.h"

#include <QJsonArray>
#include <QJsonDocument>
#include <QLocalSocket>
#include <QtTest>

#include <sys/socket.h>
#include <sys/un.h>
#include <unistd.h>

namespace {

// Makes clicks visible to the inspector: the texts of the scene are bound to the property, so a
// counted click changes a text that a request can look for.
class ClickCounter : public Component, public PressHandler {
    Q_OBJECT
    Q_PROPERTY(int clicks MEMBER m_clicks NOTIFY changed)

signals:
    void changed();

private:
    void onPointerClick(const PointerEvent &) override
    {
        ++m_clicks;
        // Emitted after counting, because the bindings read the property again at once.
        emit changed();
    }

    int m_clicks = 0;
};

// "Below" fills the screen. The other canvases cover parts of it, and handle touches in different ways. Each
// canvas counts its clicks.
const char *scene = R"(
import QtQuick
import Caretaker
Node {
    Node {
        name: "Below"; anchorMin: "0,0"; anchorMax: "1,1"
        ClickCounter { id: below }
        Rectangle { anchors.fill: parent; color: "#0074B0" }
        Node { name: "Count"; raycastTarget: false; Text { width: 200; height: 50; text: "below " + below.clicks } }
        Node { name: "Field"; anchorMin: "0,0"; anchorMax: "1,0"; pivot: "0,0"; sizeDelta: "0,300"
            TextInput { anchors.fill: parent; activeFocusOnPress: false }
        }
    }
    Node {
        name: "Above"; anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0,1"; sizeDelta: "0,300"
        ClickCounter { id: above }
        Rectangle { anchors.fill: parent }
        Text { width: 200; height: 50; text: "above " + above.clicks }
    }
    Node {
        name: "Inert"; anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0,1"; sizeDelta: "0,300"; anchoredPosition: "0,-300"
        CanvasGroup { interactable: false }
        ClickCounter { id: inert }
        Rectangle { anchors.fill: parent }
        Text { width: 200; height: 50; text: "inert " + inert.clicks }
    }
    Node {
        name: "Open"; anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0,1"; sizeDelta: "0,300"; anchoredPosition: "0,-600"
        CanvasGroup { blocksRaycasts: false; alpha: 0.5 }
        ClickCounter {}
        Rectangle { anchors.fill: parent }
        Text { width: 200; height: 50; text: "open" }
    }
    Node {
        name: "Push"; anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0,1"; sizeDelta: "0,300"; anchoredPosition: "0,-900"
        ClickCounter { id: push }
        Rectangle { anchors.fill: parent }
        Text { width: 200; height: 50; text: "push " + push.clicks }
    }
})";

// Closing a bound socket doesn't remove its file. What remains is a path that exists but that
// nobody listens on, as after a crash.
void leaveSocketOfAKilledRun(const QString &path)
{
    sockaddr_un address{AF_UNIX, {}};
    // Copies at most one byte less than the array holds and always ends with a zero. A longer path
    // would be cut off.
    qstrncpy(address.sun_path, path.toUtf8().constData(), sizeof address.sun_path);
    const int socket = ::socket(AF_UNIX, SOCK_STREAM, 0);
    QCOMPARE(::bind(socket, reinterpret_cast<sockaddr *>(&address), sizeof address), 0);
    ::close(socket);
}

} // namespace

class tst_Inspector : public QObject {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        registerPlatformTypes();
        // The scene uses this type by name, so it has to be known before the scene is loaded.
        Templates::know<ClickCounter>();
        Templates::provide("scenes/Trial", scene);
        Stage::open();
        const QString path = m_folder.filePath("inspector");
        // Has to come before Inspector::open(), which must cope with the file that is already
        // there.
        leaveSocketOfAKilledRun(path);
        QVERIFY(Inspector::open(path));
        m_client.connectToServer(path);
        QVERIFY(m_client.waitForConnected());
        Scenes::load("Trial");
        // Answered once the scene is loaded, so the tests can rely on its nodes.
        QVERIFY(ok({{"do", "wait"}, {"scene", "Trial"}}));
    }

    void cleanupTestCase() { Stage::close(); }

    void tapsReachWhatAUserWouldHit()
    {
        QVERIFY(ok({{"do", "tap"}, {"text", "above 0"}}));
        QVERIFY(ok({{"do", "wait"}, {"text", "above 1"}}));
        QVERIFY(ok({{"do", "tap"}, {"text", "inert 0"}, {"finger", -1}}));
        // The canvas isn't interactable but still blocks touches: the click counts neither there
        // nor on "Below" behind it.
        QVERIFY(isShown("inert 0") && isShown("below 0"));
        // Asking for the node by its path is refused, because a touch would go through it to
        // "Below".
        QCOMPARE(ask({{"do", "tap"}, {"path", "Open"}})["why"], "A touch doesn't reach it.");
        // This point is within "Open", which covers 600 to 900 from the top. The same touch that
        // was refused by path now reaches "Below".
        QVERIFY(ok({{"do", "tap"}, {"at", QJsonArray{560, 750}}, {"seconds", 0.1}}));
        QVERIFY(isShown("below 1"));
        // Under the last canvas, which ends at 1200, and above the field, which begins at 2436 -
        // 300 = 2136. So it hits "Below" itself.
        QVERIFY(ok({{"do", "tap"}, {"at", QJsonArray{600, 1900}}}));
        QVERIFY(isShown("below 2"));
        QCOMPARE(ask({{"do", "tap"}, {"text", "nowhere"}})["why"], "It isn't shown.");
    }

    void requestsAreAnsweredInTurn()
    {
        // A drag that begins on "push 0" isn't counted as a click there, but the following tap is.
        m_client.write("{\"do\":\"drag\",\"from\":[100,1000],\"to\":[100,1800],\"seconds\":0.2}\n"
                       "{\"do\":\"tap\",\"text\":\"push 0\"}\n"
                       "{\"do\":\"nonsense\"}\n"
                       "nonsense\n");
        QVERIFY(reply()["ok"].toBool());
        QVERIFY(reply()["ok"].toBool());
        QCOMPARE(reply()["why"], "There is no such request.");
        // A line that isn't JSON gets an answer too. Otherwise a client that counts answers would
        // lose its place.
        QCOMPARE(reply()["why"], "There is no such request.");
        // Exactly 1: a click counted for the drag would have made it 2.
        QVERIFY(isShown("push 1"));
    }

    void treeTellsWhatIsSeen()
    {
        const QJsonObject tree = ask({{"do", "tree"}});
        QCOMPARE(tree["scene"], "Trial");
        QList<QJsonObject> seen;
        for (const QJsonValue node : tree["nodes"].toArray()) {
            if (node["path"] == "Open")
                seen << node.toObject();
        }
        // One entry for the node itself and one for each of its two graphics, which are listed
        // under the path of their node.
        QCOMPARE(seen.size(), 3);
        // The rectangle is counted from the top left: the anchors span the width of 1125, and the
        // anchored position of -600 puts the top at 600.
        const QJsonObject canvas{{"path", "Open"},
                                 {"type", "CanvasGroup ClickCounter"},
                                 {"rect", QJsonArray{0, 600, 1125, 300}},
                                 {"visible", true},
                                 {"alpha", 0.5}};
        QCOMPARE(seen[0], canvas);
        QCOMPARE(seen[1]["type"], "Rectangle");
        QCOMPARE(seen[2]["type"], "Text");
        QCOMPARE(seen[2]["text"], "open");
    }

    void textIsTyped()
    {
        // Nothing has the focus yet, so there is nowhere to type.
        QVERIFY(!ok({{"do", "type"}, {"text", "x"}}));
        QVERIFY(ok({{"do", "tap"}, {"path", "Below/Field"}}));
        QVERIFY(ok({{"do", "type"}, {"text", "地下"}}));
        QVERIFY(ok({{"do", "type"}, {"text", "室"}, {"compose", true}}));
        // Leaves the field while "室" is still being composed. It must be kept behind the text
        // typed before. This canvas counts no clicks, so its text is still "inert 0".
        QVERIFY(ok({{"do", "tap"}, {"text", "inert 0"}}));
        QVERIFY(isShown("地下室"));
    }

    void simulatesEventsOfTheDevice()
    {
        // These listeners stay registered after this test, so later tests add to the same list.
        Device::onPause().add([this](bool paused) { m_told << (paused ? "pause" : "resume"); });
        Device::onLowMemory().add([this] { m_told << "low memory"; });
        Keyboard::onChange().add([this](int height) { m_told << QString::number(height); });
        for (const char *event : {"pause", "resume", "lowmemory"})
            QVERIFY(ok({{"do", event}}));
        for (const int height : {900, 0})
            QVERIFY(ok({{"do", "keyboard"}, {"height", height}}));
        QCOMPARE(m_told, QStringList({"pause", "resume", "low memory", "900", "0"}));
    }

    void shotHasTheSizeOfTheCanvas()
    {
        const QString file = m_folder.filePath("shot.png");
        const QJsonObject request{{"do", "shot"}, {"file", file}};
        QVERIFY(ok(request));
        // Loaded into memory here, because the next shots overwrite the file.
        const QImage upright(file);
        QCOMPARE(upright.size(), QSize(1125, 2436));
        // The point tapped in the first test, where only the colour of "Below" is seen.
        QCOMPARE(upright.pixelColor(600, 1900), QColor("#0074B0"));
        QVERIFY(ok({{"do", "rotate"}}));
        QVERIFY(ok(request));
        QCOMPARE(QImage(file).size(), QSize(2436, 1125));
        QVERIFY(ok({{"do", "rotate"}}));
        QVERIFY(ok(request));
        // Turning twice has to lead back to the same picture, pixel by pixel.
        QCOMPARE(QImage(file), upright);
    }

    void idleAppRests()
    {
        // Lets the last changes of the earlier tests be drawn, so that they don't count below.
        QTest::qWait(100);
        const QJsonObject before = ask({{"do", "stats"}});
        QVERIFY(before["frames"].toInt() > 0 && before["drawn"].toInt() > 0);
        QTest::qWait(300);
        // Compares all the numbers. Neither the 300 ms nor the requests themselves may cause a
        // frame.
        QCOMPARE(ask({{"do", "stats"}}), before);
    }

    void quitEndsTheApp()
    {
        // Removes what the earlier listeners have told, so that the list shows only what quitting
        // causes.
        m_told.clear();
        Device::onQuit().add([this] { m_told << "quit"; });
        // Written without ask(), which would handle the request while no exec() is running that
        // could end.
        m_client.write("{\"do\":\"quit\"}\n");
        QCOMPARE(QCoreApplication::exec(), 0);
        QCOMPARE(m_told, QStringList({"quit"}));
        // The answer has to be sent before the app ends, as it is read only afterwards.
        QVERIFY(reply()["ok"].toBool());
    }

private:
    // Waits with the event loop running, since the app under test needs it to answer. After 15
    // seconds it gives an empty object, which ok() takes as a no.
    QJsonObject reply()
    {
        if (!QTest::qWaitFor([&] { return m_client.canReadLine(); }, 15000))
            return {};
        return QJsonDocument::fromJson(m_client.readLine()).object();
    }

    QJsonObject ask(const QJsonObject &request)
    {
        // The compact form contains no line breaks, which is essential because a line break ends
        // the request.
        m_client.write(QJsonDocument(request).toJson(QJsonDocument::Compact) + '\n');
        return reply();
    }

    bool ok(const QJsonObject &request) { return ask(request)["ok"].toBool(); }

    // With 0 seconds, the request doesn't wait but tells whether the text is shown right now.
    bool isShown(const QString &text) { return ok({{"do", "wait"}, {"text", text}, {"seconds", 0}}); }

    QTemporaryDir m_folder;
    QLocalSocket m_client;
    QStringList m_told;
};

QTEST_MAIN(tst_Inspector)
#include "tst_Inspector.moc"
