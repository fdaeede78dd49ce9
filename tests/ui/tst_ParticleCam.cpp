/*
 * Sends sparks from one point to another and checks that they start close together, gather at the
 * end after 0.9 s without catching touches there, and are gone 1.1 s after the start.
 */
#include "ui/helpers/ParticleCam.h"

#include "Finger.h"
#include "platform/input/HitTest.h"
#include "ui/UiTypes.h"

#include <QtTest>

class tst_ParticleCam : public QObject {
    Q_OBJECT

private slots:
    void sparksFlyAndGoOut()
    {
        registerUiTypes();
        Clock::stepByHand(true);
        Stage::open();
        const Node *layer = ParticleCam::Load()->node();
        Clock::step();
        const QPointF start(900, 2000), end(100, 80);
        layer->component<ParticleCam>()->Add(start, end);
        // The largest distance of any spark, so one bound covers them all. Without sparks it is 0,
        // hence the check that there are some.
        const auto farthest = [&](QPointF place) {
            double distance = 0;
            for (const Node *spark : layer->children().first()->children())
                distance = std::max(distance, QLineF(place, spark->anchoredPosition()).length());
            return distance;
        };
        QVERIFY(!layer->children().first()->children().isEmpty());
        QVERIFY(farthest(start) < 110);
        pass(0.9);
        QVERIFY(farthest(end) < 30);
        QCOMPARE(Hit::at(end).node, nullptr);
        pass(0.2);
        QVERIFY(layer->children().isEmpty());
        Stage::close();
    }
};

QTEST_MAIN(tst_ParticleCam)
#include "tst_ParticleCam.moc"
