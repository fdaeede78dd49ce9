#include "Desktop.h"
#include "Finger.h"
#include "TestBus.h"
#include "platform/Types.h"
#include "platform/input/InputField.h"
#include "platform/tree/Scenes.h"
#include "platform/tree/Templates.h"

#include <QQuickWindow>
#include <QtDBus/QDBusMessage>
#include <QtDBus/QDBusMetaType>
#include <QtTest>

struct Hint {
    QString name, value;
};

static QDBusArgument &operator<<(QDBusArgument &message, const Hint &hint)
{
    message.beginStructure();
    message << hint.name << hint.value;
    message.endStructure();
    return message;
}

static const QDBusArgument &operator>>(const QDBusArgument &message, Hint &hint)
{
    message.beginStructure();
    message >> hint.name >> hint.value;
    message.endStructure();
    return message;
}

// Chinese is typed with the input method that Debian installs for Taiwan.
class tst_InputMethod : public QObject {
    Q_OBJECT

    static Node *node(const char *name) { return Stage::root()->child(name); }

    bool eventFilter(QObject *, QEvent *event) override
    {
        m_releases += event->type() == QEvent::KeyRelease;
        return false;
    }

    // The first letters may be typed before fcitx knows the field. On a busy machine, it may compose the word
    // before the app knows that all keys have been released.
    bool compose(InputField *field)
    {
        const QString letters = "x.4gjo3";
        const auto isComposed = [&] {
            return field->element()->property("preeditText") == "漏水" && m_releases == letters.size();
        };
        const auto composes = [&] {
            field->setText("頂樓");
            field->element()->setProperty("cursorPosition", 2);
            m_releases = 0;
            QProcess::execute("xdotool", {"type", "--delay", "30", letters});
            return QTest::qWaitFor(isComposed, 1000);
        };
        return QTest::qWaitFor(composes, 20'000);
    }

private slots:
    void initTestCase()
    {
        qDBusRegisterMetaType<Hint>();
        qDBusRegisterMetaType<QList<Hint>>();
        registerPlatformTypes();
        Stage::open();
        QVERIFY(QTest::qWaitForWindowActive(Stage::window()));
        Stage::window()->installEventFilter(this);
        Templates::provide("scenes/Trial", R"(
import QtQuick
import Caretaker
Node {
    Node { name: "field"; anchorMin: "0,0.5"; anchorMax: "1,1"; InputField { element: one }
        TextInput { id: one; anchors.fill: parent; activeFocusOnPress: false; font.pixelSize: 90 }
    }
    Node { name: "other"; anchorMin: "0,0.3"; anchorMax: "1,0.5"; InputField { element: two }
        TextInput { id: two; anchors.fill: parent; activeFocusOnPress: false }
    }
    Node { name: "page"; anchorMin: "0,0"; anchorMax: "1,0.3"; Rectangle { anchors.fill: parent } }
})");
        Scenes::load("Trial");
        QTRY_VERIFY(node("field"));
    }
    void cleanupTestCase() { Stage::close(); }

    void insertsAWordOnce_data()
    {
        QTest::addColumn<std::function<void()>>("leave");
        const auto row = [](const char *name, const std::function<void()> &leave) {
            QTest::newRow(name) << leave;
        };
        row("another field", [] { tap(node("other")); });
        row("no field", [] { tap(node("page")); });
        row("another place in the text", [] { tap({5, 5}); });
        row("another window", [] {
            QWindow window;
            window.show();
            QVERIFY(QTest::qWaitForWindowActive(&window));
            window.close();
            QVERIFY(QTest::qWaitForWindowActive(Stage::window()));
        });
        row("another program", [] {
            // fcitx learns about it before the window does.
            const auto call = [](const QString &path, const QString &type, const QString &method) {
                return QDBusMessage::createMethodCall("org.fcitx.Fcitx5", path, "org.fcitx.Fcitx." + type,
                                                      method);
            };
            auto create = call("/org/freedesktop/portal/inputmethod", "InputMethod1", "CreateInputContext");
            create << QVariant::fromValue(QList<Hint>{{"program", "other"}, {"display", "x11:"}});
            const auto bus = QDBusConnection::sessionBus();
            const auto other = bus.call(create).arguments().value(0).value<QDBusObjectPath>();
            bus.call(call(other.path(), "InputContext1", "FocusIn"));
            QTRY_COMPARE(node("field")->component<InputField>()->text(), "頂樓");
            Stage::window()->showMinimized();
            QTRY_VERIFY(!Stage::window()->isActive());
            bus.call(call(other.path(), "InputContext1", "DestroyIC"));
            Stage::comeToFront();
            QVERIFY(QTest::qWaitForWindowActive(Stage::window()));
        });
        row("hidden", [] {
            node("field")->setActive(false);
            node("field")->setActive(true);
        });
    }
    void insertsAWordOnce()
    {
        QFETCH(std::function<void()>, leave);
        auto *field = node("field")->component<InputField>();
        tap(node("field"));
        QVERIFY(compose(field));
        leave();
        tap(node("page"));
        QTest::qWait(100); // fcitx may insert it later
        QCOMPARE(field->text(), "頂樓漏水");
        QCOMPARE(node("other")->component<InputField>()->text(), "");
    }

private:
    int m_releases = 0; // of keys, since a word was begun
};

// Runs fcitx with settings and a dictionary of its own.
class Fcitx {
public:
    Fcitx()
    {
        for (const char *variable :
             {"XDG_CONFIG_HOME", "XDG_DATA_HOME", "XDG_CACHE_HOME", "CHEWING_USER_PATH"})
            qputenv(variable, m_folder.path().toUtf8());
        QDir(m_folder.path()).mkdir("fcitx5");
        write("profile", "[Groups/0]\nName=Default\nDefault Layout=us\nDefaultIM=chewing\n"
                         "[Groups/0/Items/0]\nName=keyboard-us\n[Groups/0/Items/1]\nName=chewing\n"
                         "[GroupOrder]\n0=Default\n");
        write("config", "[Behavior]\nActiveByDefault=True\n");
        m_process.setChildProcessModifier([] { prctl(PR_SET_PDEATHSIG, SIGTERM); });
        m_process.start("fcitx5", {"--disable=wayland,notificationitem"});
    }
    ~Fcitx()
    {
        m_process.terminate();
        m_process.waitForFinished();
    }

private:
    void write(const QString &name, const QByteArray &text)
    {
        QFile file(m_folder.filePath("fcitx5/" + name));
        if (!file.open(QFile::WriteOnly) || file.write(text) != text.size())
            qFatal("The test's folder can't be written to.");
    }

    QTemporaryDir m_folder;
    QProcess m_process;
};

struct ChineseDesktop : TestBus, Desktop, Fcitx, QGuiApplication {
    ChineseDesktop(int &argc, char **argv) : Desktop("fcitx"), QGuiApplication(argc, argv) {}
};

static const TestProgram program("tst_InputMethod", runTest<tst_InputMethod, ChineseDesktop>);
#include "tst_InputMethod.moc"
