/*
 * Drives Confirm::Run against a practice company whose answers can be delayed, dropped or refused,
 * and checks what is sent, what stays on the device and what the user is told. A typical test sets
 * a fault, confirms a record, runs the device until the callback has raised homes, and then
 * compares failures, sent() and waiting(). The company, the device and its database are shared by
 * all tests, so a record or fault left behind would reach the next one. That is why many tests end
 * with behave() and a synchronisation.
 */
#include "shell/forms/Confirm.h"

#include "Seen.h"
#include "TestDevice.h"
#include "platform/data/UUID.h"
#include "platform/net/HttpClient.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Templates.h"
#include "shell/ShellTypes.h"
#include "shell/forms/Form.h"
#include "shell/pages/PageBase.h"
#include "storage/SignInListener.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Inventory_Check_Record.h"
#include "storage/records/DB_Maintenance_Record.h"
#include "storage/records/DB_Rsc_Post_NewPost.h"
#include "storage/records/PhotoFiles.h"
#include "storage/sync/LoadingSignals.h"
#include "storage/sync/OtherPlaces.h"
#include "storage/views/inter_DB_Facility.h"

#include <QtTest>

namespace {

// The writing function is passed in, so a test can let saving fail at first and succeed later
// while the same form stays open.
class NoteForm : public Form {
public:
    explicit NoteForm(std::function<void()> write) : Form({.Title = "note"}), m_write(std::move(write)) {}

private:
    void fill(SubPage &page) override { page.rows({text("text", m_text)}); }
    void save() override
    {
        saveAndSend(
            {.Database = DB_TableBase_rsc::I(), .Save = m_write, .OnComplete = whileOpen([] { close(); })});
    }

    const std::function<void()> m_write;
    QString m_text;
};

} // namespace

// What happens after the user has confirmed a form with 確認, tested with a practice company.
class tst_Confirm : public QObject {
    Q_OBJECT

    QTemporaryDir folder;
    PracticeCompany company;
    std::unique_ptr<TestDevice> device;
    Node *root = nullptr; // the page with the form
    // Counts the OnComplete calls of confirm(). Tests wait until it rises, and compare it with 1
    // where a second call would be wrong.
    int homes = 0;
    // Texts from LoadingSignals::failed in the order of their arrival. The listener is added once
    // for the whole run, so init() has to empty the list.
    QStringList failures;
    // Expected when the app got no answer about the record in time, even if the server has
    // accepted it in the meantime.
    const QString kept = "已儲存在此裝置，有訊號時請點「同步」";

    // Changes the patience of HttpClient for one test. The destructor also runs when a failed
    // check returns early, so later tests get 8 seconds again. It writes this fixed number and not
    // the previous value, so two of these objects can't be nested.
    struct Patience {
        explicit Patience(double seconds) { HttpClient::patience = seconds; }
        ~Patience() { HttpClient::patience = 8; }
        Q_DISABLE_COPY_MOVE(Patience)
    };

    // Writes a report for the community that is selected at this moment. Only the title differs
    // between reports, so it's what a fault can use to pick out one of them.
    static void save(const QString &title)
    {
        DB_Rsc_Post_NewPost report;
        report.comid = QString::number(OAuthController::COMID());
        report.f_title = title;
        report.f_content = QString("…\n").repeated(1000);
        report.f_type = "2";
        report.p_type = "1";
        report.pics = "[]";
        db_inter::Save(report);
    }
    // Takes the first row without checking that there is one. It relies on the synchronisation in
    // initTestCase(), which has to run before.
    template<class Record> static std::shared_ptr<Record> rowOf()
    {
        return DB_TableBase_rsc::I()->GetItems<Record>()[0];
    }
    // The record only holds the name of the picture, so the file is written here too. A new UUID
    // keeps two photos from sharing a file. The content is plain text, not an image.
    template<class Image> static Image photo()
    {
        QDir().mkpath(PhotoFiles::newPosts());
        Image image;
        image.name = PhotoFiles::newPosts() + newUUID() + ".png";
        WholeFile::write(image.name, "photo");
        return image;
    }
    // Counts only unsent reports. Photos, maintenance records and counts don't show up here, so
    // earlierWorkIsStillWaiting() counts DB_NewData instead.
    static int waiting() { return int(DB_TableBase_rsc::I()->GetNewDataItems<DB_Rsc_Post_NewPost>().size()); }
    // Counts the accepted reports among all recorded requests, including those of earlier tests. A
    // test therefore reads it before confirming and compares the difference.
    int sent()
    {
        const auto requests = company.requests();
        return int(std::ranges::count_if(requests, [](const auto &request) {
            return request.path.contains("api-create-rsc-post") && request.accepted;
        }));
    }

    // Returns false if nothing was begun, either because another confirmation is under way or
    // because save has thrown. homes doesn't rise then, so waiting for it would never end.
    bool confirm(const std::function<void()> &save)
    {
        return Confirm::Run(
            {.Database = DB_TableBase_rsc::I(), .Save = save, .OnComplete = [this] { ++homes; }});
    }

private slots:
    void initTestCase()
    {
        registerShellTypes();
        listenToSignIn();
        device = std::make_unique<TestDevice>(folder.path(), company.deployment());
        Stage::open();
        LoadingSignals::failed.add([this](const QString &text) { failures << text; });
        QVERIFY(TestDevice::signIn(company.codeFor("lin.shufen")));
        // Fetches the rows that rowOf() copies later.
        TestDevice::synchronise();
    }

    void cleanupTestCase()
    {
        device.reset();
        Stage::close();
    }

    // Runs before every test function and every data row, so homes, failures and the page start
    // afresh each time.
    void init()
    {
        homes = 0;
        failures.clear();
        root = Templates::load("_tessaroui/PageRoot");
        root->setParentNode(Stage::root());
    }
    void cleanup()
    {
        // A failed check leaves the test function at once and skips its own behave(). Without this
        // line the fault would also hit the following tests.
        company.behave();
        // root has to be a living page here, so a test whose page is destroyed loads another one.
        root->destroyNow();
    }

    void aSecondTapDoesNothing()
    {
        const int before = sent();
        QVERIFY(confirm([] { save("leak"); }));
        QVERIFY(!confirm([] { save("leak again"); }));
        TestDevice::runUntil([&] { return homes > 0; });
        QCOMPARE(sent(), before + 1);
        // Had the second tap saved its record, it would either be waiting now or have raised the
        // number above by two.
        QCOMPARE(waiting(), 0);
    }

    void aRunningSynchronisationEndsFirst()
    {
        const int before = sent();
        TaskHost::DoAndWait(DB_TableBase_rsc::I()->SyncAll());
        // Confirming before the lock is taken would only test the ordinary case without a running
        // synchronisation.
        TestDevice::runUntil([] { return DB_TableBase_rsc::I()->SyncAllLock; });
        QVERIFY(confirm([] { save("lamp"); }));
        TestDevice::runUntil([&] { return homes > 0; });
        QCOMPARE(sent(), before + 1);
        QCOMPARE(homes, 1);
    }

    void whatCannotBeSavedLeavesNothing()
    {
        QVERIFY(!confirm([] {
            save("first");
            // Thrown after the record was written, so the check for 0 below shows that the write
            // is undone and not merely that nothing was written.
            throw std::runtime_error("full");
        }));
        QCOMPARE(waiting(), 0);
        QVERIFY(confirm([] { save("first"); })); // the form is still open, and can be confirmed again
        TestDevice::runUntil([&] { return homes > 0; });
    }

    // The user can close the window while a saved record is sent. The form is still open then.
    void savedInputIsNotCalledUnsaved()
    {
        bool isFull = true;
        PageBase::FocusOn(RegionEnum_all::修繕);
        PageBase::Target().PageGroup->AddChild(TessaroUI::UIPage::Load());
        Form::open<NoteForm>([&] {
            if (isFull)
                throw std::runtime_error("full");
            save("note");
        });
        pass(0.5);
        // Asks for the region focused above, in which the form is opened.
        const auto isUnsaved = [] { return OpenForms::isAnyFilledIn(RegionEnum_all::修繕); };
        QVERIFY(!isUnsaved());
        PageBase::Target().PageGroup->node()->componentBelow<InputField>()->setText("pump");
        tapText("確認");
        // The first 確認 runs into the exception: the text still counts as unsaved, and no
        // confirmation is under way that would block the second tap.
        QVERIFY(isUnsaved() && !Confirm::IsUnderWay());
        isFull = false;
        tapText("確認");
        // The record is now on the device but not yet sent. From this moment, closing the window
        // must not warn about lost input.
        QVERIFY(!isUnsaved() && Confirm::IsUnderWay());
        TestDevice::runUntil([] { return !Confirm::IsUnderWay(); });
        PageBase::Reset();
    }

    // The home scene may be reloaded while a record is sent, for example if the user has lost access to the
    // community. The record still arrives, but the callback of the closed page isn't called.
    void destroyedPageGetsNoCallback()
    {
        QVERIFY(confirm([] { save("door"); }));
        root->destroyNow();
        // cleanup() destroys root, so it needs a new page in place of the destroyed one.
        root = Templates::load("_tessaroui/PageRoot");
        root->setParentNode(Stage::root());
        // homes stays 0 in this test, so the end has to be recognised by IsUnderWay().
        TestDevice::runUntil([] { return !Confirm::IsUnderWay(); });
        QCOMPARE(waiting(), 0);
        QCOMPARE(homes, 0);
    }

    // The user doesn't wait longer than the timeout, but the synchronisation continues. It also sends another
    // record that is saved meanwhile. Read-only requests are repeated, but each record is only sent once.
    void slowAnswers()
    {
        const Patience little(0.4);
        // Each of these answers takes 0.6 seconds and so exceeds the patience of 0.4 on its own.
        for (const char *slow : {"api-login", "api-get-synctime", "api-create-rsc-post"})
            company.misbehave({.path = slow, .delay = 0.6});
        const int before = sent();
        for (const int number : {1, 2}) {
            QVERIFY(confirm([] { save("pump"); }));
            // The callback comes in spite of the failure, so homes is 1 after the first round and
            // 2 after the second, with one message for each.
            TestDevice::runUntil([&] { return homes == number; });
            QCOMPARE(failures.size(), number);
            QCOMPARE(failures.last(), kept);
        }
        TestDevice::runUntil([] { return waiting() == 0; });
        // Both records have arrived exactly once. A create request repeated after its timeout
        // would make the difference larger than 2.
        QCOMPARE(sent(), before + 2);
        company.behave();
        // No record is waiting any more, but the synchronisation may still be busy with its other
        // steps. The next test shouldn't start in the middle of them.
        TestDevice::runUntil([] { return !DB_TableBase_rsc::I()->SyncAllLock; });
    }

    // The connection was lost and is back, while a synchronisation is still waiting for a response. The
    // record is sent nevertheless.
    void recordIsSentDespiteAStalledSynchronisation_data()
    {
        QTest::addColumn<QString>("stalled");
        QTest::newRow("sign-in") << "api-login";
        QTest::newRow("comparison") << "api-get-synctime";
        QTest::newRow("download") << "api-download";
    }
    void recordIsSentDespiteAStalledSynchronisation()
    {
        QFETCH(QString, stalled);
        const Patience little(2);
        // Only one request stays without a response, so the same path answers normally when it's
        // asked again.
        company.misbehave({.path = stalled.toStdString(), .times = 1, .silent = true});
        company.forget();
        TaskHost::DoAndWait(DB_TableBase_rsc::I()->SyncAll());
        QElapsedTimer timer;
        timer.start();
        // Half a second is well below the patience of 2 seconds. The stalled request is therefore
        // still open when the record is confirmed.
        TestDevice::runUntil([&] { return !company.requests().isEmpty() && timer.elapsed() > 500; });
        const int before = sent();
        QVERIFY(confirm([] { save("pump"); }));
        TestDevice::runUntil([&] { return homes > 0; });
        QCOMPARE(failures, QStringList());
        QCOMPARE(sent(), before + 1);
    }

    // Another request without a response doesn't mean that the server can't be reached.
    void recordIsSentDespiteAnUnrelatedStalledRequest()
    {
        const Patience little(2);
        company.misbehave({.path = "main/", .silent = true});
        HttpClient::send({.url = MainSetting::Remote_Server() + "main/"});
        // Confirms only after the client has noticed the silence. Otherwise the record could be
        // sent before the unrelated request has any influence.
        TestDevice::runUntil(HttpClient::isSilent);
        const int before = sent();
        QVERIFY(confirm([] { save("pump"); }));
        TestDevice::runUntil([&] { return homes > 0; });
        QCOMPARE(failures, QStringList());
        QCOMPARE(sent(), before + 1);
        company.behave();
    }

    // The form waits for a synchronisation that gets no response. This synchronisation may have reported
    // another failure before, so the form must tell the user itself.
    void reportsThatAnotherSynchronisationFoundNoServer()
    {
        const auto database = DB_TableBase_rsc::I();
        // The lock is set by hand and plays the part of another synchronisation, so the test
        // decides when that one fails and when it ends.
        database->SyncAllLock = true;
        QVERIFY(confirm([] { save("stairs"); }));
        Clock::step();
        // Reported while the lock is still held. If the lock were released first, the form could
        // go on before it learns of the failure.
        database->foundNoServer();
        database->SyncAllLock = false;
        TestDevice::runUntil([&] { return homes > 0; });
        QCOMPARE(failures, QStringList(kept));
        // The record was kept on the device. It's sent now, so that later tests find nothing
        // waiting.
        TestDevice::synchronise();
    }

    // 確認 gives the same reason as 同步, and says whether the record is kept. If the server refuses the
    // record, a card tells its author after 確認.
    void reportsWhatBecameOfTheRecord_data()
    {
        QTest::addColumn<Fault>("fault");
        QTest::addColumn<QString>("told");
        QTest::addColumn<QString>("reason"); // given by 同步
        // The fault is passed by value, so setting early here doesn't change the caller's copy.
        const auto row = [](const char *name, Fault fault, const QString &told, const QString &reason) {
            fault.early = true;
            QTest::newRow(name) << fault << told << reason;
        };
        // For answers that leave the record on the device. 確認 shows two lines, first that it's
        // kept and then the reason, while 同步 gives the reason alone.
        const auto waits = [&](const char *name, Fault fault, const QString &reason) {
            fault.path = "api-create-rsc-post";
            row(name, fault, "已儲存在此裝置\n" + reason, reason);
        };
        const QString refused = "傳送失敗，請重新同步", unread = "讀取失敗，請重新同步";
        waits("too large", {.status = 413}, "伺服器不接受這麼大的照片，請通知管理員");
        waits("forbidden", {.status = 403}, refused);
        waits("an error", {.status = 500}, refused);
        waits("a page", {.page = true}, refused);
        waits("unreadable", {.text = "{"}, refused);
        // The same status 400 as in "bad request" below, but with a page as its body. This isn't
        // taken as a refusal of the record, which goes on waiting.
        waits("a page of a gateway", {.status = 400, .page = true}, refused);
        // For answers that reject the record itself. No failure text is expected after 確認, because
        // the card informs the author, but 同步 still names the refusal.
        const auto refuses = [&](const char *name, Fault fault) {
            fault.path = "api-create-rsc-post";
            row(name, fault, {}, "伺服器不接受這筆紀錄");
        };
        refuses("bad request", {.status = 400});
        refuses("conflict", {.status = 409});
        refuses("unprocessable", {.status = 422});
        refuses("a reason", {.status = 422, .text = R"({"message": "invalid"})"});
        // No error status is set here, the refusal is only in the data. It must be readable for
        // that: the broken "{" above counts as a failed transfer instead.
        refuses("an error as data", {.text = R"({"status": "error"})"});
        row("no response", {.path = "api-create-rsc-post", .drop = true}, kept, refused);
        // Only the download fails, after the record has been sent. The message must not claim that
        // the record is still on the device.
        row("it has gone", {.path = "api-download", .status = 500}, "已送出，但尚未取得最新資料", unread);
        row("all is well", {.path = "nothing"}, {}, {});
    }
    void reportsWhatBecameOfTheRecord()
    {
        QFETCH(Fault, fault);
        company.misbehave(fault);
        QVERIFY(confirm([] { save("wall"); }));
        TestDevice::runUntil([&] { return homes > 0; });
        // Joining the texts also catches a surplus message: two of them would give "a|b", and an
        // empty expectation means that there was none at all.
        QTEST(failures.join('|'), "told");
        QStringList reasons;
        const auto tell = [&](const QString &, auto state, const QString &text, float) {
            if (state != DB_TableBase::InfoState::Info)
                reasons << text;
        };
        // The fault is still active, so 同步 meets the same answer as 確認 did.
        TestDevice::run(OtherPlaces::synchronise(DB_TableBase_rsc::I(), tell));
        // value(0) gives an empty string if nothing was reported, which is what "all is well"
        // expects.
        QTEST(reasons.value(0), "reason");
        company.behave();
        TestDevice::synchronise();
        QCOMPARE(waiting(), 0);
    }

    // The reason belongs to an earlier record, which the server still refuses.
    void anEarlierRecordIsRefused()
    {
        // The fault only applies to reports with the title "wall", so "door" is accepted while the
        // earlier record is still refused.
        company.misbehave({.path = "api-create-rsc-post",
                           .form = {{"RscPost[f_title]", "wall"}},
                           .early = true,
                           .status = 413});
        for (const char *title : {"wall", "door"}) {
            QVERIFY(confirm([title] { save(title); }));
            TestDevice::runUntil([&] { return homes > 0; });
            // Without this, the wait of the second round would end at once and its message would
            // be missed.
            homes = 0;
        }
        QCOMPARE(waiting(), 1);
        QCOMPARE(failures, QStringList({"已儲存在此裝置\n伺服器不接受這麼大的照片，請通知管理員",
                                        "已送出，但先前的紀錄尚未送出"}));
        company.behave();
        TestDevice::synchronise();
    }

    // The message is about the record that was just saved, whatever else waits on this device.
    void earlierWorkIsStillWaiting_data()
    {
        QTest::addColumn<std::function<void()>>("earlier");
        QTest::addColumn<std::function<void()>>("now");
        QTest::addColumn<Fault>("fault");
        QTest::addColumn<QString>("told");
        using Work = std::function<void()>;
        const Work nothing = [] {}, report = [] { save("hall"); };
        // A new UUID serves as the content, so the second photo differs from the first.
        const Work photograph = [] {
            inter_DB_Facility(rowOf<DB_Facility>()).UploadFacilityPic(5, newUUID().toUtf8());
        };
        const Work maintain = [] {
            DB_Maintenance_Record record;
            record.comid = 27;
            record.SetPics({photo<DB_Maintenance_Record::MainteanceImg>()});
            db_inter::Save(record);
        };
        const Work count = [] {
            // Works on a copy of the stored row, so the object handed out by GetItems() isn't
            // changed.
            auto count = *rowOf<DB_Inventory_Check_Record>();
            count.AddPics({photo<DB_Maintenance_Record::MainteanceImg>()});
            db_inter::Save(count);
        };
        const QString earlier = "已送出，但先前的紀錄尚未送出";
        QTest::newRow("a photo is taken again")
            << photograph << photograph << Fault{.path = "/", .early = true, .drop = true} << kept;
        QTest::newRow("an earlier record, after its photo has arrived")
            << maintain << report
            << Fault{.path = "equipments/api-upload",
                     .form = {{"table",
                               SyncNames::server(recordType<DB_Maintenance_Record>()).toStdString()}},
                     .early = true,
                     .status = 500}
            << earlier;
        // Used for two rows. If the count was saved earlier, the new report gets through and the
        // message speaks of earlier records. If the count itself is confirmed, the same fault
        // means that this record is still on the device.
        const Fault countPhoto{.path = "api-upload-inventory", .early = true, .status = 500};
        QTest::newRow("the photo of an earlier count") << count << report << countPhoto << earlier;
        QTest::newRow("the photo of this count")
            << nothing << count << countPhoto << "已儲存在此裝置\n傳送失敗，請重新同步";
    }
    void earlierWorkIsStillWaiting()
    {
        QFETCH(std::function<void()>, earlier);
        QFETCH(std::function<void()>, now);
        QFETCH(Fault, fault);
        // Saved without 確認 and before the fault is set, so this work is simply waiting when the
        // form is confirmed.
        earlier();
        company.misbehave(fault);
        QVERIFY(confirm(now));
        TestDevice::runUntil([&] { return homes > 0; });
        QTEST(failures.join('|'), "told");
        company.behave();
        TestDevice::synchronise();
        // Counts the waiting work of every kind, as the rows save photos and counts as well as
        // reports.
        QCOMPARE(DB_TableBase_rsc::I()->GetItemsExecuteScalar<DB_NewData>(), 0);
    }

    void theSignInIsRefused()
    {
        // Tokens and sessions both have to expire. Otherwise the app could go on with one of them
        // and would never ask for the token that is refused below.
        company.expireTokens();
        company.expireSessions();
        company.misbehave({.path = "access_token.php", .early = true, .status = 400});
        QVERIFY(confirm([] { save("lamp"); }));
        TestDevice::runUntil([&] { return homes > 0; });
        QCOMPARE(failures, QStringList("已儲存在此裝置\n請重新登入"));
        company.behave();
        QVERIFY(TestDevice::signIn(company.codeFor("lin.shufen")));
        TestDevice::synchronise();
        QCOMPARE(waiting(), 0);
    }

    // The app learns from the same synchronisation that the user has been moved to another building.
    void theRightIsLost()
    {
        // The home scene is loaded again when the right is lost, so there has to be one. An empty
        // node is enough.
        Templates::provide("scenes/Home", "import Caretaker\nNode {}");
        company.withdraw("lin.shufen", 27, {"rsc", "dorel", "inventory"});
        QVERIFY(confirm([] { save("lamp"); }));
        // The page is closed together with its scene, so its callback can't be used to wait.
        TestDevice::runUntil([] { return !Confirm::IsUnderWay(); });
        QCOMPARE(OAuthController::COMID(), 15);
        QCOMPARE(failures, QStringList("已儲存在此裝置\n您沒有「翠堤天廈 修繕售服」的權限"));
        // An empty list gives all rights back. The device learns this from the next
        // synchronisation, and only then is community 27 selected again and its record sent.
        company.withdraw("lin.shufen", 27, {});
        TestDevice::synchronise();
        OAuthController::SetCOMID(27);
        root = Templates::load("_tessaroui/PageRoot"); // the other one was closed with its scene
        root->setParentNode(Stage::root());
        TestDevice::synchronise();
        QCOMPARE(waiting(), 0);
    }

    void synchronisationContinuesAfterTheUserLeaves()
    {
        std::function<void()> leave;
        // The signal hands over a function that ends the wait. It's stored here and called later,
        // as if the user had tapped to leave.
        const auto listener =
            LoadingSignals::leavable.add([&](const std::function<void()> &go) { leave = go; });
        // The listener writes to a local variable, so it has to be removed even if a check fails
        // and returns early.
        const auto forget = qScopeGuard([=] { LoadingSignals::leavable.remove(listener); });
        company.misbehave({.path = "api-create-rsc-post", .delay = 0.5});
        const int before = sent();
        QVERIFY(confirm([] { save("gate"); }));
        // The server has accepted the record, but its answer is delayed by half a second. Leaving
        // now means that the app doesn't know of the success yet, which is why the message says
        // kept.
        TestDevice::runUntil([&] { return sent() > before; });
        leave();
        TestDevice::runUntil([&] { return homes > 0; });
        QVERIFY(!Confirm::IsUnderWay());
        QCOMPARE(failures, QStringList(kept));
        // The synchronisation continues in the background.
        TestDevice::runUntil([&] { return !DB_TableBase_rsc::I()->SyncAllLock; });
        QCOMPARE(waiting(), 0);
        // The end of the synchronisation in the background must not call the callback a second
        // time.
        QCOMPARE(homes, 1);
        company.behave();
    }

    // Leaves its record waiting on the device. Qt Test runs the functions in their order here, so
    // a test added below would have to synchronise first.
    void withoutServer()
    {
        company.misbehave({.path = "/", .early = true, .drop = true});
        QVERIFY(confirm([] { save("roof"); }));
        TestDevice::runUntil([&] { return homes > 0; });
        QCOMPARE(waiting(), 1);
        QCOMPARE(failures, QStringList(kept));
    }
};

QTEST_MAIN(tst_Confirm)
#include "tst_Confirm.moc"
