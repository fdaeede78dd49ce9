/*
 * Fills the server tables with sample data as of several chosen moments and checks that the rows
 * fit together. One data-driven test fixes the clock, fills the tables and then runs the private
 * checks, which read m_tables and m_now. References are checked first because a later check
 * follows one without testing it. The limits are loose on purpose: they demand a mixture of
 * finished and open work, not exact numbers.
 */
#include "practice/sample/SampleData.h"

#include "practice/Company.h"
#include "practice/sync/PhotoStore.h"
#include "practice/sync/ServerTables.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Asset_Inventory_Record.h"
#include "storage/records/DB_Asset_Location.h"
#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Consumable_Inventory_Batch.h"
#include "storage/records/DB_Consumable_Inventory_Log.h"
#include "storage/records/DB_Consumable_Inventory_Record.h"
#include "storage/records/DB_Eq_Category.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Facility_Maintenance_Link.h"
#include "storage/records/DB_Inventory_Check.h"
#include "storage/records/DB_Inventory_Check_Record.h"
#include "storage/records/DB_Maintenance_Record.h"
#include "storage/records/DB_Maintenance_Schedule.h"
#include "storage/records/DB_Patrol_Check.h"
#include "storage/records/DB_Patrol_Check_Equip_Link.h"
#include "storage/records/DB_Patrol_Check_Form.h"
#include "storage/records/DB_Patrol_Check_Log.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Validate.h"
#include "storage/records/DB_Rsc_Works.h"
#include "storage/records/DB_Rsc_Works_Date.h"

#include <QTest>

// Whatever the date is, the sample data contains both pending and completed work, and some abnormal results.
class tst_SampleData : public QObject {
    Q_OBJECT

private slots:
    void dataIsConsistentOnAnyDay_data()
    {
        QTest::addColumn<QString>("now");
        // The first moment leaves just 20 seconds of the day, month and year for completed work,
        // the second is a leap day, and the third is the last second of a year.
        for (const char *now : {"2027-01-01 00:00:20", "2028-02-29 12:00:00", "2026-12-31 23:59:59"})
            QTest::newRow(now) << now;
    }
    void dataIsConsistentOnAnyDay()
    {
        QFETCH(QString, now);
        m_now = *DateTime::parse(now);
        // The test object is shared by the data rows, so the tables must be emptied each time. The
        // clock is set before fill, which receives no date of its own.
        m_tables = ServerTables();
        m_tables.fixClock(m_now);
        PhotoStore photos;
        SampleData::fill(Company(), m_tables, photos);

        // A failed check returns from its own function only, so the ones after it still run and
        // can report more.
        checkReferences();
        checkMaintenance();
        checkPatrols();
        checkCounts();
        checkStock();
        checkReports();
    }

private:
    template<class T> QList<T> all(int community = 27) { return m_tables.all<T>(community); }

    template<class T, class Test> qsizetype count(Test test, int community = 27)
    {
        return std::ranges::count_if(all<T>(community), test);
    }

    // Checks that each row's value in this column refers to a row of the same community.
    template<class Child, class Parent> void refer(auto Child::*column)
    {
        // Rows are read for each community in turn, so that the parent's community can be compared
        // with the child's.
        for (const int community : {0, 15, 27}) {
            for (const Child &child : all<Child>(community)) {
                RowKey key = child.*column;
                // A text column may refer to a table whose key is a number. The text "12" then has
                // to become 12 before the lookup; a key without text is left alone.
                if (m_tables.of(recordType<Parent>()).key.type->kind == ValueType::Int && !key.text.isNull())
                    key = key.text.toInt();
                // The lookup isn't limited to a community, so a parent that belongs to another one
                // is found as well and has to be ruled out by its comid.
                const Parent *parent = m_tables.find<Parent>(key);
                QVERIFY2(parent && parent->comid == community, qPrintable(recordType<Child>().name));
            }
        }
    }

    void checkReferences()
    {
        refer<DB_Facility, DB_Eq_Category>(&DB_Facility::sysname);
        refer<DB_Facility_Maintenance_Link, DB_Facility>(&DB_Facility_Maintenance_Link::equip_seq);
        refer<DB_Facility_Maintenance_Link, DB_Maintenance_Schedule>(
            &DB_Facility_Maintenance_Link::maintain_seq);
        refer<DB_Patrol_Check_Equip_Link, DB_Patrol_Check>(
            &DB_Patrol_Check_Equip_Link::patrol_check_main_record_id);
        refer<DB_Patrol_Check_Equip_Link, DB_Patrol_Check_Form>(
            &DB_Patrol_Check_Equip_Link::patrol_check_form_id);
        refer<DB_Patrol_Check_Log, DB_Patrol_Check_Equip_Link>(
            &DB_Patrol_Check_Log::patrol_check_equip_record_id);
        refer<DB_Inventory_Check_Record, DB_Inventory_Check>(&DB_Inventory_Check_Record::stock_code);
        refer<DB_Inventory_Check_Record, DB_Facility>(&DB_Inventory_Check_Record::equip_seq);
        refer<DB_Rsc_Works, DB_Rsc_Post>(&DB_Rsc_Works::rsc_id);
        refer<DB_Asset_Inventory_Record, DB_Asset>(&DB_Asset_Inventory_Record::prop_id);
        refer<DB_Consumable_Inventory_Log, DB_Consumable>(&DB_Consumable_Inventory_Log::prod_id);
    }

    void checkMaintenance()
    {
        // The year is compared too, or records from the same month of an earlier year would count.
        const auto ofMonth = [&](const DB_Maintenance_Record &record) {
            return record.c_date.year() == m_now.year() && record.c_date.month() == m_now.month();
        };
        const qsizetype done = count<DB_Maintenance_Record>(ofMonth);
        // More than ten records of this month exist, and their number stays more than ten below
        // that of the links between facilities and schedules, so there is work left to do.
        QVERIFY(done > 10 && done < all<DB_Facility_Maintenance_Link>().size() - 10);
        QVERIFY(count<DB_Maintenance_Record>([](const auto &record) { return record.chkstat == "0"; }) > 3);
        // Nothing may be recorded after the fixed clock, which is hardest to keep 20 seconds into
        // a year.
        QCOMPARE(count<DB_Maintenance_Record>([&](const auto &record) { return record.c_date > m_now; }), 0);
    }

    void checkPatrols()
    {
        const auto today = [&](int status) {
            return count<DB_Patrol_Check_Log>([&](const DB_Patrol_Check_Log &log) {
                return log.date == m_now.date() && log.status == status;
            });
        };
        // Both results must occur more than three times on the current day itself, while the
        // status -1 may come from any day.
        QVERIFY(today(0) > 3 && today(1) > 3);
        QVERIFY(count<DB_Patrol_Check_Log>([](const auto &log) { return log.status == -1; }) > 3);
    }

    void checkCounts()
    {
        // The last campaign is taken as the current one, so this relies on the order in which the
        // table returns its rows. Here both dates are equal, whereas the last campaign of
        // community 15 below ends later than its c_date.
        const DB_Inventory_Check campaign = all<DB_Inventory_Check>().last();
        QCOMPARE(campaign.e_date, campaign.c_date);
        const auto ofMonth = [&](bool counted) {
            return count<DB_Inventory_Check_Record>([&](const DB_Inventory_Check_Record &record) {
                // With counted true, the record must have an e_user; with false, it must have
                // none. The facility is used without a null check, which relies on equip_seq
                // having passed checkReferences.
                return record.stock_code == campaign.stock_code && record.e_user.isNull() != counted &&
                       m_tables.find<DB_Facility>(record.equip_seq)->inv_month == m_now.month();
            });
        };
        QVERIFY(ofMonth(true) > 5 && ofMonth(false) > 5);
        QVERIFY(all<DB_Inventory_Check>(15).last().e_date > all<DB_Inventory_Check>(15).last().c_date);

        // The 0 at the end selects community 0 instead of the default 27. The assets are compared
        // with the same community below.
        const qsizetype assets = count<DB_Asset_Inventory_Record>(
            [&](const auto &record) { return record.year == m_now.year() && record.month == m_now.month(); },
            0);
        QVERIFY(assets > 5 && assets < all<DB_Asset>(0).size() - 5);
        // Only the last batch is looked at, and it must contain both counted and uncounted
        // consumables.
        const QString batch = all<DB_Consumable_Inventory_Batch>(0).last().check_no;
        const auto state = [&](const QString &text) {
            return count<DB_Consumable_Inventory_Record>(
                [&](const auto &record) { return record.check_no == batch && record.inv_status == text; }, 0);
        };
        QVERIFY(state("未盤點") > 0 && state("正常") > 0);
    }

    // Each change starts from the stock after the previous one, and the last one leads to the current stock.
    // Some entries were corrected after the last change, and stocks have had the same number several times.
    void checkStock()
    {
        qsizetype corrected = 0, repeated = 0;
        for (const DB_Consumable &consumable : all<DB_Consumable>()) {
            // The list starts at 0, so the first change must start from an empty stock, and a
            // consumable without changes must have an inventory of 0.
            QList<int> stocks{0};
            for (const auto &change : all<DB_Consumable_Inventory_Log>()) {
                if (change.prod_id != consumable.id)
                    continue;
                QCOMPARE(change.original_amount, stocks.last());
                stocks << change.new_amount;
                // The comparison adds 1 for a change that was synchronised later than its
                // consumable, which is how a later correction shows.
                corrected += change.sync_time > consumable.sync_time;
            }
            QCOMPARE(consumable.inventory, stocks.last());
            // The set drops duplicates, so the difference counts returns to an earlier number.
            // Stocks of 0, 5, 3, 5 have four entries but three different values, which adds 1.
            repeated += stocks.size() - QSet<int>(stocks.begin(), stocks.end()).size();
        }
        QVERIFY(corrected > 3 && repeated > 0);
    }

    void checkReports()
    {
        // Each of these states must occur at least once, whatever the date.
        for (const int status : {1, 4, 5, 6, 99})
            QVERIFY(count<DB_Rsc_Post>([&](const auto &post) { return post.f_status == status; }) > 0);
        QVERIFY(count<DB_Rsc_Works_Date>([&](const auto &work) { return work.date == m_now.date(); }) > 0);
        // The app only lists requests of the user's company.
        for (const DB_Rsc_Validate &request : all<DB_Rsc_Validate>())
            QCOMPARE(request.belong, QString::number(request.assigned_company_id));
        // Neither the creation nor the last synchronisation of a report may lie after the fixed
        // clock.
        for (const DB_Rsc_Post &post : all<DB_Rsc_Post>())
            QVERIFY(post.c_date <= m_now && post.sync_time <= m_now);
    }

    DateTime m_now;
    ServerTables m_tables;
};

QTEST_GUILESS_MAIN(tst_SampleData)
#include "tst_SampleData.moc"
