/*
 * Counts fire extinguishers in the app and compares the result with the rows and photos that reach
 * the practice company. prepare() leaves five open counts, and an index into m_counts means the
 * same facility in all slots. The slots build on each other: 0 and 1 are counted together, 2
 * without a connection, then 0 is disposed of, 4 is scanned, 1 is counted again, and 3 is left for
 * the user who loses the right. The server's tables are read during a pause, and the screen
 * through m_app and m_pages.
 */
#include "Pages.h"
#include "SentFields.h"
#include "Steps.h"
#include "practice/PracticeCompany.h"
#include "practice/sync/ServerTables.h"

#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Facility_Scrap.h"
#include "storage/records/DB_Inventory_Check.h"
#include "storage/records/DB_Inventory_Check_Pic.h"
#include "storage/records/DB_Inventory_Check_Record.h"

#include <QtTest>

// Counting this month's fire extinguishers, with and without a signal.
class tst_FacilityCounts : public Steps {
    Q_OBJECT

    using Count = DB_Inventory_Check_Record;
    using State = Count::equip_check_Enum;

private slots:
    void initTestCase()
    {
        for (const QString name : {"first", "second"}) {
            QImage photo(640, 480, QImage::Format_RGB32);
            // The hues are 0 and 120, so the two files differ in content and their bytes can be
            // told apart.
            photo.fill(QColor::fromHsv(int(m_photos.size()) * 120, 200, 200));
            m_photos << m_folder.filePath(name + ".png");
            QVERIFY(photo.save(m_photos.last()));
        }
        // Has to happen before the user signs in, so that the first download already contains the
        // five open counts.
        prepare();
        QCOMPARE(m_counts.size(), 5);
        QVERIFY(m_app.enter(m_company.deployment(), "lin.shufen"));
        QVERIFY(m_pages.tap("盤點") && m_pages.shows("待盤點"));
    }
    void init()
    {
        Steps::init();
        m_company.behave();
        m_company.forget();
    }
    void cleanup()
    {
        Steps::cleanup();
        m_app.shot(QTest::currentTestFunction());
    }

    void countsTwoFacilitiesAtOnce()
    {
        m_app.shot("list");
        open(0);
        QVERIFY(m_app.rests(5));
        m_app.shot("ticked");
        // open(0) has ticked the first facility. This adds the second, so one form is filled in
        // for both.
        QVERIFY(m_pages.tick(numberOf(1)) && m_pages.tap("送出"));
        QVERIFY(m_pages.pick("盤點狀態", "異常") && m_pages.pick("異常內容", "借用"));
        QVERIFY(m_pages.fill("盤點備註", "壓力不足"));
        QVERIFY(m_pages.addPhoto("UIPhotoCell", 0, m_photos[0]));
        QVERIFY(m_pages.addPhoto("NewPic", 0, m_photos[1]));
        m_app.shot("form");
        // Read before confirm(), while the photo is still waiting on the device. Two photos were
        // added to the form, but only one may be left to send.
        const QList<QByteArray> kept = m_app.photosToSend();
        QCOMPARE(kept.size(), 1);
        confirm();
        expectEdit(m_company, m_counts[1],
                   {"equip_check=3", "odd=借用", "remark=壓力不足", "e_user=林淑芬",
                    R"(piclink=[{"remark":"盤點紀錄","name":"photo"},{"remark":"盤點紀錄","name":null}])"});
        const auto pause = m_company.pause();
        for (const int i : {0, 1}) {
            QCOMPARE(countOf(i).odd, "借用");
            QCOMPARE(countOf(i).e_date.date(), today);
            QCOMPARE(photosOf(countOf(i).seq).size(), 1);
        }
        // The server has received a single file, although photosOf() finds a row for each of the
        // two counts.
        QCOMPARE(m_company.photos().sent().values(), kept);
        // Uploads are allowed here, but none of them may be for this table.
        for (const SeenRequest &request : m_company.requests())
            QVERIFY(!request.path.contains("api-upload") ||
                    request.field("table") != "equip\\EquipmentMainRecord");
    }

    // The user counts without a signal. The app is killed before the count can be sent.
    void withoutASignal()
    {
        // Set before the form is opened, so that nothing entered below can reach the server before
        // the app is killed.
        m_company.misbehave({.path = "/", .early = true, .drop = true});
        open(2);
        QVERIFY(m_pages.tap("送出") && m_pages.pick("盤點狀態", "異常"));
        QVERIFY(m_pages.pick("異常內容", "破損") && m_pages.addPhoto("UIPhotoCell", 0, m_photos[0]));
        confirm();
        // Unlike in the previous slot, this is read after confirm(): the photo must still be
        // waiting, because it could not be sent.
        const QList<QByteArray> kept = m_app.photosToSend();
        QCOMPARE(kept.size(), 1);
        m_app.kill();
        m_app.start(m_company.deployment());
        m_app.swipeUp();
        QVERIFY(m_app.isIn("Home") && m_pages.tap("盤點"));
        // Three are the two from countsTwoFacilitiesAtOnce() and the one just entered, which the
        // server doesn't know yet.
        QVERIFY(m_pages.tap("已盤點") && m_pages.shows("異常:3"));
        openCounted(2);
        QVERIFY(m_pages.open("盤點異常") && m_pages.shows("異常 (破損)"));
        QVERIFY(!m_app.seen("UIPhotoCell").isEmpty());
        m_app.shot("unsent");

        m_company.behave();
        QVERIFY(m_app.choose("同步") && m_app.shows("完成同步!", 60) && m_app.isGone("LoadingPanel"));
        const auto pause = m_company.pause();
        QCOMPARE(countOf(2).odd, "破損");
        QCOMPARE(photosOf(countOf(2).seq).size(), 1);
        QVERIFY(m_company.photos().sent().values().contains(kept[0]));
    }

    void irreparableFacilityIsSentToDisposal()
    {
        openCounted(0);
        QVERIFY(m_pages.open("盤點異常") && m_pages.shows("異常 (借用)"));
        QVERIFY(m_pages.has(today.toString(u"yyyy-MM-dd")));
        // The photo is only shown once, although two rows contain its name: the count and the photo's own
        // row.
        QCOMPARE(m_app.seen("UIPhotoCell").size(), 1);
        QVERIFY(m_pages.tap("送處分"));
        QVERIFY(m_pages.shows("待盤點") && m_app.isGone("LoadingPanel"));
        {
            // The block ends the pause before the app is used again below.
            const auto pause = m_company.pause();
            const ServerTables &tables = m_company.tables();
            QCOMPARE(countOf(0).equip_check, "9");
            // Joined from the reason and the remark of the first slot: "借用" and "壓力不足" become "借用,
            // 壓力不足".
            QCOMPARE(tables.find<DB_Facility>(m_counts[0].equip_seq)->t_method, "借用, 壓力不足");
            const auto disposals = tables.all<DB_Facility_Scrap>(27);
            // Looks for the row by the facility's number, not by that of the count. The result is
            // compared with end() before it is used.
            const auto own = std::ranges::find(disposals, m_counts[0].equip_seq, &DB_Facility_Scrap::eq_seq);
            QVERIFY(own != disposals.end() && own->t_method == "借用, 壓力不足");
            for (const DateTime &time : {own->c_date, countOf(0).e_date})
                QCOMPARE(time.date(), today);
        }
        openCounted(0);
        // The first check waits for the page. Without it, the button for counting again could be
        // missing just because nothing is shown yet.
        QVERIFY(m_pages.shows("已處分") && !m_app.texts("Home/Page").contains("重新盤點"));
        m_app.shot("disposed");
        QVERIFY(m_pages.goBack() && m_pages.goBack());
    }

    // The other facilities are listed again after the scanned one was counted.
    void aScannedOne()
    {
        QVERIFY(m_pages.scan(numberOf(4) + ",27,E") && m_pages.shows("設備資訊"));
        const int lastTab = int(m_app.seen("UISwitchItem").size()) - 1; // only some have a tab for reports
        QVERIFY(m_pages.tap("UISwitchItem", lastTab) && m_pages.open("可前往盤點"));
        // Facility 3 still has an open count, so its absence shows that the list is limited to the
        // scanned facility.
        QVERIFY(m_pages.open("乾粉滅火器") && !m_pages.has(numberOf(3)) && m_pages.tick(numberOf(4)));
        QVERIFY(m_pages.tap("送出"));
        confirm();
        QVERIFY(m_pages.open("乾粉滅火器") && m_pages.shows(numberOf(3)) && m_pages.goBack());
    }

    void countsAgainWithoutASignal()
    {
        m_company.misbehave({.path = "/", .early = true, .drop = true});
        openCounted(1);
        QVERIFY(m_pages.tap("重新盤點") && m_pages.tap("確認"));
        QVERIFY(m_pages.shows("待盤點") && m_app.isGone("LoadingPanel"));
        openCounted(1);
        QVERIFY(m_pages.shows("盤點正常") && m_pages.shows("盤點異常"));
        m_app.shot("counted-again");
        // Goes back one step only, because the next slot begins on this page by tapping 重新盤點.
        QVERIFY(m_pages.open("盤點異常") && m_pages.shows("異常 (借用)") && m_pages.goBack());
    }

    // In the smaller community, the stocktaking has ended. The open form belongs to the other community, and
    // must not stay open after the first download.
    void whereTheStocktakingIsOver()
    {
        QVERIFY(m_pages.tap("重新盤點") && m_pages.pick("盤點狀態", "異常"));
        // The form now has content that would be lost, which is why the change of community below
        // asks for a confirmation.
        QVERIFY(m_pages.fill("盤點備註", "壓力不足") && m_pages.tap("修繕"));
        QVERIFY(m_app.choose("松濤苑") && m_pages.accept("放棄已填寫的內容？"));
        QVERIFY(m_app.isIn("Home") && m_app.downloads());
        QVERIFY(m_pages.tap("盤點") && m_pages.shows("盤點已結束"));
    }

    // On a slow line, the app opens before it knows that the user has lost the right to count. What they
    // enter stays until it is sent.
    void withoutTheRight()
    {
        QVERIFY(m_app.choose("翠堤天廈") && m_app.isAt("翠堤天廈"));
        // The app is stopped while the right is withdrawn, so it can only learn of this after the
        // next start.
        m_app.quit();
        m_company.withdraw("lin.shufen", 27, {"dorel"});
        // The wait below looks for a path with "inhabitants". Paths from earlier downloads would
        // end it at once.
        m_company.forget();
        // Applies twice: to the request for the user, and then to those for the rights.
        m_company.misbehave({.path = "userinfo", .delay = 3.0 * slowness});
        m_app.start(m_company.deployment());
        m_app.swipeUp();
        QVERIFY(m_app.isIn("Home") && m_pages.tap("盤點"));
        // The only one of the five that no earlier slot has counted.
        open(3);
        QVERIFY(m_pages.tap("送出") && m_pages.pick("盤點狀態", "異常"));
        QVERIFY(m_pages.fill("盤點備註", "插銷遺失"));
        const auto areKnown = [this] { return !m_company.paths().filter("inhabitants").isEmpty(); };
        QVERIFY(QTest::qWaitFor(areKnown, RunningApp::patience));
        // Leaves the form without confirming it. The remark has to survive both this and the
        // synchronisation, and is looked for again afterwards.
        QVERIFY(m_pages.tap("修繕"));
        QVERIFY(m_app.choose("同步") && m_app.shows("完成同步!", 60) && m_app.isGone("LoadingPanel"));
        QVERIFY(m_pages.tap("盤點") && m_pages.shows("插銷遺失") && m_pages.tap("確認"));
        // confirm() can't be used here, because it expects the list of open counts. Without the
        // right, the app ends up at 修繕 instead.
        QVERIFY(m_app.isAt("修繕") && m_app.isGone("LoadingPanel"));
        const auto pause = m_company.pause();
        QCOMPARE(countOf(3).remark, "插銷遺失");
    }

    void cleanupTestCase()
    {
        m_app.quit();
        QCOMPARE(m_company.notes(), QStringList());
    }

private:
    // Removes all counts of fire extinguishers, and creates open counts for five of them.
    void prepare()
    {
        const auto pause = m_company.pause();
        ServerTables &tables = m_company.tables();
        // New counts join the last campaign in the table. last() requires that there is at least
        // one.
        const int campaign = tables.all<DB_Inventory_Check>(27).last().stock_code;
        for (const DB_Facility &facility : tables.all<DB_Facility>(27)) {
            if (facility.name != "乾粉滅火器")
                continue;
            for (const Count &count : tables.all<Count>(27)) {
                if (count.equip_seq == facility.seq)
                    tables.remove<Count>(count.seq);
            }
            // Follows the removal on purpose: extinguishers that get no new count must lose their
            // old ones too, or totals such as 異常:3 would be wrong.
            if (facility.t_date.isSet() || m_counts.size() == 5)
                continue;
            // Makes the facility due in the current month, by the clock of the server's tables.
            tables.change<DB_Facility>(facility.seq, [&](DB_Facility &due) {
                due.inv_flag = 1;
                due.inv_month = tables.now().month();
            });
            Count count;
            count.stock_code = campaign;
            count.comid = 27;
            count.equip_seq = facility.seq;
            count.equip_check = "0";
            count.is_del = "0";
            count.c_date = tables.now();
            // Keeps the row that add() returns, since countOf() later finds the count by its seq.
            m_counts << tables.add(count);
        }
    }

    // The number shown in the app is that of the facility. countOf() uses the seq of the count
    // instead, and the two must not be mixed up.
    QString numberOf(int i) const { return QString::number(m_counts[i].equip_seq); }
    Count countOf(int i) { return *m_company.tables().find<Count>(m_counts[i].seq); }
    // Takes the seq of a count, not an index into m_counts as the other helpers do.
    QList<DB_Inventory_Check_Pic> photosOf(int count)
    {
        auto photos = m_company.tables().all<DB_Inventory_Check_Pic>(27);
        photos.removeIf([&](const DB_Inventory_Check_Pic &photo) { return photo.check_seq != count; });
        return photos;
    }

    void open(int i)
    {
        QVERIFY(m_pages.tap("待盤點") && m_pages.open("乾粉滅火器") && m_pages.tick(numberOf(i)));
    }
    void openCounted(int i)
    {
        QVERIFY(m_pages.tap("已盤點") && m_pages.open("乾粉滅火器") && m_pages.open(numberOf(i)));
    }
    void confirm()
    {
        QVERIFY(m_pages.tap("確認") && m_pages.shows("待盤點"));
        QVERIFY(m_app.isGone("LoadingPanel"));
    }

    QTemporaryDir m_folder;
    QStringList m_photos;
    QList<Count> m_counts; // the five counts as they were before the tests
    const DateTime today = DateTime::now().date();
    // The company is declared before the app and so outlives it. m_pages needs a finished m_app.
    PracticeCompany m_company;
    RunningApp m_app;
    Pages m_pages{m_app};
};

QTEST_GUILESS_MAIN(tst_FacilityCounts)
#include "tst_FacilityCounts.moc"
