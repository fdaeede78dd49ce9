/*
 * Drives a scrolling page with simulated fingers and a clock that is moved by hand. It covers
 * pulling to load, bars that hide, several contents in one page, buttons to the ends, swiping back
 * and fading. The stage is opened once, and init() hangs a new page with a control bar and 40 rows
 * below its root for each test. Layout and animations advance with Clock::step() and pass(), so a
 * test lets time run before it reads positions. cleanup() destroys whatever page the member points
 * to at that moment.
 */
#include "Finger.h"
#include "planned/ui/PlannedUiTypes.h"
#include "planned/ui/frame/UIMain.h"
#include "planned/ui/page/WelmarUIPage.h"
#include "platform/input/CanvasGroup.h"
#include "platform/rect/LayoutElement.h"
#include "ui/notifications/UIUtility.h"
#include "ui/scaling/Extensions.h"
#include "ui/scaling/IOSDevices.h"
#include "ui/viewerkit/UIItemBase.h"

#include <QtTest>

using Welmar::UI::UIPage;

class tst_ScrollPage : public QObject {
    Q_OBJECT

    UIPage *page = nullptr;

    void addRows(int count) const
    {
        for (int i = 0; i < count; ++i)
            page->AddItem(UIItemBase::Load_Button({.Text = QString::number(i)}));
        // The rows get their places in this step. Without it, positions and the scroll range would
        // still be the old ones.
        Clock::step();
    }
    // Counts the children of the content that is shown now. The index isn't checked and must be
    // smaller than their number.
    const Node *row(int index) const { return page->SR()->content()->children()[index]; }
    static double top(const Node *node) { return node->mapToItem(Stage::root(), QPointF()).y(); }

    // Pulls the page down until the hourglass has reached this energy, and releases it. 100 is a full pull,
    // which starts loading.
    void pullTo(double energy) const
    {
        constexpr QPointF from(500, 600);
        QPointF finger = from;
        Hand hand(0);
        hand.press(from);
        // The finger moves one pixel at a time, because the energy is read back after each move
        // and the way needed for it isn't known here. The limit of 2000 ends the loop if the
        // energy is never reached.
        while (page->Hourglass()->Energy() < energy && finger.y() < 2000) {
            finger.ry() += 1;
            hand.move(finger);
        }
        // The finger rests before it is lifted, and the page then has a second to settle.
        Clock::step(0.2);
        hand.release(finger);
        pass(1);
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
        page = UIUtility::Load<UIPage>();
        page->node()->setParentNode(Stage::root());
        page->SetSupportControllBar(true);
        addRows(40);
    }

    // Destroys the page immediately, so that it can't receive the touches of the next test.
    void cleanup() { page->node()->destroyNow(); }

    void cleanupTestCase() { Stage::close(); }

    void loadsOnceAfterAFullPull()
    {
        QList<bool> told;
        page->SetSupportHourglass(true);
        // The rows start directly below the control bar. This place is the reference for the
        // checks that follow.
        const double below = top(row(0));
        QCOMPARE(below, page->ControllBar()->node()->height());
        // Loading that ends immediately leaves the rows at their place.
        page->SetLoading(true);
        page->SetLoading(false);
        pass(1);
        QCOMPARE(top(row(0)), below);
        page->OnLoading = [&](bool loading) { told << loading; };
        // Just short of a full pull, with a little room for the last pixel of movement. Nothing
        // may start, and the energy must fall back to 0.
        pullTo(98);
        QCOMPARE(told, QList<bool>());
        QCOMPARE(page->Hourglass()->Energy(), 0.0);
        pullTo(100);
        QCOMPARE(told, QList{true});
        // While the page loads, the rows stay lower by the height of the hourglass.
        QCOMPARE(top(row(0)), below + page->Hourglass()->Height());
        // Neither another pull nor another SetLoading(true) may report the start again while
        // loading is under way.
        drag({500, 600}, {0, 900});
        page->SetLoading(true);
        QCOMPARE(told, QList{true});
        page->SetLoading(false);
        pass(1);
        QCOMPARE(told, QList({true, false}));
        QCOMPARE(top(row(0)), below);
        page->SetLoading(true);
        // Removing the hourglass ends the loading that is under way, so the listener still gets
        // its false and the rows return.
        page->SetSupportHourglass(false);
        pass(1);
        QCOMPARE(told, QList({true, false, true, false}));
        QCOMPARE(top(row(0)), below);
        // Pulling a page whose hourglass is gone only has to work. Nothing is checked afterwards.
        drag({500, 600}, {0, 900});
    }

    void barIsHiddenWhileScrollingDown()
    {
        const auto *bar = page->ControllBar();
        const QPointF place = middleOf(bar->node());
        int taps = 0;
        const auto count = [&] { ++taps; };
        // Two counting rows at the top, so that one of them lies under the middle of the bar once
        // the page has scrolled by about one and a half bar heights.
        page->AddItem(UIItemBase::Load_Button({.OnClick = count}), 0);
        page->AddItem(UIItemBase::Load_Button({.OnClick = count}), 0);
        Clock::step();
        drag({500, 1500}, {0, -bar->node()->height() / 2});
        QCOMPARE(bar->Fade(), UIControllBar::FadeEnum::FadeIn);
        // The bar is still there and takes the tap, so no row may count it.
        tap(place);
        QCOMPARE(taps, 0);
        drag({500, 1500}, {0, -bar->node()->height()});
        pass(0.5);
        QCOMPARE(bar->Fade(), UIControllBar::FadeEnum::FadeOut);
        tap(place);
        QVERIFY2(taps == 1, "The tap must reach a row, because the bar has disappeared");
        drag({500, 1500}, {0, 40});
        QCOMPARE(bar->Fade(), UIControllBar::FadeEnum::FadeIn);
        // A jump made by the program doesn't hide the bar, unlike a finger that scrolls down.
        page->SR()->setOffset(page->SR()->furthest());
        QCOMPARE(bar->Fade(), UIControllBar::FadeEnum::FadeIn);
        // Going back 100 pixels from the end leaves the next drag room to scroll down.
        drag({500, 1500}, {0, 100});
        drag({500, 1500}, {0, -50});
        QCOMPARE(bar->Fade(), UIControllBar::FadeEnum::FadeOut);
        // An empty page can't be scrolled, so a hidden bar has to come back by itself.
        page->Clear();
        Clock::step();
        QCOMPARE(bar->Fade(), UIControllBar::FadeEnum::FadeIn);
    }

    void hiddenBarsReleaseTheirSpace()
    {
        // Space above and below the scrolling view, counted in bars of 44 points. QPointF(2, 1)
        // means two bar rows at the top and one at the bottom.
        const auto edges = [&] {
            Clock::step();
            const Node *view = page->SR()->node();
            return QPointF(top(view), Stage::root()->height() - top(view) - view->height()) /
                   double(Extensions::ToPixel(44.f, true));
        };
        page->SetSupportControllBottom(true);
        QCOMPARE(edges(), QPointF(1, 1));
        page->SetSupportControllBar(false);
        QCOMPARE(edges(), QPointF(0, 1));
        page->ControllBarRow = 2;
        page->SetSupportControllBar(true);
        QCOMPARE(edges(), QPointF(2, 1));
        page->SetSupportControllBottom(false);
        QCOMPARE(edges(), QPointF(2, 0));
    }

    void eachContentKeepsItsRowsAndScrollPosition()
    {
        // Three children are left. With the 57 new rows they make the 60 that are expected at the
        // end.
        page->Clear(2);
        QCOMPARE(page->SR()->content()->children().size(), 3);
        addRows(57);
        page->SetSpacing(2);
        page->VLG()->setPaddingTop(30);
        page->SR()->setOffset({0, 500});
        const Node *first = page->SR()->content();
        // An empty name keeps the current content.
        page->SetContent("");
        QCOMPARE(page->SR()->content(), first);
        page->SetContent("facilities");
        QCOMPARE(page->SR()->content()->objectName(), "Content.facilities");
        QVERIFY(!first->active());
        // A new content takes over spacing and padding from the page's previous one, but starts at
        // the top. Spacing was given in points, the padding in pixels.
        QCOMPARE(page->VLG()->spacing(), double(Extensions::ToPixel(2.f)));
        QCOMPARE(page->VLG()->paddingTop(), 30);
        QCOMPARE(page->SR()->offset().y(), 0.0);
        addRows(5);
        // The first content goes by the name "default". The 5 rows added in between must not turn
        // up in it.
        page->SetContent("default");
        Clock::step();
        QCOMPARE(page->SR()->content(), first);
        QVERIFY(first->active());
        QCOMPARE(first->children().size(), 60);
        QCOMPARE(page->SR()->offset().y(), 500.0);
    }

    void longContentsHaveButtonsToTheirEnds()
    {
        page->Clear();
        // Replaces the rows by a single one of the given height, so that the length of the content
        // is known exactly.
        const auto grow = [&](double height) {
            page->Clear();
            auto *row = UIItemBase::Load_Space();
            row->node()->add<LayoutElement>();
            row->node()->setSizeAlong(Axis::Y, height);
            page->AddItem(row);
            Clock::step();
        };
        const double screens = 3 * double(IOSDevices::HeightPX());
        // Exactly three screen heights are not enough. One pixel more brings the buttons.
        grow(screens);
        QVERIFY(!page->SupportGoto());
        grow(screens + 1);
        QVERIFY(page->SupportGoto());
        const auto *buttons = page->node()->componentBelow<UIGotoCtrl>();
        pass(1);
        // The buttons are faint at rest, become clearer while the page moves, and fade again once
        // it has arrived.
        QCOMPARE(buttons->CG()->alpha(), 0.25);
        tap(buttons->node()->child("Bottom"));
        pass(0.25);
        QVERIFY(buttons->CG()->alpha() > 0.5);
        pass(1);
        QCOMPARE(page->SR()->offset(), page->SR()->furthest());
        QCOMPARE(buttons->CG()->alpha(), 0.25);
        tap(buttons->node()->child("Top"));
        pass(1);
        QCOMPARE(page->SR()->offset().y(), 0.0);
        grow(100);
        QVERIFY(!buttons->node()->active());
    }

    void swipeFromTheEdgeLeadsBack_data()
    {
        QTest::addColumn<double>("from");
        QTest::addColumn<QPointF>("way");
        QTest::addColumn<bool>("handled");
        QTest::addColumn<bool>("back");
        // The ways all lead upwards a little, so the page scrolls whenever the swipe isn't taken
        // as a step back. That makes both outcomes visible in the scroll offset.
        QTest::newRow("right") << 10.0 << QPointF(500, -100) << true << true;
        QTest::newRow("up, a little to the right") << 10.0 << QPointF(100, -500) << true << false;
        QTest::newRow("from the middle") << 400.0 << QPointF(500, -100) << true << false;
        QTest::newRow("nobody listens") << 10.0 << QPointF(500, -100) << false << false;
    }

    void swipeFromTheEdgeLeadsBack()
    {
        QFETCH(double, from);
        QFETCH(QPointF, way);
        QFETCH(bool, handled);
        QFETCH(bool, back);
        QList<bool> steps;
        float last = 0;
        if (handled)
            page->SetOnDrag_Back([&](bool dragging, float x01, const PointerEvent &) {
                steps << dragging;
                last = x01;
            });
        drag({from, 1500}, way);
        QCOMPARE(page->SR()->offset().y() > 0, !back);
        // The eleven calls are ten movements with true and the release with false, which must come
        // last.
        QCOMPARE(steps.size(), back ? 11 : 0);
        if (!back)
            return;
        QCOMPARE(steps.count(false), 1);
        QVERIFY(!steps.last());
        // x01 is the finger's place as a share of the screen width: it started at 10 and moved by
        // 500.
        QVERIFY(qAbs(last - 510 / IOSDevices::WidthPX()) < 0.01f);
        drag({500, 1500}, {0, -300});
        QVERIFY2(page->SR()->offset().y() > 200, "The next touch must scroll the page");
    }

    void touchesAreBlockedWhileThePageFades_data()
    {
        using enum UIPage::FadeEnum;
        QTest::addColumn<UIPage::FadeEnum>("in");
        QTest::addColumn<UIPage::FadeEnum>("out");
        QTest::newRow("to the left") << FadeIn_ToLeft << FadeOut_ToLeft;
        QTest::newRow("to the right") << FadeIn_ToRight << FadeOut_ToRight;
        QTest::newRow("in its place") << FadeInWithoutMove << FadeOutWithoutMove;
    }

    void touchesAreBlockedWhileThePageFades()
    {
        QFETCH(UIPage::FadeEnum, in);
        QFETCH(UIPage::FadeEnum, out);
        auto *frame = UIUtility::Load<UIMain>();
        frame->node()->setParentNode(Stage::root());
        frame->AddUIPage(page);
        page->SetFade(out);
        // After 0.1 seconds the fade is under way, and 0.3 seconds later it must be over. The
        // shield exists just for the time between.
        pass(0.1);
        QVERIFY(frame->Shield());
        pass(0.3);
        QVERIFY(!frame->Shield() && !page->node()->active());
        page->SetFade(in);
        pass(0.1);
        QVERIFY(frame->Shield());
        QVERIFY(page->CG()->alpha() > 0 && page->CG()->alpha() < 1);
        pass(0.3);
        QVERIFY(!frame->Shield() && page->node()->activeInHierarchy());
        QCOMPARE(page->CG()->alpha(), 1.0);
        // Whatever the fade moved or scaled has to be back at its normal value, in all three
        // variants.
        QCOMPARE(page->node()->anchoredPosition(), QPointF(0, 0));
        QCOMPARE(page->node()->localScale().x(), 1.f);
        page->SetFade(out);
        page->node()->destroyNow();
        QVERIFY2(!frame->Shield(), "The shield must disappear with its page");
        // cleanup() destroys the page of the member, so a new one must take the place of the one
        // destroyed above. It hangs below the stage and not in the frame, and therefore outlives
        // the frame.
        init();
        frame->node()->destroyNow();
    }
};

QTEST_MAIN(tst_ScrollPage)
#include "tst_ScrollPage.moc"
