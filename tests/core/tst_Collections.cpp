/*
 * Pins down how the collection helpers treat the cases that are easy to get wrong: keys that exist
 * already, items of equal order, and scans that end early.
 */
#include "core/tools/Collections.h"

#include <QTest>

using namespace Tovrin::Utility;

class tst_Collections : public QObject {
    Q_OBJECT

private slots:
    void addsRanges()
    {
        const IntMap<QString> source{{1, "one"}, {2, "two"}, {3, "three"}};
        // Key 2 is in both maps. Entries are listed in the order in which they were added, and an
        // overridden one keeps its place.
        const IntMap<QString> before{{9, "nine"}, {2, "zwei"}};
        const auto values = [](const IntMap<QString> &map) {
            QStringList values;
            ForEach(map, [&](const auto &entry) { values << QString::number(entry.key) + entry.value; });
            return values;
        };

        auto target = before;
        AddRangeOverride(target, source);
        QCOMPARE(values(target), QStringList({"9nine", "2two", "1one", "3three"}));
        target = before;
        AddRangeNewOnly(target, source);
        QCOMPARE(values(target), QStringList({"9nine", "2zwei", "1one", "3three"}));
        target = before;
        // AddRange() isn't all or nothing: 1 is added, 2 throws because it exists, and 3 is never
        // reached.
        QVERIFY_THROWS_EXCEPTION(std::invalid_argument, AddRange(target, source));
        QCOMPARE(values(target), QStringList({"9nine", "2zwei", "1one"}));
    }

    void keepsListsSorted()
    {
        struct Item {
            int order;
            char name;
            bool operator<(const Item &other) const { return order < other.order; }
        };
        QList<Item> items;
        // Items of equal order don't always keep their sequence: d (3) lands before a (3), but f
        // (5) lands behind c (5), which is the last item at that moment.
        for (const Item item : {Item{3, 'a'}, {1, 'b'}, {5, 'c'}, {3, 'd'}, {0, 'e'}, {5, 'f'}, {7, 'g'}})
            AddSorted(items, item);
        QString names;
        ForEach(items, [&](const Item &item) { names += item.name; });
        QCOMPARE(names, "ebdacfg");
    }

    void scansUntilAMatch()
    {
        QList<int> seen;
        ForEachOrBreak(QList{1, 2, 3, 4}, [&](int number) {
            seen << number;
            return number == 2;
        });
        QCOMPARE(seen, QList({1, 2}));

        const TextMap<int> map{{"a", 1}, {"b", 2}};
        // One key that exists is enough; "x" is missing here. Without any keys the answer is
        // false.
        QVERIFY(ContainsKeys(map, QStringList{"x", "b"}));
        QVERIFY(!ContainsKeys(map, QStringList{"x"}));
        QVERIFY(!ContainsKeys(map, {}));
    }
};

QTEST_GUILESS_MAIN(tst_Collections)
#include "tst_Collections.moc"
