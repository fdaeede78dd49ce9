#include "Finger.h"
#include "platform/Types.h"
#include "platform/device/Keyboard.h"
#include "platform/input/InputField.h"
#include "platform/tree/Scenes.h"
#include "platform/tree/Templates.h"
#include "platform/web/PageInput.h"

#include <QQuickWindow>
#include <QtTest>
#include <private/qinputmethod_p.h>

// Simulates the on-screen keyboard of Plasma Mobile. It opens for a field that gets the focus after no field
// had it, if only for a moment, and makes the window lower. The window only follows later, and is as high as
// the screen between two fields.
class PlasmaKeyboard : public QPlatformInputContext {
public:
    static constexpr int height = 300;

    PlasmaKeyboard() : m_screen(Stage::window()->size())
    {
        QInputMethodPrivate::get(QGuiApplication::inputMethod())->testContext = this;
        connect(qGuiApp, &QGuiApplication::focusObjectChanged, this, [this] { update(Qt::ImEnabled); });
    }
    ~PlasmaKeyboard() { QInputMethodPrivate::get(QGuiApplication::inputMethod())->testContext = nullptr; }

    void update(Qt::InputMethodQueries queries) override
    {
        const bool isNeeded = Keyboard::isNeeded();
        if (queries & Qt::ImEnabled && std::exchange(m_isNeeded, isNeeded) != isNeeded)
            setOpen(isNeeded);
    }
    void setOpen(bool open) // also called by the button with which the user closes the keyboard
    {
        m_isOpen = open;
        QInputMethodQueryEvent field(Qt::ImHints | Qt::ImSurroundingText | Qt::ImCursorPosition);
        QCoreApplication::sendEvent(QGuiApplication::focusObject(), &field);
        m_hasDigits = field.value(Qt::ImHints).toInt() & Qt::ImhDigitsOnly;
        m_composes =
            field.value(Qt::ImCursorPosition) == field.value(Qt::ImSurroundingText).toString().size();
        QTimer::singleShot(open ? 500 : 30, this, [this, open] {
            if (open == m_isOpen || !open)
                Stage::window()->resize(m_screen.shrunkBy({0, 0, 0, open ? height : 0}));
        });
    }
    // Words are only composed if no text followed the cursor when the input began.
    bool composes() const { return m_composes; }
    bool isOpen(bool withDigits) const { return m_isOpen && m_hasDigits == withDigits; }

private:
    const QSize m_screen;
    bool m_isNeeded = false;
    bool m_isOpen = false;
    bool m_hasDigits = false;
    bool m_composes = false;
};

class tst_PlasmaKeyboard : public QObject {
    Q_OBJECT

    std::optional<PlasmaKeyboard> m_keyboard;

    static InputField *field(const char *name)
    {
        return Stage::root()->child("form")->child("fields")->child(name)->component<InputField>();
    }

private slots:
    void initTestCase()
    {
        qputenv("PLASMA_PLATFORM", "phone:handset");
        registerPlatformTypes();
        Stage::open(Stage::WholeScreen);
        Stage::window()->showNormal(); // without a compositor, a maximised window can't be resized
        Stage::window()->resize(400, 800);
        QVERIFY(QTest::qWaitForWindowActive(Stage::window()));
        m_keyboard.emplace();
        Templates::provide("scenes/Trial", R"(
import QtQuick
import Caretaker
Node {
    Node { name: "form"; anchorMin: "0,0"; anchorMax: "1,1"; ScrollView { content: fields }
        Node { id: fields; name: "fields"; anchorMin: "0,0"; anchorMax: "1,1"
            Node { name: "one"; anchorMin: "0,0.9"; anchorMax: "1,1"; InputField { element: one }
                TextInput { id: one; anchors.fill: parent; activeFocusOnPress: false }
            }
            Node { name: "two"; anchorMin: "0,0.8"; anchorMax: "1,0.9"; InputField { element: two }
                TextInput { id: two; anchors.fill: parent; activeFocusOnPress: false }
            }
        }
    }
    // For Qt, all fields of a web page are one.
    Node { name: "web"; PageInput { page: page }
        Item { id: page; TextInput {} }
    }
})");
        Scenes::load("Trial");
        QTRY_VERIFY(Stage::root()->child("form"));
    }
    void cleanupTestCase()
    {
        m_keyboard.reset();
        Stage::close();
    }

    void editingGoesOnInTheNextField()
    {
        tap(field("one")->node());
        QTRY_COMPARE(Keyboard::height(), PlasmaKeyboard::height);
        QList<int> heights;
        const Subscription changes = Keyboard::onChange().subscribe([&](int height) { heights << height; });
        for (const char *next : {"two", "one"}) {
            tap(field(next)->node());
            QTest::qWait(700);
            QVERIFY(field(next)->focused());
        }
        QTRY_VERIFY(!Keyboard::isChanging());
        QTest::keyClick(Stage::window(), Qt::Key_Tab);
        QTest::qWait(700);
        QVERIFY(field("two")->focused());
        QCOMPARE(heights, QList<int>());

        m_keyboard->setOpen(false); // by the user
        QTRY_COMPARE(heights, QList{0});
        QVERIFY(!field("two")->focused());
    }

    void wordsAreAddedToAText()
    {
        field("one")->setText("頂樓");
        for (const char *next : {"one", "two", "one"}) {
            tap(field(next)->node());
            QVERIFY(m_keyboard->composes());
        }
    }

    void eachFieldOfAWebPageOpensItsKeyboard()
    {
        auto *input = Stage::root()->child("web")->component<PageInput>();
        input->property("page").value<QQuickItem *>()->childItems()[0]->forceActiveFocus();
        const auto opens = [&](const QString &inputMode) {
            input->tellInputMode(""); // the last field has lost the focus
            input->tellInputMode(inputMode);
            return QTest::qWaitFor([&] { return m_keyboard->isOpen(inputMode == "numeric"); });
        };
        QVERIFY(opens("numeric"));
        QTRY_COMPARE(Keyboard::height(), PlasmaKeyboard::height);
        QTest::qWait(1600); // the last touch was long ago, and the page itself goes on to its next field
        QList<int> heights;
        const Subscription changes = Keyboard::onChange().subscribe([&](int height) { heights << height; });
        QVERIFY(opens(""));
        QTest::qWait(700);
        QCOMPARE(heights, QList<int>());
        m_keyboard->setOpen(false); // by the user
        QTRY_COMPARE(Keyboard::height(), 0);
        QVERIFY(opens(""));
    }
};

QTEST_MAIN(tst_PlasmaKeyboard)
#include "tst_PlasmaKeyboard.moc"
