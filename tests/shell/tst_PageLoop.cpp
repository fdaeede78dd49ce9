/*
 * Drives the shell's page-loop lists on a stage whose clock is stepped by hand, and checks which
 * item a cell shows, how often rows are filled and how high they are. init() loads a fresh email
 * list for each test and cleanup() destroys it if it still exists. The callbacks made by rows()
 * count fillings in bound, while whole() compares the cells on view with the list's items. After
 * handing over items, a test lets frames pass before it looks at the cells. Tests of the other
 * lists load their own and destroy them at the end.
 */
#include "LargeTexts.h"
#include "platform/rect/GridLayoutGroup.h"
#include "platform/tree/Tweens.h"
#include "shell/ShellTypes.h"
#include "shell/lists/UIPageLoopEmail.h"
#include "shell/lists/UIPageLoopFacilities.h"
#include "shell/lists/UIPageLoopMSList.h"
#include "shell/lists/UIPageLoopRepair.h"
#include "shell/lists/UIpageLoopMS.h"
#include "shell/pages/UIPages.h"

// A cell without content. It only stores the item that it should show.
template<class Kind> class Card : public ILoopCell {
public:
    // Shares the pointer with the list's items, so that turn() can tell items apart by identity
    // although their contents are all equal.
    std::shared_ptr<typename Kind::Metadata> item;

    static ILoopCell *make() { return Node::create("Card")->add<Card>(); }
    // The std::any has to hold exactly the type of item. any_cast throws std::bad_any_cast for
    // anything else.
    void UpdateData(const std::any &Data) override { item = std::any_cast<decltype(item)>(Data); }
};

class tst_PageLoop : public QObject {
    Q_OBJECT

    Ref<UIPageLoopEmail> list;
    // Counts how often the callbacks made by rows() run. A test that gives an item another
    // callback loses that item from the count.
    int bound = 0;

    // Row i gets the text prefix + i, so that a prefix such as "new " lets whole() tell one batch
    // of items from another.
    UIPageLoopEmail::Items rows(int count, const QString &prefix = {})
    {
        UIPageLoopEmail::Items items;
        for (int i = 0; i < count; ++i)
            items << std::make_shared<UISelector3::Metadata>(
                UISelector3::Metadata{.Text0 = prefix + QString::number(i), .OnValueChanged = [this](bool) {
                                          ++bound;
                                          // Asks for a refresh while a row is being filled.
                                          // scrollingOnlyFillsNewRows() relies on this to show
                                          // that such requests don't start an endless round of
                                          // filling.
                                          list->Refresh();
                                      }});
        return items;
    }

    // True if all visible items are shown at their positions.
    bool whole() const
    {
        const double height = list->CellHeight(), offset = list->SR()->offset().y();
        const double view = list->node()->height();
        // The row at the lower edge of the view. The - 1 leaves out a row that would start exactly
        // there: with rows of 100, a view of 1000 and offset 0, int(999 / 100) is 9, not 10. The
        // second bound handles lists shorter than the view. An empty list gives -1, so that the
        // loop doesn't run and the list counts as whole.
        const int last = std::min(int((offset + view - 1) / height), int(list->Metadatas().size()) - 1);
        for (int row = std::max(int(offset / height), 0); row <= last; ++row) {
            // BaseCells() starts at TopRow(): with TopRow() 10, row 12 is cell 2. An index outside
            // the cells gives null here, which the next check turns into a failure.
            const ILoopCell *cell = list->BaseCells().value(row - list->TopRow());
            if (!cell || !cell->Visible())
                return false;
            const Node *name = cell->transform()->child("Texts")->child("Name");
            // Maps an empty rectangle at the cell's origin, which gives the cell's upper edge in
            // the list's coordinates. Row 12 of height 100 has to be at 50 when the offset is
            // 1150; a difference of up to 2 is accepted.
            const double top = cell->transform()->mapRectToItem(list->node(), {}).top();
            if (Graphics::text(name) != list->Metadatas()[row]->Text0 ||
                qAbs(top - (row * height - offset)) > 2)
                return false;
        }
        return true;
    }

    // Scrolls through a list of cards, and checks which item each card shows.
    template<class Kind, class List> void turn(List *cards, int columns)
    {
        cards->node()->setParentNode(Stage::root());
        Clock::step();
        // The word "template" is needed because the type of cards depends on a template parameter;
        // otherwise "<" would be read as a comparison.
        if (auto *grid = cards->node()->template componentBelow<GridLayoutGroup>())
            grid->setColumns(columns);
        typename List::Items items;
        // With 3 columns, 100 items fill 33 rows and leave one card in the last, so that the
        // unused cells beside it are checked, too.
        for (int i = 0; i < 100; ++i)
            items << std::make_shared<typename Kind::Metadata>();
        cards->SetMetaDatas(items);
        pass(0.3);
        const double end = cards->SR()->furthest().y();
        // Two and a half rows put the offset in the middle of a row, where TopRow() has to round
        // down to 2. The other offsets cover both ends, one row before the end, and the way back.
        for (const double offset : {0.0, cards->CellHeight() * 2.5, end, end - cards->CellHeight(), 0.0}) {
            // No clock step follows, so setOffset() itself has to bring the cells up to date.
            cards->SR()->setOffset({0, offset});
            QCOMPARE(cards->TopRow(), int(offset / cards->CellHeight()));
            for (int i = 0; i < cards->BaseCells().size(); ++i) {
                const auto *card = dynamic_cast<Card<Kind> *>(cards->BaseCells()[i]);
                // With 3 columns and TopRow() 2, cell 4 has to show item 2 * 3 + 4 = 10.
                const int number = cards->TopRow() * columns + i;
                QCOMPARE(card->Visible(), number < 100);
                // The check of Visible() also keeps the index in range, because the line above has
                // shown that a visible card has a number below 100.
                QVERIFY(!card->Visible() || card->item == items[number]);
                // The order of the nodes has to match the order of BaseCells() even after cards
                // were reused for other rows.
                QCOMPARE(card->node()->siblingIndex(), i);
            }
        }
        cards->node()->destroyNow();
    }

private slots:
    void initTestCase()
    {
        registerShellTypes();
        // From here on, a test decides how many frames lie between an action and its check.
        Clock::stepByHand(true);
        Stage::open();
    }

    void init()
    {
        bound = 0;
        list = UIPageLoopEmail::Load();
        list->node()->setParentNode(Stage::root());
        Clock::step();
    }

    void cleanup()
    {
        // The list may be gone already: fillingARowMayReplaceOrDestroyTheList() destroys it, and
        // pagesByItsBar() destroys the strip that holds it.
        if (list)
            list->node()->destroyNow();
        // The scale is shared by all tests. QtTest calls cleanup() after a failed test as well, so
        // the large scale can't leak into the next one.
        IOSDevices::SetPPIScale(IOSDevices::_100);
    }
    void cleanupTestCase() { Stage::close(); }

    void longListShowsEveryRowOnItsWay()
    {
        list->SetMetaDatas(rows(100000));
        pass(0.3);
        QVERIFY(list->IsReady());
        QVERIFY(whole());
        for (const double goal : {list->SR()->furthest().y(), 0.0}) {
            // The way is almost 100000 rows long, which makes about 2500 rows per frame on average
            // over 40 frames. No cell can simply be carried over from one frame to the next. The
            // scroll must also be over within these frames, as the offset is compared with the
            // goal right after them.
            list->SR()->scrollTo({0, goal}, {.seconds = 0.5});
            for (int frame = 0; frame < 40; ++frame) {
                Clock::step();
                QVERIFY2(whole(), qPrintable(QString::number(list->SR()->offset().y())));
            }
            QCOMPARE(list->SR()->offset().y(), goal);
        }
    }

    void scrollingOnlyFillsNewRows()
    {
        list->SetMetaDatas(rows(1000));
        pass(0.3);
        QCOMPARE(bound, int(list->BaseCells().size()));
        pass(0.3);
        // Each row was only filled once, although each one has requested a refresh of the list.
        QCOMPARE(bound, int(list->BaseCells().size()));
        // Moves by one, one and two rows down and then one up. Only the rows that come into view
        // may be filled: from 2 to 4 that makes 2.
        for (const int row : {1, 2, 4, 3}) {
            bound = 0;
            const int top = list->TopRow();
            // The extra 1 puts the offset clearly inside the row, so that a rounding error can't
            // yield the row before as TopRow().
            list->SR()->setOffset({0, row * list->CellHeight() + 1});
            Clock::step();
            QCOMPARE(bound, qAbs(row - top));
            QVERIFY(whole());
        }
        bound = 0;
        // Unlike scrolling, an explicit refresh has to fill all cells again, including those that
        // keep their row.
        list->Refresh();
        pass(0.1);
        QCOMPARE(bound, int(list->BaseCells().size()));
    }

    void laterItemsReplaceEarlierOnes()
    {
        // Items given to Load() alone don't start the list: it isn't ready and has no cells until
        // SetMetaDatas() is called.
        auto *waiting = UIPageLoopEmail::Load(rows(3));
        waiting->node()->setParentNode(Stage::root());
        pass(0.3);
        QVERIFY(!waiting->IsReady() && waiting->BaseCells().isEmpty());
        waiting->node()->destroyNow();

        list->SetMetaDatas(rows(1000, "old "));
        Clock::step();
        // Comes one frame after the call with 1000 rows. Three cells at the end show that nothing
        // of the earlier batch was still added.
        list->SetMetaDatas(rows(3, "new "));
        pass(0.3);
        QCOMPARE(list->BaseCells().size(), 3);
        QVERIFY(whole());
        list->SetMetaDatas(rows(500, "newer "));
        pass(0.3);
        QVERIFY(whole());
        list->SR()->setOffset({0, 5000});
        // Has to reset the scroll position as well as the cells, or the next items would start
        // somewhere in the middle.
        list->Clear();
        pass(0.3);
        QVERIFY(list->BaseCells().isEmpty());
        QCOMPARE(list->SR()->offset().y(), 0.0);
    }

    void fillingARowMayReplaceOrDestroyTheList()
    {
        auto items = rows(100);
        // Replaces the items in the middle of a filling pass. The pass over the old items must end
        // there, since item 2 and later ones would still raise bound.
        items[1]->OnValueChanged = [&](bool) { list->SetMetaDatas(rows(3, "new ")); };
        list->SetMetaDatas(items);
        pass(0.3);
        // Item 0 counts once, item 1 swaps the list instead of counting, and the three new rows
        // count once each.
        QCOMPARE(bound, 1 + 3);
        QVERIFY(whole());
        items[1]->OnValueChanged = [&](bool) { list->node()->destroyNow(); };
        list->SetMetaDatas(items);
        pass(0.3);
        // A Ref reads as null once its object is destroyed, and cleanup() depends on that.
        QVERIFY(!list);
        QCOMPARE(bound, 1 + 3 + 1);
    }

    void aTapMayFillTheListAnew()
    {
        auto items = rows(100);
        int taps = 0;
        // Empties and refills the list from the handler of one of its own rows, so that the row is
        // given up while its handler still runs.
        items[0]->OnClick_Self = [&](const UISelector3 *) {
            ++taps;
            list->Clear();
            list->SetMetaDatas(items);
        };
        list->SetMetaDatas(items);
        pass(0.3);
        const QPointF first(500, list->CellHeight() / 2);
        tap(first);
        Clock::step(); // fills the list again
        Clock::step();
        QVERIFY(whole());
        tap(first);
        QCOMPARE(taps, 2);
        pass(0.1);
        Hand finger(0);
        finger.press(first);
        list->SetMetaDatas(items);
        Clock::step();
        // The release doesn't count as a tap, because the row under the finger was replaced.
        finger.release(first);
        QCOMPARE(taps, 2);
    }

    void aFaultyRowSpoilsNoOther()
    {
        const auto items = rows(100);
        items[1]->OnValueChanged = [](bool) { throw std::runtime_error("no such facility"); };
        // QtTest fails the test if an announced message never arrives, so this line also checks
        // that the exception is caught and reported.
        QTest::ignoreMessage(QtCriticalMsg, "A row failed: no such facility");
        list->SetMetaDatas(items);
        pass(0.3);
        list->SR()->setOffset({0, 5000});
        QVERIFY(whole());
    }

    // QtTest runs the test of the same name once per row, with init() and cleanup() around each
    // run.
    void cellsAreAsHighAsTheListThinks_data()
    {
        QTest::addColumn<IOSDevices::ScaleEnum>("size");
        QTest::newRow("normal") << IOSDevices::_100;
        QTest::newRow("large") << IOSDevices::_145;
    }

    void cellsAreAsHighAsTheListThinks()
    {
        QFETCH(IOSDevices::ScaleEnum, size);
        // init() has loaded the member list at the normal scale already, so the lists checked
        // below are loaded after this change.
        IOSDevices::SetPPIScale(size);
        const auto check = [](auto *one, const auto &item) {
            one->node()->setParentNode(Stage::root());
            one->SetMetaDatas({item});
            pass(0.3);
            QCOMPARE(one->BaseCells().size(), 1);
            const double height = one->BaseCells()[0]->transform()->height();
            // Rows are placed at multiples of CellHeight(). A cell of another height would overlap
            // the next one or leave a gap.
            QVERIFY2(qAbs(height - one->CellHeight()) < 1, qPrintable(QString::number(height)));
            one->node()->destroyNow();
        };
        check(UIPageLoopMSList::Load(), std::make_shared<UISelector2::Metadata>());
        check(UIPageLoopEmail::Load(), std::make_shared<UISelector3::Metadata>());
        for (const QuickViews &tags : {QuickViews{}, QuickViews{{"待養護", Qt::red}}})
            check(UIpageLoopPatrol::Load(), std::make_shared<UIMSCell::Metadata>(UIMSCell::Metadata{
                                                .Texts = {{"a"}, {"b"}, {"c"}}, .QuickViews = tags}));
    }

    void largeTextsAreNeverSmaller()
    {
        const auto check = [](const auto &load, const auto &item) {
            // smallerIfLarge() receives this function rather than a finished node; each call gives
            // it a new list with one item.
            const auto make = [&] {
                auto *one = load();
                one->node()->setParentNode(Stage::root());
                one->SetMetaDatas({item});
                pass(0.3);
                return one->node();
            };
            QCOMPARE(smallerIfLarge(make), "");
        };
        const QuickViews tags{{"異常:1", Qt::red}, {"正常:4", Qt::green}, {"Sent to repair:12", Qt::blue}};
        // A short name, an address with spaces, and a long word that has no space at which it
        // could be wrapped.
        for (const QString &text : {QString("泵浦"), QString("臺北市大安區建國南路二段 18 號 A棟 7 樓之 3"),
                                    QString("a.very.long.name.of.a.person@a-company.example")}) {
            check([] { return UIPageLoopMSList::Load(); },
                  std::make_shared<UISelector2::Metadata>(
                      UISelector2::Metadata{.Text0 = {true, true, text}, .Text1 = text, .QuickViews = tags}));
            check(
                [] { return UIPageLoopEmail::Load(); },
                std::make_shared<UISelector3::Metadata>(UISelector3::Metadata{.Text0 = text, .Text1 = text}));
            check([] { return UIpageLoopPatrol::Load(); },
                  std::make_shared<UIMSCell::Metadata>(UIMSCell::Metadata{
                      .Title = text, .Texts = {{"System class", text}}, .QuickViews = tags}));
            check([] { return UIpageLoopPatrol::Load(); },
                  std::make_shared<UIMSCell::Metadata>(
                      UIMSCell::Metadata{.Title = "3 小時前", .Texts = {{text}, {text}}}));
        }
    }

    void cellsHaveRoomForTheHighestItem()
    {
        auto *groups = UIpageLoopPatrol::Load();
        groups->node()->setParentNode(Stage::root());
        UIMSCell::Metadata group{.Texts = {{"類別", "消防"}}};
        UIpageLoopPatrol::Items items{std::make_shared<UIMSCell::Metadata>(group)};
        // The first item holds a copy made before this line and stays without a tag. The height
        // expected below is that of the tagged group, so the first cell has to be as high as the
        // second, with its tags switched off.
        group.QuickViews = {{"待巡檢:3", Qt::red}};
        items << std::make_shared<UIMSCell::Metadata>(group);
        groups->SetMetaDatas(items);
        pass(0.3);
        for (const ILoopCell *cell : groups->BaseCells())
            QCOMPARE(cell->transform()->height(), UIMSCell::Height(group));
        const auto tags = [&](int cell) {
            return groups->BaseCells()[cell]->transform()->child("QuickViews")->active();
        };
        QVERIFY(!tags(0) && tags(1));
        groups->node()->destroyNow();
    }

    void cardsTurnByWholeRows()
    {
        // Replaces the function that creates the cells, so that turn() can read the item from each
        // card.
        RepairCell::Load = Card<RepairCell>::make;
        FacilityCell::Load = Card<FacilityCell>::make;
        turn<RepairCell>(UIPageLoopRepair::Load(), 3);
        turn<FacilityCell>(UIPageLoopFacilities::Load(), 1);
    }

    void pagesByItsBar()
    {
        auto *strip = UIPages::Load();
        strip->node()->setParentNode(Stage::root());
        strip->AddChild(list.get());
        Clock::step();
        const double room = list->node()->height();
        // A std::function, because the arrows' callbacks have to call show() again for the
        // neighbouring page.
        std::function<void(int)> show = [&](int page) {
            list->Clear();
            // Copies page, since this parameter no longer exists when an arrow is tapped. On page
            // 1, turn(1) makes a callback that runs show(2).
            const auto turn = [&, page](int by) { return [&, page, by] { show(page + by); }; };
            list->AddInfo(QString("page %1").arg(page), 1, 2, page, turn(-1), turn(1));
            list->SetMetaDatas(rows(50, QString("%1: ").arg(page)));
        };
        show(1);
        pass(0.3);
        QCOMPARE(list->node()->height(), room - 102);
        // Leaves the top of the list, so that the offset of 0 checked below shows that a new page
        // starts at its top.
        list->SR()->setOffset({0, 1000});
        // There are two pages, so that only the first tap on "Right" has an effect.
        for (const char *arrow : {"Left", "Right", "Right"}) {
            tap(list->Info()->node()->child(arrow));
            pass(0.1);
        }
        QCOMPARE(Graphics::text(list->Info()->node()->child("Text")), "page 2");
        QCOMPARE(list->SR()->offset().y(), 0.0);
        QVERIFY(whole());
        // Page 3 lies outside 1 to 2. The bar is refused with this warning, and the list gets its
        // 102 units back.
        QTest::ignoreMessage(QtWarningMsg, "傳入參數錯誤! From:1, To:2, Focus:3");
        show(3);
        Clock::step();
        QVERIFY(!list->Info());
        QCOMPARE(list->node()->height(), room);
        strip->node()->destroyNow();
    }

    void pullRefreshesOnce()
    {
        int refreshes = 0;
        list->INITSpinner([&] { ++refreshes; });
        list->SetMetaDatas(rows(3));
        pass(0.3);
        // Drags from 500 to 2000 in steps of 100 with a frame after each, so that the list sees a
        // movement and not a single jump.
        const auto pull = [] {
            Hand finger(0);
            finger.press({500, 500});
            for (int y = 500; y <= 2000; y += 100) {
                finger.move({500, double(y)});
                Clock::step();
            }
            finger.release({500, 2000});
            pass(2);
        };
        pull();
        // Has no effect, because the spinner of the first pull hasn't been stopped. Only after
        // StopSpinner() does a pull count again.
        pull();
        QCOMPARE(refreshes, 1);
        list->StopSpinner();
        pull();
        QCOMPARE(refreshes, 2);
        QVERIFY(whole());
    }

    void isSizedWhileItIsFadedOut()
    {
        list->FadeOut();
        list->SetMetaDatas(rows(100));
        pass(0.3);
        QVERIFY(!list->IsVisible() && !list->IsActive());
        list->FadeIn();
        // A single frame after fading in has to be enough to show all rows, although the items
        // arrived while the list was invisible.
        Clock::step();
        QVERIFY(list->IsVisible() && list->IsActive());
        QCOMPARE(list->node()->siblingIndex(), 0);
        QVERIFY(whole());
    }

    void boxForAllCountsRowsWithABox()
    {
        auto items = rows(3);
        QCOMPARE(UIPageLoopEmail::_Check012(items), TickBox::None);
        items[0]->IsOn = true;
        QCOMPARE(UIPageLoopEmail::_Check012(items), TickBox::Minus);
        items[1]->IsOn = true;
        // A row without a box drops out of the count. Two of two are on, which gives Tick although
        // this row is off.
        items[2]->EnableCheck = false;
        QCOMPARE(UIPageLoopEmail::_Check012(items), TickBox::Tick);
        // A row that is itself only partly ticked prevents the full tick, even though its IsOn is
        // still true.
        items[1]->MinusMode = true;
        QCOMPARE(UIPageLoopEmail::_Check012(items), TickBox::Minus);
    }

    // The list of reports has as many columns as fit on the screen.
    void adaptsItsColumnsWhenTheScreenTurns()
    {
        RepairCell::Load = Card<RepairCell>::make;
        auto *reports = UIPageLoopRepair::Load();
        reports->node()->setParentNode(Stage::root());
        UIPageLoopRepair::Items items;
        for (int i = 0; i < 40; ++i)
            items << std::make_shared<RepairCell::Metadata>();
        reports->SetMetaDatas(items);
        pass(0.3);
        reports->SR()->setOffset({0, 6 * reports->CellHeight()});
        const auto first = [&] {
            return dynamic_cast<const Card<RepairCell> *>(reports->BaseCells().value(0))->item;
        };
        // Two columns put item 6 * 2 = 12 at the top. With four columns the same item begins row
        // 12 / 4 = 3, so the offset has to change with the columns to keep it there.
        QCOMPARE(first(), items[12]);
        for (const auto &[orientation, columns] :
             {std::pair(OrientationEnum::LandscapeLeft, 4), std::pair(OrientationEnum::Portrait, 2)}) {
            IOSDevices::SetOrientation(orientation);
            IOSDevices::Redraw();
            pass(0.3);
            QCOMPARE(reports->node()->componentBelow<GridLayoutGroup>()->columns(), columns);
            QCOMPARE(first(), items[12]);
        }
        reports->node()->destroyNow();
    }
};

QTEST_MAIN(tst_PageLoop)
#include "tst_PageLoop.moc"
