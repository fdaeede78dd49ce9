/*
 * Checks the size of a list cell, the alignment of its rows and its reuse for another item. init()
 * gives each test an empty column, whose layout group sets the width and height of the cells, so
 * the measured height is the one that a cell asks for. add() puts a cell into this column, and
 * message() supplies a usual item that the tests vary. The cells go together with the column in
 * cleanup().
 */
#include "shell/lists/UIMSCell.h"

#include "Finger.h"
#include "platform/graphics/Label.h"
#include "platform/rect/VerticalLayoutGroup.h"
#include "platform/tree/Graphics.h"
#include "ui/UiTypes.h"
#include "ui/scaling/IOSDevices.h"

#include <QtTest>

class tst_UIMSCell : public QObject {
    Q_OBJECT

    Node *m_column = nullptr;

    UIMSCell *add(const UIMSCell::Metadata &item)
    {
        UIMSCell *cell = UIMSCell::Load(item, true);
        cell->node()->setParentNode(m_column);
        // The layout is done in a frame, so the cell has no valid size before this step.
        Clock::step();
        return cell;
    }

    static UIMSCell::Metadata message(const QString &title)
    {
        return {.Title = "3 小時前", .Texts = {{title}, {"4F 梯廳照明感應失靈"}}, .DotVisible = true};
    }

private slots:
    void initTestCase()
    {
        registerUiTypes();
        Clock::stepByHand(true);
        Stage::open();
    }

    void init()
    {
        m_column = Node::create("Column");
        m_column->setRectangle({0, 0}, {1, 1}, {0.5, 0.5}, {}, {});
        auto *column = m_column->add<VerticalLayoutGroup>();
        column->setControlWidth(true);
        column->setControlHeight(true);
        column->setExpandWidth(true);
        m_column->setParentNode(Stage::root());
    }
    void cleanup()
    {
        m_column->destroyNow();
        // The scale is global. Setting it back here also works when a failed comparison leaves the
        // test early.
        IOSDevices::SetPPIScale(IOSDevices::_100);
    }
    void cleanupTestCase() { Stage::close(); }

    void growsWithItsItem()
    {
        QCOMPARE(add(message("a"))->node()->height(), 375.0);
        UIMSCell::Metadata schedule = message("a");
        schedule.QuickViews = {{"待執行", Qt::red}, {"逾期", Qt::blue}};
        const UIMSCell *cell = add(schedule);
        // The line of tags adds 96 pixels and leaves the rows at their height of 120.
        QCOMPARE(cell->node()->height(), 375.0 + 96);
        for (const Node *row : cell->node()->child("Rows")->children())
            QCOMPARE(row->height(), 120.0);
        IOSDevices::SetPPIScale(IOSDevices::_145);
        // 375 × 1.45 = 543.75, and the fraction is cut off. The line of tags still adds 96 pixels
        // at this scale.
        QCOMPARE(add(message("a"))->node()->height(), 543.0);
        const Node *large = add(schedule)->node();
        QCOMPARE(large->height(), 543.0 + 96);
        const auto heightOfTags = [](const Node *cell) {
            return cell->child("QuickViews")->children()[0]->height();
        };
        // Compares a cell from before the change of scale with one from after it. The factor 1.4
        // leaves some room for rounding below 1.45.
        QVERIFY(heightOfTags(large) > heightOfTags(cell->node()) * 1.4);
    }

    void valuesStandInOneColumn()
    {
        UIMSCell::Metadata item = message("a");
        item.Texts = {{"System class", "消防設備"}, {"Vendor", "大安消防設備"}};
        UIMSCell *cell = add(item);
        // Returns the position that the values of both rows share, or -1 if the positions differ
        // or a text on the left is cut short. As -1 is neither above 0 nor above the earlier
        // position, both checks below fail then.
        const auto column = [&] {
            const auto &rows = cell->node()->child("Rows")->children();
            for (const Node *row : rows) {
                if (Graphics::label(row->child("Left"))->property("truncated").toBool())
                    return -1.0;
            }
            const double first = rows[0]->child("Right")->x();
            return rows[1]->child("Right")->x() == first ? first : -1;
        };
        const double before = column();
        QVERIFY(before > 0);
        // The longer text needs more room, so the values of both rows have to move to the right,
        // although only one row has changed.
        item.Texts[1].Left = "Maintained by this vendor";
        cell->UpdateData(std::make_shared<UIMSCell::Metadata>(item));
        Clock::step();
        QVERIFY(column() > before);
    }

    void keepsNothingOfTheItemBefore()
    {
        QStringList taps;
        UIMSCell::Metadata first = message("first");
        first.TitleColor = Qt::red;
        first.Texts = {{"類別", "消防"}, {"執行日期", "12/22"}};
        first.OnClick = [&] { taps << "first"; };
        UIMSCell *cell = add(first);
        // A copy of the first item with one row less and without the colour and the dot, so that
        // anything left over from the first would show.
        const auto second = std::make_shared<UIMSCell::Metadata>(first);
        second->Texts = {{"執行日期", "12/23"}};
        second->TitleColor = {};
        second->DotVisible = false;
        second->OnClick = [&] { taps << "second"; };
        QVERIFY(cell->node()->child("Head")->child("Dot")->active());
        cell->UpdateData(second);
        Clock::step();
        QVERIFY(!cell->node()->child("Head")->child("Dot")->active());
        QVERIFY(Graphics::color(cell->node()->child("Head")->child("Title")) != QColor(Qt::red));
        const auto &rows = cell->node()->child("Rows")->children();
        QCOMPARE(Graphics::text(rows[0]->child("Right")), "\t12/23");
        // The spare row stays in the tree and is only switched off.
        QVERIFY(!rows[1]->active());
        tap({500, 150});
        // Only the handler of the second item may run, as the update replaces the first one.
        QCOMPARE(taps, QStringList("second"));
        cell->SetVisible(false);
        // The same point as before, so the unchanged count shows that a hidden cell takes no taps.
        tap({500, 150});
        QCOMPARE(taps.size(), 1);
    }
};

QTEST_MAIN(tst_UIMSCell)
#include "tst_UIMSCell.moc"
