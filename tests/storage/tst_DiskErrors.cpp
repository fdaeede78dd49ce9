/*
 * Makes chosen disk calls fail while records are saved and synchronised, and checks that the
 * server ends up with one copy of what was saved. A DiskErrors object covers m_folder while it is
 * in scope: it logs the calls made there and, given a number and a duration, lets that call fail.
 * The save functions write a unique name into records and photos, and differences() looks for it
 * on the practice server afterwards. The tests share the device and the signed-in user, so a test
 * that changes the COMID has to set it back.
 */
#include "DiskErrors.h"
#include "NewReport.h"
#include "TestDevice.h"
#include "platform/data/UUID.h"
#include "platform/tree/Stage.h"
#include "storage/SignInListener.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Facility_Pic.h"
#include "storage/records/DB_Maintenance_Record.h"
#include "storage/records/DB_Maintenance_Schedule.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Post_NewPost.h"
#include "storage/records/JsonColumn.h"
#include "storage/records/LO_Param.h"
#include "storage/records/PhotoFiles.h"
#include "storage/sqlite/Transaction.h"
#include "storage/views/inter_DB_Facility.h"

#include <QCryptographicHash>

// The disk can't write, flush or rename a file while the user takes a photo, saves a record with it and
// synchronises.
class tst_DiskErrors : public QObject {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        registerPlatformTypes();
        listenToSignIn();
        m_company = std::make_unique<PracticeCompany>();
        m_device = std::make_unique<TestDevice>(m_folder.path(), m_company->deployment());
        QVERIFY(TestDevice::signIn(m_company->codeFor("lin.shufen")));
        OAuthController::SetCOMID(27);
        SettingFile::WaitForWriters();
        TestDevice::synchronise();
        m_facility = repair()->GetItems<DB_Facility>()[3]->seq;
        m_schedule = repair()->GetItems<DB_Maintenance_Schedule>()[0]->seq;
    }
    void cleanupTestCase()
    {
        m_device.reset();
        Stage::close();
    }

    // After a power failure, a file is only there if its folder was flushed, too.
    void photoIsOnTheDiskBeforeItsRecord()
    {
        // Without the temp folder the save has to create three folders, and the parent of each new
        // folder is flushed: "flush " is m_folder itself, then come temp and temp/Repair.
        QVERIFY(QDir(MainSetting::TempPath()).removeRecursively());
        const DiskErrors disk(m_folder.path());
        photographFacility("photo");
        QStringList calls = disk.calls();
        // Repeated writes and flushes collapse into their first occurrence, so the comparison is
        // about order and not about how often SQLite writes.
        calls.removeDuplicates();
        // The fourth call writes the photo under a name other than its final one, so the test
        // takes that name from the log: section() drops the verb and keeps the path.
        const QString folder = "temp/Repair/new_post", photo = calls[3].section(' ', 1);
        const QString file =
            folder + '/' + QCryptographicHash::hash("photo", QCryptographicHash::Md5).toHex();
        // The content is flushed before the rename and the folder after it, so the final name
        // can't appear ahead of its content. The write-ahead log with the record comes last: a
        // record that survives a power failure then has its photo.
        QCOMPARE(calls, QStringList({"flush ", "flush temp", "flush temp/Repair", "write " + photo,
                                     "flush " + photo, "rename " + file + ".jpg", "flush " + folder,
                                     "write C27/rsc.sqlite-wal", "flush C27/rsc.sqlite-wal"}));
        synchronise();
    }

    // Each flush of a slow disk stops the app. Rows, indexes and marks can be downloaded or made again, so a
    // first download doesn't wait for them. What is saved meanwhile is flushed at once.
    void aFirstDownloadOnlyFlushesWhatIsSaved()
    {
        OAuthController::SetCOMID(15);
        // The guard also runs when a QVERIFY returns early, so later tests find company 27 open
        // again.
        const auto back = qScopeGuard([] {
            OAuthController::SetCOMID(27);
            repair()->connection();
        });
        repair()->connection(); // creates the file
        const DiskErrors disk(m_folder.path());
        const auto flushes = [&] { return disk.calls().filter("flush C15/").size(); };
        int saved = 0, unflushed = 0;
        qsizetype own = 0;
        // The handler saves a setting at each progress step, in the middle of the download.
        // PutItem must flush before it returns; those flushes are added to own, so that the rest
        // can be put down to the download.
        const Subscription user = repair()->OnSyncProgress.subscribe([&](auto...) {
            const qsizetype before = flushes();
            LO_Param setting;
            setting.pk = QString::number(++saved);
            repair()->PutItem(setting);
            unflushed += flushes() == before;
            own += flushes() - before;
        });
        TestDevice::synchronise();
        QVERIFY(saved > 50);
        QCOMPARE(unflushed, 0);
        QVERIFY2(flushes() - own < 5, qPrintable(QString::number(flushes() - own)));
    }

    void whatWasSavedArrivesOnce_data()
    {
        QTest::addColumn<DiskErrors::Duration>("duration");
        QTest::newRow("one call fails") << DiskErrors::Once;
        QTest::newRow("all later calls fail") << DiskErrors::ForGood;
    }
    void whatWasSavedArrivesOnce()
    {
        QFETCH(DiskErrors::Duration, duration);
        using Save = void (*)(const QString &name);
        bool hasFailed = true; // false once the last call has been reached
        // Round n lets the n-th call fail. If saving and synchronising make 40 calls, rounds 1 to
        // 40 hit one and round 41 hits none, which ends the loop.
        for (int number = 1; hasFailed; ++number) {
            // The row's tag and the number make the name unique, such as "one call fails 3", so
            // traces of earlier rounds aren't counted.
            const QString name = QString("%1 %2").arg(QTest::currentDataTag()).arg(number);
            QList<Save> works{photographFacility, maintain, report};
            QString call;
            {
                const DiskErrors disk(m_folder.path(), number, duration);
                // Saved works leave the list; what remains has failed visibly and is repeated once
                // the disk works.
                works.removeIf([&](Save save) { return isSaved(save, name); });
                repair()->HasFailed = false;
                synchronise();
                call = name + ": " + disk.calls().value(number - 1);
                hasFailed = disk.calls().size() >= number;
                const auto unsent = repair()->GetItemsExecuteScalar<DB_NewData>();
                // Rows may stay in DB_NewData, but not without HasFailed telling so.
                QVERIFY2(repair()->HasFailed || unsent == 0, qPrintable(call));
                // Closing inside this block means that the app shuts down while the disk still
                // fails.
                if (duration == DiskErrors::ForGood)
                    TestDevice::close(); // the user restarts the app
            }
            // If the disk still failed at the end, a record that couldn't be saved may be there after the
            // restart. The user sees it, and doesn't repeat it.
            if (isUnsent<DB_Maintenance_Record>(name))
                works.removeOne(maintain);
            if (isUnsent<DB_Rsc_Post_NewPost>(name))
                works.removeOne(report);
            for (const Save save : std::as_const(works))
                QVERIFY2(isSaved(save, name), qPrintable(call));
            synchronise();
            const QStringList faults = differences(name);
            QVERIFY2(faults.isEmpty(), qPrintable(call + ": " + faults.join(", ")));
        }
    }

private:
    static std::shared_ptr<Database> repair() { return DB_TableBase_rsc::I(); }
    static void synchronise()
    {
        TestDevice::run(repair()->SyncList({&recordType<DB_Rsc_Post>(), &recordType<DB_Facility_Pic>(),
                                            &recordType<DB_Maintenance_Record>()}));
    }

    // Like a page, which tells the user if saving fails.
    static bool isSaved(void (*save)(const QString &name), const QString &name)
    {
        try {
            Transaction together(repair()->connection());
            save(name);
            together.commit();
            return true;
        } catch (const std::exception &) {
            return false;
        }
    }
    // The bytes of the photo are its name, which makes it recognisable on the server. A failure is
    // thrown, so that the record that needs the photo isn't saved without it.
    static QString photo(const QString &name)
    {
        QString error;
        const QString path = PhotoFiles::newPosts() + newUUID() + ".jpg";
        if (!PhotoFiles::save(path, name.toUtf8(), &error))
            throw std::runtime_error(error.toStdString());
        return path;
    }
    static void photographFacility(const QString &name)
    {
        inter_DB_Facility(repair()->Find<DB_Facility>("seq", m_facility)).UploadFacilityPic(1, name.toUtf8());
    }
    static void maintain(const QString &name)
    {
        DB_Maintenance_Record record;
        record.comid = 27;
        record.equip_seq = m_facility;
        record.maintain = m_schedule;
        record.c_date = DateTime(2026, 12, 23, 8);
        record.remark = name;
        record.SetPics({{.name = photo(name + " maintained")}});
        db_inter::Save(record);
    }
    static void report(const QString &name)
    {
        DB_Rsc_Post_NewPost report = newReport(name, {photo(name + " reported")});
        db_inter::Save(report);
    }

    // The quotes are part of the search text: "one call fails 1" must not match a record named
    // "one call fails 12".
    template<class Record> static bool isUnsent(const QString &name)
    {
        return repair()->GetItemsExecuteScalar(
                   {R"(select count(*) from "DB_NewData" where "_Type" = ? and instr("Content", ?))",
                    {recordType<Record>().name, '"' + name + '"'}}) > 0;
    }

    // What is missing on the server, or there twice.
    QStringList differences(const QString &name)
    {
        // Kept until the return, because tables is a reference into the running server.
        const auto pause = m_company->pause();
        const ServerTables &tables = m_company->tables();
        const auto posts = tables.all<DB_Rsc_Post>(27);
        const auto maintained = tables.all<DB_Maintenance_Record>(27);
        const auto photos = tables.all<DB_Facility_Pic>(27);
        const QString digest = QCryptographicHash::hash(name.toUtf8(), QCryptographicHash::Md5).toHex();
        const auto sent = m_company->photos().sent().values();
        QStringList faults;
        const auto expectOne = [&](const char *what, qsizetype count) {
            if (count != 1)
                faults << QString("%1 %2").arg(count).arg(what);
        };
        expectOne("reports", std::ranges::count(posts, name, &DB_Rsc_Post::f_title));
        expectOne("maintenances", std::ranges::count(maintained, name, &DB_Maintenance_Record::remark));
        expectOne("photos", std::ranges::count(photos, digest, &DB_Facility_Pic::pic_md5));
        for (const char *use : {" maintained", " reported"}) {
            if (!sent.contains((name + use).toUtf8()))
                faults << "no photo" + QString(use);
        }
        for (const auto &entry : repair()->GetItems<DB_NewData>())
            faults << "unsent " + entry->_Type;
        return faults;
    }

    // Static because the save functions are plain function pointers without an object.
    static inline int m_facility = 0, m_schedule = 0;
    // Members are destroyed in reverse order, so the folder outlives the server and the device
    // that use it.
    const QTemporaryDir m_folder;
    std::unique_ptr<PracticeCompany> m_company;
    std::unique_ptr<TestDevice> m_device;
};

QTEST_MAIN(tst_DiskErrors)
#include "tst_DiskErrors.moc"
