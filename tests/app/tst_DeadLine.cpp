/*
 * Lets the user go on working while the server no longer responds, and checks afterwards that
 * nothing was lost or booked twice. The first step cuts the line once a web page has loaded, and
 * it stays cut until the last step. In between, each step makes a change or a request and passes
 * to goesOn() the message it expects: an error where the app needs the network, and the text in
 * "kept" where a change is stored on the device. The last step restores the line, synchronises
 * both scenes and looks for the results on the server.
 */
#include "LateResponses.h"

#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Patrol_Check.h"
#include "storage/records/DB_Patrol_Check_Equip_Link.h"
#include "storage/records/DB_Patrol_Check_Log.h"

// The server accepts requests but no longer responds.
class tst_DeadLine : public LateResponses {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        makePhotos();
        preparePump();
        addReport(m_report, Status::執行);
        m_taken = addReport("屋頂積水", Status::新件);
        QVERIFY(m_app.enter(m_line.through(m_company.deployment()), "lin.shufen", "Home"));
        // Both home scenes are opened while the server still answers, so that their data is on the
        // device before the line is cut.
        QVERIFY(m_app.choose("資產管理") && m_app.isIn("Home_ast") && m_app.downloads());
        QVERIFY(m_app.choose("修繕售服") && m_app.isIn("Home"));
    }

    void aPageOfThePlatform()
    {
        QVERIFY(m_pages.tap(m_report) && m_pages.tap("流程") && m_pages.tap("開啟修繕平台"));
        // Until the page has a main element, the script yields undefined, which becomes an empty
        // string here, so the wait simply continues.
        const auto isThere = [this] {
            return m_app.web("document.querySelector('main')?.innerText").toString().contains("處理狀態");
        };
        QVERIFY(QTest::qWaitFor(isThere, RunningApp::patience));
        // Set only after the page has loaded. It is not reset here, because the following steps
        // need it.
        m_line.stands = true;
        QVERIFY(m_app.tap("Close"));
        goesOn("讀取失敗，請重新同步（伺服器沒有回應）");
    }

    void aRepairThatIsStarted()
    {
        QVERIFY(m_app.tap("修繕") && m_pages.goBack() && m_pages.tap("屋頂積水") && m_pages.tap("流程"));
        QVERIFY(m_pages.tap("修繕工作確認") && m_pages.accept("開始處理"));
        goesOn(kept);
    }

    void aRound()
    {
        QVERIFY(m_pages.tap("養護巡檢") && m_pages.tap("待巡檢"));
        QVERIFY(m_pages.open("機房日巡") && m_pages.open(m_pump));
        QVERIFY(m_pages.pick("巡檢狀態", "異常") && m_pages.pick("巡檢內容", "漏洩"));
        QVERIFY(m_pages.fill("＊出口壓力 (kg/cm²)", "5") && m_pages.fill("＊壓力錶編號", "P-3"));
        QVERIFY(m_pages.tap("確認"));
        goesOn(kept);
    }

    void aFinding()
    {
        // The pump is now listed as inspected although the server hasn't confirmed it: the step
        // builds on the round that aRound() has left on the device.
        QVERIFY(m_pages.tap("養護巡檢") && m_pages.tap("已巡檢"));
        QVERIFY(m_pages.open("機房日巡") && m_pages.tick(m_pump) && m_pages.open("轉發"));
        QVERIFY(m_pages.fill("修繕標題", "泵浦漏水") && m_pages.fill("提報說明", "軸封滴水"));
        QVERIFY(m_pages.tap("確認"));
        goesOn(kept);
    }

    void aReport()
    {
        write("地下室漏水", 1);
        QVERIFY(m_pages.tap("確認"));
        goesOn(kept);
    }

    void aPhoto()
    {
        QVERIFY(m_app.tap("資產設備") && m_pages.open("乾粉滅火器") && m_pages.open(m_extinguisher));
        QVERIFY(m_pages.addPhoto("UIPhotoCell", 2, m_photos[0]));
        goesOn(kept);
    }

    void aSynchronisation()
    {
        QVERIFY(m_app.choose("同步"));
        goesOn("讀取失敗，請重新同步（伺服器沒有回應）");
    }

    void theModel()
    {
        QVERIFY(m_app.tap("BIM") && m_app.shows("確認圖資大小中..."));
        goesOn("下載3D圖資需要網路連線，請連線後再試一次");
    }

    void aConsumableThatIsTaken()
    {
        QVERIFY(m_app.choose("資產管理") && m_app.isIn("Home_ast"));
        QVERIFY(m_app.tap("耗材") && m_pages.open(m_soap.product_id + "  " + m_soap.product_name));
        QVERIFY(m_pages.tap("耗材異動") && m_pages.open("取貨"));
        QVERIFY(m_pages.fill("領用數量", "2") && m_pages.fill("用途", "清潔走廊") && m_pages.tap("確認"));
        goesOn(kept, "耗材盤點");
    }

    void everythingArrivesOnce()
    {
        m_line.stands = false;
        // Synchronises the asset scene, where the previous step ended, and so sends the pickup.
        // The repairs and rounds follow after the change to the other scene.
        synchronise();
        // 20 - 2 = 18; a pickup that was booked twice would leave 16.
        QCOMPARE(m_company.tables().find<DB_Consumable>(m_soap.id)->inventory, m_soap.inventory - 2);
        QVERIFY(m_app.choose("修繕售服") && m_app.isIn("Home"));
        synchronise();
        QCOMPARE(reports("泵浦漏水"), 1);
        QCOMPARE(reports("地下室漏水"), 1);
        const auto pause = m_company.pause();
        // The report was added as 新件, so this status can only come from aRepairThatIsStarted().
        QCOMPARE(m_company.tables().find<DB_Rsc_Post>(m_taken)->f_statusE(), Status::執行);
        QCOMPARE(m_company.tables().find<DB_Patrol_Check_Log>(m_round)->cause, "漏洩");
        // One photo belongs to the report 地下室漏水 and one to the extinguisher.
        QCOMPARE(m_company.photos().sent().size(), 2);
    }

private:
    using Status = DB_Rsc_Post::f_statusEnum;

    // Chooses a pump, an extinguisher and a consumable for the tests. Marks the pump's rounds of today as
    // open.
    void preparePump()
    {
        const auto pause = m_company.pause();
        ServerTables &tables = m_company.tables();
        for (const DB_Patrol_Check_Equip_Link &link : tables.all<DB_Patrol_Check_Equip_Link>(27)) {
            const DB_Facility *facility = tables.find<DB_Facility>(link.equip_id);
            const auto *plan = tables.find<DB_Patrol_Check>(link.patrol_check_main_record_id);
            // Once a pump has been found, the remaining links are passed over. A pump without a
            // round today leaves m_round empty, and the search goes on with the next link.
            if (!m_pump.isEmpty() || plan->item_name != "機房日巡" || facility->replace_group > 0)
                continue;
            for (const DB_Patrol_Check_Log &log : tables.all<DB_Patrol_Check_Log>(27)) {
                if (log.patrol_check_equip_record_id != link.id || log.date != tables.now().date())
                    continue;
                // All rounds of this pump today are opened again, but only the first one's id is
                // kept for the check at the end.
                tables.change<DB_Patrol_Check_Log>(log.id, [](auto &log) { log.status = 0; });
                if (m_round.isEmpty())
                    m_round = log.id;
            }
            if (!m_round.isEmpty())
                m_pump = QString("%1  %2").arg(facility->seq).arg(facility->name);
        }
        static const QRegularExpression tags("<[^>]*>");
        for (const DB_Facility &each : tables.all<DB_Facility>(27)) {
            // The display name contains tags, but pages are searched by their visible text, so the
            // tags and outer spaces are removed.
            if (m_extinguisher.isEmpty() && each.name == "乾粉滅火器" && each.is_del != "1" &&
                !each.t_date.isSet())
                m_extinguisher = each.GetDisplayName2(true, true, false).text.remove(tags).trimmed();
        }
        m_soap = tables.all<DB_Consumable>(27).first();
        tables.change<DB_Consumable>(m_soap.id, [](DB_Consumable &row) { row.inventory = 20; });
        // The local copy was made before the change and has to be adjusted too, because the last
        // step calculates the expected stock from it.
        m_soap.inventory = 20;
    }

    int addReport(const QString &title, Status status)
    {
        const auto pause = m_company.pause();
        DB_Rsc_Post report;
        report.comid = 27;
        report.company_id = 3;
        // The status becomes part of the thread's id, so the two reports, which differ in status,
        // get different ids. Two with the same status would share one.
        report.threadid = "5f0c27a9d1e8" + QString::number(int(status));
        report.f_title = title;
        report.f_type = int(DB_Rsc_Post::f_typeEnum::管理中心);
        report.Set_f_statusE(status);
        report.c_date = m_company.tables().now();
        return m_company.tables().add(report).id;
    }

    const QString m_report = "電梯異音";
    int m_taken = 0;
    QString m_pump, m_round, m_extinguisher;
    DB_Consumable m_soap;
};

QTEST_GUILESS_MAIN(tst_DeadLine)
#include "tst_DeadLine.moc"
