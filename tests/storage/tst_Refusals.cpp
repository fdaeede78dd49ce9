/*
 * Runs the synchronisation against a server that refuses records and checks who learns of it and
 * what remains on the device. A test enters a module, saves work, sets up faults with refuse() or
 * misbehave(), and then synchronises. New records that are refused turn into notices, which
 * BlockedWork reads from the module's database, while refused edits and steps make the run fail
 * instead. After behave() the server accepts again, and differences() shows whether both sides end
 * up with the same rows.
 */
#include "NewReport.h"
#include "SharedRows.h"
#include "platform/tree/Stage.h"
#include "storage/SignInListener.h"
#include "storage/database/DB_Notice.h"
#include "storage/outbox/BlockedWork.h"
#include "storage/records/Booking.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Asset_Inventory_Record.h"
#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Rsc_Equip.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_User_Contact.h"
#include "storage/records/DB_Rsc_Works.h"
#include "storage/records/DB_Rsc_Works_Report.h"
#include "storage/records/PhotoFiles.h"
#include "storage/views/inter_DB_Asset.h"
#include "storage/views/inter_DB_Facility.h"
#include "storage/views/inter_DB_Rsc_Post.h"

// The server refuses what a record contains, and would do so each time.
class tst_Refusals : public QObject, SharedRows {
    Q_OBJECT

    using Work = std::function<void()>;
    static constexpr auto RSC = OAuthController::RSC, AST = OAuthController::AST;

private slots:
    // Qt Test calls this once before all tests and cleanupTestCase() once after them.
    void initTestCase()
    {
        registerPlatformTypes();
        listenToSignIn();
    }
    void cleanupTestCase() { Stage::close(); }
    // init() and cleanup() surround every row of a data-driven test too, so no fault or notice is
    // carried from one row to the next.
    void init() { begin(); }
    void cleanup() { end(); }

    // The work is passed as a function and not done here, because Qt Test calls this slot before
    // init(), when no module has been entered and first() has no rows to offer.
    void onlyTheAuthorOfANewRecordIsTold_data()
    {
        QTest::addColumn<OAuthController::HomeType>("module");
        QTest::addColumn<Work>("work");
        QTest::addColumn<QString>("recorded"); // the end of the message
        QTest::addColumn<int>("photos");
        // Photos default to 0, so only rows whose record has a photo name a number.
        const auto row = [](const char *name, OAuthController::HomeType module, const Work &work,
                            const QString &recorded,
                            int photos = 0) { QTest::newRow(name) << module << work << recorded << photos; };
        const Work report = [] {
            DB_Rsc_Post_NewPost report = newReport("漏水", {savedPhoto()});
            report.f_content = "水從牆角滲出";
            db_inter::Save(report);
        };
        // The message ends with the title and the content on lines of their own, so the author can
        // recognise the record.
        row("a report", RSC, report, "\n漏水\n水從牆角滲出", 1);
        row("a line of a report", RSC, addLine, "\n有異音");
        const Work journal = [] {
            DB_Rsc_Works_Report journal;
            journal.wid = first<DB_Rsc_Works>()->id;
            journal.date = TestDevice::freeDay;
            journal.log = "更換軸承";
            db_inter::Save(journal);
        };
        row("a journal", RSC, journal, "\n更換軸承");
        row("a recipient", RSC, addRecipient, "陳先生\nchen@example.com");
        const Work photo = [] { inter_DB_Facility(first<DB_Facility>()).UploadFacilityPic(5, "photo"); };
        row("a photo of a facility", RSC, photo, "\n照片", 1);
        // Assets belong to the other module, so this row and the next one check that notices work
        // in its database as well.
        const Work count = [] {
            DB_Asset_Inventory_Record count;
            count.comid = 27;
            count.prop_id = first<DB_Asset>()->id;
            count.remark = "標籤脫落";
            db_inter::Save(count);
        };
        row("a count", AST, count, "\n標籤脫落");
        const Work assetPhoto = [] {
            inter_DB_Asset::GetById(first<DB_Asset>()->id)->UploadFacilityPic(1, "photo");
        };
        row("a photo of an asset", AST, assetPhoto, "\n照片", 1);
    }
    void onlyTheAuthorOfANewRecordIsTold()
    {
        QFETCH(OAuthController::HomeType, module);
        QFETCH(Work, work);
        QFETCH(QString, recorded);
        QFETCH(int, photos);
        // Reads the notices anew on each call, as they change with each synchronisation and each
        // sign-in below.
        const auto notices = [&] { return BlockedWork(*databaseOf(module)).notices(); };
        enter(module);
        work();
        // Has to come before the first synchronisation, or the server would accept the record.
        refuse();
        // A refused new record doesn't make the run fail. The notice takes the place of an error.
        QCOMPARE(TestDevice::synchronise(databaseOf(module)), done);
        // The message may come after synchronise() has returned, and m_told[0] must not be read
        // before it is there.
        TestDevice::runUntil([this] { return !m_told.isEmpty(); });
        QVERIFY2(m_told[0].startsWith("伺服器不接受這筆紀錄\n") && m_told[0].endsWith(recorded),
                 qPrintable(m_told[0]));
        QCOMPARE(notices().size(), 1);
        QCOMPARE(notices()[0]->Reason, "內容過長");
        QCOMPARE(BlockedWork(*databaseOf(module)).photos(*notices()[0]).size(), photos);
        // Kept to recognise the notice after the change of accounts.
        const QString message = notices()[0]->UUID2;

        // A different account in the same module must see no notice. The faults are still in
        // place, so its absence is due to the account and not to a server that accepts again.
        signInAs(module == RSC ? "chen.zhihao" : "wang.meiling", module);
        QCOMPARE(TestDevice::synchronise(databaseOf(module)), done);
        QCOMPARE(notices().size(), 0);
        signInAs("lin.shufen", module);
        QCOMPARE(TestDevice::synchronise(databaseOf(module)), done);
        QCOMPARE(notices()[0]->UUID2, message); // so that a closed card stays closed
        // The author has signed in again and the record was refused again, but the message isn't
        // repeated.
        QCOMPARE(m_told.size(), 1);

        // The record was kept all along, so it is sent now without further action by its author,
        // and its notice disappears.
        m_company->behave();
        QCOMPARE(TestDevice::synchronise(databaseOf(module)), done);
        QCOMPARE(notices().size(), 0);
        QCOMPARE(TestDevice::differences(*m_company, *databaseOf(module)), QStringList());
    }

    void theReasonIsOneLineOfPlainText()
    {
        const auto database = enter(RSC);
        DB_Rsc_Post_NewPost report = newReport("漏水");
        db_inter::Save(report);
        // Sends the one saved report again with another answer and returns the reason noted for
        // it. behave() first removes the previous fault, otherwise two would apply to the same
        // path. The notice must exist even if the reason is empty, since its first entry is read.
        const auto reasonIn = [&](const std::string &answer, int status = 422) {
            m_company->behave();
            m_company->misbehave(
                {.path = "api-create-rsc-post", .early = true, .status = status, .text = answer});
            TestDevice::synchronise();
            return BlockedWork(*database).notices()[0]->Reason;
        };
        // Even status 200 counts as a refusal if the body says "error". The outer spaces are
        // trimmed and the line break becomes a space, but the tags, brackets and "&" remain as
        // plain characters.
        QCOMPARE(reasonIn(R"({"status":"error","message":" <b>[[提交]]</b>\n1 & 2 "})", 200),
                 "<b>[[提交]]</b> 1 & 2");
        // The limit is 200 characters. Exactly 200 pass unchanged; with one more, 201, the text is
        // cut to 199 and the ellipsis brings it back to 200.
        const QString longest = QString("漏").repeated(200);
        QCOMPARE(reasonIn(R"({"message":")" + longest.toStdString() + R"("})"), longest);
        QCOMPARE(reasonIn(R"({"message":")" + longest.toStdString() + R"(水"})"), longest.first(199) + "…");
        // An empty body, text that isn't JSON, an empty message, and a message or body of the
        // wrong type all give an empty reason.
        for (const char *answer : {"", "no", R"({"message":""})", R"({"message":20})", R"({"message":["a"]})",
                                   R"([{"message":"a"}])"})
            QCOMPARE(reasonIn(answer), "");
    }

    // People would otherwise record it again.
    void aRefusedReportStaysInTheListUntilItIsDeleted()
    {
        const auto database = enter(RSC);
        // The refused report is the middle one, so the run has to go on to the report after it.
        for (const char *title : {"lamp", "wall", "door"}) {
            DB_Rsc_Post_NewPost report = newReport(title);
            db_inter::Save(report);
        }
        // The form limits the fault to requests with this title. The other two reports are
        // accepted.
        m_company->misbehave({.path = "api-create-rsc-post",
                              .form = {{"RscPost[f_title]", "wall"}},
                              .early = true,
                              .status = 409});
        QCOMPARE(TestDevice::synchronise(), done);
        // These are the records not yet sent, so the accepted reports are gone from it and the
        // refused one is still listed.
        const auto unsent = database->GetNewDataItems<DB_Rsc_Post_NewPost>();
        QCOMPARE(unsent.size(), 1);
        QCOMPARE(unsent[0]->f_title, "wall");
        // Discarding the notice also removes the report. Otherwise it would remain as a
        // difference, because the server never took it.
        BlockedWork(*database).discard(BlockedWork(*database).notices()[0]->UUID2);
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

    // The server refuses the deleted record as well.
    void itsAuthorDeletesARefusedRecordInTheList()
    {
        // Three kinds of new records are refused: a line, a recipient and a reply.
        const auto database = enter(RSC);
        addLine();
        addRecipient();
        const inter_DB_Rsc_Post report(first<DB_Rsc_Post>());
        db_inter::Save(*report.Add_Reply());
        refuse();
        QCOMPARE(TestDevice::synchronise(), done);
        QCOMPARE(BlockedWork(*database).notices().size(), 3);
        // Deleting the reply removes its notice at once; the count is checked before another
        // synchronisation.
        report.Get_Reply()[0]->Delete();
        QCOMPARE(BlockedWork(*database).notices().size(), 2);
        removeNew<DB_Rsc_Equip>();
        removeNew<DB_Rsc_User_Contact>();
        // The faults still apply here, so the other two notices must go without the server ever
        // accepting the records.
        QCOMPARE(TestDevice::synchronise(), done);
        QCOMPARE(BlockedWork(*database).notices().size(), 0);
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

    // The server can't accept a part of them, and their author can't delete one.
    void editsAndStepsAreReportedAsFailures_data()
    {
        QTest::addColumn<OAuthController::HomeType>("module");
        QTest::addColumn<Work>("work");
        // Empty means that requests for any table are refused.
        QTest::addColumn<QString>("table"); // whose rows the server refuses
        const Work edit = [] {
            const auto facility = first<DB_Facility>();
            facility->remark = "改過";
            db_inter::Save(*facility);
        };
        QTest::newRow("an edit") << RSC << edit << SyncNames::server(recordType<DB_Facility>());
        // A change of the stock writes two rows, the consumable and its entry in the log. The two
        // test rows refuse one table each, as a failure of either part must be reported.
        const Work book = [] {
            Booking::Log change;
            change.Set_e_change_id(Booking::Log::enum_change_id::B);
            change.change_amount = 1;
            Booking::save(change, *first<DB_Consumable>());
        };
        QTest::newRow("a change of the stock")
            << AST << book << SyncNames::server(recordType<DB_Consumable>());
        QTest::newRow("its entry in the log") << AST << book << SyncNames::server(recordType<Booking::Log>());
        const Work remove = [] {
            // mid(0, 1) limits the removal to the first photo.
            for (const PhotoSlot &photo : inter_DB_Facility(first<DB_Facility>()).GetFacilityPics().mid(0, 1))
                inter_DB_Facility(first<DB_Facility>()).DeleteFacilityPic(photo.I);
        };
        QTest::newRow("a photo is removed") << RSC << remove << QString();
    }
    void editsAndStepsAreReportedAsFailures()
    {
        QFETCH(OAuthController::HomeType, module);
        QFETCH(Work, work);
        QFETCH(QString, table);
        const auto database = enter(module);
        work();
        refuse(table);
        // The second run must fail like the first. If it reported success, the first would have
        // dropped the work.
        for (int run = 0; run < 2; ++run)
            QCOMPARE(TestDevice::synchronise(database), "傳送失敗，請重新同步");
        // No message about a refused record may appear, since the failed run already reports it.
        QCOMPARE(m_told, QStringList());
        m_company->behave();
        // The same work goes through once the server accepts it, without being saved again.
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

private:
    // Needs a module to be entered, as it takes the report and the facility from the stored rows.
    static void addLine()
    {
        DB_Rsc_Equip line;
        line.comid = 27;
        line.rsc_id = first<DB_Rsc_Post>()->id;
        line.e_seq = first<DB_Facility>()->seq;
        line.e_desc = "有異音";
        db_inter::Save(line);
    }
    static void addRecipient()
    {
        DB_Rsc_User_Contact contact;
        // The sender is the account signed in at this moment, so this must run after enter().
        contact.sender_user_id = OAuthController::User().account;
        contact.contact_name = "陳先生";
        contact.contact_email = "chen@example.com";
        db_inter::Save(contact);
    }
    // Marks all unsent records of the type as deleted and saves them, the way a user deletes an
    // entry. They are still stored until a synchronisation deals with them.
    template<class Record> static void removeNew()
    {
        for (const auto &record : Record::I()->template GetNewDataItems<Record>()) {
            record->is_del = 1;
            db_inter::Save(*record);
        }
    }
    // Sets the same fault on both paths that the work of these tests is sent to. A table narrows
    // it to requests whose form names that table. The faults last until behave() is called.
    void refuse(const QString &table = {})
    {
        for (const char *path : {"api-create-rsc-post", "api-upload"}) {
            Fault fault{.path = path, .early = true, .status = 422, .text = R"({"message":"內容過長"})"};
            if (!table.isEmpty())
                fault.form = {{"table", table.toStdString()}};
            m_company->misbehave(fault);
        }
    }
    static std::shared_ptr<Database> databaseOf(OAuthController::HomeType module)
    {
        return module == RSC ? DB_TableBase_rsc::I() : DB_TableBase_ast::I();
    }
    // A failed QVERIFY only leaves this helper: the test is marked as failed, but the caller
    // carries on. The community is chosen again after each sign-in, and 27 matches the comid of
    // the records saved here.
    void signInAs(const QString &account, OAuthController::HomeType module)
    {
        OAuthController::Logout();
        QVERIFY(TestDevice::signIn(m_company->codeFor(account), module));
        OAuthController::SetCOMID(27);
    }
    // The type must have at least one stored row, as the first one is taken without a check.
    template<class Record> static std::shared_ptr<Record> first()
    {
        return Record::I()->template GetItems<Record>()[0];
    }
    static QString savedPhoto()
    {
        // The folder has to exist before the file is written. The name is fixed, so another call
        // overwrites the photo.
        QDir().mkpath(PhotoFiles::newPosts());
        const QString path = PhotoFiles::newPosts() + "photo.png";
        WholeFile::write(path, "photo");
        return path;
    }
};

QTEST_MAIN(tst_Refusals)
#include "tst_Refusals.moc"
