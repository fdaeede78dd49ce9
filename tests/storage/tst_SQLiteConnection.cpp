#include "platform/data/Reflect.h"
#include "storage/schema/DB_TableBase.h"
#include "storage/sqlite/SQLiteConnection.h"
#include "storage/sqlite/Transaction.h"

#include <QTemporaryDir>
#include <QtTest>

namespace {

struct Keyed {
    RECORD(Keyed)
    FIELD(int, id, DB_TableBase::PrimaryKey{});
    FIELD(QString, desc);
    FIELD_SET(int, count, 3);
};

struct Keyless {
    RECORD(Keyless)
    FIELD(QString, group);
};

} // namespace

REFLECT(Keyed)
REFLECT(Keyless)

class tst_SQLiteConnection : public QObject {
    Q_OBJECT

    QTemporaryDir m_folder;
    std::unique_ptr<SQLiteConnection> m_connection;

    int rows() { return m_connection->ExecuteScalar<int>("select count(*) from Keyed"); }
    void insert(int id)
    {
        Keyed record;
        record.id = id;
        QCOMPARE(m_connection->InsertOrReplace(recordType<Keyed>(), &record), 1);
    }

private slots:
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
        Keyed record;
        record.id = 1;
        QCOMPARE(m_connection->Delete(recordType<Keyed>(), &record), 1);

        Keyless keyless;
        m_connection->InsertOrReplace(recordType<Keyless>(), &keyless);
        m_connection->InsertOrReplace(recordType<Keyless>(), &keyless);
        QCOMPARE(m_connection->ExecuteScalar<int>("select count(*) from Keyless"), 2);
        QVERIFY_EXCEPTION_THROWN(m_connection->Delete(recordType<Keyless>(), &keyless), SQLiteException);
    }

    void columnsAreMatchedByTheirExactName()
    {
        insert(7);
        const auto found = m_connection->Query<Keyed>("select id, 'a' as Desc, 'b' as other from Keyed");
        QCOMPARE(found.size(), 1);
        QCOMPARE(found[0]->id, 7);
        QVERIFY(found[0]->desc.isNull());
        QCOMPARE(found[0]->count, 3);
        QCOMPARE(m_connection->Query<Keyed>("select null as count")[0]->count, 0);
    }

    void scalarsOfNothing()
    {
        QCOMPARE(m_connection->ExecuteScalar<int>("select id from Keyed"), 0);
        QVERIFY(!m_connection->ExecuteScalar<DateTime>("select desc from Keyed").isSet());
    }

    void transactionsDontNest()
    {
        m_connection->Commit();
        m_connection->BeginTransaction();
        QVERIFY_EXCEPTION_THROWN(m_connection->BeginTransaction(), SQLiteException);
        insert(1);
        m_connection->Commit();
        QCOMPARE(rows(), 1);
    }

    void aFailureLeavesNoTransactionOpen()
    {
        try {
            Transaction together(*m_connection);
            insert(1);
            m_connection->Execute("insert into Missing values (1)");
            QFAIL("That table doesn't exist");
        } catch (const SQLiteException &error) {
            QVERIFY(QString(error.what()).contains("Missing"));
        }
        QVERIFY(!m_connection->inTransaction());
        QCOMPARE(rows(), 0);
        insert(2);
        QCOMPARE(rows(), 1);
    }

    // As SQLite does by itself when the disk is full.
    void nothingIsSavedWithoutWhatCameBefore()
    {
        Transaction together(*m_connection);
        insert(1);
        m_connection->Execute(
            "create trigger undo before insert on Keyless begin select raise(rollback, 'no'); end");
        Keyless record;
        QVERIFY_EXCEPTION_THROWN(m_connection->InsertOrReplace(recordType<Keyless>(), &record),
                                 SQLiteException);
        QVERIFY_EXCEPTION_THROWN(m_connection->Execute("insert into Keyed (id) values (2)"), SQLiteException);
        QVERIFY_EXCEPTION_THROWN(together.commit(), SQLiteException);
        QCOMPARE(rows(), 0);
    }
};

QTEST_GUILESS_MAIN(tst_SQLiteConnection)
#include "tst_SQLiteConnection.moc"
