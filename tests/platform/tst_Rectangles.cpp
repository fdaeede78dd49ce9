/*
 * Checks how the place and size of a node follow from its anchors, pivot, position and size delta,
 * also under a new parent and on a canvas that fills the stage. Each test and data row starts with
 * a fresh node in a parent of 1000 by 600, which cleanup() destroys. Anchors, offsets and
 * positions count y upwards from the lower left, while the resulting item has Qt's top left origin
 * with y downwards, so the expected numbers differ in y.
 */
#include "platform/Types.h"
#include "platform/device/Screen.h"
#include "platform/rect/Canvas.h"
#include "platform/rect/CanvasScaler.h"
#include "platform/time/Clock.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Templates.h"

#include <QtTest>

class tst_Rectangles : public QObject {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        registerPlatformTypes();
        Clock::stepByHand(true);
    }

    void init()
    {
        m_parent = Node::create("parent");
        m_parent->setSizeDelta({1000, 600});
        m_node = Node::create("node");
        m_node->setParentNode(m_parent);
    }

    // Only m_parent and what hangs below it goes away here. A test that puts nodes elsewhere has
    // to destroy them itself, as canvasesFillTheStage does.
    void cleanup()
    {
        m_parent->destroyNow();
        Clock::step();
    }

    // The numbers follow from two rules: offsetMin = position - pivot * sizeDelta, and offsetMax =
    // offsetMin + sizeDelta.
    void positionAndSizeFollowFromTheAnchors_data()
    {
        QTest::addColumn<std::function<void(Node *)>>("change");
        QTest::addColumn<QPointF>("position");
        QTest::addColumn<QPointF>("sizeDelta");
        QTest::addColumn<QPointF>("offsetMin");
        QTest::addColumn<QPointF>("offsetMax");
        QTest::addColumn<QRectF>("item");
        QTest::addColumn<QPointF>("origin");

        using Change = std::function<void(Node *)>;
        // The anchors span 1000 by 300 in the upper half. The size delta is added to that, which
        // gives 960 by 280.
        const Change first = [](Node *node) {
            node->setAnchorMin({0, 0.5});
            node->setAnchorMax({1, 1});
            node->setSizeDelta({-40, -20});
        };
        QTest::newRow("stretched") << first << QPointF(0, 0) << QPointF(-40, -20) << QPointF(20, 10)
                                   << QPointF(-20, -10) << QRectF(20, 10, 960, 280) << QPointF(480, 140);
        // Moving one edge keeps the opposite one. offsetMax stays (-20, -10), so the size delta
        // becomes (-20, -10) and the position, at half of it, (-10, -5).
        QTest::newRow("lower left edge moved") << Change([first](Node *node) {
            first(node);
            node->setOffsetMin({0, 0});
        }) << QPointF(-10, -5) << QPointF(-20, -10)
                                               << QPointF(0, 0) << QPointF(-20, -10)
                                               << QRectF(0, 10, 980, 290) << QPointF(490, 145);
        // A new pivot keeps position and size delta, so the rectangle itself moves: its lower left
        // corner now sits at the anchor.
        QTest::newRow("pivot moved") << Change([first](Node *node) {
            first(node);
            node->setPivot({0, 0});
        }) << QPointF(0, 0) << QPointF(-40, -20)
                                     << QPointF(0, 0) << QPointF(-40, -20) << QRectF(0, 20, 960, 280)
                                     << QPointF(0, 280);
        QTest::newRow("upper right corner") << Change([](Node *node) {
            node->setAnchorMin({1, 1});
            node->setAnchorMax({1, 1});
            node->setPivot({1, 1});
            node->setAnchoredPosition({-10, -20});
            node->setSizeDelta({200, 100});
        }) << QPointF(-10, -20) << QPointF(200, 100)
                                            << QPointF(-210, -120) << QPointF(-10, -20)
                                            << QRectF(790, 20, 200, 100) << QPointF(200, 0);
        // With the pivot (0, 1), the offsets are (0, 20) and (-40, 0) before the edge moves.
        // Setting the latter to zero widens the node to 1000 and leaves the position at zero.
        QTest::newRow("upper right edge moved") << Change([first](Node *node) {
            first(node);
            node->setPivot({0, 1});
            node->setOffsetMax({0, 0});
        }) << QPointF(0, 0) << QPointF(0, -20) << QPointF(0, 20)
                                                << QPointF(0, 0) << QRectF(0, 0, 1000, 280) << QPointF(0, 0);
        // A pivot of (0.1, 0.25) gives offsetMin (4, 5). Measured from the top left, the pivot is
        // at 0.1 * 960 = 96 and 0.75 * 280 = 210.
        QTest::newRow("pivot anywhere") << Change([first](Node *node) {
            first(node);
            node->setPivot({0.1, 0.25});
        }) << QPointF(0, 0) << QPointF(-40, -20)
                                        << QPointF(4, 5) << QPointF(-36, -15) << QRectF(4, 15, 960, 280)
                                        << QPointF(96, 210);
    }

    void positionAndSizeFollowFromTheAnchors()
    {
        QFETCH(std::function<void(Node *)>, change);
        change(m_node);
        // Compares the values with the data row, then turns and scales the node to see that its
        // pivot stays in place. Angle and scale are reset at the end, since the check runs twice.
        const auto check = [&] {
            QTEST(m_node->anchoredPosition(), "position");
            QTEST(m_node->sizeDelta(), "sizeDelta");
            QTEST(m_node->offsetMin(), "offsetMin");
            QTEST(m_node->offsetMax(), "offsetMax");
            QTEST(QRectF(m_node->position(), m_node->size()), "item");
            QFETCH(QPointF, origin); // the centre of rotation, relative to the node's top left corner
            const QPointF place = m_node->position() + origin;
            m_node->setAngle(90);
            m_node->setLocalScale({2, 2, 1});
            // Angles count counterclockwise, Qt's rotation clockwise.
            QCOMPARE(m_node->rotation(), -90);
            QCOMPARE(m_node->mapToItem(m_parent, origin).toPoint(), place.toPoint());
            m_node->setAngle(0);
            m_node->setLocalScale({1, 1, 1});
        };
        check();
        // The rectangle is the same after the parent's size was changed and restored.
        m_parent->setSizeDelta({10, 20});
        m_parent->setSizeDelta({1000, 600});
        check();
    }

    // setParentNode() keeps the numbers, so the place changes; setParentNodeKeepingPlace() keeps
    // the place, so the numbers change.
    void newParentKeepsValuesOrPlace()
    {
        m_node->setAnchorMin({0, 0});
        m_node->setAnchorMax({0.5, 1});
        m_node->setSizeDelta({-100, -200});
        m_node->setAnchoredPosition({30, 0});
        m_node->setPivot({0, 1});
        Node *small = Node::create("small");
        small->setParentNode(m_parent);
        small->setSizeDelta({200, 300});

        m_node->setParentNode(small);
        QCOMPARE(m_node->anchoredPosition(), QPointF(30, 0));
        QCOMPARE(m_node->sizeDelta(), QPointF(-100, -200));
        // Half of 200 less 100 is 0, and 300 less 200 is 100.
        QCOMPARE(m_node->size(), QSizeF(0, 100));

        m_node->setParentNode(m_parent);
        m_node->setLocalScale({2, 2, 1});
        m_node->setAngle(30);
        small->setLocalScale({0.5, 0.5, 1});
        small->setAngle(-45);
        // Two opposite corners, rounded to whole units, are enough to notice a change of position,
        // angle or scale.
        const auto corners = [&] {
            return QList{m_node->mapToItem(m_parent, QPointF()).toPoint(),
                         m_node->mapToItem(m_parent, QPointF(m_node->width(), m_node->height())).toPoint()};
        };
        const auto before = corners();
        m_node->setParentNodeKeepingPlace(small);
        QCOMPARE(m_node->parentNode(), small);
        QCOMPARE(corners(), before);
        // In the parent the node measured 500 - 100 by 600 - 200, and this size is kept. The scale
        // makes up for the new parent instead: 2 / 0.5 = 4.
        QCOMPARE(m_node->size(), QSizeF(400, 400));
        QCOMPARE(m_node->localScale().x(), 4);
    }

    void canvasesFillTheStage()
    {
        Node *node = Node::create("canvas");
        auto *canvas = node->add<Canvas>();
        node->setParentNode(Stage::root());
        Node *corner = Node::create("corner");
        corner->setParentNode(node);
        // Anchored to the lower right, this node shows where the far corner of the canvas ends up
        // on the stage.
        corner->setAnchorMin({1, 0});
        corner->setAnchorMax({1, 0});
        QCOMPARE(node->sizeDelta(), QPointF(1125, 2436));
        const auto cornerOnStage = [&] { return corner->mapToItem(Stage::root(), QPointF()); };
        QCOMPARE(cornerOnStage(), QPointF(1125, 2436));

        auto *scaler = node->add<CanvasScaler>();
        scaler->setScaleFactor(3);
        // The canvas gets smaller by the factor by which it is enlarged, 1125 / 3 by 2436 / 3, and
        // so still fills the stage.
        QCOMPARE(node->size(), QSizeF(375, 812));
        QCOMPARE(cornerOnStage(), QPointF(1125, 2436));
        Screen::setLandscape(true);
        QCOMPARE(node->size(), QSizeF(812, 375));
        QCOMPARE(cornerOnStage(), QPointF(2436, 1125));
        // Back to portrait before the next size is compared.
        Screen::setLandscape(false);
        scaler->setUiScaleMode(CanvasScaler::ScaleWithScreenSize);
        QCOMPARE(node->size(), QSizeF(1125, 2436));

        canvas->setSortingOrder(7);
        QCOMPARE(node->z(), 7);
        // This node hangs below the stage and not below m_parent, so cleanup() doesn't reach it.
        node->destroyNow();
    }

private:
    Node *m_parent = nullptr;
    Node *m_node = nullptr;
};

QTEST_MAIN(tst_Rectangles)
#include "tst_Rectangles.moc"
