/*
 * Checks that IntMap lists its keys in the order in which they were first added, and that a new
 * value for a known key, as for 5 and 1, doesn't move it.
 */
#include "platform/data/OrderedMap.h"

#include <QtTest>

class tst_OrderedMap : public QObject {
    Q_OBJECT

private slots:
    void keepsTheOrder()
    {
        IntMap<QString> names = {{5, "five"}, {1, "one"}, {9, "nine"}, {5, "FIVE"}};
        names[7] = "seven";
        names.insert(1, "ONE");
        QCOMPARE(names.keys(), QList<int>({5, 1, 9, 7}));
        QVERIFY(names.remove(1));
        QVERIFY(!names.remove(1));
        QVERIFY(!names.find(1));
        QStringList values;
        for (const auto &[id, name] : names) {
            QCOMPARE(names.value(id), name);
            values << name;
        }
        QCOMPARE(values, QStringList({"FIVE", "nine", "seven"}));
        QCOMPARE(names.value(1, "none"), "none");
        // Access by [] adds a missing key. The removed 1 returns at the end, not at its former
        // place.
        names[1];
        QCOMPARE(names.keys().last(), 1);
    }
};

QTEST_GUILESS_MAIN(tst_OrderedMap)
#include "tst_OrderedMap.moc"
