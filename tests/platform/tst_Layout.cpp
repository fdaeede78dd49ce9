/*
 * Builds small trees of nodes, lets the layout run and compares where the nodes end up. Each test
 * gets a fresh group of 600 by 600, adds layout components and children to it, and calls
 * Clock::step(), since time stands still otherwise and changes only take effect in a step. box()
 * and spans() serve to fill the group and to read the result. Layout::passes() and Layout::due()
 * show the cost: many changes have to be handled in one pass, and nothing may remain to be done
 * afterwards.
 */
#include "platform/Types.h"
#include "platform/graphics/Label.h"
#include "platform/rect/AspectRatioFitter.h"
#include "platform/rect/ContentSizeFitter.h"
#include "platform/rect/GridLayoutGroup.h"
#include "platform/rect/HorizontalLayoutGroup.h"
#include "platform/rect/Layout.h"
#include "platform/rect/LayoutElement.h"
#include "platform/rect/VerticalLayoutGroup.h"
#include "platform/time/Clock.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Templates.h"

#include <QtTest>

using Spans = QList<QPair<double, double>>; // position and size of each child along one axis

class tst_Layout : public QObject {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        registerPlatformTypes();
        // The expected widths of texts depend on the font, so it can't be left to the system.
        QGuiApplication::setFont(QFont("Noto Sans CJK TC"));
        // From here on, the tests decide when a frame passes, and can tell the state before a
        // layout from the one after it.
        Clock::stepByHand(true);
        Templates::provide(
            "Column", "import QtQuick\nimport Caretaker\n"
                      "Node { name: 'column'; sizeDelta: '600,0'\n"
                      "VerticalLayoutGroup { controlWidth: true; controlHeight: true; expandWidth: true\n"
                      "  childAlignment: VerticalLayoutGroup.UpperCenter; paddingBottom: 50 }\n"
                      "ContentSizeFitter { fitHeight: true } }");
        Templates::provide("Text",
                           "import QtQuick\nimport Caretaker\n"
                           "Node { Text { anchors.fill: parent; wrapMode: Text.Wrap; font.pixelSize: 40 } }");
    }

    void init()
    {
        m_group = Node::create("group");
        m_group->setSizeDelta({600, 600});
    }

    void cleanup()
    {
        m_group->destroyNow();
        // With the group gone, a step lets what is still due happen now and not in the next test.
        Clock::step();
    }

    void roomIsShared_data()
    {
        using Wishes = QList<QList<double>>; // minimum, preferred and flexible size of each child
        QTest::addColumn<Wishes>("wishes");
        QTest::addColumn<std::function<void(LineLayoutGroup *)>>("change");
        QTest::addColumn<Spans>("along");
        QTest::addColumn<Spans>("across");
        // Has to be turned into a std::function in each row, since test data must have exactly the
        // type of its column.
        const auto nothing = [](LineLayoutGroup *) {};
        using Change = std::function<void(LineLayoutGroup *)>;

        QTest::newRow("preferred sizes") << Wishes{{0, 100, 0}, {0, 200, 0}} << Change(nothing)
                                         << Spans{{0, 100}, {110, 200}} << Spans{{0, 100}, {0, 200}};
        // The minimums add up to 150 and the preferred sizes to 750, but there is room for 580. So
        // each child gets (580 - 150) / (750 - 150) = 43/60 of the way from its minimum to its
        // preferred size. The third has no way to go and keeps its 50.
        QTest::newRow("too little: all shrink evenly towards their minimum")
            << Wishes{{100, 300, 0}, {0, 400, 1}, {50, 50, 0}} << Change(nothing)
            << Spans{{0, 100 + 200 * 43 / 60.0}, {100 + 200 * 43 / 60.0 + 10, 400 * 43 / 60.0}, {550, 50}}
            << Spans{{0, 300}, {0, 600}, {0, 50}};
        // The minimum is never undercut: the row needs 400 + 10 + 300 = 710 and sticks out of the
        // group.
        QTest::newRow("less than the minimum") << Wishes{{400, 500, 0}, {300, 300, 0}} << Change(nothing)
                                               << Spans{{0, 400}, {410, 300}} << Spans{{0, 500}, {0, 300}};
        // 580 - 280 = 300 is left over. The weights 1 and 3 give 75 and 225, so 90 becomes 165 and
        // 315. Without a weight, a child keeps its 100. Across the row, any weight fills the whole
        // height.
        QTest::newRow("left over: by weight")
            << Wishes{{0, 90, 1}, {0, 100, 0}, {0, 90, 3}} << Change(nothing)
            << Spans{{0, 165}, {175, 100}, {285, 315}} << Spans{{0, 600}, {0, 100}, {0, 600}};
        // The weights 0 and 2 count as 1 and 2, so the 590 - 190 = 400 left over are split into
        // thirds.
        QTest::newRow("expanding: every weight at least 1")
            << Wishes{{0, 90, 0}, {0, 100, 2}} << Change([](LineLayoutGroup *group) {
                   group->setExpandWidth(true);
                   group->setExpandHeight(true);
               })
            << Spans{{0, 90 + 400 / 3.0}, {100 + 400 / 3.0, 100 + 800 / 3.0}} << Spans{{0, 600}, {0, 600}};
        // The children and their spacing take 310 of the 570 between the paddings, so the row
        // starts at 10 + 260 = 270. Their lower edges are at 600 - 40 = 560.
        QTest::newRow("paddings and alignment")
            << Wishes{{0, 100, 0}, {0, 200, 0}} << Change([](LineLayoutGroup *group) {
                   group->setPaddingLeft(10);
                   group->setPaddingRight(20);
                   group->setPaddingTop(30);
                   group->setPaddingBottom(40);
                   group->setChildAlignment(LayoutGroup::LowerRight);
               })
            << Spans{{270, 100}, {380, 200}} << Spans{{460, 100}, {360, 200}};
        // The wishes don't matter. Both children keep their 20, and the row of 50 in total starts
        // at (600 - 50) / 2 = 275.
        QTest::newRow("without control: keep their size and are only placed")
            << Wishes{{0, 100, 1}, {0, 200, 1}} << Change([](LineLayoutGroup *group) {
                   group->setControlWidth(false);
                   group->setControlHeight(false);
                   group->setChildAlignment(LayoutGroup::MiddleCenter);
               })
            << Spans{{275, 20}, {305, 20}} << Spans{{290, 20}, {290, 20}};
    }

    void roomIsShared()
    {
        QFETCH(QList<QList<double>>, wishes);
        auto *row = m_group->add<HorizontalLayoutGroup>();
        row->setSpacing(10);
        row->setControlWidth(true);
        row->setControlHeight(true);
        for (const QList<double> &wish : wishes) {
            Node *child = Node::create("child");
            // Only matters to the row without control, since the others replace this size.
            child->setSizeDelta({20, 20});
            auto *element = child->add<LayoutElement>();
            element->setMinWidth(wish[0]);
            element->setPreferredWidth(wish[1]);
            element->setFlexibleWidth(wish[2]);
            element->setMinHeight(wish[0]);
            element->setPreferredHeight(wish[1]);
            element->setFlexibleHeight(wish[2]);
            child->setParentNode(m_group);
        }
        QFETCH(std::function<void(LineLayoutGroup *)>, change);
        // Called after the children are added but before the step, so the layout runs with the
        // final settings.
        change(row);
        Clock::step();
        QTEST(spans(Axis::X), "along");
        QTEST(spans(Axis::Y), "across");
    }

    // The height of a wrapped text depends on its width, which the column decides. So the column
    // has to set the width first, and only then ask for the height.
    void textsMakeTheirRowsGrow()
    {
        Node *column = Templates::load("Column"), *text = Templates::load("Text"), *below = box(30);
        column->setParentNode(m_group);
        text->setParentNode(column);
        below->setParentNode(column);
        below->add<LayoutElement>()->setPreferredHeight(40);
        QQuickItem *graphic = text->graphics().first();
        // The text gets its own height, rounded up. Below it are the box, for which the column
        // uses the preferred 40 instead of its 30, and the padding of 50: 90 in total.
        const auto check = [&](double width) {
            Clock::step();
            QCOMPARE(text->size(), QSizeF(width, std::ceil(graphic->implicitHeight())));
            QCOMPARE(below->y(), text->height());
            QCOMPARE(column->height(), text->height() + 90);
        };
        graphic->setProperty("text", "short");
        check(600);
        const double line = text->height();
        QVERIFY(line > 40);
        graphic->setProperty("text", QString("word ").repeated(30));
        check(600);
        QVERIFY(text->height() > 3 * line);

        const double high = text->height();
        const quint64 passes = Layout::passes();
        column->setSizeDelta({1200, 0});
        check(1200);
        // Twice the width needs about half the lines. The factor leaves some room for a last line
        // that isn't full.
        QVERIFY(text->height() < high * 0.6);
        // Wrapping the text anew and moving what is below must not need a second pass.
        QCOMPARE(Layout::passes(), passes + 1);
        QVERIFY(!Layout::due());
    }

    void manyRowsCostOnePass()
    {
        auto *column = m_group->add<VerticalLayoutGroup>();
        column->setControlWidth(true);
        m_group->add<ContentSizeFitter>()->setFitHeight(true);
        // Finishes the layout of the empty group, so that only the rows are counted below.
        Clock::step();
        const quint64 passes = Layout::passes();
        for (int i = 0; i < 300; ++i) {
            Node *row = Node::create("row");
            row->add<HorizontalLayoutGroup>();
            row->setSizeDelta({100, 10});
            row->setParentNode(m_group);
        }
        Clock::step();
        // One pass for all 300 rows, not one for each of them.
        QCOMPARE(Layout::passes(), passes + 1);
        QCOMPARE(m_group->height(), 3000);
        QCOMPARE(m_group->children().last()->y(), 2990);
        Clock::step();
        // A step without changes doesn't lay out anything.
        QCOMPARE(Layout::passes(), passes + 1);
    }

    void changingAChildMovesTheOthers()
    {
        auto *column = m_group->add<VerticalLayoutGroup>();
        Node *first = box(100), *second = box(50), *third = box(20);
        const auto tops = [&] {
            Clock::step();
            return QList{first->y(), second->y(), third->y()};
        };
        QCOMPARE(tops(), QList<double>({0, 100, 150}));
        first->setSizeDelta({10, 30});
        QCOMPARE(tops(), QList<double>({0, 30, 80}));
        second->setActive(false);
        // The hidden box takes no room, so the third moves up to 30. It isn't moved itself and
        // still tells its old place, which is also 30.
        QCOMPARE(tops(), QList<double>({0, 30, 30}));
        second->setActive(true);
        third->setSiblingIndex(0);
        // As the first child, the box of 20 pushes the others down to 20 and 50.
        QCOMPARE(tops(), QList<double>({20, 50, 0}));
        auto *element = first->add<LayoutElement>();
        element->setIgnoreLayout(true);
        first->setAnchoredPosition({0, 0}); // in the middle of the group
        // Ignored by the group, the box is placed by its anchors: (600 - 30) / 2 = 285. The others
        // close the gap.
        QCOMPARE(tops(), QList<double>({285, 20, 0}));
        m_group->setSizeDelta({600, 800});
        // The ignored box still follows the size of its parent: (800 - 30) / 2 = 385.
        QCOMPARE(tops(), QList<double>({385, 20, 0}));
        element->setIgnoreLayout(false);
        third->destroy();
        Clock::step();
        // Back in the layout, the first box takes its 30 again, and the destroyed one takes
        // nothing.
        QCOMPARE(second->y(), 30);

        second->setAnchorMax({1, 0.5}); // the anchors now reach from the middle to the right edge
        m_group->setSizeDelta({400, 800});
        Clock::step();
        // Half of the new width of 400, plus the 10 of its size delta.
        QCOMPARE(second->width(), 210);
        second->setAnchorMax({0.5, 0.5});

        // Replaces the vertical layout group by a horizontal one.
        column->remove();
        m_group->add<HorizontalLayoutGroup>();
        Clock::step();
        // Behind the first box, which is 10 wide, and at the top again.
        QCOMPARE(second->position(), QPointF(10, 0));

        second->setSizeDelta({10, 70});
        first->setSizeDelta({40, 70});
        // Lays out at once, without a step of the clock.
        Layout::rebuildNow(m_group);
        QCOMPARE(second->position(), QPointF(40, 0));
    }

    void hiddenNodesWaitUntilTheyAreShown()
    {
        m_group->add<VerticalLayoutGroup>();
        m_group->setActive(false);
        Node *first = box(100), *second = box(50);
        Clock::step();
        // A hidden group doesn't ask for a layout, however many children it gets.
        QVERIFY(!Layout::due());
        m_group->setActive(true);
        // Showing the group has to make up for what was put off.
        Clock::step();
        QCOMPARE(first->y(), 0);
        QCOMPARE(second->y(), 100);
    }

    // Labels ask for the width of their text at the full font size. If the row is too narrow, they use a
    // smaller font.
    void labelsFitThemselvesIn()
    {
        Templates::provide("Fitting",
                           "import QtQuick\nimport Caretaker\nNode { Label { anchors.fill: parent; "
                           "fontSizeMode: Text.Fit; font.pixelSize: 60; minimumPixelSize: 10 } }");
        auto *row = m_group->add<HorizontalLayoutGroup>();
        row->setControlWidth(true);
        row->setControlHeight(true);
        QList<Label *> labels;
        for (const QString text : {"設備", "養護巡檢紀錄"}) {
            Node *node = Templates::load("Fitting");
            labels << Graphics::label(node);
            labels.last()->setText(text);
            node->setParentNode(m_group);
        }
        Clock::step();
        // Each character is as wide as the font size: 2 * 60 = 120 and 6 * 60 = 360.
        QCOMPARE(spans(Axis::X), Spans({{0, 120}, {120, 360}}));
        QCOMPARE(labels[1]->fontInfo().property("pixelSize").toInt(), 60);

        m_group->setSizeDelta({240, 600});
        Clock::step();
        // There is half the room of the 480 they ask for, so both shrink by half. Six characters
        // in 180 need a font size of 30.
        QCOMPARE(spans(Axis::X), Spans({{0, 60}, {60, 180}}));
        QCOMPARE(labels[1]->fontInfo().property("pixelSize").toInt(), 30);

        labels[1]->setText("養護");
        Clock::step();
        // The wish is measured at the full font size, not at the 30 used just before. So both
        // labels fit again, and the font grows back.
        QCOMPARE(spans(Axis::X), Spans({{0, 120}, {120, 120}}));
        QCOMPARE(labels[1]->fontInfo().property("pixelSize").toInt(), 60);
    }

    void gridsFillRowAfterRow()
    {
        auto *grid = m_group->add<GridLayoutGroup>();
        grid->setCellSize({100, 50});
        grid->setSpacing({10, 20});
        grid->setColumns(2);
        grid->setPaddingTop(5);
        m_group->add<ContentSizeFitter>()->setFitHeight(true);
        for (int i = 0; i < 3; ++i)
            box(10);
        Clock::step();
        QCOMPARE(spans(Axis::X), Spans({{0, 100}, {110, 100}, {0, 100}}));
        // The third child begins the second row at 5 + 50 + 20 = 75. With its height of 50, this
        // makes the group 125 high.
        QCOMPARE(spans(Axis::Y), Spans({{5, 50}, {5, 50}, {75, 50}}));
        QCOMPARE(m_group->height(), 125);

        grid->setColumns(0);
        grid->setSpacing({});
        grid->setCellSize({600, 50});
        grid->setPaddingLeft(-600);
        Clock::step();
        // The negative padding moves the first cell out of the group to the left. All three are in
        // one row, so the height is only 5 + 50 = 55.
        QCOMPARE(spans(Axis::X), Spans({{-600, 600}, {0, 600}, {600, 600}}));
        QCOMPARE(m_group->height(), 55);
    }

    // All modes start from 100 by 40 in the middle of a square of 600, with a ratio of 2. The
    // first derives the height of 50 from the width, the second the width of 80 from the height.
    // The last two ignore the size: one fits in with 600 by 300, the other covers the square with
    // 1200 by 600 and sticks out by 300 on both sides.
    void picturesKeepTheirRatio_data()
    {
        QTest::addColumn<AspectRatioFitter::Mode>("mode");
        QTest::addColumn<QRectF>("place");
        QTest::newRow("height") << AspectRatioFitter::WidthControlsHeight << QRectF(250, 275, 100, 50);
        QTest::newRow("width") << AspectRatioFitter::HeightControlsWidth << QRectF(260, 280, 80, 40);
        QTest::newRow("inside") << AspectRatioFitter::FitInParent << QRectF(0, 150, 600, 300);
        QTest::newRow("around") << AspectRatioFitter::EnvelopeParent << QRectF(-300, 0, 1200, 600);
    }

    void picturesKeepTheirRatio()
    {
        QFETCH(AspectRatioFitter::Mode, mode);
        Node *picture = Node::create("picture");
        picture->setParentNode(m_group);
        picture->setSizeDelta({100, 40});
        auto *fitter = picture->add<AspectRatioFitter>();
        fitter->setAspectMode(mode);
        fitter->setAspectRatio(2);
        Clock::step();
        QTEST(QRectF(picture->position(), picture->size()), "place");
        // Changed and changed back before the step. The detour must leave no trace in the size of
        // the picture.
        m_group->setSizeDelta({60, 60});
        m_group->setSizeDelta({600, 600});
        Clock::step();
        QTEST(QRectF(picture->position(), picture->size()), "place");
        QVERIFY(!Layout::due());
    }

    void picturesFollowTheirParent()
    {
        Node *picture = Node::create("picture");
        picture->setParentNode(m_group);
        auto *fitter = picture->add<AspectRatioFitter>();
        fitter->setAspectMode(AspectRatioFitter::FitInParent);
        fitter->setAspectRatio(2);
        Clock::step();
        m_group->setSizeDelta({200, 400});
        Clock::step();
        // The width is the limit now: 200 / 2 = 100, although there would be a height of 400.
        QCOMPARE(picture->size(), QSizeF(200, 100));
    }

    // A photo fills the width of its column, and an icon the height of its row.
    void groupsRespectAspectRatios()
    {
        auto *column = m_group->add<VerticalLayoutGroup>();
        column->setControlWidth(true);
        column->setExpandWidth(true);
        column->setControlHeight(true);
        Node *photo = box(10), *below = box(10);
        auto *fitter = photo->add<AspectRatioFitter>();
        fitter->setAspectMode(AspectRatioFitter::WidthControlsHeight);
        fitter->setAspectRatio(3);
        Clock::step();
        // The column sets the width of 600, and the ratio of 3 makes it 200 high. The box below
        // has to start from that height, not from the original 10.
        QCOMPARE(photo->size(), QSizeF(600, 200));
        QCOMPARE(below->y(), 200);

        Node *row = box(0);
        auto *rowGroup = row->add<HorizontalLayoutGroup>();
        rowGroup->setControlHeight(true);
        rowGroup->setExpandHeight(true);
        // Tells the column how high the row shall be. The row hands this height on to its
        // children.
        row->add<LayoutElement>()->setPreferredHeight(50);
        Node *icon = box(10), *beside = box(10);
        // box() puts each node into the group first, so these two have to be moved into the row.
        icon->setParentNode(row);
        beside->setParentNode(row);
        auto *iconFitter = icon->add<AspectRatioFitter>();
        iconFitter->setAspectMode(AspectRatioFitter::HeightControlsWidth);
        iconFitter->setAspectRatio(2);
        Clock::step();
        // The row controls only the height, so the width of 2 * 50 = 100 is left to the fitter.
        // The row still has to place the next box behind it.
        QCOMPARE(icon->size(), QSizeF(100, 50));
        QCOMPARE(beside->x(), 100);
        // The groups and the fitters must come to an agreement, and not trigger each other again
        // and again.
        QVERIFY(!Layout::due());
    }

    void contradictoryLayoutEndsWithAWarning()
    {
        // Undoes the work of the group: as soon as the height becomes the preferred 15, it sets
        // 20, which makes another layout necessary. This would go on forever.
        class Restless : public Component {
            void onRectChange() override
            {
                if (node()->height() == 15)
                    node()->setSizeDelta({10, 20});
            }
        };
        m_group->add<VerticalLayoutGroup>()->setControlHeight(true);
        Node *restless = box(10);
        restless->add<LayoutElement>()->setPreferredHeight(15);
        restless->add<Restless>();
        // The test also fails if this warning doesn't come. It names the group by the name given
        // in init().
        QTest::ignoreMessage(QtWarningMsg, "The layout of group contradicts itself");
        Clock::step();
        // Giving up has to clear what is due, or the next step would start the same struggle
        // again.
        QVERIFY(!Layout::due());
        Node *second = box(10);
        restless->destroyNow();
        Clock::step();
        // Without the troublemaker, the same group is laid out as usual.
        QCOMPARE(second->y(), 0);
    }

private:
    // Adds a node of width 10 as the last child of the group.
    Node *box(double height)
    {
        Node *node = Node::create("box");
        node->setSizeDelta({10, height});
        node->setParentNode(m_group);
        return node;
    }

    // Position and size of each child within the group, in the order of the children, which isn't
    // always the order on the screen. Along the Y axis, positions count down from the top.
    Spans spans(Axis axis) const
    {
        Spans spans;
        for (const Node *child : m_group->children()) {
            if (axis == Axis::X)
                spans << qMakePair(child->x(), child->width());
            else
                spans << qMakePair(child->y(), child->height());
        }
        return spans;
    }

    // Made anew for each test by init(), and destroyed with all its children by cleanup().
    Node *m_group = nullptr;
};

QTEST_MAIN(tst_Layout)
#include "tst_Layout.moc"
