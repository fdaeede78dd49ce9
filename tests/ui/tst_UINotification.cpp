#include "ui/notifications/UINotification.h"

#include "Finger.h"
#include "platform/graphics/Label.h"
#include "platform/rect/Canvas.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Scenes.h"
#include "platform/tree/Templates.h"
#include "ui/UiTypes.h"
#include "ui/helpers/CanvasHelper.h"
#include "ui/notifications/NotificationItem.h"
#include "ui/notifications/PushCell.h"
#include "ui/notifications/UIUtility.h"
#include "ui/scaling/IOSDevices.h"

#include <QtTest>

class tst_UINotification : public QObject {
    Q_OBJECT

    static QStringList shown()
    {
        QStringList texts;
        for (const PushCell *cell : UINotification::Instance()->node()->componentsBelow<PushCell>())
            texts << Graphics::text(cell->node()->child("Text"));
        return texts;
    }

    QStringList told;

    NotificationItem *openCard(float countdown = -1)
    {
        told.clear();
        auto *card = UIUtility::Load<NotificationItem>();
        card->SetNotify("card");
        card->SetSupportMultiButton(true);
        card->SetCountdown(countdown);
        card->OnClick_Notify = [this] { told << "message"; };
        card->OnClick_OK = [this] { told << "OK"; };
        card->_OnDestroy = [this] { told << "gone"; };
        card->node()->setParentNode(UINotification::Instance()->Content());
        card->SetFade(NotificationItem::FadeEnum::FadeIn);
        pass(0.25);
        return card;
    }

private slots:
    void initTestCase()
    {
        registerUiTypes();
        Templates::provide("scenes/Next", "import Caretaker\nNode { Node { name: 'Page' } }");
        Clock::stepByHand(true);
        Stage::open();
    }

    void cleanupTestCase() { Stage::close(); }

    void theLastMessageOutlivesItsScene()
    {
        UINotification::Show("first");
        UINotification::Show("second");
        QCOMPARE(shown(), QStringList("second"));
        Scenes::load("Next");
        pass(3.1);
        QVERIFY(Stage::root()->child("Page"));
        QCOMPARE(shown(), QStringList("second"));
        pass(0.15);
        QCOMPARE(shown(), QStringList());
    }

    void aTapClosesItOnceItIsThere()
    {
        UINotification::Show("message");
        Clock::step();
        const QPointF place =
            middleOf(UINotification::Instance()->node()->componentBelow<PushCell>()->node());
        tap(place);
        pass(0.3);
        QCOMPARE(shown(), QStringList("message"));
        tap(place);
        pass(0.25);
        QCOMPARE(shown(), QStringList());
    }

    void aSwipedCardShowsItsButton()
    {
        const NotificationItem *card = openCard();
        const Node *message = card->node()->child("Content");
        const Node *button = message->child("OKBTN");
        const double right = middleOf(message).x() + message->width() / 2;
        const QPointF middle = middleOf(message);
        drag(middle, {-button->width() * 0.4, 0});
        pass(0.2);
        QCOMPARE(middleOf(message), middle);
        drag(middle, {-button->width() * 0.8, 0});
        pass(0.2);
        QVERIFY(qAbs(middleOf(button).x() + button->width() / 2 - right) <= 1);
        tap(button);
        tap(button);
        pass(0.25);
        QCOMPARE(told, QStringList({"OK", "gone"}));
    }

    void oneMessageAtATime()
    {
        const auto visible = [] {
            QStringList texts;
            for (Node *plate : UINotification::Instance()->Content()->children()) {
                const auto *card = plate->component<NotificationItem>();
                if (plate->active())
                    texts << (card ? card->Notify() : Graphics::text(plate->child("Text")));
            }
            return texts.join(',');
        };
        bool isList = true;
        UINotification::Keep("reminder")->MayAppear = [&] { return isList; };
        pass(0.1);
        QCOMPARE(visible(), "reminder");
        UINotification::Keep("first");
        UINotification::Keep("second");
        pass(0.3);
        QCOMPARE(visible(), "first");
        UINotification::Show("message");
        pass(0.3);
        QCOMPARE(visible(), "message");
        UINotification::CloseMessage();
        pass(0.5);
        for (const char *card : {"first", "second"}) {
            QCOMPARE(visible(), card);
            const auto &plates = UINotification::Instance()->Content()->children();
            const QPointF place =
                middleOf(*std::ranges::find_if(plates, [](const Node *plate) { return plate->active(); }));
            drag(place, {0, -150}); // only a tap closes it
            pass(0.2);
            QCOMPARE(visible(), card);
            tap(place);
            pass(0.5);
        }
        QCOMPARE(visible(), "reminder");
        isList = false;
        pass(0.1);
        QCOMPARE(visible(), "");
        UINotification::Instance()->Clear();
        pass(0.3);
    }

    void liesBetweenTheButtonsOfTheHeader_data()
    {
        QTest::addColumn<QList<double>>("buttons"); // their left edges, in points
        QTest::addColumn<QPointF>("expected");      // left and right edge of the message
        QTest::newRow("none") << QList<double>() << QPointF(50, 325);
        QTest::newRow("one at each side") << QList{0., 331.} << QPointF(50, 325);
        QTest::newRow("a wide one at the right") << QList{0., 317.} << QPointF(50, 317);
        QTest::newRow("two at the right") << QList{0., 287., 331.} << QPointF(50, 287);
        QTest::newRow("three") << QList{0., 243., 287., 331.} << QPointF(50, 243);
        QTest::newRow("two at the left") << QList{0., 44., 331.} << QPointF(88, 325);
    }

    void liesBetweenTheButtonsOfTheHeader()
    {
        QFETCH(QList<double>, buttons);
        QFETCH(QPointF, expected);
        UINotification::Show("message");
        pass(0.3);
        // The page changes while the message is visible.
        Templates::provide("Backdrop",
                           "import QtQuick\nimport Caretaker\nNode { anchorMin: '0,0'; anchorMax: '1,1'\n"
                           "Canvas {} Button {} Item {} Node { name: 'Safe'; SafeArea {} } }");
        Templates::provide("HeaderButton",
                           "import QtQuick\nimport Caretaker\n"
                           "Node { anchorMin: '0,1'; anchorMax: '0,1'; pivot: '0,1'; sizeDelta: "
                           "Qt.point(132, 144); Button {} Item {} }");
        Node *page = Templates::load("Backdrop");
        page->setParentNode(Stage::root());
        for (const double left : buttons) {
            Node *button = Templates::load("HeaderButton");
            button->setParentNode(page->child("Safe"));
            button->setAnchoredPosition({left * 3, 0});
        }
        pass(0.1);
        const Node *plate = UINotification::Instance()->node()->componentBelow<PushCell>()->node();
        const QRectF place = plate->mapRectToItem(page, plate->boundingRect());
        QCOMPARE(QPointF(place.left(), place.right()) / 3, expected);
        page->destroyNow();
        UINotification::CloseMessage();
        pass(0.3);
    }

    void closesWhenASheetOpens()
    {
        const Ref card = UINotification::Keep("card");
        UINotification::Show("before");
        pass(0.3);
        Node *sheet = Node::create("Sheet");
        sheet->add<Canvas>();
        sheet->add<CanvasHelper>();
        pass(0.3);
        QCOMPARE(shown(), QStringList());
        UINotification::Show("after");
        pass(0.3);
        QCOMPARE(shown(), QStringList("after"));
        UINotification::CloseMessage();
        pass(0.5);
        QVERIFY(!card->node()->active());
        sheet->destroyNow();
        pass(0.1);
        QVERIFY(card->node()->active());
        UINotification::Instance()->Clear();
        pass(0.3);
    }

    void longTextsAreNeverCut()
    {
        const auto label = [](const QString &text) {
            UINotification::Show(text);
            pass(0.3);
            return Graphics::label(
                UINotification::Instance()->node()->componentBelow<PushCell>()->node()->child("Text"));
        };
        const QString sentence = "Loading failed, please sync again. ";
        const int normal = label(sentence)->font().pixelSize();
        const Label *text = label(sentence.repeated(8));
        QVERIFY(!text->truncated() && text->contentHeight() <= text->height());
        QVERIFY(text->lineCount() > 8 && text->font().pixelSize() < normal);
        QCOMPARE(label(sentence)->font().pixelSize(), normal);
        IOSDevices::SetTextScale(IOSDevices::_120);
        QCOMPARE(label("Loading")->font().pixelSize(), normal * 1.2);
        QCOMPARE(label(sentence)->font().pixelSize(), normal);
        IOSDevices::SetTextScale(IOSDevices::_100);
        UINotification::CloseMessage();
        pass(0.3);
    }

    void closesAfterASwipeInAnyDirection_data()
    {
        QTest::addColumn<QPointF>("way");
        QTest::newRow("up") << QPointF(0, -60);
        QTest::newRow("down") << QPointF(0, 60);
        QTest::newRow("left") << QPointF(-200, 0);
        QTest::newRow("right") << QPointF(200, 0);
    }

    void closesAfterASwipeInAnyDirection()
    {
        QFETCH(QPointF, way);
        const Ref card = UINotification::Keep("card");
        card->ClosingSwipe = NotificationItem::SwipeEnum::Any;
        pass(0.3);
        drag(middleOf(card->node()), way);
        pass(0.3);
        QVERIFY(!card);
    }

    void aFingerKeepsTheCard()
    {
        const QPointF middle = middleOf(openCard(3)->node());
        pass(2);
        Hand finger(0);
        finger.press(middle);
        pass(5);
        finger.release(middle);
        pass(2.9);
        QCOMPARE(told, QStringList());
        pass(0.4);
        QCOMPARE(told, QStringList("gone"));

        tap(openCard()->node());
        pass(0.25);
        QCOMPARE(told, QStringList({"message", "gone"}));
    }

    void aCardLeavesUpwards_data()
    {
        QTest::addColumn<QList<double>>("steps"); // upward movements of the finger, in heights of the card
        QTest::addColumn<bool>("held");           // the finger pauses before it is lifted
        QTest::addColumn<bool>("leaves");
        QTest::newRow("a flick") << QList{0.2, 0.05} << false << true;
        QTest::newRow("a little") << QList{0.2, 0.05} << true << false;
        QTest::newRow("further") << QList{0.2, 0.2} << true << true;
        QTest::newRow("up and down again") << QList{0.2, 0.8, -0.1} << false << false;
    }

    void aCardLeavesUpwards()
    {
        QFETCH(QList<double>, steps);
        QFETCH(bool, held);
        QFETCH(bool, leaves);
        const Ref card = openCard();
        QPointF place = middleOf(card->node());
        Hand finger(0);
        finger.press(place);
        for (const double step : steps) {
            Clock::step();
            finger.move(place -= QPointF(0, step * card->node()->height()));
        }
        pass(held ? 0.3 : 0);
        finger.release(place);
        pass(0.25);
        QCOMPARE(!card, leaves);
        if (card) {
            QCOMPARE(card->node()->anchoredPosition().y(), 0);
            tap(card->node()); // the card accepts touches again
            pass(0.25);
            QVERIFY(!card);
        }
    }

    void allCardsLeaveAtOnce()
    {
        const Ref first = openCard(), second = openCard();
        Hand finger(0);
        const QPointF place = middleOf(first->node());
        finger.press(place);
        finger.move(place - QPointF(0, 20));
        UINotification::Instance()->Clear();
        finger.move(place - QPointF(0, 10));
        finger.release(place);
        pass(0.25);
        QVERIFY(!first && !second);

        UINotification::Show("before");
        const Ref host = UINotification::Instance();
        host->DestroySelf();
        QVERIFY(!host);
        UINotification::Show("after");
        QCOMPARE(shown(), QStringList("after"));
    }

    void cardsStepBackForANewOne()
    {
        const Ref lower = openCard(), upper = openCard();
        UINotification::Instance()->Test();
        pass(0.25);
        QCOMPARE(lower->node()->scale(), 0.8f);
        QCOMPARE(upper->node()->scale(), 0.9f);
        upper->SetFade(NotificationItem::FadeEnum::FadeOut);
        UINotification::Instance()->Test(false);
        pass(0.25);
        QVERIFY(!upper);
        QCOMPARE(lower->node()->scale(), 1);
        QCOMPARE(lower->node()->opacity(), 1);
    }
};

QTEST_MAIN(tst_UINotification)
#include "tst_UINotification.moc"
