/*
 * Exercises the controls that lie over the 3D view by reading back positions, sizes, colours and
 * alpha values of their nodes. init() gives each test a new parent node and a reset camera of the
 * same size, and cleanup() destroys that node together with the controls below it. A test loads a
 * template, changes the camera or a property, calls a method such as Place() or Follow(), and lets
 * time pass before it compares. Time moves by hand, so states in the middle of an animation can be
 * checked at exact moments.
 */
#include "Finger.h"
#include "planned/viewer/DirectionArrowCtrl.h"
#include "planned/viewer/ElectronCtrl.h"
#include "planned/viewer/FloorSignCtrl.h"
#include "planned/viewer/InfoDialogCtrlMark.h"
#include "planned/viewer/PlannedViewerTypes.h"
#include "planned/viewer/ZoomPanel.h"
#include "platform/device/Screen.h"
#include "platform/input/CanvasGroup.h"
#include "platform/time/Clock.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Templates.h"
#include "platform/tree/Tweens.h"
#include "viewer/controls/ConfigPanel.h"
#include "viewer/controls/InfoDialogCtrlMark2.h"

#include <QtTest>

// The controls that are drawn over the 3D view. The 3D view itself isn't tested here, because drawing it
// needs a display.
class tst_Controls : public QObject {
    Q_OBJECT

    Node *m_view = nullptr;
    // Positions that come from this camera are compared with positions in m_view, so its size must
    // be set again whenever the size of m_view changes.
    ViewCamera m_camera;

    // Returns the component of the template's root node, so Control must sit on that node and not
    // below it. The step comes after the node has its parent, because the clock doesn't run by
    // itself here.
    template<class Control> Control *load(const QString &name)
    {
        Node *node = Templates::load("viewer/" + name);
        node->setParentNode(m_view);
        Clock::step();
        return node->component<Control>();
    }
    static double alpha(const Component *control)
    {
        return control->node()->component<CanvasGroup>()->alpha();
    }
    static bool takesTouches(const Component *control)
    {
        return control->node()->component<CanvasGroup>()->blocksRaycasts();
    }
    // Sets the direction instead of adding to it, so turn(0) restores the initial view whatever
    // came before.
    void turn(float yaw) { m_camera.rotation = QQuaternion::fromAxisAndAngle(0, 1, 0, yaw); }

private slots:
    void initTestCase()
    {
        registerPlannedViewerTypes();
        Clock::stepByHand(true);
        Stage::open();
    }
    void cleanupTestCase() { Stage::close(); }
    void init()
    {
        m_view = Node::create("View");
        m_view->setParentNode(Stage::root());
        // The anchors {0, 0} and {1, 1} stretch the node over the whole stage. This must precede
        // the line that copies its size to the camera.
        m_view->setRectangle({0, 0}, {1, 1}, {0.5, 0.5}, {}, {});
        m_camera = {};
        m_camera.size = m_view->size();
    }
    void cleanup() { m_view->destroyNow(); }

    void aBubbleFollowsItsPointUntilThatIsBehind()
    {
        auto *mark = load<InfoDialogCtrlMark>("InfoDialogMark");
        mark->Target = {0, 0, 2};
        const double middle = m_camera.size.width() / 2;
        mark->Place(m_camera, 10);
        QCOMPARE(mark->node()->anchoredPosition(), QPointF(middle, m_camera.size.height() / 2));
        turn(10);
        mark->Place(m_camera, 10);
        const double left = mark->node()->anchoredPosition().x();
        QVERIFY(left < middle && mark->isVisible());
        // At 10 degrees the point was still in front of the camera. 100 degrees is more than a
        // right angle, so the point is now behind it.
        turn(100);
        mark->Place(m_camera, 10);
        QVERIFY(!mark->isVisible() && !takesTouches(mark));
        QCOMPARE(alpha(mark), 0.0);
        // A hidden bubble isn't moved: it keeps the position from the turn by 10 degrees.
        QCOMPARE(mark->node()->anchoredPosition().x(), left);
        turn(0);
        mark->Place(m_camera, 10);
        QVERIFY(mark->isVisible() && takesTouches(mark));
    }

    void theCameraBringsAPointWhereItIsWanted()
    {
        const QVector3D point(2, -1, 4);
        m_camera.turn(25, 0);
        const double x = m_camera.size.width() / 4;
        // x is a quarter of the width and 2 * x the middle. The point therefore starts in the
        // right half, and turnUntil() has to bring it across the middle.
        QVERIFY(m_camera.shown(point).point.x() > 2 * x);
        m_camera.turnUntil(point, x);
        QVERIFY(std::abs(m_camera.shown(point).point.x() - x) < 2);
    }

    void aBubbleFadesWithItsDistance_data()
    {
        QTest::addColumn<bool>("nearOnly");
        QTest::addColumn<float>("depth");
        QTest::addColumn<bool>("touched");
        QTest::addColumn<double>("shownAlpha");
        QTest::addColumn<double>("scale");
        // The scale falls a little more slowly than the distance grows: from depth 1 to 3 it goes
        // from 2.356 to 0.965, which is a factor of about 2.4 instead of 3.
        QTest::newRow("before one's eyes") << true << 1.f << true << 1.0 << 2.356;
        QTest::newRow("in the room") << true << 3.f << true << 0.483 << 0.965;
        // 12.5 exceeds the 10 that is passed to Place(). The bubble then takes no touches, but it
        // stays faintly visible with an alpha of 0.12.
        QTest::newRow("beyond what is loaded") << true << 12.5f << false << 0.12 << 0.239;
        QTest::newRow("at any distance") << false << 12.5f << true << 1.0 << 0.5;
    }
    void aBubbleFadesWithItsDistance()
    {
        QFETCH(bool, nearOnly);
        QFETCH(float, depth);
        QFETCH(bool, touched);
        QFETCH(double, shownAlpha);
        QFETCH(double, scale);
        auto *mark = load<InfoDialogCtrlMark>("InfoDialogMark");
        mark->Target = {0, 0, depth};
        // Without this scaling, distance has no effect: at 12.5 the bubble is opaque, takes
        // touches and has the fixed scale 0.5.
        mark->Do3DScale = nearOnly;
        mark->Place(m_camera, 10);
        QCOMPARE(takesTouches(mark), touched);
        QVERIFY(std::abs(alpha(mark) - shownAlpha) < 1e-3);
        QVERIFY(std::abs(double(mark->node()->localScale().x()) - scale) < 1e-3);
    }

    void aBubbleIsAsLargeAsItsTextNeeds()
    {
        auto *mark = load<InfoDialogCtrlMark>("InfoDialogMark");
        const Node *bubble = mark->node()->child("Room")->child("Bubble");
        const auto size = [&](const QString &text) {
            mark->SetContent(text);
            Clock::step();
            return bubble->size();
        };
        // The declarators are evaluated from left to right, so the bubble still holds the long
        // text when the maximum width is changed below.
        const QSizeF one = size("泵"), two = size("泵浦"), many = size(QString("揚水泵浦").repeated(20));
        QVERIFY(one.width() < two.width() && two.width() < many.width());
        QCOMPARE(one.height(), two.height());
        QVERIFY(many.height() > 5 * one.height());
        // With a padding p and characters of width c, the sizes are p + c and p + 2c, so 2(p + c)
        // - (p + 2c) leaves p. The limits can thus be checked for the text alone, with one unit of
        // tolerance.
        const double paddings = 2 * one.width() - two.width();
        QVERIFY(many.width() - paddings <= 501);
        mark->SetTextMaxW(250);
        Clock::step();
        QVERIFY(bubble->width() - paddings <= 251);
    }

    void textOfAMarkDoesntCoverOtherControls()
    {
        // A fixed size, because the points below are given in fixed coordinates of the view.
        m_view->setRectangle({0, 0}, {0, 0}, {0, 0}, {}, {2304, 1125});
        m_camera.size = m_view->size();
        Node *map = Templates::load("viewer/Dial");
        map->setParentNode(m_view);
        const QRectF buttons(0, 0, 160 * Screen::point(), 56 * Screen::point());
        for (const QPointF &at : {QPointF(500, 100), QPointF(900, 50), QPointF(1250, 400), QPointF(1500, 400),
                                  QPointF(1900, 450)}) {
            // Goes 5 along the ray through the point, so that the mark's target appears exactly at
            // that point of the view.
            const QVector3D target = m_camera.through(at).along * 5;
            auto *mark = InfoDialogCtrlMark2::Load(m_view, "揚水泵浦", {.Count = 2}, target, {}, {});
            Clock::step();
            mark->Place(m_camera, 10);
            const auto area = [&](const Node *node) {
                return node->mapRectToItem(m_view, node->boundingRect());
            };
            const QRectF box = area(mark->node()->child("Info")), badge = area(mark->node()->child("Repair"));
            for (const QRectF &other : {area(map->child("Zoom")), area(map->child("Dial")), buttons})
                QVERIFY(!other.intersects(box) && !other.intersects(badge));
            QVERIFY(!box.intersects(badge) && area(m_view).contains(box.united(badge)));
            QVERIFY(!box.contains(at));
            // Otherwise the mark would still be in the view when the next point is tried.
            mark->node()->destroyNow();
        }
    }

    void aDotFlashes()
    {
        auto *dot = load<ElectronCtrl>("Electron");
        dot->Target = {0, 0, 5};
        dot->Place(m_camera);
        // Converts the drawn width into a length at depth 5, which is the depth of the target.
        // Both numbers must change together.
        const auto metres = [&] {
            return float(dot->node()->width()) * dot->node()->localScale().x() * m_camera.metres(1, 5);
        };
        QVERIFY(std::abs(metres() - 0.1f) < 1e-3f);
        dot->Play();
        pass(0.2);
        QVERIFY(std::abs(metres() - 0.35f) < 1e-3f);
        QCOMPARE(Graphics::color(dot->node()), QColor(0, 255, 0));
        // This is 1.2 s after Play(), while the dot shrinks from its peak of 0.35. After another
        // 1.1 s it has its old size and colour, and no tween is left.
        pass(1);
        QVERIFY(metres() > 0.1f && metres() < 0.2f);
        pass(1.1);
        QVERIFY(std::abs(metres() - 0.1f) < 1e-3f);
        QCOMPARE(Graphics::color(dot->node()), QColor(0, 0, 255));
        QVERIFY(!Tweens::due());
    }

    void anArrowSlidesWhileItIsShown()
    {
        auto *arrow = load<DirectionArrowCtrl>("DirectionArrow");
        const Node *picture = arrow->node()->children().first();
        for (int round = 0; round < 3; ++round) {
            // A round takes 0.6 + 0.1 = 0.7 s, which is also the period of the arrow. Three rounds
            // show that it repeats without drifting.
            pass(0.6);
            QVERIFY(picture->anchoredPosition().y() > -1);
            pass(0.1);
            QVERIFY(picture->anchoredPosition().y() < -20); // the arrow starts again from below
        }
        arrow->SetActive(false);
        QVERIFY(!arrow->GetActiveSelf() && !Tweens::due());
        arrow->SetActive(true);
        QVERIFY(Tweens::due());
    }

    void theZoomIsShownUntilItIsSetBack()
    {
        auto *zoom = load<ZoomPanel>("ZoomPanel");
        zoom->node()->setSizeDelta({600, 132});
        // The panel doesn't change the camera itself. It reports the wanted field of view here,
        // and notices the change at the next Follow().
        zoom->OnZoom = [&](float FieldOfView) { m_camera.fieldOfView = FieldOfView; };
        zoom->Follow(m_camera);
        QVERIFY(!takesTouches(zoom));
        m_camera.fieldOfView = 89;
        zoom->Follow(m_camera);
        pass(1);
        QVERIFY(takesTouches(zoom));
        QCOMPARE(alpha(zoom), 1.0);
        const auto *slider = zoom->node()->componentBelow<Slider>();
        QCOMPARE(slider->value(), 0.75);
        tap(slider->node()); // a tap changes nothing, because the slider only shows the value
        QCOMPARE(slider->value(), 0.75);
        tap(zoom->node()->child("Value"));
        QCOMPARE(m_camera.fieldOfView, 58.f);
        zoom->Follow(m_camera);
        pass(1);
        QCOMPARE(alpha(zoom), 0.0);
        m_camera.fieldOfView = 89;
        m_camera.orthographic = true; // as in the plan, which has no field of view
        // The same 89 made the panel appear above, so what keeps it hidden now is the orthographic
        // camera.
        zoom->Follow(m_camera);
        QVERIFY(!takesTouches(zoom));
    }

    void aKnobAtItsEndCanBeGrabbedAnywhere()
    {
        for (const char *name : {"SliderPlate", "Settings"}) {
            Node *plate = Templates::load(QString("viewer/") + name);
            plate->setParentNode(m_view);
            plate->setSizeDelta({268 * Screen::point(), 44 * Screen::point()});
            plate->component<CanvasGroup>()->setBlocksRaycasts(true);
            // Moving a slider may call these functions, and calling an empty std::function would
            // throw.
            if (auto *config = plate->component<ConfigPanel>()) {
                config->OnDistance = config->OnFade = [] {};
                config->OnHeight = [](float) {};
            }
            Clock::step();
            for (Slider *slider : plate->componentsBelow<Slider>()) {
                for (const double end : {slider->minValue(), slider->maxValue()}) {
                    slider->setValue(end);
                    const Node *knob = slider->node()->children().last();
                    // Points away from the middle of the slider: for a knob 40 wide at the
                    // maximum, the finger lands 16 to the right of the knob's middle, 4 inside its
                    // edge. It then moves 80 to the left, which must change the value.
                    const double outwards = (end > slider->minValue() ? 0.4 : -0.4) * knob->width();
                    drag(middleOf(knob) + QPointF(outwards, 0), {-5 * outwards, 0});
                    QVERIFY2(slider->value() != end, name);
                }
            }
            plate->destroyNow();
        }
    }

    void theMapTurnsWithTheUser()
    {
        const auto *dial = load<CarouselController>("Dial");
        MiniMap *map = dial->MiniMap_();
        // The image has 100 pixels for 100 units, and its centre is the origin, where the user
        // stands.
        map->SetMap(QImage(100, 100, QImage::Format_RGB32), {-50, -50, 100, 100});
        map->SetPoints({{3, 0}}); // to the right of the user, if they look towards the map's upper edge
        const Node *point = map->node()->componentBelow<PointCtrl>()->node();
        const auto at = [&] { return point->anchoredPosition().toPoint(); };
        // The distance at which the map draws the point. Its value isn't fixed here, only that it
        // is positive and stays the same after the turn.
        const int metres = at().x();
        QVERIFY(metres > 0);
        QCOMPARE(at(), QPoint(metres, 0));
        // After a turn by 90 degrees the user looks at the point, so it lies straight ahead, on
        // the positive y axis.
        map->Follow({}, 90);
        QCOMPARE(at(), QPoint(0, metres));
    }

    void theFloorSignTakesThePlaceOfTheDial()
    {
        // Both controls come from one template, because each needs a reference to the other: the
        // dial writes its floor text into the sign, and the sign hides the dial.
        Templates::provide("Floors", R"(
            import Caretaker
            import "viewer"
            Node {
                anchorMin: "0,0"; anchorMax: "1,1"
                Dial { id: dial; carousel.floorSign: floorSign.text }
                FloorSign { id: floorSign; sign.carousel: dial.carousel }
            })");
        Node *floors = Templates::load("Floors");
        floors->setParentNode(m_view);
        Clock::step();
        auto *dial = floors->componentBelow<CarouselController>();
        auto *sign = floors->componentBelow<FloorSignCtrl>();
        int opened = 0;
        sign->OnFloor = [&] { ++opened; };
        dial->SetFoorText("B2");
        QCOMPARE(Graphics::text(sign->node()->child("Text")), "B2");
        QVERIFY(dial->isVisible() && !takesTouches(sign));
        const QRectF view = m_view->boundingRect();
        const auto place = [&] { return sign->node()->mapRectToItem(m_view, sign->node()->boundingRect()); };
        QVERIFY(!view.intersects(place()));

        sign->FadeIn();
        QVERIFY(!dial->isVisible());
        QVERIFY(!takesTouches(sign)); // the sign takes no touches during its animation
        pass(0.3);
        QVERIFY(view.contains(place()));
        tap(sign->node());
        QCOMPARE(opened, 1);
        // Shows the dial again by hand, so that a second FadeIn() that wasn't ignored would be
        // noticed: it would hide the dial.
        dial->SetIsVisible(true);
        sign->FadeIn(); // ignored, because the sign is already visible
        QVERIFY(dial->isVisible());
        sign->FadeOut();
        pass(0.3);
        QVERIFY(dial->isVisible() && !takesTouches(sign) && !view.intersects(place()));
    }
};

QTEST_MAIN(tst_Controls)
#include "tst_Controls.moc"
