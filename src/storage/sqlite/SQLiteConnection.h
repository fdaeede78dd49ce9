#pragma once

#include "platform/data/ValueTypes.h"
#include "storage/schema/DB_TableBase.h"
#include "storage/sqlite/SQLiteException.h"
#include "storage/sqlite/SqlBuilder.h"
#include "storage/sqlite/TableMapping.h"

#include <QElapsedTimer>
#include <QHash>
#include <QSet>

#include <array>
#include <functional>

template<class Record, class Base>
QList<std::shared_ptr<Record>> recordsOf(QList<std::shared_ptr<Base>> &&records)
{
    QList<std::shared_ptr<Record>> typed;
    typed.reserve(records.size());
    for (std::shared_ptr<Base> &record : records)
        typed.append(std::static_pointer_cast<Record>(std::move(record)));
    return typed;
}

struct sqlite3;
struct sqlite3_stmt;

// An open database file, for one thread at a time. Errors throw an SQLiteException, and the connection
// remains usable.
//
// On a full disk, a connection is read-only: everything in the file can be read, and all changes fail with
// SQLITE_FULL. Its owner replaces it by a new one whenever isDue() is true, because there may be room again.
class SQLiteConnection {
public:
    static inline bool Trace = false;          // logs every statement, without its values
    static inline qint64 RetryInterval = 1000; // in ms: see isDue()

    static constexpr std::array Parts{"", "-wal", "-shm"}; // what is appended to the names of its files
    static void remove(const QString &path);               // deletes a closed database

    explicit SQLiteConnection(const QString &databasePath);
    ~SQLiteConnection();

    const QString DatabasePath;

    bool isReadOnly() const { return m_isReadOnly; }
    void setReadOnly(); // after a change failed that this connection needs
    bool isDue() const { return m_isReadOnly && !m_inTransaction && m_sinceFull.hasExpired(RetryInterval); }

    // Creates the table with its indexes, or adds missing columns and indexes. Existing columns don't change.
    // Returns true if columns were added to an existing table. If the connection is read-only, queries find
    // the missing tables and columns, too, but they are empty.
    bool CreateTable(const RecordType &type, CreateFlags flags = CreateFlags::None);
    // Runs a function that creates tables. If the disk is full, makes the connection read-only and runs it
    // again.
    void prepareTables(const std::function<void()> &create);
    bool hasTable(const QString &name);

    // Returns the space of deleted rows to the disk, if they have left most of a large file empty.
    void shrink();

    int Execute(const SqlBuilder &sql);                      // the number of rows changed
    template<class T> T ExecuteScalar(const SqlBuilder &sql) // the first column of the first row
    {
        T value{};
        readScalar(sql, valueType<T>(), &value);
        return value;
    }

    // Assigns result columns to the fields of the same name. Reads at most `most` rows.
    QList<std::shared_ptr<void>> Query(const RecordType &type, const SqlBuilder &sql, int most = INT_MAX);
    template<class Record> QList<std::shared_ptr<Record>> Query(const SqlBuilder &sql, int most = INT_MAX)
    {
        return recordsOf<Record>(Query(recordType<Record>(), sql, most));
    }

    int InsertOrReplace(const RecordType &type, void *record); // also generates a missing key
    int InsertOrReplace(DB_TableBase &record) { return InsertOrReplace(record.ownType(), &record); }
    int Delete(const RecordType &type, const void *record); // by its key

    // These can't be nested: use Transaction.
    void BeginTransaction();
    void Commit();
    void Rollback();
    bool inTransaction() const { return m_inTransaction; }

private:
    friend class Transaction;
    friend class PatientConnection;

    void open(const QByteArray &file, int flags, const QString &mode);
    void openReadOnly();
    void checkRoom() const;
    QSet<QString> columnsOf(const TableMapping &mapping); // in lower case
    void replaceMissing(const TableMapping &mapping);
    void run(const QString &sql); // one or several statements without values
    void rollBackPart();
    void setSynchronous(bool full);
    sqlite3_stmt *prepare(const QString &sql);
    void dropStatements();
    void checkTransaction() const;
    void Close();
    void readScalar(const SqlBuilder &sql, const ValueType &type, void *value);

    sqlite3 *m_database = nullptr;
    QHash<QString, sqlite3_stmt *> m_statements;
    bool m_inTransaction = false;
    bool m_isReadOnly = false;
    QElapsedTimer m_sinceFull;
};
