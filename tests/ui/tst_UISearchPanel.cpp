/*
 * Opens the search panel over a page, taps its chips by their texts, and checks the filter that
 * the panel reports when it closes. Categories come from database records written once, while the
 * page, the counters and the recorded filters start afresh for each test. The choices themselves
 * live in the condition cells and the category map that a test hands over, so a test can open the
 * panel again with the same objects and find its last choices. A filter is reported only if
 * something has changed.
 */
#include "Community.h"
#include "Seen.h"
#include "platform/device/Keyboard.h"
#include "platform/device/Screen.h"
#include "platform/input/Button.h"
#include "platform/input/CanvasGroup.h"
#include "platform/input/HitTest.h"
#include "platform/tree/Templates.h"
#include "storage/records/DB_Eq_Category.h"
#include "ui/UiTypes.h"
#include "ui/search/UISearchPanel.h"
#include "ui/widgets/buttons/UIStatusBarItem_Text.h"

#include <QtTest>

using Cells = UISearchPicker::Cells;

class tst_UISearchPanel : public QObject {
    Q_OBJECT

    std::unique_ptr<Community> community;
    Node *page = nullptr;
    // Counts the taps that reach the page, which shows whether a closed panel still blocks what is
    // below it.
    int pageTaps = 0;
    int closed = 0;
    QList<UISearchPanel::Filter> told;
    // Maps the number of a category to whether it is chosen. The panel writes into this shared
    // map, so a test can read the outcome there after closing. It is null at the start of each
    // test, and a test that leaves it so opens the panel without categories.
    std::shared_ptr<UISearchPanel::ClassSystemMap> classSystem;

    static Cells cells(const QStringList &names, const QStringList &chosen = {})
    {
        Cells cells = UISearchPicker::CellsOf(names);
        // The cells are reached through pointers, so the panel can change them although it gets
        // the map of conditions as const.
        for (const auto &cell : cells)
            cell->IsOn = chosen.contains(cell->Name);
        return cells;
    }

    static void addCategory(int seq, const QString &name, int parent)
    {
        DB_Eq_Category category;
        category.seq = seq;
        category.name = name;
        category.parent = parent;
        // Parent 0 marks a class on level 1. A category with a parent is a system on level 2, such
        // as 11, which belongs to class 1.
        category.level = parent ? 2 : 1;
        DB_TableBase_rsc::I()->connection().InsertOrReplace(category);
    }

    void open(const UISearchPanel::ConditionMap &conditions, const QString &keyword = {})
    {
        UISearchPanel::Load({.PreCanvas = page->component<CanvasGroup>(),
                             .KEY_WORD = keyword,
                             .ClassSystem = classSystem,
                             .Conditions = conditions,
                             .OnClosed = [this] { ++closed; },
                             .OnChanged = [this](const auto &filter) { told << filter; }});
    }

    void done()
    {
        tapText("完成");
        pass(0.4);
        // A failure here leaves just this helper, and the calling test goes on to its next line.
        QVERIFY(!seen("完成"));
    }

private slots:
    void initTestCase()
    {
        registerUiTypes();
        Clock::stepByHand(true);
        Stage::open();
        Templates::provide("Page", R"(
            import QtQuick
            import Caretaker
            Node { Canvas {} CanvasGroup {} Button {} Item { anchors.fill: parent } })");
        community = std::make_unique<Community>();
        for (const auto &[seq, name, parent] :
             std::initializer_list<std::tuple<int, QString, int>>{{1, "機電", 0},
                                                                  {2, "電氣", 0},
                                                                  {3, "消防", 0},
                                                                  {11, "給水", 1},
                                                                  {12, "排水", 1},
                                                                  {21, "照明", 2}})
            addCategory(seq, name, parent);
    }

    void init()
    {
        told.clear();
        closed = pageTaps = 0;
        classSystem = {};
        page = Templates::load("Page");
        page->component<Button>()->onClick.add([this] { ++pageTaps; });
        page->setParentNode(Stage::root());
        Clock::step();
    }
    void cleanup() { page->destroyNow(); }
    void cleanupTestCase()
    {
        Stage::close();
        community.reset();
    }

    void aFilterIsChosenAndReported()
    {
        classSystem = std::make_shared<UISearchPanel::ClassSystemMap>();
        for (const int seq : {1, 2, 3, 11, 12, 21})
            classSystem->insert(seq, false);
        const UISearchPanel::ConditionMap conditions{{"樓層", cells({"B2", "B1", "1F"})},
                                                     {"梯", cells({"東", "西"})}};
        open(conditions, "泵");
        pass(0.6);
        QCOMPARE(page->component<CanvasGroup>()->alpha(), 0);

        // The chips of a group have two columns. The third chip is hidden until a tap on "more".
        QCOMPARE(seen("B2")->y(), seen("B1")->y());
        QVERIFY(seen("B1")->x() > seen("B2")->x());
        QVERIFY(!seen("1F") && !seen("消防"));
        tapText("機電");
        // Choosing class 1 offers its systems 11 and 12. System 21 stays hidden because its class
        // 2 isn't chosen.
        QVERIFY(seen("排水") && !seen("照明"));
        tapText("排水");
        tapText("B1");
        tapText("東");
        tap(Stage::root()->componentBelow<InputField>()->node());
        // The text is added to the keyword the panel was opened with, and the report below has
        // lost the space at the end.
        QVERIFY(Hand::type("浦 ", false));
        done();

        QCOMPARE(told.size(), 1);
        QCOMPARE(told[0].Keyword, "泵浦");
        QCOMPARE(told[0].Classes, QList<int>({1}));
        QCOMPARE(told[0].Systems, QList<int>({12}));
        QCOMPARE(told[0].Conditions.value("樓層"), QStringList("B1"));
        QCOMPARE(told[0].Conditions.value("梯"), QStringList("東"));
        QCOMPARE(closed, 1);
        tap(page);
        // The tap arrives at the page again, so the closed panel no longer covers it.
        QCOMPARE(pageTaps, 1);

        // A reopened panel shows the last choices. Closing the panel without a change reports nothing.
        open(conditions, "泵浦");
        pass(0.6);
        QVERIFY(seen("排水") && !seen("照明"));
        done();
        QCOMPARE(told.size(), 1);
        QCOMPARE(Community::log.last(), "!無變更");

        open(conditions, "泵浦");
        pass(0.6);
        tapText("清空");
        QVERIFY(seen("給水") && !seen("照明")); // all systems are offered, but collapsed
        done();
        QVERIFY(told[1].Keyword.isEmpty() && told[1].Classes.isEmpty() && told[1].Systems.isEmpty());
        QCOMPARE(told[1].Conditions.value("樓層"), QStringList());
    }

    void aCategoryThatIsGoneIsNoLongerChosen()
    {
        classSystem = std::make_shared<UISearchPanel::ClassSystemMap>();
        classSystem->insert(1, true);
        classSystem->insert(99, true);
        open({{"梯", cells({"東"})}});
        pass(0.6);
        done();
        // No category record has the number 99, so the panel clears that entry. This counts as a
        // change, which is why one filter is reported although nothing was tapped.
        QVERIFY(classSystem->value(1) && !classSystem->value(99));
        QCOMPARE(told.size(), 1);
    }

    void theSystemsOfADeselectedClassAreDeselected()
    {
        classSystem = std::make_shared<UISearchPanel::ClassSystemMap>();
        for (const int seq : {1, 2, 12, 21})
            classSystem->insert(seq, true);
        open({{"梯", cells({"東"})}});
        pass(0.6);
        tapText("機電");
        // Deselecting class 1 takes system 12 with it, while class 2 keeps system 21.
        QVERIFY(!seen("排水") && seen("照明"));
        done();
        QCOMPARE(told[0].Classes, QList<int>({2}));
        QCOMPARE(told[0].Systems, QList<int>({21}));
    }

    void aSheetClosedWhileItRisesKeepsEverything()
    {
        UISearchPanel::ConditionMap conditions;
        for (int i = 0; i < 20; ++i)
            conditions.insert(QString::number(i), cells({"a", "b", "c"}, {"c"}));
        open(conditions);
        pass(0.25);
        tapText("完成");
        // The panel was told to close after 0.25 seconds, before it had risen fully. The page must
        // be visible at once, unlike under an open panel, where its alpha is 0.
        QCOMPARE(page->component<CanvasGroup>()->alpha(), 1);
        pass(0.5);
        tap(page);
        QCOMPARE(pageTaps, 1);
        QVERIFY(told.isEmpty());
        for (const auto &[title, group] : conditions)
            QVERIFY(group[2]->IsOn && !group[0]->IsOn);
    }

    void equalNamesInTwoGroupsAreIndependent()
    {
        const UISearchPanel::ConditionMap conditions{{"樓層", cells({"1", "2"}, {"1"})},
                                                     {"梯", cells({"1", "2"}, {"1"})}};
        open(conditions);
        pass(0.5);
        tapText("1");
        done();
        // The tap goes to the first "1" that is found, which stands in this group. The chip of the
        // same name in the other group must stay selected.
        QCOMPARE(told[0].Conditions.value("樓層"), QStringList());
        QCOMPARE(told[0].Conditions.value("梯"), QStringList("1"));
    }

    void selectsAllEntriesOfAGroup()
    {
        const UISearchPanel::ConditionMap conditions{{"樓層", cells({"a", "b", "c"})}, {"空", {}}};
        open(conditions);
        pass(0.5);
        tapText("全選");
        QVERIFY(!seen("全選")); // the empty group has no button for selecting all
        done();
        QCOMPARE(told[0].Conditions.value("樓層"), QStringList({"a", "b", "c"}));

        open(conditions);
        pass(0.5);
        QVERIFY(seen("c")); // selected entries are visible even in a collapsed group
        // The button offers to select everything again, although all three entries are still
        // selected from before. Tapping it changes its text, and the second tap then deselects
        // them all.
        tapText("全選");
        tapText("全不選");
        done();
        QCOMPARE(told[1].Conditions.value("樓層"), QStringList());
    }

    void itsSmallTextsAreWideEnoughForAThumb()
    {
        open({{"樓層", cells({"a", "b", "c", "d", "e"})}});
        pass(0.5);
        // A short text makes the hardest case, because the area for the thumb must not shrink
        // along with it.
        Graphics::setText(seen("全選"), "All");
        Clock::step();
        const auto buttonAt = [](QPointF point) {
            // The hit node may be a text inside a button, so the search goes upwards from there. A
            // point that hits nothing gives null.
            Node *node = Hit::at(Stage::root()->mapToScene(point)).node;
            return node ? node->componentAbove<Button>() : nullptr;
        };
        for (const QString text : {"All", "更多"}) {
            const QPointF middle = middleOf(seen(text));
            const Button *button = buttonAt(middle);
            // The loop below needs a real button. With null it would go on counting through the
            // empty space outside the stage.
            QVERIFY(button);
            // Pixels from the middle of the text to the edge of its button.
            const auto reach = [&](QPointF way) {
                int pixels = 0;
                // Counting starts on the middle pixel, so two opposite directions count that pixel
                // twice. A button reaching 60 pixels to each side gives 61 + 61 = 122 for a width
                // of 121, hence the comparison with > instead of >=.
                while (buttonAt(middle + pixels * way) == button)
                    ++pixels;
                return pixels;
            };
            const int least = int(44 * Screen::point());
            QVERIFY(reach({-1, 0}) + reach({1, 0}) > least);
            QVERIFY(reach({0, -1}) + reach({0, 1}) > least);
        }
        done();
    }

    void searchesByKeywordOnly()
    {
        open({});
        auto *second = UIStatusBarItem_Text::Load({.Text = "掃描"});
        UISearchPanel::Load({.Buttons = {second}}); // ignored, because a panel is already open
        pass(0.5);
        QVERIFY(!seen("掃描"));
        tap(Stage::root()->componentBelow<InputField>()->node());
        // Tapping the finishing button has to include this pending text, or the reported keyword
        // would be empty.
        QVERIFY(Hand::type("Pump", true)); // the input method hasn't committed the text yet
        Keyboard::setHeight(900);
        Clock::step();
        QVERIFY(middleOf(seen("完成")).y() < 2436 - 900); // above the keyboard
        done();
        // Puts the keyboard away again, since its height is not part of the page that is made anew
        // for each test.
        Keyboard::setHeight(0);
        QCOMPARE(told.size(), 1);
        QCOMPARE(told[0].Keyword, "Pump");
        QVERIFY(told[0].Conditions.isEmpty());
    }
};

QTEST_MAIN(tst_UISearchPanel)
#include "tst_UISearchPanel.moc"
