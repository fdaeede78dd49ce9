/*
 * Taps list rows, headers, nested parts and tag grids as a finger would, and checks their marks,
 * layout and callbacks. The clock is stepped by hand, so a widget is put on the page and the clock
 * is stepped before the widget is tapped or measured. Each test gets a fresh page from init().
 * Callbacks append words to one shared list, and comparing that list shows both what was called
 * and in which order.
 */
#include "Column.h"
#include "Finger.h"
#include "planned/ui/UIChecker.h"
#include "platform/device/Screen.h"
#include "platform/graphics/Label.h"
#include "platform/tree/Graphics.h"
#include "ui/UiTypes.h"
#include "ui/widgets/bars/UIStateLable.h"
#include "ui/widgets/selectors/UISelector2.h"
#include "ui/widgets/selectors/UISelector3.h"
#include "ui/widgets/selectors/UISelectorCells.h"

#include <QtTest>

using Item = UISelector2::Metadata;

class tst_Selectors : public QObject {
    Q_OBJECT

    Node *page = nullptr;
    // Filled by the callbacks in the order of their calls, and emptied by init() and wherever a
    // test starts a new comparison.
    QStringList told;

    // The clock step comes after the widget got its parent, so that it is laid out inside the
    // page. Tests that change a row later have to step again before they measure it.
    void add(const TessaroUI::UIBase *widget)
    {
        widget->node()->setParentNode(page);
        Clock::step();
    }

    // Takes one step down for each name, starting at the row's own node. Only the last name may be
    // missing, because a null node in the middle of the path would be used for the next step.
    static Node *find(const TessaroUI::UIBase *row, const QStringList &path)
    {
        Node *node = row->node();
        for (const QString &name : path)
            node = node->child(name);
        return node;
    }
    static Node *box(const TessaroUI::UIBase *row) { return find(row, {"Check"}); }

private slots:
    void initTestCase()
    {
        registerUiTypes();
        // The layout group controls the width of the grid, and the margin of 87 is what
        // tagsShareTheWidth() subtracts from the screen's width.
        Templates::provide("TagGrid", R"(
            import Caretaker
            Node { HorizontalLayoutGroup { controlWidth: true } Cat {} QuickViewGrid { margin: 87 } })");
        Clock::stepByHand(true);
        Stage::open();
    }

    void init()
    {
        told.clear();
        Screen::describe("1080x2436@458");
        page = openColumn();
    }

    // The rows that add() put on the page go with it, so none is left to catch the taps of the
    // next test.
    void cleanup() { page->destroyNow(); }
    void cleanupTestCase() { Stage::close(); }

    // Shows two data objects in the same row, one after the other, as a list does that recycles
    // its rows. Each object sets what the other leaves out, so a tag, state or callback that
    // survives the change shows up in the comparisons.
    void aReusedRowKeepsNothing()
    {
        // The inner lambdas copy the text, because they are called long after these helpers have
        // returned.
        const auto tells = [this](const QString &what) { return [this, what] { told << what; }; };
        const auto ticks = [this](const QString &who) {
            return [this, who](bool on) { told << who + (on ? " on" : " off"); };
        };
        const auto plain =
            std::make_shared<Item>(Item{.Text0 = {true, true, "3021"},
                                        .QuickViews = {{"a", "red"}, {"b", "red"}, {"c", "red"}},
                                        .OnValueChanged = ticks("plain"),
                                        .IsOn = true});
        const auto partly = std::make_shared<Item>(
            Item{.Text0 = {.Text = "3022"},
                 .QuickViews = {{"d", "red"}},
                 .OnValueChanged = ticks("partly"),
                 .OnClick_DetailBTN = tells("detail"),
                 .OnClick_Self = [this](UISelector2 *row) { told << row->node()->objectName(); },
                 .MinusMode = true});
        auto *row = UISelector2::Load();
        row->node()->setObjectName("row");
        add(row);
        row->UpdateData(plain);
        Clock::step();
        QVERIFY(row->IsOn());
        // The first object has no OnClick_Self, so a tap on the row itself switches the check box.
        tap(middleOf(row->node()));
        tap(middleOf(row->node()));
        // The first call was caused by UpdateData(), and the others by the two taps.
        QCOMPARE(told, QStringList({"plain on", "plain off", "plain on"}));

        told.clear();
        row->UpdateData(partly);
        Clock::step();
        QVERIFY(row->MinusMode());
        QVERIFY(!find(row, {"Upper", "Texts", "Title", "QR"})->active());
        // Counts the active tags and not the children, because nodes of earlier tags may still be
        // there. The first object had three tags, this one has one.
        int tags = 0;
        for (const Node *tag : find(row, {"QuickViews"})->children())
            tags += tag->active();
        QCOMPARE(tags, 1);
        // With OnClick_Self set, the same tap calls that instead of ticking the box, so the first
        // word is the row's name.
        tap(middleOf(row->node()));
        const Node *detail = find(row, {"Icons", "Detail"});
        const double middle = std::round(middleOf(row->node()).y());
        QCOMPARE(std::round(middleOf(detail).y()), middle);
        tap(detail);
        tap(box(row));
        QCOMPARE(told, QStringList({"row", "detail", "partly on"}));
        // The tap on the box ticked the row and ended its minus mode, and both changes were
        // written to the second object. The first object must keep its own state, as the row no
        // longer belongs to it.
        QVERIFY(partly->IsOn && !partly->MinusMode && !row->MinusMode());
        QVERIFY(plain->IsOn);
        // Taking away the check box must not move the detail icon out of the vertical middle.
        partly->EnableCheck = false;
        row->UpdateData(partly);
        Clock::step();
        QCOMPARE(std::round(middleOf(detail).y()), middle);

        // Data made for another kind of row has to be refused with an exception, not read as if it
        // were an Item.
        QVERIFY_THROWS_EXCEPTION(std::bad_any_cast,
                                 row->UpdateData(std::make_shared<UISelector3::Metadata>()));
    }

    // Its end differs: the floor and the position.
    void aLongPlaceIsSeenToItsEnd()
    {
        auto *row = UISelector2::Load();
        add(row);
        row->UpdateData(
            std::make_shared<Item>(Item{.Text0 = {true, false, "3021"},
                                        .Text1 = "翠堤天廈東側大樓/西側安全梯/公共走廊與設備間/12F - 西梯旁",
                                        .QuickViews = {{"待養護:1", "#FF8000"}}}));
        Clock::step();
        const Label *place = Graphics::label(find(row, {"Upper", "Texts", "Subtitle"}));
        QVERIFY(!place->truncated());
        QCOMPARE(place->lineCount(), 2);
        const Node *tags = find(row, {"QuickViews"});
        // The tags are a direct child of the row, so their position and the row's height can be
        // compared directly. The second line of the place must not push them over the lower edge.
        QVERIFY(tags->y() + tags->height() < row->node()->height());
    }

    // Connects a header and three rows in both directions. A tap on a row recounts the items and
    // sets the header's mark, and a tap on the header writes its state to all items. With 0 of 3
    // ticked the mark is none, with 1 or 2 it is a minus, and with 3 a tick.
    void headerShowsWhetherAllRowsAreTicked()
    {
        QList<std::shared_ptr<Item>> items;
        QList<UISelector2 *> rows;
        // Captures by reference, because both lists are still empty here and get their entries
        // below.
        auto *head = UIStateLable::Load({"head", {}, [&](bool on) {
                                             for (int i = 0; i < items.size(); ++i) {
                                                 // The item is changed first, since UpdateData()
                                                 // shows what the item holds at that moment.
                                                 items[i]->IsOn = on;
                                                 items[i]->MinusMode = false;
                                                 rows[i]->UpdateData(items[i]);
                                             }
                                         }});
        head->node()->setSizeDelta({0, 255});
        add(head);
        const auto count = [&](bool) {
            // Reads the items and not the rows, so a row has to store its new state in its item
            // before it calls this.
            const auto ticked = std::ranges::count_if(items, [](const auto &item) { return item->IsOn; });
            head->SetStatus(TickBox::of(ticked, items.size()));
        };
        for (int i = 0; i < 3; ++i) {
            items << std::make_shared<Item>();
            rows << UISelector2::Load();
            rows.last()->UpdateData(items.last());
            // Set after UpdateData(), so filling the row can't trigger a count. The row still
            // finds the callback later, because it shares the item with the list.
            items.last()->OnValueChanged = count;
            add(rows.last());
        }
        const auto *mark = box(head)->component<TickBox>();
        // Counts what the rows themselves report, as a check on the items that the header's count
        // is based on.
        const auto ticked = [&] { return std::ranges::count_if(rows, &UISelector2::IsOn); };
        QCOMPARE(mark->mark(), TickBox::None);
        tap(box(rows[0]));
        QCOMPARE(mark->mark(), TickBox::Minus);
        tap(box(rows[1]));
        tap(box(rows[2]));
        QCOMPARE(mark->mark(), TickBox::Tick);
        QCOMPARE(ticked(), 3);
        tap(box(head));
        QCOMPARE(ticked(), 0);
        QCOMPARE(mark->mark(), TickBox::None);
        // This tap hits the header itself instead of its box and must do the same, here from none
        // to all three.
        tap(head->node());
        QCOMPARE(ticked(), 3);
        tap(box(rows[1]));
        QCOMPARE(mark->mark(), TickBox::Minus);
        QCOMPARE(ticked(), 2);
    }

    // Two parts have a check box and the third has none. The state must be a tick as soon as both
    // boxes are ticked, 2 of 2, and a tap on the third part counts as a click.
    void partsWithoutACheckBoxArentCounted()
    {
        using Data = UISelectorCell::Data;
        QList<std::shared_ptr<Data>> parts;
        for (const bool tickable : {true, true, false}) {
            parts << std::make_shared<Data>(
                Data{.Text = "part",
                     .OnValueChanged = [this](bool on) { told << (on ? "on" : "off"); },
                     .OnClick = [this] { told << "click"; },
                     .EnableCheck = tickable});
        }
        auto *cells = UISelectorCells::Load(parts);
        add(cells);
        const QList<Node *> rows = cells->node()->children();
        tap(rows[0]->child("Check"));
        QVERIFY(told.isEmpty()); // taps are ignored while the rows fade in
        pass(0.3);
        QCOMPARE(cells->State(), TickBox::None);
        tap(rows[0]->child("Check"));
        QCOMPARE(cells->State(), TickBox::Minus);
        tap(rows[1]->child("Check"));
        QCOMPARE(cells->State(), TickBox::Tick);
        QVERIFY(parts[0]->IsOn && parts[1]->IsOn);
        tap(rows[2]);
        QCOMPARE(told, QStringList({"on", "on", "click"}));
    }

    // The parts may be seen only while their row is active, visible and open. Each of these
    // conditions is taken away in turn, to see that one alone is enough to hide them.
    void partsAreHiddenWithTheirRow()
    {
        const auto part = std::make_shared<UISelectorCell::Data>(UISelectorCell::Data{.Text = "part"});
        // Looks among the children of the page, because the parts are beside their row and not
        // inside it. Hiding the row's own node would therefore not hide them.
        const auto parts = [this] {
            for (const Node *child : page->children()) {
                if (child->component<UISelectorCells>())
                    return child->isVisible();
            }
            return false;
        };
        auto *row = UISelector2::Load({.Cells = {part}});
        row->SetIsOpen(true);
        add(row);
        QVERIFY(row->IsOpen() && parts());
        row->SetIsActive(false);
        QVERIFY(!parts());
        row->SetIsActive(true);
        QVERIFY(parts());
        row->SetIsVisible(false);
        QVERIFY(!parts());
        // Closing and opening a hidden row must not bring its parts back. They return only with
        // the row.
        row->SetIsOpen(false);
        row->SetIsOpen(true);
        QVERIFY(!parts());
        row->SetIsVisible(true);
        QVERIFY(parts());
        row->SetIsOpen(false);
        Clock::step();
        QVERIFY(!parts());
    }

    void rowsWithoutACheckBoxCantBeSelected()
    {
        for (const bool box : {true, false}) {
            // The part can be ticked in both runs, so the difference comes from the row's own
            // check box.
            const auto part =
                std::make_shared<UISelectorCell::Data>(UISelectorCell::Data{.Obj = 7, .EnableCheck = true});
            auto *row = UISelector2::Load(
                {.Cells = {part}, .OnValueChanged = [this](bool) { told << "changed"; }, .EnableCheck = box});
            add(row);
            // Drops whatever loading and adding may have reported, so that only SetSelectAll() is
            // counted.
            told.clear();
            row->SetSelectAll(true);
            QCOMPARE(row->IsOn(), box);
            // The bool is compared as a number: one callback and one checked cell with a box, none
            // of either without.
            QCOMPARE(told.size(), box);
            QCOMPARE(row->GetCheckCells().size(), box);
        }
    }

    // The free width is 360 - 87 = 273 points. Three tags get 273 / 3 = 91 each and four get 273 /
    // 4 = 68.25. One or two would get 273 or 136.5, but stay at 103.
    void tagsShareTheWidth_data()
    {
        QTest::addColumn<int>("count");
        QTest::addColumn<double>("points");
        QTest::newRow("one") << 1 << 103.0;
        QTest::newRow("two") << 2 << 103.0;
        QTest::newRow("three") << 3 << 91.0;
        QTest::newRow("four") << 4 << 68.25;
    }

    void tagsShareTheWidth() // the screen's 360 points, less a margin of 87
    {
        QFETCH(int, count);
        QFETCH(double, points);
        Node *grid = Templates::load("TagGrid");
        grid->setParentNode(page);
        grid->component<QuickViewGrid>()->Show(QuickViews(count, {"text", "red"}));
        Clock::step();
        // Widths are in pixels. The screen from init() has 1080 pixels for 360 points, so 3 pixels
        // make a point.
        QCOMPARE(grid->children().first()->width() / 3, points);
    }

    void checkerReturnsItsRecords()
    {
        const auto count = std::make_shared<DB_Inventory_Check_Record>();
        auto *row = UIChecker::Load({.Text0 = {.QR = true, .Text = "揚水泵浦"},
                                     .Records = {count},
                                     .OnValueChanged = [this](bool on) { told << (on ? "on" : "off"); },
                                     .OnClick_DetailBTN = [this] { told << "detail"; }});
        add(row);
        QVERIFY(find(row, {"Upper", "Texts", "Title", "QR"}));
        QVERIFY(!find(row, {"Upper", "Texts", "Title"})->child("DEL"));
        tap(box(row));
        row->SelectAll(true); // no callback, because the row is already selected
        tap(find(row, {"Upper", "Detail"}));
        row->SetIsOn(false);
        QCOMPARE(told, QStringList({"on", "detail", "off"}));
        // Compares pointers, so the row has to return the very record it was given and not a copy.
        QCOMPARE(row->GetRecords().value(0), count);
    }
};

QTEST_MAIN(tst_Selectors)
#include "tst_Selectors.moc"
