/*
 * Tests the life of the local databases on real files: how they are created, brought up to date,
 * exchanged when the community changes, emptied, closed and rebuilt after damage. Each test makes
 * its own Community, whose folder holds the files, and reaches the databases through
 * DB_TableBase_rsc::I() and DB_TableBase_ast::I(). Community::close() followed by a new access
 * plays a restart of the app. The tests on a full disk share onAFullDisk() and addRooms(): they
 * check what still works without room, and then that the same database object recovers by itself.
 */
#include "Community.h"
#include "NoNewFiles.h"
#include "core/signin/SignInSignals.h"
#include "core/tools/TaskHost.h"
#include "platform/data/Reflect.h"
#include "platform/time/Clock.h"
#include "storage/SignInListener.h"
#include "storage/database/DB_NewData.h"
#include "storage/database/DatabaseTrouble.h"
#include "storage/migrations/M2020090801.h"
#include "storage/records/DB_Eq_Category.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Rsc_Works_Date.h"
#include "storage/records/LO_Param.h"
#include "storage/records/PhotoFiles.h"

#include <QtTest>

namespace {

// Receives one column of text. Queries for names() must therefore call their column "name", if
// necessary with "as name".
struct Name {
    RECORD(Name)
    FIELD(QString, name);
};

QStringList names(Database &database, const QString &select)
{
    QStringList names;
    for (const auto &row : database.GetItems<Name>(select))
        names.append(row->name);
    return names;
}

// Compares the registered record types with the tables that SQLite lists, so a newly registered
// type is checked without a change here.
QStringList missingTables(Database &database)
{
    const QStringList tables = names(database, "select name from sqlite_master where type = 'table'");
    QStringList missing;
    for (const RecordType *type : database.Tables) {
        if (!tables.contains(type->name))
            missing.append(type->name);
    }
    return missing;
}

// The names come in the order of the table's definition, which the tests compare as well.
QStringList columns(Database &database, const QString &table)
{
    return names(database, "select name from pragma_table_info('" + table + "')");
}

// Calls a function while the disk is full, and returns the messages for the user.
template<class Call> QStringList onAFullDisk(int room, Call &&call)
{
    QStringList told;
    const auto id = DatabaseTrouble::occurred.add([&](const QString &text) { told << text; });
    // A negative room stands for a disk on which no new file can be created; any other value
    // limits the size of each file. Both guards end with their block, so there is room again
    // before the function returns.
    if (room < 0) {
        const NoNewFiles full;
        call();
    } else {
        const FullDisk full{rlim_t(room)};
        call();
    }
    // The listener writes to the local list told, so it must not outlive this call.
    DatabaseTrouble::occurred.remove(id);
    // Twice the RetryInterval that initTestCase() sets, so the next access is allowed to try
    // again.
    QThread::msleep(20); // until the app tries again
    return told;
}

void addRooms()
{
    QTest::addColumn<int>("room"); // in bytes, for each file
    QTest::newRow("no new files") << -1;
    for (const int room : {0, 12'000, 40'000, 60'000})
        QTest::addRow("%d", room) << room;
}

// False if saving succeeds or fails for another reason. Exceptions other than SQLiteException pass
// through.
bool lacksRoom(const std::function<void()> &save)
{
    try {
        save();
        return false;
    } catch (const SQLiteException &error) {
        return error.lacksRoom();
    }
}

} // namespace

REFLECT(Name)

class tst_Databases : public QObject {
    Q_OBJECT

private slots:
    // With the clock stepped by hand, delayed work runs when a test calls Clock::step(). The short
    // RetryInterval keeps the tests on a full disk fast.
    void initTestCase()
    {
        Clock::stepByHand(true);
        SQLiteConnection::RetryInterval = 10;
    }

    void databaseFileIsOnlyCreatedWhenNeeded()
    {
        Community community;
        // Asking for the database and for a table must not open a connection, since that would
        // create the file.
        QVERIFY(DB_TableBase_rsc::I() && db_inter::FindTable<DB_Facility>());
        QVERIFY(QDir(community.folder.filePath("C12")).isEmpty());
    }

    // Earlier versions kept photos in the database. Its file becomes small again, and still begins with the
    // outbox, which can therefore be read if the file is damaged.
    void aMostlyEmptyFileShrinks()
    {
        Community community;
        const auto database = DB_TableBase_rsc::I();
        // Closing first brings the content of the write-ahead log into the main file, whose size
        // would otherwise say little.
        const auto size = [&] {
            database->closeFile();
            return QFileInfo(database->DBPath).size();
        };
        database->Execute(
            {R"(insert into "DB_NewData" ("UUID2", "Content") values ('a', hex(zeroblob(40000000))))"});
        database->Execute({R"(delete from "DB_NewData")"});
        // hex() turns 40,000,000 zero bytes into 80,000,000 characters. Deleting the row merely
        // frees its pages, so the file is still large after this first closing.
        QVERIFY(size() > 70'000'000);
        // This query opens the file again, after which it must be small. Page 1 belongs to the
        // schema, so root page 2 puts the outbox right at the beginning.
        QCOMPARE(
            database->GetItemsExecuteScalar({"select rootpage from sqlite_master where name = 'DB_NewData'"}),
            2);
        QVERIFY(size() < 2'000'000);
    }

    void aNewCommunityGetsAllTables_data()
    {
        QTest::addColumn<bool>("assetsFirst");
        QTest::newRow("repair first") << false;
        QTest::newRow("assets first") << true;
    }
    void aNewCommunityGetsAllTables()
    {
        QFETCH(bool, assetsFirst);
        Community community;
        if (assetsFirst)
            DB_TableBase_ast::I()->connection();
        Database &repair = *DB_TableBase_rsc::I();
        QCOMPARE(repair.GetItemsExecuteScalar<DB_Facility>(), 0);
        QVERIFY(QFile::exists(community.folder.filePath("C12/rsc.sqlite")));
        // In the row "repair first" nothing has asked for the asset database yet, so opening the
        // repair database must have created both files.
        QVERIFY(QFile::exists(community.folder.filePath("C12/ast.sqlite")));
        QCOMPARE(missingTables(repair), QStringList());
        QCOMPARE(missingTables(*DB_TableBase_ast::I()), QStringList());
        for (Database *database : {&repair, DB_TableBase_ast::I().get()}) {
            for (const RecordType *type : database->Tables) {
                QStringList fields;
                for (const FieldInfo &field : type->fields)
                    fields.append(field.name);
                QCOMPARE(columns(*database, type->name), fields);
                QCOMPARE(fields.last(), "UUID");
            }
        }
        // Written out in full, because the loop above compares the table with the record type and
        // wouldn't notice if both changed together.
        QCOMPARE(columns(repair, "DB_Rsc_Validate"),
                 QStringList({"id", "rsc_id", "belong", "assigned_company_id", "vendor_name", "role",
                              "c_date", "v_date", "result", "desc", "sign", "photo", "v_count", "sync_time",
                              "is_diy", "UUID"}));
        QCOMPARE(names(repair, "select name from pragma_index_info('tdel')"),
                 QStringList({"name", "t_date", "is_del"}));

        const QStringList steps{"Migration : M2020090801", "Migration : M2021012901",
                                "Migration : M2021050301"};
        // Although two databases were opened, each migration must appear once, and in this order.
        QCOMPARE(Community::log.filter("Migration : "), steps);
        QCOMPARE(repair.GetItem<LO_Param>("select * from LO_Param where pk = 'ver'")->value, "M2021050301");

        Community::close();
        Community::log.clear();
        DB_TableBase_ast::I()->connection();
        DB_TableBase_rsc::I()->connection();
        // The second start logs the paths of the two files and nothing else, so no migration or
        // repair of the tables has run again.
        QCOMPARE(Community::log.filter("DB Path: ").size(), 2);
        QCOMPARE(Community::log.size(), 2);
    }

    void onlyLaterMigrationsRun()
    {
        Community community;
        LO_Param version;
        version.pk = "ver";
        // Plays a device whose last migration was the second of the three, so the next opening
        // must run just the third.
        version.value = "M2021012901";
        db_inter::Save(version);
        Community::close();
        Community::log.clear();
        DB_TableBase_rsc::I()->connection();
        QCOMPARE(Community::log.filter("Migration : "), QStringList("Migration : M2021050301"));
    }

    void theModelOfTheCommunityIsDeleted()
    {
        Community community;
        const QDir folder(community.folder.path());
        QVERIFY(folder.mkpath("C12/CompDef/Meshes") && folder.mkpath("C15/CompDef"));
        int asked = 0;
        const auto listener = M2020090801::closeModelStore.add([&] { ++asked; });
        // A failed check returns from the test at once. The guard removes the listener even then,
        // as it refers to the local counter.
        const auto forget = qScopeGuard([=] { M2020090801::closeModelStore.remove(listener); });
        DB_TableBase_rsc::I()->connection();
        QCOMPARE(asked, 1);
        // The migration asks for the model store to be closed, but the folder is deleted later,
        // during the steps of the clock below.
        QVERIFY(folder.exists("C12/CompDef"));
        // The community changes before the deletion takes place. The folder of community 12 must
        // go nevertheless, and that of 15 must stay: the path has to be the one from the time of
        // the migration.
        SettingFile::Setting<UserSetting>().COMID = 15;
        for (int frame = 0; frame < 4; ++frame)
            Clock::step();
        QVERIFY(!folder.exists("C12/CompDef"));
        QVERIFY(folder.exists("C15/CompDef"));
    }

    void anOlderTableGetsWhatItLacks()
    {
        // The inner block closes the handmade connection before the app opens the same file.
        Community community;
        {
            SQLiteConnection old(MainSetting::LocalDataPath_Company() + "/rsc.sqlite");
            old.Execute("create table DB_Facility (seq integer primary key, Name varchar, old varchar)");
            old.Execute("insert into DB_Facility values (7, '泵浦', 'kept')");
        }
        Database &repair = *DB_TableBase_rsc::I();
        const QStringList now = columns(repair, "DB_Facility");
        QCOMPARE(now.mid(0, 3), QStringList({"seq", "Name", "old"}));
        // One more than the record type has, because of "old". "Name" is taken for the field
        // "name" despite its capital letter and isn't added a second time.
        QCOMPARE(now.size(), qsizetype(recordType<DB_Facility>().fields.size()) + 1);
        QVERIFY(now.contains("unit"));
        // The old row survives, and the column that was added is null in it.
        QCOMPARE(names(repair, "select old as name from DB_Facility where unit is null"),
                 QStringList("kept"));
    }

    void anotherCommunityHasItsOwnRecords()
    {
        Community community;
        // Without this listener, the signals raised below would leave the databases as they are.
        listenToSignIn();
        DB_Eq_Category category;
        category.seq = 3;
        category.name = "消防";
        DB_TableBase_rsc::I()->connection().InsertOrReplace(category);
        DB_Facility unsent;
        db_inter::Save(unsent);
        QCOMPARE(db_inter::Find_Eq_Category_Name("3"), "消防");

        const std::shared_ptr<Database> old = DB_TableBase_rsc::I();
        // Set by hand to show that a change of community clears it.
        Database::PreventSyncLoop = true;
        SettingFile::Setting<UserSetting>().COMID = 15;
        SignInSignals::communityChanged.raise();
        QVERIFY(!Database::PreventSyncLoop);
        QVERIFY(DB_TableBase_rsc::I() != old);
        // An unknown category is shown by its key. The "3" proves that neither the table nor a
        // remembered name of community 12 is used for 15.
        QCOMPARE(db_inter::Find_Eq_Category_Name("3"), "3");
        QVERIFY(DB_TableBase_rsc::I()->GetNewDataItems<DB_Facility>().isEmpty());

        SettingFile::Setting<UserSetting>().COMID = 12;
        SignInSignals::loggedOut.raise();
        QCOMPARE(db_inter::Find_Eq_Category_Name("3"), "消防");
        // The unsent record has waited in the file of community 12 and is found again after the
        // return.
        QCOMPARE(DB_TableBase_rsc::I()->GetNewDataItems<DB_Facility>().size(), 1);
    }

    void theEndOfTheAppClosesTheFiles()
    {
        Community community;
        const auto repair = DB_TableBase_rsc::I();
        repair->connection();
        Database::PreventSyncLoop = true;
        // SQLite keeps the "-wal" file while a connection is open and removes it when the last one
        // closes properly, so its absence below shows that the file was closed.
        QVERIFY(QFile::exists(repair->DBPath + "-wal"));
        TaskHost::Instance()->_Quit.raise();
        QVERIFY(!QFile::exists(repair->DBPath + "-wal"));
        // Unlike a change of community, the end of the app neither clears this flag nor replaces
        // the database object.
        QVERIFY(Database::PreventSyncLoop);
        QVERIFY(DB_TableBase_rsc::I() == repair);
    }

    void aTableIsEmptiedOrStaysAsItWas()
    {
        Community community;
        Database &repair = *DB_TableBase_rsc::I();
        DB_Facility facility;
        facility.seq = 7;
        repair.connection().InsertOrReplace(facility);
        Community::complete(repair);

        // A table now has the name of the index, so the index can't be created again and emptying
        // fails halfway. The row and the mark of the completed download must both survive that.
        repair.Execute("drop index DB_Facility_floor");
        repair.Execute("create table DB_Facility_floor (inTheWay)");
        QVERIFY_THROWS_EXCEPTION(SQLiteException, repair.TruncateTable(recordType<DB_Facility>()));
        QCOMPARE(repair.GetItemsExecuteScalar<DB_Facility>(), 1);
        QVERIFY(repair.WasDownloaded({&recordType<DB_Facility>()}));

        repair.Execute("drop table DB_Facility_floor");
        repair.TruncateTable(recordType<DB_Facility>());
        QCOMPARE(repair.GetItemsExecuteScalar<DB_Facility>(), 0);
        // The mark must go together with the rows, or the empty table would pass for completely
        // downloaded.
        QVERIFY(!repair.WasDownloaded({&recordType<DB_Facility>()}));
    }

    // The first start after an update. All records can be read, and everything new is created as soon as
    // there is room, without a restart.
    void anUpdateOnAFullDisk_data() { addRooms(); }
    void anUpdateOnAFullDisk()
    {
        QFETCH(int, room);
        Community community;
        DB_Facility facility;
        facility.seq = 7;
        facility.name = "泵浦";
        Community::store<DB_Facility>({facility});
        // These three statements take the file back to an older state: a column and a table are
        // missing, and the last migration hasn't run.
        DB_TableBase_rsc::I()->Execute("alter table DB_Facility drop column unit");
        DB_TableBase_rsc::I()->Execute("drop table DB_Rsc_Works_Date");
        DB_TableBase_rsc::I()->Execute("update LO_Param set value = 'M2021012901'");
        Community::close();

        Database &repair = *DB_TableBase_rsc::I();
        // A failed check inside the lambda leaves only the lambda; the disk gets its room back and
        // the test continues.
        const QStringList told = onAFullDisk(room, [&] {
            // The column doesn't exist yet and can't be added, so the search must find nothing
            // instead of throwing. Likewise, the missing table below counts as empty.
            QCOMPARE(repair.Find<DB_Facility>("unit", 0), nullptr);
            QCOMPARE(repair.Find<DB_Facility>("name", "泵浦")->seq, 7);
            QCOMPARE(repair.GetItemsExecuteScalar<DB_Rsc_Works_Date>(), 0);
            QVERIFY(lacksRoom([&] { db_inter::Save(facility); }));
        });
        QVERIFY(!told.isEmpty() && told.first().startsWith("裝置儲存空間不足"));

        // Uses the same database object as before: this access has to add the column and the table
        // and run the migration.
        db_inter::Save(facility);
        QCOMPARE(repair.GetNewDataItems<DB_Facility>().size(), 1);
        QVERIFY(columns(repair, "DB_Facility").contains("unit"));
        QCOMPARE(missingTables(repair), QStringList());
        QCOMPARE(repair.GetItem<LO_Param>("select * from LO_Param where pk = 'ver'")->value, "M2021050301");
    }

    // The unsent records in a damaged file are only read once a new file can store them.
    void aDamagedFileOnAFullDisk_data() { addRooms(); }
    void aDamagedFileOnAFullDisk()
    {
        QFETCH(int, room);
        Community community;
        DB_Facility unsent;
        // Longer than the largest room of 60,000 bytes, so the record can't be rescued into a new
        // file under any of the limits.
        unsent.remark = QString(100'000, 'x');
        db_inter::Save(unsent);
        Database &repair = *DB_TableBase_rsc::I();
        repair.closeFile();
        QFile file(repair.DBPath);
        // Overwrites the first 4096 bytes, including SQLite's header, so the file can't be opened
        // normally. The rest, with the unsent record, stays intact. The file had to be closed
        // before, so that the record isn't still in the write-ahead log.
        QVERIFY(file.open(QFile::ReadWrite) && file.write(QByteArray(4096, 'x')) == 4096);
        file.close();
        const QStringList told = onAFullDisk(room, [&] {
            // The rescue hasn't happened yet, so the new table is empty for now.
            QCOMPARE(repair.GetItemsExecuteScalar<DB_Facility>(), 0);
            QVERIFY(lacksRoom([&] { db_inter::Save(unsent); }));
        });
        QVERIFY(!told.isEmpty() && told.first().startsWith("裝置儲存空間不足"));

        const auto entries = repair.GetNewDataItems<DB_Facility>();
        // Exactly one: the old entry has been rescued, and the failed attempt to save has left
        // none behind.
        QCOMPARE(entries.size(), 1);
        QCOMPARE(entries[0]->remark, unsent.remark);
        QCOMPARE(missingTables(repair), QStringList());
    }

    void aNewCommunityOnAFullDisk_data() { addRooms(); }
    void aNewCommunityOnAFullDisk()
    {
        QFETCH(int, room);
        Community community;
        const QString sent = PhotoFiles::newPosts() + "sent.jpg",
                      waiting = PhotoFiles::newPosts() + "new.jpg";
        QVERIFY(PhotoFiles::save(sent, "photo") && PhotoFiles::save(waiting, "photo"));
        DB_Facility facility;
        // The outbox of community 12 mentions this photo, while no record mentions the other one.
        facility.remark = '"' + waiting + '"';
        db_inter::Save(facility);
        Community::close();
        OAuthController::UserSettingInstance().COMID = 15;
        Database &repair = *DB_TableBase_rsc::I();
        const QStringList told = onAFullDisk(room, [&] {
            QCOMPARE(repair.GetItemsExecuteScalar<DB_Facility>(), 0);
            QVERIFY(lacksRoom([&] { db_inter::Save(facility); }));
            // The current community is 15 and its database can't be created. The photo that waits
            // in community 12 must be kept all the same, and the other one deleted.
            PhotoFiles::clean();
            QVERIFY(!QFile::exists(sent) && QFile::exists(waiting));
        });
        QVERIFY(!told.isEmpty());

        QCOMPARE(missingTables(repair), QStringList());
        db_inter::Save(facility);
        // Created again to show that cleaning still tells the two photos apart once the new
        // database exists.
        QVERIFY(PhotoFiles::save(sent, "photo"));
        PhotoFiles::clean();
        QVERIFY(!QFile::exists(sent) && QFile::exists(waiting));
    }
};

QTEST_MAIN(tst_Databases)
#include "tst_Databases.moc"
