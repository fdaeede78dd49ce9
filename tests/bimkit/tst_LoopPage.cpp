/*
 * Checks lists that show many records with few widgets, which are filled anew as the list scrolls.
 * The records lie in a shared list that the tests change behind the page's back, so
 * UpdateCellContent() or scrolling has to pick up the changes. shown() reads what is really on the
 * screen, expected() computes it from the number of records, the height and the offset, and the
 * tests compare the two. A row is 70 high.
 */
#include "KitStage.h"
#include "planned/bimkit/pages/ui_loop_page_ui_item_lable.h"
#include "planned/bimkit/pages/ui_loop_page_ui_item_lable_mode.h"
#include "platform/input/ScrollView.h"
#include "platform/tree/Graphics.h"

using namespace ui_corvane;
using List = ui_loop_page_ui_item_lable_mode;

class tst_LoopPage : public QObject {
    Q_OBJECT

    static std::shared_ptr<QList<List::Data>> records(int count)
    {
        auto records = std::make_shared<QList<List::Data>>();
        for (int i = 0; i < count; ++i)
            *records << List::Data{QString::number(i), {}};
        return records;
    }

    // The visible rows as texts with their positions, for example "3@70".
    static QStringList shown(const List *list)
    {
        // The map sorts the rows by position, since reused widgets needn't be in that order in the
        // tree.
        QMap<double, QString> rows;
        for (const ui_item_lable *row : list->node()->componentsBelow<ui_item_lable>()) {
            const double place = row->node()->mapToItem(list->node(), QPointF()).y();
            // Widgets may be hidden or lie outside the list. A row at -70 is just out of sight,
            // and the half unit allows for rounding.
            if (row->isVisible() && place > -69.5 && place < list->node()->height())
                rows[place] = QString("%1@%2").arg(row->ui_Headtext()).arg(std::round(place));
        }
        return rows.values();
    }
    static QStringList expected(int count, double height, double offset)
    {
        QStringList rows;
        for (int i = 0; i < count; ++i) {
            // With a height of 700 and an offset of 139, the first row is record 1 at 70 - 139 =
            // -69 and the last is record 11 at 631.
            if (const double place = i * 70 - offset; place > -69.5 && place < height)
                rows << QString("%1@%2").arg(i).arg(std::round(place));
        }
        return rows;
    }

private slots:
    void initTestCase() { KitStage::open(); }
    void cleanupTestCase() { Stage::close(); }

    void showsEveryRecordWithAScreenfulOfRows_data()
    {
        QTest::addColumn<int>("count");
        QTest::addColumn<int>("rows");
        // Ten rows fill the 700 exactly. Once the list scrolls, up to eleven can be visible in
        // part, and there are twelve widgets however many records follow.
        QTest::newRow("fits") << 10 << 10;
        QTest::newRow("one more") << 11 << 12;
        QTest::newRow("many") << 10000 << 12;
    }
    void showsEveryRecordWithAScreenfulOfRows()
    {
        QFETCH(int, count);
        QFETCH(int, rows);
        const KitStage stage;
        auto *list = stage.page<List>(700);
        list->AddChild(ui_item_lable::STYLE::Left_Right, records(count));
        pass(0.3);
        QCOMPARE(list->node()->componentsBelow<ui_item_lable>().size(), rows);
        const double end = std::max(0.0, count * 70.0 - 700);
        // Besides places within the list, these are 150 before its start, 200 beyond its end and a
        // jump back. For 10000 records, the end is 700000 - 700 = 699300.
        for (const double offset : {0.0, -150.0, 69.0, 70.0, 139.0, end / 2, end - 1, end, end + 200, 0.0}) {
            list->Scroll()->setOffset({0, offset});
            // No time passes before this comparison, so the rows must be right as soon as the
            // offset is set.
            QCOMPARE(shown(list), expected(count, 700, offset));
        }
    }

    void aSelectorBelongsToItsRecord()
    {
        const KitStage stage;
        auto *list = stage.page<List>(700);
        const auto data = records(100);
        list->AddChild(ui_item_lable::STYLE::Left_Right, data);
        pass(0.4);
        // Looks the row up anew by its text, because after scrolling the same widget may show
        // another record.
        const auto row = [&](int record) -> ui_item_lable * {
            for (ui_item_lable *row : list->node()->componentsBelow<ui_item_lable>()) {
                if (row->isVisible() && row->ui_Headtext() == QString::number(record))
                    return row;
            }
            return nullptr;
        };
        for (const int record : {1, 2}) {
            tap(row(record)->node());
            pass(0.4);
            QVERIFY(row(record)->select());
        }
        // After moving by one row, the selector of record 2 must still write to record 2. The
        // choice also closes it, while that of record 1 stays open.
        list->Scroll()->setOffset({0, 70});
        pass(0.1);
        tap(row(2)->select()->node()->child("Container")->child("EyeOff"));
        pass(0.4);
        for (int record = 0; record < 100; ++record)
            QCOMPARE(data->at(record).Select, record == 2 ? List::SELECT::EyeOff : List::SELECT::EyeOn);
        QVERIFY(!row(2)->select() && row(1)->select());

        list->Scroll()->setOffset({0, 3000});
        // Record 45 lies at 45 * 70 - 3000 = 150. Its widget may have shown an open selector for
        // another record before.
        QVERIFY(!row(45)->select());
        list->Scroll()->setOffset({0, 0});
        QVERIFY(row(1)->select() && !row(2)->select() && !row(3)->select());

        (*data)[1].Select = List::SELECT::Xray;
        // The list doesn't notice a change in a record by itself.
        list->UpdateCellContent();
        QCOMPARE(row(1)->select()->Select(), List::SELECT::Xray);
    }

    void theSelectedRowIsMarked_data()
    {
        QTest::addColumn<bool>("later");
        QTest::newRow("before the list is shown") << false;
        QTest::newRow("afterwards") << true;
    }
    void theSelectedRowIsMarked()
    {
        QFETCH(bool, later);
        const KitStage stage;
        auto *list = stage.page<ui_loop_page_ui_item_lable>(700);
        const auto texts = std::make_shared<QList<ui_loop_page_ui_item_lable::Data>>(30);
        if (later)
            list->AddChild(ui_item_lable::STYLE::Left, texts);
        // Marking must work for rows that exist already as well as for those that are created
        // later.
        list->Enable_SelectMode(2, "red");
        if (!later)
            list->AddChild(ui_item_lable::STYLE::Left, texts);
        QStringList marked;
        for (const ui_item_lable *row : list->node()->componentsBelow<ui_item_lable>()) {
            if (Graphics::color(row->node()) == QColor("red"))
                marked << row->ui_id;
        }
        // The id consists of the page's id, which KitStage sets, and the index of the cell.
        QCOMPARE(marked, QStringList("page_cell2"));
    }

    void showsChangesOfItsRecords()
    {
        const KitStage stage;
        auto *list = stage.page<List>(700);
        const auto data = records(30);
        list->AddChild(ui_item_lable::STYLE::Left_Right, data);
        pass(0.3);
        list->Scroll()->setOffset({0, 1400});
        // The list isn't told that records are gone, so it still shows rows for them when the tap
        // arrives.
        data->resize(5);
        tap(list->node()); // taps a row whose record was removed
        pass(0.4);
        list->UpdateCellContent();
        pass(0.1);
        // Five rows need only 350 of the 700, so the list returns to its start.
        QCOMPARE(shown(list), expected(5, 700, 0));

        *data = *records(30);
        list->UpdateCellContent();
        // This is the end for 30 records: 30 * 70 - 700 = 1400.
        list->Scroll()->setOffset({0, 1400});
        QCOMPARE(shown(list), expected(30, 700, 1400));
        data->resize(22);
        // Without an update, scrolling itself must notice that 22 records end at 22 * 70 - 700 =
        // 840. The step of the clock brings the list back there.
        list->Scroll()->setOffset({0, 1390});
        Clock::step();
        QCOMPARE(shown(list), expected(22, 700, 840));
    }

    void addingTheSameListAgainChangesNothing()
    {
        const KitStage stage;
        auto *list = stage.page<List>(700);
        const auto data = records(20);
        list->AddChild(ui_item_lable::STYLE::Left, data);
        list->AddChild(ui_item_lable::STYLE::Left, data);
        // The page must not append the shared list to itself, which would give 40 records.
        QCOMPARE(data->size(), 20);
        QCOMPARE(shown(list), expected(20, 700, 0));
    }
};

QTEST_MAIN(tst_LoopPage)
#include "tst_LoopPage.moc"
