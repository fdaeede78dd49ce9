/*
 * Drives three pickers by taps: one for days, one for months and one for months, quarters, half
 * years or years. For each there is an open function that empties the shared list, loads the
 * picker with callbacks that write to this list, and lets enough time pass for it to fade in. The
 * tests then find cells and buttons by name below the stage's root, tap them and compare the list.
 * Only one picker of a kind can be open, so each test has to close its picker before it or the
 * next one opens another.
 */
#include "Finger.h"
#include "core/texts/Translator.h"
#include "planned/ui/MonthPicker.h"
#include "platform/tree/Graphics.h"
#include "ui/UiTypes.h"
#include "ui/pickers/dates/DayPicker.h"
#include "ui/pickers/dates/UIMonthPicker.h"

#include <QtTest>

using Data = UIMonthPicker::DateTimePickerData;
using Kind = UIMonthPicker::ViewModeEnum;

class tst_DatePickers : public QObject {
    Q_OBJECT

    QStringList told;

    // The layouts differ: the parts are below "Plate" if there is one and below "Sheet" otherwise.
    // A name is looked up among the controls first and then beside them, so callers needn't know
    // where a part is. The picker itself has to be open, since its node is used without a check.
    static Node *part(const QString &picker, const QString &name)
    {
        const Node *shown = Stage::root()->child(picker), *calendar = shown->child("Plate");
        const Node *parts = calendar ? calendar : shown->child("Sheet");
        Node *control = parts->child("Controls")->child(name);
        return control ? control : parts->child(name);
    }

    void openDays(int year, int month, int day, const std::optional<DayPicker::Days> &marked = {})
    {
        told.clear();
        DayPicker::Load(
            year, month, day,
            [this](int year, int month, int day) { told << QDate(year, month, day).toString(Qt::ISODate); },
            marked);
        pass(0.2);
    }
    static QList<Node *> dayCells() { return part("DayPicker", "Cells")->children(); }
    static Node *dayCell(const QString &day)
    {
        // Hidden cells are skipped, so a day is only found if the calendar shows it. The result is
        // null for a day that isn't shown.
        for (Node *cell : dayCells()) {
            if (cell->isVisible() && Graphics::text(cell->child("Text")) == day)
                return cell;
        }
        return nullptr;
    }

    // Both callbacks write to the same list with a different first word, so a test can see which
    // of them came first.
    void openMonths(int year, MonthEnum month, bool SupportCancelBTN = true)
    {
        told.clear();
        const auto tell = [this](const QString &what) {
            return [=, this](int year, MonthEnum month) {
                told << QString("%1 %2 %3").arg(what).arg(year).arg(int(month));
            };
        };
        MonthPicker::Load(year, month, tell("closed"), MonthPicker::Lexical::Lang::zhtw, SupportCancelBTN);
        // OnChanged isn't a parameter of Load, so it is set on the instance, which exists as soon
        // as Load returns.
        MonthPicker::Instance()->OnChanged = tell("changed");
        pass(0.2);
    }
    // The name has to be one of the shown texts, because the result of the search is dereferenced
    // without a check.
    static const Node *month(const QString &name)
    {
        const auto &cells = part("MonthPicker", "Cells")->children();
        return *std::ranges::find(cells, name,
                                  [](const Node *cell) { return Graphics::text(cell->child("Text")); });
    }
    // Collects the texts of the cells whose given part is active, such as "Circle" for the chosen
    // month or "Mark" for the present one.
    static QStringList monthsWith(const QString &mark)
    {
        QStringList names;
        for (const Node *cell : part("MonthPicker", "Cells")->children()) {
            if (cell->child(mark)->active())
                names << Graphics::text(cell->child("Text"));
        }
        return names;
    }

    void openPeriods(const Data &data, bool monthsOnly = false, bool fixed = false)
    {
        told.clear();
        const auto chosen = [this](const Data &data) {
            // The order follows the values of ViewMode: 0 is a month, 1 a quarter, 2 a year and 3
            // a half year. A year has no number within it, so 0 is told instead. The third quarter
            // of 2023 would become "1: 2023 3".
            const std::pair<int, int> choices[] = {{data.Data0.YYYY, data.Data0.MM},
                                                   {data.Data1.YYYY, data.Data1.Num},
                                                   {data.Data2.YYYY, 0},
                                                   {data.Data3.YYYY, data.Data3.Num}};
            const auto [year, number] = choices[int(data.ViewMode)];
            told << QString("%1: %2 %3").arg(int(data.ViewMode)).arg(year).arg(number);
        };
        UIMonthPicker::Load({data, chosen, monthsOnly, fixed});
        pass(0.3);
    }
    static QString title() { return Graphics::text(part("MonthPicker", "Title")); }
    static Node *period(int index) { return part("MonthPicker", "Cells")->children()[index]; }
    static QString periodText(int index) { return Graphics::text(period(index)->child("Text")); }

private slots:
    void initTestCase()
    {
        registerUiTypes();
        Clock::stepByHand(true);
        Stage::open();
    }

    void cleanupTestCase() { Stage::close(); }

    void choosesADay()
    {
        openDays(2024, 9, 10, DayPicker::Days{{2024, 9, 3}});
        DayPicker::Load(2020, 1, 1); // ignored, because a picker is already open
        // 1 September 2024 was a Sunday, so it has index 6 in a week that begins on Monday.
        QCOMPARE(dayCells().indexOf(dayCell("1")), 6);
        // The mark belongs to the days that were passed in, the circle to the chosen day.
        QVERIFY(dayCell("3")->child("Mark")->active() && !dayCell("10")->child("Mark")->active());
        QVERIFY(dayCell("10")->child("Circle")->active());
        tap(dayCell("30"));
        pass(0.2);
        QCOMPARE(told, QStringList("2024-09-30"));
        QVERIFY(!Stage::root()->child("DayPicker"));
    }

    void aCancelKeepsTheDay()
    {
        // There is no 30 February, so no picker opens at all.
        openDays(2024, 2, 30);
        QVERIFY(!Stage::root()->child("DayPicker"));
        openDays(2024, 1, 31);
        tap(part("DayPicker", "Right"));
        tap(part("DayPicker", "Right"));
        QCOMPARE(Graphics::text(part("DayPicker", "Shown")), "2024/03");
        // March has a 31st too, but the circle belongs to the full date of 31 January and not to
        // the number.
        QVERIFY(!dayCell("31")->child("Circle")->active());
        // A tap on the head leads back to the month of the chosen day.
        tap(part("DayPicker", "Head"));
        QVERIFY(dayCell("31")->child("Circle")->active());
        tap(part("DayPicker", "Cancel"));
        pass(0.2);
        // Cancelling this picker tells the day it was opened with, whereas a cancelled month
        // picker tells nothing.
        QCOMPARE(told, QStringList("2024-01-31"));
    }

    void arrowsAreHiddenAtTheEndsOfTheCalendar()
    {
        // The first month of year 1 and the last of year 9999 are the limits. Each hides only the
        // arrow that would lead beyond it.
        openDays(1, 1, 1);
        QVERIFY(!part("DayPicker", "Left")->active() && part("DayPicker", "Right")->active());
        tap(part("DayPicker", "Cancel"));
        pass(0.2);
        openDays(9999, 12, 31);
        QVERIFY(part("DayPicker", "Left")->active() && !part("DayPicker", "Right")->active());
        tap(part("DayPicker", "Cancel"));
        pass(0.2);
    }

    void choosesAMonthOfAnotherYear()
    {
        openMonths(2021, MonthEnum::五月);
        // This call has no effect, since the first picker is still open: the head goes on to show
        // 2021/05.
        MonthPicker::Load(2000, MonthEnum::一月);
        QCOMPARE(Graphics::text(part("MonthPicker", "Head")), "2021/05");
        QCOMPARE(monthsWith("Circle"), QStringList("五"));
        tap(part("MonthPicker", "Left"));
        QCOMPARE(Graphics::text(part("MonthPicker", "Shown")), "2020");
        // May is only circled in the year it was chosen for, so 2020 shows no circle.
        QCOMPARE(monthsWith("Circle"), QStringList());
        tap(month("三"));
        // The change is told at once, the closing only after the picker has faded out.
        QCOMPARE(told, QStringList("changed 2020 3"));
        tap(month("四")); // ignored while the picker fades out
        pass(0.2);
        QCOMPARE(told, QStringList({"changed 2020 3", "closed 2020 3"}));
        QVERIFY(!MonthPicker::Instance());
    }

    void aCancelledMonthTellsNothing()
    {
        openMonths(1, MonthEnum::十二月, false);
        QVERIFY(!part("MonthPicker", "Left")->active()); // there is no year 0
        // The picker was opened without support for cancelling, so this tap leaves it open and it
        // has to be destroyed by code.
        tap(part("MonthPicker", "Cancel"));
        QVERIFY(MonthPicker::Instance());
        MonthPicker::Instance()->DestroySelf();
        // Lets the destroyed picker go before the next one is opened.
        Clock::step();
        openMonths(1, MonthEnum::十二月);
        tap(part("MonthPicker", "Cancel"));
        // The instance is already gone here, before any time has passed for the fade.
        QVERIFY(!MonthPicker::Instance());
        pass(0.2);
        QCOMPARE(told, QStringList());
    }

    void marksThePresentMonth()
    {
        // This month value stands for today's month, and the year 0 beside it isn't used: the head
        // shows the present year.
        openMonths(0, MonthEnum::現在月分);
        QCOMPARE(Graphics::text(part("MonthPicker", "Head")), QDate::currentDate().toString("yyyy/MM"));
        QCOMPARE(monthsWith("Mark").size(), 1);
        QCOMPARE(monthsWith("Mark"), monthsWith("Circle"));
        // The mark belongs to the present month of the present year, so the next year has none.
        tap(part("MonthPicker", "Right"));
        QCOMPARE(monthsWith("Mark"), QStringList());
        tap(part("MonthPicker", "Cancel"));
    }

    void choosesAMonth()
    {
        const Data data{.Data0 = {.MM = 5, .YYYY = 2021, .Min = 2019, .Max = 2022}};
        openPeriods(data);
        // A second picker is refused with null while the first is open.
        QVERIFY(!UIMonthPicker::Load({}));
        QCOMPARE(title(), "2021");
        tap(part("MonthPicker", "Right"));
        QVERIFY(!part("MonthPicker", "Right")->active());
        // The first tap on the right arrow went from 2021 to 2022, the last year allowed. Three
        // steps back end at 2019, the first one.
        for (int i = 0; i < 3; ++i)
            tap(part("MonthPicker", "Left"));
        QCOMPARE(title(), "2019");
        QVERIFY(!part("MonthPicker", "Left")->active());
        tap(period(4)); // May 2019; the picker was opened with May 2021
        QCOMPARE(told, QStringList("0: 2019 5"));
        // The caller's data hasn't been changed by the choice, so the picker opens in 2021 again.
        openPeriods(data);
        tap(period(4));
        QCOMPARE(told, QStringList("0: 2021 5"));
        openPeriods(data);
        tap(part("MonthPicker", "Close"));
        // Closing tells nothing and removes the picker without any time having to pass.
        QVERIFY(told.isEmpty() && !Stage::root()->child("MonthPicker"));
    }

    void offersOtherPeriods()
    {
        // Each kind of period has its own year: the half years start from 2020 and the years from
        // 2021. The texts below therefore show which entry was used.
        Data data{.Data2 = {.YYYY = 2021}, .Data3 = {.Num = 2, .YYYY = 2020}, .ViewMode = Kind::半年};
        openPeriods(data);
        QCOMPARE(periodText(1), "7月  8月  9月  10月  11月  12月");
        tap(period(0));
        QCOMPARE(told, QStringList("3: 2020 1"));
        // The language is set before the picker is loaded and put back afterwards, because it is
        // shared with the other tests.
        Translator::SetLang("en");
        openPeriods(data);
        QCOMPARE(periodText(1), "Jul  Aug  Sep  Oct  Nov  Dec");
        tap(part("MonthPicker", "Close"));
        Translator::SetLang("zhtw");
        data.ViewMode = Kind::每年;
        openPeriods(data);
        // A page holds twelve years, and the one with 2021 runs from 2017 to 2028. The next runs
        // from 2029 to 2040, so its last cell, index 11, is 2040.
        QCOMPARE(title(), "2017-2028");
        tap(part("MonthPicker", "Right"));
        QCOMPARE(title(), "2029-2040");
        tap(period(11));
        QCOMPARE(told, QStringList("2: 2040 0"));
        // Only the quarter is filled in. After the change of tab, the title takes its year, 2023,
        // from there.
        openPeriods({.Data1 = {.Num = 3, .YYYY = 2023}});
        const Node *kinds = part("MonthPicker", "Kinds")->children().first();
        tap(kinds->children()[2]); // the tab for quarters, after the track and the tab for months
        Clock::step();
        QCOMPARE(title(), "2023");
        tap(period(3));
        QCOMPARE(told, QStringList("1: 2023 4"));
        // With months only, the row of kinds holds just the track and one tab. The empty data
        // leads to the present year, and the fixed year hides both arrows.
        openPeriods({}, true, true);
        QCOMPARE(part("MonthPicker", "Kinds")->children().first()->children().size(), 2);
        QCOMPARE(title(), QString::number(QDate::currentDate().year()));
        QVERIFY(!part("MonthPicker", "Left")->active() && !part("MonthPicker", "Right")->active());
        tap(part("MonthPicker", "Close"));
    }
};

QTEST_MAIN(tst_DatePickers)
#include "tst_DatePickers.moc"
