/*
 * Books changes of stock in two apps that share one practice server, and checks the stock and the
 * log that arrive there. The cleaner's app works on m_soap and the storekeeper's on m_lamp, in
 * different communities, so their numbers don't mix. The steps form a chain: the stock of the soap
 * goes 20, 15, 12, 11, 9, 8, and each step expects what the previous one left, including the page
 * that is open. m_soap and m_lamp keep the state from before the first step, so current values are
 * read with onServer().
 */
#include "DeviceClock.h"
#include "Pages.h"
#include "SentFields.h"
#include "Steps.h"
#include "practice/PracticeCompany.h"
#include "practice/sync/ServerTables.h"

#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Consumable_Inventory_Log.h"

#include <QImage>
#include <QJsonArray>
#include <QtTest>

using Log = DB_Consumable_Inventory_Log;

// Changes of stock: by a cleaner who may only take consumables, and by the storekeeper of another community.
class tst_Consumables : public Steps {
    Q_OBJECT

    using Rows = QList<std::pair<QString, QString>>; // labels, and what is entered there

private slots:
    // Both consumables are prepared before an app signs in, so that the first download already
    // contains the known numbers. The storekeeper's app starts only in deliveries().
    void initTestCase()
    {
        m_soap = prepare(cleaners, 20, 2000);
        m_lamp = prepare(keepers, 5, 500);
        QVERIFY(m_cleaner.enter(m_company.deployment(), "su.yating", "Home_ast"));
    }
    void cleanup()
    {
        // The slot of the base class is hidden by this one and has to be called here, or a failure
        // would not stop the later steps.
        Steps::cleanup();
        m_cleaner.shot(QTest::currentTestFunction() + QString("-cleaner"));
        m_keeper.shot(QTest::currentTestFunction() + QString("-keeper"));
    }

    void theLabelOfAConsumable()
    {
        QVERIFY(m_corridor.scan(QString("%1,%2,C").arg(m_soap.id).arg(cleaners)));
        QVERIFY(m_corridor.shows("耗材資訊") && m_corridor.shows(m_soap.product_name));
        QVERIFY(m_corridor.tap("盤點") && m_corridor.open("前往盤點"));
        QVERIFY(m_cleaner.isAt("耗材盤點") && m_corridor.shows(m_soap.product_name));
        const QStringList texts = m_cleaner.texts("Home/Page");
        // The words may occur only once on the page, as its title.
        QCOMPARE(texts.count("耗材盤點"), 1);
        QVERIFY(texts.contains("待盤點") && texts.contains("已盤點"));
        // Going back to this region returns to the page of the consumable, where the next step
        // taps 耗材異動 without opening an item first.
        QVERIFY(m_cleaner.tap("耗材") && m_cleaner.isAt("耗材"));
    }

    void cleanerCanOnlyTakeStock()
    {
        QVERIFY(m_corridor.tap("耗材異動") && m_corridor.shows("執行異動"));
        const QStringList texts = m_cleaner.texts("Home/Page");
        // The texts between the two headings are the buttons for changes. If the headings are at 6
        // and 8, mid(7, 1) returns the single button; a further one would make the list longer and
        // fail the comparison.
        const auto begin = texts.indexOf("執行異動") + 1;
        QCOMPARE(texts.mid(begin, texts.indexOf("異動紀錄") - begin), QStringList("取貨"));
    }

    // A colleague has taken some pieces since the page was opened. The form starts from the current stock.
    void aColleagueTookSome()
    {
        {
            // The stock falls from 20 to 15 on the server while the app still shows the page with
            // the old number.
            const auto pause = m_company.pause();
            m_company.tables().change<DB_Consumable>(m_soap.id,
                                                     [](DB_Consumable &row) { row.inventory -= 5; });
        }
        QVERIFY(m_corridor.open("取貨") && m_corridor.shows("15"));
        QVERIFY(m_corridor.shows("總務組") && m_corridor.shows("蘇雅婷")); // the user's department and name
        // The empty form is refused and stays open, so take() can fill in the same one.
        QVERIFY(m_corridor.tap("確認") && m_cleaner.shows("請填寫必填項目"));
        QVERIFY(take(3) && m_cleaner.isGone("LoadingPanel"));
        QCOMPARE(onServer(m_soap).inventory, 12);
        // Kind B is a pickup: 15 pieces before, 3 taken, 12 left.
        QCOMPARE(newest(m_soap), "B 15 3 12");
        QVERIFY(openChanges() && m_corridor.open("出貨"));
        QVERIFY(m_corridor.shows("15") && m_corridor.shows("-3") && m_corridor.shows("12"));
        // The next step opens 取貨 at once, so it needs the page with the buttons again.
        QVERIFY(m_corridor.goBack());
    }

    // The user starts to fill in the form a day before they save it. The log shows the day on which it was
    // opened.
    void withoutASignal()
    {
        m_company.misbehave({.path = "/", .early = true, .drop = true});
        const QString day = DateTime::now().toString(u"yyyy/MM/dd");
        QVERIFY(m_corridor.open("取貨") && m_corridor.fill("樓層", "3F"));
        // These 86400 seconds are one day. The offset isn't taken back in this class, so it
        // remains for the later steps.
        DeviceClock::ahead += 86400;
        QVERIFY(take(1) && m_cleaner.isGone("LoadingPanel"));
        // After the kill, the change can come only from what was saved on the device.
        m_cleaner.kill();
        m_cleaner.start(m_company.deployment());
        m_cleaner.swipeUp();
        QVERIFY(m_cleaner.isIn("Home_ast"));
        QVERIFY(openChanges());
        const QStringList texts = m_cleaner.texts("Home/Page");
        // The text two places after the heading begins with the date of the newest change, and
        // section() cuts it at the first space: "2031/05/06 10:20" becomes "2031/05/06". If the
        // list is too short, value() returns an empty string, and the comparison fails instead of
        // the program crashing.
        QCOMPARE(texts.value(texts.indexOf("異動紀錄") + 2).section(' ', 0, 0), day);
        QVERIFY(m_corridor.open("出貨"));
        QVERIFY(m_corridor.shows("12") && m_corridor.shows("-1") && m_corridor.shows("11"));
        // The app already counts 11 pieces, but the server still has 12 because the change waits
        // on the device.
        QCOMPARE(onServer(m_soap).inventory, 12);

        m_company.behave();
        QVERIFY(m_cleaner.choose("同步"));
        QVERIFY(m_cleaner.shows("完成同步!", 60) && m_cleaner.isGone("LoadingPanel"));
        QCOMPARE(onServer(m_soap).inventory, 11);
        QCOMPARE(newest(m_soap), "B 12 1 11");
    }

    // If the disk is full, the form stays open, and its content can be saved later.
    void aFullDisk()
    {
        QVERIFY(openChanges() && m_corridor.open("取貨"));
        m_cleaner.fillDisk(true);
        QVERIFY(take(2) && m_cleaner.shows("儲存失敗，請確認裝置空間後再試一次"));
        m_cleaner.fillDisk(false);
        // Counted after the failed attempt. The second tap sends the fields that are still filled
        // in, and must add exactly one change: 11 - 2 = 9. If the failed attempt were booked too,
        // the stock would be 7.
        const int before = changes(m_soap);
        QVERIFY(m_corridor.tap("確認") && m_cleaner.isGone("LoadingPanel"));
        // The change may reach the server a little after the panel has gone, so the stock is
        // polled.
        QTRY_COMPARE_WITH_TIMEOUT(onServer(m_soap).inventory, 9, RunningApp::patience);
        QCOMPARE(changes(m_soap), before + 1);
    }

    void bookingWaitsForASlowServer()
    {
        const int before = changes(m_soap);
        QVERIFY(openChanges());
        {
            // While the pause is held, the booking can't finish, and the app has to show that it
            // is waiting. The end of the block lets the server answer; only then can the panel
            // disappear. The changes are counted before the block and after it, to show that
            // waiting doesn't book twice.
            const auto pause = m_company.pause();
            QVERIFY(m_corridor.open("取貨") && take(1));
            QVERIFY(m_cleaner.shows("正在同步 取貨"));
        }
        QVERIFY(m_cleaner.isGone("LoadingPanel"));
        QCOMPARE(changes(m_soap), before + 1);
        QCOMPARE(onServer(m_soap).inventory, 8);
    }

    void theLabelOfAShelf()
    {
        QVERIFY(m_corridor.scan(QString("%1,%2,L").arg(m_soap.location_no).arg(cleaners)));
        QVERIFY(m_cleaner.shows("成功！已將指定儲位設定篩選，請開始使用下方資產耗材功能"));
        // Here each consumable has its own row, so records are counted, unlike the assets, where
        // equal names share a row.
        const auto there = std::ranges::count(m_company.tables().all<DB_Consumable>(cleaners),
                                              m_soap.location_no, &DB_Consumable::location_no);
        QVERIFY(m_cleaner.tap("耗材") && m_cleaner.shows(QString("第 1 – %1 筆，共 %1 筆").arg(there)));
        QVERIFY(m_corridor.shows(titleOf(m_soap)));
    }

    // A new photo is sent, and the stock remains the same.
    void aPhoto()
    {
        QImage photo(640, 480, QImage::Format_RGB32);
        photo.fill(Qt::darkCyan);
        const QString file = m_folder.filePath("soap.png");
        QVERIFY(photo.save(file));
        QVERIFY(m_corridor.open(titleOf(m_soap)) && m_corridor.addPhoto("UIPhotoCell", 0, file));
        QVERIFY(m_cleaner.isGone("LoadingPanel") && m_corridor.shows("耗材資訊"));
        // prepare() has emptied product_photo, so a different value means that the new photo is in
        // the record.
        QVERIFY(onServer(m_soap).product_photo != m_soap.product_photo);
        // The stock must be the current 8 and not an older number sent along with the photo.
        QCOMPARE(onServer(m_soap).inventory, 8);
        QCOMPARE(m_company.photos().sent().size(), 1);
    }

    void deliveries()
    {
        QVERIFY(m_keeper.enter(m_company.deployment(), "wang.meiling", "Home_ast"));
        QVERIFY(m_keeper.tap("耗材"));
        QVERIFY(openForm("進貨") && m_store.fill("應進貨量", "10") && m_store.fill("實際進貨量", "10"));
        // The total price is still missing, so the form is refused. It keeps the two amounts, and
        // only the price has to be added.
        QVERIFY(m_store.tap("確認") && m_keeper.shows("請填寫必填項目"));
        QVERIFY(m_store.fill("進貨總價", "1000") && m_store.tap("確認") && m_keeper.isGone("LoadingPanel"));
        const DB_Consumable lamp = onServer(m_lamp);
        // 5 pieces worth 500 and 10 for 1000 make 15 pieces worth 1500, so the average cost stays
        // at 100.
        QCOMPARE(lamp.inventory, 15);
        QCOMPARE(lamp.inventory_value, 1500.);
        QCOMPARE(lamp.cost, 100.);
    }

    // Each row is one kind of change, and its tag is also the text of the button that opens the
    // form. The column "day" is a pointer to the member of the log that holds the date for this
    // kind. The rows run in this order on the same consumable, and theNewestChangeIsListedFirst()
    // relies on the delivery being the last.
    void eachFieldIsSent_data()
    {
        QTest::addColumn<Rows>("choices");
        QTest::addColumn<Rows>("texts");
        QTest::addColumn<DateTime Log::*>("day");
        QTest::addColumn<QStringList>("sent"); // in addition to what all changes have in common
        QTest::newRow("取貨") << Rows{{"領用者單位", "機電組"}, {"領用人", "林淑芬"}, {"空間屬性", "私領域"}}
                              << Rows{{"區名", "東區"}, {"棟別", "A棟"},         {"梯間", "左梯"},
                                      {"樓層", "3F"},   {"公設/戶別", "健身房"}, {"領用數量", "2"},
                                      {"用途", "換燈"}}
                              << &Log::pickup_date << QStringList{"change_id=B",          "change_amount=2",
                                                                  "remark=換燈",          "public_type=1",
                                                                  "district_name=東區",   "building_name=A棟",
                                                                  "staircase_name=左梯",  "floor_name=3F",
                                                                  "household_name=健身房"};
        QTest::newRow("報廢") << Rows{{"報廢單位", "機電組"}, {"報廢人", "林淑芬"}}
                              << Rows{{"報廢數量", "1"}, {"報廢原因", "破損"}} << &Log::check_date
                              << QStringList{"change_id=D", "change_amount=1", "remark=破損", "status=異常"};
        QTest::newRow("退貨") << Rows{{"退貨單位", "機電組"},
                                      {"退貨人", "林淑芬"},
                                      {"本次退貨廠商", "木白家具"}}
                              << Rows{{"退貨數量", "4"}, {"退貨原因", "規格不符"}} << &Log::check_date
                              << QStringList{"change_id=E", "change_amount=4", "remark=規格不符",
                                             "vendor_id=木白家具", "status=異常"};
        // Of 10 pieces ordered, 3 arrive, which leaves a shortage of 7. The total of 10 divided by
        // the 3 delivered pieces gives a price of 3.33, rounded to two decimals.
        QTest::newRow("進貨") << Rows{{"進貨單位", "機電組"},
                                      {"進貨人", "林淑芬"},
                                      {"本次進貨廠商", "木白家具"}}
                              << Rows{{"發票號碼", "QY12345678"},
                                      {"應進貨量", "10"},
                                      {"實際進貨量", "3"},
                                      {"進貨總價", "10"},
                                      {"商品備註", "分批到貨"}}
                              << &Log::input_date
                              << QStringList{"change_id=A",        "change_amount=3",    "remark=分批到貨",
                                             "vendor_id=木白家具", "invoice=QY12345678", "po_amount=10",
                                             "shortage=7",         "total=10",           "price=3.33",
                                             "status=異常"};
    }
    void eachFieldIsSent()
    {
        QFETCH(const Rows, choices);
        QFETCH(const Rows, texts);
        QFETCH(DateTime Log::*const, day);
        QFETCH(QStringList, sent);
        // Read anew for each row, because the previous rows have changed the stock. The expected
        // original_amount comes from here.
        const DB_Consumable before = onServer(m_lamp);
        QVERIFY(openForm(QTest::currentDataTag()));
        for (const auto &[label, choice] : choices)
            QVERIFY(m_store.pick(label, choice));
        for (const auto &[label, text] : texts)
            QVERIFY(m_store.fill(label, text));
        QVERIFY(m_store.tap("確認") && m_keeper.isGone("LoadingPanel"));
        const DB_Consumable now = onServer(m_lamp);
        // These fields are expected for all kinds. The applicant is the person picked in the form,
        // while uby is the user who is signed in. The values of the consumable are read after the
        // booking, so cost and inventory_value must be sent as they are afterwards.
        sent << "application_unit=機電組" << "applicant=林淑芬" << "uby=王美玲"
             << "prod_id=" + QString::number(now.id) << "type_id=" + now.type_name
             << "item_id=" + now.item_name << QString("original_amount=%1").arg(before.inventory)
             << QString("new_amount=%1").arg(now.inventory)
             << linesOf(now, {"system_id", "product_id", "product_name", "specification", "size", "unit",
                              "location_no", "comid", "cost", "inventory_value"});
        expectSent(m_company, "InventoryRecord", sent);
        // The parentheses are needed: the member that "day" points to is selected first, and
        // date() is then called on it. Only the day is compared, since the time has moved on.
        QCOMPARE((changesOf(now).last().*day).date(), DateTime::now().date());
    }

    // Expects the delivery from the last row of eachFieldIsSent(), recognisable by its price of
    // 3.33. It fails if that row is left out or another kind follows it.
    void theNewestChangeIsListedFirst()
    {
        QVERIFY(m_store.open(titleOf(m_lamp)) && m_store.tap("耗材異動") && m_store.shows("異動紀錄"));
        // The newest change is listed below the buttons for four kinds of changes.
        QVERIFY(m_store.tap("UITextTextXL", 4));
        QVERIFY(m_store.shows("本次進價") && m_store.shows("3.33"));
    }

    void cleanupTestCase()
    {
        m_cleaner.quit();
        m_keeper.quit();
        // Both apps have ended by now, so anything noted up to their end counts as well.
        QCOMPARE(m_company.notes(), QStringList());
    }

private:
    static constexpr int cleaners = 27, keepers = 15;

    // Sets the stock of the community's first consumable, and returns the consumable.
    DB_Consumable prepare(int community, int pieces, double value)
    {
        // The community needs at least one consumable, and the number of pieces must not be 0,
        // because the cost is the value divided by it: 2000 / 20 and 500 / 5 both give 100.
        const auto pause = m_company.pause();
        const int id = m_company.tables().all<DB_Consumable>(community).first().id;
        m_company.tables().change<DB_Consumable>(id, [=](DB_Consumable &row) {
            row.inventory = pieces;
            row.inventory_value = value;
            row.product_photo = QString(); // on some days, the sample data has one
            row.cost = value / pieces;
        });
        // Returns a copy that later changes on the server don't touch.
        return *m_company.tables().find<DB_Consumable>(id);
    }
    static QString titleOf(const DB_Consumable &consumable)
    {
        return consumable.product_id + "  " + consumable.product_name;
    }
    // Starts from the list of consumables, and ends on the page with the buttons for changes and
    // the log.
    bool openChanges()
    {
        return m_corridor.open(titleOf(m_soap)) && m_corridor.tap("耗材異動") && m_corridor.shows("執行異動");
    }
    // Needs an open pickup form. The result only says that the fields could be filled in and the
    // button tapped; the caller checks whether the change was saved, since with a full disk it
    // isn't.
    bool take(int pieces)
    {
        return m_corridor.fill("領用數量", QString::number(pieces)) && m_corridor.fill("用途", "清潔走廊") &&
               m_corridor.tap("確認");
    }
    bool openForm(const QString &kind)
    {
        return m_store.open(titleOf(m_lamp)) && m_store.tap("耗材異動") && m_store.open(kind);
    }

    // Looks the record up again by its id, which must exist, so any older copy will do as the
    // argument.
    DB_Consumable onServer(const DB_Consumable &consumable)
    {
        const auto pause = m_company.pause();
        return *m_company.tables().find<DB_Consumable>(consumable.id);
    }
    QList<Log> changesOf(const DB_Consumable &consumable)
    {
        const auto pause = m_company.pause();
        QList<Log> changes = m_company.tables().all<Log>(consumable.comid);
        // Removing the changes of other consumables keeps the order of the table. newest() and
        // eachFieldIsSent() depend on this when they take the last one as the newest.
        changes.removeIf([&](const Log &change) { return change.prod_id != consumable.id; });
        return changes;
    }
    int changes(const DB_Consumable &consumable) { return int(changesOf(consumable).size()); }
    // The last change of the stock: kind, stock before, pieces, stock after.
    QString newest(const DB_Consumable &consumable)
    {
        // At least one change must exist, since last() isn't allowed on an empty list.
        const Log change = changesOf(consumable).last();
        return QStringLiteral("%1 %2 %3 %4")
            .arg(change.change_id)
            .arg(change.original_amount)
            .arg(change.change_amount)
            .arg(change.new_amount);
    }

    QTemporaryDir m_folder;
    PracticeCompany m_company;
    // Each app has its own data folder and display, so both can run at once with different users.
    RunningApp m_cleaner, m_keeper;
    Pages m_corridor{m_cleaner}, m_store{m_keeper};
    DB_Consumable m_soap, m_lamp;
};

QTEST_GUILESS_MAIN(tst_Consumables)
#include "tst_Consumables.moc"
