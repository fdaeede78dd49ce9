/*
 * Checks how SQLiteConnection turns record types into tables, stores and reads records, and
 * behaves when a statement, a transaction or the disk fails. The record types at the top differ in
 * their keys and markers, and the tests compare the resulting SQL or rows with them. The
 * connection is opened anew before each test on a file named after the test function. The tests of
 * disk errors close, copy or reopen that file themselves, so there the order of the steps matters.
 */
#include "DiskErrors.h"
#include "NoNewFiles.h"
#include "platform/data/Reflect.h"
#include "storage/schema/DB_TableBase.h"
#include "storage/sqlite/NotNullConstraintViolationException.h"
#include "storage/sqlite/SQLiteConnection.h"
#include "storage/sqlite/Transaction.h"

#include <QTemporaryDir>
#include <QtTest>

namespace {

// The default of 3 for count makes it visible whether a query has set the field or left it
// untouched.
struct Keyed {
    RECORD(Keyed)
    FIELD(int, id, DB_TableBase::PrimaryKey{});
    FIELD(QString, desc);
    FIELD_SET(int, count, 3);
};

// Has no primary key, and its column name is an SQL keyword, so the table can be created only if
// names are quoted.
struct Keyless {
    RECORD(Keyless)
    FIELD(QString, group);
};

// Uses all markers that affect how a table is created.
struct Marked {
    RECORD(Marked)
    MARKERS(DB_TableBase::LocalName{"marked things"});
    FIELD(int, number, DB_TableBase::PrimaryKey{}, DB_TableBase::Numbered{});
    // The numbers 2 here and 1 at place give the order of columns in the shared index "both",
    // which is therefore (place, title) and not the order of the fields.
    FIELD(QString, name, DB_TableBase::LocalName{"title"}, DB_TableBase::NotNull{},
          DB_TableBase::MaxLength{40}, DB_TableBase::Collation{"nocase"},
          DB_TableBase::Indexed{"both", 2, true});
    FIELD(int, place, DB_TableBase::Indexed{"both", 1, true}, DB_TableBase::Indexed{});
    FIELD(int, passing, DB_TableBase::Ignored{});
};

// Has no markers at all. Its key and its index come just from the names of the fields, if the
// table is created with the implicit flags.
struct Identified {
    RECORD(Identified)
    FIELD(QString, Id);
    FIELD(int, ownerId);
};

} // namespace

REFLECT(Keyed)
REFLECT(Keyless)
REFLECT(Marked)
REFLECT(Identified)

class tst_SQLiteConnection : public QObject {
    Q_OBJECT

    QTemporaryDir m_folder;
    // A pointer, so that tests can close and reopen the database. It is declared after the folder
    // and thus destroyed before the folder is removed.
    std::unique_ptr<SQLiteConnection> m_connection;

    int rows() { return m_connection->ExecuteScalar<int>("select count(*) from Keyed"); }
    // A failed comparison in here ends just this helper and not the calling test, which goes on
    // with its next line.
    void insert(int id)
    {
        Keyed record;
        record.id = id;
        QCOMPARE(m_connection->InsertOrReplace(recordType<Keyed>(), &record), 1);
    }

private slots:
    // Data rows of one test function share a file, as the name comes from the function. Creating
    // the tables must therefore work on a database that already has them.
    void init()
    {
        m_connection = std::make_unique<SQLiteConnection>(m_folder.filePath(QTest::currentTestFunction()));
        m_connection->CreateTable(recordType<Keyed>());
        m_connection->CreateTable(recordType<Keyless>());
    }

    void keysDecideWhatIsReplaced()
    {
        insert(1);
        insert(1);
        QCOMPARE(rows(), 1);
        // A new object with the same key is enough to delete the row, as the other fields aren't
        // compared.
        Keyed record;
        record.id = 1;
        QCOMPARE(m_connection->Delete(recordType<Keyed>(), &record), 1);

        // Without a key there is nothing to replace, so saving the same object twice adds two
        // rows. Deleting is refused, because the row can't be identified.
        Keyless keyless;
        m_connection->InsertOrReplace(recordType<Keyless>(), &keyless);
        m_connection->InsertOrReplace(recordType<Keyless>(), &keyless);
        QCOMPARE(m_connection->ExecuteScalar<int>("select count(*) from Keyless"), 2);
        QVERIFY_THROWS_EXCEPTION(SQLiteException, m_connection->Delete(recordType<Keyless>(), &keyless));
    }

    void markersMakeTheTable()
    {
        m_connection->CreateTable(recordType<Marked>());
        m_connection->CreateTable(recordType<Marked>()); // changes nothing, as no column is missing
        m_connection->CreateTable(recordType<Identified>(),
                                  CreateFlags(int(CreateFlags::AllImplicit) | int(CreateFlags::AutoIncPK)));
        // SQLite keeps the text of the statements that made each table and index. Comparing it
        // covers names, types and constraints at once, and simplified() removes differences in
        // white space.
        QStringList made;
        for (const char *name :
             {"marked things", "both", "marked things_place", "Identified", "Identified_ownerId"})
            made << m_connection
                        ->ExecuteScalar<QString>({"select sql from sqlite_master where name = ?", {name}})
                        .simplified();
        // The ignored field has no column. An index without a name is called after its table and
        // column. The text key of Identified gets no autoincrement despite the flag, as only an
        // integer can have it.
        QCOMPARE(made, QStringList({
                           "CREATE TABLE \"marked things\"( \"number\" integer primary key autoincrement not "
                           "null , \"title\" varchar(40) not null collate nocase , \"place\" integer )",
                           "CREATE UNIQUE INDEX \"both\" on \"marked things\"(\"place\",\"title\")",
                           "CREATE INDEX \"marked things_place\" on \"marked things\"(\"place\")",
                           "CREATE TABLE \"Identified\"( \"Id\" varchar(36) primary key not null , "
                           "\"ownerId\" integer )",
                           "CREATE INDEX \"Identified_ownerId\" on \"Identified\"(\"ownerId\")",
                       }));
    }

    void emptyKeysAreNumbered()
    {
        m_connection->CreateTable(recordType<Marked>());
        // The numbers assigned are 1, 2 and 3, the same as the places, which makes the comparison
        // below possible. The differing places also keep the equal names from violating the unique
        // index.
        for (int place : {1, 2, 3}) {
            Marked record;
            record.name = "pump";
            record.place = place;
            m_connection->InsertOrReplace(recordType<Marked>(), &record);
            QCOMPARE(record.number, place);
            record.name = "Pump " + QString::number(place);
            m_connection->InsertOrReplace(recordType<Marked>(), &record); // updates the same row
        }
        const auto rows = m_connection->Query<Marked>("select * from \"marked things\" order by number");
        QCOMPARE(rows.size(), 3);
        QCOMPARE(rows[2]->name, "Pump 3");
        m_connection->CreateTable(recordType<Identified>(),
                                  CreateFlags(int(CreateFlags::AllImplicit) | int(CreateFlags::AutoIncPK)));
        // Keys of text type are filled as well, with a different string of 36 characters for each
        // record, which fits the varchar(36) of the column.
        Identified one, other;
        m_connection->InsertOrReplace(recordType<Identified>(), &one);
        m_connection->InsertOrReplace(recordType<Identified>(), &other);
        QVERIFY(one.Id.size() == 36 && one.Id != other.Id);
    }

    void aMissingValueIsNamed()
    {
        m_connection->CreateTable(recordType<Marked>());
        Marked nameless;
        try {
            m_connection->InsertOrReplace(recordType<Marked>(), &nameless);
            QFAIL("A record without a name must be refused");
        } catch (const NotNullConstraintViolationException &error) {
            // The exception refers to the field by its name in the record, although the column is
            // called "title".
            QCOMPARE(error.Columns, std::vector{recordType<Marked>().field(u"name")});
        }
        // A plain statement that isn't tied to a record must lead to the same type of exception.
        QVERIFY_THROWS_EXCEPTION(NotNullConstraintViolationException,
                                 m_connection->Execute("insert into \"marked things\" (place) values (1)"));
    }

    // A new version of a record class may have a new NotNull field. Existing rows have no value for this
    // field.
    void aTableGainsAColumn()
    {
        // Makes a table as an older program would have left it, with the key as its one column and
        // a row in it.
        m_connection->Execute("create table \"marked things\"(\"number\" integer primary key)");
        m_connection->Execute("insert into \"marked things\" values (7)");
        m_connection->CreateTable(recordType<Marked>());
        // SQLite refuses to add a column that is not null without a default value, so the new
        // column has to allow null. The old row stays readable and its name is null.
        QVERIFY(m_connection->Query<Marked>("select * from \"marked things\"")[0]->name.isNull());
    }

    void columnsAreMatchedByTheirExactName()
    {
        insert(7);
        // "Desc" differs from the field desc in case and is not assigned, and "other" has no
        // field. Neither is an error. The count isn't part of the result and keeps its default of
        // 3.
        const auto found = m_connection->Query<Keyed>("select id, 'a' as Desc, 'b' as other from Keyed");
        QCOMPARE(found.size(), 1);
        QCOMPARE(found[0]->id, 7);
        QVERIFY(found[0]->desc.isNull());
        QCOMPARE(found[0]->count, 3);
        // A column that is present but null overwrites the default, so the count becomes 0 here.
        QCOMPARE(m_connection->Query<Keyed>("select null as count")[0]->count, 0);
    }

    // The table has no rows at this point, so there is no value to convert. Callers can't
    // distinguish this from a stored 0.
    void scalarOfAnEmptyResultIsZero()
    {
        QCOMPARE(m_connection->ExecuteScalar<int>("select id from Keyed"), 0);
        QVERIFY(!m_connection->ExecuteScalar<DateTime>("select desc from Keyed").isSet());
    }

    void transactionsDontNest()
    {
        // A commit without a transaction must pass without an exception.
        m_connection->Commit();
        m_connection->BeginTransaction();
        // The refused second start leaves the first transaction open, so the insert and commit
        // after it still work.
        QVERIFY_THROWS_EXCEPTION(SQLiteException, m_connection->BeginTransaction());
        insert(1);
        m_connection->Commit();
        QCOMPARE(rows(), 1);
    }

    void aFailureLeavesNoTransactionOpen()
    {
        try {
            // The exception leaves this block before a commit, and the destructor has to undo the
            // first insert.
            Transaction together(*m_connection);
            insert(1);
            m_connection->Execute("insert into Missing values (1)");
            QFAIL("A query of a missing table must fail");
        } catch (const SQLiteException &error) {
            QVERIFY(QString(error.what()).contains("Missing"));
        }
        QVERIFY(!m_connection->inTransaction());
        QCOMPARE(rows(), 0);
        // A further insert shows that the connection remains usable after the failure.
        insert(2);
        QCOMPARE(rows(), 1);
    }

    // SQLite may roll back a transaction by itself, for example if the disk is full. The remaining statements
    // must then fail too.
    void transactionThatWasNotFlushedDoesNotReturn()
    {
        const QString path = m_connection->DatabasePath, killed = path + "-killed";
        int flush = 0;
        {
            // The first insert just measures: the number of disk calls it makes is used below to
            // let the second commit fail at the corresponding point.
            const DiskErrors disk(m_folder.path());
            insert(1);
            flush = int(disk.calls().size());
        }
        {
            const DiskErrors disk(m_folder.path(), flush);
            Transaction together(*m_connection);
            insert(2);
            QVERIFY_THROWS_EXCEPTION(SQLiteException, together.commit());
        }
        // The files are copied while the connection is open, which leaves them as they would be
        // after the process was killed. Opening the copy must find row 1, but not row 2, whose
        // commit reported an error.
        for (const char *part : {"", "-wal"})
            QVERIFY(QFile::copy(path + part, killed + part));
        m_connection = std::make_unique<SQLiteConnection>(killed);
        QCOMPARE(rows(), 1);
    }

    void transactionFailsAfterSQLiteHasRolledItBack()
    {
        Transaction together(*m_connection);
        insert(1);
        // raise(rollback) ends the whole transaction inside SQLite, without the Transaction object
        // having asked for it.
        m_connection->Execute(
            "create trigger undo before insert on Keyless begin select raise(rollback, 'no'); end");
        Keyless record;
        QVERIFY_THROWS_EXCEPTION(SQLiteException,
                                 m_connection->InsertOrReplace(recordType<Keyless>(), &record));
        // Without this refusal the statement would run outside any transaction and be kept,
        // although the work before it is lost. The commit has to fail as well, so the caller
        // learns of it.
        QVERIFY_THROWS_EXCEPTION(SQLiteException, m_connection->Execute("insert into Keyed (id) values (2)"));
        QVERIFY_THROWS_EXCEPTION(SQLiteException, together.commit());
        QCOMPARE(rows(), 0);
    }

    void readsOnAFullDisk_data()
    {
        QTest::addColumn<bool>("wasKilled"); // the latest rows are still in the write-ahead log
        QTest::addColumn<bool>("createsFiles");
        for (const bool wasKilled : {false, true}) {
            for (const bool createsFiles : {false, true})
                QTest::addRow("%d%d", wasKilled, createsFiles) << wasKilled << createsFiles;
        }
    }
    void readsOnAFullDisk()
    {
        QFETCH(bool, wasKilled);
        QFETCH(bool, createsFiles);
        insert(7);
        QString path = m_connection->DatabasePath;
        if (wasKilled) {
            // The characters ?, # and % have a special meaning in a URI, so a path that was put
            // into one without escaping would open another file.
            const QString copy = path + " copy?#%";
            // QFile::copy doesn't overwrite, and the data row before this one may have left the
            // same copy behind.
            SQLiteConnection::remove(copy);
            for (const char *part : {"", "-wal"})
                QVERIFY(QFile::copy(path + part, copy + part));
            path = copy;
        }
        // Closes the database before the disk fails, so that opening it is part of what is tested.
        m_connection.reset();
        std::optional<FullDisk> full;
        std::optional<NoNewFiles> noFiles;
        if (createsFiles)
            full.emplace(0);
        else
            noFiles.emplace();
        // Opening must succeed even if no file can be written or created, and fall back to
        // read-only access.
        m_connection = std::make_unique<SQLiteConnection>(path);
        QVERIFY(m_connection->isReadOnly());
        QCOMPARE(m_connection->Query<Keyed>("select * from Keyed")[0]->id, 7);
        try {
            m_connection->Execute("delete from Keyed");
            QFAIL("Nothing can be changed");
        } catch (const SQLiteException &error) {
            // The refusal has to be recognisable as a lack of room, so that it can be told apart
            // from other errors.
            QVERIFY(error.lacksRoom());
        }
        full.reset();
        noFiles.reset();
        // Closed first, because the assignment below would otherwise open the new connection while
        // the old one still exists. A new connection is needed to write again.
        m_connection.reset();
        m_connection = std::make_unique<SQLiteConnection>(path);
        insert(8);
        // Rows 7 and 8. Later data rows find them already in the file, but as the same keys are
        // replaced, the number stays 2.
        QCOMPARE(rows(), 2);
    }

    // A full disk can also prevent a file from being opened, so the cause has to be distinguished:
    // a folder that doesn't exist must not be reported as a lack of room.
    void aMissingFolderIsNoFullDisk()
    {
        try {
            SQLiteConnection(m_folder.filePath("missing/file"));
            QFAIL("It can't be opened");
        } catch (const SQLiteException &error) {
            QCOMPARE(error.Result, SQLITE_CANTOPEN);
            QVERIFY(!error.lacksRoom());
        }
    }
};

QTEST_GUILESS_MAIN(tst_SQLiteConnection)
#include "tst_SQLiteConnection.moc"
