/*
 * Counts assets and consumables in the app and compares the forms, the requests and the server's
 * tables. The server's data is arranged before the app first downloads it, and later changes to
 * the tables stand for colleagues or the office. Such changes and most reads happen while a pause
 * is held, and it is released before the app has to reach the server again. The tests build on
 * each other: the first leaves the counts that the next two look at, and the last consumables must
 * be counted before another batch is added and finished.
 */
#include "Pages.h"
#include "SentFields.h"
#include "Steps.h"
#include "practice/PracticeCompany.h"
#include "practice/sync/ServerTables.h"

#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Asset_Inventory_Record.h"
#include "storage/records/DB_Asset_Location.h"
#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Consumable_Inventory_Batch.h"
#include "storage/records/DB_Consumable_Inventory_Log.h"
#include "storage/records/DB_Consumable_Inventory_Record.h"

#include <QtTest>

// Counting this month's assets, and the last consumables of a batch.
class tst_StockCounts : public Steps {
    Q_OBJECT

    using Count = DB_Asset_Inventory_Record;
    using ConsumableCount = DB_Consumable_Inventory_Record;

private slots:
    void initTestCase()
    {
        // Must come before the start, so that the first download already contains the arranged
        // records.
        prepare();
        // The tests address the consumables by their index, and expect that exactly two are open.
        QVERIFY(m_assets.size() > 2 && m_consumables.size() == 2);
        m_app.start(m_company.deployment());
        m_app.swipeUp();
        QVERIFY(m_app.asksForPassword());
        m_app.signIn("lin.shufen");
        // The user arrives at Home and changes to the assets, which have a page and a download of
        // their own.
        QVERIFY(m_app.isIn("Home") && m_app.downloads() && m_app.choose("資產管理"));
        QVERIFY(m_app.isIn("Home_ast") && m_app.downloads());
    }
    void init()
    {
        // This slot hides the one of the base class, which Qt would then not call.
        Steps::init();
        m_company.behave();
    }
    void cleanup()
    {
        Steps::cleanup();
        m_app.shot(QTest::currentTestFunction());
    }

    // The user counts all assets of one name as lost, first with a full disk and then without a signal.
    void lostAssets()
    {
        QVERIFY(m_pages.tap("財產盤點") && m_pages.shows("待盤點"));
        m_app.shot("assets");
        // Stays in force until the synchronisation at the end, so everything shown before that
        // comes from the device.
        m_company.misbehave({.path = "/", .early = true, .drop = true});
        const QString name = m_assets.first().product_name;
        // Ticking the name selects all assets that have it, so that one form counts them together.
        QVERIFY(m_pages.open(name) && m_pages.tick(name));
        m_app.shot("assets-ticked");
        QVERIFY(m_pages.tap("送出") && m_pages.pick("盤點狀態", "異常"));
        fillOthers("櫃子已鎖");
        m_app.shot("asset-form");
        m_app.fillDisk(true);
        QVERIFY(m_pages.tap("確認") && m_app.shows("儲存失敗，請確認裝置空間後再試一次"));
        m_app.fillDisk(false);
        // The form must have kept its input after the failed save. Nobody has picked this reason:
        // it comes with the state 異常.
        QVERIFY(m_pages.shows("遺失"));
        confirm();
        QVERIFY(m_pages.tap("待盤點") && m_app.isGone("LoadingPanel"));
        // An asset counted offline leaves the list of open ones at once, without a response from
        // the server.
        QVERIFY(!m_app.texts("Home/Page").contains(name));
        QVERIFY(m_pages.tap("已盤點") && m_pages.open(name));
        // The group shows how many of its assets have this state, for example 異常:4 if there are
        // four.
        QVERIFY(m_pages.shows("異常:" + QString::number(m_assets.size())));
        QVERIFY(m_pages.open(m_assets.first().property_no) && m_pages.shows("遺失"));
        m_app.shot("asset-count");
        QVERIFY(m_pages.goBack() && m_pages.goBack());

        m_company.behave();
        // Sends the counts that were kept while every connection was dropped.
        QVERIFY(m_app.choose("同步") && m_app.shows("完成同步!", 60) && m_app.isGone("LoadingPanel"));
        const DB_Asset &last = m_assets.last();
        expectEdit(m_company, last, {"property_status=11"});
        const auto pause = m_company.pause();
        // The asset stores its cycle as a number, but the record that is sent contains the name.
        const QString cycle = codeName(DB_Asset::enum_CycleType(last.cycle.toInt()));
        const auto place = *m_company.tables().find<DB_Asset_Location>(last.location_no.toInt());
        // The record repeats the fields of the asset and of its location as they were before the
        // count, next to the input from the form. Year and month are those of today and not of the
        // chosen day: on 31 January, month=1 is sent with a date of 1 February.
        expectSent(m_company, "PropCheckRecord",
                   linesOf(last, {"comid", "system_id", "property_no", "product_name", "type_name",
                                  "item_name", "specification", "size", "vendor_name"}) +
                       linesOf(place, {"storage_name", "build", "floor", "space", "location"}) +
                       QStringList{"prop_id=" + QString::number(last.id), "cycle=" + cycle, "uby=林淑芬",
                                   QString("year=%1").arg(today.year()),
                                   QString("month=%1").arg(today.month()), "checker=陳志豪",
                                   "inv_status=異常", "inv_reason=遺失", "disposal=待處分",
                                   "remark=櫃子已鎖"});
        for (const DB_Asset &asset : m_assets) {
            // Earlier counts of this month were removed in prepare, so a second one here would
            // mean that a count was sent twice.
            QCOMPARE(countsOf(asset).size(), 1);
            // The form suggests today, so tomorrow's date proves that the chosen day was sent.
            QCOMPARE(countsOf(asset).first().inv_date.toQDateTime().date(), today.addDays(1));
            QCOMPARE(m_company.tables().find<DB_Asset>(asset.id)->property_status, "11");
        }
    }

    void theCountOfAnAssetIsAlsoOnItsPage()
    {
        const DB_Asset &asset = m_assets.first();
        QVERIFY(m_pages.tap("財產") && m_pages.open(asset.product_name));
        QVERIFY(m_pages.open(asset.property_no + "  " + asset.product_name) && m_pages.tap("盤點"));
        QVERIFY(m_pages.open("異常") && m_pages.shows("遺失"));
        // Returns to the counts, where the next test goes on.
        QVERIFY(m_pages.tap("財產盤點") && m_app.isAt("財產盤點"));
    }

    // A colleague has found the assets since the last synchronisation. The user counts only the last one as
    // lost once more.
    void lostAssetsThatAColleagueHadFound()
    {
        {
            // The block ends the pause before the app has to send anything.
            const auto pause = m_company.pause();
            for (const DB_Asset &asset : m_assets)
                m_company.tables().change<DB_Asset>(asset.id,
                                                    [](DB_Asset &row) { row.property_status = "9"; });
        }
        const DB_Asset &lost = m_assets.last();
        QVERIFY(m_pages.tap("已盤點") && m_pages.open(lost.product_name) && m_pages.tick(lost.property_no));
        QVERIFY(m_pages.tap("送出") && m_pages.pick("盤點狀態", "異常") && m_pages.shows("遺失"));
        confirm();
        const auto pause = m_company.pause();
        // The app still holds the old state of all these assets. Only the one counted again may
        // overwrite what the colleague has entered.
        for (const DB_Asset &asset : m_assets)
            QCOMPARE(m_company.tables().find<DB_Asset>(asset.id)->property_status,
                     asset.id == lost.id ? "11" : "9");
    }

    // Two consumables haven't been counted. The state of one is stored as a number, that of the other as a
    // text.
    void theLastConsumablesOfABatch()
    {
        QVERIFY(m_pages.tap("耗材盤點") && m_pages.shows("盤點中"));
        m_app.shot("consumables");
        openForm(0);
        // The backspaces empty the field, and a count without an amount must be refused.
        QVERIFY(m_pages.fill("盤點量", "\b\b\b\b\b") && m_pages.tap("確認"));
        QVERIFY(m_app.shows("請填寫必填項目"));
        QVERIFY(m_pages.fill("盤點量", "25"));
        QVERIFY(m_pages.pick("盤點狀態", "異常") && m_pages.pick("異常內容", "借出"));
        fillOthers("借給警衛室");
        m_app.shot("consumable-form");
        confirm();
        QVERIFY(m_pages.shows("盤點中"));
        // One of the two is still open, so the batch must not be closed yet.
        QCOMPARE(statusOfBatch(), "1");
        const DB_Consumable &before = m_consumables[0];
        // 25 pieces at a cost of 10 make 250. The status of the stock changes from 低庫存 to 正常,
        // independently of the state 異常 that the user picked for the count.
        expectEdit(m_company, before, {"inventory=25", "inventory_value=250", "inventory_status=正常"});
        // The original amount is the stock of 7, although the count itself was stored with 0, and
        // the change is 25 - 7 = 18.
        expectEdit(m_company, m_count,
                   {"original_amount=7", "change_amount=18", "new_amount=25", "inv_status=異常",
                    "inv_reason=借出", "checker=陳志豪", "remark=借給警衛室", "uby=林淑芬"});
        // The log takes the names of type, item and vendor for its fields type_id, item_id and
        // vendor_id.
        expectSent(m_company, "InventoryRecord",
                   linesOf(before, {"system_id", "product_id", "product_name", "specification", "size",
                                    "unit", "location_no", "comid", "comname", "safety_stock"}) +
                       QStringList{"prod_id=" + QString::number(before.id), "type_id=" + before.type_name,
                                   "item_id=" + before.item_name, "vendor_id=" + before.vendor_name,
                                   "no=" + m_count.check_no, "change_id=C", "original_amount=7",
                                   "change_amount=18", "new_amount=25", "remark=借給警衛室", "uby=林淑芬"});
        // The state of this one is stored as the number, and the app must still list it as open.
        openForm(1);
        // Zero is a valid amount, unlike the empty field above.
        QVERIFY(m_pages.fill("盤點量", "\b\b\b\b\b0"));
        confirm();
        QVERIFY(m_pages.shows("盤點結束"));
        // With the last count the app also closes the batch on the server.
        QCOMPARE(statusOfBatch(), "盤點結束");
        const auto pause = m_company.pause();
        QCOMPARE(m_company.tables().find<DB_Consumable>(m_consumables[1].id)->inventory, 0);
        QCOMPARE(m_company.tables().find<ConsumableCount>(m_count.id)->inv_date.toQDateTime().date(),
                 today.addDays(1));
    }

    // The office deletes a consumable while the form to count it is open. The app learns of it in another
    // region.
    void countOfADeletedConsumableIsKept()
    {
        // The last test has closed the batch, so there is nothing left to count without a new one.
        addBatch();
        QVERIFY(m_app.choose("同步") && m_app.shows("完成同步!", 60) && m_app.isGone("LoadingPanel"));
        QVERIFY(m_pages.shows("盤點中"));
        // The third consumable is used up by this test. The other two stay open for the next.
        openForm(2);
        {
            const auto pause = m_company.pause();
            m_company.tables().remove<DB_Consumable>(m_consumables[2].id);
        }
        QVERIFY(m_pages.tap("耗材") && m_app.isAt("耗材") &&
                m_pages.open(m_consumables[0].product_id + "  " + m_consumables[0].product_name));
        // The request for the keys has to be one that is sent after the deletion, so earlier ones
        // are forgotten.
        m_company.forget();
        QVERIFY(m_pages.tap("耗材異動") && m_pages.shows("執行異動"));
        // Waits until the app has fetched the keys, from which it can tell that the consumable is
        // gone, and has come to rest.
        QTRY_VERIFY_WITH_TIMEOUT(!m_company.paths().filter("api-get-keys").isEmpty() && m_app.rests(1),
                                 RunningApp::patience);
        // The form must still be open with its input after the visit to the other region.
        QVERIFY(m_pages.tap("耗材盤點") && m_pages.shows("盤點量"));
        confirm();
        // The count can't be delivered any more, but the app must keep it and tell the user.
        QVERIFY(m_app.shows("您有1筆紀錄未送出，點選查看"));
    }

    // The user and a colleague count the last two consumables before they see each other's counts.
    void twoPeopleFinishABatch()
    {
        // The form is open before the colleague's count is written, so the app doesn't know of
        // that count when it sends its own.
        openForm(0);
        {
            const auto pause = m_company.pause();
            for (const ConsumableCount &count : m_company.tables().all<ConsumableCount>(27)) {
                // The same consumable also has a count in the earlier batch. That one is finished,
                // so isOpen picks the new one.
                if (count.isOpen() && count.prod_id == m_consumables[1].id)
                    m_company.tables().change<ConsumableCount>(
                        count.id, [](ConsumableCount &row) { row.inv_status = "正常"; });
            }
        }
        confirm();
        QVERIFY(m_pages.shows("盤點結束"));
        // The app may show the end before its requests have arrived, so the server is asked
        // repeatedly.
        QTRY_COMPARE_WITH_TIMEOUT(statusOfBatch(), "盤點結束", RunningApp::patience);
    }

    void theLabelOfAShelf()
    {
        DB_Asset_Location shelf;
        {
            const auto pause = m_company.pause();
            shelf = *m_company.tables().find<DB_Asset_Location>(m_consumables[0].location_no.toInt());
        }
        // The label contains the id of the location, the community and the letter L, for example
        // 5,27,L for the location 5.
        QVERIFY(m_pages.scan(QString("%1,27,L").arg(shelf.id)));
        QVERIFY(m_app.shows("成功！已將指定儲位設定篩選，請開始使用下方資產耗材功能"));
        for (const QString region : {"耗材盤點", "財產盤點"}) {
            QVERIFY(m_pages.tap(region) && m_app.isAt(region) && m_app.isGone("LoadingPanel"));
            m_app.shot(region);
        }
        // The product on the shelf must be visible, since an empty page would pass the check
        // below.
        QVERIFY(m_pages.tap("耗材盤點") && m_pages.shows(m_consumables[0].product_name));
        const QStringList texts = m_app.texts("Home/Page");
        const auto pause = m_company.pause();
        // A consumable from elsewhere may not appear. Those of this shelf may, whether the page
        // shows them or not.
        for (const DB_Consumable &consumable : m_company.tables().all<DB_Consumable>(27))
            QVERIFY2(consumable.location_no.toInt() == shelf.id || !texts.contains(consumable.product_name),
                     qPrintable(consumable.product_name));
    }

    void cleanupTestCase()
    {
        m_app.quit();
        QCOMPARE(m_company.notes(), QStringList());
    }

private:
    // Removes this month's counts of all assets with one name. In the last batch of consumables, only two
    // remain uncounted.
    void prepare()
    {
        const auto pause = m_company.pause();
        ServerTables &tables = m_company.tables();
        for (const DB_Asset &asset : tables.all<DB_Asset>(27)) {
            // The first asset decides which item is used, and assets of other items keep their
            // counts.
            if (!m_assets.isEmpty() && asset.item_id != m_assets.first().item_id)
                continue;
            m_assets << asset;
            for (const Count &count : countsOf(asset))
                tables.remove<Count>(count.id);
        }
        const QString batch = tables.all<DB_Consumable_Inventory_Batch>(27).last().check_no;
        for (const ConsumableCount &count : tables.all<ConsumableCount>(27)) {
            if (count.check_no != batch)
                continue;
            // Evaluated before the consumable is added, so it is true for the first two counts of
            // the batch and false for the rest.
            const bool isLeft = m_consumables.size() < 2;
            if (isLeft) {
                // Gives both the same stock, 7 pieces at 10 with a value of 70, so that the tests
                // can expect fixed results.
                tables.change<DB_Consumable>(count.prod_id, [](DB_Consumable &row) {
                    row.inventory = 7;
                    row.cost = 10;
                    row.inventory_value = 70;
                    row.inventory_status = "低庫存";
                });
                m_consumables << *tables.find<DB_Consumable>(count.prod_id);
            }
            tables.change<ConsumableCount>(count.id, [&](ConsumableCount &row) {
                // The consumable has already been added here, so a size of 1 means the first,
                // which gets the text, and 2 the second, which gets the number. All others are
                // finished.
                row.inv_status = !isLeft ? "正常" : m_consumables.size() == 1 ? "未盤點" : "2";
                row.inv_reason = QString();
                row.original_amount = 0;
            });
            // True only in the round of the first consumable. The count is read after the change,
            // so m_count has the values with which the test begins.
            if (m_consumables.size() == 1)
                m_count = *tables.find<ConsumableCount>(count.id);
        }
    }
    // Adds a batch in which three consumables must be counted: those of m_consumables, and another one.
    void addBatch()
    {
        const auto pause = m_company.pause();
        ServerTables &tables = m_company.tables();
        for (const DB_Consumable &consumable : tables.all<DB_Consumable>(27)) {
            const auto isSame = [&](const DB_Consumable &known) {
                return known.product_name == consumable.product_name;
            };
            // The third must differ by name from the others, because openForm finds a consumable
            // in the list by its name.
            if (m_consumables.size() < 3 && std::ranges::none_of(m_consumables, isSame))
                m_consumables << consumable;
        }
        // Copies the last batch and gives it a number of its own. As the newest, it is then the
        // one that statusOfBatch reads.
        DB_Consumable_Inventory_Batch batch = tables.all<DB_Consumable_Inventory_Batch>(27).last();
        batch.id = 0;
        batch.check_no += "-2";
        batch.status = "1";
        tables.add(batch);
        for (const DB_Consumable &consumable : m_consumables) {
            ConsumableCount count;
            count.comid = 27;
            count.check_no = batch.check_no;
            // Links the count to its consumable, while check_no links it to the batch.
            count.prod_id = consumable.id;
            count.product_name = consumable.product_name;
            count.inv_status = "未盤點";
            tables.add(count);
        }
    }
    // Month and year come from the server's clock. The callers hold a pause while they use the
    // tables.
    QList<Count> countsOf(const DB_Asset &asset) // this month's counts
    {
        const DateTime now = m_company.tables().now();
        QList<Count> counts = m_company.tables().all<Count>(27);
        counts.removeIf([&](const Count &count) {
            return count.prop_id != asset.id || count.year != now.year() || count.month != now.month();
        });
        return counts;
    }
    // Holds the pause only while it reads, so that the app's requests can go on between two
    // attempts of a caller that waits.
    QString statusOfBatch()
    {
        const auto pause = m_company.pause();
        return m_company.tables().all<DB_Consumable_Inventory_Batch>(27).last().status;
    }

    // Fills in the fields that the forms for assets and consumables share.
    void fillOthers(const QString &remark)
    {
        QVERIFY(m_pages.pick("盤點人", "陳志豪") && m_pages.fill("盤點備註", remark));
        QVERIFY(m_pages.tap("盤點時間") && m_app.shows(today.toString("yyyy/MM/dd")));
        // A day other than the suggested one, so that the tests can tell a chosen date from a
        // default.
        QVERIFY(m_pages.pickDay(today.addDays(1)));
    }
    // Starts from the list of open counts, so it fails for a consumable that has been counted. The
    // index refers to m_consumables.
    void openForm(int i)
    {
        QVERIFY(m_pages.tap("待盤點") && m_app.isGone("LoadingPanel"));
        QVERIFY(m_pages.open(m_consumables[i].product_name) && m_pages.tick(m_consumables[i].product_id));
        QVERIFY(m_pages.tap("送出") && m_pages.shows("盤點量"));
    }
    // Expects the form to be accepted: the app returns to the lists and has finished loading. For
    // a form that is refused, the tests tap 確認 themselves.
    void confirm()
    {
        QVERIFY(m_pages.tap("確認") && m_pages.shows("待盤點"));
        QVERIFY(m_app.isGone("LoadingPanel"));
    }

    QList<DB_Asset> m_assets;           // all assets with one name, as they were before the tests
    QList<DB_Consumable> m_consumables; // those that must be counted
    ConsumableCount m_count;            // of the first of them
    // Read once, so that the forms and the expected records agree on the day even if midnight
    // passes during the run.
    const QDate today = QDate::currentDate();
    PracticeCompany m_company;
    RunningApp m_app;
    // Refers to m_app, and must therefore be declared after it.
    Pages m_pages{m_app};
};

QTEST_GUILESS_MAIN(tst_StockCounts)
#include "tst_StockCounts.moc"
