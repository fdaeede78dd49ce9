/*
 * Checks the frame around the viewer: page titles, tabs, bars, buttons, the search field, dropdown
 * and icons. Each test begins with a new main frame that shows the title "a", and afterwards
 * everything below the stage's root is destroyed. Widgets are loaded without a parent, so a test
 * hangs them on the root or into a bar before it taps them. Time moves in steps chosen by the
 * test, which lets it look at a state during an animation as well as after it. Callbacks write
 * into local lists or counters that are compared at the end.
 */
#include "Finger.h"
#include "PackagedFiles.h"
#include "planned/ui/PlannedUiTypes.h"
#include "planned/ui/bars/UIBackButton.h"
#include "planned/ui/bars/UIControllBar.h"
#include "planned/ui/bars/UIControllBottom.h"
#include "planned/ui/bars/UIDropdown.h"
#include "planned/ui/bars/UIImages.h"
#include "planned/ui/bars/UISearchGroup.h"
#include "planned/ui/bars/UISegmentedControl.h"
#include "planned/ui/frame/UIMain.h"
#include "planned/ui/frame/WelmarUIToolbarItemLabel.h"
#include "platform/input/InputField.h"
#include "platform/tree/Graphics.h"
#include "ui/notifications/UIUtility.h"
#include "ui/scaling/Hippo.h"

#include <QtTest>

using Welmar::UI::UIToolbarItemLabel;

class tst_ViewerFrame : public QObject {
    Q_OBJECT

    UIMain *main = nullptr;
    // Belongs to the main frame, so it is fetched again whenever init() loads a new one.
    UIStatusBox *titles = nullptr;

    // The titles with their positions, for example "a left".
    QStringList shownTitles() const
    {
        QStringList shown;
        for (const Node *title : titles->node()->children()) {
            const double middle = titles->node()->mapFromItem(title, title->boundingRect().center()).x();
            // The title's centre as a fraction of the box's width. In a box 1000 pixels wide, a
            // centre at 500 gives 0.5 and counts as the middle, while 390 still counts as left.
            const double way = middle / titles->node()->width();
            shown << Graphics::text(title) + (way < 0.4 ? " left" : way < 0.6 ? " middle" : " right");
        }
        // Sorting makes the result independent of the order in which the title nodes are stored.
        shown.sort();
        return shown;
    }

    template<class Widget> Widget *show()
    {
        // The widget belongs to the stage once it has a parent, and the clock step lets its layout
        // settle before a test measures it.
        auto *widget = UIUtility::Load<Widget>();
        widget->node()->setParentNode(Stage::root());
        Clock::step();
        return widget;
    }

private slots:
    void initTestCase()
    {
        registerPlannedUiTypes();
        Clock::stepByHand(true);
        Stage::open();
    }

    void init()
    {
        main = show<UIMain>();
        titles = main->UIStatusBox();
        titles->LoadStatusWithoutAnim("a");
    }

    void cleanup()
    {
        // Loops over a copy of the list, because destroying a node removes it from the children of
        // the root.
        for (Node *node : QList(Stage::root()->children()))
            node->destroyNow();
    }

    void cleanupTestCase() { Stage::close(); }

    void titlesMoveWithThePages()
    {
        titles->LoadStatusNewPage("b");
        QVERIFY(main->Shield());
        pass(0.4);
        QVERIFY(!main->Shield());
        QCOMPARE(shownTitles(), QStringList({"a left", "b middle"}));

        titles->LoadStatusNewPage("c");
        titles->LoadStatusNewPage("d");
        // Called while the titles of the two pages before are still moving. Going back from "d"
        // leaves "c" in the middle, and the argument names the title that then stands on the left.
        titles->LoadBack("b");
        pass(0.1);
        QVERIFY(main->Shield());
        pass(0.3);
        // All three calls together are finished after 0.4 seconds, the same time as a single one,
        // so the animations don't queue up.
        QVERIFY(!main->Shield());
        QCOMPARE(shownTitles(), QStringList({"b left", "c middle"}));

        // An empty title leaves the left side free, so "b" remains alone in the middle.
        titles->LoadBack_WithoutAnim({});
        QCOMPARE(shownTitles(), QStringList{"b middle"});
        titles->LoadBack("a"); // ignored, because only one title is left
        QVERIFY(!main->Shield());
        QCOMPARE(shownTitles(), QStringList{"b middle"});

        titles->LoadStatusNewPage("c");
        // Interrupts the animation for "c". Both titles are in place at once, the first argument
        // in the middle and the second on the left, and the shield is lifted without any waiting.
        titles->LoadStatusWithoutAnim("e", "d");
        QVERIFY(!main->Shield());
        QCOMPARE(shownTitles(), QStringList({"d left", "e middle"}));
    }

    void theMarkerStandsAtTheTabThatIsOn_data()
    {
        QTest::addColumn<bool>("grouped");
        QTest::newRow("alone") << false;
        QTest::newRow("in a group") << true;
    }

    void theMarkerStandsAtTheTabThatIsOn()
    {
        QFETCH(bool, grouped);
        const auto group = std::make_shared<Welmar::UI::UIToggleGroup>();
        QList<UIToolbarItemLabel *> tabs;
        for (int i = 0; i < 3; ++i) {
            tabs << UIUtility::Load<UIToolbarItemLabel>();
            // The group is given before the tab joins the toolbar. In the other data row the tabs
            // have no group and can all be on together.
            if (grouped)
                tabs.last()->SetUIToggleGroup(group);
            main->AddToolbarItem(tabs.last());
        }
        const auto marked = [&] {
            QList<int> marked;
            for (int i = 0; i < tabs.size(); ++i) {
                const Node *marker = tabs[i]->node()->child("Highlight");
                // A marker counts only when it has arrived at x = 0 of its tab. While it slides
                // from one tab to another no tab is marked, so the checks after a move wait 0.8
                // seconds.
                if (marker && marker->active() && qFuzzyIsNull(marker->anchoredPosition().x()))
                    marked << i;
            }
            return marked;
        };
        Clock::step();
        QCOMPARE(marked(), QList<int>());
        tap(tabs[2]->node());
        // Needs no waiting, because the first marker has no earlier tab to slide from.
        QCOMPARE(marked(), QList<int>{2});
        tap(tabs[0]->node());
        pass(0.8);
        QCOMPARE(marked(), QList<int>{0});
        // A second tap on a tab of a group changes nothing. A tab without a group is switched off, and the
        // marker returns to tab 2, which is still on.
        tap(tabs[0]->node());
        pass(0.8);
        QCOMPARE(marked(), QList<int>{grouped ? 0 : 2});
        // In a group, tab 2 went off when tab 0 was tapped, so nothing changes. Without a group it
        // is the last tab that is on, and the marker disappears.
        tabs[2]->SetIsOn(false);
        pass(0.8);
        QCOMPARE(marked(), grouped ? QList<int>{0} : QList<int>());
    }

    void hiddenBackButtonIgnoresTaps()
    {
        int steps = 0;
        main->OnClick_BackBTN = [&] { ++steps; };
        const Node *button = main->node()->componentBelow<UIBackButton>()->node();
        for (const bool visible : {false, true, false}) {
            main->SetVisibleBackBTN(visible);
            pass(0.3);
            tap(button);
        }
        // Three taps are made, but only the one on the visible button may count. The last round
        // makes sure that a button which was shown before ignores taps again.
        QCOMPARE(steps, 1);
    }

    void theProgressLineGoesWhenAllIsDone()
    {
        const Node *line = main->node()->child("Safe")->child("Pages")->child("Progress");
        for (const double progress : {0.0, 0.5, 1.0}) {
            main->SetProgressTop(progress);
            Clock::step();
            // The line is hidden at 0 as well as at 1. At 0.5 it covers half of its parent's
            // width.
            QCOMPARE(line->active(), progress == 0.5);
            if (line->active())
                QCOMPARE(line->width(), line->parentNode()->width() / 2);
        }
    }

    void aBarOfTwoRowsSharesItsHeight()
    {
        for (const int rows : {0, 2}) {
            auto *bar = show<UIControllBar>();
            bar->Row = rows;
            auto *search = UIUtility::Load<UISearchGroup>();
            auto *segments = UIUtility::Load<UISegmentedControl>();
            bar->AddChild(search);
            bar->AddChild(segments);
            const double height = bar->node()->height();
            QCOMPARE(search->node()->y(), 0);
            // With Row at 2, each child gets half the height and the second begins where the first
            // ends. With 0, both lie at the top and take the full height.
            QCOMPARE(search->node()->height(), rows ? height / 2 : height);
            QCOMPARE(segments->node()->y(), rows ? height / 2 : 0);
            QCOMPARE(segments->node()->height(), rows ? height / 2 : height);
        }
    }

    void aBarThatSlidAwayLetsTouchesThrough()
    {
        int taps = 0;
        auto *bar = show<UIControllBar>();
        auto *group = UIUtility::Load<UIGroupBTN>();
        group->AddChild(UIControllBTN::Load({.Text = "a", .OnClick = [&](UIControllBTN *) { ++taps; }}));
        bar->AddChild(group);
        Clock::step();
        const QPointF place = middleOf(group->node());
        // The place was measured before the bar moved. Taps fall there right after each change and
        // again 0.2 seconds later, four in all, and the total has to be one.
        for (const auto fade : {UIControllBar::FadeEnum::FadeOut, UIControllBar::FadeEnum::FadeIn}) {
            bar->SetFade(fade);
            tap(place);
            pass(0.2);
            tap(place);
        }
        QCOMPARE(taps, 1);
        group->Clear();
        QVERIFY(group->node()->children().isEmpty());
    }

    void theBottomBarShowsOneGroup()
    {
        auto *bar = show<UIControllBottom>();
        Node *view = Node::create("View");
        view->setRectangle({0, 0}, {1, 1}, {0.5, 0.5}, {}, {});
        view->setParentNode(Stage::root());
        bar->RefHippo = view->add<Hippo>();

        const auto make = [] { return Ref(UIUtility::Load<UIGroupBTN>()); };
        // These references turn null when their widget is destroyed, which lets the test see that
        // "first" is gone after "second" took its place.
        const auto first = make(), second = make(), edit = make(), refused = make();
        bar->AddChild(first.get());
        bar->AddChild(second.get());
        bar->AddChild(edit.get(), "edit");
        bar->AddChild(refused.get(), "edit");
        // A second group without a name replaces the first and destroys it. A second group under
        // the name "edit" is turned away instead and stays without a parent.
        QVERIFY(!first && !refused->node()->parentNode());
        QVERIFY(second->IsVisible() && !edit->IsVisible());

        using FadeEnum = UIControllBottom::FadeEnum;
        bar->Fade(FadeEnum::FadeIn, "edit");
        pass(0.2);
        QVERIFY(!second->IsVisible() && edit->IsVisible());
        // The bar lifts the lower edge of the view by its own height, so the two don't overlap.
        // Fading out brings the edge back to 0.
        QCOMPARE(view->offsetMin().y(), bar->node()->height());
        // A name that no group has hides the group shown before, and nothing takes its place.
        bar->Fade(FadeEnum::FadeIn, "unknown");
        QVERIFY(!second->IsVisible() && !edit->IsVisible());
        bar->Fade(FadeEnum::FadeOut);
        pass(0.2);
        QVERIFY(!second->IsVisible());
        QCOMPARE(view->offsetMin().y(), 0);
        // This group was never attached to the stage, so cleanup() wouldn't reach it.
        refused->node()->destroyNow();
    }

    void aButtonMarksWhatIsntSaved()
    {
        auto *button = UIControllBTN::Load({.Text = "Save"});
        const auto shown = [button] { return Graphics::text(button->node()->child("Text")); };
        button->SetDirty(true);
        button->SetDirty(true);
        // Marking the button twice must add a single star.
        QCOMPARE(shown(), "Save*");
        button->SetDirty(false);
        QCOMPARE(shown(), "Save");
        button->node()->destroyNow();
    }

    void segmentsTellEachChangeOnce()
    {
        QStringList told;
        auto *control = show<UISegmentedControl>();
        QList<UISegmentedItem *> items;
        for (const char *name : {"a", "b"}) {
            items << UISegmentedItem::Load({.Text = name,
                                            .IsOn = items.isEmpty(),
                                            .Group = control->Group(),
                                            .OnValueChanged = [&](const UISegmentedItem *item, bool on) {
                                                told << item->Text() + (on ? " on" : " off");
                                            }});
            control->AddChild(items.last());
        }
        Clock::step();
        tap(items[1]->node());
        tap(items[1]->node());
        // The order in which the two items report isn't fixed here, so the list is sorted. The
        // second tap hits an item that is already on and adds nothing.
        told.sort();
        QCOMPARE(told, QStringList({"a off", "b on"}));
        control->SetIsVisible(false);
        tap(items[0]->node());
        // The hidden control ignored the tap on "a", so "b" is still on.
        QVERIFY(items[1]->IsOn());
    }

    void aKeywordIsSearchedByButtonAndByKey()
    {
        QStringList told;
        auto *search = show<UISearchGroup>();
        search->OnClick_SearchBTN = [&](const QString &text) { told << text; };
        search->OnClick_CloseBTN = [&] { told << "closed"; };
        const Node *box = search->node()->child("Search");
        tap(box);
        Hand::type("pump", false);
        tap(search->node()->child("SearchBTN"));
        tap(box);
        // The first search left "pump" in the box, so one more letter makes "pumps". The line
        // break then starts the search just as the button did.
        Hand::type("s", false);
        Hand::type("\n", false);
        tap(search->node()->child("CloseBTN"));
        QCOMPARE(told, QStringList({"pump", "pumps", "closed"}));
        QCOMPARE(box->component<InputField>()->text(), "");
    }

    void aDropdownOpensAndCloses()
    {
        QList<bool> told;
        auto *header = show<UIDropdown>();
        header->node()->setSizeDelta({300, header->node()->height()});
        header->onClick.add([&](bool open) { told << open; });
        for (const double angle : {90, -90}) {
            tap(header->node());
            pass(0.3);
            // The first tap opens the dropdown and turns the arrow to 90 degrees, and the second
            // closes it and turns the arrow to -90.
            QCOMPARE(header->node()->child("Arrow")->angle(), angle);
        }
        QCOMPARE(told, QList<bool>({true, false}));
    }

    void iconsComeByFolderAndName()
    {
        const QByteArray icon = R"(<svg xmlns="http://www.w3.org/2000/svg" width="16" height="16"/>)";
        const PackagedFiles files(
            {{"pictures/UIImages/tools/saw.svg", icon}, {"pictures/Image/signs/exit.svg", icon}});
        QCOMPARE(UIImages::LoadSprite("tools", "saw").name, "saw");
        QCOMPARE(UIImages::LoadSprite("signs", "exit").name, "exit");
        // The name exists, but in the folder "tools". Both picture roots are searched, yet the
        // folder must match too.
        QVERIFY(!UIImages::LoadSprite("signs", "saw"));
    }
};

QTEST_MAIN(tst_ViewerFrame)
#include "tst_ViewerFrame.moc"
