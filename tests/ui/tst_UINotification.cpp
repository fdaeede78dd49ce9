#include "ui/notifications/UINotification.h"

#include "Finger.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Scenes.h"
#include "platform/tree/Templates.h"
#include "ui/UiTypes.h"
#include "ui/notifications/NotificationItem.h"
#include "ui/notifications/PushCell.h"
#include "ui/notifications/UIUtility.h"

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

        UINotification::Show("message");
        pass(0.3);
        QVERIFY(middleOf(UINotification::Instance()->node()->componentBelow<PushCell>()->node()).y() >
                middle.y() + message->height()); // the new message appears below the card
        tap(button);
        tap(button);
        pass(0.25);
        QCOMPARE(told, QStringList({"OK", "gone"}));
        QCOMPARE(shown(), QStringList("message"));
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
        QTest::newRow("a flick") << QList{0.1, 0.05} << false << true;
        QTest::newRow("a little") << QList{0.1, 0.05} << true << false;
        QTest::newRow("further") << QList{0.1, 0.2} << true << true;
        QTest::newRow("up and down again") << QList{0.1, 0.8, -0.1} << false << false;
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
        const QPointF place = middleOf(second->node());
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
