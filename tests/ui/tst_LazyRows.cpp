/*
 * Scrolls a page of 500 text rows that are created on demand and checks that the existing rows
 * tile the screen. init() builds the page, and the callback given to LazyRows::add records in rows
 * each node it makes. places() turns those nodes into rectangles on the page, which rowAt() and
 * verifyScreen() evaluate. The clock is stepped by hand, so a test has to let time pass between a
 * change and its check.
 */
#include "Finger.h"
#include "platform/tree/Tweens.h"
#include "ui/UiTypes.h"
#include "ui/widgets/display/TessaroUIText.h"
#include "ui/widgets/display/UISpace.h"
#include "ui/widgets/pages/LazyRows.h"

#include <QtTest>

using TessaroUI::UIPage, TessaroUI::UIText;

class tst_LazyRows : public QObject {
    Q_OBJECT

    static constexpr int count = 500;

    UIPage *page = nullptr;
    // A Ref becomes null when its node is destroyed, so entries of removed rows stay here and
    // places() skips them.
    std::map<int, Ref<Node>> rows; // all rows that were created, by index

    QMap<int, QRectF> places() const // positions of the existing rows on the page
    {
        QMap<int, QRectF> places;
        for (const auto &[row, node] : rows) {
            if (node)
                places[row] = node->mapRectToItem(page->node(), node->boundingRect());
        }
        return places;
    }
    int rowAt(double y) const
    {
        // The bottom edge is excluded so that a border belongs to one row: with rows at 0–40 and
        // 40–100, y = 40 gives the second. The result is -1 if no row is there.
        for (const auto &[row, place] : places().asKeyValueRange()) {
            if (place.top() <= y && y < place.bottom())
                return row;
        }
        return -1;
    }
    // Verifies that the rows cover the screen without gaps or overlaps, and that fewer than 100 of them
    // exist.
    void verifyScreen() const
    {
        const QMap<int, QRectF> places = this->places();
        QVERIFY(!places.isEmpty() && places.size() < 100);
        // The map is sorted by index, so each top is compared with the bottom of the row before.
        // The first row is compared with itself.
        double end = places.first().top();
        for (const QRectF &place : places) {
            QVERIFY(std::abs(place.top() - end) < 0.01);
            end = place.bottom();
        }
        // Only the first and the last row of the list may leave a part of the screen uncovered.
        QVERIFY(places.firstKey() == 0 || places.first().top() <= 0);
        QVERIFY(places.lastKey() == count - 1 || end >= page->node()->height());
    }
    void scrollTo(double offset) const
    {
        page->SR()->setOffset({0, offset});
        pass(0.1);
        verifyScreen();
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
        page = UIPage::Load();
        page->node()->setParentNode(Stage::root());
        page->AddChild(UISpace::Load());
        LazyRows::add(page, count, [this](int row) {
            // The lengths vary so that no row's height can be derived from another's: row 9
            // repeats the text 82 times, row 10 only 11 times.
            Node *node = UIText::Load({.Text = QString("漏水").repeated(1 + row * row % 90)})->node();
            rows[row] = node;
            return node;
        });
        page->AddChild(UISpace::Load());
        Clock::step();
        verifyScreen();
    }

    void cleanup()
    {
        page->node()->destroyNow();
        rows.clear();
    }

    void cleanupTestCase() { Stage::close(); }

    void bothEndsHaveTheSameMargin()
    {
        const double space = places()[0].top();
        QVERIFY(space > 0);
        // Moves on in steps until the last row exists; only then is furthest() read for the bottom
        // margin.
        for (double offset = 0; places().lastKey() < count - 1; offset += 900)
            scrollTo(offset);
        scrollTo(page->SR()->furthest().y());
        QCOMPARE(std::round(page->node()->height() - places()[count - 1].bottom()), std::round(space));
        scrollTo(0);
        QCOMPARE(places()[0].top(), space);
    }

    // After a jump, the heights of the rows above the screen aren't known yet. When they are dragged into
    // view, the row under the finger must not move.
    void staysUnderTheFingerAfterAJump()
    {
        scrollTo(page->SR()->furthest().y() / 2);
        for (int i = 0; i < 30; ++i) {
            // Looked up anew in each round, because every drag moves the content 900 further down.
            const int row = rowAt(700);
            const double before = places()[row].top();
            drag({500, 700}, {0, 900});
            QVERIFY(std::abs(places()[row].top() - before - 900) <= 1);
            verifyScreen();
        }
        page->SR()->scrollTo({}, {.seconds = 0.1});
        pass(0.3);
        QCOMPARE(page->SR()->offset(), QPointF());
        page->SR()->scrollTo(page->SR()->furthest(), {.seconds = 0.1});
        pass(0.3);
        QVERIFY(page->SR()->offset().y() <= page->SR()->furthest().y());
        verifyScreen();
    }

    void staysAtItsRowWhenTextsBreakAnew()
    {
        scrollTo(20'000);
        const int row = rowAt(0);
        // Narrows the page by 300 and then restores it. The heights of the rows above change both
        // times, yet the same row must stay at the top edge.
        for (const double width : {-300, 0}) {
            page->node()->setSizeDelta({width, 0});
            pass(0.1);
            verifyScreen();
            QCOMPARE(rowAt(0), row);
        }
    }

    void aDeletedRowLeavesNoGap()
    {
        const double top = places()[1].top();
        rows[1]->destroy();
        pass(0.1);
        QCOMPARE(places()[2].top(), top);
        // Scrolling away and back must not create the deleted row again.
        scrollTo(20'000);
        scrollTo(0);
        QCOMPARE(places()[2].top(), top);
        QVERIFY(!rows[1]);
    }

    void clearingThePageRemovesTheRows()
    {
        page->Clear();
        Clock::step();
        QVERIFY(places().isEmpty());
    }
};

QTEST_MAIN(tst_LazyRows)
#include "tst_LazyRows.moc"
