/*
 * Takes one running app through the days from 27 December 2030 to 3 January 2031 and checks under
 * which day, month and year its work is saved. comeBack() moves the clock while the app is paused,
 * and the helpers patrol(), maintain() and count() then do a job through the pages and compare the
 * newest row at the server with the current day. The tests continue each other's week in the order
 * of their declaration: the clock, the page and the finished work carry over from one to the next.
 */
#include "DeviceClock.h"
#include "Pages.h"
#include "Steps.h"
#include "practice/PracticeCompany.h"
#include "practice/sync/ServerTables.h"

#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Asset_Inventory_Record.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Maintenance_Record.h"
#include "storage/records/DB_Patrol_Check.h"
#include "storage/records/DB_Patrol_Check_Equip_Link.h"
#include "storage/records/DB_Patrol_Check_Log.h"

#include <QtTest>

// A week over the turn of the year, in which the app is never closed. Whatever was left open in the evening,
// the work of the next day is saved for that day.
class tst_TurnOfTheYear : public Steps {
    Q_OBJECT

    static DateTime at(int day, int hour, int minute = 0) // 27 to 31 are in December
    {
        // For example, at(31, 19) is 31 December 2030, 19:00, and at(1, 7, 30) is 1 January 2031,
        // 7:30.
        return {day > 15 ? 2030 : 2031, day > 15 ? 12 : 1, day, hour, minute};
    }

private slots:
    void initTestCase()
    {
        // The clock is set before the company exists. This is why m_company is a pointer: a plain
        // member would be constructed before this method runs.
        DeviceClock::set(at(27, 12));
        m_company = std::make_unique<PracticeCompany>();
        // The rows are prepared before the app enters, so it never sees the records that are
        // removed here.
        findPumps();
        findLifts();
        findAsset();
        // The tests use the indexes 0 and 1 of both lists.
        QVERIFY(m_pumps.size() > 1 && m_lifts.size() > 1);
        QVERIFY(m_app.enter(m_company->deployment(), "lin.shufen"));
        QVERIFY(m_pages.tap("養護巡檢") && m_pages.tap("待巡檢"));
    }

    void aRouteWasLeftOpen()
    {
        QVERIFY(m_pages.open("機房日巡"));
        comeBack(at(28, 7, 30));
        patrol(0);
    }

    void aFormWasLeftOpen()
    {
        // A form that was begun keeps its input and its day. It is opened on the 28th and
        // confirmed on the 29th, so the record belongs to the 28th, and only the patrol after it
        // counts for the 29th.
        openForm(0);
        QVERIFY(m_pages.fill("＊出口壓力 (kg/cm²)", "4.5"));
        comeBack(at(29, 7, 30));
        QVERIFY(m_pages.shows("4.5"));
        QVERIFY(m_pages.fill("＊壓力錶編號", "P-3"));
        confirm();
        QCOMPARE(dayOfLastPatrol(), at(28, 0));
        patrol(0);
    }

    void aMachineWasLookedUp()
    {
        // The code starts with the key of the pump, which is the part of its row before the first
        // space: "12  name" gives "12,27,E".
        QVERIFY(m_pages.scan(m_pumps[0].section(' ', 0, 0) + ",27,E") && m_pages.shows("設備資訊"));
        QVERIFY(m_pages.tap("巡檢") && m_pages.open("可前往巡檢") && m_pages.shows("待巡檢:1"));
        comeBack(at(30, 7, 30));
        patrol(1);
        maintain(0);
    }

    void aRoundBeforeAndAfterMidnight()
    {
        // Only two and a quarter hours lie between the rounds, but the same pump has to be saved
        // for the 30th and then for the 31st.
        comeBack(at(30, 22));
        patrol(0);
        comeBack(at(31, 0, 15));
        patrol(0);
    }

    void maintenanceWasBegunLastYear()
    {
        comeBack(at(31, 19));
        // The other lift was already maintained this month, in aMachineWasLookedUp().
        beginMaintenance(1);
        QVERIFY(m_pages.fill("保養說明", "正常運轉"));
        comeBack(at(1, 7, 30));
        QVERIFY(m_pages.shows("正常運轉"));
        confirm();
        // The form was begun on 31 December and keeps that day, although it is confirmed in
        // January. Afterwards the list moves on to 2031/1, where the same lift is due again.
        QCOMPARE(dayOfLastMaintenance(1), at(31, 0));
        QVERIFY(m_pages.shows("執行月份 2031/1"));
        maintain(1);
        patrol(0);
    }

    void lastYearIsCounted()
    {
        comeBack(at(2, 7, 30));
        patrol(0);
        QVERIFY(m_app.choose("資產管理") && m_app.isIn("Home_ast") && m_app.downloads());
        QVERIFY(m_pages.tap("財產盤點"));
        count(2031, 1);
        QVERIFY(m_pages.tap("執行月份 2031/1") && m_app.shows("2031"));
        // One step to the left takes the picker from 2031 to 2030.
        m_app.ask({{"do", "tap"}, {"path", "MonthPicker/Sheet/Controls/Left"}});
        QVERIFY(m_app.shows("2030") && m_app.tap("12月") && m_pages.shows("執行月份 2030/12"));
        count(2030, 12);
        QVERIFY(m_pages.tap("已盤點") && m_app.isGone("LoadingPanel"));
        QVERIFY(m_pages.open(m_asset.product_name) && m_pages.shows(m_asset.property_no));
        // The app is left in the details of an asset counted for December. On the next day it has
        // to return to the current month by itself.
        comeBack(at(3, 7, 30));
        QVERIFY(m_pages.shows("執行月份 2031/1"));
    }

    void cleanupTestCase()
    {
        m_app.quit();
        QCOMPARE(m_company->notes(), QStringList());
    }

private:
    void findPumps()
    {
        const auto pause = m_company->pause();
        const ServerTables &tables = m_company->tables();
        for (const auto &link : tables.all<DB_Patrol_Check_Equip_Link>(27)) {
            const DB_Facility *facility = tables.find<DB_Facility>(link.equip_id);
            // Each entry must match the text of the pump's row, two spaces included, because
            // openForm() finds the row by it.
            if (tables.find<DB_Patrol_Check>(link.patrol_check_main_record_id)->item_name == "機房日巡" &&
                facility->replace_group == 0)
                m_pumps << QString("%1  %2").arg(facility->seq).arg(facility->name);
        }
    }
    void findLifts() // none of them has been maintained
    {
        const auto pause = m_company->pause();
        ServerTables &tables = m_company->tables();
        for (const DB_Facility &facility : tables.all<DB_Facility>(27)) {
            if (facility.name == "客用電梯" && !facility.t_date.isSet())
                m_lifts << QString::number(facility.seq);
        }
        // Without their old records, the lifts are all due when the tests begin.
        for (const DB_Maintenance_Record &record : tables.all<DB_Maintenance_Record>(27)) {
            if (m_lifts.contains(QString::number(record.equip_seq)))
                tables.remove<DB_Maintenance_Record>(record.seq);
        }
    }
    void findAsset() // it is due each month, and was never counted
    {
        const auto pause = m_company->pause();
        ServerTables &tables = m_company->tables();
        auto assets = tables.all<DB_Asset>(27);
        assets.removeIf([](const DB_Asset &asset) { return asset.m1 != 1; });
        // For an empty list, value(0) gives a default DB_Asset, so the practice data needs an
        // asset whose m1 is 1.
        m_asset = assets.value(0);
        for (const DB_Asset_Inventory_Record &count : tables.all<DB_Asset_Inventory_Record>(27)) {
            if (count.prop_id == m_asset.id)
                tables.remove<DB_Asset_Inventory_Record>(count.id);
        }
    }
    // The clock changes between pause and resume, so the app meets the new time only when it wakes
    // up, as after a night in the background.
    void comeBack(const DateTime &time)
    {
        m_app.ask({{"do", "pause"}});
        DeviceClock::set(time);
        m_app.ask({{"do", "resume"}});
    }
    void openForm(int pump)
    {
        QVERIFY(m_pages.shows("已巡檢") && m_app.isGone("LoadingPanel"));
        QVERIFY(m_pages.open("機房日巡") && m_pages.open(m_pumps[pump]));
    }
    void confirm()
    {
        QVERIFY(m_pages.tap("確認") && m_pages.shows("已巡檢") && m_app.isGone("LoadingPanel"));
    }
    void patrol(int pump)
    {
        openForm(pump);
        QVERIFY(m_pages.fill("＊出口壓力 (kg/cm²)", "5") && m_pages.fill("＊壓力錶編號", "P-3"));
        confirm();
        QCOMPARE(dayOfLastPatrol(), DateTime::now().date());
    }
    // Stops at the open form, so that maintenanceWasBegunLastYear() can let the year end before
    // confirm().
    void beginMaintenance(int lift)
    {
        QVERIFY(m_pages.tap("待養護") && m_app.isGone("LoadingPanel"));
        // The filter moves the row of the lifts to the top. Without it, the bar below the list may cover the
        // row.
        QVERIFY(m_pages.openFilter("養護_篩選") && m_pages.fill("設備名稱, 設備編號", "電梯"));
        QVERIFY(m_app.tap("完成") && m_app.isGone("SearchPanel"));
        // The lifts share the name 客用電梯, so the one to maintain is ticked by its key.
        QVERIFY(m_pages.open("客用電梯") && m_pages.tick(m_lifts[lift]) && m_pages.tap("送出"));
    }
    void maintain(int lift)
    {
        beginMaintenance(lift);
        confirm();
        QCOMPARE(dayOfLastMaintenance(lift), DateTime::now().date());
        // patrol() expects the list of patrols, so the app is brought back to it.
        QVERIFY(m_pages.tap("待巡檢"));
    }
    void count(int year, int month)
    {
        QVERIFY(m_pages.tap("待盤點") && m_pages.open(m_asset.product_name));
        QVERIFY(m_pages.tick(m_asset.property_no) && m_pages.tap("送出"));
        QVERIFY(m_pages.tap("確認") && m_pages.shows("已盤點") && m_app.isGone("LoadingPanel"));
        const auto pause = m_company->pause();
        const auto counts = m_company->tables().all<DB_Asset_Inventory_Record>(27);
        // The highest id belongs to the row that was saved last.
        const auto saved = std::ranges::max(counts, {}, &DB_Asset_Inventory_Record::id);
        QCOMPARE(saved.prop_id, m_asset.id);
        QCOMPARE(saved.year, year);
        QCOMPARE(saved.month, month);
        // The date is the day of the counting, even for an earlier month: the count for 2030/12 is
        // dated 2 January 2031.
        QCOMPARE(saved.inv_date.date(), DateTime::now().date());
    }
    DateTime dayOfLastMaintenance(int lift)
    {
        const auto pause = m_company->pause();
        const auto records = m_company->tables().all<DB_Maintenance_Record>(27);
        const auto saved = std::ranges::max(records, {}, &DB_Maintenance_Record::seq);
        // If the newest record belongs to another lift, an unset DateTime makes the caller's
        // comparison fail.
        return QString::number(saved.equip_seq) == m_lifts[lift] ? saved.c_date.date() : DateTime();
    }
    DateTime dayOfLastPatrol()
    {
        const auto pause = m_company->pause();
        auto logs = m_company->tables().all<DB_Patrol_Check_Log>(27);
        // Other people's patrols are left out, so only those of the user who entered the app
        // count.
        logs.removeIf([](const auto &log) { return log.real_patrol_check_name != "lin.shufen"; });
        // std::ranges::max() needs at least one element, so an empty list is handled first.
        return logs.isEmpty() ? DateTime()
                              : std::ranges::max(logs, {}, &DB_Patrol_Check_Log::updated_at).date;
    }

    // The company is declared before the app and therefore destroyed after it.
    std::unique_ptr<PracticeCompany> m_company;
    RunningApp m_app;
    Pages m_pages{m_app};
    QStringList m_pumps; // their rows in lists
    QStringList m_lifts; // their keys
    DB_Asset m_asset;
};

QTEST_GUILESS_MAIN(tst_TurnOfTheYear)
#include "tst_TurnOfTheYear.moc"
