/*
 * Checks how Booking::book applies a stock change to a consumable. A test fills a Log and a
 * DB_Consumable in memory, passes both to the function and reads both back, since it writes its
 * results into the change as well as into the consumable. Expected results are joined into one
 * string per record, so that a row of the table covers stock, value, cost and state together. Sums
 * of money are compared exactly where rounding errors matter.
 */
#include "storage/records/Booking.h"

#include "Community.h"
#include "storage/records/DB_Consumable.h"

#include <QtTest>

using Log = Booking::Log;

class tst_Booking : public QObject {
    Q_OBJECT

private slots:
    void eachKindOfChangeUpdatesTheStock_data()
    {
        QTest::addColumn<QString>("kind");
        QTest::addColumn<int>("ordered");
        QTest::addColumn<int>("pieces");
        QTest::addColumn<double>("total");
        // The consumable's stock, value, cost and state after the change. Before the change, there are 5
        // pieces worth 500. The safety stock is 2.
        QTest::addColumn<QString>("consumable");
        // The change's stock before and after, shortage, price and state.
        QTest::addColumn<QString>("log");
        // The value grows by the total of the delivery, and the cost is the new average: (500 +
        // 1000) / 15 = 100.
        QTest::newRow("delivered") << "A" << 10 << 10 << 1000. << "15 1500 100 正常"
                                   << "5 15 0 100 正常";
        // 3 of 10 pieces arrived, so 7 are short. The price is 10 / 3 = 3.33 with two decimals,
        // while the cost of 510 / 8 = 63.75 becomes a whole number.
        QTest::newRow("partly") << "A" << 10 << 3 << 10. << "8 510 64 正常"
                                << "5 8 7 3.33 異常";
        QTest::newRow("too many") << "A" << 1 << 3 << 0. << "8 500 62 正常"
                                  << "5 8 -2 0 異常"; // the cost of 62.5 is rounded down
        // 203 / 200 is 1.015. The nearest double lies slightly below that, so rounding it directly
        // to cents could give 1.01.
        QTest::newRow("half a cent") << "A" << 200 << 200 << 203. << "205 703 3 正常"
                                     << "5 205 0 1.02 正常";
        // Taking pieces leaves the cost alone and lowers the value by pieces times cost: 500 - 2 *
        // 100 = 300.
        QTest::newRow("taken") << "B" << 0 << 2 << 0. << "3 300 100 正常"
                               << "5 3 0 0 ";
        // The stock is already low when it equals the safety stock of 2, not just below it.
        QTest::newRow("down to the reserve") << "B" << 0 << 3 << 0. << "2 200 100 低庫存"
                                             << "5 2 0 0 ";
        QTest::newRow("more than there are") << "D" << 0 << 9 << 0. << "-4 -400 100 低庫存"
                                             << "5 -4 0 0 異常";
        QTest::newRow("given back") << "E" << 0 << 1 << 0. << "4 400 100 正常"
                                    << "5 4 0 0 異常";
    }
    void eachKindOfChangeUpdatesTheStock()
    {
        QFETCH(QString, kind);
        QFETCH(int, ordered);
        QFETCH(int, pieces);
        QFETCH(double, total);
        Community community;
        DB_Consumable consumable;
        consumable.inventory = 5;
        consumable.inventory_value = 500;
        consumable.cost = 100;
        consumable.safety_stock = 2;
        Log change;
        change.change_id = kind;
        change.po_amount = ordered;
        change.change_amount = pieces;
        change.total = total;
        Booking::book(change, consumable);
        QTEST(QStringLiteral("%1 %2 %3 %4")
                  .arg(consumable.inventory)
                  .arg(consumable.inventory_value)
                  .arg(consumable.cost)
                  .arg(consumable.inventory_status),
              "consumable");
        QTEST(QStringLiteral("%1 %2 %3 %4 %5")
                  .arg(change.original_amount)
                  .arg(change.new_amount)
                  .arg(change.shortage)
                  .arg(change.price)
                  .arg(change.status),
              "log");
        QCOMPARE(change.cost, consumable.cost);
        QCOMPARE(change.inventory_value, consumable.inventory_value);
    }

    void theValueOfTheStockIsExact_data()
    {
        QTest::addColumn<double>("cost");
        QTest::addColumn<int>("stock");
        QTest::addColumn<double>("value");
        // As doubles, 19.9 * 3 gives 59.699999999999996, which isn't equal to 59.7.
        QTest::newRow("cents") << 19.9 << 3 << 59.7;
        QTest::newRow("a large stock") << 98'765.43 << 1'000'001 << 98'765'528'765.43;
    }
    void theValueOfTheStockIsExact()
    {
        QFETCH(const double, cost);
        QFETCH(const int, stock);
        QFETCH(const double, value);
        Community community;
        DB_Consumable consumable;
        consumable.cost = cost;
        Log count;
        // A change of kind C takes the new stock as its input, and the value becomes stock times
        // cost.
        count.Set_e_change_id(Log::enum_change_id::C);
        count.new_amount = stock;
        Booking::book(count, consumable);
        QVERIFY(consumable.inventory_value == value); // QCOMPARE ignores small differences

        Log delivery;
        delivery.Set_e_change_id(Log::enum_change_id::A);
        delivery.change_amount = 1;
        delivery.total = 0.1;
        // As doubles, 0.2 + 0.1 gives 0.30000000000000004, so a plain sum would fail here.
        consumable.inventory_value = 0.2;
        Booking::book(delivery, consumable);
        QVERIFY(consumable.inventory_value == 0.3);
    }

    void tooLargeAChangeIsRefused()
    {
        Community community;
        DB_Consumable consumable;
        consumable.inventory = 10;
        Log change;
        change.Set_e_change_id(Log::enum_change_id::A);
        // 10 + the largest int doesn't fit into an int. The exception has to come before the
        // consumable is changed.
        change.change_amount = std::numeric_limits<int>::max();
        QVERIFY_THROWS_EXCEPTION(std::out_of_range, Booking::book(change, consumable));
        QCOMPARE(consumable.inventory, 10);
    }
};

// The class with Q_OBJECT is defined in a .cpp file, so its moc output must be included below.
QTEST_MAIN(tst_Booking)
#include "tst_Booking.moc"
