/*
 * Builds rows, pages and sliding strips on a stage and checks their geometry and their answers to
 * taps. The clock is stepped by hand, so a test changes something, lets a frame or some time pass,
 * and then measures. init() gives each test an empty log and a fresh page, and add() puts a row on
 * that page. The actions of tapped rows append words to the log, so comparing it also checks their
 * order. Sizes written as a product with 3 are units times the pixels per unit of the 1125 pixel
 * wide screen.
 */
#include "Finger.h"
#include "platform/device/Screen.h"
#include "platform/graphics/Label.h"
#include "platform/rect/GridLayoutGroup.h"
#include "platform/rect/Layout.h"
#include "ui/UiTypes.h"
#include "ui/scaling/Cat.h"
#include "ui/scaling/Extensions.h"
#include "ui/scaling/IOSDevices.h"
#include "ui/widgets/display/UILine.h"
#include "ui/widgets/display/UISpace.h"
#include "ui/widgets/pages/TessaroUIBox.h"
#include "ui/widgets/pages/TessaroUIPage.h"
#include "ui/widgets/pages/UIGridLayout.h"
#include "ui/widgets/pages/UINull.h"
#include "ui/widgets/rows/UITextText.h"
#include "ui/widgets/rows/UITextTextIcon.h"
#include "ui/widgets/rows/UITextTextXL.h"

#include <QtTest>

using TessaroUI::UIBox;
using TessaroUI::UIPage;

class tst_FormRows : public QObject {
    Q_OBJECT

    UIPage *page = nullptr;
    QStringList told;
    const Sprite icon{"icon", QUrl("qrc:/_svg/New_Trash.svg"), {16, 16}, {0, 0, 16, 16}};

    // Steps one frame after adding, so the returned row already has the size and position that the
    // tests read or tap.
    template<class Row> Row *add(Row *row)
    {
        page->AddChild(row);
        Clock::step();
        return row;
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
        told.clear();
        page = UIPage::Load();
        page->node()->setParentNode(Stage::root());
    }

    void cleanup()
    {
        page->node()->destroyNow();
        // Runs after a failed test too, so a screen or orientation changed by one test doesn't
        // reach the next.
        Screen::describe("1125x2436@458");
        IOSDevices::SetOrientation(OrientationEnum::Portrait);
    }
    void cleanupTestCase() { Stage::close(); }

    void aPageIsLaidOutOnceAFrame()
    {
        // The counter keeps running across tests, so the check below uses the difference: 61 added
        // children may cost one pass in total.
        const auto passes = Layout::passes();
        for (int i = 0; i < 30; ++i) {
            page->AddChild(UITextTextXL::Load({.Left = "a", .Right = "b"}));
            page->AddChild(UILine::Load());
        }
        auto *first = UISpace::Load({}, 30);
        page->AddChild(first, 0);
        Clock::step();
        QCOMPARE(Layout::passes(), passes + 1);
        const Node *content = first->node()->parentNode();
        QCOMPARE(first->node()->y(), 0);
        QCOMPARE(content->children()[1]->y(), 30);
        // The space takes 30 pixels, and each of the 30 pairs a row of 132 and a line of 3: 30 +
        // 30 * 135 = 4080.
        QCOMPARE(content->height(), 30 + 30 * (44 * 3 + 3));
        page->Clear();
        Clock::step();
        QCOMPARE(page->ChildCount(), 0);
        QCOMPARE(content->height(), 0);
    }

    void rowsGrowWithTheirTexts()
    {
        auto *row = add(UITextTextXL::Load({.Left = "a", .Right = "b"}));
        QCOMPARE(row->node()->height(), 44 * 3);
        row->SetRightTXT(QString("長").repeated(40));
        Clock::step();
        // A row with one line is 132 pixels high, so more than 180 means that the 40 characters
        // have wrapped.
        QVERIFY(row->node()->height() > 60 * 3);
        // Without a left text the row has no node for it, and the value starts at the left margin
        // of 48 pixels.
        auto *alone = add(UITextText::Load({.Right = "b"}));
        QCOMPARE(alone->node()->children().size(), 1);
        QCOMPARE(alone->node()->children().first()->x(), 16 * 3);
    }

    void rowsWithoutAnActionIgnoreTaps()
    {
        tap(add(UITextText::Load({.Left = "a", .Right = "b"}))->node());
        tap(add(UITextText::Load({.Left = "a", .OnClick = [this] { told << "a"; }}))->node());
        // any_cast needs the exact type, hence the explicit QString: a plain literal would be
        // stored as a pointer and the cast would throw.
        auto *row = add(UITextTextXL::Load(
            {.OnClick = [this](UITextTextXL *self) { told << std::any_cast<QString>(self->TagItem); },
             .tagItem = QString("tag")}));
        // Adds to the action from Load() instead of replacing it, so one tap logs "tag" and then
        // "more".
        row->AddOnClick([this] { told << "more"; });
        tap(row->node());
        auto *later = add(UITextTextXL::Load({.Left = "a"}));
        later->AddOnClick([this] { told << "later"; });
        tap(later->node());
        QCOMPARE(told, QStringList({"a", "tag", "more", "later"}));
    }

    void theArrowTurnsWithItsPicker()
    {
        auto *row = add(UITextTextXL::Load({.Icon = icon, .ShowDropdown = true}));
        const Node *arrow = row->node()->child("Dropdown"), *sign = row->node()->child("Icon");
        QVERIFY(sign->x() + sign->width() < arrow->x());
        row->SetOpenDropdown(true);
        pass(0.1);
        const double halfway = arrow->angle();
        QVERIFY(halfway > 10 && halfway < 170);
        row->SetOpenDropdown(false);
        Clock::step();
        // Closing in the middle must turn back from the current angle. A jump to 0 would fail
        // here: from 90 degrees, one frame may not go below 45.
        QVERIFY(arrow->angle() > halfway / 2);
        pass(0.2);
        QCOMPARE(arrow->angle(), 0);
    }

    void iconsTakeTheirOwnTaps_data()
    {
        QTest::addColumn<bool>("first");
        QTest::addColumn<bool>("second");
        QTest::addColumn<float>("padding");
        // Padding in units: 16 without icons, 30 more for one icon, and another 38 for the second,
        // which is 30 plus the gap of 8 checked below.
        QTest::newRow("both") << true << true << 84.f;
        QTest::newRow("the first") << true << false << 46.f;
        QTest::newRow("the second") << false << true << 46.f;
        QTest::newRow("none") << false << false << 16.f;
    }

    void iconsTakeTheirOwnTaps()
    {
        QFETCH(bool, first);
        QFETCH(bool, second);
        QFETCH(float, padding);
        const auto tells = [this](const char *what) {
            return [this, what](UITextTextIcon *) { told << what; };
        };
        // An empty Sprite leaves the icon out. Icon1 gets no action of its own, which the last tap
        // relies on.
        const auto *row = add(UITextTextIcon::Load({.Icon0 = first ? icon : Sprite(),
                                                    .Icon1 = second ? icon : Sprite(),
                                                    .OnClick = tells("row"),
                                                    .OnClick_Icon0 = tells("first")}));
        QCOMPARE(row->node()->component<Cat>()->Get(Cat::GetEnum::PaddingRight), padding);
        QStringList expected;
        if (first) {
            tap(row->node()->child("Button0"));
            expected << "first";
        }
        // The icons need a gap between them, because a tap on the second one often deletes something.
        if (first && second) {
            const Node *neighbour = row->node()->child("Button1");
            const Node *button = row->node()->child("Button0");
            QCOMPARE(neighbour->x() - (button->x() + button->width()), 8.0 * 3);
        }
        if (second) { // the second icon has no action, so the row gets the tap
            tap(row->node()->child("Button1"));
            expected << "row";
        }
        QCOMPARE(told, expected);
    }

    void stripsSlideByOneCell()
    {
        auto *strip = UIBox::Load("Region.Row0");
        strip->SetHeight(UIBox::Height255);
        // The strip hangs on the root and not on the page, so cleanup() doesn't remove it and the
        // test destroys it itself.
        strip->node()->setParentNode(Stage::root());
        const auto *grid = strip->node()->component<GridLayoutGroup>();
        QCOMPARE(strip->node()->height(), 255);
        for (int i = 0; i < 3; ++i)
            strip->AddChild(UINull::Load());
        strip->MoveNext();
        strip->MoveNext();
        pass(0.25);
        // The second call came before the first slide had ended, and still both count: two cells
        // of 1125 pixels.
        QCOMPARE(grid->paddingLeft(), -2 * 1125);

        bool done = false;
        strip->MoveBack([&] { done = true; });
        // The lock is static and shared by the boxes, so it must return to 0 when the slide ends.
        // By then the last cell is gone too, which leaves 2 of 3.
        QCOMPARE(UIBox::backmotionlock, 1);
        pass(0.25);
        QVERIFY(done);
        QCOMPARE(UIBox::backmotionlock, 0);
        QCOMPARE(strip->node()->children().size(), 2);
        QCOMPARE(grid->paddingLeft(), -1125);

        Screen::setLandscape(true);
        IOSDevices::SetOrientation(OrientationEnum::LandscapeLeft);
        IOSDevices::Redraw();
        QCOMPARE(float(grid->cellSize().width()), 2436 - Extensions::ToPixel(66.67f));
        // Still one cell along, but with the new width: 2436 less about 200 pixels. The old offset
        // of 1125 would show parts of two cells.
        QCOMPARE(grid->paddingLeft(), -2235);

        strip->MoveBack(); // must release the lock although the strip is destroyed
        strip->node()->destroyNow();
        QCOMPARE(UIBox::backmotionlock, 0);
    }

    void gridsFollowTheScreen_data()
    {
        QTest::addColumn<QString>("screen");
        QTest::addColumn<int>("columns");
        QTest::addColumn<int>("rows");
        QTest::addColumn<float>("shape"); // height of a cell divided by its width
        // Compared with the phone, a smaller width costs a column and makes the cells half as high
        // as wide, while a smaller height costs rows.
        QTest::newRow("phone") << "1125x2436@458" << 2 << 4 << 1.f;
        QTest::newRow("narrow") << "700x2436@458" << 1 << 6 << 0.5f;
        QTest::newRow("low") << "1125x900@458" << 2 << 1 << 1.f;
        QTest::newRow("tablet") << "1600x2560@276" << 4 << 6 << 1.f;
    }

    void gridsFollowTheScreen()
    {
        QFETCH(QString, screen);
        QFETCH(int, columns);
        QFETCH(int, rows);
        QFETCH(float, shape);
        Screen::describe(screen);
        const auto cells = UIGridLayout::CalculateColRow();
        QCOMPARE(cells.Columns, columns);
        QCOMPARE(cells.Rows, rows);
        QCOMPARE(cells.CellHeight, cells.CellWidth * shape);
    }
};

// The include below is needed because a class with Q_OBJECT is defined in a .cpp file.
QTEST_MAIN(tst_FormRows)
#include "tst_FormRows.moc"
