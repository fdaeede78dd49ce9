/*
 * Types Chinese through fcitx into a real window and checks what becomes of a word that is still
 * being composed when the user leaves the field. compose() brings a field to a known state, a
 * finished text followed by an unfinished word, and each test then moves the focus away and
 * compares the texts. Letters come from xdotool, outside the program, so enter() waits until each
 * one has arrived before it sends the next. For this it relies on the key releases that the event
 * filter counts on the window, so the filter has to be installed before the first letter.
 */
#include "Desktop.h"
#include "Fcitx.h"
#include "Finger.h"
#include "TestBus.h"
#include "platform/Types.h"
#include "platform/input/InputField.h"
#include "platform/tree/Scenes.h"
#include "platform/tree/Templates.h"

#include <QQuickWindow>
#include <QtTest>

// Chinese is typed with a real input method.
class tst_InputMethod : public QObject {
    Q_OBJECT

    static Node *node(const char *name) { return Stage::root()->child("form")->child("fields")->child(name); }

    // Only counts. Returning false lets the window handle the event as usual.
    bool eventFilter(QObject *, QEvent *event) override
    {
        m_releases += event->type() == QEvent::KeyRelease;
        return false;
    }

    // Waits for the effect of each letter. On a busy machine, they could otherwise arrive in another order.
    bool enter(const InputField *field, const QString &letters)
    {
        // Stops at the first letter that shows no effect within 20 seconds, so the rest isn't
        // typed into a wrong state.
        return std::all_of(letters.begin(), letters.end(), [&](QChar letter) {
            const QString before = field->text();
            // Has to be reset before xdotool starts. Afterwards, it could wipe out the release
            // that the wait below needs.
            m_releases = 0;
            QProcess::execute("xdotool", {"type", letter});
            // The text alone isn't enough: it may change before the key is released, and that late
            // release would then count for the next letter.
            return QTest::qWaitFor([&] { return field->text() != before && m_releases > 0; }, 20'000);
        });
    }

    bool compose(InputField *field)
    {
        // The part of the text that is still being composed and not yet inserted.
        const auto composed = [=] { return field->element()->property("preeditText").toString(); };
        // Letters are inserted as they are until fcitx knows the field.
        const auto begins = [&] {
            // Each attempt starts over, because a failed one leaves its plain letter in the text.
            // Position 2 is behind both characters, so that the word is added at the end.
            field->setText("頂樓");
            field->element()->setProperty("cursorPosition", 2);
            return enter(field, Fcitx::letters.first(1)) && !composed().isEmpty();
        };
        // Only the first letter is repeated until a composition begins. The remaining letters are
        // typed once.
        return QTest::qWaitFor(begins, 20'000) && enter(field, Fcitx::letters.sliced(1)) &&
               composed() == "漏水";
    }

private slots:
    void initTestCase()
    {
        registerPlatformTypes();
        Stage::open();
        QVERIFY(QTest::qWaitForWindowActive(Stage::window()));
        Stage::window()->installEventFilter(this);
        Templates::provide("scenes/Trial", R"(
import QtQuick
import Caretaker
Node {
    Node { name: "form"; anchorMin: "0,0"; anchorMax: "1,1"; ScrollView { content: fields }
        Node { id: fields; name: "fields"; anchorMin: "0,0"; anchorMax: "1,1"
            Node { name: "field"; anchorMin: "0,0.5"; anchorMax: "1,1"; InputField { element: one }
                TextInput { id: one; anchors.fill: parent; activeFocusOnPress: false; font.pixelSize: 90 }
            }
            Node { name: "other"; anchorMin: "0,0.3"; anchorMax: "1,0.5"; InputField { element: two }
                TextInput { id: two; anchors.fill: parent; activeFocusOnPress: false }
            }
            Node { name: "number"; anchorMin: "0,0.2"; anchorMax: "1,0.3"; InputField { element: three }
                TextInput { id: three; anchors.fill: parent; activeFocusOnPress: false }
            }
            Node { name: "page"; anchorMin: "0,0"; anchorMax: "1,0.2"; Rectangle { anchors.fill: parent } }
        }
    }
})");
        Scenes::load("Trial");
        // node() follows this path without checking for null, so the tests may only start when the
        // scene is there.
        QTRY_VERIFY(Stage::root()->child("form"));
    }
    void cleanupTestCase() { Stage::close(); }

    void insertsAWordOnce_data()
    {
        // Each row is one way to leave the field while the word is unfinished. The expected texts
        // are the same for all of them.
        QTest::addColumn<std::function<void()>>("leave");
        const auto row = [](const char *name, const std::function<void()> &leave) {
            QTest::newRow(name) << leave;
        };
        row("another field", [] { tap(node("other")); });
        // As if the word came from an on-screen keyboard: chewing itself would use the key for its words.
        row("the Tab key", [] {
            QTest::keyClick(Stage::window(), Qt::Key_Tab);
            // Makes sure that the key moved the focus, and didn't just end the composition.
            QVERIFY(node("other")->component<InputField>()->focused());
        });
        row("no field", [] { tap(node("page")); });
        // The word has to stay at the end of the text, where it was composed, and not follow the
        // cursor to the tapped place.
        row("another place in the text", [] { tap({5, 5}); });
        row("another window", [] {
            QWindow window;
            window.show();
            // Without this wait, the window could be closed before it ever took the focus away.
            QVERIFY(QTest::qWaitForWindowActive(&window));
            window.close();
            QVERIFY(QTest::qWaitForWindowActive(Stage::window()));
        });
        row("another program", [] {
            {
                // Lives only until the end of this block, so it is gone before the window returns
                // to the front.
                const Fcitx::OtherField other;
                // fcitx inserts the word since version 5.1, and removes it before.
                QTRY_COMPARE(node("field")->component<InputField>()->element()->property("preeditText"), "");
                Stage::window()->showMinimized();
                QTRY_VERIFY(!Stage::window()->isActive());
            }
            Stage::comeToFront();
            QVERIFY(QTest::qWaitForWindowActive(Stage::window()));
        });
        row("hidden", [] {
            // Hidden and shown again without a pause, so the word must be dealt with at the moment
            // of hiding.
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
        // Gives all rows the same end, with no field focused, even those that returned to the
        // field.
        tap(node("page"));
        QTest::qWait(100); // fcitx may insert it later
        // A lost word would leave "頂樓", and one inserted twice "頂樓漏水漏水".
        QCOMPARE(field->text(), "頂樓漏水");
        QCOMPARE(node("other")->component<InputField>()->text(), "");
    }

    // On a phone, nobody can switch to digits with the Shift key.
    void leavesNumbersAlone_data()
    {
        QTest::addColumn<InputField::ContentType>("type");
        QTest::addColumn<QString>("typed");
        QTest::newRow("amount") << InputField::IntegerNumber << "12";
        QTest::newRow("days") << InputField::DecimalNumber << "3.5";
        QTest::newRow("e-mail") << InputField::EmailAddress << "a.b";
    }
    void leavesNumbersAlone()
    {
        QFETCH(InputField::ContentType, type);
        QFETCH(QString, typed);
        tap(node("field"));
        // Composing first makes sure that the input method is switched to Chinese when the number
        // field gets the focus.
        QVERIFY(compose(node("field")->component<InputField>()));
        auto *number = node("number")->component<InputField>();
        number->setText("");
        // Set before the tap, so that the type is known when the field gets the focus.
        number->setContentType(type);
        tap(node("number"));
        QVERIFY(enter(number, typed));
        QCOMPARE(number->element()->property("text"), typed);
        // Unlike "text", this also contains text that is still being composed, so both being equal
        // means that nothing is pending.
        QCOMPARE(number->element()->property("displayText"), typed);
    }

private:
    int m_releases = 0; // of keys
};

// Base classes are constructed in this order, and destroyed in reverse. The bus, the desktop and
// fcitx are therefore there before QGuiApplication starts, and outlive it.
struct ChineseDesktop : TestBus, Desktop, Fcitx, QGuiApplication {
    ChineseDesktop(int &argc, char **argv) : Desktop("fcitx"), QGuiApplication(argc, argv) {}
};

static const TestProgram program("tst_InputMethod", runTest<tst_InputMethod, ChineseDesktop>);
#include "tst_InputMethod.moc"
