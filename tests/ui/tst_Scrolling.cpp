/*
 * Tests how a page scrolls: pulling to refresh, keeping its position when it is refilled, leaving
 * room for floating buttons and tools, its scrollbar, and a horizontal strip inside it. Before
 * each test init() loads a page with 5000 pixels of empty content, and cleanup() destroys it.
 * Fingers are simulated and the clock moves by hand, so a test drags or changes something, lets
 * time pass and then reads the offset. Nodes that a test hangs directly below the stage aren't
 * part of the page, and the test destroys them itself.
 */
#include "Finger.h"
#include "platform/input/CanvasGroup.h"
#include "platform/tree/Living.h"
#include "platform/tree/Tweens.h"
#include "ui/UiTypes.h"
#include "ui/widgets/SpinnerHelper.h"
#include "ui/widgets/UILoadingPanel.h"
#include "ui/widgets/display/UISpace.h"
#include "ui/widgets/pages/TessaroUIPage.h"
#include "ui/widgets/scroll/ScrollRectVY.h"
#include "ui/widgets/scroll/ScrollbarHelper.h"
#include "ui/widgets/toolbar/UIToolbarItemLabel.h"

#include <QtTest>

using TessaroUI::UIPage;

class tst_Scrolling : public QObject {
    Q_OBJECT

    UIPage *page = nullptr;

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
        page->AddChild(UISpace::Load({}, 5000));
        // Lays the content out. Until then the page has no range to scroll in.
        Clock::step();
    }

    void cleanup() { page->node()->destroyNow(); }

    void cleanupTestCase() { Stage::close(); }

    void pullRefreshesOnce()
    {
        int refreshes = 0;
        page->INITSpinner([&] { ++refreshes; });
        const auto *spinner = page->node()->component<SpinnerHelper>();
        const auto *shown = page->node()->child("Spinner")->component<CanvasGroup>();
        drag({500, 500}, {0, 250});
        // Read directly after the release, before any time passes, so the spinner is still partly
        // visible from the short pull.
        QVERIFY(shown->alpha() > 0.3 && shown->alpha() < 1);
        QVERIFY2(!spinner->IsPlay(), "Half a pull must not refresh the page");
        drag({500, 500}, {0, 1500});
        QCOMPARE(refreshes, 1);
        // The spinner is only visible at the top of the page.
        for (const double back : {0, 1500, -3000, 3000}) {
            drag({500, 2000}, {0, back});
            pass(3);
            // While the refresh runs, the page rests a little above its start, which is a negative
            // offset, and leaves room for the spinner. The drag by -3000 moves away from there,
            // and the one by 3000 returns. None of these pulls may start a second refresh.
            QCOMPARE(page->SR()->offset().y() < 0, back >= 0);
            QCOMPARE(shown->alpha(), back >= 0 ? 1.0 : 0.0);
            QVERIFY(spinner->IsPlay());
        }
        QCOMPARE(refreshes, 1);
        UILoadingPanel::SetTextInfo("refreshing");
        page->StopSpinner();
        Clock::step();
        // Ending the refresh also removes the loading panel that belongs to the text set above.
        QVERIFY(Living::all<UILoadingPanel>().isEmpty());
        pass(3);
        QCOMPARE(page->SR()->offset().y(), 0.0);
        QCOMPARE(shown->alpha(), 0.0);
        // After the spinner has stopped, a full pull counts again.
        drag({500, 500}, {0, 1500});
        QCOMPARE(refreshes, 2);
    }

    void refilledPageKeepsItsScrollPosition()
    {
        page->SR()->setOffset({0, 2000});
        // The offset of 2000 survives while the new content is long enough. With a height of 100
        // there is nothing to scroll, and it falls back to 0.
        for (const auto &[height, place] : {std::pair(6000, 2000.0), std::pair(100, 0.0)}) {
            page->Renew();
            page->AddChild(UISpace::Load({}, height));
            Clock::step();
            Clock::step();
            QCOMPARE(page->SR()->offset().y(), place);
        }
    }

    void lastRowScrollsAboveFloatingWidgets()
    {
        // Rectangle on the stage, so that nodes with different parents can be compared.
        const auto area = [](const Node *node) {
            return node->mapRectToItem(Stage::root(), node->boundingRect());
        };
        const auto endsAt = [&](double y) { // y on the screen, downwards
            const double end = area(page->SR()->content()).bottom();
            // QVERIFY would only show the expression, so the two places are printed here. One
            // pixel of difference is allowed for rounding.
            if (std::abs(end - y) > 1)
                qWarning() << "The last row ends at" << end << "instead of" << y;
            return std::abs(end - y) <= 1;
        };
        const auto goToTheEnd = [] {
            // Much farther than the content is long, so the page runs past its end. The two
            // seconds let it come to rest there.
            drag({500, 900}, {0, -9000});
            pass(2);
        };
        const double edge = area(page->node()).bottom();
        goToTheEnd();
        QVERIFY(endsAt(edge));

        auto *button = UIBottomButton::Load({.Text = "12/24"});
        page->AddChild(button);
        Clock::step();
        goToTheEnd();
        const QRectF place = area(button->node());
        QVERIFY(place.bottom() < edge);
        // If the page ends at 2400 and the button reaches from 2200 to 2300, there are 100 pixels
        // below the button, and the last row must end at 2100.
        QVERIFY2(endsAt(place.top() - (edge - place.bottom())),
                 "There must be as much room above the button as below");
        // A hidden button gives its room back without being removed from the page.
        button->SetIsVisible(false);
        pass(0.5);
        QVERIFY(endsAt(edge));

        // With a toolbar below the page, the last row ends above the toolbar, or above its open tools.
        constexpr double bar = 200;
        // Lifts the lower edge of the page by 200 pixels. The tab placed there has the same
        // height.
        page->node()->setOffsetMin({0, bar});
        auto *tab = TessaroUI::UIToolbarItemLabel::Load({.Text = "修繕", .ToolButtons = {{.Text = "加入"}}});
        tab->node()->setParentNode(Stage::root());
        tab->node()->setRectangle({}, {}, {}, {}, {300, bar});
        Clock::step();
        goToTheEnd();
        QVERIFY(endsAt(edge - bar));
        tab->ShowBox(true);
        goToTheEnd();
        const double top = area(tab->node()->child("Box")).top();
        QVERIFY(top < edge - bar);
        // Open tools cover the lower part of the page, so the last row must end where they begin.
        QVERIFY(endsAt(top));
        tab->ShowBox(false);
        pass(0.5);
        QVERIFY(endsAt(edge - bar));

        tab->ShowBox(true);
        // Until now the tab, which was added later, lay in front of the page. This order puts the
        // page in front, and the open tools no longer cover its rows.
        page->node()->setSiblingIndex(1);
        goToTheEnd();
        QVERIFY2(endsAt(edge - bar), "A page in front of the tools needs no room for them");
        tab->node()->destroyNow();
    }

    void aPageWithAButtonStaysAtItsEnd()
    {
        page->AddChild(UIBottomButton::Load({.Text = "12/24"}));
        Clock::step();
        const QPointF end = page->SR()->furthest();
        page->SR()->setOffset(end);
        // Two ways to disturb the page: hiding it, and making it 200 pixels shorter. The loop
        // undoes both each time, and the page must be at its end again.
        for (const auto &leave : {std::function([&] { page->SetIsActive(false); }),
                                  std::function([&] { page->node()->setOffsetMin({0, 200}); })}) {
            leave();
            Clock::step();
            page->SetIsActive(true);
            page->node()->setOffsetMin({});
            pass(0.5);
            QCOMPARE(page->SR()->offset(), end);
        }
        page->Renew();
        page->AddChild(UISpace::Load({}, 4000));
        Clock::step();
        // The content is 1000 pixels shorter, so the old offset lies beyond the new end and is
        // moved back to it. The difference is exactly 1000, so the room for the button is still
        // counted.
        QCOMPARE(page->SR()->offset(), end - QPointF(0, 1000));
    }

    void scrollbarIsVisibleWhileThePageMoves()
    {
        const Node *bar = page->node()->child("Scrollbar");
        const auto *mark = bar->component<ScrollbarHelper>();
        QVERIFY(!mark->Visible());
        // The movement takes one second, and the check after half of it sees the page on its way.
        page->SR()->scrollTo({0, 1000}, {.seconds = 1});
        pass(0.5);
        QVERIFY(mark->Visible());
        QVERIFY(bar->component<CanvasGroup>()->alpha() > 0.9);
        page->SR()->setOffset(page->SR()->furthest());
        QVERIFY(qAbs(bar->children().first()->anchorMin().y()) < 1);
        QVERIFY(bar->children().first()->boundingRect().height() < bar->height() * 0.6);
        // A second without movement is enough for the scrollbar to disappear completely.
        pass(1);
        QVERIFY(!mark->Visible());
        QCOMPARE(bar->component<CanvasGroup>()->alpha(), 0.0);
    }

    void stripReportsSwipes_data()
    {
        QTest::addColumn<bool>("inPage");
        QTest::addColumn<QPointF>("by");
        QTest::addColumn<int>("told");
        // The direction is known only to a strip inside a page. The page needs the vertical swipes
        // and the strip the horizontal ones, so the strip has to tell them apart. Without a page
        // it reports None.
        QTest::newRow("left") << true << QPointF(-300, -50) << int(ScrollRectVY::DragEnum::Horizontal);
        QTest::newRow("up") << true << QPointF(-50, -300) << int(ScrollRectVY::DragEnum::Vertical);
        QTest::newRow("alone") << false << QPointF(-300, -50) << int(ScrollRectVY::DragEnum::None);
    }

    void stripReportsSwipes()
    {
        QFETCH(bool, inPage);
        QFETCH(QPointF, by);
        QFETCH(int, told);
        Templates::provide("Strip", R"(
import QtQuick
import Caretaker
Node { sizeDelta: "1000,400"
    ScrollRectVY { content: content; horizontal: true; vertical: false }
    Node { id: content; anchorMin: "0,0"; anchorMax: "0,1"; pivot: "0,0.5"; sizeDelta: "3000,0"
        Rectangle { anchors.fill: parent }
    }
})");
        // The content is 3000 wide in a strip of 1000, so it can move to the left by 2000.
        auto *strip = Templates::load<ScrollRectVY>("Strip");
        if (inPage)
            page->AddChild(strip->node(), 0);
        else
            strip->node()->setParentNode(Stage::root());
        Clock::step();
        QList<int> ends;
        QPointF last;
        strip->OnEndDrag_Custom = [&](const PointerEvent &event, ScrollRectVY::DragEnum way) {
            ends << int(way);
            last = event.delta;
        };
        QCOMPARE(strip->Parent() != nullptr, inPage);
        drag(middleOf(strip->node()), by);
        // The list has a single entry, so the end of a swipe is reported exactly once.
        QCOMPARE(ends, QList{told});
        // Both ways lead to the left, by 300 or by 50, so x must be negative in each row.
        QVERIFY2(last.x() < 0, "The last movement must be reported, even if the finger was lifted at rest");
        // A strip without a page hangs below the stage, where cleanup() wouldn't remove it.
        strip->node()->destroyNow();
    }
};

QTEST_MAIN(tst_Scrolling)
#include "tst_Scrolling.moc"
