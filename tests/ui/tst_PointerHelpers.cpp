/*
 * Sends touches to small QML scenes and sliders and compares what the controls report. open() puts
 * the given content into a node of 1000 by 1000 and shows it on the stage; Hand, tap() and drag()
 * then act on it, and callbacks write to a list whose order and length are checked. Every test has
 * to call open(), because cleanup() destroys trial in any case.
 */
#include "Finger.h"
#include "planned/ui/UISlider.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Templates.h"
#include "ui/UiTypes.h"
#include "ui/helpers/PointerHandlerCtrl.h"
#include "ui/helpers/SliderController.h"
#include "ui/widgets/pointer/ClickEventHandler.h"
#include "ui/widgets/pointer/ClickEventHandler_Hellper.h"

#include <QtTest>

class tst_PointerHelpers : public QObject {
    Q_OBJECT

    Node *trial = nullptr;

    void open(const QByteArray &content)
    {
        Templates::provide("Trial", "import QtQuick\nimport Caretaker\nNode { sizeDelta: '1000,1000'; " +
                                        content + " }");
        trial = Templates::load("Trial");
        trial->setParentNode(Stage::root());
        Clock::step();
    }

private slots:
    void initTestCase()
    {
        registerUiTypes();
        Clock::stepByHand(true);
        Stage::open();
    }

    void cleanup() { trial->destroyNow(); }

    void cleanupTestCase() { Stage::close(); }

    void firstFingerKeepsTheControl()
    {
        open("PointerHandlerCtrl {} Rectangle { anchors.fill: parent }");
        auto *control = trial->component<PointerHandlerCtrl>();
        QStringList told;
        const auto note = [&](const char *what) {
            // what is captured by value, since it is a parameter of the outer lambda and gone when
            // the event arrives.
            return [&told, what](const PointerEvent &event) {
                told << QString("%1 %2").arg(what).arg(event.id);
            };
        };
        control->OnPointerDownACT = note("down");
        control->OnPointerUpACT = note("up");
        control->OnDragACT = note("drag");
        const QPointF from = middleOf(trial), to = from + QPointF(0, 100);
        Hand finger(0), mouse(-1);
        finger.press(from);
        // The finger is already down, so nothing the mouse does until the finger lifts may be
        // reported.
        mouse.press(from);
        mouse.move(to);
        mouse.release(to);
        finger.move(to);
        finger.release(to);
        // With the finger gone, the mouse gets the control. It doesn't move, so no drag is
        // expected.
        mouse.press(from);
        mouse.release(from);
        QCOMPARE(told, QStringList({"down 0", "drag 0", "up 0", "down -1", "up -1"}));
    }

    void touchesReachTheViewer()
    {
        open("Node { name: 'catcher'; anchorMin: '0,0'; anchorMax: '1,1'; ClickEventHandler {} Rectangle { "
             "anchors.fill: parent } }"
             "Node { name: 'over'; sizeDelta: '200,200'; ClickEventHandler_Hellper {} Rectangle { "
             "anchors.fill: parent } }"
             "Node { name: 'empty'; ClickEventHandler_Hellper {} }");
        Clock::step();
        // A helper without a graphic beside it must have removed its node by now.
        QVERIFY(!trial->child("empty"));
        QStringList told;
        // The events belong to the class and not to one handler, so these callbacks would outlive
        // the local list they write to if nothing emptied them.
        ClickEventHandler::PointerDownEvent.add([&](const PointerEvent &) { told << "down"; });
        ClickEventHandler::PointerClickEvent.add([&](const PointerEvent &) { told << "click"; });
        ClickEventHandler::PointerUpEvent.add([&](const PointerEvent &) { told << "up"; });
        ClickEventHandler_Hellper::OnPointerDown = [&](const PointerEvent &) { told << "through"; };
        ClickEventHandler_Hellper::OnPointerUp = [&] { told << "forgotten"; };
        // Misses the node on top, which is 200 wide and so reaches only 100 from its middle.
        tap(middleOf(trial) + QPointF(300, 0));
        QCOMPARE(std::exchange(told, {}), QStringList({"down", "up", "click"}));
        tap(trial->child("over"));
        // The helper on top gets the whole tap, the catcher below it nothing.
        QCOMPARE(told, QStringList({"through", "forgotten"}));
        trial->child("catcher")->destroyNow();
        // Destroying the handler empties its events. The helper's two callbacks have to be reset
        // by hand.
        QVERIFY(!ClickEventHandler::Support && ClickEventHandler::PointerDownEvent.empty());
        ClickEventHandler_Hellper::OnPointerDown = {};
        ClickEventHandler_Hellper::OnPointerUp = {};
    }

    void sliderShowsTenths()
    {
        open("SliderController {}"
             "Node { name: 'Text'; Label {} }"
             "Node { name: 'Track'; sizeDelta: '800,100'; Slider { handle: handle; minValue: 1; maxValue: 3; "
             "value: 2 }"
             "    Item { anchors.fill: parent } Node { id: handle; sizeDelta: '50,50' } }");
        Slider *slider = trial->component<SliderController>()->slider();
        QList<double> told;
        slider->onValueChanged.add([&](double value) { told << value; });
        const auto text = [&] { return Graphics::text(trial->child("Text")); };
        QCOMPARE(text(), "2");
        const QPointF middle = middleOf(slider->node());
        Hand finger(0);
        // The track is 800 wide for the values 1 to 3, so 78 to the right of the middle means 2 +
        // 78 / 400 = 2.195, shown as 2.2.
        finger.press(middle + QPointF(78, 0));
        QCOMPARE(text(), "2.2");
        finger.move(middle + QPointF(2000, 0));
        finger.release(middle + QPointF(2000, 0));
        // The press reports 2.2 and the move beyond the end 3; the release at the same place adds
        // nothing.
        QCOMPARE(std::exchange(told, {}), QList({2.2, 3.0}));
        slider->setValue(2.25); // rounded to 2.2
        // Equal to the rounded value that is already set, so it isn't reported.
        slider->setValue(2.2);
        slider->setValue(3);
        QCOMPARE(told, QList({2.2, 3.0}));
        // At the maximum the handle is half the track, 400, to the right of the middle.
        QVERIFY(qAbs(middleOf(slider->node()->children().first()).x() - middle.x() - 400) < 1);
    }

    void theKnobIsDragged()
    {
        // No slider is made for an empty range, a value above the maximum or a value below the
        // minimum.
        for (const auto &[min, max, value] : {std::tuple(10, 10, 10), {0, 10, 11}, {5, 10, 0}})
            QVERIFY(!UISlider::Load(min, max, value));
        open("VerticalLayoutGroup { controlWidth: true; expandWidth: true }");
        QList<float> told;
        UISlider *slider = UISlider::Load(2, 20, 11, [&](float value) { told << value; });
        slider->node()->setParentNode(trial);
        Clock::step();
        const Node *track = slider->node()->child("Track"), *knob = track->child("Knob");
        // 11 lies halfway between 2 and 20, so the knob starts in the middle.
        QVERIFY(qAbs(middleOf(knob).x() - middleOf(track).x()) < 1);
        // Only dragging the knob changes the value, a tap beside it doesn't.
        tap(middleOf(track) + QPointF(track->width() / 4, 0));
        QCOMPARE(told, QList<float>());

        drag(middleOf(knob), {track->width() / 4, 0});
        // A quarter of the track is a quarter of the range of 18: 11 + 4.5 = 15.5. The bar is then
        // filled to 13.5 / 18 = 0.75.
        QVERIFY(qAbs(told.last() - 15.5f) < 0.01f);
        QCOMPARE(float(track->child("FillBar")->anchorMax().x()), 0.75f);
        drag(middleOf(knob), {-2000, 0});
        QCOMPARE(told.last(), 2);
        // Values from code are limited to the range as well.
        slider->Set_g_Value(30);
        QCOMPARE(std::exchange(told, {}).last(), 20);
        // Reports the value once more although it hasn't changed.
        slider->Refresh();
        pass(0.15);
        QCOMPARE(told, QList<float>{20});
    }
};

QTEST_MAIN(tst_PointerHelpers)
#include "tst_PointerHelpers.moc"
