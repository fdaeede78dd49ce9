/*
 * Sends simulated touches, typed text, keyboard heights and window switches to text fields in a
 * scrolling page, then checks their text, callbacks, cursor, selection and the page's scroll
 * offset. The form is loaded anew before each test and scrolled to its end, where most of the
 * fields lie. The helpers look nodes up by name in the current stage, so they find the ones of the
 * latest load. Steps of the clock are made by hand, so layout and scrolling have to be given steps
 * before a position is checked.
 */
#include "Finger.h"
#include "platform/Types.h"
#include "platform/device/Keyboard.h"
#include "platform/input/Button.h"
#include "platform/input/InputField.h"
#include "platform/input/Pointer.h"
#include "platform/input/ScrollView.h"
#include "platform/tree/Scenes.h"
#include "platform/tree/Templates.h"

#include <QClipboard>
#include <QQuickWindow>
#include <QtTest>
#include <private/qquicktextedit_p.h>
#include <private/qquicktextedit_p_p.h>

namespace {

// A long scrolling page with a single-line field and a growing field at its end, and fields between them that
// are hidden or locked. A button that doesn't scroll covers the top of the page. "search" isn't part of the
// page.
const char *form = R"(
import QtQuick
import Caretaker
Node {
    Node { name: "search"; sizeDelta: "0,100"; InputField { element: search }
        TextEdit { id: search; anchors.fill: parent; activeFocusOnPress: false }
    }
    Node { name: "page"; anchorMin: "0,0"; anchorMax: "1,1"; Item { anchors.fill: parent }
        ScrollView { content: content }
        Node { id: content; anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"
            VerticalLayoutGroup { controlWidth: true; expandWidth: true }
            ContentSizeFitter { fitHeight: true }
            Node { name: "first"; sizeDelta: "0,100"; InputField { element: first }
                TextEdit { id: first; anchors.fill: parent; activeFocusOnPress: false }
            }
            Node { sizeDelta: "0,3000" }
            Node { name: "line"; sizeDelta: "0,100"; InputField { element: line }
                Rectangle { anchors.fill: parent }
                Node { anchorMin: "0.2,0"; anchorMax: "1,1"
                    TextInput { id: line; anchors.fill: parent; activeFocusOnPress: false; text: "abc"; font.pixelSize: 45 }
                }
            }
            Node { name: "hidden"; active: false; sizeDelta: "0,100"; InputField { element: hidden }
                TextEdit { id: hidden; anchors.fill: parent; activeFocusOnPress: false }
            }
            Node { name: "locked"; sizeDelta: "0,100"; CanvasGroup { interactable: false } InputField { element: locked }
                TextEdit { id: locked; anchors.fill: parent; activeFocusOnPress: false }
            }
            Node { name: "lines"; VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true }
                ContentSizeFitter { fitHeight: true } InputField { element: lines }
                Node { TextEdit { id: lines; anchors.fill: parent; activeFocusOnPress: false; font.pixelSize: 45 } }
            }
        }
    }
    Node { name: "confirm"; anchorMin: "0,1"; anchorMax: "1,1"; pivot: "0.5,1"; sizeDelta: "0,200"
        Button {} Rectangle { anchors.fill: parent }
    }
})";

// Half way down the button that covers the top 200 of the stage. Many tests tap here just to end
// editing.
const QPointF confirm(500, 100);

// Looked up at each call because loading a scene replaces the nodes. A pointer kept from an
// earlier load would dangle.
ScrollView *view() { return Stage::root()->child("page")->component<ScrollView>(); }
// Finds direct children of the scrolled content, so "search" can't be reached through it.
InputField *field(const char *name) { return view()->content()->child(name)->component<InputField>(); }

// The result is in the stage's coordinates, which the touches use too. It depends on the scroll
// offset, so ask again after the page has moved.
QRectF placeOf(const InputField *field)
{
    return field->node()->mapRectToItem(Stage::root(), field->node()->boundingRect());
}

// Lets layout and scrolling come to rest; a position read directly after a change could be one on
// the way.
void settle()
{
    for (int i = 0; i < 30; ++i)
        Clock::step();
}

} // namespace

// Qt Test runs init() and cleanup() around each test function and also around each row of a
// _data() table, so rows don't see each other's text or scroll offset.
class tst_InputField : public QObject {
    Q_OBJECT

private slots:
    // The types must be registered before a form is loaded, since its QML imports them.
    void initTestCase()
    {
        registerPlatformTypes();
        Clock::stepByHand(true);
        Stage::open();
        QVERIFY(QTest::qWaitForWindowExposed(Stage::window()));
    }

    // The form is provided each time, not once, because one test puts another form under the same
    // name.
    void init()
    {
        Templates::provide("scenes/Trial", form);
        Scenes::load("Trial");
        // The content gets its height from its children during layout, so furthest() is asked
        // after a step.
        Clock::step();
        // A gap of 3000 separates "first" from the other fields. Without this scroll, taps on
        // "line" would miss the stage.
        view()->setOffset(view()->furthest());
    }

    // Runs after a failed test too, where a check has returned before the test could lower the
    // keyboard itself.
    void cleanup() { Keyboard::setHeight(0); }

    void cleanupTestCase() { Stage::close(); }

    // Collects changes, ends of editing and the button's click in one list, so that their order is
    // checked along with their content. The reasons seen are 0 for a tap elsewhere, 1 for a closed
    // keyboard, 2 for a line break and 4 for a destroyed field.
    void tellsWhatIsTyped()
    {
        InputField *line = field("line");
        QStringList told;
        line->onValueChanged.add([&](const QString &text) { told << text; });
        line->onEndEdit.add([&](const QString &text, InputField::EndReason reason) {
            told << QString("%1 ends %2").arg(text).arg(int(reason));
        });
        Stage::root()->child("confirm")->component<Button>()->onClick.add([&] { told << "confirm"; });
        tap(placeOf(line).topLeft() + QPointF(50, 50)); // inside the field, to the left of its text
        QVERIFY(line->focused());
        Hand::type("d", false);
        Hand::type("ef", true);
        // std::exchange empties the list while reading it, so each comparison covers what happened
        // since the one before. The letters land behind "abc" although the tap was in front of it.
        QCOMPARE(std::exchange(told, {}), QStringList({"abcd", "abcdef"}));
        QCOMPARE(line->text(), "abcdef");
        tap(confirm);
        // The end of editing must come before the click, so that a button's handler finds the
        // final text.
        QCOMPARE(std::exchange(told, {}), QStringList({"abcdef ends 0", "confirm"}));
        // Text set by code is reported as well, but setting the same text again isn't: two calls
        // give one "x".
        line->setText("x");
        line->setText("x");
        QCOMPARE(std::exchange(told, {}), QStringList({"x"}));
        line->focus();
        // In a single-line field a line break ends editing and isn't added to the text.
        Hand::type("\n", false);
        QCOMPARE(std::exchange(told, {}), QStringList({"x ends 2"}));
        line->focus();
        // A keyboard that was up and drops to 0 counts as closed by the user, which ends editing.
        Keyboard::setHeight(900);
        Keyboard::setHeight(0);
        QCOMPARE(std::exchange(told, {}), QStringList({"x ends 1"}));
        line->focus();
        Hand::type("y", true);
        // This destroys the whole page with the field in it. The end must still be reported, with
        // the text typed so far.
        view()->node()->destroyNow();
        QCOMPARE(std::exchange(told, {}), QStringList({"xy", "xy ends 4"}));
    }

    // A slip of 15 both ways, about 21 in all, must still count as a tap and not as the start of a
    // scroll.
    void aTapThatSlipsStartsEditing()
    {
        const QPointF from = placeOf(field("line")).center();
        Hand finger(0);
        finger.press(from);
        finger.move(from + QPointF(15, 15));
        finger.release(from + QPointF(15, 15));
        QVERIFY(field("line")->focused());
    }

    // With multi-touch off, a hand that came first and rests on a field could keep the thumb's tap
    // from the button. The hand stays down until the thumb is done.
    void aHandThatSettlesOnAFieldBlocksNothing()
    {
        Pointer::setMultiTouch(false);
        int taps = 0;
        Stage::root()->child("confirm")->component<Button>()->onClick.add([&] { ++taps; });
        const QPointF from = placeOf(field("line")).center();
        Hand hand(0), thumb(1);
        hand.press(from);
        hand.move(from + QPointF(0, 40));
        Clock::step(0.6);
        thumb.press(confirm);
        thumb.release(confirm);
        hand.release(from + QPointF(0, 40));
        // Turned on again before the comparison, because a failing QCOMPARE leaves the function at
        // once and later tests would run without multi-touch.
        Pointer::setMultiTouch(true);
        QCOMPARE(taps, 1);
    }

    // A TextInput scrolls its text to keep the cursor in view, so the cursor's position tells
    // which part of a long line is shown. It must be 0 while the field isn't edited, and elsewhere
    // during editing.
    void longLineShowsItsBegin()
    {
        InputField *line = field("line");
        const auto begin = [&] { return line->element()->property("cursorPosition").toInt() == 0; };
        line->setText(QString(500, 'x'));
        QVERIFY(begin());
        line->focus();
        QVERIFY(!begin());
        tap(confirm);
        QVERIFY(begin());
        QCOMPARE(line->element()->property("cursorVisible"), false);
    }

    // Covers a single-line and a growing field, each empty and with text, as the two kinds wrap
    // different Qt items.
    void noCursorStaysAfterEditing()
    {
        for (const char *name : {"line", "lines"}) {
            for (const char *text : {"", "abc"}) {
                InputField *input = field(name);
                const auto hasCursor = [&] { return input->element()->property("cursorVisible").toBool(); };
                input->setText(text);
                input->focus();
                QVERIFY(hasCursor());
                // Input methods describe the word that they compose before it has a letter.
                QInputMethodEvent word("", {{QInputMethodEvent::Cursor, 0, 1}});
                // The attribute's length of 1 asks the item to show a cursor. That request must
                // not outlast the end of editing.
                QCoreApplication::sendEvent(input->element(), &word);
                tap(confirm);
                QVERIFY(!hasCursor());
                // A change of text by code must not bring the cursor back either.
                input->setText("by code");
                QVERIFY(!hasCursor());
            }
        }
    }

    // Losing the window's activation must not end editing: text, cursor and selection have to be
    // as before when the user returns.
    void typingContinuesAfterALookAtAnotherWindow()
    {
        InputField *line = field("line");
        // The checks in here return from the lambda alone. A failure is recorded, but the test
        // goes on behind the call.
        const auto look = [](bool keyboardCloses) {
            QWindow other;
            other.show();
            other.requestActivate();
            QVERIFY(QTest::qWaitForWindowActive(&other));
            // Here the height drops to 0 while another window is active. Unlike in
            // tellsWhatIsTyped(), this must not end editing.
            if (keyboardCloses)
                Keyboard::setHeight(0);
            other.close();
            Stage::window()->requestActivate();
            QVERIFY(QTest::qWaitForWindowActive(Stage::window()));
        };
        line->focus();
        Keyboard::setHeight(900);
        Hand::type("d", false);
        look(true);
        Hand::type("ef", false);
        QCOMPARE(line->text(), "abcdef");
        // Selects "bcde" of "abcdef". The "x" typed after the return replaces it and gives "axf",
        // which shows that the selection survived.
        QMetaObject::invokeMethod(line->element(), "select", Q_ARG(int, 1), Q_ARG(int, 5));
        look(false);
        Hand::type("x", false);
        QCOMPARE(line->text(), "axf");
    }

    // Each row holds a content type, what is typed and what the field must keep of it.
    void numbersAreTheSameEverywhere_data()
    {
        QTest::addColumn<InputField::ContentType>("type");
        QTest::addColumn<QString>("typed");
        QTest::addColumn<QString>("text");
        // A minus is kept in first place only; the second one, the letter and the space are
        // dropped.
        QTest::newRow("integer") << InputField::IntegerNumber << "-1-a2 "
                                 << "-12";
        // The point stays, since dropping it would silently turn 1.5 into 15.
        QTest::newRow("not an integer") << InputField::IntegerNumber << "1.5"
                                        << "1.5";
        // Separators are neither interpreted nor limited in number, so the text can be an invalid
        // number and its reader has to cope with that.
        QTest::newRow("decimal") << InputField::DecimalNumber << "1,234.5.6"
                                 << "1,234.5.6";
        // Full-width and Arabic digits, minus and point become their ASCII forms.
        QTest::newRow("other digits") << InputField::DecimalNumber << "－１２．٣"
                                      << "-12.3";
        // Unicode gives the superscript two a digit value, yet it must not be taken for a 2.
        QTest::newRow("no digits") << InputField::IntegerNumber << "m²"
                                   << "";
        QTest::newRow("e-mail") << InputField::EmailAddress << "A.b@c-d.tw"
                                << "A.b@c-d.tw";
        // Ordinary text isn't converted: the full-width digit, the markup and the space stay.
        QTest::newRow("text") << InputField::Standard << "１<b> 號"
                              << "１<b> 號";
    }

    void numbersAreTheSameEverywhere()
    {
        QFETCH(InputField::ContentType, type);
        QFETCH(QString, typed);
        QFETCH(QString, text);
        const QLocale before;
        // In German the comma is the decimal separator and the point groups digits, the reverse of
        // English. The results must not depend on that.
        QLocale::setDefault(QLocale::German);
        for (const char *name : {"line", "lines"}) {
            InputField *input = field(name);
            input->setText("");
            input->setContentType(type);
            input->focus();
            // Letter by letter, the filter meets unfinished numbers such as a lone "-", which it
            // has to let through.
            for (const QChar letter : typed)
                Hand::type(letter, false);
            QCOMPARE(input->text(), text);
            input->setText("");
            Hand::type(typed, false); // the whole text at once, as when pasting
            QCOMPARE(input->text(), text);
        }
        QLocale::setDefault(before);
    }

    // A copied cell of a spreadsheet ends with a line break.
    void pastedLineBreaks_data()
    {
        QTest::addColumn<QString>("name");
        QTest::addColumn<InputField::ContentType>("type");
        QTest::addColumn<QString>("pasted");
        QTest::addColumn<QString>("text"); // after it was pasted between "1" and "2"
        const auto text = InputField::Standard, number = InputField::DecimalNumber;
        // The break at the end is dropped, not turned into a space: "1", "7" and "2" give "172".
        QTest::newRow("a cell") << "line" << text << "7\n" << "172";
        // A break between cells becomes one space, also when it is "\r\n", and the last one is
        // dropped: "1", "7 8" and "2" give "17 82".
        QTest::newRow("several cells") << "line" << text << "7\r\n8\r\n" << "17 82";
        QTest::newRow("a number") << "line" << number << "7\n" << "172";
        // A number has no breaks even where the field could show several lines.
        QTest::newRow("a number in a growing field") << "lines" << number << "7\n" << "172";
        // Text in a growing field keeps its breaks, the last one included.
        QTest::newRow("several lines") << "lines" << text << "7\n8\n" << "17\n8\n2";
    }

    void pastedLineBreaks()
    {
        QFETCH(QString, name);
        QFETCH(InputField::ContentType, type);
        QFETCH(QString, pasted);
        QFETCH(QString, text);
        InputField *input = field(qPrintable(name));
        input->setContentType(type);
        input->setText("12");
        input->focus();
        // With a selection left from focus(), pasting would replace the number instead of going
        // between its digits.
        QMetaObject::invokeMethod(input->element(), "deselect");
        input->element()->setProperty("cursorPosition", 1);
        QGuiApplication::clipboard()->setText(pasted);
        QMetaObject::invokeMethod(input->element(), "paste");
        QCOMPARE(input->text(), text);
        Hand::type("3", false); // the cursor is behind the pasted text
        // Cutting the final "2" and adding "32" puts the 3 directly behind the pasted part: "172"
        // becomes "1732". A cursor that had jumped to the end would give "1723".
        QCOMPARE(input->text(), text.chopped(1) + "32");
    }

    void rejectedLetterKeepsTheCursor()
    {
        InputField *line = field("line");
        line->setContentType(InputField::IntegerNumber);
        // The form's "abc" has no digits, so the change of type alone empties the field.
        QCOMPARE(line->text(), "");
        line->setText("1234");
        line->focus();
        line->element()->setProperty("cursorPosition", 2);
        // The "x" is dropped and the 9 goes in at position 2, so the cursor must end at 3 and not
        // at the end of the text.
        Hand::type("x9", false);
        QCOMPARE(line->text(), "12934");
        QCOMPARE(line->element()->property("cursorPosition").toInt(), 3);
    }

    // Qt replaces a selection with whatever is typed, so a letter that is filtered out afterwards
    // would leave an empty field. Both the number and its selection have to survive: the 3 that
    // follows gives "3" and not "143".
    void aLetterKeepsTheSelectedNumber()
    {
        for (const char *name : {"line", "lines"}) {
            InputField *days = field(name);
            days->setContentType(InputField::DecimalNumber);
            days->setText("14");
            days->focus(); // selects the number
            Hand::type("d", false);
            QCOMPARE(days->text(), "14");
            Hand::type("3", false);
            QCOMPARE(days->text(), "3");
            tap(confirm);
            days->setText("m²"); // by code, which replaces the number
            QCOMPARE(days->text(), "");
        }
    }

    // The tap that starts editing selects a number, so typing replaces it: "5" becomes "4".
    // Ordinary text isn't selected, so "B" becomes "B1".
    void aNumberIsReplacedAfterTheFirstTap()
    {
        InputField *line = field("line");
        const auto typeAtTap = [&](const QString &text) {
            // The middle of the field lies to the right of these short texts, so a tap that places
            // the cursor puts it behind them.
            tap(placeOf(line).center());
            Hand::type(text, false);
            return line->text();
        };
        line->setText("5");
        line->setContentType(InputField::IntegerNumber);
        QCOMPARE(typeAtTap("4"), "4");
        QCOMPARE(typeAtTap("2"), "42"); // another tap places the cursor and keeps the number
        tap(confirm);
        QCOMPARE(line->text(), "42");
        QCOMPARE(typeAtTap("7"), "7");
        tap(confirm);
        line->setContentType(InputField::Standard);
        line->setText("B");
        QCOMPARE(typeAtTap("1"), "B1");
    }

    void tabGoesThroughTheForm()
    {
        // Types right after the key, so the field that receives the text shows where the key led.
        const auto press = [](Qt::Key key, const QString &text) {
            QTest::keyClick(Stage::window(), key);
            settle();
            Hand::type(text, false);
        };
        field("first")->focus();
        press(Qt::Key_Tab, "d");
        QCOMPARE(field("line")->text(), "abcd");
        // "first" is about 3000 above "line", so the page must have scrolled along with the focus.
        QVERIFY2(Stage::root()->contains(placeOf(field("line")).center()),
                 "The edited field must be visible");
        // The hidden and the locked field are skipped, so the next one is "lines".
        press(Qt::Key_Tab, "second");
        press(Qt::Key_Backtab, "e");
        press(Qt::Key_Backtab, "1");
        // Nothing comes before "first" in the page. Editing ends, and the text goes nowhere, not
        // into "search" either.
        press(Qt::Key_Backtab, "nothing is edited");
        QCOMPARE(field("first")->text(), "1");
        QCOMPARE(field("line")->text(), "abcde");
        field("lines")->focus();
        press(Qt::Key_Tab, "nothing is edited");
        QCOMPARE(field("lines")->text(), "second");
        QVERIFY(!Keyboard::isNeeded());

        auto *search = Stage::root()->child("search")->component<InputField>();
        // Outside a scrolling page, Tab leaves the field in editing and adds no tab character to
        // its text.
        search->focus();
        press(Qt::Key_Tab, "pump");
        QCOMPARE(search->text(), "pump");
    }

    // For Qt, what covers a page is no reason to give it no keys. Of two pages, the lower one is always
    // covered.
    void aQuestionKeepsKeysOutOfThePages()
    {
        Templates::provide("scenes/Trial", R"(
import QtQuick
import Caretaker
Node {
    Node { name: "lower"; anchorMin: "0,0"; anchorMax: "1,1"; NativeInput {} PageInput { page: lower }
        Item { id: lower; TextInput { activeFocusOnTab: true } }
    }
    Node { name: "upper"; anchorMin: "0,0"; anchorMax: "1,1"; NativeInput {} PageInput { page: upper }
        Item { id: upper; TextInput { activeFocusOnTab: true } }
    }
    Node { name: "question"; active: false; anchorMin: "0,0"; anchorMax: "1,1"; InputField { element: answer }
        Rectangle {}
        TextInput { id: answer; activeFocusOnPress: false }
    }
})");
        Scenes::load("Trial");
        Clock::step();
        Node *question = Stage::root()->child("question");
        auto *answer = question->component<InputField>();
        // Takes the plain Qt input inside a page, which is the first child of the page's own item.
        // It has no InputField around it.
        const auto fieldOf = [](const char *page) {
            return Stage::root()->child(page)->graphics().first()->childItems().first();
        };
        QQuickItem *page = fieldOf("upper");
        const auto press = [](const QList<Qt::Key> &keys) {
            for (const Qt::Key key : keys)
                QTest::keyClick(Stage::window(), key);
        };
        page->forceActiveFocus();
        press({Qt::Key_1});
        // The question now covers both pages, so the 2 must be lost although the upper page's
        // input had the focus.
        question->setActive(true);
        press({Qt::Key_2});
        // Without a focused input, Qt's own Tab handling would pick one that has activeFocusOnTab,
        // here in a covered page. The 3 must not arrive there.
        page->setFocus(false);
        press({Qt::Key_Tab, Qt::Key_3});
        answer->focus();
        // Tab must not lead out of the question, so the 4 and the 5 both end up in the answer.
        press({Qt::Key_4, Qt::Key_Tab, Qt::Key_5});
        question->setActive(false);
        page->forceActiveFocus();
        press({Qt::Key_6});
        QCOMPARE(page->property("text"), "16");
        QCOMPARE(fieldOf("lower")->property("text"), "");
        QCOMPARE(answer->text(), "45");
    }

    void staysAboveTheKeyboard()
    {
        constexpr int keyboard = 900, bar = 100;
        Keyboard::setBarHeight(bar);
        InputField *lines = field("lines");
        lines->focus();
        const QPointF before = view()->offset();
        Keyboard::setHeight(keyboard);
        settle();
        const auto isSeen = [&] {
            settle();
            // The field's bottom must lie above the keyboard and its bar, which take 1000
            // together. The 1 allows for rounding.
            return placeOf(lines).bottom() < Stage::root()->height() - keyboard - bar + 1;
        };
        QVERIFY(isSeen());
        for (int i = 0; i < 5; ++i) {
            Hand::type("line\n", false);
            QVERIFY2(isSeen(), "The field must stay above the keyboard while it grows");
        }
        tap(confirm);
        Keyboard::setHeight(0);
        settle();
        // With the keyboard gone, the page must not stay scrolled past its end. It still rests
        // lower than before, as the new lines made it longer.
        QVERIFY(view()->offset().y() <= view()->furthest().y());
        QVERIFY(view()->offset().y() > before.y());
        Keyboard::setBarHeight(0);
    }

    // Checks that a long text is drawn in part, and that the drawn part follows when the text
    // suddenly shrinks.
    void longTextIsDrawnWhereItIsSeen()
    {
        constexpr int count = 1000, few = 100;
        InputField *field = ::field("lines");
        auto *lines = qobject_cast<QQuickTextEdit *>(field->element());
        // Compares the visible part of the field with an image filled with its first pixel. One
        // differing pixel counts as text, so the text's color must differ from what is behind it.
        const auto isSeen = [&] {
            settle();
            const QImage window = Stage::window()->grabWindow();
            const QRect place = field->node()->mapRectToScene(field->node()->boundingRect()).toRect();
            // The field is far taller than the window, so its place is cut to what the window
            // shows.
            const QImage shown = window.copy(place & window.rect());
            QImage empty = shown;
            empty.fill(shown.pixel(0, 0));
            return shown != empty;
        };
        field->focus();
        field->setTextColor(Qt::white);
        Hand::type(QString("a line of the log\n").repeated(count), false);
        tap(confirm);
        settle();
        // The page's end has moved by a thousand lines, so it is asked for after the layout has
        // settled.
        view()->setOffset(view()->furthest());
        QVERIFY(isSeen());
        // This map is a private part of Qt that holds the nodes drawn for the text. With 1000
        // lines in the field it must stay below 100.
        QVERIFY2(QQuickTextEditPrivate::get(lines)->textNodeMap.size() < few,
                 "Only visible lines may be drawn, as each one takes memory");
        // Keeps the first 100 characters, which at 18 a line are five lines and a bit. They were
        // far outside the window and so have to be drawn now.
        lines->remove(few, lines->length());
        QVERIFY2(isSeen(), "The remaining lines must be visible");
    }

    void dragSelectsOrScrolls_data()
    {
        QTest::addColumn<QPointF>("by");
        QTest::addColumn<bool>("edited");
        QTest::addColumn<QString>("selected");
        QTest::addColumn<bool>("scrolled");
        // Mostly sideways in an edited field: selects from behind the text back to its beginning,
        // and the page stays.
        QTest::newRow("sideways") << QPointF(-600, 20) << true << "abc" << false;
        // Mostly downwards: scrolls the page even though the field is edited, and selects nothing.
        QTest::newRow("down") << QPointF(-50, 300) << true << "" << true;
        // In a field that isn't edited, a sideways drag neither selects nor starts editing.
        QTest::newRow("not edited") << QPointF(-600, 0) << false << "" << false;
    }

    void dragSelectsOrScrolls()
    {
        QFETCH(QPointF, by);
        QFETCH(bool, edited);
        QFETCH(QString, selected);
        QFETCH(bool, scrolled);
        InputField *line = field("line");
        if (edited)
            line->focus();
        const QPointF from = placeOf(line).center();
        Hand finger(0);
        finger.press(from);
        finger.move(from + by / 2);
        finger.move(from + by);
        finger.release(from + by);
        QCOMPARE(line->focused(), edited);
        QCOMPARE(line->element()->property("selectedText").toString(), selected);
        // The cursor is expected at the end of "abc" just for the scrolling drag, which must not
        // move it. Selecting leaves it at the beginning, and so does a field that isn't edited.
        QCOMPARE(line->element()->property("cursorPosition").toInt() == 3, edited && selected.isEmpty());
        // Dragging down pulls the page towards its beginning, so the offset falls below the
        // furthest one that init() set.
        QCOMPARE(view()->offset().y() < view()->furthest().y(), scrolled);
    }
};

// The class with Q_OBJECT is declared in a source file, so moc's output has to be included below
// it.
QTEST_MAIN(tst_InputField)
#include "tst_InputField.moc"
