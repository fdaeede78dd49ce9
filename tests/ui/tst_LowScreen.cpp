/*
 * Opens each picker, dialog and panel with enlarged texts and checks that outOfReach() finds
 * nothing, before and after the phone is turned. Every data row carries a function that opens one
 * of them, and the test treats the last child of the stage's root as the result. The scales are
 * set once in initTestCase() and hold for all tests.
 */
#include "InReach.h"
#include "core/texts/Translator.h"
#include "planned/ui/MonthPicker.h"
#include "ui/UiTypes.h"
#include "ui/pickers/UIPicker.h"
#include "ui/pickers/dates/DayPicker.h"
#include "ui/pickers/dates/UIMonthPicker.h"
#include "ui/scaling/IOSDevices.h"
#include "ui/widgets/TessaroUIDialog.h"
#include "ui/widgets/UILoadingPanel.h"

#include <QtTest>

// Everything that opens above the pages can be used on a turned phone whose user has set larger texts.
class tst_LowScreen : public QObject {
    Q_OBJECT

    using Open = std::function<void()>;

    static Open periods(UIMonthPicker::ViewModeEnum kind)
    {
        // Returns a function instead of opening the picker, because the screen and language are
        // set only when the test runs. It outlives this call, so kind is captured by value.
        return [=] { UIMonthPicker::Load({.DateTimePicker = {.ViewMode = kind}}); };
    }

private slots:
    void initTestCase()
    {
        registerUiTypes();
        Clock::stepByHand(true);
        Stage::open();
        IOSDevices::SetTextScale(IOSDevices::_120);
        IOSDevices::SetPPIScale(IOSDevices::_145);
    }
    void cleanupTestCase() { Stage::close(); }

    void allButtonsAreInReach_data()
    {
        using Kind = UIMonthPicker::ViewModeEnum;
        // QFETCH finds the column by this name and needs the same type.
        QTest::addColumn<Open>("open");
        QTest::newRow("months") << periods(Kind::每月);
        QTest::newRow("quarters") << periods(Kind::每季);
        QTest::newRow("half years") << periods(Kind::半年);
        QTest::newRow("years") << periods(Kind::每年);
        QTest::newRow("day") << Open([] { DayPicker::Load(2026, 8, 31); });
        QTest::newRow("month") << Open([] { MonthPicker::Load(2026, MonthEnum::五月); });
        QTest::newRow("wheel") << Open([] { UIPicker::Open({"normal", "abnormal"}, 0, {}, true); });
        // 400 characters of text, which compete with the buttons for the height of the turned
        // screen.
        QTest::newRow("question") << Open(
            [] { TessaroUI::UIDialog::Load("Delete photo", QString("long text ").repeated(40)); });
        QTest::newRow("loading") << Open([] {
            UILoadingPanel::SetTextInfo("Signed in. The server is counting the records…");
            UILoadingPanel::AddListenerClosed([] {});
        });
    }

    // What is already open when the phone is turned must fit as well, in both directions.
    void allButtonsAreInReach()
    {
        QFETCH(Open, open);
        const QString upright = "720x1376@305", turned = "1440x626@305";
        // Each row runs twice: from upright to turned in Chinese, then from turned to upright in
        // English.
        for (const auto &[language, first, second] :
             {std::tuple("zhtw", upright, turned), std::tuple("en", turned, upright)}) {
            Translator::SetLang(language);
            Screen::describe(first);
            IOSDevices::Redraw();
            open();
            pass(0.5);
            // Taken before the turn, so the second check concerns the same node, which has to
            // adapt while it is open.
            Node *sheet = Stage::root()->children().last();
            QCOMPARE(outOfReach(sheet), QStringList());
            Screen::describe(second);
            IOSDevices::Redraw();
            pass(0.5);
            QCOMPARE(outOfReach(sheet), QStringList());
            // Must be gone before the next round, which again opens its sheet on this root.
            sheet->destroyNow();
            pass(0.1);
        }
    }

    void theCloseButtonLeavesTheProgressVisible()
    {
        Screen::describe("1440x626@305");
        IOSDevices::Redraw();
        UILoadingPanel::SetTextInfo("Signed in. The server is counting the records…");
        UILoadingPanel::AddListenerClosed([] {});
        pass(0.1);
        const Node *panel = Stage::root()->child("LoadingPanel");
        // Gives the part's rectangle in the panel's coordinates, so that edges of different parts
        // can be compared.
        const auto place = [=](const char *part) {
            const Node *node = panel->child(part);
            return node->mapRectToItem(panel, node->boundingRect());
        };
        QVERIFY(place("Status").bottom() <= place("Pipe").top());
        QVERIFY(place("Pipe").bottom() <= place("Close").top());
        UILoadingPanel::KillSelf();
        pass(0.1);
    }
};

QTEST_MAIN(tst_LowScreen)
#include "tst_LowScreen.moc"
