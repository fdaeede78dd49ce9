/*
 * Checks how sizes given in points become pixels, and how anchored nodes, layouts, canvases, fonts
 * and the safe area follow the screen's density, the user's percentages and the orientation. Many
 * of the expected numbers rest on a screen of 1125 x 2436 pixels at density 458, where one point
 * has 3 pixels. Screen and IOSDevices hold static state that the tests share. A test therefore
 * sets this state first, then builds or redraws its nodes and compares the result in pixels.
 * cleanup() puts the screen, both percentages and the orientation back for the next test.
 */
#include "planned/ui/FixSize_LeftPanel.h"
#include "planned/ui/FixSize_Viewport.h"
#include "planned/ui/MultiresolutionDevice.h"
#include "planned/ui/PlannedUiTypes.h"
#include "planned/ui/Snake.h"
#include "platform/device/Screen.h"
#include "platform/rect/CanvasScaler.h"
#include "platform/rect/GridLayoutGroup.h"
#include "platform/rect/HorizontalLayoutGroup.h"
#include "platform/rect/VerticalLayoutGroup.h"
#include "platform/time/Clock.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Templates.h"
#include "ui/scaling/Extensions.h"
#include "ui/scaling/Hippo.h"
#include "ui/scaling/IOSDevices.h"
#include "ui/scaling/LayoutElement_Multiresolution.h"
#include "ui/scaling/SafeArea.h"
#include "ui/scaling/Setting.h"
#include "ui/scaling/Simulator.h"

#include <QTest>

class tst_Scaling : public QObject {
    Q_OBJECT

    // A node with the component Hippo, in a parent of 1000 x 600.
    static Hippo *sized(QPointF anchorMin, QPointF anchorMax)
    {
        Node *parent = Node::create("Parent");
        parent->setSizeDelta({1000, 600});
        Node *node = Node::create("Sized");
        node->setParentNode(parent);
        node->setAnchorMin(anchorMin);
        node->setAnchorMax(anchorMax);
        return node->add<Hippo>();
    }

    // The rectangle is relative to the parent, in pixels, and its y grows downwards. PosY of Hippo
    // grows upwards, so a larger PosY gives a smaller y here.
    static QRectF place(const Component *component)
    {
        const Node *node = component->node();
        return {node->position(), node->size()};
    }

private slots:
    void initTestCase()
    {
        registerPlannedUiTypes();
        // Time stands still until a test calls Clock::step(), so no result depends on the speed of
        // the machine.
        Clock::stepByHand(true);
    }

    // Qt calls this after each test function and each data row, also after a failed one, so a test
    // may leave the static settings changed.
    void cleanup()
    {
        IOSDevices::SetPPIScale(IOSDevices::_100);
        IOSDevices::SetTextScale(IOSDevices::_100);
        // The screen comes before the orientation, because a screen that is too low refuses
        // Portrait, as wideScreensCanChangeTheOrientation() shows.
        Screen::describe("1125x2436@458");
        IOSDevices::SetOrientation(OrientationEnum::Portrait);
    }

    void convertsPoints_data()
    {
        QTest::addColumn<QString>("screen");
        QTest::addColumn<int>("user");
        QTest::addColumn<float>("points");
        QTest::addColumn<bool>("FixScale");
        QTest::addColumn<std::optional<float>>("percent");
        QTest::addColumn<float>("pixels");
        // Result of the overload for int. It rounds down and not towards zero: 43.5 becomes 43,
        // and -1.5 becomes -2.
        QTest::addColumn<int>("whole");
        const std::optional<float> none;
        const auto tablet = "1650x3210@458"; // a screen of 7.88 inches
        QTest::newRow("one point") << "1125x2436@458" << 100 << 1.f << false << none << 3.f << 3;
        // 10 points * 3 pixels * 1.45 = 43.5.
        QTest::newRow("larger for the user")
            << "1125x2436@458" << 145 << 10.f << false << none << 43.5f << 43;
        // The percentage is used as a number, so 101 counts as it is and isn't moved to a
        // neighbouring step: 100 * 3 * 1.01 = 303.
        QTest::newRow("between the steps")
            << "1125x2436@458" << 101 << 100.f << false << none << 303.f << 303;
        QTest::newRow("below zero") << "1125x2436@229" << 100 << -1.f << false << none << -1.5f << -2;
        QTest::newRow("half the density") << "1125x2436@229" << 100 << 10.f << false << none << 15.f << 15;
        // Without a density the result is the same as at 458, 3 pixels for a point, and not 0.
        QTest::newRow("no density") << "1125x2436@0" << 100 << 10.f << false << none << 30.f << 30;
        QTest::newRow("not corrected") << tablet << 100 << 100.f << false << none << 300.f << 300;
        // The correction enlarges sizes on screens bigger than the reference phone, whose diagonal
        // is about 5.86 inches. The tablet has 2.02 inches more, and the expected value fits 6
        // percent for each of them: 300 * (1 + 0.06 * 2.02) = 336.36.
        QTest::newRow("corrected") << tablet << 100 << 100.f << true << none << 336.36f << 336;
        // A given percentage replaces the default one: 300 * (1 + 0.2 * 2.02) = 421.2. A
        // percentage of 0 is a value, too, and switches the correction off, whereas an empty
        // optional selects the default.
        QTest::newRow("by 20 percent")
            << tablet << 100 << 100.f << true << std::optional(20.f) << 421.2f << 421;
        QTest::newRow("by none") << tablet << 100 << 100.f << true << std::optional(0.f) << 300.f << 300;
        QTest::newRow("reference phone") << "1125x2436@458" << 100 << 100.f << true << none << 300.f << 300;
        // This diagonal is about 3.3 inches, less than that of the reference phone. Smaller
        // screens keep the plain size and aren't scaled down.
        QTest::newRow("small phone") << "750x1334@458" << 100 << 100.f << true << none << 300.f << 300;
    }

    void convertsPoints()
    {
        QFETCH(QString, screen);
        QFETCH(int, user);
        QFETCH(float, points);
        QFETCH(bool, FixScale);
        QFETCH(std::optional<float>, percent);
        QFETCH(float, pixels);
        QFETCH(int, whole);
        QVERIFY(Screen::describe(screen));
        IOSDevices::SetPPIScale(IOSDevices::ScaleEnum(user));
        QVERIFY(std::abs(Extensions::ToPixel(points, FixScale, percent) - pixels) < 0.1f);
        QCOMPARE(Extensions::ToPixel(int(points), FixScale, percent), whole);
        // The last argument, false, leaves the user's percentage out. It is set to 200 first, so a
        // result that still contained it would be twice as large. Multiplying by the row's own
        // percentage must then lead back to the expected pixels.
        IOSDevices::SetPPIScale(IOSDevices::_200);
        const float withoutUser = Extensions::ToPixel(points, FixScale, percent, false);
        QVERIFY(std::abs(withoutUser * float(user) / 100 - pixels) < 0.1f);
    }

    void landscapeIsWide()
    {
        IOSDevices::SetOrientation(OrientationEnum::LandscapeLeft);
        QCOMPARE(Screen::size(), QSize(2436, 1125));
        Screen::describe("1280x720@240");
        QCOMPARE(Screen::size(), QSize(1280, 720));
    }

    // A screen may be wider than high in both orientations, and the app can still change the orientation. If
    // the screen is too low for the portrait layout, the app stays in landscape.
    void wideScreensCanChangeTheOrientation()
    {
        // The listener is added after this call, so that redraws counts the two turns and not the
        // change of the screen.
        Screen::describe("1280x720@160");
        int redraws = 0;
        const auto listener = IOSDevices::OnOrientationChanged.add([&] { ++redraws; });
        const auto forget = qScopeGuard([=] { IOSDevices::OnOrientationChanged.remove(listener); });
        for (const auto orientation : {OrientationEnum::LandscapeLeft, OrientationEnum::Portrait}) {
            IOSDevices::SetOrientation(orientation);
            QCOMPARE(IOSDevices::Orientation(), orientation);
        }
        QCOMPARE(redraws, 2);
        // The same pixels at twice the density are half as many points, which is too low for
        // portrait. The request is refused, and the orientation stays as it was.
        Screen::describe("1280x720@320");
        IOSDevices::SetOrientation(OrientationEnum::Portrait);
        QCOMPARE(IOSDevices::Orientation(), OrientationEnum::LandscapeLeft);
    }

    // The app fills the screen of a phone or tablet, whose user decides how many pixels a point has.
    void followsARealScreen()
    {
        Screen::fill({720, 1440}, 2);
        // A filled screen brings its own ratio, here 2 pixels for a point, in place of one derived
        // from a density: 10 * 2 = 20.
        QCOMPARE(Extensions::ToPixel(10), 20);
        QCOMPARE(IOSDevices::SafeArea(), QRectF(0, 0, 720, 1440));
        IOSDevices::SetOrientation(OrientationEnum::LandscapeLeft); // as the viewer does
        // The real screen is still upright while the app already lays itself out in landscape.
        // Screen bridges this by turning the picture and swapping width and height. Once the real
        // screen is wide as well, the turn ends and the size stays the same.
        QVERIFY(Screen::isTurned());
        QCOMPARE(Screen::size(), QSize(1440, 720));
        Screen::fill({1440, 720}, 2); // the user turns the phone, too
        QVERIFY(!Screen::isTurned());
        QCOMPARE(Screen::size(), QSize(1440, 720));
        IOSDevices::SetOrientation(OrientationEnum::Portrait);
        QCOMPARE(IOSDevices::Orientation(), OrientationEnum::LandscapeLeft); // because there is little height
        // There is enough height now, and the orientation becomes Portrait without another call of
        // SetOrientation().
        Screen::fill({2560, 1600}, 2);
        QCOMPARE(IOSDevices::Orientation(), OrientationEnum::Portrait);
    }

    void placesByAnchors()
    {
        Hippo *point = sized({0.5, 0.5}, {0.5, 0.5});
        point->Set({.Width = 100, .Height = 50, .PosX = 10, .PosY = 20});
        // With both anchors and the pivot in the middle, the centre lies at (500 + 10 * 3, 300 -
        // 20 * 3) = (530, 240). Half of 300 x 150 to the left and above gives (380, 165).
        QCOMPARE(place(point), QRectF(380, 165, 300, 150));
        // A width of -1 leaves the 300 pixels as they are. The height grows around the centre at
        // 240, so the top moves to 240 - 90 = 150.
        point->Set({.Width = -1, .Height = 60});
        QCOMPARE(place(point), QRectF(380, 150, 300, 180));
        // With _PosX off, the PosX of the next call is ignored and x stays at 380, while PosY
        // moves the centre back to 300.
        point->_PosX = false;
        point->Set({.PosX = 0, .PosY = 0});
        QCOMPARE(place(point), QRectF(380, 210, 300, 180));

        Hippo *wide = sized({0, 1}, {1, 1});
        wide->node()->setPivot({0.5, 1});
        // Between anchors that are apart, the margins decide and Width and PosX are ignored: x =
        // 30 and width = 1000 - 30 - 60 = 910. The vertical anchors coincide, so Height and PosY
        // still count, and PosY = -4 puts the top 12 pixels below the parent's.
        wide->Set({.Width = 5, .Height = 20, .Left = 10, .Right = 20, .PosX = 7, .PosY = -4});
        QCOMPARE(place(wide), QRectF(30, 12, 910, 60));

        Hippo *all = sized({0, 0}, {1, 1});
        all->Set({.Left = 10, .Right = 20, .Top = 30, .Bottom = 40});
        QCOMPARE(place(all), QRectF(30, 90, 910, 390));
        // Get() answers in points, as they were set, and not in the 120 pixels they became. A
        // number that belongs to no value yields 0.
        QCOMPARE(all->Get(Hippo::GetEnum::Bottom), 40.f);
        QCOMPARE(all->Get(Hippo::GetEnum(8)), 0.f);

        // While the component is disabled, Set() doesn't move the node.
        all->setEnabled(false);
        all->Set({.Left = 0});
        QCOMPARE(place(all), QRectF(30, 90, 910, 390));
    }

    void addsPointsInOneOrientation()
    {
        Hippo *hippo = sized({0, 0}, {0, 0});
        // The additions are in points and count in their own orientation, and there only if its
        // Fix flag is set. Portrait: (20 - 5) * 3 = 45 wide. Landscape: 60 high at first, and (20
        // + 10) * 3 = 90 after Fix_Landscape is set and Redraw() has run.
        hippo->Lan_DHeight = 10;
        hippo->Por_DWidth = -5;
        hippo->Fix_Portrait = true;
        hippo->Set({.Width = 20, .Height = 20});
        QCOMPARE(place(hippo).size(), QSizeF(45, 60));
        IOSDevices::SetOrientation(OrientationEnum::LandscapeLeft);
        hippo->Redraw();
        QCOMPARE(place(hippo).size(), QSizeF(60, 60));
        hippo->Fix_Landscape = true;
        hippo->Redraw();
        QCOMPARE(place(hippo).size(), QSizeF(60, 90));
    }

    void layoutsAreScaled()
    {
        Templates::provide("Trial/Layouts", R"(
import QtQuick
import Caretaker
Node {
    Node { HorizontalLayoutGroup {} Cat { paddingLeft: 1.5; paddingTop: 2; spacing: 1.5 } }
    Node { VerticalLayoutGroup {} Spider { paddingBottom: 3; enabled: false } }
    Node { GridLayoutGroup {} Pig { paddingRight: 1; spacingY: 2; cellSizeX: 40; cellSizeY: 30 } }
    Node { LayoutElement_Multiresolution { m_MinWidthFIX: 5; m_PreferredHeightFIX: 10
                                           _m_PreferredHeightFIX: true } }
})");
        const Node *node = Templates::load("Trial/Layouts");
        const auto *row = node->componentBelow<HorizontalLayoutGroup>();
        const auto *column = node->componentBelow<VerticalLayoutGroup>();
        const auto *grid = node->componentBelow<GridLayoutGroup>();
        auto *element = node->componentBelow<LayoutElement_Multiresolution>();
        // Paddings are whole pixels, so 1.5 * 3 = 4.5 is cut to 4, while the spacing keeps its
        // fraction.
        QCOMPARE(row->paddingLeft(), 4);
        QCOMPARE(row->spacing(), 4.5);
        QCOMPARE(column->paddingBottom(), 0); // unchanged, because the component Spider is disabled
        QCOMPARE(grid->cellSize(), QSizeF(120, 90));
        QCOMPARE(element->preferredHeight(), 30.0);
        QCOMPARE(element->minWidth(), -1.0); // unset, because m_MinWidthFIX isn't enabled

        // Cat and Pig follow the new percentage on their own: 2 points * 3 * 2 = 12 pixels.
        IOSDevices::SetPPIScale(IOSDevices::_200);
        QCOMPARE(row->paddingTop(), 12);
        QCOMPARE(grid->spacing(), QPointF(0, 12));
        // A fixed size only follows the scale when it is set again.
        QCOMPARE(element->preferredHeight(), 30.0);
        element->Set({.MinWidth = 6, .PreferredHeight = 20});
        QCOMPARE(element->preferredHeight(), 120.0);
        // The value is stored and can be read back although its flag is off and it has no effect
        // on the layout.
        QCOMPARE(element->Get(LayoutElement_Multiresolution::GetEnum::m_MinWidthFIX), 6.f);
    }

    void roomForTheToolbar()
    {
        Hippo *panel = sized({0, 0}, {1, 1}), *page = sized({0, 0}, {1, 1});
        // These margins must be gone afterwards: FixSize_Viewport sets the whole rectangle, and
        // the page ends up as wide as its parent. Both components leave 156 pixels free at the
        // bottom, which are 52 points.
        page->Set({.Left = 5, .Right = 5, .Top = 5});
        panel->node()->add<FixSize_LeftPanel>()->OnOrientationChanged();
        page->node()->add<FixSize_Viewport>()->OnOrientationChanged();
        QCOMPARE(place(panel), QRectF(0, 0, 1000, 600 - 156));
        QCOMPARE(place(page), QRectF(0, 0, 1000, 600 - 156));
    }

    void scalesInPoints()
    {
        auto *snake = Node::create("Scaled")->add<Snake>();
        snake->Scale = {1, 2, 0.5f};
        snake->Redraw();
        QCOMPARE(snake->node()->localScale(), QVector3D(3, 6, 1.5f));
    }

    void canvasScalersFollowTheDensity()
    {
        QVERIFY(Screen::describe("1125x2436@229"));
        Templates::provide("Trial/Scaled", "import Caretaker\nNode { CanvasScaler {} Gorilla {} "
                                           "Node { SafeArea {} } }");
        const Node *scaled = Templates::load("Trial/Scaled");
        // Half the density gives half the factor: 229 / 458 = 0.5. Sizes below the canvas are in
        // its own units, so 1125 pixels are 1125 / 0.5 = 2250 units. The margin of the safe area
        // shrinks with the density as well, from 84 pixels to 42.
        QCOMPARE(scaled->component<CanvasScaler>()->scaleFactor(), 0.5);
        QCOMPARE(scaled->children().first()->size(), QSizeF(2250, 2 * (2436 - 42)));

        Templates::provide("Trial/Plain",
                           "import Caretaker\nNode { CanvasScaler { uiScaleMode: "
                           "CanvasScaler.ScaleWithScreenSize } CanvasScaler { scaleFactor: 3 } "
                           "Monkey {} }");
        const Node *plain = Templates::load("Trial/Plain");
        const auto *second = qobject_cast<CanvasScaler *>(plain->components().value(1));
        // Monkey stops at the first scaler, whose mode isn't ConstantPixelSize, and doesn't change the second
        // one.
        QCOMPARE(second->scaleFactor(), 3.0);
    }

    void fontsFollowBothPercentages()
    {
        Templates::provide("Trial/Text", "import QtQuick\nimport Caretaker\n"
                                         "Node { Text { font.pixelSize: 1 } Dinosaur { fontSize: 14 } }");
        Templates::provide("Trial/Fit", "import QtQuick\nimport Caretaker\n"
                                        "Node { Text { fontSizeMode: Text.Fit } "
                                        "Dinosaur { fontSize: 1; minSize: 10; maxSize: 14 } }");
        Templates::provide("Trial/Half", "import QtQuick\nimport Caretaker\n"
                                         "Node { Text {} Dinosaur { fontSize: 14; growsHalf: true } }");
        const QQuickItem *text = Templates::load("Trial/Text")->graphics().first();
        const QQuickItem *half = Templates::load("Trial/Half")->graphics().first();
        const QQuickItem *fit = Templates::load("Trial/Fit")->graphics().first();
        const auto size = [](const QQuickItem *item) {
            return item->property("font").value<QFont>().pixelSize();
        };
        // The text's own pixelSize of 1 is replaced by 14 * 3 = 42.
        QCOMPARE(size(text), 42);
        IOSDevices::SetTextScale(IOSDevices::_120);
        QCOMPARE(size(text), 50);
        IOSDevices::SetPPIScale(IOSDevices::_145);
        // The numbers fit two steps that each drop the fraction, first the text percentage and
        // then the general one: 42 * 1.2 gives 50, and 50 * 1.45 gives 72. A single multiplication
        // would give 73. With growsHalf, half of the 45 percent counts: 50 * 1.225 gives 61.
        QCOMPARE(size(text), 72);
        QCOMPARE(size(half), 61);
        // When the text is fitted, maxSize takes the place of fontSize, and minSize becomes the
        // lower limit: 10 * 3 * 1.2 = 36, and 36 * 1.45 gives 52.
        QCOMPARE(size(fit), 72);
        QCOMPARE(fit->property("minimumPixelSize").toInt(), 52);
    }

    void describesDevices()
    {
        Welmar::Multiresolution::Device device;
        // A device without a size must give a ratio as well, although there is nothing to divide
        // by.
        QCOMPARE(device.ar(), "0:0");
        device = {};
        device.pp = {1125, 2436};
        device.safe.landscape_left = {0, 0, 2436, 1125};
        // The ratio is in lowest terms. The greatest common divisor of 1125 and 2436 is 3.
        QCOMPARE(device.ar(), "375:812");
        // The device has one area for each orientation. Only the one for landscape is filled in,
        // so portrait yields an empty rectangle.
        QCOMPARE(device.SafeArea(), QRectF());
        IOSDevices::SetOrientation(OrientationEnum::LandscapeLeft);
        QCOMPARE(device.SafeArea(), QRectF(0, 0, 2436, 1125));
    }

    void turningTheScreenResizesTheSafeArea()
    {
        QList<OrientationEnum> told;
        const auto id = IOSDevices::OnOrientationChanged.add([&] { told << IOSDevices::Orientation(); });
        // The listener refers to the local list. The guard removes it even when a failing check
        // leaves the function early.
        const auto forget = qScopeGuard([=] { IOSDevices::OnOrientationChanged.remove(id); });
        Simulator::INIT(OrientationEnum::Portrait);
        Clock::step();
        Simulator::INIT(OrientationEnum::LandscapeLeft); // ignored, because a simulator already exists
        QCOMPARE(IOSDevices::Orientation(), OrientationEnum::Portrait);

        Node *node = Node::create("Safe");
        node->setParentNode(Stage::root());
        const auto *safe = node->add<SafeArea>();
        QCOMPARE(place(safe), QRectF(0, 84, 1125, 2352));
        // Starting the simulator may already have told the listener something. Only the two turns
        // below are to be counted.
        told.clear();
        IOSDevices::SetOrientation(OrientationEnum::LandscapeLeft);
        QCOMPARE(place(safe), QRectF(0, 0, 2436, 1125));
        IOSDevices::SetOrientation(OrientationEnum::Portrait);
        QCOMPARE(told, QList({OrientationEnum::LandscapeLeft, OrientationEnum::Portrait}));
        QCOMPARE(place(safe), QRectF(0, 84, 1125, 2352));
        // The density starts at 458, so both entries really change it. The listeners must hear of
        // each change once, although the orientation stays the same.
        for (const char *scale : {"1125x2436@229", "1125x2436@458"}) { // chosen by the user
            told.clear();
            Screen::describe(scale);
            QCOMPARE(told.size(), 1);
        }
    }
};

QTEST_MAIN(tst_Scaling)
#include "tst_Scaling.moc"
