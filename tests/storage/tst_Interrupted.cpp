/*
 * Interrupts saves and checks that a record and its outbox entry are either both written or both
 * absent. One test starts this program again as a child that edits facilities, kills it after a
 * random time, and compares the rows with the outbox. The other two use FullDisk to make a save
 * fail, with a little more room on each attempt, until it succeeds. run() decides by the arguments
 * whether the process is the test or the child.
 */
#include "Community.h"
#include "FullDisk.h"
#include "platform/data/UUID.h"
#include "storage/database/DB_NewData.h"
#include "storage/records/DB_Asset.h"
#include "storage/records/DB_Facility.h"
#include "storage/views/inter_DB_Asset.h"

#include <QGuiApplication>
#include <QProcess>
#include <QRandomGenerator>
#include <QtTest>

namespace {

constexpr int facilities = 20;

Database &repair() { return *DB_TableBase_rsc::I(); }

// Writes straight to the connection and not through db_inter::Save, so the row gets no outbox
// entry and counts as downloaded.
void store(int seq)
{
    DB_Facility facility;
    facility.seq = seq;
    facility.name = "as downloaded";
    facility.UUID = newUUID();
    repair().connection().InsertOrReplace(facility);
}

// Runs in the process that is killed: edits one facility after the other.
int save(const QString &folder)
{
    Community::enter(folder);
    const auto all = repair().GetItems<DB_Facility>();
    // The parent waits for this output before it starts to count the time. stdout to a pipe is
    // buffered, so without the flush the text would arrive late.
    std::puts("saving");
    std::fflush(stdout);
    for (int i = 0; i < 1000; ++i) {
        DB_Facility &facility = *all[i % facilities];
        facility.name = "edit " + QString::number(i);
        facility.remark = QString(i * 10, 'x');
        db_inter::Save(facility);
    }
    return 0;
}

// Checks that each edited facility equals its outbox entry, and that all others are as downloaded. Returns
// the number of entries, or -1 if a check fails.
int compareWithOutbox()
{
    QHash<int, QString> entries;
    for (const auto &entry : repair().GetNewDataItems<DB_Facility>()) {
        // The child may edit a facility up to 50 times. Later edits must replace its entry, not
        // add another.
        if (entries.contains(entry->seq))
            return -1;
        entries.insert(entry->seq, entry->name + entry->remark + entry->UUID);
    }
    const auto rows = repair().GetItems<DB_Facility>();
    for (const auto &row : rows) {
        const QString untouched = "as downloaded" + row->UUID;
        if (row->name + row->remark + row->UUID != entries.value(row->seq, untouched))
            return -1;
    }
    return rows.size() == facilities ? int(entries.size()) : -1;
}

} // namespace

class tst_Interrupted : public QObject {
    Q_OBJECT

private slots:
    void killedWhileSaving()
    {
        Community community;
        int most = 0;
        for (int round = 0; round < 25; ++round) {
            repair().TruncateTable(recordType<DB_Facility>());
            repair().Execute("delete from DB_NewData");
            for (int seq = 1; seq <= facilities; ++seq)
                store(seq);
            Community::close();

            QProcess process;
            process.start(QCoreApplication::applicationFilePath(),
                          {"tst_Interrupted", "--save", community.folder.path()});
            QVERIFY(process.waitForReadyRead());
            // The exponent is 8 to 17, so the upper bound lies between 256 and 131072
            // microseconds. This makes short waits frequent but also reaches later saves.
            QThread::usleep(
                QRandomGenerator::global()->bounded(1 << QRandomGenerator::global()->bounded(8, 18)));
            process.kill();
            QVERIFY(process.waitForFinished());
            const int entries = compareWithOutbox();
            QVERIFY(entries >= 0);
            most = std::max(most, entries);
        }
        // If each child had been killed before its first save, the rounds would have tested
        // nothing.
        QVERIFY(most > 0);
    }

    void diskFullWhileSaving()
    {
        Community community;
        for (int seq = 1; seq <= facilities; ++seq)
            store(seq);
        DB_Facility facility = *repair().GetItems<DB_Facility>()[0];
        facility.name = "changed";
        facility.remark = QString(100'000, 'x');

        const rlim_t size = rlim_t(QFileInfo(repair().DBPath + "-wal").size());
        int failures = 0;
        for (rlim_t room = 0;; room += 20'000) {
            try {
                // The limit is the size of the -wal file before the first attempt, plus room. full
                // is destroyed before the comparison below.
                const FullDisk full(size + room);
                db_inter::Save(facility);
                break;
            } catch (const SQLiteException &) {
                ++failures;
            }
            QCOMPARE(compareWithOutbox(), 0);
        }
        // Room grows by 20,000, so a sixth failure means that 100,000 bytes were still too few and
        // that the save was stopped at different points.
        QVERIFY(failures > 5);
        QCOMPARE(compareWithOutbox(), 1);
        QCOMPARE(repair().GetItems<DB_Facility>()[0]->name, "changed");
    }

    void diskFullWhileAPhotoIsChanged()
    {
        Community community;
        DB_Asset asset;
        asset.id = 3;
        asset.UUID = "asset";
        asset.property_photo = "before.jpg";
        Community::store<DB_Asset>({asset});
        const auto assets = DB_TableBase_ast::I();
        const auto view = inter_DB_Asset::GetById(3);
        const rlim_t size = rlim_t(QFileInfo(assets->DBPath + "-wal").size());
        int failures = 0;
        for (rlim_t room = 0;; room += 2'000) {
            try {
                const FullDisk full(size + room);
                view->UploadFacilityPic(1, QByteArray(60'000, 'x'));
                break;
            } catch (const SQLiteException &) {
                ++failures;
            }
            // After a failed upload, the same view must still show the stored photo, and no entry
            // may be left.
            QVERIFY(view->GetFacilityPics()[0].full.endsWith("before.jpg"));
            QCOMPARE(assets->GetItemsExecuteScalar<DB_NewData>(), 0);
        }
        QVERIFY(failures > 5);
        QCOMPARE(assets->GetItemsExecuteScalar<DB_NewData>(), 1);
    }
};

static int run(int argc, char **argv)
{
    // The child gets the test name, --save and the folder, which makes argc 3. Other arguments go
    // to the test run.
    if (argc != 3 || qstrcmp(argv[1], "--save") != 0)
        return runTest<tst_Interrupted, QGuiApplication>(argc, argv);
    const QGuiApplication app(argc, argv);
    return save(argv[2]);
}
static const TestProgram program("tst_Interrupted", run);
#include "tst_Interrupted.moc"
