/*
 * Synchronises records whose photo is missing, refused, unreadable or cut off on the way, and
 * checks what the server holds and what the user is told afterwards. The kinds of work are
 * closures in a shared table: each saves a record with a photo whose content is "lost", and lose()
 * later finds that file by its content and deletes it. The tests then synchronise, compare the
 * server's rows with the local database, and look at the messages and notices. Closures that look
 * at an edited row later find its key in m_key or m_round, so the work has to run before the
 * check.
 */
#include "Line.h"
#include "NewReport.h"
#include "SharedRows.h"
#include "platform/tree/Stage.h"
#include "storage/SignInListener.h"
#include "storage/database/DB_Notice.h"
#include "storage/outbox/BlockedWork.h"
#include "storage/outbox/Sending.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Consumable.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Facility_Pic.h"
#include "storage/records/DB_Inventory_Check_Pic.h"
#include "storage/records/DB_Inventory_Check_Record.h"
#include "storage/records/DB_Maintenance_Record.h"
#include "storage/records/DB_Maintenance_Schedule.h"
#include "storage/records/DB_Patrol_Check_Log.h"
#include "storage/records/DB_Rsc_Equip.h"
#include "storage/records/DB_Rsc_Post_NewPost.h"
#include "storage/records/DB_Rsc_Works.h"
#include "storage/records/DB_Rsc_Works_Report.h"
#include "storage/records/JsonColumn.h"
#include "storage/records/PhotoFiles.h"
#include "storage/views/inter_DB_Asset.h"
#include "storage/views/inter_DB_Consumable.h"
#include "storage/views/inter_DB_Facility.h"
#include "storage/views/inter_DB_Rsc_Post.h"

// The file of a photo is missing when its record is sent, for example after a power failure. Or the
// connection breaks off while the photo is sent.
class tst_LostPhotos : public QObject, SharedRows {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        registerPlatformTypes();
        listenToSignIn();
    }
    void cleanupTestCase() { Stage::close(); }
    // QtTest calls this before each row of a data table and cleanup() after it, so the rows don't
    // see each other's records.
    void init() { begin(); }
    void cleanup() { end(); }

    // Three tests share this table. A new row therefore has to hold in all of them: the rest of
    // the record arrives if the photo is deleted, and a photo with the content "lost" arrives if
    // it isn't.
    void theRestArrivesAndTheAuthorIsTold_data()
    {
        QTest::addColumn<OAuthController::HomeType>("module");
        QTest::addColumn<std::function<QString()>>("work"); // returns a word of the message
        QTest::addColumn<std::function<bool()>>("arrived");
        // The module decides which database a row works in. It is RSC unless the row names another
        // one, as those of the asset and the consumable do.
        const auto row = [](const char *name, const std::function<QString()> &work,
                            const std::function<bool()> &arrived,
                            OAuthController::HomeType module = OAuthController::RSC) {
            QTest::newRow(name) << module << work << arrived;
        };
        // For work that consists of a photo alone. Without the file there is nothing left to send,
        // so neither an upload nor a create request may be seen.
        const auto nothing = [this] { return uploads().isEmpty(); };
        row(
            "a report",
            [] {
                // Two photos, of which lose() deletes one. The report has to arrive with the
                // other, so the server ends up with exactly the content "kept".
                DB_Rsc_Post_NewPost report = newReport("漏水", {photo("lost"), photo("kept")});
                db_inter::Save(report);
                return report.f_title;
            },
            [this] {
                const auto posts = all<DB_Rsc_Post>();
                // The title is counted rather than searched for, because the test synchronises
                // twice and a second copy would be a mistake too.
                return std::ranges::count(posts, "漏水", &DB_Rsc_Post::f_title) == 1 &&
                       m_company->photos().sent().values() == QList<QByteArray>{"kept"};
            });
        // One request over both synchronisations: the reply is sent without its photo, and isn't
        // sent again.
        row("a reply", [] { return reply("明天到場"); }, [this] { return uploads().size() == 1; });
        row("a reply without a text", [] { return reply(""); }, nothing);
        row(
            "a maintenance",
            [] {
                DB_Maintenance_Record record;
                record.comid = 27;
                record.equip_seq = first<DB_Facility>()->seq;
                record.maintain = first<DB_Maintenance_Schedule>()->seq;
                record.c_date = DateTime(2026, 12, 23, 8);
                record.remark = "換油";
                record.SetPics({{.name = photo("lost")}});
                db_inter::Save(record);
                return QString("養護");
            },
            [this] {
                // The new record is expected behind the existing ones. Its list of photos has to
                // be empty, otherwise the row would name a file that the server never received.
                const auto last = all<DB_Maintenance_Record>().last();
                return last.remark == "換油" && last.GetPics().isEmpty();
            });
        row(
            "a round",
            [this] {
                // A copy, so that the edit reaches the stored row through Save() and not through
                // the shared object.
                DB_Patrol_Check_Log round = *first<DB_Patrol_Check_Log>();
                m_round = round.id;
                round.cause = "漏洩";
                DB_Patrol_Check_Log::PatrolImg image;
                image.name = photo("lost");
                round.SetPics({image});
                db_inter::Save(round);
                return QString("巡檢");
            },
            [this] { return atServer<DB_Patrol_Check_Log>(m_round)->cause == "漏洩"; });
        row(
            "a line", [this] { return describeLine("有異音"); },
            [this] { return atServer<DB_Rsc_Equip>(m_key)->e_desc == "有異音"; });
        row("a line without a text", [this] { return describeLine(""); }, nothing);
        row(
            "a journal",
            [] {
                DB_Rsc_Works_Report journal;
                journal.wid = first<DB_Rsc_Works>()->id;
                journal.date = TestDevice::freeDay;
                journal.log = "更換軸承";
                journal.pics = JsonColumn::text(QStringList{photo("lost")});
                db_inter::Save(journal);
                return QString("工作日誌");
            },
            [this] { return all<DB_Rsc_Works_Report>().last().log == "更換軸承"; });
        row(
            "a count",
            [this] {
                auto count = *first<DB_Inventory_Check_Record>();
                count.remark = "少一台";
                count.AddPics({{.name = photo("lost")}});
                db_inter::Save(count);
                // The key is kept for the check below, which runs after the synchronisation and
                // has no other link to this row.
                m_key = count.seq;
                return QString("盤點");
            },
            [this] { return atServer<DB_Inventory_Check_Record>(m_key)->remark == "少一台"; });
        row(
            "a photo of a facility",
            [] {
                const auto facility = first<DB_Facility>();
                // Here the content is passed and not a path, so the test doesn't know the name of
                // the file. This is why lose() searches by content.
                inter_DB_Facility(facility).UploadFacilityPic(1, "lost");
                return facility->name;
            },
            nothing);
        row(
            "a photo of an asset",
            [] {
                const auto asset = first<DB_Asset>();
                inter_DB_Asset::GetById(asset->id)->UploadFacilityPic(1, "lost");
                return asset->product_name;
            },
            nothing, OAuthController::AST);
        row(
            "a photo of a consumable",
            [] {
                const auto consumable = first<DB_Consumable>();
                inter_DB_Consumable(consumable).UploadFacilityPic(1, "lost");
                return consumable->product_name;
            },
            nothing, OAuthController::AST);
    }
    // The file is deleted between saving and the first synchronisation. The record must then
    // arrive without the photo, the user must get one message that names the record, and that
    // message must stay until it is closed.
    void theRestArrivesAndTheAuthorIsTold()
    {
        QFETCH(OAuthController::HomeType, module);
        QFETCH(std::function<QString()>, work);
        QFETCH(std::function<bool()>, arrived);
        auto database = enter(module);
        // Requests from the preparation are dropped here, so that uploads() counts those of the
        // work alone.
        m_company->forget();
        const QString word = work();
        lose();
        // The second run shows that the matter is settled: it succeeds as well, and the number of
        // messages stays at one.
        for (int run = 0; run < 2; ++run) {
            QCOMPARE(TestDevice::synchronise(database), done);
            QCOMPARE(m_told.size(), 1);
        }
        QVERIFY2(m_told[0].contains(word) && !m_told[0].contains("[["), qPrintable(m_told[0]));
        QVERIFY(arrived());
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());

        TestDevice::close(); // the message survives a restart
        // The database was closed, so the instance is fetched again. The notices below come from
        // what was stored and not from memory.
        database = module == OAuthController::RSC ? DB_TableBase_rsc::I() : DB_TableBase_ast::I();
        const auto notices = BlockedWork(*database).notices();
        QCOMPARE(notices.size(), 1);
        QCOMPARE(notices[0]->Text, m_told[0]);
        // A notice is closed by its UUID2 and must not be listed afterwards.
        BlockedWork(*database).close(notices[0]->UUID2);
        QCOMPARE(BlockedWork(*database).notices().size(), 0);
    }

    // Other records are still sent, and the next synchronisation tries it again.
    void aPhotoThatIsTooLargeWaits_data() { theRestArrivesAndTheAuthorIsTold_data(); }
    // The photo is refused once with status 413. In that run an unrelated report must still get
    // through, and the refused record has to keep waiting with its photo. The second run meets no
    // refusal and sends it.
    void aPhotoThatIsTooLargeWaits()
    {
        QFETCH(OAuthController::HomeType, module);
        QFETCH(std::function<QString()>, work);
        const auto database = enter(module);
        work();
        // This has to be asked before the other report is saved, because from then on a new report
        // would be due in each row of this module.
        const bool isReport = !Sending(*database).due(recordType<DB_Rsc_Post_NewPost>()).isEmpty();
        DB_Rsc_Post_NewPost other = newReport("路燈不亮");
        // The other report belongs to the RSC module, so it is left out when the row works in the
        // asset module. The comparison below then expects 0 reports instead of 1.
        if (module == OAuthController::RSC)
            db_inter::Save(other);
        // Each entry refuses one request. A new report is refused at the route that creates it;
        // for other work that route must stay open, or the unrelated report would be the one that
        // is refused. The word "none" fills the place without matching a route.
        for (const char *route :
             {"v1/image/", "api-upload-picture", isReport ? "api-create-rsc-post" : "none"})
            m_company->misbehave({.path = route, .times = 1, .early = true, .status = 413});
        QCOMPARE(TestDevice::synchronise(database), "伺服器不接受這麼大的照片，請通知管理員");
        // Both halves matter: the server has stored no photo, and the outbox hasn't given the
        // record up.
        QVERIFY(m_company->photos().sent().isEmpty() && Outbox(*database).hasWaiting());
        QCOMPARE(std::ranges::count(all<DB_Rsc_Post>(), "路燈不亮", &DB_Rsc_Post::f_title),
                 module == OAuthController::RSC);
        QCOMPARE(TestDevice::synchronise(database), done);
        QVERIFY(m_company->photos().sent().values().contains("lost"));
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

    // The server processes what it has received, and recognises the record when it is sent again.
    void aFormThatBreaksOffArrivesWhole_data() { theRestArrivesAndTheAuthorIsTold_data(); }
    // Runs the same work four times, first undisturbed and then with three kinds of interruption.
    // After a second synchronisation, the server must hold the same number of rows and the same
    // photos as after the undisturbed run, so nothing is doubled or cut short.
    void aFormThatBreaksOffArrivesWhole()
    {
        QFETCH(OAuthController::HomeType, module);
        QFETCH(std::function<QString()>, work);
        constexpr int patience = 5;               // seconds that the server waits for the rest of a form
        // The value 0 stands for half of the form. With 600, the form loses just its end, which is
        // little compared with the photo of 200,000 bytes below.
        constexpr int half = 0, lastFields = 600; // what is missing
        QStringList expected;
        // The undisturbed case has to stay first, because it fills the expected result that the
        // other three are compared with.
        for (const auto &[form, missing] :
             {std::pair(Line::Arrives, half), std::pair(Line::BreaksOff, half),
              std::pair(Line::BreaksOff, lastFields), std::pair(Line::Stalls, half)}) {
            Line line(m_company->address(), 4);
            QTemporaryDir folder;
            // The deployment is led through the line and loaded before enter() opens the database,
            // so that the requests of this run pass through the line.
            QVERIFY(WholeFile::write(folder.filePath("deployment"), line.through(m_company->deployment())));
            QVERIFY(Deployment::Load(folder.filePath("deployment")).isNull());
            const auto database = enter(module);
            m_company->setHabits({.takesHalfForms = true, .keepsReports = true});
            work();
            // The photo is replaced by a large one under the same path. lose() returns the path
            // that the record refers to, so the record itself needs no change.
            QVERIFY(WholeFile::write(lose(), QByteArray(200'000, 'x')));
            line.missing = missing;
            line.nextForm = form;
            // A stalled form ends when the server stops waiting, so one second keeps this case
            // short. The usual patience is restored before the second synchronisation.
            m_company->set_read_timeout(form == Line::Stalls ? 1 : patience);
            // The result isn't checked, since it differs between the cases. What counts is the
            // state after the next synchronisation.
            TestDevice::synchronise(database);
            // The line has met a form and used up its fault. Without this check, a case whose
            // fault never took effect would pass unnoticed.
            QCOMPARE(line.nextForm, Line::Arrives);
            line.isCut = false;
            m_company->set_read_timeout(patience);
            QCOMPARE(TestDevice::synchronise(database), done);
            QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
            if (form == Line::Arrives)
                expected = stored(*database);
            else
                QCOMPARE(stored(*database), expected);
            // QtTest calls init() and cleanup() once per row and not once per case, so the loop
            // starts afresh by itself. The last begin() is matched by the end() in cleanup().
            end();
            begin();
        }
    }

    void oneMessageForManyRecords()
    {
        const auto database = enter(OAuthController::RSC);
        // The twelve facilities share this one photo, so a single call of lose(), which deletes
        // one file at most, makes it missing for all of them.
        const NewPhoto photo("lost");
        const auto facilities = database->GetItems<DB_Facility>();
        for (int i = 0; i < 12; ++i)
            inter_DB_Facility(facilities[i]).UploadFacilityPic(1, photo);
        lose();
        QCOMPARE(TestDevice::synchronise(database), done);
        const auto notices = BlockedWork(*database).notices();
        QCOMPARE(notices.size(), 1);
        const QStringList lines = notices[0]->Text.split('\n');
        QCOMPARE(lines.size(), 12);
        QVERIFY(lines[10].contains(QString::number(facilities[9]->seq)));
        QCOMPARE(lines[11], "…");
    }

    // A link to itself exists, but can't be opened.
    void aPhotoThatCannotBeReadWaits_data()
    {
        QTest::addColumn<std::function<void()>>("work");
        QTest::newRow("a reply") << std::function<void()>([] { reply("明天到場"); });
        QTest::newRow("a line") << std::function<void()>([this] { describeLine("有異音"); });
        QTest::newRow("a photo of a facility") << std::function<void()>(
            [] { inter_DB_Facility(first<DB_Facility>()).UploadFacilityPic(1, "lost"); });
    }
    // A file that exists but can't be read isn't treated as lost. The record waits as a whole, its
    // text isn't sent ahead without the photo, and the user gets an error instead of a notice.
    // Once the file is readable again, everything arrives.
    void aPhotoThatCannotBeReadWaits()
    {
        QFETCH(std::function<void()>, work);
        const auto database = enter(OAuthController::RSC);
        work();
        const QString path = lose();
        // The link can take this path because lose() has just deleted the file there.
        QVERIFY(QFile::link(path, path));
        m_company->forget();
        QCOMPARE(TestDevice::synchronise(database), "傳送失敗，請重新同步");
        QCOMPARE(uploads(), QStringList());
        // The record still has its one entry in the outbox table, so the next synchronisation
        // finds it.
        QCOMPARE(database->GetItemsExecuteScalar<DB_NewData>(), 1);
        // The link has to go first, because writing to the path would try to follow it.
        QFile::remove(path);
        QVERIFY(WholeFile::write(path, "lost"));
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(m_company->photos().sent().values(), QList<QByteArray>{"lost"});
        QCOMPARE(m_told, QStringList());
    }

    // A count lists its photos even after they were sent and their files were deleted.
    void photosOfOthersAreNotMissed()
    {
        // Someone else's photo is listed in the row under the folder for new photos, but this
        // device never had such a file. Editing another column must send the row without a message
        // about a lost photo, and must keep the row equal on both sides.
        const auto database = enter(OAuthController::RSC);
        const auto count = first<DB_Inventory_Check_Record>();
        change<DB_Inventory_Check_Record>(count->seq, [](DB_Inventory_Check_Record &row) {
            row.AddPics({{.name = PhotoFiles::newPosts() + "theirs.jpg"}});
        });
        QCOMPARE(TestDevice::synchronise(database), done);
        auto edited = *database->Find<DB_Inventory_Check_Record>("seq", count->seq);
        QVERIFY(edited.piclink.contains("theirs.jpg"));
        edited.remark = "少一台";
        db_inter::Save(edited);
        QCOMPARE(TestDevice::synchronise(database), done);
        QCOMPARE(atServer<DB_Inventory_Check_Record>(count->seq)->remark, "少一台");
        QCOMPARE(m_told, QStringList());
        QCOMPARE(TestDevice::differences(*m_company, *database), QStringList());
    }

private:
    // Takes the first row from the database of the record's own module. The table must have at
    // least one row, since the index isn't checked.
    template<class Record> static std::shared_ptr<Record> first()
    {
        return Record::I()->template GetItems<Record>()[0];
    }
    // The file is named after its content: "lost" becomes lost.jpg. The returned path is what the
    // records store as the name of the photo.
    static QString photo(const QByteArray &bytes)
    {
        const QString path = PhotoFiles::newPosts() + bytes + ".jpg";
        PhotoFiles::save(path, bytes);
        return path;
    }
    static QString reply(const QString &text)
    {
        // Replies to the report that the first line of equipment belongs to. The title of that
        // report is returned, because the message names the report and not the reply.
        const auto report = DB_TableBase_rsc::I()->Find<DB_Rsc_Post>("id", first<DB_Rsc_Equip>()->rsc_id);
        const auto reply = inter_DB_Rsc_Post(report).Add_Reply();
        reply->f_content = text;
        // Three places for photos, of which the first is taken and the others are empty.
        reply->pics = JsonColumn::text(QStringList{photo("lost"), "", ""});
        db_inter::Save(*reply);
        return report->f_title;
    }
    // An empty text leaves the description as it was, so that the photo is the only change. The
    // key of the line is left in m_key for the check.
    QString describeLine(const QString &text)
    {
        auto line = *first<DB_Rsc_Equip>();
        m_key = line.id;
        if (!text.isEmpty())
            line.e_desc = text;
        // Puts the photo into the third place by replacing text in the JSON. This needs a first
        // line whose third place is free and written in just this form; otherwise nothing is
        // replaced and the line has no new photo.
        line.e_pics.replace("\"pic3\":\"\"", "\"pic3\":\"" + photo("lost") + '"');
        db_inter::Save(line);
        return DB_TableBase_rsc::I()->Find<DB_Facility>("seq", line.e_seq)->name;
    }

    // Deletes the file with this content, and returns its path.
    static QString lose()
    {
        // Stops at the first match, so one call deletes one file. The result is empty if no file
        // has this content.
        for (const QFileInfo &file : QDir(PhotoFiles::newPosts()).entryInfoList(QDir::Files)) {
            if (WholeFile::read(file.filePath()) == "lost" && QFile::remove(file.filePath()))
                return file.filePath();
        }
        return {};
    }

    // The number of rows in each table of the server, and the size of each photo that was sent, with the
    // number of rows that contain its name.
    QStringList stored(const Database &database)
    {
        // Held until the function returns, so it covers both the rows and the photos read below.
        const auto pause = m_company->pause();
        QStringList texts, found;
        for (const RecordType *type : database.Tables) {
            const ServerTable *table = m_company->tables().find(*type);
            if (!table)
                continue;
            found << type->name + ' ' + QString::number(table->rows.size());
            for (const auto &[key, row] : table->rows) {
                // One text for each row, made of all its columns. The search for names of photos
                // further down needs no knowledge of the columns that hold them.
                texts << QString();
                for (const FieldInfo &column : type->fields)
                    texts.last() += TestDevice::textOf(column, *row) + '|';
            }
        }
        for (const auto &[path, bytes] : m_company->photos().sent().asKeyValueRange()) {
            // The name itself is left out of the result, because it may differ from run to run. A
            // photo of 200,000 bytes that one row refers to gives "200000 bytes, in 1 rows".
            const QString name = QFileInfo(path).baseName();
            found << QString("%1 bytes, in %2 rows").arg(bytes.size()).arg(texts.filter(name).size());
        }
        // The photos are listed by path, so their order depends on their names. Sorting makes two
        // runs comparable.
        found.sort();
        return found;
    }

    QStringList uploads() const // the requests that change something
    {
        QStringList uploads;
        for (const SeenRequest &request : m_company->requests()) {
            if (request.path.contains("api-upload") || request.path.contains("api-create"))
                uploads << request.path;
        }
        return uploads;
    }

    // The key of the line or count that the work has edited. QtTest uses one object for all rows,
    // so an old value remains until the next work replaces it.
    int m_key = 0;
    // Rounds have a text as their key, so they can't use m_key.
    QString m_round;
};

// The class with Q_OBJECT is defined in a source file, so the generated .moc has to be included
// behind it.
QTEST_MAIN(tst_LostPhotos)
#include "tst_LostPhotos.moc"
