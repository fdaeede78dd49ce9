/*
 * Opens and closes views through PageBase and checks the strips that make up a screen: the header,
 * two rows, the pages and the bottom. init() builds a root view in one region, so that index 0 in
 * a strip is the root and index 1 the first view opened on it. openView() adds a view that logs
 * its name when it is closed, which lets tests compare the order of the back actions. Closing
 * starts a slide that holds UIMoveable::backmotionlock above zero, so tests let time pass before
 * they check the final places. The last test covers the jumps of RegionTable, which open a
 * region's page and aim it at a record.
 */
#include "Seen.h"
#include "platform/device/Keyboard.h"
#include "platform/tree/Graphics.h"
#include "shell/ShellTypes.h"
#include "shell/pages/PageBase.h"
#include "shell/pages/RegionTable.h"
#include "shell/pages/UIPageGroup.h"
#include "ui/scaling/IOSDevices.h"
#include "ui/widgets/buttons/UIStatusBarItem_Icon.h"
#include "ui/widgets/buttons/UIStatusBarItem_Text.h"
#include "ui/widgets/fields/UIInputTextXL.h"

#include <QtTest>

using TessaroUI::UIPage;

// Logs which of its two entry points is called. jumpsAimAtARecord() lets its other callbacks write
// to the same list, so that a single comparison checks the order of all of them.
class OwnPage : public PageBase {
public:
    static inline QStringList did;
    void INIT() override { did << "INIT"; }
    void Reopen() override { did << "Reopen"; }
};

class tst_PageStack : public QObject {
    Q_OBJECT

    Node *root = nullptr;

    // Asks PageBase anew on each call, so the result follows the region in focus.
    static const PageBase::UIViewGroup &views() { return PageBase::Target(); }
    static Node *cell(const UIMoveable *strip, int index) { return strip->node()->children().at(index); }
    static bool inView(const Node *cell) // true if the cell is as wide as the screen and completely visible
    {
        const QRectF place = cell->mapRectToItem(Stage::root(), cell->boundingRect());
        // The width equals that of the screen, so a left edge at 0 puts the right edge in its
        // place, too.
        return qAbs(place.left()) < 1 && qAbs(place.width() - IOSDevices::WidthPX()) < 1;
    }
    static Node *header(const char *part) { return views().StatusGroup->node()->child(part); }
    static Node *title(int index) { return header("Titles")->children().at(index); }
    static double alpha(const Node *node) { return node->component<CanvasGroup>()->alpha(); }

    static void openView(const QString &name, QStringList *log)
    {
        // The zeros leave no room to the rows and the bottom strip, so the new page is 255 + 163 +
        // 73 = 491 higher than the root page. The callback copies the name but only the pointer to
        // the log, which therefore has to exist until the view is closed.
        PageBase::MoveNext(name, 0, 0, 0, [=] { *log << name; });
        views().PageGroup->AddChild(UIPage::Load());
        // Nothing was added to Row0, yet it has a cell for the new view as well:
        // theOpenViewStaysWhenTheScreenTurns() finds it under the same index as the page.
        PageBase::FillNullItem();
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
        // Has to come before the first use of views(), which returns the strips of the region in
        // focus.
        PageBase::FocusOn(RegionEnum_all::修繕);
        views().StatusGroup->AddTitle("root");
        // viewsOpenAndCloseInOrder() expects these three heights back after the last view has
        // closed.
        views().Row0->SetHeight(255);
        views().Row1->SetHeight(163);
        views().Bottom->SetHeight(73);
        views().PageGroup->AddChild(UIPage::Load());
        PageBase::FillNullItem();
        Clock::step();
    }

    void cleanup()
    {
        // PageBase is used through static functions and outlives the nodes, so it is reset here
        // for the next test while root still exists.
        PageBase::Reset();
        root->destroyNow();
    }

    void cleanupTestCase() { Stage::close(); }

    // A reload of the home scene destroys all pages and creates new ones in the same frame.
    void newPagesAreIndependentOfDestroyedOnes()
    {
        // Unlike in cleanup(), no Reset() comes first. FocusOn() has to notice by itself that the
        // strips it knew are gone, and build new ones under the new root.
        root->destroyNow();
        root = Templates::load("_tessaroui/PageRoot");
        root->setParentNode(Stage::root());
        PageBase::FocusOn(RegionEnum_all::修繕);
        PageBase::ShowNoData(views().PageGroup->node());
        pass(0.1);
        QVERIFY(seen("無資料"));
    }

    void viewsOpenAndCloseInOrder()
    {
        QStringList backs;
        // The height of the root page with all three strips in place, used as the measure for
        // opening and for closing.
        const double room = cell(views().PageGroup, 0)->height();
        openView("first", &backs);
        pass(0.3);
        QCOMPARE(cell(views().PageGroup, 1)->height(), room + 255 + 163 + 73);
        QVERIFY(inView(cell(views().PageGroup, 1)));
        QVERIFY(header("Back")->active() && !header("Menu")->active());
        openView("second", &backs);
        pass(0.3);
        QVERIFY(inView(cell(views().PageGroup, 2)));

        tap(header("Back"));
        // The lock is taken within the tap itself, without a frame in between, and has to be back
        // at 0 when the slide is over.
        QCOMPARE(UIMoveable::backmotionlock, 4);
        tap(header("Back"));
        // The second tap is ignored, because the header is still sliding.
        QCOMPARE(backs, QStringList("second"));
        pass(0.3);
        QCOMPARE(UIMoveable::backmotionlock, 0);
        // "first" is still open below the closed view, so the header must not return to the menu
        // button yet.
        QVERIFY(header("Back")->active());
        tap(header("Back"));
        pass(0.3);
        PageBase::MoveBack(); // ignored, as no view is open
        pass(0.3);

        QCOMPARE(backs, QStringList({"second", "first"}));
        QCOMPARE(views().Row0->Height(), 255.f);
        QCOMPARE(views().Row1->Height(), 163.f);
        QCOMPARE(views().Bottom->Height(), 73.f);
        QCOMPARE(cell(views().PageGroup, 0)->height(), room);
        QVERIFY(inView(cell(views().PageGroup, 0)));
        // A closed view has to be removed from its strips, not just moved out of sight. Only the
        // root cell may be left.
        for (const UIMoveable *strip : std::initializer_list<UIMoveable *>{views().Row0, views().PageGroup})
            QCOMPARE(strip->node()->children().size(), 1);
        QVERIFY(!header("Back")->active() && header("Menu")->active());
        QCOMPARE(views().StatusGroup->TitleCount(), 1);
        QCOMPARE(alpha(title(0)), 1.0);
    }

    void twoStepsBackAtOnce()
    {
        QStringList backs;
        openView("first", &backs);
        openView("second", &backs);
        // Direct calls aren't held up by a running slide, unlike taps on the button. Both back
        // actions have to run, the last opened view first, although no frame passes between
        // opening and closing.
        PageBase::MoveBack();
        PageBase::MoveBack();
        pass(0.3);
        QCOMPARE(backs, QStringList({"second", "first"}));
        QCOMPARE(UIMoveable::backmotionlock, 0);
        QVERIFY(inView(cell(views().PageGroup, 0)));
        QCOMPARE(header("Titles")->children().size(), 1);
        QCOMPARE(alpha(title(0)), 1.0);
        QVERIFY(header("Menu")->active());
    }

    void aSlideTakesOnlyTheClosedView()
    {
        QStringList backs;
        openView("first", &backs);
        pass(0.3);
        // The view closes, loses its cell and has its region left, all before the next frame. The
        // end of the slide must neither remove the root cell in place of the missing one nor leave
        // the lock set.
        PageBase::MoveBack();
        cell(views().PageGroup, 1)->destroyNow(); // a page may destroy its own view before the slide ends
        PageBase::FocusOn(RegionEnum_all::盤點);
        pass(0.3);
        QCOMPARE(UIMoveable::backmotionlock, 0);
        PageBase::FocusOn(RegionEnum_all::修繕);
        Clock::step();
        QVERIFY(inView(cell(views().PageGroup, 0)));
        QVERIFY(header("Menu")->active() && views().StatusGroup->Interactable());
    }

    void theFormKeepsWhatWasTypedLast()
    {
        QStringList did;
        openView("form", &did);
        auto *row = UIInputTextXL::Load(
            {.Label = "備註", .OnEndEdit = [&](const QString &text, auto...) { did << text; }});
        cell(views().PageGroup, 1)->component<UIPage>()->AddChild(row);
        pass(0.3);
        tap(row->AInputTXT()->node());
        Keyboard::setHeight(900);
        row->AInputTXT()->setText("漏水");
        // The field is still being edited at this moment. Its text has to be delivered before the
        // back action runs, or the form would close without the last input.
        tap(header("Back"));
        Keyboard::setHeight(0);
        pass(0.3);
        QCOMPARE(did, QStringList({"漏水", "form"}));
        QVERIFY(inView(cell(views().PageGroup, 0)));
    }

    void theOpenViewStaysWhenTheScreenTurns()
    {
        QStringList backs;
        openView("first", &backs);
        // The header is still on its way after this step, as aTitleSlidesInWhite() shows with a
        // title that is half faded in. The buttons are thus added during the slide.
        Clock::step(0.1);
        for (const char *key : {"a", "b"})
            views().StatusGroup->AddChild(key, UIStatusBarItem_Icon::Load({}));
        pass(0.2);
        const auto begin = [](const char *key) { return views().StatusGroup->GetButton(key)->node()->x(); };
        const double place = begin("b");
        // Turns the screen and then back, which also leaves it upright for the next test. The
        // buttons must keep their places in both positions.
        for (const auto turned : {OrientationEnum::LandscapeLeft, OrientationEnum::Portrait}) {
            IOSDevices::SetOrientation(turned);
            IOSDevices::Redraw();
            pass(0.2);
            QVERIFY(begin("a") == 0 && begin("b") == place);
        }
        // inView() compares with the current screen width, so cells that kept the width of the
        // turned screen would fail here.
        QVERIFY(inView(cell(views().PageGroup, 1)) && inView(cell(views().Row0, 1)));
        PageBase::MoveBack();
        pass(0.3);
        QVERIFY(inView(cell(views().PageGroup, 0)) && inView(cell(views().Row0, 0)));
        QCOMPARE(views().Row0->node()->height(), 255.0);
    }

    void aBackActionMayOpenTheNextView()
    {
        QStringList backs;
        PageBase::MoveNext("form", {}, {}, {}, [&] { openView("saved", &backs); });
        PageBase::FillNullItem();
        pass(0.3);
        // Runs the back action at once, so that "saved" opens before "form" has slid out. When
        // both slides are over, "saved" has to be at index 1, where "form" was.
        PageBase::MoveBack();
        pass(0.3);
        QVERIFY(inView(cell(views().PageGroup, 1)));
        QCOMPARE(Graphics::text(title(1)), QString("saved"));
        QVERIFY(header("Back")->active());
        PageBase::MoveBack();
        pass(0.3);
        // "form" is missing from the log because its action opens the next view instead of writing
        // its name.
        QCOMPARE(backs, QStringList("saved"));
        QVERIFY(views().StatusGroup->IsRoot());
    }

    void aTitleSlidesInWhite()
    {
        QStringList backs;
        openView("first", &backs);
        Clock::step(0.1);
        // Strictly between 0 and 1 partway through, which shows that the title fades in and
        // doesn't appear at once.
        QVERIFY(alpha(title(1)) > 0 && alpha(title(1)) < 1);
        pass(0.2);
        QCOMPARE(Graphics::color(title(1)), QColor(Qt::white));
        QCOMPARE(alpha(title(1)), 1.0);
        QCOMPARE(alpha(title(0)), 0.0);
        QCOMPARE(middleOf(title(1)).x(), middleOf(root).x());
    }

    void eachRegionKeepsItsViews()
    {
        QStringList backs;
        openView("first", &backs);
        // A copy, not a reference: the strips of this region are still needed after the focus has
        // moved to another one.
        const auto repair = views();
        PageBase::FocusOn(RegionEnum_all::盤點);
        QVERIFY(views().StatusGroup->IsRoot());
        QVERIFY(!repair.PageGroup->IsActive() && !repair.StatusGroup->IsActive() && !repair.Row0->IsActive());
        QCOMPARE(views().Row0->node()->objectName(), QString("盤點.Row0"));
        pass(0.3);
        PageBase::FocusOn(RegionEnum_all::修繕);
        pass(0.1);
        // The same object has to come back, not a rebuilt one, because the open view and its back
        // action belong to it.
        QCOMPARE(views().PageGroup, repair.PageGroup);
        QVERIFY(repair.PageGroup->IsActive() && !views().StatusGroup->IsRoot());
        PageBase::MoveBack();
        pass(0.3);
        QCOMPARE(backs, QStringList("first"));
    }

    void aDeletedRegionLeavesNothing()
    {
        QStringList backs;
        openView("first", &backs);
        PageBase::MoveBack();
        PageBase::Delete(RegionEnum_all::修繕); // while the closed view still slides out
        // Delete() has to give back the lock of the slide that it cuts short. The lock is static,
        // so a leftover would make the header ignore taps on "Back" in later views as well.
        QCOMPARE(UIMoveable::backmotionlock, 0);
        PageBase::FocusOn(RegionEnum_all::修繕);
        Clock::step();
        // The parent holds only the new header, so the old one was destroyed and not just hidden.
        QCOMPARE(views().StatusGroup->node()->parentNode()->children().size(), 1);
        QVERIFY(views().StatusGroup->Interactable());
    }

    void aPagingBarTakesItsRoom()
    {
        auto *pages = UIPageGroup::Load();
        views().PageGroup->Clear();
        views().PageGroup->AddChild(pages);
        const auto list = [&](const char *key) {
            // Returns a Ref, which turns null when its page is destroyed. That is how the test
            // sees that a second page under "a" removes the first one.
            auto *page = UIPage::Load();
            pages->AddChild(key, page);
            return Ref<UIPage>(page);
        };
        const auto earlier = list("a"), later = list("a"), other = list("b");
        pages->FocusOn("a");
        pass(0.3);
        QVERIFY(!earlier && later->IsActive() && !other->IsActive());

        const double room = pages->node()->height();
        QList<int> steps;
        // Reads the bar's page from within the callback, so Focus has to be updated before the
        // callback runs.
        const auto told = [&] { steps << InfoCtrl::Of(pages->node())->Focus; };
        pages->AddInfo("1 – 8", 1, 3, 1, told, told);
        Clock::step();
        const Node *bar = InfoCtrl::Of(pages->node())->node();
        QCOMPARE(pages->node()->height(), room - bar->height());
        QCOMPARE(bar->height(), 102.0);
        // Starts on page 1 of 1 to 3. "Left" has no effect there, "Right" leads to 2 and 3, the
        // third "Right" has none again, and "Left" returns to 2. Only three of the five taps are
        // logged.
        for (const char *arrow : {"Left", "Right", "Right", "Right", "Left"})
            tap(bar->child(arrow));
        QCOMPARE(steps, QList({2, 3, 2}));

        QTest::ignoreMessage(QtWarningMsg, "傳入參數錯誤! From:1, To:5, Focus:6");
        // Page 6 lies outside 1 to 5. The call shows no new bar and also removes the old one, so
        // that the pages get their full height back.
        pages->AddInfo("", 1, 5, 6, {}, {});
        Clock::step();
        QVERIFY(!InfoCtrl::Of(pages->node()));
        QCOMPARE(pages->node()->height(), room);
    }

    void headerButtonsAreFoundByKey()
    {
        UIStatusButtonGroup *bar = views().StatusGroup;
        const auto add = [&](const char *key) {
            bar->AddChild(key, UIStatusBarItem_Text::Load({.Text = key}));
        };
        const auto shown = [&] {
            QStringList keys;
            // Goes through the children in their order, so the result tells which buttons are
            // visible and also how they are arranged.
            for (const Node *button : header("Buttons")->children()) {
                if (button->active())
                    keys << button->objectName();
            }
            return keys.join(' ');
        };
        for (const char *key : {"a", "b", "c"})
            add(key);
        const UIStatusBarItem *first = bar->GetButton("a");
        // The key is taken already. The first button has to stay, and the row must not gain a
        // second "a".
        add("a");
        Clock::step();
        QCOMPARE(bar->GetButton("a"), first);
        QCOMPARE(shown(), QString("a b c"));
        // An empty key matches none of the buttons, which hides them all.
        bar->ShowButton({});
        QCOMPARE(shown(), QString());
        // The buttons end up in the reverse order of the keys, "b a" for "a", "b", and the unknown
        // key is skipped.
        bar->ShowButtons({"a", "b", "unknown"});
        QCOMPARE(shown(), QString("b a"));
        bar->ShowButton("c", true, true);
        QCOMPARE(shown(), QString("c"));
        bar->RemoveButtons({"c"});
        add("c"); // in the same frame in which "c" was removed
        Clock::step();
        QVERIFY(bar->CheckButton("c"));
        // With the last argument set, the others are removed and not just hidden: afterwards
        // ButtonKeys() contains nothing but "b".
        bar->ShowButton("b", false, false, true);
        Clock::step();
        QCOMPARE(shown(), QString("b"));
        QCOMPARE(bar->ButtonKeys(), QStringList("b"));
        bar->Clear();
        QVERIFY(bar->ButtonKeys().isEmpty() && bar->TitleCount() == 0 && bar->IsRoot());
    }

    void noDataIsOnlyShownOnce()
    {
        Node *page = cell(views().PageGroup, 0);
        PageBase::ShowNoData(page);
        // No frame lies between the two calls, so the second one has to find the placard of the
        // first by itself.
        PageBase::ShowNoData(page);
        Clock::step();
        const auto placards = page->findChildren<Node *>("NoData");
        QCOMPARE(placards.size(), 1);
        QCOMPARE(Graphics::text(placards.first()->child("Text")), QString("無資料"));
    }

    void noDataIsShownAboveAButton()
    {
        auto *page = UIPage::Load();
        page->node()->setParentNode(root->parentNode());
        page->node()->setRectangle({0, 1}, {1, 1}, {0.5, 1}, {}, {0, 600});
        PageBase::ShowNoData(page->node());
        const Node *text = page->node()->child("NoData")->child("Text");
        const auto place = [](const Node *node) {
            return node->mapRectToItem(Stage::root(), node->boundingRect());
        };
        Clock::step();
        const double before = place(text).top();
        const Node *button = page->AddChild(UIBottomButton::Load({.Text = "new"}));
        pass(0.1);
        // Coordinates grow downwards, so a smaller top means that the text has moved up to make
        // room for the button. Its lower edge must also stay clear of the button.
        QVERIFY(place(text).top() < before && place(text).bottom() < place(button).top());
        page->node()->destroyNow();
    }

    void jumpsAimAtARecord()
    {
        QStringList &did = OwnPage::did;
        // The callbacks log to the same list as OwnPage, so the comparison below covers the
        // table's part and the page's part together.
        RegionTable::Entries[RegionEnum_all::盤點] = {
            .Page = [](Node *tab) { tab->add<OwnPage>(); },
            .ClearFilter = [&] { did << "clear"; },
            .Aim = [&](int Area, int ID) { did << QString("%1 %2").arg(Area).arg(ID); },
        };
        Node *tab = Node::create("tab");
        tab->setParentNode(root);
        // JumpTo() selects the tab through this function, so the test decides here which node
        // receives the page.
        RegionTable::SelectTab = [=](RegionEnum_all region) { RegionTable::Open(region, tab); };
        for (const int id : {7, 8}) { // the page already exists when the second jump starts
            RegionTable::JumpTo(RegionEnum_all::盤點, 2, id);
            Clock::step();
        }
        // The filter is cleared first and the aim set next, so that INIT already finds both in
        // place. The second jump runs INIT again instead of Reopen, although the page exists.
        QCOMPARE(did, QStringList({"clear", "2 7", "INIT", "clear", "2 8", "INIT"}));
        QCOMPARE(PageBase::OnRegion, RegionEnum_all::盤點);

        Node *other = Node::create("other");
        other->setParentNode(root);
        RegionTable::SelectTab = [=](RegionEnum_all region) { RegionTable::Open(region, other); };
        // Two jumps to a region without a page must still leave a single title, and the placard
        // shows a text of its own for this region.
        for (int i = 0; i < 2; ++i) {
            RegionTable::JumpTo(RegionEnum_all::BIM, 0, 1); // the region BIM has no page in this test
            Clock::step();
        }
        Clock::step();
        QCOMPARE(views().StatusGroup->TitleCount(), 1);
        const auto *placard = views().PageGroup->node()->findChild<Node *>("NoData");
        QCOMPARE(Graphics::text(placard->child("Text")), QString("尚無3D圖資"));
    }
};

QTEST_MAIN(tst_PageStack)
#include "tst_PageStack.moc"
