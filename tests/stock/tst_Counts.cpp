/*
 * Saves counts into the local database and checks the resulting rows and what the pages show for
 * them. A test stores its records through Community, then calls a Save method directly or opens a
 * page on the Stage and taps it. Saved rows wait in DB_NewData, so tests read them with waiting()
 * or delete them to begin another round. Tests with pages step the Clock by hand, let time pass
 * after each action and close the Stage at the end. Filters, selected months and user settings are
 * static and outlive a test, so some tests clear them.
 */
#include "Community.h"
#include "DeviceClock.h"
#include "Seen.h"
#include "TestDevice.h"

#include "capture/CaptureTypes.h"
#include "core/tools/TaskHost.h"
#include "shell/ShellTypes.h"
#include "shell/lists/UIPageLoopMSList.h"
#include "shell/pages/RegionTable.h"
#include "shell/views/RecordViews.h"
#include "stock/PageAssetStocktaking.h"
#include "stock/PageConsumableStocktaking.h"
#include "stock/PageStocktaking.h"
#include "stock/StockRoom.h"
#include "stock/consumables/ChangeForm.h"
#include "stock/consumables/ConsumableCount.h"
#include "stock/consumables/ConsumableView.h"
#include "stock/counting/AssetCount.h"
#include "stock/counting/CountPhotos.h"
#include "stock/counting/FacilityCount.h"
#include "stock/counting/FacilityCountViews.h"
#include "storage/aggregates/DB_Facility_Aggregate.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Asset_Inventory_Record.h"
#include "storage/records/DB_Asset_Location.h"
#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Consumable_Inventory_Batch.h"
#include "storage/records/DB_Consumable_Inventory_Log.h"
#include "storage/records/DB_Consumable_Inventory_Record.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Inventory_Check.h"
#include "storage/records/DB_Inventory_Check_Record.h"
#include "storage/views/inter_DB_Asset.h"
#include "storage/views/inter_DB_Consumable.h"

#include <QtTest>

// Counting facilities, assets and consumables: the data that is saved, the forms and the pages.
class tst_Counts : public QObject {
    Q_OBJECT

    template<class Record> static std::shared_ptr<Record> waiting(int i = 0)
    {
        // Index 0 is the row that was saved first. If fewer rows are waiting, value() returns a
        // null pointer, which tests use to check that nothing was saved.
        return db_inter::FindTable<Record>()->template GetNewDataItems<Record>().value(i);
    }

    static void countConsumable(int id, const CountForm::Answers &answers)
    {
        // Finds the count by the id of the consumable. This works because the tests give a
        // consumable and its first count the same id.
        ConsumableCount::Save(db_inter::Find_Consumable_ByID(id),
                              DB_TableBase_ast::I()->Find<DB_Consumable_Inventory_Record>("id", id), answers);
    }

    static CountForm::Answers abnormal(int cause)
    {
        // The meaning of a cause depends on what is counted: 3 is saved as 破損 for a facility but
        // as 盤盈 for a consumable. For an asset, 0 is 遺失 and 1 is 毀損.
        return {.IsNormal = false, .Cause = cause, .Remark = "見照片", .Checker = "林淑芬"};
    }

    // Adds a facility, an asset and a consumable for each name. All of them must be counted this month.
    static void storeThings(const QMap<int, QString> &names)
    {
        DB_Inventory_Check campaign;
        // The open counts of the facilities refer to the campaign by this code, as those of the
        // consumables refer to the batch by check_no.
        campaign.stock_code = 2;
        DB_Consumable_Inventory_Batch batch;
        batch.id = 1;
        batch.check_no = "B";
        batch.status = "1";
        Community::store<DB_Inventory_Check>({campaign});
        Community::store<DB_Consumable_Inventory_Batch>({batch});
        // The key becomes the id in each table, so a test can use one number for the facility, the
        // asset, the consumable and their open counts.
        for (const auto &[key, name] : names.asKeyValueRange()) {
            DB_Facility facility;
            facility.seq = key;
            facility.name = name;
            facility.is_del = "0";
            facility.inv_flag = 1;
            // Uses the device's clock. A test that sets another date must do so before it calls
            // this method.
            facility.inv_month = DateTime::now().month();
            DB_Inventory_Check_Record open;
            open.seq = open.equip_seq = key;
            open.stock_code = campaign.stock_code;
            open.equip_check = "0";
            DB_Asset asset;
            asset.id = key;
            // The number is padded to two digits: key 6 gives A04-06-001. The consumable gets the
            // same number as its product_id, so one search text fits both.
            asset.property_no = QString("A04-%1-001").arg(key, 2, 10, QChar('0'));
            asset.product_name = name;
            // Marks the asset as due in all twelve months, so the result doesn't depend on the
            // month in which the test runs.
            for (int *month : {&asset.m1, &asset.m2, &asset.m3, &asset.m4, &asset.m5, &asset.m6, &asset.m7,
                               &asset.m8, &asset.m9, &asset.m10, &asset.m11, &asset.m12})
                *month = 1;
            DB_Consumable consumable;
            consumable.id = key;
            consumable.product_id = asset.property_no;
            consumable.product_name = name;
            DB_Consumable_Inventory_Record count;
            count.id = count.prod_id = key;
            count.product_name = name;
            count.check_no = batch.check_no;
            count.inv_status = "未盤點";
            // The UUIDs are the same across the tables but differ within a table, as the keys of a
            // map are unique.
            facility.UUID = open.UUID = asset.UUID = consumable.UUID = count.UUID = QString::number(key);
            Community::store<DB_Facility>({facility});
            Community::store<DB_Inventory_Check_Record>({open});
            Community::store<DB_Asset>({asset});
            Community::store<DB_Consumable>({consumable});
            Community::store<DB_Consumable_Inventory_Record>({count});
        }
    }

private slots:
    void countOfAnAssetIsSaved_data()
    {
        QTest::addColumn<bool>("isNormal");
        QTest::addColumn<int>("cause");
        QTest::addColumn<QString>("user");
        // The result, reason and disposal of the chair's count, then the states of the chair and
        // of the desk after saving.
        QTest::addColumn<QString>("saved");
        // The cause of 2 has no effect, because the answer is normal. An asset with a user gets
        // state 9 and one without gets 6.
        QTest::newRow("in use") << true << 2 << "陳志豪"
                                << "正常 正常 無須處分 9 6";
        QTest::newRow("in the store") << true << 0 << ""
                                      << "正常 正常 無須處分 6 9";
        // A lost asset gets state 11 whether or not it has a user.
        QTest::newRow("lost") << false << 0 << "陳志豪"
                              << "異常 遺失 待處分 11 11";
        // Both assets keep the states they had before, 8 and 7.
        QTest::newRow("broken") << false << 1 << ""
                                << "異常 毀損 待處分 8 7";
    }
    void countOfAnAssetIsSaved()
    {
        QFETCH(bool, isNormal);
        QFETCH(int, cause);
        QFETCH(QString, user);
        Community community;
        DB_Asset_Location place;
        // The assets refer to this id as text in location_no. The desk's 77 matches no stored
        // location, so its count has no storage name.
        place.id = 3;
        place.storage_name = "工具間";
        place.area = "地下室";
        Community::store<DB_Asset_Location>({place});
        DB_Asset chair;
        chair.id = 5;
        chair.UUID = "chair";
        chair.user = user;
        chair.property_status = "8";
        // A cycle can be a code or a text: the count saves 3 as 每月 but takes over 雙週 unchanged.
        chair.cycle = "3";
        chair.location_no = "3";
        chair.remark = "the colleague's";
        // The copy also has the chair's id and UUID, so both must be replaced before storing.
        DB_Asset desk = chair;
        desk.id = 6;
        desk.UUID = "desk";
        // Exactly one of the two assets has a user, so each row of the table checks both cases in
        // a single save.
        desk.user = user.isEmpty() ? "林淑芬" : "";
        desk.property_status = "7";
        desk.cycle = "雙週";
        desk.location_no = "77";
        Community::store<DB_Asset>({chair, desk});

        CountForm::Answers answers = abnormal(cause);
        answers.IsNormal = isNormal;
        const auto assets = DB_TableBase_ast::I()->GetItems<DB_Asset>();
        // The date selects the month that is counted. The answers contain no date, so the dates in
        // the saved records are those of today.
        AssetCount::Save(assets, DateTime(2024, 3, 1), answers);
        const auto first = waiting<DB_Asset_Inventory_Record>(0),
                   second = waiting<DB_Asset_Inventory_Record>(1);
        const auto asset = db_inter::Find_Asset_ByID(5);
        QTEST((QStringList{first->inv_status, first->inv_reason, first->disposal, asset->property_status,
                           db_inter::Find_Asset_ByID(6)->property_status}
                   .join(' ')),
              "saved");
        QCOMPARE(asset->remark, "the colleague's");
        // The joined text ends with the storage name, as the area of the location isn't copied
        // into the count.
        QCOMPARE(first->cycle + first->storage_name + first->area, "每月工具間");
        QCOMPARE(second->cycle + second->storage_name, "雙週");
        QCOMPARE(QString("%1/%2 %3").arg(first->year).arg(first->month).arg(first->checker), "2024/3 林淑芬");
        for (const DateTime &time : {first->inv_date, first->cdate, first->udate})
            QCOMPARE(time.date(), DateTime::now().date());
        const CountState state = isNormal ? CountState::Normal : CountState::Abnormal;
        // Asset 9 has no count, so it is left out of the result instead of being listed as open.
        QCOMPARE(AssetCount::StatesOf({5, 6, 9}, DateTime(2024, 3, 1)),
                 CountStates::ByKey({{5, state}, {6, state}}));

        // Without this, the rows of the first save would still be waiting and the checks below
        // would find those.
        DB_TableBase_ast::I()->Execute({"delete from DB_NewData"});
        AssetCount::Save(assets, DateTime(2024, 3, 1), answers);
        // The state is saved again, because others may have changed it. Only a broken asset keeps its state.
        QVERIFY(waiting<DB_Asset_Inventory_Record>(1));
        QCOMPARE(waiting<DB_Asset>(1) != nullptr, isNormal || cause == 0);
    }

    // The batch is closed after its last consumable was counted. Open counts of consumables that aren't on
    // this device are ignored.
    void theLastConsumablesCloseTheirBatch()
    {
        Community community;
        DB_Consumable_Inventory_Batch batch;
        batch.id = 1;
        batch.UUID = "batch";
        batch.check_no = "B";
        batch.status = "1";
        Community::store<DB_Consumable_Inventory_Batch>({batch});
        QList<DB_Consumable> consumables(2);
        QList<DB_Consumable_Inventory_Record> counts(3);
        for (int i = 0; i < 3; ++i) {
            counts[i].id = i + 1;
            counts[i].UUID = "count" + QString::number(i);
            counts[i].prod_id = i + 1; // consumable 3 isn't on this device
            counts[i].check_no = "B";
            // Both 未盤點 and 2 stand for an open count. The batch must stay open as long as
            // consumable 2 has its 2.
            counts[i].inv_status = i == 0 ? "未盤點" : "2";
        }
        for (int i = 0; i < 2; ++i) {
            consumables[i].id = i + 1;
            consumables[i].UUID = "consumable" + QString::number(i);
            consumables[i].inventory = 7;
            // The count finds 5 pieces. This equals the safety stock, so the state becomes 低庫存,
            // and the value becomes 5 * 2.5 = 12.5.
            consumables[i].safety_stock = 5;
            consumables[i].cost = 2.5;
            consumables[i].vendor_name = "永盛";
        }
        Community::store<DB_Consumable>(consumables);
        Community::store<DB_Consumable_Inventory_Record>(counts);

        // The saved reason follows from this cause, not from the difference between the old and
        // the new stock.
        CountForm::Answers answers = abnormal(3);
        answers.Pieces = 5;
        // This date is saved as inv_date of the count only. Its udate and both dates of the log
        // are those of today.
        answers.Date = DateTime(2026, 12, 1);
        countConsumable(1, answers);
        QVERIFY(!waiting<DB_Consumable_Inventory_Batch>());
        const auto count = waiting<DB_Consumable_Inventory_Record>();
        QCOMPARE(count->inv_status + count->inv_reason, "異常盤盈");
        QCOMPARE(count->inv_date, answers.Date);
        QCOMPARE(count->udate.date(), DateTime::now().date());
        QCOMPARE((QList{count->original_amount, count->change_amount, count->new_amount}), (QList{7, -2, 5}));
        const auto log = waiting<DB_Consumable_Inventory_Log>();
        // The log is of kind C, has the number of the batch as its no, and the name of the vendor
        // in vendor_id.
        QCOMPARE(log->change_id + log->no + log->vendor_id + log->remark, "CB永盛見照片");
        for (const DateTime &time : {log->check_date, log->cdate})
            QCOMPARE(time.date(), DateTime::now().date());
        QCOMPARE((QList{log->original_amount, log->change_amount, log->new_amount}), (QList{7, -2, 5}));
        const auto consumable = db_inter::Find_Consumable_ByID(1);
        QCOMPARE(consumable->inventory_status, "低庫存");
        QCOMPARE(consumable->inventory_value, 12.5);
        QCOMPARE(ConsumableCount::StateOf(*inter_DB_Consumable::GetById(1)), CountState::Abnormal);

        // The cause of 3 is still set, but a normal answer overrides it and the reason becomes 正常.
        answers.IsNormal = true;
        // Simulates a form that was opened before the first count was saved.
        countConsumable(1, answers);
        // The second save of the same count adds a record and leaves the first result as it was.
        // Both then appear in the history of the consumable.
        QCOMPARE(waiting<DB_Consumable_Inventory_Record>(0)->inv_reason, "盤盈");
        QCOMPARE(waiting<DB_Consumable_Inventory_Record>(1)->inv_reason, "正常");
        QCOMPARE(waiting<DB_Consumable_Inventory_Record>(1)->prod_id, 1);
        QCOMPARE(inter_DB_Consumable::GetById(1)->Inventory_Checks()->size(), 2);

        // This was the last open count of a consumable on this device, so the batch is closed
        // although count 3 is still open.
        countConsumable(2, answers);
        QCOMPARE(waiting<DB_Consumable_Inventory_Record>(2)->inv_reason, "正常");
        QCOMPARE(waiting<DB_Consumable_Inventory_Batch>()->status, "盤點結束");
    }

    void openingThePageClosesACountedBatchOnce_data()
    {
        // Runs after everything was prepared for closing, so each row takes away one condition.
        // The empty statement leaves them all in place.
        QTest::addColumn<QString>("change"); // SQL
        QTest::addColumn<bool>("closes");
        const QString count = "update DB_Consumable_Inventory_Record set ";
        QTest::newRow("all were counted") << "" << true;
        QTest::newRow("one is left") << count + "inv_status = '2' where id = 4" << false;
        QTest::newRow("without counts") << "delete from DB_Consumable_Inventory_Record" << false;
        QTest::newRow("already closed") << "update DB_Consumable_Inventory_Batch set status = '2'" << false;
        QTest::newRow("never downloaded") << "delete from DB_SyncMark" << false;
        // The row is one second newer than the mark of the last download, which shows that the
        // download stored rows but didn't get as far as its mark.
        QTest::newRow("the last download was interrupted")
            << count + "sync_time = '2027-01-05 08:00:01' where id = 4" << false;
        QTest::newRow("rows may be missing") << "update DB_SyncMark set KeysDue = 1" << false;
    }
    void openingThePageClosesACountedBatchOnce()
    {
        using Batch = DB_Consumable_Inventory_Batch;
        QFETCH(QString, change);
        QFETCH(bool, closes);
        Community community;
        registerShellTypes();
        enterStock();
        Clock::stepByHand(true);
        Stage::open();
        storeThings({{4, "lift"}, {5, "pump"}});
        const auto database = DB_TableBase_ast::I();
        // The update below changes existing rows only, so the marks of the downloads must be there
        // first. The row "never downloaded" deletes them again.
        Community::complete(*database);
        database->Execute({"update DB_SyncMark set sync_time = '2027-01-05 08:00:00'"});
        // Overwrites the 未盤點 of storeThings, so that no count is open unless the row's own change
        // reopens one.
        database->Execute({"update DB_Consumable_Inventory_Record set inv_status = '正常'"});
        static int batch =
            100; // another one for each row, because the app remembers which ones it has closed
        database->Execute({"update DB_Consumable_Inventory_Batch set id = ?", {++batch}});
        if (!change.isEmpty())
            database->Execute({change});
        // Opens the page in a new root and removes it again, so that the second call starts like a
        // new visit. The batch is closed while the page is open, without any tap.
        const auto open = [] {
            Node *root = Templates::load("_tessaroui/PageRoot");
            root->setParentNode(Stage::root());
            RegionTable::Open(RegionEnum_all::耗材盤點, root);
            pass(0.5);
            PageBase::Reset();
            root->destroyNow();
        };
        open();
        // The bool is compared as a number: exactly one batch must be waiting if it closes, and
        // none otherwise.
        QCOMPARE(database->GetNewDataItems<Batch>().size(), closes);
        if (closes) { // the server has accepted the change, but ignored it
            database->Execute({"delete from DB_NewData"});
            // The batch looks open again and all its counts are done. Only the app's memory of the
            // ids it has closed prevents a second change.
            database->Execute({"update DB_Consumable_Inventory_Batch set status = '1'"});
            open();
            QVERIFY(database->GetNewDataItems<Batch>().isEmpty());
        }
        Stage::close();
    }

    void quickViewOfAConsumable()
    {
        Community community;
        registerCaptureTypes();
        enterStock();
        Clock::stepByHand(true);
        Stage::open();
        storeThings({{1, "soap"}});
        RecordViews::Consumable(nullptr, inter_DB_Consumable::GetById(1), true);
        pass(0.5);
        QVERIFY(seen("耗材名稱") && seen("耗材資訊"));
        Stage::close();
    }

    // The history of a consumable opens the count that was tapped. Heads name the class and the item.
    void viewsOfCounts()
    {
        Community community;
        registerCaptureTypes();
        enterStock();
        Clock::stepByHand(true);
        Stage::open();
        storeThings({{4, "soap"}});
        const auto database = DB_TableBase_ast::I();
        // storeThings leaves class and item empty, so they are set here for the heads of the
        // views.
        database->Execute({"update DB_Consumable set type_id = 'cleaning', item_id = 'washing'"});
        database->Execute({"update DB_Asset set type_id = 'furniture', item_id = 'seats'"});
        QList<DB_Consumable_Inventory_Record> counts(2);
        for (int i = 0; i < 2; ++i) {
            // The ids begin at 5 because storeThings has already used 4 for the open count of the
            // soap.
            counts[i].id = 5 + i;
            counts[i].prod_id = 4;
            counts[i].inv_status = i == 0 ? "異常" : "正常";
            counts[i].remark = i == 0 ? "first" : "second";
        }
        Community::store(counts);
        Node *root = Templates::load("_tessaroui/PageRoot");
        root->setParentNode(Stage::root());
        // The target must be set before the page is opened, as the page goes to it while it opens.
        RegionTable::Entries[RegionEnum_all::耗材].Aim(ConsumableView::盤點, 4);
        RegionTable::Open(RegionEnum_all::耗材, root);
        pass(0.5);
        QVERIFY(seen("cleaning") && seen("washing"));
        tapText("異常");
        pass(0.5);
        // The remarks tell the two counts apart: the count that was tapped is shown, and the other
        // one isn't.
        QVERIFY(seen("first") && !seen("second"));

        RecordViews::AssetStocktaking(inter_DB_Asset::GetById(4),
                                      std::make_shared<DB_Asset_Inventory_Record>(), {});
        pass(0.5);
        QVERIFY(seen("furniture") && seen("seats"));

        const auto facility = inter_DB_Facility::GetById(4);
        // This must be the record that the facility itself holds. The list below gets only the
        // facility and still has to find the changed result.
        const auto count = facility->Inventory_Check();
        count->Set_equip_check_box(DB_Inventory_Check_Record::equip_check_Enum::盤點異常);
        count->e_user = "陳志豪";
        RecordViews::Stocktaking(facility, count, {});
        pass(0.5);
        QVERIFY(seen("陳志豪") && seen("有異常未處理、或未處理完成"));
        FacilityCountViews::OnView_Completed_Content({"soap", "", ""}, [&] { return QList{facility}; });
        pass(0.5);
        // The list that was opened last is the one under test. Its first entry is the group with
        // the only facility.
        const auto tags = root->componentsBelow<UIPageLoopMSList>().last()->Metadatas().first()->QuickViews;
        // A state that occurs in the group has its own color, and one that doesn't occur is gray.
        QVERIFY(tags.contains({"異常", PageBase::MyColor_Red}));
        QVERIFY(tags.contains({"正常", PageBase::MyColor_Gray}));
        PageBase::Reset();
        Stage::close();
    }

    void countOfAFacilityDoesntOverwriteOthers()
    {
        Community community;
        // Counts without a user name would be listed as open.
        OAuthController::UserSettingInstance().User.username = "林淑芬";
        DB_Inventory_Check campaign;
        campaign.stock_code = 2;
        Community::store<DB_Inventory_Check>({campaign});
        DB_Facility pump;
        pump.seq = 4;
        pump.inv_flag = 1;
        pump.inv_month = 3;
        pump.is_del = "0";
        Community::store<DB_Facility>({pump});
        // What the user's list still contains: the same seq as the stored row but an old UUID. It
        // is passed to Save later on.
        DB_Inventory_Check_Record read;
        read.seq = 8;
        read.UUID = "read";
        read.stock_code = 2;
        read.equip_seq = 4;
        read.equip_check = "0";
        DB_Inventory_Check_Record now = read;
        now.UUID = "now"; // a download has replaced the UUID
        // The forms don't ask for this value here, so finding it later proves that the stored row
        // was updated and not replaced by a new one.
        now.oddtype = 6;
        Community::store<DB_Inventory_Check_Record>({now});
        // Reads the counts as the page for March 2024 does, with the newest first. If total is 0,
        // there is no group, so begin() must not be dereferenced.
        const auto counted = [] {
            int total;
            const auto found = DB_Facility_Aggregate::Aggregate_By_Inventory(DateTime2(DateTime(2024, 3, 1)),
                                                                             {}, {}, 1, 12, total, false);
            return total ? *found.Aggregate->begin()->value[0]->Inventory_Checks()
                         : db_inter::List<DB_Inventory_Check_Record>();
        };
        // The record has no seq or UUID, so it doesn't name a stored row. Save has to decide
        // whether it fills an open count or becomes another one.
        const auto again = [] { // an additional count of the facility
            const auto record = std::make_shared<DB_Inventory_Check_Record>();
            record->stock_code = 2;
            record->equip_seq = 4;
            record->recheck = 1;
            return record;
        };

        FacilityCount::Save({again()}, abnormal(3), {}); // saved in the open count
        QCOMPARE(counted().size(), 1);
        QCOMPARE(counted()[0]->odd + counted()[0]->remark, "破損見照片");
        QCOMPARE(counted()[0]->oddtype, 6);

        // Saving from an outdated list doesn't overwrite the existing count.
        FacilityCount::Save({std::make_shared<DB_Inventory_Check_Record>(read)}, {}, {});
        QCOMPARE(counted().size(), 2);
        QCOMPARE(FacilityCount::StateOf(*counted()[0]), CountState::Normal);
        // The outdated record said that the count was open, but the stored one has a result by
        // now. The save therefore becomes an additional count with recheck set.
        QCOMPARE(counted()[0]->recheck, 1);
        QCOMPARE(counted()[0]->c_date.date(), DateTime::now().date());
        QCOMPARE(counted()[1]->odd + counted()[1]->remark, "破損見照片");

        // IsNormal is true unless it is set, so the result is normal and the remark is dropped.
        FacilityCount::Save({again()}, {.Remark = "typed before it was normal"}, {});
        QCOMPARE(counted().size(), 3);
        QCOMPARE(FacilityCount::StateOf(*counted()[0]), CountState::Normal);
        QCOMPARE(counted()[0]->remark, "");
        // Facility 5 doesn't exist here and is missing from the result. For facility 4, the newest
        // count decides, although an older one is abnormal.
        QCOMPARE(FacilityCountViews::StatesOf({4, 5}), CountStates::ByKey({{4, CountState::Normal}}));
    }

    // Forms preselect the signed-in user in the list of the staff, or the first person if the user isn't in
    // the list.
    void staffBeginsWithWhoIsSignedIn()
    {
        Community community;
        registerShellTypes();
        UserSetting &setting = OAuthController::UserSettingInstance();
        setting.com_staff_names = {{12, {{"7", "林淑芬"}, {"19", "王美玲"}}}};
        FormRows form;
        QString signer;
        // Pairs of the signed-in user and the name that must be selected. 陳志豪 isn't in the list,
        // so the first name is expected.
        for (const auto &[user, first] : {std::pair("王美玲", "王美玲"), {"陳志豪", "林淑芬"}}) {
            setting.User.username = user;
            const auto *row = form.staff("[[盤點人]]", signer);
            // The form writes the selection into signer at once, so a user who doesn't touch the
            // list still signs with the name that is shown.
            QCOMPARE(signer, first);
            QVERIFY(seen(first, row->node()));
            row->node()->destroyNow();
        }
    }

    void stockChangesBeginWithTheUsersUnit_data()
    {
        QTest::addColumn<ChangeKind>("kind");
        // One row for each kind, named after its unit, so a new kind is tested without changes
        // here.
        for (const ChangeKind &kind : ChangeKind::all())
            QTest::newRow(qPrintable(kind.unit)) << kind;
    }
    void stockChangesBeginWithTheUsersUnit()
    {
        QFETCH(const ChangeKind, kind);
        Community community;
        registerShellTypes();
        Clock::stepByHand(true);
        Stage::open();
        UserSetting &setting = OAuthController::UserSettingInstance();
        setting.com_department_names = {{12, {{"2", "管理中心"}, {"4", "機電組"}}}};
        // Department 4 is in the list and is selected. Department 5 isn't, so the first unit is
        // expected.
        for (const auto &[department, first] : {std::pair(4, "機電組"), {5, "管理中心"}}) {
            setting.User.department_id = department;
            Node *root = Templates::load("_tessaroui/PageRoot");
            root->setParentNode(Stage::root());
            PageBase::FocusOn(RegionEnum_all::耗材);
            Form::open<ChangeForm>(kind, std::make_shared<DB_Consumable>());
            pass(0.5);
            QVERIFY(seen(first, root));
            PageBase::Reset();
            root->destroyNow();
        }
        // The setting is shared by all tests, so the department must not remain in it.
        setting.User = {};
        Stage::close();
    }

    void numbersAreSavedAsTyped_data()
    {
        QTest::addColumn<QString>("pieces");
        QTest::addColumn<QString>("price");
        QTest::addColumn<QString>("saved"); // empty if 確認 refuses them
        QTest::newRow("cents") << "3" << "80.5" << "3 80.5";
        // Commas between groups of three digits are accepted and removed before saving: 1,234.5
        // becomes 1234.5.
        QTest::newRow("thousands") << "1,000" << "1,234.5" << "1000 1234.5";
        QTest::newRow("half a piece") << "1.5" << "80.5" << "";
        // The comma isn't taken for a decimal point, as 80,5 would otherwise be saved as either
        // 80.5 or 805.
        QTest::newRow("a wrong comma") << "3" << "80,5" << "";
    }
    void numbersAreSavedAsTyped()
    {
        QFETCH(const QString, pieces);
        QFETCH(const QString, price);
        Community community;
        registerShellTypes();
        Clock::stepByHand(true);
        Stage::open();
        storeThings({{4, "soap"}});
        Node *root = Templates::load("_tessaroui/PageRoot");
        root->setParentNode(Stage::root());
        PageBase::FocusOn(RegionEnum_all::耗材);
        Form::open<ChangeForm>(ChangeKind::all().first(), db_inter::Find_Consumable_ByID(4));
        pass(0.5);
        const auto fields = root->componentsBelow<InputField>();
        // The number of pieces is typed into two fields. The order must match that of the form,
        // because the fields are found by position.
        const QStringList typed{"QY12345678", pieces, pieces, price, ""}; // in the order of the fields
        QStringList shown;
        for (qsizetype i = 0; i < typed.size(); ++i) {
            fields[i]->focus();
            Hand::type(typed[i], false);
            // Reads the text back after typing to make sure that the field neither drops nor
            // changes characters, even if the number is refused later.
            shown.append(fields[i]->text());
        }
        tapText("確認");
        // Null if the form has refused the input. The last comparison turns this into an empty
        // string, as in the table.
        const auto change = waiting<DB_Consumable_Inventory_Log>();
        TestDevice::runUntil([] { return !Confirm::IsUnderWay(); });
        Stage::close();
        // A failed comparison leaves the test at once, so the comparisons come after the Stage was
        // closed.
        QCOMPARE(shown, typed);
        QTEST(change ? QString("%1 %2").arg(change->change_amount).arg(change->total) : QString(), "saved");
    }

    // Before facilities are counted, the app looks for counts by others. The number of queries for this
    // doesn't depend on the number of facilities.
    void numberOfQueriesDoesntDependOnTheFacilities()
    {
        Community community;
        DB_Inventory_Check campaign;
        campaign.stock_code = 2;
        Community::store<DB_Inventory_Check>({campaign});
        QList<DB_Inventory_Check_Record> counts(4);
        for (int i = 0; i < 4; ++i) {
            counts[i].seq = counts[i].equip_seq = i + 1;
            counts[i].UUID = "count" + QString::number(i);
            counts[i].stock_code = 2;
            counts[i].equip_check = "0";
        }
        Community::store<DB_Inventory_Check_Record>(counts);
        // Copies of the counts while all are still open. They take the part of a list that the
        // user loaded earlier.
        QList<FacilityCount::Record> all;
        for (const DB_Inventory_Check_Record &count : counts)
            all.append(std::make_shared<DB_Inventory_Check_Record>(count));

        FacilityCount::Save({all[2]}, abnormal(3), {}); // simulates a count by another user
        // Saves the records and returns how many of the executed statements contain a list of
        // keys.
        const auto reads = [](const QList<FacilityCount::Record> &records) {
            return Community::statements([&] { FacilityCount::Save(records, {}, {}); })
                .filter(" in (", Qt::CaseInsensitive) // only counts queries for several records
                .size();
        };
        const auto readsForOne = reads({all[0]});
        // Three facilities need as many of these queries as one. Facility 3 is among them, so the
        // case with another user's count is covered too.
        QCOMPARE(reads(all.mid(1)), readsForOne);
        for (const int facility : {1, 2, 4})
            QCOMPARE(db_inter::Get_Inventory_Check_Records(campaign, {facility})[facility].size(), 1);
        // The save added a count for facility 3 instead of overwriting the other user's. That one
        // is now second, as the newest comes first.
        const auto third = db_inter::Get_Inventory_Check_Records(campaign, {3})[3];
        QCOMPARE(third.size(), 2);
        QCOMPARE(third[1]->odd, "破損");
    }

    // A jump from a facility's page selects the month in which the facility must be counted or, if there is
    // none, the current month.
    void jumpSelectsTheMonthOfTheCount()
    {
        Community community;
        QList<DB_Facility> pumps(2);
        for (int i = 0; i < 2; ++i) {
            pumps[i].seq = 4 + i;
            pumps[i].is_del = "0";
            // 0 means that the facility has no month. Facility 4 is due in March and facility 5
            // falls back to the current month.
            pumps[i].inv_month = i ? 0 : 3;
        }
        Community::store<DB_Facility>(pumps);
        for (const int seq : {4, 5}) {
            // The filter and the month are static, so the first facility's jump would otherwise
            // affect the second one.
            PageStocktaking::ClearFilter();
            PageStocktaking::Aim(0, seq);
            QCOMPARE(PageStocktaking::FData.Filter_Keyword, QString::number(seq));
            const DateTime month = PageStocktaking::SelectMonth.SelectMonth().dateTime();
            QCOMPARE(month.year(), DateTime::now().year());
            QCOMPARE(month.month(), seq == 4 ? 3 : DateTime::now().month());
        }
    }

    void aJumpListsAThingUntilItIsCounted_data()
    {
        QTest::addColumn<RegionEnum_all>("region");
        // A pointer, because the test has to look at the page's own static filter and change it,
        // not a copy.
        QTest::addColumn<FilterData *>("filter");
        QTest::addColumn<QString>("numberOfTheDoor");
        QTest::addColumn<std::function<void(int)>>("count");
        const auto add = [](RegionEnum_all region, FilterData &filter, const QString &numberOfTheDoor,
                            const std::function<void(int)> &count) {
            QTest::newRow(qPrintable(NameOf(region))) << region << &filter << numberOfTheDoor << count;
        };
        // The columns differ by page: facilities are searched by their seq, the others by a part
        // of their number. The text is in lower case, as the search has to ignore case.
        add(RegionEnum_all::盤點, PageStocktaking::FData, "6", [](int seq) {
            FacilityCount::Save({DB_TableBase_rsc::I()->Find<DB_Inventory_Check_Record>("seq", seq)}, {}, {});
        });
        add(RegionEnum_all::財產盤點, PageAssetStocktaking::FData, "a04-06",
            [](int id) { AssetCount::Save({db_inter::Find_Asset_ByID(id)}, DateTime::now(), {}); });
        add(RegionEnum_all::耗材盤點, PageConsumableStocktaking::FData, "a04-06",
            [](int id) { countConsumable(id, {}); });
    }
    void aJumpListsAThingUntilItIsCounted()
    {
        QFETCH(const RegionEnum_all, region);
        QFETCH(FilterData *const, filter);
        QFETCH(const QString, numberOfTheDoor);
        QFETCH(const std::function<void(int)>, count);
        Community community;
        registerShellTypes();
        enterStock();
        Clock::stepByHand(true);
        Stage::open();
        OAuthController::UserSettingInstance().User.account = "lin.shufen";
        storeThings({{4, "lift"}, {5, "pump"}, {6, "door 4"}, {7, "gate"}, {8, "fence"}});
        // The lift has to be counted in another month. The page returns to the current month afterwards.
        DB_TableBase_rsc::I()->Execute(
            {"update DB_Facility set inv_month = inv_month % 12 + 1 where seq = 4"});
        // The fence doesn't have to be counted.
        DB_TableBase_rsc::I()->Execute({"delete from DB_Inventory_Check_Record where equip_seq = 8"});
        DB_TableBase_ast::I()->Execute({"delete from DB_Consumable_Inventory_Record where prod_id = 8"});
        DB_TableBase_ast::I()->Execute(
            {QString("update DB_Asset set m%1 = 0 where id = 8").arg(DateTime::now().month())});
        Node *root = nullptr;
        // Resets the page before its root is destroyed. At the first call there is no root yet.
        const auto renew = [&] { // opens the page again, as after a save
            PageBase::Reset();
            if (root)
                root->destroyNow();
            root = Templates::load("_tessaroui/PageRoot");
            root->setParentNode(Stage::root());
            RegionTable::Open(region, root);
            pass(0.5);
        };
        const auto jump = [&](int thing) {
            // The filters must be cleared before the jump sets its target, as clearing them
            // afterwards would remove it again.
            RegionTable::ClearFilters({region});
            RegionTable::Entries[region].Aim(0, thing);
            renew();
        };
        jump(4);
        QVERIFY(seen("lift") && !seen("pump"));
        renew();
        QVERIFY(seen("lift") && !seen("pump")); // the lift hasn't been counted yet
        count(4);
        renew();
        // Saving the lift's count ends the jump. The page then lists what is still open in the
        // current month, and no filter is marked as active.
        QVERIFY(!seen("lift") && seen("door 4") && seen("pump"));
        QVERIFY(!filter->RedDot());

        jump(8);
        // The fence has no count to open, so the jump doesn't narrow the list and the page shows
        // all open items.
        QVERIFY(seen("door 4") && seen("pump"));
        QVERIFY(!filter->RedDot());

        count(5);
        jump(5); // lists counted items, as the pump was counted
        QVERIFY(seen("pump") && !seen("gate"));
        tapText("待盤點");
        pass(0.5);
        // Changing the tab ends the jump as well: the pump was counted and disappears, and the
        // gate is still open.
        QVERIFY(!seen("pump") && seen("gate"));

        jump(7);
        // Replaces the text that the jump has set. From now on it belongs to the user, so saving a
        // count must not remove it.
        filter->Filter_Keyword = "gate"; // as if the user had entered this text
        count(7);
        renew();
        QVERIFY(seen("gate") && !seen("pump")); // the tab with counted items is open
        QCOMPARE(filter->Filter_Keyword, "gate");

        filter->Search(numberOfTheDoor);
        renew();
        // The search finds the door by its number, although its name contains a different one.
        QVERIFY(seen("door 4") && !seen("fence") && !seen("gate"));
        filter->Clear();
        PageBase::Reset();
        Stage::close();
    }

    void aClearedPageIsSortedAsAtFirst()
    {
        Community community;
        registerShellTypes();
        enterStock();
        Clock::stepByHand(true);
        Stage::open();
        storeThings({{4, "lift"}, {5, "pump"}});
        // An earlier test may have left another order or filter in the static state of the page.
        PageStocktaking::ClearFilter();
        const auto show = [] {
            Node *root = Templates::load("_tessaroui/PageRoot");
            root->setParentNode(Stage::root());
            RegionTable::Open(RegionEnum_all::盤點, root);
            pass(0.5);
            return root;
        };
        // Compares the heights of the two names in the scene and returns the one with the smaller
        // y as the first in the list.
        const auto first = [] {
            const auto place = [](const char *name) { return seen(name)->mapToScene({0, 0}).y(); };
            return place("lift") < place("pump") ? "lift" : "pump";
        };
        Node *root = show();
        QVERIFY(seen("lift") && seen("pump"));
        QCOMPARE(first(), "lift");
        tapText("設備名稱"); // reverses the order of the list
        pass(0.5);
        QCOMPARE(first(), "pump");
        // The page must be removed before the filter is cleared, so that the new page starts with
        // the cleared state.
        PageBase::Reset();
        root->destroyNow();
        PageStocktaking::ClearFilter();
        show();
        QCOMPARE(first(), "lift");
        PageBase::Reset();
        Stage::close();
    }

    void decemberCanBeCountedInJanuary()
    {
        Community community;
        registerShellTypes();
        enterStock();
        Clock::stepByHand(true);
        Stage::open();
        // Comes before storeThings, which reads the clock to choose the month of the facility.
        DeviceClock::set(DateTime(2031, 1, 4, 9));
        storeThings({{4, "lift"}});
        Node *root = Templates::load("_tessaroui/PageRoot");
        root->setParentNode(Stage::root());
        RegionTable::Open(RegionEnum_all::財產盤點, root);
        pass(0.5);
        tapText("執行月份 2031/1");
        pass(0.5);
        // Goes back one year, from 2031 to 2030, before December is tapped. Without this step,
        // December 2031 would be selected.
        tap(Stage::root()->componentBelow<UIMonthPicker>()->node()->findChild<Node *>("Left"));
        tapText("12月");
        pass(0.5);
        QVERIFY(seen("執行月份 2030/12"));
        tapText("lift");
        pass(0.5);
        tap(PageBase::Target().Row0->node()->componentBelow<TickBox>()->node());
        pass(0.5);
        tapText("送出");
        pass(0.5);
        // The form suggests today's date. Tapping it opens the calendar, where 2 selects January
        // 2, 2031.
        tapText("2031-01-04");
        pass(0.5);
        tapText("2");
        pass(0.5);
        tapText("確認");
        const auto count = waiting<DB_Asset_Inventory_Record>();
        QVERIFY(count);
        QCOMPARE(count->inv_date, DateTime(2031, 1, 2));
        // The date of the count is in January, but the count belongs to December, the month
        // selected on the page.
        QCOMPARE(QString("%1/%2").arg(count->year).arg(count->month), "2030/12");
        TaskHost::StopAllTasks();
        DeviceClock::reset();
        // December would otherwise stay selected for the tests that follow.
        PageAssetStocktaking::ClearFilter();
        PageBase::Reset();
        Stage::close();
    }

    void oneEmptyPlaceForPhotos()
    {
        Community community;
        registerCaptureTypes();
        Clock::stepByHand(true);
        Stage::open();
        const auto photos = std::make_shared<FormPhotos>();
        auto *strip = CountPhotos::Load(photos);
        strip->node()->setParentNode(Stage::root());
        // A place is a position in the strip, while the index identifies a photo. They differ once
        // a photo was removed, so the cell is asked for its index. An empty jpeg removes the
        // photo.
        const auto change = [&](int place, const QByteArray &jpeg) {
            const UIPhotoCell *cell = strip->Cells().at(place);
            cell->OnChanged({cell->Index(), jpeg, true, photos->Photos().value(cell->Index()).Note});
            Clock::step();
        };
        change(0, "first");
        change(1, "second");
        // Two photos and the empty place. Filling the empty place adds the next one.
        QCOMPARE(strip->ChildCount(), 3);
        change(0, {});
        QCOMPARE(strip->ChildCount(), 2);
        // The indexes aren't renumbered: the second photo keeps 1, and the empty place keeps 2.
        QCOMPARE(photos->Photos().keys(), QList<int>({1, 2}));
        QVERIFY(QFile::exists(photos->Names().first()));
        Stage::close();
    }

    void tagsOfAGroup_data()
    {
        QTest::addColumn<QList<int>>("states");
        QTest::addColumn<QString>("tags");
        // While everything is open, there are no tags for results.
        QTest::newRow("pending") << QList<int>{0, 0} << "待盤點:2";
        // A tag has a number only if its state occurs. 異常 is listed without one, because no item
        // has state 2.
        QTest::newRow("counted") << QList<int>{1, 1, 3} << "異常 正常:2 已修繕或處分:1";
        QTest::newRow("both") << QList<int>{0, 2} << "待盤點:1 異常:1 正常 已修繕或處分";
        QTest::newRow("nothing") << QList<int>{} << "";
    }
    void tagsOfAGroup()
    {
        QFETCH(QList<int>, states);
        CountStates group;
        for (const int state : states)
            group.add(CountState(state));
        QStringList tags;
        // The list sets the order of the results. The tag for open items isn't part of it and
        // comes first if there are any.
        for (const auto &[text, color] :
             group.TagsOfGroup({CountState::Abnormal, CountState::Normal, CountState::Settled}))
            tags << text;
        QTEST(tags.join(' '), "tags");
    }
};

// Also includes the moc output for the class above, without which its slots couldn't be found and
// run.
QTEST_MAIN(tst_Counts)
#include "tst_Counts.moc"
