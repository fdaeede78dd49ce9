/*
 * Plays one device against a simulated server that colleagues and the office change at the same
 * time. A test lets the device download the rows, saves work on it without sending, changes the
 * rows at the server and then synchronises. The helpers all, atServer, add, change and remove work
 * on the server's rows, while the database from enter is the device's. At the end, the tests
 * compare the server's rows with the expected outcome, often also the messages in m_told, and in
 * most cases check that device and server hold the same data. The order of saving, changing and
 * synchronising decides which conflict arises, so moving one of these steps makes it a different
 * test.
 */
#include "SharedRows.h"
#include "platform/tree/Stage.h"
#include "stock/consumables/ConsumableCount.h"
#include "stock/counting/AssetCount.h"
#include "stock/counting/FacilityCount.h"
#include "storage/SignInListener.h"
#include "storage/records/Booking.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Asset_Inventory_Record.h"
#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Consumable_Inventory_Batch.h"
#include "storage/records/DB_Consumable_Inventory_Record.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Facility_Scrap.h"
#include "storage/records/DB_Inventory_Check_Record.h"

using Log = Booking::Log;

// Others take from the same stock and dispose of the same facilities while this device has unsent work.
class tst_StockColleagues : public QObject, SharedRows {
    Q_OBJECT

    using Count = DB_Inventory_Check_Record;
    using State = Count::equip_check_Enum;

private slots:
    void initTestCase()
    {
        registerPlatformTypes();
        listenToSignIn();
    }
    void cleanupTestCase() { Stage::close(); }
    void init() { begin(); }
    void cleanup() { end(); }

    void aDisposal_data()
    {
        // Empty, a keyword that aDisposal handles, or a number that is written to the count's
        // equip_check. In these tests, 0 is a count still to be done, 1 normal, 3 abnormal, 4 sent
        // for repair and 9 disposed of.
        QTest::addColumn<QString>("meanwhile");
        // The number of scrap rows the facility has at the end, no matter who added them. For "9"
        // and "another", the one row is the colleague's, so the device must not add a second.
        QTest::addColumn<int>("disposals");
        QTest::newRow("nobody else") << "" << 1;
        QTest::newRow("a remark") << "remark" << 1;
        QTest::newRow("a lost answer") << "drop" << 1;
        QTest::newRow("sent for repair") << "4" << 0;
        QTest::newRow("disposed of") << "9" << 1;
        QTest::newRow("disposed of by another count") << "another" << 1;
        QTest::newRow("a deleted count") << "deleted" << 0;
        QTest::newRow("a missing count") << "missing" << 0;
    }
    void aDisposal()
    {
        QFETCH(QString, meanwhile);
        QFETCH(int, disposals);
        const auto database = enter(OAuthController::RSC);
        const Count count = abnormalCount();
        const int facility = count.equip_seq;
        TestDevice::synchronise(database);
        // The disposal is saved before the server's rows change, so it waits on the device while
        // the conflict arises.
        FacilityCount::SaveDisposal(database->Find<Count>("seq", count.seq));
        if (meanwhile == "drop") {
            // One upload is spared, so the answer to the second one is lost. The server has
            // carried out that upload, and the next synchronisation must not dispose of the
            // facility twice.
            m_company->misbehave({.path = "equipments/api-upload", .spares = 1, .drop = true});
            TestDevice::synchronise(database);
            m_company->behave();
        } else if (meanwhile == "missing") {
            remove<Count>(count.seq);
        } else if (meanwhile == "another") {
            Count theirs = count;
            // Without the copied number, this goes in as a further count of the same facility, and
            // the first one stays abnormal.
            theirs.seq = 0;
            theirs.equip_check = "9";
            add(theirs);
        } else if (!meanwhile.isEmpty()) {
            change<Count>(count.seq, [&](Count &row) {
                if (meanwhile == "remark")
                    row.remark = "by a colleague";
                else if (meanwhile == "deleted")
                    row.is_del = "1";
                else
                    row.equip_check = meanwhile;
            });
        }
        // A colleague's disposal consists of the count's state and a scrap row, so both cases need
        // the row as well.
        if (meanwhile == "9" || meanwhile == "another") {
            DB_Facility_Scrap theirs;
            theirs.comid = 27;
            theirs.eq_seq = facility;
            add(theirs);
        }
        QCOMPARE(TestDevice::synchronise(database), done);
        auto scraps = all<DB_Facility_Scrap>();
        scraps.removeIf([=](const DB_Facility_Scrap &scrap) { return scrap.eq_seq != facility; });
        QCOMPARE(scraps.size(), disposals);
        // True if the device's own disposal takes effect. With "9", disposals is 1 but this is
        // false, as the scrap row is the colleague's.
        const bool counts = disposals && meanwhile != "9" && meanwhile != "another";
        // The first four texts come from the facility as abnormalCount sets it up. The last one
        // joins the count's odd and remark.
        if (counts)
            QCOMPARE((QStringList{scraps[0].eq_name, scraps[0].eq_class, scraps[0].eq_system,
                                  scraps[0].eq_spec, scraps[0].t_method}),
                     QStringList({"排風機", "空調", "通風", "5 kW", "破損, 漏水"}));
        QCOMPARE(atServer<DB_Facility>(facility)->t_method, counts ? "破損, 漏水" : "");
        // A missing or deleted count has no state to check. Otherwise it becomes 9 if the disposal
        // takes effect, stays 3 if the colleague used another count, and keeps the colleague's 4
        // or 9 in the remaining cases.
        if (const auto now = atServer<Count>(count.seq); now && now->is_del != "1")
            QCOMPARE(now->equip_check, counts ? "9" : meanwhile == "another" ? "3" : meanwhile);
        // The bool serves as a number: one message if the disposal is dropped, none if it takes
        // effect.
        QCOMPARE(m_told.size(), !counts);
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

    // The page still shows both counts as abnormal. Since then, the office has deleted one of the facilities,
    // and changed the count of the other one to normal.
    void aDisposalFromAnOutdatedPage()
    {
        const auto database = enter(OAuthController::RSC);
        const Count deleted = abnormalCount(), normal = abnormalCount();
        TestDevice::synchronise(database);
        // These rows are read before the office's changes and used after the next download, so
        // they still say abnormal, like a page that wasn't refreshed.
        const QList shown{database->Find<Count>("seq", deleted.seq),
                          database->Find<Count>("seq", normal.seq)};
        // Only the facility goes. Its count remains at the server and must keep its 3, since there
        // is nothing left to dispose of.
        remove<DB_Facility>(deleted.equip_seq);
        change<Count>(normal.seq, [](Count &row) { row.Set_equip_check_box(State::盤點正常); });
        TestDevice::synchronise(database);
        for (const auto &count : shown)
            FacilityCount::SaveDisposal(count);
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(atServer<Count>(deleted.seq)->equip_check, "3");
        QCOMPARE(atServer<Count>(normal.seq)->equip_check, "1");
        // One message for each of the two disposals that are refused.
        QCOMPARE(m_told.size(), 2);
    }

    // A facility is counted and disposed of before the count's row is downloaded. The count is kept even if
    // the disposal is no longer valid.
    void aDisposalOfWhatWasJustCounted_data()
    {
        QTest::addColumn<bool>("isFirst"); // no colleague has changed the facility's count
        QTest::addColumn<bool>("again");   // the user adds a second count
        QTest::addColumn<bool>("isSent");  // the server has accepted the count
        QTest::newRow("alone") << true << false << false;
        QTest::newRow("a colleague counted it too") << false << false << false;
        QTest::newRow("once more") << true << true << false;
        QTest::newRow("once more, already sent") << true << true << true;
        QTest::newRow("once more, a colleague disposed of it") << false << true << false;
    }
    void aDisposalOfWhatWasJustCounted()
    {
        QFETCH(bool, isFirst);
        QFETCH(bool, again);
        QFETCH(bool, isSent);
        const auto database = enter(OAuthController::RSC);
        const Count open = abnormalCount();
        // Without a second count, the row is put back to uncounted, and the user's count fills it
        // in. With one, the abnormal count stays, and Again() provides the further count.
        if (!again)
            change<Count>(open.seq, [](Count &row) {
                row.equip_check = "0";
                row.odd = row.remark = "";
            });
        TestDevice::synchronise(database);
        const auto known = database->Find<Count>("seq", open.seq);
        FacilityCount::Save({again ? known->Again() : known},
                            {.IsNormal = false, .Cause = 3, .Remark = "rusty"}, {});
        if (isSent) {
            // The upload gets through but the download fails. The server thus has the count, while
            // the device still lists it among its new items, where the disposal below finds it.
            m_company->misbehave({.path = "api-download", .status = 500});
            TestDevice::synchronise(database);
            m_company->behave();
        }
        FacilityCount::SaveDisposal(database->GetNewDataItems<Count>()[0]);
        // The colleague changes the first row after the user has saved both count and disposal.
        // They either dispose of the facility themselves or count it as abnormal without a remark.
        if (!isFirst)
            change<Count>(open.seq, [&](Count &row) {
                row.equip_check = again ? "9" : "3";
                row.e_user = "陳志豪";
            });
        QCOMPARE(TestDevice::synchronise(database), done);
        QStringList counts;
        for (const Count &row : all<Count>()) {
            if (row.equip_seq == open.equip_seq)
                counts << row.equip_check + row.remark;
        }
        // State and remark of the facility's counts, in the server's order. Alone, the open row
        // itself becomes 9rusty. Once more, the old 3漏水 stays and the new row is disposed of. If a
        // colleague was first, their row stays as they left it, and the user's count is added as
        // 3rusty, without the disposal.
        QCOMPARE(counts, isFirst && !again ? QStringList("9rusty")
                         : isFirst         ? QStringList({"3漏水", "9rusty"})
                         : again           ? QStringList({"9漏水", "3rusty"})
                                           : QStringList({"3", "3rusty"}));
        // The colleague's change above adds no scrap row, so a row can come only from the user's
        // disposal: 1 if it is valid, 0 if not.
        QCOMPARE(std::ranges::count(all<DB_Facility_Scrap>(), open.equip_seq, &DB_Facility_Scrap::eq_seq),
                 isFirst);
        QCOMPARE(m_told.size(), !isFirst);
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

    // The office deletes a count while the form for it is open, and restores it later.
    void aCountThatIsRestored_data()
    {
        QTest::addColumn<bool>("isCounted"); // by a colleague, after it was restored
        QTest::newRow("still open") << false;
        QTest::newRow("counted by a colleague") << true;
    }
    void aCountThatIsRestored()
    {
        QFETCH(bool, isCounted);
        const auto database = enter(OAuthController::RSC);
        const Count open = abnormalCount();
        // Acts for the office and lets the device download the result at once, so each call is one
        // step that the device has seen.
        const auto set = [&](const QString &equip_check, const QString &is_del) {
            change<Count>(open.seq, [&](Count &row) {
                row.equip_check = equip_check;
                row.odd = row.remark = "";
                row.is_del = is_del;
            });
            TestDevice::synchronise(database);
        };
        set("0", "0");
        // Read between the two calls: the form opens while the count still exists, and the device
        // learns of the deletion before the user saves.
        const auto shown = database->Find<Count>("seq", open.seq);
        set("0", "1");
        FacilityCount::Save({shown}, {.IsNormal = false, .Cause = 3, .Remark = "rusty"}, {});
        // The synchronisation counts as done although the user's count is held back. The message
        // is the sign that it wasn't sent.
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(m_told.size(), 1); // the count waits on the device
        set(isCounted ? "1" : "0", "0");
        QStringList found;
        for (const Count &row : all<Count>()) {
            if (row.equip_seq == open.equip_seq && row.is_del != "1")
                found << row.equip_check + row.remark;
        }
        // The waiting count goes out once the row is back. It fills in the row if that is still
        // open. If a colleague has already counted it as normal, their 1 stays and the user's
        // count becomes a second row.
        QCOMPARE(found, isCounted ? QStringList({"1", "3rusty"}) : QStringList("3rusty"));
    }

    // Two people count the same asset. The second one hasn't synchronised since, so on their device it
    // already has the state that their count results in.
    void twoCountsOfAnAsset_data()
    {
        QTest::addColumn<QString>("before"); // DB_Asset::property_status
        QTest::addColumn<QStringList>("counts");
        QTest::addColumn<QString>("after");
        // The later count wins although it changes nothing on its own device: the first count
        // makes 11 of 9, and the second has to bring 9 back.
        QTest::newRow("lost, then found") << "9" << QStringList({"遺失", "正常"}) << "9";
        QTest::newRow("found, then lost") << "11" << QStringList({"正常", "遺失"}) << "11";
        // Here the later count does not replace the state: lost leads to 11, and the count as
        // broken leaves it there.
        QTest::newRow("lost, then broken") << "9" << QStringList({"遺失", "毀損"}) << "11";
    }
    void twoCountsOfAnAsset()
    {
        QFETCH(QString, before);
        QFETCH(QStringList, counts);
        const int id = all<DB_Asset>()[0].id;
        change<DB_Asset>(id, [&](DB_Asset &asset) {
            asset.user = "陳志豪";
            asset.property_status = before;
        });
        const qsizetype known = all<DB_Asset_Inventory_Record>().size();
        const QTemporaryDir other;
        const QStringList devices{SettingFile::LocalDataPath, other.path()};
        // Switches between two devices in one process. Each has its own data folder, and the open
        // one is closed before the path changes.
        const auto use = [&](int device) {
            TestDevice::close();
            SettingFile::LocalDataPath = devices[device];
            return DB_TableBase_ast::I();
        };
        // Both devices sign in before either of them counts, so both know the state from "before".
        for (const int device : {0, 1}) {
            use(device);
            enter(OAuthController::AST);
        }
        // The first device counts and sends, then the second one counts on its old data. Saving
        // and sending in the same pass creates this order.
        for (const int device : {0, 1}) {
            const auto database = use(device);
            // The text for a normal count has no code among the reasons, so cause is empty and the
            // count is saved as normal.
            const auto cause = codeFrom<DB_Asset_Inventory_Record::enum_inv_reason>(counts[device]);
            AssetCount::Save({db_inter::Find_Asset_ByID(id)}, DateTime(2026, 12, 1),
                             {.IsNormal = !cause, .Cause = cause ? int(*cause) : 0});
            QCOMPARE(TestDevice::synchronise(database), done);
        }
        // The first device hasn't seen the second count yet. Without this further round, its data
        // would still differ from the server's.
        for (const int device : {0, 1}) {
            const auto database = use(device);
            QCOMPARE(TestDevice::synchronise(database), done);
            QTEST(atServer<DB_Asset>(id)->property_status, "after");
            QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
        }
        // Whatever the state ends up as, both counts stay on record.
        QCOMPARE(all<DB_Asset_Inventory_Record>().size(), known + 2);
    }

    // The office has set another state since the last synchronisation of the person who counts the asset.
    void aCountAfterTheOffice_data()
    {
        QTest::addColumn<QString>("shown"); // DB_Asset::property_status on the device
        QTest::addColumn<bool>("isNormal"); // otherwise the asset is lost
        QTest::addColumn<QString>("office");
        QTest::addColumn<QString>("after");
        // The device already shows the state that the count results in, so the count merely
        // confirms it and the office's newer state stays.
        QTest::newRow("still in use, but disposed of") << "9" << true << "5"
                                                       << "5";
        QTest::newRow("still lost, but sent for repair") << "11" << false << "8"
                                                         << "8";
        // The count turns 8 into 9 on the device. That is a real change by the user, so it
        // replaces the office's 5.
        QTest::newRow("back from repair, but disposed of") << "8" << true << "5"
                                                           << "9"; // as with any other edit
    }
    void aCountAfterTheOffice()
    {
        QFETCH(QString, shown);
        QFETCH(bool, isNormal);
        QFETCH(QString, office);
        const auto database = enter(OAuthController::AST);
        const int id = all<DB_Asset>()[0].id;
        change<DB_Asset>(id, [&](DB_Asset &asset) {
            asset.user = "陳志豪";
            asset.property_status = shown;
        });
        TestDevice::synchronise(database);
        // The count is saved before the office's change, and neither side knows of the other until
        // the synchronisation below.
        AssetCount::Save({db_inter::Find_Asset_ByID(id)}, DateTime(2026, 12, 1), {.IsNormal = isNormal});
        change<DB_Asset>(id, [&](DB_Asset &asset) { asset.property_status = office; });
        QCOMPARE(TestDevice::synchronise(database), done);
        QTEST(atServer<DB_Asset>(id)->property_status, "after");
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

    // The count can't be sent at first, but the changes by others are downloaded. Then a colleague counts the
    // asset as lost.
    void anAssetThatIsFoundOnABadLine()
    {
        const auto database = enter(OAuthController::AST);
        const int id = all<DB_Asset>()[0].id;
        change<DB_Asset>(id, [](DB_Asset &asset) {
            asset.user = "陳志豪";
            asset.property_status = "9";
        });
        TestDevice::synchronise(database);
        // The default values make this a normal count. The asset already has state 9 on the
        // device, so the count leaves the number as it is.
        AssetCount::Save({db_inter::Find_Asset_ByID(id)}, DateTime(2026, 12, 1), {});
        change<DB_Asset>(id, [](DB_Asset &asset) { asset.remark = "在地下室"; });
        // The request is lost before the server handles it, so the count stays on the device. The
        // download still brings the new remark, and the asset's row on the device is replaced
        // while the count waits.
        m_company->misbehave({.path = "sync/api-upload", .early = true, .drop = true});
        TestDevice::synchronise(database);
        m_company->behave();
        change<DB_Asset>(id, [](DB_Asset &asset) { asset.property_status = "11"; });
        QCOMPARE(TestDevice::synchronise(database), done);
        // The count as found replaces the colleague's 11, unlike the office's 5 in
        // aCountAfterTheOffice, which stays. The downloaded remark must survive the upload.
        QCOMPARE(atServer<DB_Asset>(id)->property_status + atServer<DB_Asset>(id)->remark, "9在地下室");
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

    // Two people count the last consumables of a batch before they see each other's counts, so neither of
    // them closes the batch.
    void twoPeopleFinishABatch()
    {
        using Batch = DB_Consumable_Inventory_Batch;
        using PiecesCount = DB_Consumable_Inventory_Record;
        const auto database = enter(OAuthController::AST);
        const Batch batch = all<Batch>().last();
        QList<PiecesCount> counts = all<PiecesCount>();
        counts.removeIf([&](const PiecesCount &count) { return count.check_no != batch.check_no; });
        const auto setState = [&](qsizetype i, const QString &state) {
            change<PiecesCount>(counts[i].id, [&](PiecesCount &count) { count.inv_status = state; });
        };
        // Exactly the first two counts are open: one for this device, one for the colleague. The
        // batch therefore needs at least two counts.
        for (qsizetype i = 0; i < counts.size(); ++i)
            setState(i, i < 2 ? "未盤點" : "正常");
        TestDevice::synchronise(database);
        // The device still sees the second count as open when it saves the first one, so it has no
        // reason to close the batch.
        ConsumableCount::Save(db_inter::Find_Consumable_ByID(counts[0].prod_id),
                              database->Find<PiecesCount>("id", counts[0].id), {});
        setState(1, "正常");
        QCOMPARE(TestDevice::synchronise(database), done);
        QVERIFY(!atServer<Batch>(batch.id)->hasEnded());
        // By now the device has downloaded the colleague's count and finds none open. The end of
        // the batch is a change of its own and needs another synchronisation to reach the server.
        ConsumableCount::CloseCounted();
        QCOMPARE(TestDevice::synchronise(database), done);
        QVERIFY(atServer<Batch>(batch.id)->hasEnded());
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

    // The office deletes a row while the form to count it is open, and a synchronisation downloads that.
    void aCountOfWhatWasDeleted_data()
    {
        QTest::addColumn<QString>("deleted");
        QTest::newRow("the asset") << "asset";
        QTest::newRow("the consumable") << "consumable";
        QTest::newRow("the count of the consumable") << "count";
    }
    void aCountOfWhatWasDeleted()
    {
        using PiecesCount = DB_Consumable_Inventory_Record;
        QFETCH(QString, deleted);
        const auto database = enter(OAuthController::AST);
        // These rows stand for the open form: they are read before the deletion and keep their
        // values after it.
        const auto asset = database->GetItems<DB_Asset>()[0];
        const auto count = database->Find<PiecesCount>("inv_status", "未盤點");
        const auto consumable = db_inter::Find_Consumable_ByID(count->prod_id);
        const qsizetype counts = all<DB_Asset_Inventory_Record>().size();
        if (deleted == "asset")
            remove<DB_Asset>(asset->id);
        else if (deleted == "consumable")
            remove<DB_Consumable>(consumable->id);
        else
            remove<PiecesCount>(count->id);
        TestDevice::synchronise(database);
        if (deleted == "asset")
            AssetCount::Save({asset}, DateTime(2026, 12, 1), {.Remark = "在地下室"});
        else
            ConsumableCount::Save(consumable, count, {.Remark = "在地下室", .Pieces = 7});
        QCOMPARE(TestDevice::synchronise(database), done);
        if (deleted == "asset") {
            // The count of a deleted asset is still recorded, with the name from the form's row,
            // and the user needs no message.
            QCOMPARE(all<DB_Asset_Inventory_Record>().size(), counts + 1);
            QCOMPARE(all<DB_Asset_Inventory_Record>().last().product_name, asset->product_name);
            QCOMPARE(m_told, QStringList());
        } else {
            // A count of a consumable can't be kept in this case. The message repeats the name,
            // the pieces and the remark, so the user doesn't lose what they entered.
            QCOMPARE(m_told.size(), 1);
            QVERIFY2(m_told[0].contains(consumable->product_name) && m_told[0].contains("7\n在地下室"),
                     qPrintable(m_told[0]));
        }
    }

    // There are 62 pieces. A colleague takes some of them while this device has unsent changes of the stock.
    void bookingsByBothAddUp_data()
    {
        // The letter is the change_id and the number its pieces: B and E take from the stock, A
        // adds to it, and C sets it to the number counted.
        QTest::addColumn<QStringList>("changes"); // changes by the user: kind and number of pieces
        // The number of the upload whose response is lost, from 1; 0 for none. If it is -1, the first upload
        // doesn't reach the server.
        QTest::addColumn<int>("lost");
        QTest::addColumn<int>("taken"); // pieces that the colleague takes
        QTest::addColumn<int>("pieces");
        QTest::addColumn<QStringList>("log"); // the user's changes: stock before, change, stock after
        QTest::newRow("one change") << QStringList("B2") << 0 << 5 << 55 << QStringList("57 2 55");
        // The colleague's 5 come first: 62 becomes 57, then 55, 65 and 62. The log must follow
        // this chain, not the numbers the device showed when the user booked.
        QTest::newRow("several") << QStringList({"B2", "A10", "E3"}) << 0 << 5 << 62
                                 << QStringList({"57 2 55", "55 10 65", "65 3 62"});
        // A count is absolute, so the stock is 50 after it, whatever was there before. Its change
        // is logged as new minus old, here -5, while taking 2 pieces is logged as a positive 2.
        QTest::newRow("a count") << QStringList({"B2", "C50", "B1"}) << 0 << 5 << 49
                                 << QStringList({"57 2 55", "55 -5 50", "50 1 49"});
        QTest::newRow("a lost answer") << QStringList("B2") << 1 << 0 << 60 << QStringList("62 2 60");
        QTest::newRow("a lost answer, and both go on")
            << QStringList({"B2", "B3"}) << 1 << 5 << 52 << QStringList({"62 2 60", "55 3 52"});
        // Both sides arrive at 57 on their own. Equal numbers must not be mistaken for a booking
        // that has arrived: the user's 5 pieces still have to go off, which leaves 52.
        QTest::newRow("a lost request, and both take as many")
            << QStringList("B5") << -1 << 5 << 52 << QStringList("57 5 52");
        // The stock goes up with the first upload and the log with the second, so 2 hits the
        // answer for the log.
        QTest::newRow("a lost answer for the log")
            << QStringList({"B2", "B3"}) << 2 << 5 << 52 << QStringList({"62 2 60", "55 3 52"});
    }
    void bookingsByBothAddUp()
    {
        QFETCH(QStringList, changes);
        QFETCH(int, lost);
        QFETCH(int, taken);
        const auto database = enter(OAuthController::AST);
        const int id = all<DB_Consumable>()[0].id;
        change<DB_Consumable>(id, [](DB_Consumable &row) {
            row.inventory = 62;
            row.cost = 10;
            row.inventory_value = 620;
        });
        // The office has corrected an old entry of the log, which doesn't lead to this stock.
        change<Log>(all<Log>()[0].log_id, [](Log &row) {
            row.original_amount = row.change_amount = 9;
            row.new_amount = 0;
        });
        TestDevice::synchronise(database);
        // Taken before the user books, so mid(before) later leaves just the rows added by this
        // test.
        const qsizetype before = all<Log>().size();
        // Only the first change is on the device during the failed synchronisation. The others are
        // booked after it, on top of a change whose fate is unknown to the device.
        book(id, changes.takeFirst());
        if (lost) {
            // For example, 2 spares one upload and loses the answer to the next. With -1, none is
            // spared and the request fails before it takes effect.
            m_company->misbehave(
                {.path = "sync/api-upload", .spares = std::abs(lost) - 1, .early = lost < 0, .drop = true});
            TestDevice::synchronise(database);
            m_company->behave();
        }
        for (const QString &each : std::as_const(changes))
            book(id, each);
        // The colleague takes from the server's stock after the user's last booking but before it
        // is sent, so the device has to rebase its numbers.
        if (taken)
            takeAsColleague(id, taken);
        QCOMPARE(TestDevice::synchronise(database), done);
        QStringList log;
        for (const Log &row : all<Log>().mid(before)) {
            if (row.uby != "陳志豪")
                log << QStringLiteral("%1 %2 %3")
                           .arg(row.original_amount)
                           .arg(row.change_amount)
                           .arg(row.new_amount);
        }
        QTEST(log, "log");
        const auto now = atServer<DB_Consumable>(id);
        QTEST(now->inventory, "pieces");
        // The value has to follow the final stock: 55 pieces at a cost of 10 make 550.
        QCOMPARE(now->inventory_value, now->cost * now->inventory);
        // The colleague's remark shows whether the upload left the fields alone that the user
        // didn't change.
        QCOMPARE(now->remark == "on the lower shelf", taken > 0);
        QCOMPARE(m_told, QStringList());
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

    // The stock had the same number before, and the office has corrected an old log entry since then. Only
    // the user's own change is booked.
    void earlierEqualStockDoesntConfuseTheBooking()
    {
        const auto database = enter(OAuthController::AST);
        const int id = all<DB_Consumable>()[0].id;
        change<DB_Consumable>(id, [](DB_Consumable &row) { row.inventory = 20; });
        const auto setTime = [this](int hour) {
            // The server is held until the end of the lambda, so it doesn't work with the tables
            // while the clock is set.
            const auto pause = m_company->pause();
            m_company->tables().fixClock(TestDevice::freeDay.addSeconds(hour * 3600));
        };
        setTime(8);
        // The stock goes from 20 to 15 here, then to 8, and back to 20 with the delivery. The
        // first entry thus starts from the same number as the stock that the user sees later.
        const int corrected = takeAsColleague(id, 5).log_id;
        setTime(9);
        takeAsColleague(id, 7);
        setTime(10);
        takeAsColleague(id, -12);
        setTime(11);
        change<Log>(corrected, [](Log &row) { row.remark = "頂樓用"; });
        setTime(12);
        TestDevice::synchronise(database);
        book(id, "B2");
        // The second run must find nothing left to book. Taking the 2 pieces again would leave 16.
        for (int run = 0; run < 2; ++run)
            QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(atServer<DB_Consumable>(id)->inventory, 18);
        QCOMPARE(atServer<Log>(corrected)->original_amount, 20);
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

    // The user's count confirms the stock. A colleague takes some pieces before the count is first sent,
    // which fails, and again before the next attempt.
    void aColleagueTakesTwiceBeforeACountIsSent()
    {
        const auto database = enter(OAuthController::AST);
        const int id = all<DB_Consumable>()[0].id;
        change<DB_Consumable>(id, [](DB_Consumable &row) { row.inventory = 62; });
        TestDevice::synchronise(database);
        book(id, "C62");
        // The server refuses the upload before it takes effect, so the count is still unsent when
        // the colleague takes pieces again.
        m_company->misbehave({.path = "sync/api-upload", .early = true, .status = 500});
        for (int run = 0; run < 2; ++run) {
            takeAsColleague(id, 3);
            TestDevice::synchronise(database);
            // Ends the failure after the first run, so the second upload succeeds.
            m_company->behave();
        }
        // The stock goes from 62 to 59 and 56, and the count sets it back to 62. Its log entry
        // must start from 56, the stock at the time it is accepted, not from 59 or 62.
        QCOMPARE(atServer<DB_Consumable>(id)->inventory, 62);
        QCOMPARE(all<Log>().last().original_amount, 56);
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

    // The response to a booking is lost. Before, the stock had the same number as afterwards.
    void aLostResponse()
    {
        const auto database = enter(OAuthController::AST);
        const int id = all<DB_Consumable>()[0].id;
        const auto setTime = [this](int hour) {
            const auto pause = m_company->pause();
            m_company->tables().fixClock(TestDevice::freeDay.addSeconds(hour * 3600));
        };
        setTime(8);
        change<DB_Consumable>(id, [](DB_Consumable &row) { row.inventory = 53; });
        // Leaves a log entry from 53 to 51. The user's booking below also ends at 51, so that
        // number alone doesn't tell which of the two led there.
        takeAsColleague(id, 2);
        setTime(9);
        // Sets the stock without a log entry, so the log doesn't explain how 51 became 52.
        change<DB_Consumable>(id, [](DB_Consumable &row) { row.inventory = 52; });
        TestDevice::synchronise(database);
        setTime(10);
        book(id, "B1");
        m_company->misbehave({.path = "sync/api-upload", .drop = true});
        TestDevice::synchronise(database);
        m_company->behave();
        QCOMPARE(TestDevice::synchronise(database), done);
        // The lost answer belongs to a booking that did arrive: 52 - 1 = 51. Booking it again
        // would give 50.
        QCOMPARE(atServer<DB_Consumable>(id)->inventory, 51);
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

    // The colleague's app has read the stock before our change arrives, and sends its own change afterwards.
    // The log contains both changes, and nobody books them again.
    void stockAtTheSameMoment()
    {
        const auto database = enter(OAuthController::AST);
        const int id = all<DB_Consumable>()[0].id;
        change<DB_Consumable>(id, [](DB_Consumable &row) { row.inventory = 62; });
        TestDevice::synchronise(database);
        book(id, "B2");
        const qsizetype before = all<Log>().size();
        // The counter stays 0 until the first upload, which makes it 1. The request after that
        // finds 1 and triggers the colleague. From then on it grows with every request, so this
        // happens once.
        m_company->beforeAnswers([&, uploads = 0](const SeenRequest &request) mutable {
            if (uploads == 1) {
                // Puts back the stock that the colleague's app had read. Their booking then starts
                // from 62, not from the 60 that the user's upload left.
                change<DB_Consumable>(id, [](DB_Consumable &row) { row.inventory = 62; });
                takeAsColleague(id, 5);
            }
            uploads += uploads > 0 || request.path.endsWith("api-upload");
        });
        QCOMPARE(TestDevice::synchronise(database), done);
        // The callback refers to local variables of this test, so it has to go before they do.
        m_company->beforeAnswers({});
        // The colleague's number stands: 62 - 5 = 57. If the device booked its 2 pieces again, it
        // would be 55.
        QCOMPARE(atServer<DB_Consumable>(id)->inventory, 57);
        QCOMPARE(all<Log>().size(), before + 2);
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

private:
    // Books a change such as "B2" on the device, starting from the stock that the device knows at
    // this moment. Nothing is sent until the next synchronisation.
    static void book(int consumable, const QString &change)
    {
        const auto now = db_inter::Find_Consumable_ByID(consumable);
        Log log;
        log.change_id = change.left(1);
        (change[0] == 'C' ? log.new_amount : log.change_amount) = change.mid(1).toInt();
        // Only a delivery has a total. "A10" at a cost of 10 gives 100.
        log.total = change[0] == 'A' ? log.change_amount * now->cost : 0;
        Booking::save(log, *now);
    }

    // Changes stock and log directly at the server, as if another device had sent both. The
    // returned row has the log_id, with which a test can change the entry later.
    Log takeAsColleague(int consumable, int pieces) // a negative number is a delivery
    {
        Log log;
        log.prod_id = consumable;
        log.comid = 27;
        log.uby = "陳志豪";
        // Read from the server, not from the device, so repeated calls continue from each other:
        // 62, 59, 56.
        log.original_amount = atServer<DB_Consumable>(consumable)->inventory;
        log.change_amount = pieces;
        // With -12 pieces, a stock of 8 becomes 20.
        log.new_amount = log.original_amount - pieces;
        change<DB_Consumable>(consumable, [&](DB_Consumable &row) {
            row.inventory = log.new_amount;
            row.inventory_value = row.cost * row.inventory;
            row.remark = "on the lower shelf";
        });
        return add(log);
    }

    // Adds an abnormal count to a facility without counts.
    Count abnormalCount()
    {
        Count count;
        // The last facility without a count is taken. A second call gets another one, since the
        // first has a count by then. There must be a free facility for each call, or equip_seq
        // keeps its initial value.
        for (const DB_Facility &facility : all<DB_Facility>()) {
            if (std::ranges::count(all<Count>(), facility.seq, &Count::equip_seq) == 0)
                count.equip_seq = facility.seq;
        }
        // Fixed texts that aDisposal expects in the scrap row. The empty t_method lets it see
        // whether a disposal has filled that field.
        change<DB_Facility>(count.equip_seq, [](DB_Facility &facility) {
            facility.name = "排風機";
            facility._class = "空調";
            facility.sysname = "通風";
            facility.spec = "5 kW";
            facility.t_method = "";
        });
        count.comid = 27;
        count.stock_code = all<Count>().last().stock_code;
        count.is_del = "0";
        count.Set_equip_check_box(State::盤點異常);
        count.odd = "破損";
        count.remark = "漏水";
        return add(count);
    }
};

QTEST_MAIN(tst_StockColleagues)
#include "tst_StockColleagues.moc"
