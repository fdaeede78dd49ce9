/*
 * Opens a small form above a page and operates it by its visible texts, the keyboard and the back
 * key. The form writes straight into an Order of the test class, so the tests read the entered
 * values and the number of saves from there. init() builds the page and opens the form for each
 * test, and pass() lets time go by after steps that open or close something.
 */
#include "Seen.h"
#include "platform/tree/Living.h"
#include "shell/ShellTypes.h"
#include "shell/forms/Form.h"
#include "shell/pages/PageBase.h"
#include "ui/widgets/TessaroUIDialog.h"

#include <QQuickWindow>
#include <qpa/qwindowsysteminterface.h>

namespace {

// pieces is the text as entered, not a number. The day is fixed because the tests look for it on
// the screen.
struct Order {
    QString title, remark, pieces;
    DateTime day = DateTime(2024, 9, 10);
    int saved = 0;
};

// Keeps a reference to the order, which has to live longer than the form.
class OrderForm : public Form {
public:
    explicit OrderForm(Order &order, bool ButtonWaits = false)
        : Form({.Title = "form", .ButtonWaits = ButtonWaits}), m_order(order)
    {}

private:
    void fill(SubPage &page) override
    {
        // The optional remark comes first, so focusing the first field isn't enough: the form has
        // to find the first one that is missing. For pieces, toInt() gives 0 for blank or
        // unreadable text, which counts as missing just like a number below 1.
        page.rows({text("remark", m_order.remark), text("title", m_order.title, {.Required = true}),
                   text("pieces", m_order.pieces,
                        {.Required = true, .Missing = [this] { return m_order.pieces.toInt() < 1; }}),
                   day("day", m_order.day)});
    }
    // Only counts and doesn't close the form, so a test can go on using it.
    void save() override { ++m_order.saved; }

    Order &m_order;
};

} // namespace

// A form above a page, tested through its user interface.
class tst_Form : public QObject {
    Q_OBJECT

    Node *root = nullptr;
    Order order;

    // Starts from the label as it's shown for a required field, and looks for the input field
    // below the same parent.
    static InputField *required(const QString &label)
    {
        return seen(ChoiceRow::label(label, true))->parentNode()->componentBelow<InputField>();
    }

private slots:
    void initTestCase()
    {
        registerShellTypes();
        Clock::stepByHand(true);
        Stage::open();
    }
    void init()
    {
        root = Templates::load("_tessaroui/PageRoot");
        root->setParentNode(Stage::root());
        // Target() refers to the focused region, so the focus has to be set before the page is
        // added.
        PageBase::FocusOn(RegionEnum_all::修繕);
        PageBase::Target().PageGroup->AddChild(TessaroUI::UIPage::Load());
        // Has to happen before the form is opened, as its fields are filled from this order.
        order = {};
        Form::open<OrderForm>(order);
        pass(0.5);
    }
    void cleanup()
    {
        PageBase::Reset();
        root->destroyNow();
    }
    void cleanupTestCase() { Stage::close(); }

    void confirmingFocusesTheFirstMissingField()
    {
        for (const auto &[label, answer] : {std::pair("title", "pump"), {"pieces", "2"}}) {
            // A single space must be treated like an empty field. In the first round pieces is
            // missing too, but the focus has to go to title.
            for (const QString blank : {"", " "}) {
                required(label)->setText(blank);
                tapText("確認");
                QCOMPARE(order.saved, 0);
                QVERIFY(required(label)->focused());
            }
            required(label)->setText(answer);
        }
        QCOMPARE(order.title + order.pieces, "pump2");
        tapText("確認");
        QCOMPARE(order.saved, 1);
    }

    void aWaitingButtonNeedsOneTapAfterTheLastWord()
    {
        // Closes the form from init(), because this test needs one with ButtonWaits. The pieces
        // are filled in beforehand, so only the title is missing.
        PageBase::MoveBack();
        pass(0.5);
        order.pieces = "2";
        Form::open<OrderForm>(order, true);
        pass(0.5);
        required("title")->focus();
        // The word is still being composed when the button is tapped. This one tap has to take
        // over the word, enable the button and save.
        Hand::type("pump", true);
        tapText("確認");
        QCOMPARE(order.saved, 1);
        QCOMPARE(order.title, "pump");
    }

    void aDayIsPicked()
    {
        tapText("2024-09-10");
        pass(0.5);
        tapText("12");
        pass(0.5);
        QVERIFY(seen("2024-09-12") && order.day == DateTime(2024, 9, 12));
        tapText("2024-09-12");
        pass(0.5);
        // The calendar outlives its form here. Picking the 20th in it must not change the order
        // any more, so the day stays the 12th.
        PageBase::MoveBack(); // closes the form, but not the calendar
        pass(0.5);
        tapText("20");
        pass(0.5);
        QVERIFY(order.day == DateTime(2024, 9, 12));
    }

    void theBackKeyAsksLikeTheArrow()
    {
        const auto pressBack = [] {
            // A key press consists of both events. They're delivered synchronously, so the app has
            // handled them before time passes.
            for (const QEvent::Type type : {QEvent::KeyPress, QEvent::KeyRelease})
                QWindowSystemInterface::handleKeyEvent<QWindowSystemInterface::SynchronousDelivery>(
                    Stage::window(), type, Qt::Key_Back, Qt::NoModifier);
            pass(1);
        };
        const auto questions = [] { return Living::all<TessaroUI::UIDialog>().size(); };
        required("title")->focus();
        QVERIFY(Hand::type("pump", true));
        pressBack();
        QCOMPARE(order.title, "pump"); // although the word was still being composed
        QCOMPARE(questions(), 1);
        pressBack();
        // Pressing again while the question is open neither adds a second question nor closes the
        // form.
        QCOMPARE(questions(), 1);
        QCOMPARE(PageBase::Target().StatusGroup->Depth(), 1);
        tapText("確定");
        pass(0.5);
        QVERIFY(PageBase::Target().StatusGroup->IsRoot());
        // Only the page is left, so there's no input to ask about.
        pressBack();
        QCOMPARE(questions(), 0);
    }

    // As when the window is closed while the arrow's question is open.
    void theLastQuestionCounts()
    {
        QString done;
        // way is captured by value because the callbacks run after this function has returned,
        // when the reference would be invalid.
        const auto leave = [&](const QString &way) {
            OpenForms::leave([&done, way] { done += way + " left"; },
                             [&done, way] { done += way + " stayed,"; });
            pass(1);
            QCOMPARE(Living::all<TessaroUI::UIDialog>().size(), 1);
        };
        required("title")->setText("pump");
        leave("menu");
        // The second question takes the place of the first, which is answered as if the user had
        // stayed. Hence "menu stayed," comes before 確定 is tapped, and only the window's callback
        // leaves.
        leave("window");
        tapText("確定");
        QCOMPARE(done, "menu stayed,window left");
        pass(0.5);
        leave("menu");
        tapText("取消");
        QCOMPARE(done, "menu stayed,window leftmenu stayed,");
        pass(0.5);
    }
};

QTEST_MAIN(tst_Form)
#include "tst_Form.moc"
