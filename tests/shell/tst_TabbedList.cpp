/*
 * Checks when a list page reads its rows again: after a return from another view, after a change
 * of region and after the choice of another period. openHome() builds a page with two tabs, whose
 * Read function hands out the members row and rows and counts its calls. A test therefore changes
 * these members first and then looks at what the page shows. The members outlive each test, so a
 * test that changes them sets them back after closeHome().
 */
#include "Seen.h"
#include "platform/tree/Templates.h"
#include "shell/ShellTypes.h"
#include "shell/listpages/ListPage.h"
#include "shell/listpages/TabbedList.h"
#include "ui/widgets/bars/UISwitchItem.h"

#include <QtTest>

class tst_TabbedList : public QObject {
    Q_OBJECT

    struct Page : ListPage<UIpageLoopMS> {
        explicit Page(tst_TabbedList *test) : test(test) {}
        NoData::Tables Tables() const override { return {}; }
        FilterButton::Arguments Filter() override { return {.Key = "filter", .Filter = &test->filter}; }
        // Takes the text from the test at each call, so a changed row shows up as soon as the page
        // reads again.
        Items Read(int, int, int &total) override
        {
            total = 1;
            return {TabbedList::Row(test->row, {}, {}, {})};
        }
        tst_TabbedList *test;
    };

    Node *root = nullptr;
    FilterData filter{{"name LIKE ?"}};
    int reads = 0;
    int rows = 1;
    QString row = "pump";
    PickedPeriod period;

    void openRoot()
    {
        root = Templates::load("_tessaroui/PageRoot");
        root->setParentNode(Stage::root());
        PageBase::FocusOn(RegionEnum_all::盤點);
    }
    void openHome()
    {
        openRoot();
        PageBase::Target().StatusGroup->AddTitle("counts");
        TabbedList::Show({{.Keys = {"待盤點", "已盤點"},
                           .Filter = {.Key = "filter", .Filter = &filter},
                           .Period = {.Period = &period},
                           .Read = [this](bool, int, int, int &total) {
                               ++reads;
                               // The total is independent of the single row that is returned. With
                               // 13 the page offers a second page, although no more than one row
                               // is ever handed over.
                               total = rows;
                               return TabbedList::Rows{TabbedList::Row(row, {}, {}, {})};
                           }}});
    }
    void closeHome()
    {
        root->destroyNow();
        PageBase::Reset();
    }

private slots:
    void initTestCase()
    {
        registerShellTypes();
        Clock::stepByHand(true);
        Stage::open();
    }
    void cleanupTestCase() { Stage::close(); }

    // A tab is tapped in the last frame before the home scene is reloaded. The closed page doesn't read its
    // list any more.
    void aTapWhileTheHomeIsLoadedAnew()
    {
        openHome();
        pass(0.5);
        // Forgets the reading at the opening, so that only one caused by the tap would be counted.
        reads = 0;
        tap(root->componentsBelow<UISwitchItem>().last()->node());
        // No frame passes between the tap and the closing, so the change of tab is still pending
        // when the page goes.
        closeHome();
        pass(0.5);
        QCOMPARE(reads, 0);
        openHome();
        pass(0.5);
        // Exactly one reading belongs to the new page. A second one would mean that the old tap
        // had come through late.
        QCOMPARE(reads, 1);
        closeHome();
    }

    // Lists show changes by others that arrived while another view or region was open.
    void listIsReadAgainWhenTheUserReturns_data()
    {
        QTest::addColumn<bool>("hasTabs");
        QTest::newRow("two tabs") << true;
        QTest::newRow("one list") << false;
    }
    void listIsReadAgainWhenTheUserReturns()
    {
        QFETCH(bool, hasTabs);
        hasTabs ? openHome() : openRoot();
        if (!hasTabs)
            root->add(new Page(this));
        pass(0.5);
        QVERIFY(seen("pump"));
        // Covers the list with another view. The row changes meanwhile, so the new text can only
        // appear if MoveBack() leads to another reading.
        PageBase::MoveNext("a pump");
        PageBase::FillNullItem();
        pass(0.5);
        row = "lift";
        PageBase::MoveBack();
        pass(0.7);
        QVERIFY(seen("lift") && !seen("pump"));
        PageBase::FocusOn(RegionEnum_all::修繕);
        // Changed while the other region has the focus, so the return to the first region has to
        // read the list as well.
        row = "boiler";
        PageBase::FocusOn(RegionEnum_all::盤點);
        pass(0.5);
        QVERIFY(seen("boiler"));
        closeHome();
        row = "pump";
    }

    void anotherPeriodBeginsWithTheFirstPage()
    {
        // A page shows 12 rows, so 13 are just enough for a second page with a single row.
        rows = 13;
        openHome();
        pass(0.5);
        // Each round first turns to the second page and then picks a half year, which must lead
        // back to rows 1 to 12. The second round starts from the period that the first one picked.
        for (const auto &[months, name] : {std::pair("1月  2月  3月  4月  5月  6月", "上半年"),
                                           {"7月  8月  9月  10月  11月  12月", "下半年"}}) {
            tap(root->componentsBelow<InfoCtrl>().first()->node()->child("Right"));
            pass(0.5);
            QVERIFY(seen("第 13 – 13 筆，共 13 筆"));
            // The button shows the current period, so its text is asked for anew in each round.
            tapText(period.Text("[[執行月份]]"));
            pass(0.5);
            tapText("半年");
            pass(0.5);
            tapText(months);
            pass(0.5);
            QVERIFY(seen("第 1 – 12 筆，共 13 筆"));
            QVERIFY(seen(QString("%1 (%2)").arg(name).arg(DateTime::now().year())));
        }
        closeHome();
        rows = 1;
    }
};

QTEST_MAIN(tst_TabbedList)
#include "tst_TabbedList.moc"
