#pragma once

#include "platform/data/ValueTypes.h"
#include "storage/sqlite/SQLiteException.h"
#include "storage/sqlite/SqlBuilder.h"
#include "storage/sqlite/TableMapping.h"

#include <QHash>

template<class Record> QList<std::shared_ptr<Record>> recordsOf(QList<std::shared_ptr<void>> &&records)
{
    QList<std::shared_ptr<Record>> typed;
    typed.reserve(records.size());
    for (std::shared_ptr<void> &record : records)
        typed.append(std::static_pointer_cast<Record>(std::move(record)));
    return typed;
}

struct sqlite3;
struct sqlite3_stmt;

// An open database file, for one thread at a time. Errors throw an SQLiteException, and the connection
// remains usable.
class SQLiteConnection {
public:
    static inline bool Trace = false; // logs every statement, without its values

    explicit SQLiteConnection(const QString &databasePath);
    ~SQLiteConnection();

    const QString DatabasePath;

    // Creates the table with its indexes, or adds missing columns and indexes. Existing columns don't change.
    // Returns true if columns were added to an existing table.
    bool CreateTable(const RecordType &type, CreateFlags flags = CreateFlags::None);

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
    int Delete(const RecordType &type, const void *record);    // by its key

    // These can't be nested: use Transaction.
    void BeginTransaction();
    void Commit();
    void Rollback();
    bool inTransaction() const { return m_inTransaction; }

private:
    friend class Transaction;
    friend class PatientConnection;

    void open(const QString &mode);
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
};
