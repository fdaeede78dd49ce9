/*
 * Runs whole synchronisations between a device and a practice server in the same process, and
 * checks that no record or photo is lost, stored twice or overwritten when requests fail, others
 * work at the same time, or the user leaves. init() gives each test a new folder, server and
 * device, and signs in to community 27. A typical test saves records through db_inter, sets faults
 * with misbehave(), synchronises, and ends the faults with behave(). It then compares both sides
 * with differences(), where an empty list means that they agree. Requests are counted from the
 * last forget(), so its place matters.
 */
#include "DeviceClock.h"
#include "FullDisk.h"
#include "Line.h"
#include "NewReport.h"
#include "TestDevice.h"
#include "core/settings/MainSetting.h"
#include "platform/data/UUID.h"
#include "platform/net/HttpClient.h"
#include "platform/tree/Stage.h"
#include "storage/SignInListener.h"
#include "storage/database/DB_Notice.h"
#include "storage/database/DatabaseTrouble.h"
#include "storage/outbox/BlockedWork.h"
#include "storage/outbox/Columns.h"
#include "storage/outbox/Outbox.h"
#include "storage/queries/Unsent.h"
#include "storage/records/Booking.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Asset_Pic_NewPost.h"
#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Facility_Pic.h"
#include "storage/records/DB_Inventory_Check_Pic.h"
#include "storage/records/DB_Inventory_Check_Record.h"
#include "storage/records/DB_Maintenance_Record.h"
#include "storage/records/DB_Maintenance_Schedule.h"
#include "storage/records/DB_Patrol_Check_Log.h"
#include "storage/records/DB_Rsc_Equip.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Post_NewPost.h"
#include "storage/records/DB_Rsc_User_Contact.h"
#include "storage/records/DB_Rsc_Works_Report.h"
#include "storage/records/JsonColumn.h"
#include "storage/records/PhotoFiles.h"
#include "storage/sync/LoadingSignals.h"
#include "storage/sync/PageDownload.h"
#include "storage/sync/SyncRun.h"
#include "storage/views/inter_DB_Asset.h"
#include "storage/views/inter_DB_Facility.h"
#include "storage/views/inter_DB_Rsc_Post.h"

// A slot whose name ends in _data fills the table that QFETCH reads from. QtTest runs the slot of
// the same name once for each row of it, with init() and cleanup() around each run, so that rows
// don't share a server or a device.
class tst_Sync : public QObject {
    Q_OBJECT

private slots:
    // QtTest calls this once, before the first init(), so that the types are registered and the
    // listener is in place when the first user signs in.
    void initTestCase()
    {
        registerPlatformTypes();
        listenToSignIn();
    }
    void cleanupTestCase() { Stage::close(); }

    // The device needs the folder and the address of the server, so it is created last. The
    // requests for signing in are forgotten at the end, so that the tests see their own requests
    // only.
    void init()
    {
        m_folder = std::make_unique<QTemporaryDir>();
        m_company = std::make_unique<PracticeCompany>();
        m_device = std::make_unique<TestDevice>(m_folder->path(), m_company->deployment());
        QVERIFY(TestDevice::signIn(m_company->codeFor("lin.shufen")));
        OAuthController::SetCOMID(27);
        m_company->forget();
    }
    // Runs after each test, even one that failed. The server must not have noted anything by then.
    // The user signs out while the device and the server still exist, and the device goes before
    // the server it talks to.
    void cleanup()
    {
        QCOMPARE(m_company->notes(), QStringList());
        OAuthController::Logout();
        m_device.reset();
        m_company.reset();
    }

    void bothModules()
    {
        QCOMPARE(TestDevice::synchronise(), done);
        QCOMPARE(differences(), QStringList());
        m_company->forget();
        // Nothing has changed since the first run, so this one shows which tables are downloaded
        // every time. Other tests use the second of them to notice that a run has come to its end.
        QCOMPARE(TestDevice::synchronise(), done);
        QStringList downloaded = tablesOf("api-download");
        downloaded.removeDuplicates();
        QCOMPARE(downloaded, QStringList({"common\\Agent", "rsc\\SalesServiceSpeed"}));

        // The other module has its own database, so it is synchronised and compared separately.
        enter(OAuthController::AST);
        const auto assets = DB_TableBase_ast::I();
        QCOMPARE(TestDevice::synchronise(assets), done);
        QCOMPARE(TestDevice::differences(*m_company, *assets), QStringList());
    }

    void whatWasSavedOffline_data()
    {
        QTest::addColumn<QString>("sender");
        QTest::newRow("sent by the same user") << "lin.shufen";
        QTest::newRow("sent by the next one") << "chen.zhihao";
    }
    // One record of each kind that can wait is saved: a new report, an edited facility, a new
    // maintenance record, a count, and a photo of a facility. All of them must arrive, even after
    // the folder was moved and another user has signed in.
    void whatWasSavedOffline()
    {
        QFETCH(QString, sender);
        TestDevice::synchronise();
        DB_Rsc_Post_NewPost report = newReport("漏水");
        // The photos are given with their full paths on the device. The server gets the files, and
        // names of its own replace these paths when the report is sent.
        report.pics = JsonColumn::text(QStringList{photo("one"), photo("two")});
        db_inter::Save(report);
        auto facility = *repair()->GetItems<DB_Facility>()[3];
        facility.remark = "改過";
        db_inter::Save(facility);
        DB_Maintenance_Record record;
        record.comid = 27;
        record.equip_seq = facility.seq;
        record.maintain = repair()->GetItems<DB_Maintenance_Schedule>()[0]->seq;
        record.c_date = DateTime(2026, 12, 23, 8);
        record.remark = "正常";
        DB_Maintenance_Record::MainteanceImg image;
        image.remark = "之後";
        image.name = photo("three");
        record.SetPics({image});
        db_inter::Save(record);
        auto count = *repair()->GetItems<DB_Inventory_Check_Record>()[0];
        // The same variable is used for the next photo, which works because the maintenance record
        // was already saved with the earlier name.
        image.name = photo("four");
        count.AddPics({image});
        db_inter::Save(count);
        inter_DB_Facility(repair()->GetItems<DB_Facility>()[4]).UploadFacilityPic(1, "five");
        TestDevice::close();

        // A restored backup may be in another folder.
        const QString here = m_folder->path(), there = here + "-restored";
        // The paths in the saved records still name the old folder, so the photos have to be found
        // by their file names in the new one.
        QVERIFY(QDir().rename(here, there));
        SettingFile::LocalDataPath = there;
        // The database is closed before its folder is moved back. The old name is needed again,
        // because QTemporaryDir deletes the folder under the path it was created with.
        const auto back = qScopeGuard([&] {
            TestDevice::close();
            QDir().rename(there, here);
        });
        OAuthController::Logout();
        QVERIFY(TestDevice::signIn(m_company->codeFor(sender)));
        QCOMPARE(TestDevice::synchronise(), done);
        QCOMPARE(differences(), QStringList());
        QCOMPARE(titled("漏水"), 1);
        QCOMPARE(m_company->tables().find<DB_Facility>(facility.seq)->remark, "改過");
        // The five photos were saved with five different texts as their bytes, so each can be
        // recognised at the server. They are sorted, because the order in which they are sent
        // doesn't matter.
        QStringList contents;
        for (const QByteArray &bytes : m_company->photos().sent())
            contents << bytes;
        contents.sort();
        QCOMPARE(contents, QStringList({"five", "four", "one", "three", "two"}));
        const auto records = m_company->tables().all<DB_Maintenance_Record>(27);
        QCOMPARE(records.last().remark, "正常");
        QCOMPARE(records.last().GetPics().size(), 1);
        QVERIFY(m_company->photos().sent().contains("rsc/uploads/maintain-log/" +
                                                    records.last().GetPics()[0].name));
        const auto countPhotos = m_company->tables().all<DB_Inventory_Check_Pic>(27);
        QCOMPARE(countPhotos.last().check_seq, count.seq);
        // The photo belongs to the user who took it, even in the row where chen.zhihao is the one
        // who sends it.
        QCOMPARE(countPhotos.last().e_user, "lin.shufen");
        // Others may still overwrite the photo of the facility.
        QCOMPARE(QDir(PhotoFiles::newPosts()).entryList(QDir::Files).size(), 1);
    }

    // The photo is only sent after the count, when the run has already asked for the state of both tables.
    void aCountWithAPhoto()
    {
        TestDevice::synchronise();
        auto count = *repair()->GetItems<DB_Inventory_Check_Record>()[0];
        count.AddPics({{.name = photo("one")}});
        db_inter::Save(count);
        m_company->forget();
        const RecordType &photos = recordType<DB_Inventory_Check_Pic>();
        // The photos come after the counts in this list. The row of the new photo thus arises on
        // the server while the run is already under way.
        TestDevice::run(repair()->SyncList(
            {&recordType<DB_Facility>(), &recordType<DB_Inventory_Check_Record>(), &photos}));
        QCOMPARE(differences(), QStringList());
        QCOMPARE(m_company->tables().all<DB_Inventory_Check_Pic>(27).last().check_seq, count.seq);
        // The number of changed rows, and their first page.
        QCOMPARE(tablesOf("api-download").count(SyncNames::server(photos)), 2);
        // The run ends by asking for the state of the tables again. Otherwise, it would rely on an
        // answer from before the photo was sent.
        QCOMPARE(m_company->paths().last().section('/', -1), "api-get-synctime");
    }

    // A colleague has added the photo on this device. At first, its name can't be saved in the asset.
    void thePhotoOfAnAsset()
    {
        enter(OAuthController::AST);
        const auto assets = DB_TableBase_ast::I();
        TestDevice::synchronise(assets);
        const auto asset = assets->GetItems<DB_Asset>()[0];
        inter_DB_Asset::GetById(asset->id)->UploadFacilityPic(1, "five");
        // After this, the waiting entries look like the work of a colleague, while lin.shufen is
        // signed in and sends them.
        assets->Execute({R"(update "DB_NewData" set "Account" = 'chen.zhihao')"});
        // Only the row of the asset is refused, not the file of its photo. The fault comes early,
        // before the server has stored the row.
        m_company->misbehave({.path = "api-upload",
                              .form = {{"table", "property\\PropertyList"}},
                              .early = true,
                              .status = 500});
        QCOMPARE(TestDevice::synchronise(assets), notSent);
        // The entry that is left for the row must still name the colleague. If it were written
        // again for the user who is signed in, the change would be ascribed to the wrong person.
        QCOMPARE(assets->Find<DB_NewData>("_Type", "DB_Asset")->Account, "chen.zhihao");
        m_company->behave();
        QCOMPARE(TestDevice::synchronise(assets), done);
        QCOMPARE(TestDevice::differences(*m_company, *assets), QStringList());
        QVERIFY(m_company->photos().sent().values().contains("five"));
    }

    // The server stores the report, but the connection is dropped before the answer arrives. The
    // device can't tell this from a failure, so the report stays in the outbox. However often it
    // is sent, it must be stored once.
    void theAnswerToAReportIsLost()
    {
        DB_Rsc_Post_NewPost report = newReport("停電");
        db_inter::Save(report);
        m_company->misbehave({.path = "api-create-rsc-post", .times = 4, .drop = true});
        QCOMPARE(TestDevice::synchronise(), notSent);
        QCOMPARE(repair()->GetNewDataItems<DB_Rsc_Post_NewPost>().size(), 1);
        QCOMPARE(TestDevice::synchronise(), done);
        QCOMPARE(titled("停電"), 1);
        QCOMPARE(differences(), QStringList());
    }

    // A colleague takes up the report before its author synchronises again, which must not undo their work.
    // The report is sent again if nobody has taken it up, because the server may have stored only a part.
    void aReportIsTakenUpAfterTheAnswerWasLost_data()
    {
        QTest::addColumn<QString>("how");
        QTest::addColumn<bool>("isSentAgain");
        // In the first four rows, others have taken up the whole report, so it must not be sent
        // again. "photo" is also taken up but has lost its photo, and "new" is complete but still
        // new. These two are sent again.
        QTest::newRow("an error") << "error" << false;
        QTest::newRow("a late error") << "late" << false;
        QTest::newRow("closed before a download") << "closed" << false;
        QTest::newRow("another community") << "left" << false;
        QTest::newRow("without its photo") << "photo" << true;
        QTest::newRow("not taken up") << "new" << true;
    }
    void aReportIsTakenUpAfterTheAnswerWasLost()
    {
        QFETCH(QString, how);
        QFETCH(bool, isSentAgain);
        TestDevice::synchronise();
        DB_Rsc_Post_NewPost report = newReport("停電", {photo("dark")});
        db_inter::Save(report);
        m_company->forget();
        // The answer is delayed, so that the user can leave and return after the server has stored
        // the report, but before the device knows about it.
        if (how == "left") {
            m_company->misbehave({.path = "api-create-rsc-post", .delay = 0.5});
            const TaskHandle running = TaskHost::Instance()->start(repair()->SyncAll());
            TestDevice::runUntil([&] { return titled("停電") == 1; });
            OAuthController::SetCOMID(15);
            OAuthController::SetCOMID(27);
            TestDevice::runUntil([&] { return !running.running(); });
        } else {
            // The two kinds of errors differ in when they arrive: a late one comes after 3.5
            // seconds, the others at once.
            const bool isLate = how == "late"; // a second attempt would succeed, but may come too late
            m_company->misbehave({.path = "api-create-rsc-post",
                                  .times = isLate ? 1 : -1,
                                  .delay = isLate ? 3.5 : 0,
                                  .status = 504});
            // The first question for the state of the tables is still answered, and the next one
            // is dropped. The run thus ends before it can download the report that the server has
            // stored.
            if (how == "closed")
                m_company->misbehave({.path = "api-get-synctime", .spares = 1, .drop = true});
            QCOMPARE(TestDevice::synchronise(), notSent);
            // The app is closed, so whatever it knows about the failed attempt must be in the
            // database.
            TestDevice::close();
        }
        const QStringList paths = m_company->paths();
        const auto first = [&](const QString &path) {
            // indexOf() expects the expression to match the whole path, not a part of it, hence
            // the ".*" in front.
            return paths.indexOf(QRegularExpression(".*" + path));
        };
        // Reports are sent before anything is downloaded. A negative index means that the run
        // ended without any download, which is also right.
        QVERIFY(first("api-download") < 0 || first("api-create-rsc-post") < first("api-download"));
        m_company->behave();
        const auto stored = [&] {
            const auto posts = m_company->tables().all<DB_Rsc_Post>(27);
            return *std::ranges::find(posts, "停電", &DB_Rsc_Post::f_title);
        };
        // The key is needed to change the row on the server. stored() relies on the report being
        // there, which holds in all six rows, because the server stores it before it fails.
        const DB_Rsc_Post before = stored();
        {
            const auto pause = m_company->pause();
            m_company->tables().change<DB_Rsc_Post>(before.id, [&](DB_Rsc_Post &row) {
                // In the row "photo", both changes are made. It shows that a missing photo weighs
                // more than the new status: the report is sent again, and its status goes back to
                // 新件.
                if (how != "new")
                    row.Set_f_statusE(DB_Rsc_Post::f_statusEnum::執行);
                if (how == "photo")
                    row.extra = "{}";
            });
        }

        m_company->forget();
        QCOMPARE(TestDevice::synchronise(), done);
        // The expected number is the flag itself: 1 if the report is sent again, otherwise 0.
        QCOMPARE(m_company->paths().filter("create-rsc-post").size(), int(isSentAgain));
        QCOMPARE(stored().f_statusE(),
                 isSentAgain ? DB_Rsc_Post::f_statusEnum::新件 : DB_Rsc_Post::f_statusEnum::執行);
        QCOMPARE(JsonColumn::record<Rsc_Post_Extra>(stored().extra).f_pics.size(), 1);
        QCOMPARE(titled("停電"), 1);
        QCOMPARE(differences(), QStringList());
    }

    // A photo takes longer than the time after which errors are late. If the error follows it directly, or
    // the line fails on its way, the report is sent again at once.
    void aLargeReportIsSentAgain_data()
    {
        // The photo has 180,000 bytes. At 50,000 bytes per second it takes 3.6 seconds, longer
        // than the 3.5 seconds of the late error, and yet the report is sent again. At 10,000,000
        // bytes per second it takes less than a tenth of a second, so the time in the second row
        // comes from the answer alone.
        QTest::addColumn<int>("bytesPerSecond");
        QTest::addColumn<Line::Form>("secondForm");
        QTest::addColumn<double>("delay"); // of the response to the first form
        QTest::addColumn<QString>("result");
        QTest::addColumn<int>("forms"); // that have arrived whole
        QTest::newRow("an error after a slow upload") << 50'000 << Line::Arrives << 0. << done << 2;
        QTest::newRow("a late error") << 10'000'000 << Line::Arrives << 3.5 << notSent << 1;
        QTest::newRow("others take it up while it stalls") << 10'000'000 << Line::Stalls << 0. << done << 1;
    }
    void aLargeReportIsSentAgain()
    {
        QFETCH(int, bytesPerSecond);
        QFETCH(Line::Form, secondForm);
        QFETCH(double, delay);
        TestDevice::synchronise();
        // The line stands between the device and the server. The device only uses it after it has
        // loaded a deployment with the address of the line, and was closed and opened again.
        Line line(m_company->address());
        const QString deployment = m_folder->filePath("slow");
        QVERIFY(WholeFile::write(deployment, line.through(m_company->deployment())));
        QVERIFY(Deployment::Load(deployment).isNull());
        TestDevice::close();
        DB_Rsc_Post_NewPost report = newReport("停電", {photo(QByteArray(180'000, 'x'))});
        db_inter::Save(report);
        line.bytesPerSecond = bytesPerSecond;
        // The first form is answered with an error, and the second one isn't disturbed by the
        // server. What happens to it depends on the line alone.
        m_company->misbehave({.path = "api-create-rsc-post", .times = 1, .delay = delay, .status = 502});
        m_company->forget();
        // The first form sets what the line does with the next one. In the last row, that one
        // stalls, and the next request of another kind is the moment when others take up the
        // report. The device then finds it taken up, and doesn't send a third form.
        m_company->beforeAnswers([&](const SeenRequest &request) {
            if (request.path.contains("create-rsc-post"))
                line.nextForm = secondForm;
            else if (secondForm == Line::Stalls)
                takeUp("停電");
        });
        QTEST(TestDevice::synchronise(), "result");
        // The callback refers to variables of this test, but the server lives on until cleanup(),
        // which signs the user out.
        m_company->beforeAnswers({});
        QTEST(int(m_company->paths().filter("create-rsc-post").size()), "forms");
        QCOMPARE(titled("停電"), 1);
    }

    // A new report that the server has accepted stays in the outbox until the table of reports was
    // downloaded. It isn't sent again.
    void acceptedButNotDownloaded()
    {
        TestDevice::synchronise();
        DB_Rsc_Post_NewPost report = newReport("跳電");
        db_inter::Save(report);
        // The report itself is accepted, and only the download of its table fails. The result is
        // therefore the message for reading, not the one for sending.
        m_company->misbehave({.path = "api-download", .form = {{"table", "RscPost"}}, .status = 500});
        QCOMPARE(TestDevice::synchronise(), failed);
        // The entry remains, because without it the report would be missing in the lists until its
        // row arrives.
        QCOMPARE(repair()->GetNewDataItems<DB_Rsc_Post_NewPost>().size(), 1);
        m_company->behave();
        // Requests from before are forgotten, so that the check below would find a second attempt
        // to send the report.
        m_company->forget();
        QCOMPARE(TestDevice::synchronise(), done);
        QVERIFY(m_company->paths().filter("create-rsc-post").isEmpty());
        QCOMPARE(differences(), QStringList());
    }

    void savedAgainWhileItIsSent()
    {
        TestDevice::synchronise();
        auto facility = *repair()->GetItems<DB_Facility>()[3];
        facility.remark = "first";
        db_inter::Save(facility);
        // The answer to the first upload takes 0.2 seconds. During this time, the facility is
        // saved a second time.
        m_company->misbehave({.path = "api-upload", .times = 1, .delay = 0.2});
        m_company->forget();
        const TaskHandle running = TaskHost::Instance()->start(repair()->SyncAll());
        TestDevice::runUntil([&] { return !m_company->paths().filter("api-upload").isEmpty(); });
        // The answer that is still on its way belongs to "first". It must not remove the entry for
        // "second" from the outbox, nor may the row that comes back overwrite it on the device.
        facility.remark = "second";
        db_inter::Save(facility);
        TestDevice::runUntil([&] { return !running.running(); });
        const auto remark = [&] { return m_company->tables().find<DB_Facility>(facility.seq)->remark; };
        QCOMPARE(remark(), "second");
        QCOMPARE(repair()->GetItems<DB_Facility>()[3]->remark, "second");
        QCOMPARE(differences(), QStringList());
    }

    void aPhotoAddedWhileAnotherIsSent()
    {
        TestDevice::synchronise();
        // Before an existing record is sent, changes by others are downloaded.
        auto record = *repair()->GetItems<DB_Maintenance_Record>()[3];
        DB_Maintenance_Record::MainteanceImg first, second;
        first.name = photo("first");
        second.name = photo("second");
        record.SetPics({first});
        db_inter::Save(record);
        // Only the upload of the first photo is delayed, so that the record changes while its
        // photo is on the way.
        m_company->misbehave({.path = "api-upload-maintain", .times = 1, .delay = 0.2});
        m_company->forget();
        const TaskHandle running = TaskHost::Instance()->start(repair()->SyncAll());
        TestDevice::runUntil([&] { return !m_company->paths().filter("api-upload-maintain").isEmpty(); });
        // The page still has the record with the local path of the first photo, and saves it with
        // both. The first one must not be lost or listed twice, although its name changes when it
        // is sent.
        record.SetPics({first, second});
        db_inter::Save(record);
        TestDevice::runUntil([&] { return !running.running(); });
        const auto arrived = m_company->tables().find<DB_Maintenance_Record>(record.seq)->GetPics();
        QCOMPARE(arrived.size(), 2);
        for (const auto &image : arrived)
            QVERIFY(m_company->photos().sent().contains("rsc/uploads/maintain-log/" + image.name));
    }

    // The author sees a wrong word, and deletes their report or reply. It is listed once, even if the server
    // has stored it and responded with an error. Only the mark for the deletion may change on the server.
    void aPostThatItsAuthorDeletes_data()
    {
        // Each of the five moments is tried with a report and with a reply, as the two are stored
        // and listed in different ways. The last row adds a reply to which the server gives a
        // status, as it does for reports.
        QTest::addColumn<bool>("isReply");
        QTest::addColumn<bool>("hasStatus");
        QTest::addColumn<QString>("when");
        for (const char *when : {"while it is sent", "while it is sent, with only its key in the response",
                                 "after an error", "while it is sent again", "before its row came"}) {
            QTest::addRow("a report, %s", when) << false << true << when;
            QTest::addRow("a reply, %s", when) << true << false << when;
        }
        QTest::newRow("a reply with a status, before its row came") << true << true << "before its row came";
    }
    void aPostThatItsAuthorDeletes()
    {
        QFETCH(bool, isReply);
        QFETCH(bool, hasStatus);
        QFETCH(QString, when);
        // This must be set before the first synchronisation, so that all replies of the server
        // follow it.
        m_company->setHabits({.givesRepliesStatus = hasStatus});
        TestDevice::synchronise();
        const auto reports = repair()->GetItems<DB_Rsc_Post>();
        // A report has a threadid, a reply doesn't. The report must not be deleted itself, because
        // the reply is looked for in its list.
        const inter_DB_Rsc_Post report(*std::ranges::find_if(
            reports, [](const auto &each) { return !each->threadid.isEmpty() && !each->is_del; }));
        const auto post = isReply ? report.Add_Reply() : std::make_shared<DB_Rsc_Post_NewPost>(newReport(""));
        post->f_title = "錯字";
        db_inter::Save(*post);
        // Asks for what the user would see now, with a limit of 1000 so that everything fits on
        // one page. Posts with the wrong word are counted: one before the deletion, none after it.
        const auto listed = [&] {
            int total;
            auto posts = isReply ? report.Get_Reply()
                                 : inter_DB_Rsc_Post::Get_Repair_Record({}, {}, OverviewState::Overview, 1,
                                                                        1000, total);
            posts.removeIf([](const auto &each) { return each->Rsc_Post->f_title != "錯字"; });
            return posts;
        };
        // Finds the row by the UUID under which it was uploaded, as the device may not know its
        // key yet. The row must exist, so this is called after the post has reached the server.
        const auto atServer = [&] {
            const ServerTable &posts = m_company->tables().of(recordType<DB_Rsc_Post>());
            return *static_cast<const DB_Rsc_Post *>(posts.uploadedAs(post->UUID));
        };
        const auto shown = listed()[0]; // on a page that stays open
        DB_Rsc_Post before;
        // Deletions are sent as uploads of the row. The row is kept as it was directly before
        // that, to compare it with the result at the end.
        m_company->beforeAnswers([&](const SeenRequest &request) {
            if (request.path.endsWith("equipments/api-upload"))
                before = atServer();
        });

        // The server has accepted the post, but the device can't download its row. For a reply,
        // isReply counts as 1, so that one download of the table still succeeds before the fault.
        if (when == "before its row came") {
            m_company->misbehave(
                {.path = "api-download", .form = {{"table", "RscPost"}}, .spares = isReply, .status = 500});
            QCOMPARE(TestDevice::synchronise(), failed);
            m_company->behave();
        } else if (when.endsWith("error") || when.endsWith("again")) {
            // The server stores the post and answers with an error, so the device has to keep it
            // in the outbox.
            m_company->misbehave({.path = "api-create-rsc-post", .status = 504});
            QCOMPARE(TestDevice::synchronise(), notSent);
            m_company->behave();
        }
        QCOMPARE(listed().size(), 1);
        // The case "while it is sent again" comes here after the error above, so its post is
        // already on the server when it is sent once more.
        if (when.startsWith("while")) {
            Fault late{.path = "api-create-rsc-post", .times = 1, .delay = 0.5};
            if (when.contains("key")) {
                const auto pause = m_company->pause();
                const int last = m_company->tables().of(recordType<DB_Rsc_Post>()).nextKey().number;
                // In this case, the answer has the key but no row. It is written before the post
                // exists, so the key is worked out from the next one that the table would assign.
                late.text = R"({"status":"success","data":{"id":)" + std::to_string(last + 1) + "}}";
            }
            m_company->misbehave(late);
            m_company->forget();
            const TaskHandle running = TaskHost::Instance()->start(repair()->SyncAll());
            TestDevice::runUntil([&] { return !m_company->paths().filter("api-create-rsc-post").isEmpty(); });
            // The delay of half a second leaves time to delete the post between the request and
            // its answer. The deletion has to follow the post in the same run.
            listed()[0]->Delete();
            TestDevice::runUntil([&] { return !running.running(); });
        } else {
            // This view was created before the post was sent, so it knows neither the key nor the
            // row from the server. Deleting through it must still reach the right post.
            shown->Delete();
            QCOMPARE(listed().size(), 0);
            QCOMPARE(TestDevice::synchronise(), done);
        }
        QCOMPARE(listed().size(), 0);
        const DB_Rsc_Post deleted = atServer();
        QCOMPARE(deleted.is_del, 1);
        // The time changes with any upload. Any other column in this list would mean that the
        // device has overwritten something of the server's with its outdated copy.
        QCOMPARE(Columns::changed(before, deleted), QStringList({"is_del", "sync_time"}));
        QCOMPARE(differences(), QStringList());
    }

    // A page saves a new record again without the key that the server has assigned.
    void savedAgainWithoutItsKey_data()
    {
        QTest::addColumn<QString>("when");
        for (const char *when :
             {"while it is sent", "before its row came", "later", "after others changed it"})
            QTest::newRow(when) << when;
    }
    void savedAgainWithoutItsKey()
    {
        QFETCH(QString, when);
        TestDevice::synchronise();
        DB_Maintenance_Record record;
        record.comid = 27;
        record.c_date = DateTime(2026, 12, 23, 8);
        record.remark = "first";
        DB_Maintenance_Record::MainteanceImg image;
        image.name = photo("once");
        record.SetPics({image});
        db_inter::Save(record);
        // This copy has no key from the server. It stands for what a page still holds after it has
        // saved the record for the first time.
        const DB_Maintenance_Record old = record;
        const auto saveAgain = [&] {
            DB_Maintenance_Record copy = old;
            copy.remark = "second";
            db_inter::Save(copy);
        };
        // Lists the records as a page would: stored rows joined with the ones that wait. A single
        // entry shows that the device has recognised both versions as the same record.
        const auto remarks = [&] {
            QStringList remarks;
            for (const auto &each : Unsent<DB_Maintenance_Record>().joined(
                     repair()->GetItems<DB_Maintenance_Record>(), [](const auto &) { return true; }))
                remarks << each->remark;
            return remarks.filter(QRegularExpression("first|second"));
        };

        if (when == "while it is sent") {
            m_company->misbehave({.path = "api-upload", .times = 1, .delay = 0.2});
            m_company->forget();
            const TaskHandle running = TaskHost::Instance()->start(repair()->SyncAll());
            TestDevice::runUntil([&] { return !m_company->paths().filter("api-upload").isEmpty(); });
            saveAgain();
            TestDevice::runUntil([&] { return !running.running(); });
        } else if (when == "before its row came") {
            // Every download fails, so the record is on the server but its row isn't here. The
            // second version has to be linked to the first without a row that could show the key.
            m_company->misbehave({.path = "api-download", .status = 500});
            QCOMPARE(TestDevice::synchronise(), failed);
            QCOMPARE(remarks(), QStringList("first"));
            saveAgain();
            QCOMPARE(TestDevice::synchronise(), failed);
            m_company->behave();
        } else {
            TestDevice::synchronise();
            if (when == "after others changed it") {
                const auto pause = m_company->pause();
                // The new record has the highest key, so it is the last one. Another column than
                // the remark is changed, so that both changes can be kept.
                const int seq = m_company->tables().all<DB_Maintenance_Record>(27).last().seq;
                m_company->tables().change<DB_Maintenance_Record>(seq, [](auto &row) { row.cause = "x"; });
            }
            TestDevice::synchronise();
            // The app is closed between the two versions. The link between the record and its key
            // must therefore be stored, not just held in memory.
            TestDevice::close();
            saveAgain();
        }
        QCOMPARE(remarks(), QStringList("second"));
        // Counted before the second version is sent. If the server took it for a new record, there
        // would be one more row afterwards. This can't be compared if the first row hadn't come
        // yet.
        const int rows = repair()->GetItemsExecuteScalar<DB_Maintenance_Record>();
        QCOMPARE(TestDevice::synchronise(), done);
        QCOMPARE(remarks(), QStringList("second"));
        const DB_Maintenance_Record arrived = m_company->tables().all<DB_Maintenance_Record>(27).last();
        QCOMPARE(arrived.remark, "second");
        QCOMPARE(arrived.GetPics().size(), 1); // the record keeps its photo, although the file was deleted
        QVERIFY(when == "before its row came" ||
                repair()->GetItemsExecuteScalar<DB_Maintenance_Record>() == rows);
        QCOMPARE(differences(), QStringList());
    }

    void anEditThatCannotBeSent_data()
    {
        // The three rows are three ways to fail: with a status, with a page instead of JSON, and
        // with an error inside an answer that otherwise looks successful.
        QTest::addColumn<int>("status");
        QTest::addColumn<bool>("page");
        QTest::addColumn<QString>("text");
        QTest::newRow("server error") << 500 << false << "";
        QTest::newRow("page to sign in") << 0 << true << "";
        QTest::newRow("error in the answer") << 0 << false << R"({"status":"error"})";
    }
    void anEditThatCannotBeSent()
    {
        QFETCH(int, status);
        QFETCH(bool, page);
        QFETCH(QString, text);
        TestDevice::synchronise();
        auto facility = *repair()->GetItems<DB_Facility>()[3];
        facility.remark = "edited";
        db_inter::Save(facility);
        {
            // Others change the name while the edit waits. The braces end the pause before the
            // next synchronisation starts.
            const auto pause = m_company->pause();
            m_company->tables().change<DB_Facility>(facility.seq, [](auto &row) { row.name = "theirs"; });
        }
        m_company->misbehave(
            {.path = "api-upload", .status = status, .page = page, .text = text.toStdString()});
        QCOMPARE(TestDevice::synchronise(), notSent);
        auto stored = *repair()->GetItems<DB_Facility>()[3];
        QCOMPARE(stored.remark, "edited");
        // The entry keeps its UUID after a failure, so that it remains the same change when it is
        // sent again.
        QCOMPARE(stored.UUID, facility.UUID);
        // A second edit starts from the joined row. Both the earlier remark and the new floor must
        // arrive.
        stored.floor = "9F";
        db_inter::Save(stored);
        m_company->behave();
        QCOMPARE(TestDevice::synchronise(), done);
        QCOMPARE(m_company->tables().find<DB_Facility>(facility.seq)->remark, "edited");
        QCOMPARE(m_company->tables().find<DB_Facility>(facility.seq)->floor, "9F");
        QCOMPARE(differences(), QStringList());
    }

    // Servers accept records and photos in many ways. Only a few answers are refusals.
    void whatTheServerAnswers_data()
    {
        QTest::addColumn<QStringList>("paths");
        QTest::addColumn<Fault>("answer");
        // Three entries are waiting: a report, a photo and a maintenance record. Refusals keep all
        // three, acceptances none.
        QTest::addColumn<int>("refused");
        const QStringList uploads{"api-create-rsc-post", "api-upload"};
        // A refusal comes early, so that the server stores nothing. The texts below are
        // acceptances, where the server does its work and only the answer is unusual: a status of
        // 0 or a missing one isn't an error.
        for (const char *text : {R"({"status":"error"})", R"({"status":false})", R"({"status":"False"})",
                                 R"({"status":"fail"})"})
            QTest::newRow(text) << uploads << Fault{.early = true, .text = text} << 3;
        for (const char *text : {"{}", R"({"status":0})", R"({"status":"success","data":[]})"})
            QTest::newRow(text) << uploads << Fault{.text = text} << 0;
        QTest::newRow("nothing, to a photo")
            << QStringList("api-upload-facility") << Fault{.status = 200} << 0;
    }
    void whatTheServerAnswers()
    {
        QFETCH(QStringList, paths);
        QFETCH(Fault, answer);
        TestDevice::synchronise();
        auto report = newReport("漏水");
        db_inter::Save(report);
        inter_DB_Facility(repair()->GetItems<DB_Facility>()[4]).UploadFacilityPic(1, "photo");
        DB_Maintenance_Record record;
        record.comid = 27;
        record.remark = "正常";
        db_inter::Save(record);
        // "api-upload" is also a part of the path for photos of facilities, so these two paths
        // cover all three entries.
        for (const QString &path : paths) {
            answer.path = path.toStdString();
            m_company->misbehave(answer);
        }
        TestDevice::synchronise();
        QTEST(int(Outbox(*repair()).unsentOf("lin.shufen").size()), "refused");
        m_company->behave();
        QCOMPARE(TestDevice::synchronise(), done);
        QCOMPARE(differences(), QStringList());
    }

    void aPageIsMissing()
    {
        // The table must be longer than one page of 5000 rows. Pages are counted from 0, so "1"
        // below is the second page, whose answer is cut off.
        m_company->grow(8000);
        m_company->misbehave({.form = {{"table", facilities.toStdString()}, {"page", "1"}}, .cutAfter = 500});
        QCOMPARE(TestDevice::synchronise(), failed);
        // The rows of the first page are kept, although the table isn't complete.
        QVERIFY(repair()->GetItemsExecuteScalar<DB_Facility>() > 0);
        m_company->behave();
        QCOMPARE(TestDevice::synchronise(), done);
        QCOMPARE(differences(), QStringList());
    }

    void othersWorkBetweenTwoPages_data()
    {
        QTest::addColumn<bool>("filled");
        QTest::addColumn<bool>("hasFigures"); // of the server, to compare the tables
        QTest::newRow("first download") << false << true;
        QTest::newRow("first download without figures") << false << false;
        QTest::newRow("later one") << true << true;
    }
    void othersWorkBetweenTwoPages()
    {
        QFETCH(bool, filled);
        QFETCH(bool, hasFigures);
        m_company->grow(8000);
        // All rows are changed, so that the later download has several pages as well. With few
        // changed rows, there would be no gap between two pages.
        if (filled) {
            TestDevice::synchronise();
            const auto pause = m_company->pause();
            for (const DB_Facility &each : m_company->tables().all<DB_Facility>(27))
                m_company->tables().change<DB_Facility>(each.seq, [](auto &row) { row.remark = "new"; });
        }
        const auto all = m_company->tables().all<DB_Facility>(27);
        // The change is made once, when the second page is requested. The deleted first row moves
        // all others up by one, so one row slips from the second page to the first, which has
        // already been read.
        m_company->beforeAnswers([&, once = true](const SeenRequest &request) mutable {
            if (request.field("page") != "1" || request.field("table") != facilities || !once)
                return;
            once = false;
            m_company->tables().remove<DB_Facility>(all[0].seq);
            m_company->tables().change<DB_Facility>(all.last().seq, [](auto &row) { row.name = "last"; });
        });
        // Without the figures of the server, the first run can't notice the row that slipped
        // through, but it still ends normally. The next run has the figures, and must repair the
        // table.
        if (!hasFigures) {
            m_company->misbehave({.path = "api-get-synctime", .text = R"({"values":{}})"});
            QCOMPARE(TestDevice::synchronise(), done);
            m_company->behave();
        }
        QCOMPARE(TestDevice::synchronise(), done);
        QCOMPARE(differences(), QStringList());
    }

    // The newest time, the number of its rows and that of all rows stay the same, so that the change is only
    // found after a minute.
    void aChangeWithAnEarlyDate_data()
    {
        QTest::addColumn<QString>("change");
        for (const char *change : {"a row is saved twice within a second", "the server's clock is slow",
                                   "the device's clock is ahead", "a row replaces another"})
            QTest::newRow(change) << change;
    }
    void aChangeWithAnEarlyDate()
    {
        QFETCH(QString, change);
        const auto reset = qScopeGuard(&DeviceClock::reset);
        const auto all = m_company->tables().all<DB_Facility>(27);
        if (change.endsWith("ahead")) {
            // The server's clock is stopped at the present time, and the device's clock is put two
            // days ahead. The device must not conclude from its own clock that the minute for the
            // server's rows has passed.
            m_company->tables().fixClock(DateTime::now());
            DeviceClock::ahead += 2 * 86'400;
            QCOMPARE(TestDevice::synchronise(), done);
        }
        // Row 3 gets the newest time, and row 4 the same one. All later changes are dated at this
        // time or 4 seconds before it.
        m_company->tables().change<DB_Facility>(all[3].seq, [](auto &row) { row.remark = "now"; });
        changeEarly(all[4], 0);
        QCOMPARE(TestDevice::synchronise(), done);
        m_company->forget();
        QCOMPARE(TestDevice::synchronise(), done);
        // This is the number of requests of a run that finds nothing to do. The check at the end
        // compares with it, to show that the device doesn't search again and again.
        const qsizetype idle = m_company->requests().size();

        if (change.endsWith("within a second")) {
            changeEarly(all[4], 0);
        } else if (change.endsWith("slow") || change.endsWith("ahead")) {
            changeEarly(all[5], 4);
        } else {
            DB_Facility added = all[6];
            // With 0 as its key, the row is added as a new one. Another row is deleted below, so
            // that the total stays the same.
            added.seq = 0;
            changeEarly(added, 4);
            m_company->tables().remove<DB_Facility>(all[6].seq);
        }
        QCOMPARE(TestDevice::synchronise(), done);
        // The run reports success but has missed the change. This is expected: it confirms that
        // the figures alone don't reveal it.
        QVERIFY(!differences().isEmpty());
        if (!change.endsWith("another")) { // comparing the keys doesn't find the changed row
            // A deleted row changes the total, so the device compares the keys. That removes the
            // deleted row, but the changed one has the same key as before.
            m_company->tables().remove<DB_Facility>(all[7].seq);
            QCOMPARE(TestDevice::synchronise(), done);
        }
        // One minute later, the device looks at the latest rows again and finds the change.
        DeviceClock::ahead += 60;
        QCOMPARE(TestDevice::synchronise(), done);
        QCOMPARE(differences(), QStringList());
        m_company->forget();
        QCOMPARE(TestDevice::synchronise(), done);
        QCOMPARE(m_company->requests().size(), idle);
    }

    void aStockWithAnEarlyDate()
    {
        enter(OAuthController::AST);
        const auto assets = DB_TableBase_ast::I();
        DB_Consumable consumable = m_company->tables().all<DB_Consumable>(27)[0];
        // The stock is 56. The user takes 1, others take 2, and their change is dated 4 seconds
        // too early to be noticed by its time. The result must be 53. If the device sent its own
        // 55, the two pieces of the others would be back in stock.
        consumable.inventory = 56;
        changeEarly(consumable, 0);
        TestDevice::synchronise(assets);
        take(consumable.id, 1);
        consumable.inventory -= 2;
        changeEarly(consumable, 4);
        QCOMPARE(TestDevice::synchronise(assets), done);
        QCOMPARE(m_company->tables().find<DB_Consumable>(consumable.id)->inventory, 53);
    }

    // The app offers the first download until every table is complete.
    void aTableFailsInTheFirstDownload()
    {
        m_company->misbehave({.path = "api-download", .form = {{"table", "RscPost"}}, .status = 500});
        QCOMPARE(TestDevice::synchronise(), failed);
        QVERIFY(!repair()->WasSynchronised());
        m_company->behave();
        QCOMPARE(TestDevice::synchronise(), done);
        QVERIFY(repair()->WasSynchronised());
        // Once everything was complete, later failures don't take the device back to the offer of
        // a first download.
        m_company->misbehave({.path = "api-download", .status = 500});
        TestDevice::synchronise();
        QVERIFY(repair()->WasSynchronised());
    }

    void failedDownloadsDeleteNothing_data()
    {
        QTest::addColumn<QStringList>("routes");
        QTest::addColumn<QString>("response");
        QTest::newRow("errors") << QStringList{"api-download", "api-get-keys"}
                                << R"({"status":"error","message":"?"})";
        // An empty list of keys would mean that every row was deleted. It has to be treated as a
        // failure.
        QTest::newRow("no keys") << QStringList{"api-get-keys"} << R"({"values":[]})";
    }
    void failedDownloadsDeleteNothing()
    {
        QFETCH(QStringList, routes);
        QFETCH(QString, response);
        TestDevice::synchronise();
        const int rows = repair()->GetItemsExecuteScalar<DB_Facility>();
        const auto all = m_company->tables().all<DB_Facility>(27);
        {
            const auto pause = m_company->pause();
            // The deleted row makes the totals differ, so that the device has a reason to ask for
            // the keys.
            m_company->tables().remove<DB_Facility>(all[2].seq);
        }
        for (const QString &route : routes)
            m_company->misbehave({.path = route.toStdString(), .text = response.toStdString()});
        QCOMPARE(TestDevice::synchronise(), failed);
        QVERIFY(!TestDevice::texts.contains(done));
        // The number is the one from before the deletion, so even the row that was rightly deleted
        // stays until the keys can be read.
        QCOMPARE(repair()->GetItemsExecuteScalar<DB_Facility>(), rows);
        m_company->behave();
        TestDevice::synchronise();
        QCOMPARE(differences(), QStringList());
    }

    // If the server doesn't return the number of rows and the time of the last change for a table, the table
    // is still downloaded, but no rows are deleted.
    void synchronisesWithoutTheServersTotals_data()
    {
        QTest::addColumn<QString>("values");
        // The name has one backslash. JSON needs two for it, and the C++ literal needs four.
        const QString table = "\"equip\\\\EquipmentMainRecord\":";
        QTest::newRow("left out") << "{}";
        QTest::newRow("an empty list") << "[]";
        QTest::newRow("null") << '{' + table + "null}";
        QTest::newRow("null figures")
            << '{' + table + R"({"sync_time":null,"count":null,"totalcount":null}})";
    }
    void synchronisesWithoutTheServersTotals()
    {
        QFETCH(QString, values);
        // With small pages, the device can't use a total to know how many pages there are, so it
        // has to notice the end of the table itself.
        PageDownload::MostRows = 100; // tables are downloaded in several pages
        const auto restore = qScopeGuard([] { PageDownload::MostRows = 5000; });
        m_company->misbehave(
            {.path = "api-get-synctime", .text = ("{\"values\":" + values + '}').toStdString()});
        QCOMPARE(TestDevice::synchronise(), done);
        QVERIFY(repair()->WasSynchronised());
        QCOMPARE(differences(), QStringList());

        const int changed = repair()->GetItems<DB_Facility>()[5]->seq;
        const int deleted = repair()->GetItems<DB_Facility>()[7]->seq;
        {
            const auto pause = m_company->pause();
            m_company->tables().change<DB_Facility>(changed, [](auto &row) { row.remark = "theirs"; });
            m_company->tables().remove<DB_Facility>(deleted);
        }
        m_company->forget();
        // A changed row still arrives, as it comes with the download. The deleted one stays,
        // because nothing shows whether it was deleted or just not sent.
        QCOMPARE(TestDevice::synchronise(), done);
        QCOMPARE(repair()->Find<DB_Facility>("seq", changed)->remark, "theirs");
        QVERIFY(repair()->Find<DB_Facility>("seq", deleted));

        auto edited = *repair()->GetItems<DB_Facility>()[3];
        edited.remark = "mine";
        db_inter::Save(edited);
        QCOMPARE(TestDevice::synchronise(), done);
        QCOMPARE(m_company->tables().find<DB_Facility>(edited.seq)->remark, "mine");
        // The requests since forget() must ask for changes from a known time. A time in the year 1
        // would download the whole table again in each run.
        for (const SeenRequest &request : m_company->requests()) {
            if (request.path.endsWith("api-download") && request.field("table") == facilities)
                QVERIFY(!request.field("sync_time").startsWith("0001"));
        }
        float size = 0;
        TestDevice::run(repair()->GetAllSize([&](float MB) { size = MB; }));
        QVERIFY(size > 0); // new devices don't offer a download of size 0

        m_company->behave();
        // With the figures back, the deleted row is found and removed.
        QCOMPARE(TestDevice::synchronise(), done);
        QCOMPARE(differences(), QStringList());
    }

    void anotherCommunityInMidRun()
    {
        const auto first = repair();
        m_company->misbehave(
            {.path = "api-download", .form = {{"table", "equip\\EquipmentPicRecord"}}, .silent = true});
        const TaskHandle running = TaskHost::Instance()->start(first->SyncAll());
        TestDevice::runUntil([&] { return tablesOf("api-download").contains("equip\\EquipmentPicRecord"); });
        // A page asks for a single table while the run hangs. It has to wait for the run, until
        // the change of community ends it.
        const TaskHandle page = TaskHost::Instance()->start(first->Sync(recordType<DB_Facility>()));
        OAuthController::SetCOMID(15);
        int frames = 0;
        // The frames are only counted while the page's task runs, and end the wait after 100, so
        // that the test can't hang.
        TestDevice::runUntil([&] { return !page.running() || ++frames == 100; });
        QVERIFY(running.running() && !page.running()); // it doesn't wait for the response
        m_company->behave();
        TestDevice::runUntil([&] { return !running.running(); });
        // Another community has another database. A pointer from before the change still refers to
        // the old one, so the tests call repair() again after each change.
        QVERIFY(repair() != first);
        QCOMPARE(repair()->GetItemsExecuteScalar<DB_Facility>(), 0);
        for (const int community : {15, 27}) {
            OAuthController::SetCOMID(community);
            QCOMPARE(TestDevice::synchronise(), done);
            QCOMPARE(differences(), QStringList());
        }
    }

    // The user changes the community or account while the login to the server is pending. The synchronisation
    // then ends, and so do all tasks that wait for it.
    void leavingTheCommunityEndsAllSynchronisations_data()
    {
        QTest::addColumn<bool>("signsOut");
        QTest::newRow("for another community") << false;
        QTest::newRow("to another person") << true;
    }
    void leavingTheCommunityEndsAllSynchronisations()
    {
        QFETCH(bool, signsOut);
        TestDevice::synchronise();
        auto facility = *repair()->GetItems<DB_Facility>()[3];
        facility.remark = "kept";
        db_inter::Save(facility);
        DB_Rsc_Post_NewPost report = newReport("留下");
        db_inter::Save(report);

        // The login takes half a second. All tasks are started before it ends, so that they wait
        // when the user leaves.
        m_company->misbehave({.path = "api-login", .delay = 0.5});
        m_company->forget();
        const auto left = repair();
        QStringList texts;
        left->OnSyncProgress.add([&](auto, const QString &text, float) { texts << text; });
        QList<TaskHandle> tasks;
        float size = 0;
        bool listed = false;
        // The handles are collected, so that one condition can wait for all tasks together.
        const auto start = [&](Task task) { tasks << TaskHost::Instance()->start(std::move(task)); };
        start(left->SyncAll());
        start(left->SyncNext({}));
        start(left->SyncNext({&recordType<DB_Facility>()}));
        start(left->Sync(recordType<DB_Facility>()));
        start(db_inter::DoSyncNewPost());
        TestDevice::runUntil([&] { return !m_company->paths().filter("api-login").isEmpty(); });
        if (signsOut) {
            OAuthController::Logout();
            QVERIFY(TestDevice::signIn(m_company->codeFor("chen.zhihao")));
        } else {
            OAuthController::SetCOMID(15);
        }
        // These two start after the database was left. They must end too, and call their
        // callbacks, because a page might be waiting for them.
        start(left->SyncList({&recordType<DB_Facility>()}, [&] { listed = true; }));
        start(left->GetAllSize([&](float MB) { size = MB; }));
        TestDevice::runUntil([&] { return std::ranges::none_of(tasks, &TaskHandle::running); });
        // Apart from the login, which was already on its way, nothing may be requested for a
        // community that the user has left.
        QStringList asked = m_company->paths().filter("/api-");
        asked.removeIf([](const QString &path) { return path.contains("api-login"); });
        QCOMPARE(asked, QStringList());
        // A size of -1 stands for an unknown size. The shared flag has to be cleared, or no later
        // synchronisation could start, and the run must not claim success.
        QVERIFY(listed && size == -1 && !Database::PreventSyncLoop && !texts.contains(done));
        QVERIFY_THROWS_EXCEPTION(std::exception, left->connection());

        m_company->behave();
        OAuthController::SetCOMID(27);
        // The rows were downloaded before the user left, and they must still be there without
        // another synchronisation.
        QCOMPARE(repair()->GetItemsExecuteScalar<DB_Facility>(),
                 m_company->tables().all<DB_Facility>(27).size());
        QCOMPARE(TestDevice::synchronise(), done);
        // In the second row, chen.zhihao is signed in now and sends what lin.shufen has saved.
        QCOMPARE(titled("留下"), 1);
        QCOMPARE(m_company->tables().find<DB_Facility>(facility.seq)->remark, "kept");
        QCOMPARE(differences(), QStringList());
    }

    // An upload reaches the server after the user has opened another community, returned, and changed the
    // same record again.
    void changedAgainAfterReturning_data()
    {
        QTest::addColumn<bool>("forAPage"); // a page sends the second change
        QTest::newRow("everything is synchronised") << false;
        QTest::newRow("a page sends its change") << true;
    }
    void changedAgainAfterReturning()
    {
        QFETCH(bool, forAPage);
        enter(OAuthController::AST);
        const int consumable = m_company->tables().all<DB_Consumable>(27)[0].id;
        // The first change is sent, but its answer comes late, while the user has already left and
        // returned. The second change is saved before that answer.
        TaskHandle left = leaveWhileSending(DB_TableBase_ast::I(), [=] { take(consumable, 2); });
        take(consumable, 3);
        send<DB_Consumable>(DB_TableBase_ast::I(), forAPage);
        TestDevice::runUntil([&] { return !left.running(); });
        QCOMPARE(TestDevice::synchronise(DB_TableBase_ast::I()), done);
        const auto changes = m_company->tables().all<DB_Consumable_Inventory_Log>(27);
        // With a stock of 20, for example, the last two entries must say 20 and 18, and the stock
        // must be 15. If the second change started from the old stock, both would say 20, and the
        // stock would be 17.
        const int before = changes[changes.size() - 2].original_amount;
        QCOMPARE(m_company->tables().find<DB_Consumable>(consumable)->inventory, before - 5);
        QCOMPARE(changes.last().original_amount, before - 2);
        QCOMPARE(TestDevice::differences(*m_company, *DB_TableBase_ast::I()), QStringList());

        // The same again for a text, where the later value has to win instead of being added up.
        enter(OAuthController::RSC);
        const int line = m_company->tables().all<DB_Rsc_Equip>(27)[0].id;
        left = leaveWhileSending(repair(), [=] { describe(line, "有異音"); });
        describe(line, "漏水");
        send<DB_Rsc_Equip>(repair(), forAPage);
        TestDevice::runUntil([&] { return !left.running(); });
        QCOMPARE(TestDevice::synchronise(), done);
        QCOMPARE(m_company->tables().find<DB_Rsc_Equip>(line)->e_desc, "漏水");
        QCOMPARE(differences(), QStringList());
    }

    // Only the offer of a first download doesn't wait for an upload that was pending when the user left.
    void returningUserWaitsForThePendingUpload()
    {
        const int line = m_company->tables().all<DB_Rsc_Equip>(27)[0].id;
        // The server doesn't answer this upload until behave() is called, so it stays pending
        // during all three visits.
        const TaskHandle left =
            leaveWhileSending(repair(), [=] { describe(line, "有異音"); }, {.silent = true});
        m_company->forget();
        // Users wait for 0.4 seconds instead of 8, which keeps the test short.
        HttpClient::patience = 0.4;
        const auto restore = qScopeGuard([] { HttpClient::patience = 8; });
        QList<TaskHandle> tasks;
        const auto start = [&](Task task) { tasks << TaskHost::Instance()->start(std::move(task)); };
        const auto startAll = [&] {
            tasks.clear();
            start(repair()->SyncAll());
            start(repair()->SyncNext({}));
            start(repair()->Sync(recordType<DB_Rsc_Equip>()));
            start(repair()->SyncNewPost(false));
            start(repair()->SyncPicNewPost(false));
        };
        const auto haveEnded = [&] { return std::ranges::none_of(tasks, &TaskHandle::running); };
        for (int visit = 0; visit < 3; ++visit) {
            startAll();
            // attend() returns false here for every task: the page is free again, although the
            // task itself goes on in the background.
            for (const TaskHandle &task : std::as_const(tasks))
                QVERIFY(!TestDevice::run(HttpClient::attend(task))); // the user needn't wait
            // None of the tasks has begun to talk to the server, since all wait for the upload. If
            // they went on, the server could get a newer change before the older one.
            QCOMPARE(m_company->paths().filter("api-login"), QStringList());
            OAuthController::SetCOMID(15);
            TestDevice::runUntil(haveEnded);
            // Leaving ends the tasks of this visit, but not the upload, which has been sent and
            // may still reach the server.
            QVERIFY(left.running());
            OAuthController::SetCOMID(27);
        }
        float size = 0;
        // The size is only read, so it can't disturb the order of changes and is answered at once.
        TestDevice::run(repair()->GetAllSize([&](float MB) { size = MB; }));
        QVERIFY(size > 0 && left.running());

        // The last group isn't interrupted. It must end by itself as soon as the server answers
        // again.
        startAll();
        m_company->behave();
        TestDevice::runUntil(haveEnded);
        QCOMPARE(m_company->tables().find<DB_Rsc_Equip>(line)->e_desc, "有異音");
        QCOMPARE(differences(), QStringList());
    }

    void photosOfAnotherCommunityStay()
    {
        DB_Rsc_Post_NewPost report = newReport("破裂");
        report.pics = JsonColumn::text(QStringList{photo("here")});
        db_inter::Save(report);
        // The object marks its paths as used for as long as it lives, here until the end of the
        // test, like a form that is still open.
        PhotoFiles::Held form;
        form.paths << photo("open form");
        photo("nobody's");
        OAuthController::SetCOMID(15);
        QCOMPARE(TestDevice::synchronise(), done);
        // The photo that nobody refers to was deleted. The one for the report remains, although
        // its community isn't open, and so does the one of the form.
        QCOMPARE(QDir(PhotoFiles::newPosts()).entryList(QDir::Files).size(), 2);
        OAuthController::SetCOMID(27);
        QCOMPARE(TestDevice::synchronise(), done);
        // Now the report was sent with its photo, and the file isn't needed any more. The file of
        // the open form is left.
        QCOMPARE(m_company->photos().sent().values(), QList<QByteArray>{"here"});
        QCOMPARE(QDir(PhotoFiles::newPosts()).entryList(QDir::Files).size(), 1);
    }

    // The names of photos may come from the server. Such a name must not make the app send a file from
    // outside its folders for photos.
    void otherFilesAreNeverSent()
    {
        TestDevice::synchronise();
        auto post = *repair()->GetItems<DB_Rsc_Post>()[0];
        // This file exists in the app's own folder, so it could really be read. Without that, the
        // check would prove nothing.
        const QString secret = m_folder->filePath("set.json");
        QVERIFY(QFile::exists(secret));
        // arg() replaces both places in one pass here, so that a percent sign in the first path
        // can't be taken for the second place.
        post.extra = QString(R"({"f_pics":["%1","%2"],"later":{"b":1,"a":0.5}})").arg(secret, photo("mine"));
        db_inter::Save(post);
        QCOMPARE(TestDevice::synchronise(), done);
        QCOMPARE(m_company->photos().sent().values(), QList<QByteArray>{"mine"});
        const QString name = m_company->photos().sent().firstKey().section('/', -1);
        // The foreign path becomes an empty name, which keeps the place of the second photo.
        // Fields that the app doesn't know must come back unchanged, with "b" still before "a".
        // QJsonObject would sort them.
        QCOMPARE(m_company->tables().find<DB_Rsc_Post>(post.id)->extra,
                 QString(R"({"f_pics":["","%1"],"later":{"b":1,"a":0.5}})").arg(name));
    }

    void theReportOfAPhotoIsMissing_data()
    {
        QTest::addColumn<bool>("deleted"); // the report was deleted on the server
        QTest::newRow("not here yet") << false;
        QTest::newRow("gone for good") << true;
    }
    void theReportOfAPhotoIsMissing()
    {
        QFETCH(bool, deleted);
        TestDevice::synchronise();
        auto line = *repair()->GetItems<DB_Rsc_Equip>()[0];
        line.e_desc = "裂縫";
        line.e_pics = QString(R"({"pic1":"%1","pic2":"","pic3":""})").arg(photo("crack"));
        db_inter::Save(line);
        // Only the row on this device is deleted, as if the report had never arrived. The
        // equipment line still refers to it.
        repair()->Execute({"delete from \"DB_Rsc_Post\" where id = ?", {line.rsc_id}});
        if (deleted) {
            const auto pause = m_company->pause();
            m_company->tables().remove<DB_Rsc_Post>(line.rsc_id);
        }

        // While the table of reports can't be downloaded, the equipment line and its photo must wait.
        m_company->misbehave({.path = "api-", .form = {{"table", "RscPost"}}, .status = 500});
        QCOMPARE(TestDevice::synchronise(), failed);
        // The second run shows that the entry also survives repeated failures, and isn't given up
        // after the first.
        QCOMPARE(TestDevice::synchronise(), failed);
        m_company->behave();
        QCOMPARE(TestDevice::synchronise(), done);
        // If the report is gone from the server, nothing is sent: neither the photo nor the text
        // of its line.
        QCOMPARE(m_company->photos().sent().values(),
                 deleted ? QList<QByteArray>() : QList<QByteArray>{"crack"});
        QCOMPARE(m_company->tables().find<DB_Rsc_Equip>(line.id)->e_desc == "裂縫", !deleted);
        // The folder is empty after the photo was sent. If the report is gone, the file stays,
        // because its entry is still in the outbox.
        QCOMPARE(QDir(PhotoFiles::newPosts()).isEmpty(), !deleted);
    }

    // Of two photos for one place, the later one stays, even if the first upload fails.
    void photosKeepTheirOrder()
    {
        TestDevice::synchronise();
        const auto facility = inter_DB_Facility(repair()->GetItems<DB_Facility>()[3]);
        facility.UploadFacilityPic(1, "old");
        facility.UploadFacilityPic(1, "new");
        // The first three uploads fail before the server has stored anything. If the device then
        // went on with the next photo and sent the old one later, the old one would win.
        m_company->misbehave({.path = "api-upload-facility", .times = 3, .early = true, .status = 500});
        QCOMPARE(TestDevice::synchronise(), notSent);
        QCOMPARE(TestDevice::synchronise(), done);
        // The photos are compared by their hashes, because the server gives the files names of
        // their own.
        for (const DB_Facility_Pic &each : m_company->tables().all<DB_Facility_Pic>(27)) {
            if (each.equip_seq == facility.Facility->seq && each.pic_order == 1)
                QCOMPARE(each.pic_md5, QCryptographicHash::hash("new", QCryptographicHash::Md5).toHex());
        }
        QCOMPARE(differences(), QStringList());
    }

    void recordsForDeletedRowsStayInTheOutbox()
    {
        TestDevice::synchronise();
        const int report = repair()->GetItems<DB_Rsc_Post>()[0]->id;
        DB_Rsc_Post_NewPost reply = newReport("回覆");
        reply.reply_to = QString::number(report);
        reply.pics = JsonColumn::text(QStringList{photo("reply")});
        db_inter::Save(reply);
        const auto facility = inter_DB_Facility(repair()->GetItems<DB_Facility>()[3]);
        facility.UploadFacilityPic(1, "photo");
        // Both requests fail early, so that the reply and the photo are still waiting when the
        // rows they belong to are deleted.
        for (const char *route : {"api-create-rsc-post", "api-upload-facility"})
            m_company->misbehave({.path = route, .early = true, .status = 500});
        QCOMPARE(TestDevice::synchronise(), notSent);
        QCOMPARE(repair()->GetItemsExecuteScalar<DB_NewData>(), 2);
        {
            const auto pause = m_company->pause();
            m_company->tables().remove<DB_Rsc_Post>(report);
            m_company->tables().remove<DB_Facility>(facility.Facility->seq);
        }
        // The run is a success even though two entries are left. They can't be sent any more, but
        // they are the user's work, so only the user may discard them.
        QCOMPARE(TestDevice::synchronise(), done);
        QCOMPARE(repair()->GetItemsExecuteScalar<DB_NewData>(), 2);
        // Each notice stands for one such entry. After both were discarded, nothing distinguishes
        // the device from the server.
        for (const auto &notice : BlockedWork(*repair()).notices())
            BlockedWork(*repair()).discard(notice->UUID2);
        QCOMPARE(differences(), QStringList());
    }

    void diskFull()
    {
        m_company->grow(8000);
        TestDevice::synchronise();
        const auto all = m_company->tables().all<DB_Facility>(27);
        {
            // All rows are changed, so that the next download has to write more than the disk can
            // take.
            const auto pause = m_company->pause();
            for (const DB_Facility &each : all)
                m_company->tables().change<DB_Facility>(each.seq, [](auto &row) { row.remark = "new"; });
        }
        {
            const FullDisk full(100'000);
            QCOMPARE(TestDevice::synchronise(), "儲存失敗，請確認裝置空間後再試一次");
        }
        // No row may be lost when writing fails in the middle of the table. The next run, with
        // enough space, completes it.
        QCOMPARE(repair()->GetItemsExecuteScalar<DB_Facility>(), all.size());
        QCOMPARE(TestDevice::synchronise(), done);
        QCOMPARE(differences(), QStringList());
    }

    // The app is started while the disk is full. Lists still work, and a message says why nothing can be
    // saved.
    void startedOnAFullDisk()
    {
        TestDevice::synchronise();
        const int all = repair()->GetItemsExecuteScalar<DB_Facility>();
        TestDevice::close();
        QStringList told;
        const auto id = DatabaseTrouble::occurred.add([&](const QString &text) { told << text; });
        // The callback refers to a variable of this test, so it has to be removed even if a check
        // fails on the way.
        const auto forget = qScopeGuard([=] { DatabaseTrouble::occurred.remove(id); });
        {
            const FullDisk full(0);
            QCOMPARE(repair()->GetItemsExecuteScalar<DB_Facility>(), all);
            DB_Rsc_Post_NewPost report = newReport("滿");
            // A failed save must be reported to the caller. Otherwise, the page would close its
            // form, and the report would be lost.
            QVERIFY_THROWS_EXCEPTION(SQLiteException, db_inter::Save(report));
            QCOMPARE(TestDevice::synchronise(), "儲存失敗，請確認裝置空間後再試一次");
        }
        // Reading, saving and synchronising all met the full disk, but the user is told once.
        QCOMPARE(told.size(), 1);
        // The database is closed, so that it is opened again with enough space.
        TestDevice::close();
        QCOMPARE(TestDevice::synchronise(), done);
    }

    void noServer()
    {
        for (int i = 0; i < 3; ++i) {
            DB_Rsc_Post_NewPost report = newReport("離線");
            db_inter::Save(report);
        }
        m_company->close();
        QCOMPARE(TestDevice::synchronise(), unanswered);
        QCOMPARE(TestDevice::texts.count(unanswered), 2); // shown once immediately, and once at the end
        QCOMPARE(repair()->GetNewDataItems<DB_Rsc_Post_NewPost>().size(), 3);
        // Both locks have to be released after a failure, or no synchronisation could start until
        // the app is closed.
        QVERIFY(!repair()->SyncAllLock && !repair()->SyncOneLock);
    }

    // If the sign-in has expired, the message asks the user to sign in. It doesn't suggest another
    // synchronisation, because that would fail too.
    void aSignInThatRanOut()
    {
        // The session, the token and the way to get a new one all fail, so the app has nothing
        // left to sign in with by itself.
        m_company->misbehave({.path = "access_token", .status = 400});
        m_company->expireTokens();
        m_company->expireSessions();
        DB_Rsc_Post_NewPost report = newReport("離線");
        db_inter::Save(report);
        QCOMPARE(TestDevice::synchronise(), "請重新登入");
        QCOMPARE(TestDevice::texts.filter("請重新同步"), QStringList());
        QCOMPARE(repair()->GetNewDataItems<DB_Rsc_Post_NewPost>().size(), 1);
    }

    // The first request without a response ends the synchronisation.
    void silentServerEndsTheSynchronisation()
    {
        // This is how long a request may stay silent before it counts as unanswered.
        MainSetting::SilentSeconds = 2; // longer than a response takes, even on a busy machine
        for (const int answered : {0, 1, 4}) {
            m_company->forget();
            // The first requests are answered, as many as the number says, and all later ones are
            // silent. With 4 answered, the device may ask for 5 paths: the fifth is the silent
            // one, and no other may follow it.
            m_company->misbehave({.path = "/", .spares = answered, .silent = true});
            QCOMPARE(TestDevice::synchronise(), unanswered);
            QStringList asked = m_company->paths();
            asked.removeDuplicates(); // requests for pages of a table have the same path
            QCOMPARE(asked.size(),
                     std::max(answered + 1, 2)); // the app always signs in to two back ends first
            m_company->behave();
        }
        // The usual limit is set again before the last run, which shows that the device recovers.
        MainSetting::SilentSeconds = 60;
        QCOMPARE(TestDevice::synchronise(), done);
    }

    // A pending response to an unrelated request must not extend the time that users wait for a
    // synchronisation.
    void unrelatedDownloadDoesntProlongTheWait()
    {
        WebServer other;
        // The image has 300,000 bytes and comes at 50,000 bytes per second, so it takes 6 seconds.
        // The login takes 3, and users wait for 1. The image is thus still on its way when the
        // wait has to end.
        other.Get("/", [](const auto &, auto &response) {
            response.set_content(std::string(300'000, 'x'), "image/png"); // images aren't compressed
        });
        other.misbehave({.path = "/", .bytesPerSecond = 50'000});
        other.open();
        m_company->misbehave({.path = "api-login", .delay = 3});
        HttpClient::patience = 1;
        const auto restore = qScopeGuard([] { HttpClient::patience = 8; });
        const HttpReplyPtr unrelated = HttpClient::send({.url = other.address()});
        const TaskHandle run = TaskHost::Instance()->start(repair()->SyncAll());
        const TaskHandle next = TaskHost::Instance()->start(repair()->SyncNext({}));
        for (const TaskHandle &waited : {run, next})
            QVERIFY(!TestDevice::run(HttpClient::attend(waited)));
        // If the image had already arrived, the checks above would prove nothing.
        QCOMPARE(unrelated->state(), HttpReply::Running);
        // The download is ended before its server goes out of scope.
        unrelated->abort();
        TestDevice::runUntil([&] { return !run.running() && !next.running(); });
    }

    // Synchronisations for which a page shows the loading panel.
    void synchronisationOfAPageShowsTheLoadingPanel()
    {
        QStringList panel;
        // The ids are kept, because the callbacks refer to variables of this test and are removed
        // at its end.
        const auto shown = LoadingSignals::shown.add([&](const QString &text) { panel << text; });
        const auto closed = LoadingSignals::closed.add([&] { panel << "closed"; });
        QStringList progress;
        const auto told = LoadingSignals::progress.add([&](const QString &text, float) { progress << text; });

        bool ended = false;
        db_inter::Sync(DB_Facility(), [&] { ended = true; });
        TestDevice::runUntil([&] { return ended; });
        QCOMPARE(panel, QStringList({"正在同步資料", "closed"}));
        // The table has a single page, so its progress is shown once. The message of a complete
        // synchronisation must not appear for one table.
        QVERIFY(progress.filter("正在讀取第1/1頁").size() == 1 && !progress.contains(done));
        QCOMPARE(repair()->GetItemsExecuteScalar<DB_Facility>(),
                 m_company->tables().all<DB_Facility>(27).size());

        // A contact that is saved during a complete synchronisation is sent before this synchronisation ends.
        const TaskHandle running = TaskHost::Instance()->start(repair()->SyncAll());
        // By now, the complete synchronisation is in the middle of its tables, so the contact has
        // to be sent in between.
        TestDevice::runUntil([&] { return !tablesOf("api-download").filter("RscEquip").isEmpty(); });
        ended = false;
        inter_DB_Rsc_Post::Add_User_Contacts("周永盛", "service@yongsheng.example", [&] { ended = true; });
        TestDevice::runUntil([&] { return ended; });
        QVERIFY(running.running());
        QCOMPARE(panel.last(), "closed");
        // The contact is listed while the run goes on, and again after it. The run could have read
        // the table of contacts before the contact was saved, and must not remove it with that
        // older state.
        QCOMPARE(inter_DB_Rsc_Post::Get_User_Contacts().last()->contact_name, "周永盛");
        TestDevice::runUntil([&] { return !running.running(); });
        QCOMPARE(inter_DB_Rsc_Post::Get_User_Contacts().last()->contact_name, "周永盛");
        QCOMPARE(differences(), QStringList());

        LoadingSignals::shown.remove(shown);
        LoadingSignals::closed.remove(closed);
        LoadingSignals::progress.remove(told);
    }

    // A new report and an edit are saved during a synchronisation, after their tables were already
    // synchronised. They are sent before this synchronisation ends.
    void savedBeforeTheLastTable()
    {
        TestDevice::synchronise();
        // The copy is taken before the run, so that the edit below can be saved at once when the
        // moment has come.
        auto facility = *repair()->GetItems<DB_Facility>()[3];
        const TaskHandle running = TaskHost::Instance()->start(repair()->SyncAll());
        m_company->forget();
        // This table is downloaded in every run, even without changes, and late in the run. The
        // tables of reports and facilities are already done by then.
        TestDevice::runUntil([&] { return tablesOf("api-download").contains("rsc\\SalesServiceSpeed"); });
        DB_Rsc_Post_NewPost report = newReport("最後");
        db_inter::Save(report);
        facility.remark = "last";
        db_inter::Save(facility);
        TestDevice::runUntil([&] { return !running.running(); });
        QCOMPARE(titled("最後"), 1);
        QCOMPARE(differences(), QStringList());
    }

    void anEntryThatCannotBeRead()
    {
        TestDevice::synchronise();
        DB_Rsc_Post_NewPost report = newReport("壞");
        db_inter::Save(report);
        // The first 60 characters of the JSON text are kept, so it ends in the middle and can't be
        // parsed.
        repair()->Execute("update DB_NewData set Content = substr(Content, 1, 60)");
        // One damaged entry must not stop the synchronisation. It isn't sent, but it stays in the
        // outbox, as it may be all that is left of the user's work.
        QCOMPARE(TestDevice::synchronise(), done);
        QCOMPARE(m_company->paths().filter("create-rsc-post").size(), 0);
        QCOMPARE(repair()->GetItemsExecuteScalar<DB_NewData>(), 1);
    }

    void aDamagedFile_data()
    {
        QTest::addColumn<int>("first"); // damaged page, counted from 0
        QTest::addColumn<int>("every"); // distance to the next one
        // The distance is larger than the number of pages in the file, so only one page is
        // damaged. With 6 and 7, the pages 6, 13, 20 and so on are.
        QTest::newRow("its first page") << 0 << 1'000'000;
        QTest::newRow("its first page, after an update of the app") << 0 << 1'000'000;
        QTest::newRow("every seventh page") << 6 << 7;
        QTest::newRow("a page that isn't read at first") << 210 << 1'000'000;
    }
    void aDamagedFile()
    {
        QFETCH(int, first);
        QFETCH(int, every);
        TestDevice::synchronise();
        // Without the column, the database looks like one from before an update. The rescue then
        // meets a table whose columns are in another order than in a new database.
        if (QString(QTest::currentDataTag()).endsWith("update of the app"))
            dropKeys(); // the column is then added again, as the last one
        DB_Rsc_Post_NewPost report = newReport("倖存");
        db_inter::Save(report);
        inter_DB_Facility(repair()->GetItems<DB_Facility>()[3]).UploadFacilityPic(1, "photo");
        const QString path = repair()->DBPath;
        // The file is only changed while the database is closed, so that no page is written back
        // from memory. The path is read before that.
        TestDevice::close();
        {
            QFile file(path);
            QVERIFY(file.open(QFile::ReadWrite));
            // A page has 4096 bytes, so page 6 begins at byte 24,576. Page 0 also has the header
            // of the file, without which SQLite doesn't recognise it as a database.
            for (qint64 page = first; page * 4096 < file.size(); page += every) {
                file.seek(page * 4096);
                file.write(QByteArray(4096, 'x'));
            }
        }
        QStringList told;
        const auto id = DatabaseTrouble::occurred.add([&](const QString &text) { told << text; });
        const auto forget = qScopeGuard([=] { DatabaseTrouble::occurred.remove(id); });
        // The app has to save what it can from the damaged file, and download the rest again. The
        // report and the photo are only on this device, so they must come from the file.
        QCOMPARE(TestDevice::synchronise(), done);
        QCOMPARE(told.size(), 1);
        QVERIFY(repair()->WasSynchronised());
        QCOMPARE(titled("倖存"), 1);
        QVERIFY(m_company->photos().sent().values().contains("photo"));
        QCOMPARE(differences(), QStringList());
    }

    // The first download is interrupted, and others change a row that has already arrived. While the table is
    // downloaded again, they delete an earlier row, so that the changed one moves to a page that was already
    // read.
    void aChangedRowThatMovesToAnEarlierPage()
    {
        // With pages of 100 rows, counted from 0, row 100 is the first one on page 1. When row 0
        // is deleted, it moves to place 99 on page 0, which the device has already read.
        constexpr int rows = 100;
        PageDownload::MostRows = rows;
        const auto restore = qScopeGuard([] { PageDownload::MostRows = 5000; });
        m_company->grow(500);
        // The download breaks off at page 2. The pages 0 and 1 have arrived by then, with the old
        // version of row 100.
        m_company->misbehave({.path = "api-download",
                              .form = {{"table", facilities.toStdString()}, {"page", "2"}},
                              .early = true,
                              .status = 500});
        TestDevice::synchronise();
        m_company->behave();
        const auto all = m_company->tables().all<DB_Facility>(27);
        m_company->tables().change<DB_Facility>(all[rows].seq, [](auto &row) { row.remark = "theirs"; });
        // The deletion comes between the two pages: page 0 has been answered, and page 1 is just
        // being requested.
        m_company->beforeAnswers([&](const SeenRequest &request) {
            if (request.field("table") == facilities && request.field("page") == "1")
                m_company->tables().remove<DB_Facility>(all[0].seq);
        });
        QCOMPARE(TestDevice::synchronise(), done);
        QCOMPARE(differences(), QStringList());
    }

    // While the table is downloaded again because of a new column, others delete a row, so that another one
    // moves to a page that was already read.
    void aRowMovesWhileANewColumnIsDownloaded()
    {
        constexpr int rows = 100;
        PageDownload::MostRows = rows;
        const auto restore = qScopeGuard([] { PageDownload::MostRows = 5000; });
        m_company->grow(500);
        const auto all = m_company->tables().all<DB_Facility>(27);
        // Row 100 is the first on page 1. If it is missed when it moves to page 0, its new column
        // stays empty on the device.
        m_company->tables().change<DB_Facility>(all[rows].seq, [](auto &row) { row.replace_cost = 500; });
        TestDevice::synchronise();
        // Dropping the column and opening the database again looks like an update of the app: the
        // column is added without its values.
        repair()->Execute({R"(alter table "DB_Facility" drop column "replace_cost")"});
        TestDevice::close();
        m_company->beforeAnswers([&](const SeenRequest &request) {
            if (request.field("table") == facilities && request.field("page") == "1")
                m_company->tables().remove<DB_Facility>(all[0].seq);
        });
        QCOMPARE(TestDevice::synchronise(), done);
        QCOMPARE(differences(), QStringList());
    }

    // An update of the app has added a column. The rows on this device don't have its values yet, and no edit
    // may overwrite them with 0. Others change the table during each complete download.
    void aColumnOfANewVersion_data()
    {
        QTest::addColumn<QString>("edited");
        QTest::newRow("not edited") << "";
        QTest::newRow("edited after the update") << "after";
        QTest::newRow("edited before the update") << "before";
        QTest::newRow("edited by a version that didn't note the changed columns") << "long before";
    }
    void aColumnOfANewVersion()
    {
        QFETCH(QString, edited);
        m_company->grow(8000);
        const auto all = m_company->tables().all<DB_Facility>(27);
        const int seq = all[3].seq;
        // The server had this value before the update. Any edit that sends 0 for it would delete
        // the price.
        m_company->tables().change<DB_Facility>(seq, [](auto &row) { row.replace_cost = 500; });
        // Another row is changed ten minutes later. A download of the rows since the newest time
        // would thus skip the one with the price.
        m_company->tables().fixClock(DateTime::now().addSeconds(600));
        m_company->tables().change<DB_Facility>(all[4].seq, [](auto &row) { row.remark = "later"; });
        TestDevice::synchronise();
        const auto edit = [&] {
            auto facility = *repair()->Find<DB_Facility>("seq", seq);
            facility.remark = "edited";
            db_inter::Save(facility);
        };
        // This covers "before" and "long before". Both edits are saved while the column is still
        // known, and it is then taken out of everything that was stored.
        if (edited.endsWith("before"))
            edit();
        repair()->Execute({R"(alter table "DB_Facility" drop column "replace_cost")"});
        // The waiting entry and the note of the original values have to lose the field as well. An
        // older version wouldn't have written it.
        repair()->Execute(
            {R"(update "DB_NewData" set "Content" = json_remove("Content", '$.replace_cost'))"});
        repair()->Execute({R"(update "DB_Edit" set "Before" = json_remove("Before", '$.replace_cost'))"});
        if (edited == "long before")
            repair()->Execute({R"(delete from "DB_Edit")"});
        dropKeys();

        if (edited == "after")
            edit();
        // The device must not offer a first download after an update, although one table has to be
        // read again.
        QVERIFY(repair()->WasSynchronised() && repair()->WasDownloaded(repair()->Tables));
        int downloads = 0;
        // The last row changes each time the second page is requested. Even so, the table has to
        // be read completely just once. If any change restarted the download, a busy table would
        // never be complete.
        m_company->beforeAnswers([&](const SeenRequest &request) {
            if (request.field("table") != facilities || request.field("page") != "1")
                return;
            ++downloads;
            m_company->tables().change<DB_Facility>(all.last().seq, [&](auto &row) { row.num = downloads; });
        });
        QCOMPARE(TestDevice::synchronise(), done);
        QCOMPARE(m_company->tables().find<DB_Facility>(seq)->replace_cost, 500);
        // The edit must have arrived in all rows but the first, in which nothing was edited.
        QCOMPARE(m_company->tables().find<DB_Facility>(seq)->remark == "edited", !edited.isEmpty());
        QCOMPARE(downloads, 1);
        QCOMPARE(differences(), QStringList());
    }

    void pricesArriveAsTheyCame()
    {
        enter(OAuthController::AST);
        const auto assets = DB_TableBase_ast::I();
        {
            const auto pause = m_company->pause();
            const int id = m_company->tables().all<DB_Asset>(27)[0].id;
            // A float has 24 bits for the digits, so it can't hold whole numbers above 16,777,216
            // exactly, let alone this one with a fraction. The price has to pass through the
            // device as a double.
            m_company->tables().change<DB_Asset>(id, [](auto &row) { row.cost = 16'777'217.25; });
        }
        TestDevice::synchronise(assets);
        auto asset = *assets->GetItems<DB_Asset>()[0];
        // The remark is edited and not the price, but the price must come back unchanged with it.
        asset.remark = "edited";
        db_inter::Save(asset);
        QCOMPARE(TestDevice::synchronise(assets), done);
        QCOMPARE(m_company->tables().find<DB_Asset>(asset.id)->cost, 16'777'217.25);
    }

    void aReportWhileAllIsSynchronised()
    {
        const TaskHandle running = TaskHost::Instance()->start(repair()->SyncAll());
        const QString last = SyncNames::server(recordType<DB_Rsc_Works_Report>());
        // The run is already downloading this table when the report is saved.
        TestDevice::runUntil([&] { return tablesOf("api-download").contains(last); });
        DB_Rsc_Post_NewPost report = newReport("途中");
        report.Set_list_equips({repair()->GetItems<DB_Facility>()[0]->seq});
        db_inter::Save(report);
        // The page's request returns after the report was sent, without waiting for the rest of
        // the run.
        TestDevice::run(db_inter::DoSyncNewPost());
        QVERIFY(running.running());
        QCOMPARE(titled("途中"), 1);
        QVERIFY(!Outbox(*repair()).hasWaiting());
        TestDevice::runUntil([&] { return !running.running(); });
        // The run would also send what it finds in the outbox. The report must not be sent by
        // both.
        QCOMPARE(m_company->paths().filter("create-rsc-post").size(), 1);
        QCOMPARE(differences(), QStringList());
    }

    // A vendor's employee has saved a report without a signal. The server also changes other tables for it:
    // without the row of their company, it would be missing in their list, whatever page sends it.
    void aReportThatAnotherPageSends_data()
    {
        QTest::addColumn<QString>("with");
        // The rows differ in what sends the report: another reply, a deletion, a run for a
        // community that isn't open, or one that is cut short before the other tables have been
        // read.
        for (const char *with :
             {"a reply", "a deleted reply", "a deleted report", "a reply elsewhere",
              "a reply, before the app is closed", "a reply, and the vendors can't be read"})
            QTest::newRow(with) << with;
    }
    void aReportThatAnotherPageSends()
    {
        QFETCH(QString, with);
        OAuthController::Logout();
        QVERIFY(TestDevice::signIn(m_company->codeFor("yongsheng")));
        OAuthController::SetCOMID(27);
        TestDevice::synchronise();
        // Counts the report in the list of the vendor's employee. It is found there only if the
        // row of their company has arrived as well.
        const auto listed = [] {
            int total;
            auto reports =
                inter_DB_Rsc_Post::Get_Repair_Record({}, {}, OverviewState::UserView, 1, 1000, total);
            reports.removeIf([](const auto &each) { return each->Rsc_Post->f_title != "漏水"; });
            return reports.size();
        };
        const auto reply = [](const QString &text) {
            const auto reports = repair()->GetItems<DB_Rsc_Post>();
            const auto report =
                std::ranges::find_if(reports, [](const auto &each) { return !each->threadid.isEmpty(); });
            auto record = inter_DB_Rsc_Post(*report).Add_Reply();
            record->f_content = text;
            db_inter::Save(*record);
        };
        // Deletes the first reply, or the first report that nobody has taken up yet. Replies are
        // recognised by their parent_id and reports by their threadid.
        const auto drop = [](bool isReply) {
            const auto posts = repair()->GetItems<DB_Rsc_Post>();
            const auto post = std::ranges::find_if(posts, [&](const auto &each) {
                return !each->is_del && (isReply ? !each->parent_id.isEmpty()
                                                 : !each->threadid.isEmpty() && !each->IsTakenUp());
            });
            inter_DB_Rsc_Post(*post).Delete();
        };
        DB_Rsc_Post_NewPost report = newReport("漏水");
        report.f_type = QString::number(int(DB_Rsc_Post::f_typeEnum::設備商發佈公領域));
        report.p_company_id = "41";
        report.Set_list_ids({repair()->GetItems<DB_Patrol_Check_Log>()[0]->id});
        db_inter::Save(report);

        if (with == "a deleted report") {
            drop(false);
            TestDevice::run(repair()->SyncNext({&recordType<DB_Rsc_Post>()}));
        } else if (with == "a deleted reply") {
            drop(true);
            TestDevice::run(db_inter::DoSyncNewPost());
        } else {
            reply("first");
            if (with.endsWith("elsewhere")) {
                OAuthController::SetCOMID(15);
                // The report is sent for community 27 while 15 is open, so the tables of 27 aren't
                // shown to anyone at that moment.
                TestDevice::run(SyncRun::send(DB_TableBase_rsc::In(27)));
                OAuthController::SetCOMID(27);
            } else {
                if (with.endsWith("closed"))
                    m_company->misbehave({.path = "api-get-synctime", .spares = 1, .drop = true});
                else if (with.endsWith("read"))
                    m_company->misbehave(
                        {.path = "api-download", .form = {{"table", "RscVendorMapping"}}, .status = 500});
                TestDevice::run(db_inter::DoSyncNewPost());
                m_company->behave();
                TestDevice::close();
            }
            // The report has left the outbox, so the outbox can't remind the app of the tables
            // that are still missing. This must be noted elsewhere, and survive the closing of the
            // app.
            QVERIFY(!Outbox(*repair()).hasWaiting());
            QCOMPARE(listed(), 1);
            reply("second");
            TestDevice::run(db_inter::DoSyncNewPost());
        }
        QCOMPARE(listed(), 1);
        QCOMPARE(differences(), QStringList());

        // Other replies stay quick, even while the server refuses a report.
        DB_Rsc_Post_NewPost refused = newReport("refused");
        db_inter::Save(refused);
        // The fault applies to the form with this title, so the replies after it are accepted as
        // usual.
        m_company->misbehave({.path = "api-create-rsc-post",
                              .form = {{"RscPost[f_title]", "refused"}},
                              .early = true,
                              .status = 422,
                              .text = "{}"});
        for (const char *text : {"third", "fourth"}) {
            m_company->forget();
            reply(text);
            TestDevice::run(db_inter::DoSyncNewPost());
            QStringList downloaded = tablesOf("api-download");
            downloaded.removeDuplicates();
            // Only the table with the replies is read. If the refused report counted as sent,
            // every reply would bring the other tables with it.
            QCOMPARE(downloaded, QStringList("RscPost"));
        }
    }

    void sizeOfAFirstDownload()
    {
        float size = -1;
        // Six requests fail, and the size must still be found by asking again. The second fault
        // has no such end, which gives -1 for an unknown size.
        m_company->misbehave({.path = "api-get-synctime", .times = 6, .status = 500});
        TestDevice::run(repair()->GetAllSize([&](float MB) { size = MB; }));
        QVERIFY(size > 0.1f && size < 5);
        m_company->misbehave({.path = "api-get-synctime", .status = 500});
        TestDevice::run(repair()->GetAllSize([&](float MB) { size = MB; }));
        QCOMPARE(size, -1.0f);
        m_company->behave();
        // The lock stands for a run in progress. The task has to end without calling its callback.
        repair()->SyncAllLock = true;
        TestDevice::run(
            repair()->GetAllSize([](float) { QFAIL("The size must not be reported during a run"); }));
        repair()->SyncAllLock = false;
    }

private:
    // Asks for the database each time, because it changes when the user opens another community.
    static std::shared_ptr<Database> repair() { return DB_TableBase_rsc::I(); }
    // Restores the outbox of an earlier version of the app.
    static void dropKeys()
    {
        // SQLite refuses to drop a column that is part of an index, so the index goes first. The
        // app adds both again when it next opens the database.
        repair()->Execute({R"(drop index "DB_NewData_row")"});
        repair()->Execute({R"(alter table "DB_NewData" drop column "Key")"});
        TestDevice::close();
    }
    QStringList differences() { return TestDevice::differences(*m_company, *repair()); }

    // The database of the module before is closed, so that the next access opens the one that
    // belongs to the new module.
    static void enter(OAuthController::HomeType module)
    {
        OAuthController::homeType = module;
        TestDevice::close();
    }

    // Saves the bytes as a photo that was just taken, and returns its full path. The bytes are
    // usually a word by which the test finds the photo at the server. The name is new each time,
    // so equal bytes still give separate files.
    static QString photo(const QByteArray &bytes)
    {
        QDir().mkpath(PhotoFiles::newPosts());
        const QString path = PhotoFiles::newPosts() + newUUID() + ".png";
        WholeFile::write(path, bytes);
        return path;
    }

    // Others save a row, and the server dates this change some seconds earlier than the newest one.
    template<class Record> void changeEarly(Record row, int seconds)
    {
        const auto pause = m_company->pause();
        const auto all = m_company->tables().all<Record>(27);
        // A new text makes sure that the row differs from the one on the device. With a newest
        // time of 10:00:10 and 4 seconds, the row is dated 10:00:06. With 0, it has the newest
        // time too.
        row.remark = newUUID();
        row.sync_time = std::ranges::max(all, {}, &Record::sync_time).sync_time.addSeconds(-seconds);
        m_company->tables().add(row);
    }

    // Takes pieces out of the stock. The change and the new amount are saved together, and the
    // amount starts from what the device knows at this moment.
    static void take(int consumable, int pieces)
    {
        Booking::Log change;
        change.Set_e_change_id(Booking::Log::enum_change_id::B);
        change.change_amount = pieces;
        Booking::save(change, *db_inter::Find_Consumable_ByID(consumable));
    }
    static void describe(int line, const QString &text)
    {
        // A copy is edited, so that the app can compare it with the row as it was. The row must
        // already be on this device.
        auto now = *repair()->Find<DB_Rsc_Equip>("id", line);
        now.e_desc = text;
        db_inter::Save(now);
    }

    // Saves a change, and opens another community and this one again while the change is sent. Returns the
    // task that sends it.
    TaskHandle leaveWhileSending(std::shared_ptr<Database> database, const std::function<void()> &save,
                                 Fault fault = {.late = 0.5})
    {
        TestDevice::synchronise(database);
        save();
        fault.path = "api-upload";
        // The fault applies to the first upload only, so that the next change of the same record
        // is answered normally.
        fault.times = 1;
        m_company->misbehave(fault);
        const TaskHandle sending = TaskHost::Instance()->start(database->SyncAll());
        TestDevice::runUntil(
            [&] { return database->GetItemsExecuteScalar({R"(select count("Tried") from "DB_Edit")"}) > 0; });
        OAuthController::SetCOMID(15);
        OAuthController::SetCOMID(27);
        return sending;
    }
    // Sends the change in one of two ways: through a page that needs one table, or through a
    // complete synchronisation.
    template<class Record> static void send(const std::shared_ptr<Database> &database, bool forAPage)
    {
        TestDevice::run(forAPage ? database->Sync(recordType<Record>()) : database->SyncAll());
    }

    void takeUp(const QString &title)
    {
        ServerTables &tables = m_company->tables();
        for (const DB_Rsc_Post &post : tables.all<DB_Rsc_Post>(27)) {
            // Reports that were taken up are left out, because this is called before several
            // answers, and each change would give the row a new time.
            if (post.f_title == title && !post.IsTakenUp())
                tables.change<DB_Rsc_Post>(
                    post.id, [](DB_Rsc_Post &row) { row.Set_f_statusE(DB_Rsc_Post::f_statusEnum::執行); });
        }
    }

    // Counts the rows on the server, not on the device. A result of 2 would mean that a report was
    // stored twice.
    qsizetype titled(const QString &title)
    {
        const auto posts = m_company->tables().all<DB_Rsc_Post>(27);
        return std::ranges::count(posts, title, &DB_Rsc_Post::f_title);
    }

    // Lists the tables in the order in which they were requested. A table with several pages
    // appears several times, so some tests remove the duplicates first.
    QStringList tablesOf(const QString &route)
    {
        QStringList tables;
        for (const SeenRequest &request : m_company->requests()) {
            if (request.path.endsWith(route))
                tables << request.field("table");
        }
        return tables;
    }

    // These are the messages with which a run ends, as the user sees them. The last one is built
    // from the second, which works because members are initialised in the order of their
    // declaration.
    const QString done = "同步完成", failed = "讀取失敗，請重新同步", notSent = "傳送失敗，請重新同步",
                  unanswered = failed + "（伺服器沒有回應）";
    const QString facilities = "equip\\EquipmentMainRecord";
    // Members are destroyed in reverse order, so the folder outlives the server and the device
    // that use it.
    std::unique_ptr<QTemporaryDir> m_folder;
    std::unique_ptr<PracticeCompany> m_company;
    std::unique_ptr<TestDevice> m_device;
};

QTEST_MAIN(tst_Sync)
#include "tst_Sync.moc"
