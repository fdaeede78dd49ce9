/*
 * Plays a user's device against a server under the test's control: the user has unsent work,
 * others delete what it belongs to, and the next synchronisation must tell the author exactly once
 * and lose nothing. A typical test enters a module, saves work, changes the server's rows,
 * synchronises, and then checks m_told, the BlockedWork notices and the DB_NewData rows still
 * waiting. The data functions supply the work and the deletion as functions, which hand each other
 * keys through the members m_key, m_report, m_round and m_name. So the work has to run before the
 * deletion. Counter-cases cover hidden tables, restored rows and replaced plans, where work must
 * be sent or kept without a message.
 */
#include "DeviceClock.h"
#include "SharedRows.h"
#include "platform/tree/Stage.h"
#include "storage/SignInListener.h"
#include "storage/database/DB_Notice.h"
#include "storage/outbox/BlockedWork.h"
#include "storage/records/Booking.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Inventory_Check_Record.h"
#include "storage/records/DB_Maintenance_Record.h"
#include "storage/records/DB_Patrol_Check_Equip_Link.h"
#include "storage/records/DB_Patrol_Check_Log.h"
#include "storage/records/DB_Rsc_Equip.h"
#include "storage/records/DB_Rsc_Post_NewPost.h"
#include "storage/records/DB_Rsc_Vendor_Mapping.h"
#include "storage/records/DB_Rsc_Works.h"
#include "storage/records/DB_Rsc_Works_Report.h"
#include "storage/records/JsonColumn.h"
#include "storage/records/PhotoFiles.h"
#include "storage/records/ThingNames.h"
#include "storage/records/WaitingPhotos.h"
#include "storage/views/inter_DB_Asset.h"
#include "storage/views/inter_DB_Facility.h"
#include "storage/views/inter_DB_Rsc_Post.h"

// Others delete things while this device has unsent work on them.
class tst_DeletedThings : public QObject, SharedRows {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        registerPlatformTypes();
        listenToSignIn();
    }
    void cleanupTestCase() { Stage::close(); }
    void init() { begin(); }
    void cleanup() { end(); }

    // The functions stored here run later, inside theAuthorIsTold(), once a module has been
    // entered. They capture this instead of a key, because m_key, m_report and m_round get their
    // values only when the work runs.
    void theAuthorIsTold_data()
    {
        QTest::addColumn<OAuthController::HomeType>("module");
        QTest::addColumn<std::function<void()>>("work");
        QTest::addColumn<std::function<void()>>("deletion");
        // The order matters: the last entry must also be the end of the message, so the recorded
        // text goes last. Line breaks inside an entry are compared too.
        QTest::addColumn<QStringList>("words"); // the message names the thing and what was recorded
        QTest::addColumn<int>("photos");
        // Most kinds of work have no photo and belong to the RSC module, hence the defaults. Work
        // on assets or stock has to name AST, or it would run on the wrong database.
        const auto row = [](const char *name, const std::function<void()> &work,
                            const std::function<void()> &deletion, const QStringList &words, int photos = 0,
                            OAuthController::HomeType module = OAuthController::RSC) {
            QTest::newRow(name) << module << work << deletion << words << photos;
        };
        const auto walk = [this] { saveRound("漏洩"); };
        row("a round", walk, [this] { remove<DB_Patrol_Check_Log>(m_round); }, {"巡檢", "異常\n漏洩"}, 1);
        // The row stays at the server and only gets a deleted_at time. That must count as a
        // deletion just like a row that is gone.
        row(
            "a round, only marked", walk, [this] { markDeleted<DB_Patrol_Check_Log>(m_round); },
            {"巡檢", "漏洩"}, 1);
        // Leaves the record's seq in m_key, because the deletion finds a count by seq and not by
        // an id. The edit is made on a copy of the row.
        const auto count = [this] {
            auto count = *first<DB_Inventory_Check_Record>();
            count.Set_equip_check_box(DB_Inventory_Check_Record::equip_check_Enum::盤點異常);
            count.remark = "少一台";
            db_inter::Save(count);
            m_key = count.seq;
        };
        row("a count", count, [this] { remove<DB_Inventory_Check_Record>(m_key); },
            {"盤點", "異常", "少一台"});
        // The two free texts must follow the result on lines of their own, cause before remark:
        // chkstat "0" is expected to read 異常, then 濾網堵塞, then 下週更換. Pics are emptied so that the
        // expected number of photos is 0.
        const auto maintain = [this] {
            auto record = *first<DB_Maintenance_Record>();
            record.chkstat = "0";
            record.cause = "濾網堵塞";
            record.remark = "下週更換";
            record.pics = "[]";
            db_inter::Save(record);
            m_key = record.seq;
        };
        row("a maintenance record", maintain, [this] { remove<DB_Maintenance_Record>(m_key); },
            {"養護", "異常\n濾網堵塞\n下週更換"});
        // describeLine() sets m_key to the line and m_report to its report, so the three rows
        // below share it and differ only in what is deleted, and how.
        const auto describe = [this] { describeLine(); };
        row("a line", describe, [this] { remove<DB_Rsc_Equip>(m_key); }, {"有異音"}, 1);
        row(
            "a line, only marked", describe,
            [this] { change<DB_Rsc_Equip>(m_key, [](auto &line) { line.is_del = 1; }); }, {"有異音"}, 1);
        // The deletion names the report and not the line. Work on a line must be reported as well
        // when the thing above it disappears.
        row("a line of a report", describe, [this] { remove<DB_Rsc_Post>(m_report); }, {"有異音"}, 1);
        // m_report gets the id of the report that is answered, not of the reply. The reply is new
        // and unknown to the server, so only its report can be deleted by others.
        const auto reply = [this] {
            const auto report = reportWithLine();
            const auto reply = inter_DB_Rsc_Post(report).Add_Reply();
            reply->f_content = "明天到場";
            db_inter::Save(*reply);
            m_report = report->id;
        };
        row("a reply", reply, [this] { remove<DB_Rsc_Post>(m_report); }, {"明天到場"});
        row("a reply, only marked", reply,
            [this] { change<DB_Rsc_Post>(m_report, [](auto &report) { report.is_del = 1; }); }, {"明天到場"});
        // The journal reaches its report in two steps: wid leads to the works, whose rsc_id leads
        // to the report. The deletion takes away the far end of this chain.
        const auto write = [this] {
            const auto works = first<DB_Rsc_Works>();
            DB_Rsc_Works_Report journal;
            journal.wid = works->id;
            journal.date = TestDevice::freeDay;
            journal.log = "更換軸承";
            db_inter::Save(journal);
            m_report = works->rsc_id;
        };
        row("a journal", write, [this] { remove<DB_Rsc_Post>(m_report); }, {"工作日誌", "更換軸承"});
        const auto photograph = [this] {
            const inter_DB_Facility facility(first<DB_Facility>());
            facility.UploadFacilityPic(4, "photo");
            m_key = facility.Facility->seq;
        };
        row("a photo of a facility", photograph, [this] { remove<DB_Facility>(m_key); }, {"照片"}, 1);
        // Assets are found by id, whereas the facility above is found by seq. They are also stored
        // in the AST database, so the row has to pass that module.
        const auto photographAsset = [this] {
            const auto asset = inter_DB_Asset::GetById(first<DB_Asset>()->id);
            asset->UploadFacilityPic(1, "photo");
            m_key = asset->Asset->id;
        };
        row(
            "a photo of an asset", photographAsset, [this] { remove<DB_Asset>(m_key); }, {"照片"}, 1,
            OAuthController::AST);
        // The deletion hits the consumable, not the booked change. The message must turn the kind
        // and the amount into words: B with an amount of 2 is expected as "出貨 2", followed by the
        // remark.
        const auto book = [this] {
            const auto consumable = first<DB_Consumable>();
            Booking::Log change;
            change.Set_e_change_id(Booking::Log::enum_change_id::B);
            change.change_amount = 2;
            change.remark = "換燈管";
            Booking::save(change, *consumable);
            m_key = consumable->id;
        };
        row(
            "a change of the stock", book, [this] { remove<DB_Consumable>(m_key); }, {"出貨 2\n換燈管"}, 0,
            OAuthController::AST);
    }
    // Follows one blocked piece of work through its whole life: it is told once, listed for its
    // author only, kept by close(), and finally removed by discard(), after which device and
    // server agree again.
    void theAuthorIsTold()
    {
        QFETCH(OAuthController::HomeType, module);
        QFETCH(std::function<void()>, work);
        QFETCH(std::function<void()>, deletion);
        QFETCH(QStringList, words);
        QFETCH(int, photos);
        auto database = enter(module);
        work();
        deletion();
        for (int run = 0; run < 2; ++run) { // the second synchronisation causes no second message
            QCOMPARE(TestDevice::synchronise(database), done);
            QCOMPARE(m_told.size(), 1);
        }
        // The whole message is printed on failure, since a missing word alone wouldn't show what
        // was said instead.
        for (const QString &word : words)
            QVERIFY2(m_told[0].contains(word), qPrintable(m_told[0]));
        // An empty pair 「」 would mean that the message quotes a name it couldn't find.
        QVERIFY(m_told[0].endsWith(words.last()) && !m_told[0].contains("[[") && !m_told[0].contains("「」"));

        QCOMPARE(BlockedWork(*database).notices().size(), 1);
        // The author comes last on purpose: the checks after the loop go on with the database of
        // the last sign-in. The comparison yields 0 notices for the colleague and 1 for the
        // author.
        for (const char *account : {"chen.zhihao", "lin.shufen"}) {
            database = signInAs(account, module);
            QCOMPARE(BlockedWork(*database).notices().size(), account == QString("lin.shufen"));
        }
        const auto notices = BlockedWork(*database).notices();
        QCOMPARE(notices[0]->Text, m_told[0]);
        QCOMPARE(BlockedWork(*database).photos(*notices[0]).size(), photos);
        BlockedWork(*database).close(notices[0]->UUID2); // only for messages about discarded work
        // The work is still blocked, so close() must have left its notice in place.
        QCOMPARE(BlockedWork(*database).notices().size(), 1);
        // Discarding must drop the unsent record together with its notice. If the record stayed in
        // DB_NewData, the next synchronisation would find it blocked again and add a second
        // message.
        BlockedWork(*database).discard(notices[0]->UUID2);
        QCOMPARE(database->GetItemsExecuteScalar<DB_NewData>(), 0);
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(m_told.size(), 1);
        // The photo files of discarded work must go too, or they would pile up on the device with
        // no record that refers to them.
        QVERIFY(QDir(PhotoFiles::newPosts()).isEmpty());
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

    // Others delete the second of two things after the synchronisation has compared the keys of their table.
    void deletedMeanwhile_data()
    {
        QTest::addColumn<std::function<RowKey()>>("work"); // returns the second thing
        QTest::addColumn<const RecordType *>("table");
        QTest::addColumn<QString>("request"); // during which it is deleted
        QTest::addColumn<int>("spares");
        // Only the address of the table is stored in the row, so recordType() has to return a
        // reference to an object that outlives this function.
        const auto row = [](const char *name, const std::function<RowKey()> &work, const RecordType &table,
                            const QString &request,
                            int spares = 0) { QTest::newRow(name) << work << &table << request << spares; };
        // Both rounds must be on the device before they are walked, because walk() looks them up
        // in the local database. A round's key is text, while the other rows return numbers;
        // RowKey takes both.
        const auto walkTwice = [this]() -> RowKey {
            addRound("first");
            addRound("second");
            TestDevice::synchronise();
            walk("first", "漏洩");
            walk("second", "異音");
            return QString("second");
        };
        row("a round", walkTwice, recordType<DB_Patrol_Check_Log>(), "api-upload-patrol", 1);
        // Each photo file is named after the id of its line, so the two lines don't share a file.
        // The picture goes into the first of three places and the other two stay empty.
        const auto describe = []() -> RowKey {
            const auto lines = DB_TableBase_rsc::I()->GetItems<DB_Rsc_Equip>().mid(0, 2);
            for (const auto &line : lines) {
                line->e_pics = JsonColumn::text(QStringList{savedPhoto(QString::number(line->id)), "", ""});
                db_inter::Save(*line);
            }
            return lines[1]->id;
        };
        row("a line", describe, recordType<DB_Rsc_Equip>(), "v1/image/api-upload", 1);
        const auto maintainTwice = []() -> RowKey {
            const auto records = DB_TableBase_rsc::I()->GetItems<DB_Maintenance_Record>().mid(0, 2);
            for (const auto &record : records) {
                record->remark = "下週更換";
                record->pics = "[]";
                db_inter::Save(*record);
            }
            return records[1]->seq;
        };
        row("a maintenance record", maintainTwice, recordType<DB_Maintenance_Record>(), "api-upload");
        // Returns the key of the report, since the replies have no row at the server yet that
        // could be deleted. The query takes two reports that have a threadid and aren't marked as
        // deleted.
        const auto reply = []() -> RowKey {
            const auto reports = DB_TableBase_rsc::I()->GetItems<DB_Rsc_Post>(
                {"select * from \"DB_Rsc_Post\" where threadid <> '' and not is_del limit 2"});
            for (const auto &report : reports) {
                const auto reply = inter_DB_Rsc_Post(report).Add_Reply();
                reply->f_content = "明天到場";
                db_inter::Save(*reply);
            }
            return reports[1]->id;
        };
        row("the report of a reply", reply, recordType<DB_Rsc_Post>(), "api-create-rsc-post");
        const auto photograph = []() -> RowKey {
            const auto facilities = DB_TableBase_rsc::I()->GetItems<DB_Facility>().mid(0, 2);
            for (const auto &facility : facilities)
                inter_DB_Facility(facility).UploadFacilityPic(4, "photo");
            return facilities[1]->seq;
        };
        row("a facility with a photo", photograph, recordType<DB_Facility>(), "api-upload-facility");
        // Reads from the AST database, which fits because deletedMeanwhile() enters that module
        // when the table is the one of DB_Asset.
        const auto photographAssets = []() -> RowKey {
            const auto assets = DB_TableBase_ast::I()->GetItems<DB_Asset>().mid(0, 2);
            for (const auto &asset : assets)
                inter_DB_Asset::GetById(asset->id)->UploadFacilityPic(1, "photo");
            return assets[1]->id;
        };
        row("an asset with a photo", photographAssets, recordType<DB_Asset>(), "api-upload-picture");
    }
    // The deletion happens in the middle of a synchronisation, so the earlier comparison of keys
    // can't have noticed it. The first thing must still arrive, while the second stays on the
    // device with one notice.
    void deletedMeanwhile()
    {
        QFETCH(std::function<RowKey()>, work);
        QFETCH(const RecordType *, table);
        QFETCH(QString, request);
        QFETCH(int, spares);
        // Compares addresses, which works as long as recordType() returns the same object for a
        // type each time.
        const bool isAsset = table == &recordType<DB_Asset>();
        const auto database = enter(isAsset ? OAuthController::AST : OAuthController::RSC);
        const RowKey second = work();
        // Hides the remove() template used by the other tests. This one erases the row directly in
        // the tables it is given, and it copies the key and the table pointer because it is called
        // later, during a request.
        const auto remove = [=](ServerTables &tables) {
            tables.of(*table).rows.erase(second);
            DeviceClock::ahead += 60; // the device sleeps, so that its timers stand still
        };
        // Has to be set up before the synchronisation starts, since the deletion must fall into
        // one of its requests.
        meanwhile(request, remove, spares);
        QCOMPARE(TestDevice::synchronise(database), done);
        m_company->beforeAnswers({});
        QVERIFY2(m_told.size() == 1, qPrintable(m_told.join(" / ")));
        const auto notices = BlockedWork(*database).notices();
        QCOMPARE(notices.size(), 1);
        // A photo may be listed as a plain path or as the address of a waiting photo, which
        // pathOf() turns into a path. Either way the file must still exist, so that the author can
        // get at it. Work without photos skips the loop.
        for (const QString &photo : BlockedWork(*database).photos(*notices[0]))
            QVERIFY2(QFile::exists(WaitingPhotos::isAddress(photo) ? WaitingPhotos::pathOf(photo) : photo),
                     qPrintable(photo));
        QCOMPARE(database->GetItemsExecuteScalar<DB_NewData>(), 1); // the first one has arrived
        // The result is kept in a variable so that it lives until the end of the function, while
        // the server's tables are read directly.
        const auto pause = m_company->pause();
        // A late upload must not have brought the deleted row back.
        QVERIFY(!m_company->tables().of(*table).rows.contains(second));
    }

    // Another user of this device sends the work, which fails at first. Then others delete the line.
    void anotherUserSynchronises_data()
    {
        QTest::addColumn<bool>("isNew");
        QTest::newRow("an edit") << false;
        QTest::newRow("a new line that becomes an edit") << true; // others have added the same facility
    }
    // The work belongs to lin.shufen but is first sent while chen.zhihao is signed in. The message
    // must wait for its author, and the colleague gets none.
    void anotherUserSynchronises()
    {
        QFETCH(bool, isNew);
        enter(OAuthController::RSC);
        describeLine();
        // The device saves its new line before the server gets one for the same report and
        // facility, so the two meet only during the synchronisation. From then on m_key is the id
        // of the server's line, which is the one deleted later.
        if (isNew) {
            DB_Rsc_Equip line;
            line.rsc_id = m_report;
            line.comid = 27;
            line.e_seq = first<DB_Facility>()->seq;
            line.e_desc = "生鏽";
            db_inter::Save(line);
            // The server's line gets an empty description, so that the text on the device remains
            // a real difference that has to be sent.
            line.e_desc = "";
            m_key = add(line).id;
        }
        // The failure leaves the work unsent after the first synchronisation. Otherwise it would
        // have arrived before the deletion, and nothing would be left to report.
        m_company->misbehave({.path = "equipments/api-upload", .early = true, .status = 500});
        for (const char *account : {"chen.zhihao", "lin.shufen"}) {
            const auto database = signInAs(account, OAuthController::RSC);
            TestDevice::synchronise(database);
            m_company->behave();
            // Only the first pass finds the row. In the second pass it is already gone, and just
            // the author's notice is left to check.
            if (atServer<DB_Rsc_Equip>(m_key))
                remove<DB_Rsc_Equip>(m_key);
            QCOMPARE(TestDevice::synchronise(database), done);
            QCOMPARE(BlockedWork(*database).notices().size(), account == QString("lin.shufen"));
        }
    }

    // A colleague on the same device adds a photo to an asset that has an unsent edit. Its name is saved in
    // this edit, which still belongs to its author. Both are only told about their own work.
    void aColleagueAddsAPhoto()
    {
        enter(OAuthController::AST);
        auto asset = *first<DB_Asset>();
        asset.remark = "外殼破損";
        db_inter::Save(asset);
        auto database = signInAs("su.yating", OAuthController::AST);
        inter_DB_Asset::GetById(asset.id)->UploadFacilityPic(1, "photo");
        // The form narrows the failure to uploads for this one table. Requests for other tables
        // under the same path aren't meant to fail.
        m_company->misbehave({.path = "api-upload",
                              .form = {{"table", "property\\PropertyList"}},
                              .early = true,
                              .status = 500});
        TestDevice::synchronise(database);
        m_company->behave();
        remove<DB_Asset>(asset.id);
        for (const QString account : {"su.yating", "lin.shufen"}) {
            database = signInAs(account, OAuthController::AST);
            QCOMPARE(TestDevice::synchronise(database), done);
            const auto notices = BlockedWork(*database).notices();
            QCOMPARE(notices.size(), 1);
            // Each author has exactly one notice, and only the one of su.yating ends with the
            // photo. The edit of the remark must not be told as if it came with the colleague's
            // picture.
            QCOMPARE(notices[0]->Text.endsWith("照片"), account == "su.yating");
        }
    }

    // A blocked record is kept and not thrown away: when others take back their deletion, it is
    // sent by the next synchronisation without any action by the user.
    void recordIsSentOnceItsRowIsRestored()
    {
        const auto database = enter(OAuthController::RSC);
        describeLine();
        change<DB_Rsc_Equip>(m_key, [](auto &line) { line.is_del = 1; });
        QCOMPARE(TestDevice::synchronise(database), done);
        // describeLine() emptied the description at the server, so the empty text shows that the
        // edit wasn't written into the marked row.
        QCOMPARE(atServer<DB_Rsc_Equip>(m_key)->e_desc, "");
        const QString notice = BlockedWork(*database).notices()[0]->UUID2;
        // Others restore the row and change another field at the same time. Both changes must
        // survive: 有異音 from the device and the condition 3 from the server. Sending the whole old
        // row would overwrite the 3.
        change<DB_Rsc_Equip>(m_key, [](auto &line) {
            line.is_del = 0;
            line.e_condition = 3;
        });
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(atServer<DB_Rsc_Equip>(m_key)->e_desc, "有異音");
        QCOMPARE(atServer<DB_Rsc_Equip>(m_key)->e_condition, 3);
        // The user may still see the message, and delete the line there. It was sent meanwhile.
        BlockedWork(*database).discard(notice);
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

    // Each change is the SET part of an SQL statement. The first two cut the JSON off after its
    // first key, so it can't be parsed; the third leaves the content intact but gives a type name
    // that this program doesn't know.
    void unreadableRecordIsReportedOnce_data()
    {
        QTest::addColumn<bool>("isReply"); // or a line of the report
        QTest::addColumn<QString>("change");
        QTest::newRow("a damaged reply") << true << R"("Content" = '{"reply_to"')";
        QTest::newRow("a damaged line") << false << R"("Content" = '{"rsc_id"')";
        QTest::newRow("a reply of another version") << true << R"("_Type" = 'DB_Hologram')";
    }
    void unreadableRecordIsReportedOnce()
    {
        QFETCH(bool, isReply);
        QFETCH(QString, change);
        const auto database = enter(OAuthController::RSC);
        const auto report = reportWithLine();
        if (isReply) {
            const auto reply = inter_DB_Rsc_Post(report).Add_Reply();
            reply->f_content = "明天到場";
            db_inter::Save(*reply);
        } else {
            DB_Rsc_Equip line;
            line.rsc_id = report->id;
            line.e_seq = 7;
            db_inter::Save(line);
        }
        // There is no WHERE clause, because the record saved above is the only one in DB_NewData.
        database->Execute("update \"DB_NewData\" set " + change);
        for (int run = 0; run < 2; ++run) {
            QCOMPARE(TestDevice::synchronise(database), done);
            QCOMPARE(m_told.size(), 1);
        }
        // The message must name the report even so. In the damaged rows the title can't come from
        // the content, which holds nothing but the beginning of a key.
        QVERIFY2(m_told[0].contains("無法讀取") && m_told[0].contains(report->f_title),
                 qPrintable(m_told[0]));
        database->Execute(R"(update "DB_Notice" set "Text" = '')"); // as saved by earlier versions
        QCOMPARE(TestDevice::synchronise(database), done);
        // A notice without a text must be told again, which raises the count from 1 to 2.
        QCOMPARE(m_told.size(), 2);
        const auto notice = BlockedWork(*database).notices()[0];
        QCOMPARE(BlockedWork(*database).photos(*notice), QStringList());
        // An unreadable record isn't dropped silently. It waits until the user discards it.
        QCOMPARE(database->GetItemsExecuteScalar<DB_NewData>(), 1);
        BlockedWork(*database).discard(notice->UUID2);
        QCOMPARE(database->GetItemsExecuteScalar<DB_NewData>(), 0);
    }

    // The patrol plan was replaced: its facility has a new link, and a new open round on the same day. The
    // unsent result of the old round moves to the new one.
    void aRoundMovesToTheNewPlan()
    {
        const auto database = enter(OAuthController::RSC);
        saveRound("漏洩");
        auto link = *database->Find<DB_Patrol_Check_Equip_Link>(
            "id", atServer<DB_Patrol_Check_Log>(m_round)->patrol_check_equip_record_id);
        // Read from the server, so this is the round as it was before the walk: still open, with
        // status 0 and no photo. The result exists only on the device.
        auto round = *atServer<DB_Patrol_Check_Log>(m_round);
        link.id = "new link";
        // The copies stand for new rows, so they must not carry the synchronisation time of the
        // rows they were made from.
        link.sync_time = round.sync_time = {};
        round.patrol_check_equip_record_id = add(link).id;
        round.id = "new round";
        add(round);
        // Only the old round is removed, after the new one was added. Its result then has a place
        // to go, so no message is expected.
        remove<DB_Patrol_Check_Log>(m_round);
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(m_told, QStringList());
        const auto moved = *atServer<DB_Patrol_Check_Log>(round.id);
        QCOMPARE(moved.cause, "漏洩");
        QCOMPARE(moved.patrol_check_equip_record_id, link.id);
        // The photo has to move along with the cause.
        QCOMPARE(moved.GetPics().size(), 1);
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

    // The server may hide all rows of a table from a user who lacks rights. These rows don't count as
    // deleted.
    void hiddenTableDoesntCountAsDeleted()
    {
        const auto database = enter(OAuthController::RSC);
        describeLine();
        // Counted before the server hides the keys, to prove afterwards that the empty answer
        // removed no row from the device.
        const int rows = database->GetItemsExecuteScalar<DB_Rsc_Equip>();
        m_company->misbehave(
            {.path = "api-get-keys", .form = {{"table", "RscEquip"}}, .text = R"({"values":[]})"});
        TestDevice::synchronise(database);
        QCOMPARE(m_told, QStringList());
        QCOMPARE(database->GetItemsExecuteScalar<DB_Rsc_Equip>(), rows);
    }

    // The server hides all reports, so their rows are removed from this device. A line may still belong to
    // one.
    void hiddenReportsDontCountAsDeleted()
    {
        const auto database = enter(OAuthController::RSC);
        describeLine();
        // Every report is removed here, whereas theAuthorIsTold() removes a single one and expects
        // a message. An empty table may only be hidden, so it proves nothing about the report of
        // this line.
        for (const DB_Rsc_Post &report : all<DB_Rsc_Post>())
            remove<DB_Rsc_Post>(report.id);
        // The first synchronisation must fail while uploading, so that the line is still unsent
        // when the next one starts without any report on the device.
        m_company->misbehave({.path = "api-upload", .early = true, .status = 500});
        QVERIFY(TestDevice::synchronise(database) != done);
        m_company->behave();
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(m_told, QStringList());
        QCOMPARE(atServer<DB_Rsc_Equip>(m_key)->e_desc, "有異音");
    }

    // When the user and the others delete the same line, nothing of the user's work is lost. The
    // unsent deletion must vanish without a message, whether the server's row is gone or only
    // marked.
    void deletedByBoth()
    {
        const auto database = enter(OAuthController::RSC);
        for (const bool isMarked : {false, true}) {
            auto line = *first<DB_Rsc_Equip>();
            line.is_del = 1;
            db_inter::Save(line);
            if (isMarked)
                change<DB_Rsc_Equip>(line.id, [](auto &row) { row.is_del = 1; });
            else
                remove<DB_Rsc_Equip>(line.id);
            QCOMPARE(TestDevice::synchronise(database), done);
            QCOMPARE(m_told, QStringList());
            QCOMPARE(database->GetItemsExecuteScalar<DB_NewData>(), 0);
            QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
        }
    }

    // While the user edits an equipment line in a form, others delete the line, and the deletion is
    // downloaded. Then the user saves the form.
    void aFormThatWasOpen_data()
    {
        QTest::addColumn<bool>("isMarked");
        QTest::newRow("removed") << false;
        QTest::newRow("marked") << true;
    }
    void aFormThatWasOpen()
    {
        QFETCH(bool, isMarked);
        const auto database = enter(OAuthController::RSC);
        // Keeps the row as the form read it. The deletion is downloaded before the form is saved,
        // so by then this object is older than the database.
        const auto shown = first<DB_Rsc_Equip>();
        if (isMarked)
            change<DB_Rsc_Equip>(shown->id, [](auto &row) { row.is_del = 1; });
        else
            remove<DB_Rsc_Equip>(shown->id);
        QCOMPARE(TestDevice::synchronise(database), done);
        DB_Rsc_Equip edited = *shown;
        edited.e_desc = "有異音";
        // SaveEdit() gets the row as first shown as well as the edited copy, so the change can be
        // told apart from what the form merely displayed.
        db_inter::SaveEdit(*shown, edited, *db_inter::AsItIs(shown));
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(m_told.size(), 1);
        QVERIFY2(m_told[0].contains("有異音"), qPrintable(m_told[0]));
        const auto now = atServer<DB_Rsc_Equip>(shown->id);
        // A marked row must stay marked and keep its old description; a removed row must not come
        // back. The local row is checked in the same way below, as the late edit must not show
        // there either.
        QVERIFY(isMarked ? now && now->is_del == 1 && now->e_desc == shown->e_desc : !now);
        const auto here = database->Find<DB_Rsc_Equip>("id", shown->id);
        QVERIFY(isMarked ? here && here->e_desc == shown->e_desc : !here);
    }

    // A page or form still shows a thing that others have deleted, together with the rows that lead to its
    // name. The message names it nevertheless.
    void theNameStaysKnown_data()
    {
        using Save = std::function<void()>;
        // It works in two stages: the outer function reads the things, notes the expected name in
        // m_name and deletes the rows at the server. The function it returns holds what was read
        // and saves it later, when the rows have left the device too.
        QTest::addColumn<std::function<Save()>>("open"); // reads what the page shows, and deletes it
        QTest::addColumn<OAuthController::HomeType>("module");
        const auto row = [](const char *name, const std::function<Save()> &open,
                            OAuthController::HomeType module = OAuthController::RSC) {
            QTest::newRow(name) << open << module;
        };
        row("a reply", [this]() -> Save {
            const auto report = reportWithLine();
            const auto reply = inter_DB_Rsc_Post(report).Add_Reply();
            m_name = report->f_title;
            remove<DB_Rsc_Post>(report->id);
            return [reply] { db_inter::Save(*reply); };
        });
        // The description is changed only in the object held by the page. The database learns of
        // it when the returned function runs, after both the line and its report are gone.
        row("a line", [this]() -> Save {
            const auto report = reportWithLine();
            const auto line = DB_TableBase_rsc::I()->Find<DB_Rsc_Equip>("rsc_id", report->id);
            line->e_desc += "有異音";
            m_name = report->f_title;
            remove<DB_Rsc_Post>(report->id);
            remove<DB_Rsc_Equip>(line->id);
            return [line] { db_inter::Save(*line); };
        });
        row("a journal", [this]() -> Save {
            const auto works = first<DB_Rsc_Works>();
            DB_Rsc_Works_Report journal;
            journal.wid = works->id;
            journal.date = TestDevice::freeDay;
            m_name = DB_TableBase_rsc::I()->Find<DB_Rsc_Post>("id", works->rsc_id)->f_title;
            remove<DB_Rsc_Post>(works->rsc_id);
            remove<DB_Rsc_Works>(works->id);
            // The captured copy would be const without mutable, and Save() couldn't change it.
            return [journal]() mutable { db_inter::Save(journal); };
        });
        // A step has no title of its own here, so the expected name is the title of its report.
        // The step is saved through SaveStep() instead of Save().
        row("a step", [this]() -> Save {
            const auto step = first<DB_Rsc_Vendor_Mapping>();
            step->progress += 5;
            m_name = DB_TableBase_rsc::I()->Find<DB_Rsc_Post>("id", step->rsc_id)->f_title;
            remove<DB_Rsc_Post>(step->rsc_id);
            return [step] { db_inter::SaveStep(*step); };
        });
        // The name is two steps away: the round leads to its link, and the link to the facility.
        // All three rows are removed, so none of them can be looked up any more when the round is
        // saved.
        row("a round", [this]() -> Save {
            addRound("round");
            TestDevice::synchronise();
            const auto round = DB_TableBase_rsc::I()->Find<DB_Patrol_Check_Log>("id", "round");
            const auto link = DB_TableBase_rsc::I()->Find<DB_Patrol_Check_Equip_Link>(
                "id", round->patrol_check_equip_record_id);
            round->status = -1;
            m_name = DB_TableBase_rsc::I()->Find<DB_Facility>("seq", link->equip_id)->name;
            remove<DB_Facility>(link->equip_id);
            remove<DB_Patrol_Check_Equip_Link>(link->id);
            remove<DB_Patrol_Check_Log>(round->id);
            return [round] { db_inter::Save(*round); };
        });
        row("a photo of a facility", [this]() -> Save {
            const auto facility = first<DB_Facility>();
            m_name = facility->name;
            remove<DB_Facility>(facility->seq);
            return [facility] { inter_DB_Facility(facility).UploadFacilityPic(4, "photo"); };
        });
        row(
            "a photo of an asset",
            [this]() -> Save {
                const auto asset = inter_DB_Asset::GetById(first<DB_Asset>()->id);
                m_name = asset->Asset->product_name;
                remove<DB_Asset>(asset->Asset->id);
                return [asset] { asset->UploadFacilityPic(1, "photo"); };
            },
            OAuthController::AST);
    }
    void theNameStaysKnown()
    {
        QFETCH(std::function<std::function<void()>()>, open);
        QFETCH(OAuthController::HomeType, module);
        const auto database = enter(module);
        // The order is essential: open() reads and deletes, the synchronisation removes the rows
        // from the device, and only then is the work saved. A save before it would find the name
        // still in the database.
        const std::function<void()> save = open();
        QCOMPARE(TestDevice::synchronise(database), done);
        save();
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(m_told.size(), 1);
        // An empty m_name is ruled out first, because contains() is true for an empty string and
        // the check would then prove nothing. The name must be in the first line of the message,
        // not just in the recorded text.
        QVERIFY2(!m_name.isEmpty() && m_told[0].section('\n', 0, 0).contains(m_name), qPrintable(m_told[0]));
    }

    // A message then only names the kind of the record that belongs to it.
    void aThingWithoutAName()
    {
        QCOMPARE(ThingNames::of<DB_Maintenance_Record>(*DB_TableBase_rsc::I(), 1), QString());
    }

private:
    static std::shared_ptr<Database> databaseOf(OAuthController::HomeType module)
    {
        return module == OAuthController::RSC ? DB_TableBase_rsc::I() : DB_TableBase_ast::I();
    }
    // Ends the previous session first, so that two accounts can take turns on one device. Returns
    // null if the sign-in fails. Callers must go on with the returned database, as it belongs to
    // the new session.
    std::shared_ptr<Database> signInAs(const QString &account, OAuthController::HomeType module)
    {
        OAuthController::Logout();
        if (!TestDevice::signIn(m_company->codeFor(account), module))
            return nullptr;
        OAuthController::SetCOMID(27);
        return databaseOf(module);
    }
    // Needs at least one row in the table. The test data has to provide it, because element 0 is
    // taken without a check.
    template<class Record> static std::shared_ptr<Record> first()
    {
        return Record::I()->template GetItems<Record>()[0];
    }
    // Deletes a row in the gentle way: it stays at the server and only gets a deleted_at time.
    // Tables with an is_del column are marked through change() instead.
    template<class Record, class Key> void markDeleted(const Key &key)
    {
        change<Record>(key, [](Record &row) { row.deleted_at = DateTime(2027, 1, 5); });
    }

    // Finds a report that is on the device together with a line, neither of them marked as
    // deleted. Returns null if there is none, so the tests rely on data with at least one such
    // pair.
    std::shared_ptr<DB_Rsc_Post> reportWithLine()
    {
        for (const auto &line : DB_TableBase_rsc::I()->GetItems<DB_Rsc_Equip>()) {
            const auto report = DB_TableBase_rsc::I()->Find<DB_Rsc_Post>("id", line->rsc_id);
            if (report && !report->is_del && !line->is_del)
                return report;
        }
        return nullptr;
    }
    // Leaves exactly one unsent edit on a line, whose description goes from empty to 有異音, and sets
    // m_report and m_key for the deletion that follows.
    void describeLine()
    {
        m_report = reportWithLine()->id;
        auto line = *DB_TableBase_rsc::I()->Find<DB_Rsc_Equip>("rsc_id", m_report);
        m_key = line.id;
        // The server's text is emptied and downloaded first. The edit then surely differs from
        // what the server has, and tests can recognise an unsent edit by the empty description
        // there.
        change<DB_Rsc_Equip>(m_key, [](auto &row) { row.e_desc = ""; });
        TestDevice::synchronise();
        // Read again, because the copy from above still has the description from before the
        // synchronisation.
        line = *DB_TableBase_rsc::I()->Find<DB_Rsc_Equip>("id", m_key);
        line.e_desc = "有異音";
        db_inter::Save(line);
    }
    void saveRound(const QString &cause)
    {
        addRound(m_round = "round");
        TestDevice::synchronise();
        walk(m_round, cause);
    }
    // Adds an open round at the server only. Callers must synchronise before walk() can find it on
    // the device.
    void addRound(const QString &id)
    {
        DB_Patrol_Check_Log round = *first<DB_Patrol_Check_Log>();
        // Picks a link whose facility is on the device, so that the message can name it. The loop
        // doesn't stop early, so the last such link wins; without one, the link of the copied
        // round stays.
        for (const auto &link : DB_TableBase_rsc::I()->GetItems<DB_Patrol_Check_Equip_Link>()) {
            if (DB_TableBase_rsc::I()->Find<DB_Facility>("seq", link->equip_id))
                round.patrol_check_equip_record_id = link->id;
        }
        round.id = id;
        // What the copied round had already recorded is reset, so that it counts as not yet
        // walked: status 0, no photos, and no time of synchronisation or deletion.
        round.date = TestDevice::freeDay;
        round.status = 0;
        round.pics = "[]";
        round.sync_time = round.deleted_at = {};
        add(round);
    }
    // Records an abnormal result with one photo, as the user would do on the patrol. The status -1
    // is what the message is expected to show as 異常.
    static void walk(const QString &id, const QString &cause)
    {
        DB_Patrol_Check_Log round = *DB_TableBase_rsc::I()->Find<DB_Patrol_Check_Log>("id", id);
        round.status = -1;
        round.cause = cause;
        DB_Patrol_Check_Log::PatrolImg photo;
        photo.name = savedPhoto(id);
        round.SetPics({photo});
        db_inter::Save(round);
    }
    // Creates a small file that stands for a new photo and returns its path. It holds the name as
    // text, not a picture, so the contents of two photos differ as soon as their names do.
    static QString savedPhoto(const QString &name)
    {
        // The folder may not exist yet, and writing the file would fail without it.
        QDir().mkpath(PhotoFiles::newPosts());
        const QString path = PhotoFiles::newPosts() + name + ".png";
        WholeFile::write(path, name.toUtf8());
        return path;
    }

    // Qt Test runs all test functions on one object, so these members keep their values from one
    // row to the next. Each piece of work must set the ones its deletion reads. m_key holds a seq
    // or an id, depending on the table.
    int m_key = 0, m_report = 0;
    QString m_round, m_name;
};

// The class with Q_OBJECT is declared in a .cpp file, so the .moc file has to be included after it
// for the meta-object code to be built.
QTEST_MAIN(tst_DeletedThings)
#include "tst_DeletedThings.moc"
