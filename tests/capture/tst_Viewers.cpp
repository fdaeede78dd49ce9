/*
 * Puts three picture viewers on one shared stage, moves simulated fingers over them and compares
 * the sizes, scales and offsets that result. The stage opens once for all tests and the clock is
 * stepped by hand, so a test has to let time pass itself before it reads a layout or the end of a
 * swipe. Viewers and the multi-touch switch are shared state, which is why each test removes or
 * hides what it has shown. Expected lengths are multiples of a unit taken from the stage, so they
 * don't depend on the size of the window.
 */
#include "Finger.h"
#include "capture/CaptureTypes.h"
#include "capture/viewers/ShowPanel.h"
#include "capture/viewers/UIPhotoViewer.h"
#include "core/settings/SettingFile.h"
#include "planned/capture/ShowPanel2.h"
#include "platform/input/Pointer.h"
#include "ui/widgets/pages/TessaroUIPage.h"

#include <QTemporaryDir>
#include <QtTest>

// Qt Test runs the private slots as tests, in the order of their declaration. Helpers therefore
// belong above `private slots:`, where they aren't taken for tests.
class tst_Viewers : public QObject {
    Q_OBJECT

    QTemporaryDir folder;

    static QImage photo(int width, int height)
    {
        // The constructor of QImage leaves the pixels uninitialised, so they are filled before
        // use.
        QImage image(width, height, QImage::Format_RGB32);
        image.fill(Qt::darkGreen);
        return image;
    }
    // Looked up again on each call, because close() destroys the node and a stored pointer would
    // dangle.
    static const Node *picture() { return ShowPanel::Instance()->node()->child("Picture"); }
    static double scale() { return double(picture()->localScale().x()); }
    // The shorter side of the stage counts as 800 units. A photo of 1000 x 2000 is scaled by 0.4
    // to fit into that square and becomes 400 x 800 units.
    static double unit() { return std::min(Stage::root()->width(), Stage::root()->height()) / 800; }
    static void close() { ShowPanel::Instance()->node()->destroyNow(); }

    // Moves two fingers apart or together. `centre` stays in the middle between them.
    static void pinch(QPointF centre, double from, double to)
    {
        constexpr int steps = 10;
        // Each finger lies at `centre` plus or minus this vector times the current distance. Its
        // length cancels out, so the pinch enlarges by to / from, for example 150 / 50 = 3.
        const QPointF aside(1, 0.5);
        Hand one(0), other(1);
        one.press(centre - aside * from);
        other.press(centre + aside * from);
        for (int step = 1; step <= steps; ++step) {
            Clock::step();
            // The product with `step` is a double before it is divided, so nothing is cut off:
            // from 50 to 150, the first step gives 60 and the tenth exactly 150, where the fingers
            // are then released.
            const QPointF now = aside * (from + (to - from) * step / steps);
            one.move(centre - now);
            other.move(centre + now);
        }
        one.release(centre - aside * to);
        other.release(centre + aside * to);
        Clock::step();
    }

private slots:
    void initTestCase()
    {
        registerCaptureTypes();
        // Settings go to the temporary folder, which is deleted with the test object, so a run
        // doesn't depend on an earlier one.
        SettingFile::LocalDataPath = folder.path();
        Clock::stepByHand(true);
        Stage::open();
        // A known start: later tests check that a viewer switches this on while it is open and off
        // afterwards.
        Pointer::setMultiTouch(false);
    }
    void cleanupTestCase() { Stage::close(); }

    void aPictureFitsTheScreenAtFirst()
    {
        ShowPanel::Show(photo(1000, 2000), {});
        Clock::step();
        QCOMPARE(picture()->size(), QSizeF(400, 800) * unit());
        ShowPanel::Show(photo(2000, 1000), {}); // ignored while another picture is open
        QCOMPARE(picture()->size(), QSizeF(400, 800) * unit());
        // With Refresh, the open picture is replaced. 2000 x 1000 is then limited by its width:
        // 800 x 400 units.
        ShowPanel::Show(photo(2000, 1000), {.Refresh = true});
        QCOMPARE(picture()->size(), QSizeF(800, 400) * unit());
        close();
    }

    void aPinchKeepsWhatLiesBetweenTheFingers()
    {
        // The test enlarges this picture beyond the height of the screen.
        ShowPanel::Show(photo(1600, 1200), {});
        Clock::step();
        const QPointF centre = middleOf(picture()) + QPointF(60, 40) * unit();
        // Tells which point of the picture lies under `centre` now, in the picture's own
        // coordinates. If scaling and moving fit together, this point stays the same during a
        // pinch.
        const auto below = [&] { return picture()->mapFromItem(Stage::root(), centre); };
        const QPointF kept = below();
        const double pixel = 1 / Stage::root()->scale(); // a pixel of the window, the precision of touches
        const auto stays = [&] { return QLineF(below(), kept).length() < 3 * pixel; };
        pinch(centre, 50 * unit(), 150 * unit());
        // Compared with a tolerance, because the scale follows from rounded touch positions. The
        // limits below are reached exactly and can be compared as they are.
        QVERIFY(qAbs(scale() - 3) < 0.01);
        QVERIFY(stays());
        // Pinches multiply the scale that is already there: 3 * 200 / 50 would be 12. The point
        // between the fingers must stay even when the scale stops at its limit.
        pinch(centre, 50 * unit(), 200 * unit()); // beyond the maximum scale of 5
        QCOMPARE(scale(), 5.0);
        QVERIFY(stays());
        // 5 * 10 / 200 would be 0.25, so this one ends at the lower limit of 0.5.
        pinch(centre, 200 * unit(), 10 * unit());
        QCOMPARE(scale(), 0.5);
        close();
    }

    void aPictureStaysWithinReach()
    {
        ShowPanel::Show(photo(1600, 1600), {});
        Clock::step();
        // The picture fills 800 x 800 units. The finger travels 700 units, but the picture must
        // not end up further than 50 from its middle position.
        drag(middleOf(picture()), QPointF(-700, 0) * unit());
        QCOMPARE(picture()->anchoredPosition(), QPointF(-50 * unit(), 0));
        close();
    }

    void theOlderViewerKeepsThePlaceUntilItIsClosed()
    {
        const Node *viewer = nullptr;
        const auto show = [&](QImage image) {
            ShowPanel2::Show(image);
            Clock::step();
            viewer = Stage::root()->child("ShowPanel2");
            return viewer->child("Picture");
        };
        // Hides the function unit() within this test, because the older viewer measures by 1125
        // units on the shorter side. The photo of 2000 x 1000 takes 1000 x 500 of them.
        const double unit = std::min(Stage::root()->width(), Stage::root()->height()) / 1125;
        const Node *picture = show(photo(2000, 1000));
        QCOMPARE(picture->size(), QSizeF(1000, 500) * unit);
        QVERIFY(ShowPanel2::IsShown() && Pointer::multiTouch());

        const QPointF centre = middleOf(picture) + QPointF(80, 60) * unit;
        const QPointF kept = picture->mapFromItem(Stage::root(), centre);
        // 400 / 40 asks for ten times the size, but this viewer stops at 4.
        pinch(centre, 40 * unit, 400 * unit);
        QCOMPARE(picture->localScale().x(), 4.f);
        QVERIFY(QLineF(picture->mapFromItem(Stage::root(), centre), kept).length() <
                3 / Stage::root()->scale());

        ShowPanel2::Hide();
        QVERIFY(!ShowPanel2::IsShown() && !Pointer::multiTouch());
        // Hide() keeps the scale for the next picture, whereas a tap on "Close" resets it to 1.
        // `picture` is still the pointer from the first call, so the node has to survive both ways
        // of closing.
        show(photo(2000, 1000));
        QCOMPARE(picture->localScale().x(), 4.f);
        int closed = 0;
        ShowPanel2::OnClosed.add([&] { ++closed; });
        tap(viewer->child("Safe")->child("Close"));
        QCOMPARE(closed, 1);
        QVERIFY(!ShowPanel2::IsShown());
        show(photo(2000, 1000));
        QCOMPARE(picture->localScale().x(), 1.f);
        ShowPanel2::Hide();
        // The listener refers to the local variable `closed`, so it must be gone before this
        // method returns.
        ShowPanel2::OnClosed.clear();
    }

    void secondFingerOnlyCountsWhileItIsOpen()
    {
        ShowPanel::Show(photo(100, 100), {});
        QVERIFY(Pointer::multiTouch());
        // This second call is ignored, since a picture is open. It must not count as another
        // opening either: a single close() has to switch multi-touch off again.
        ShowPanel::Show(photo(100, 100), {});
        Clock::step();
        close();
        QVERIFY(!Pointer::multiTouch());
    }

    void aSwipeLeadsToTheNextPhotoAndNotBeyondTheLast()
    {
        auto *page = TessaroUI::UIPage::Load();
        page->node()->setParentNode(Stage::root());
        page->node()->setRectangle({0, 0}, {1, 1}, {0.5, 0.5}, {}, {});
        auto *viewer = UIPhotoViewer::Load({"a", "b"});
        page->AddChild(viewer);
        pass(0.1);
        const auto *view = viewer->node()->component<ScrollRectVY>();
        const double width = viewer->node()->width();
        const auto swipe = [&](double way) {
            drag(middleOf(viewer->node()), {way, 0});
            pass(0.3);
            return view->offset().x();
        };
        QCOMPARE(view->content()->children().first()->size(), viewer->node()->size());
        // A fifth of the width is enough to turn the page. The second swipe in the same direction
        // finds no further photo and comes back to the same offset; the same holds for the first
        // photo below.
        QCOMPARE(swipe(-width / 5), width);
        QCOMPARE(swipe(-width / 5), width);
        QCOMPARE(swipe(width / 5), 0.0);
        QCOMPARE(swipe(width / 5), 0.0);

        const QPointF from = middleOf(viewer->node());
        Hand finger(0);
        finger.press(from);
        for (const double way : {0.1, 0.3, 0.5})
            finger.move(from - QPointF(way * width, 0));
        // At release the photo has moved 3 less than half the width and the last movement points
        // backwards. The next photo must come all the same.
        finger.move(from - QPointF(0.5 * width - 3, 0)); // it rolls back a little when it is lifted
        finger.release(from - QPointF(0.5 * width - 3, 0));
        pass(0.3);
        QCOMPARE(view->offset().x(), width);
        page->node()->destroyNow();
    }

    // Drawing a dot for each of thousands of photos would take more memory with each visit.
    void onlyTheDotsAroundTheCurrentOneAreDrawn()
    {
        auto *page = TessaroUI::UIPage::Load();
        page->node()->setParentNode(Stage::root());
        page->node()->setRectangle({0, 0}, {1, 1}, {0.5, 0.5}, {}, {});
        auto *viewer = UIPhotoViewer::Load(QStringList(2000, "a"));
        page->AddChild(viewer);
        pass(0.3);
        // Fetched once, before the swipes, so the dots must live on while the photos change. All
        // 2000 exist, but fewer than 20 may be visible.
        const QList<UIDot *> dots = viewer->node()->componentsBelow<UIDot>();
        QCOMPARE(dots.size(), 2000);
        for (int photo = 0; photo < 12; ++photo) {
            const auto drawn = [](const UIDot *dot) { return dot->node()->isVisible(); };
            QVERIFY(std::ranges::count_if(dots, drawn) < 20);
            QVERIFY(dots[photo]->IsOn() && drawn(dots[photo]));
            // Takes a square of one unit at the dot's top left corner into the viewer's
            // coordinates. The dot of the current photo must not only be visible but also lie
            // inside the viewer.
            const QRectF place = dots[photo]->node()->mapRectToItem(viewer->node(), {0, 0, 1, 1});
            QVERIFY(viewer->node()->boundingRect().contains(place));
            drag(middleOf(viewer->node()), {-200, 0});
            pass(0.3);
        }
        page->node()->destroyNow();
    }

    void keepsOnlyThePhotosAroundTheOneThatIsSeen()
    {
        QStringList photos;
        for (int i = 0; i < 20; ++i)
            photos << QString::number(i);
        auto *viewer = UIPhotoViewer::Load(photos);
        viewer->node()->setParentNode(Stage::root());
        viewer->node()->setSizeDelta({900, 600});
        pass(0.1);
        ScrollView *view = viewer->node()->component<ScrollRectVY>();
        for (int photo = 0; photo < 20; ++photo) {
            view->setOffset({photo * viewer->node()->width(), 0});
            pass(0.1);
            const QList<Node *> &pages = view->content()->children();
            // The photo and its two neighbours make three pages. The first and the last photo have
            // one neighbour, so fewer are allowed.
            QVERIFY(pages.size() <= 3);
            QVERIFY(std::ranges::any_of(pages,
                                        [&](const Node *page) { return page->x() == view->offset().x(); }));
        }
        viewer->node()->destroyNow();
    }
};

QTEST_MAIN(tst_Viewers)
#include "tst_Viewers.moc"
