/*
 * Opens a database file, creates and extends its tables, and reads and writes records. SQL with
 * values passes through prepare(), which keeps compiled statements by their text, and through an
 * SQLiteStatement that binds, steps and finally resets them; SQL without values mostly goes to
 * run(). Both start with checkTransaction(), so that nothing is saved on its own after SQLite has
 * ended a transaction. If the disk is full, the connection becomes read-only: checkRoom() then
 * refuses changes, and replaceMissing() adds views for what the file lacks.
 */
#include "storage/sqlite/SQLiteConnection.h"

#include "core/tools/Debug2.h"
#include "platform/data/UUID.h"
#include "storage/schema/TableMarkers.h"
#include "storage/sqlite/NotNullConstraintViolationException.h"
#include "storage/sqlite/SQLiteStatement.h"
#include "storage/sqlite/TableMapping.h"
#include "storage/sqlite/Transaction.h"

#include <QFile>
#include <QFileInfo>
#include <QUrl>

#include <fcntl.h>
#include <sqlite3.h>
#include <sys/stat.h>
#include <unistd.h>

// When this many are kept, prepare() drops all of them, not only the oldest.
static constexpr int maxStatements = 200;

static void trace(const QString &sql)
{
    if (SQLiteConnection::Trace)
        Debug2::Log("Executing: " + sql);
}

// SQLite reports SQLITE_CANTOPEN if it can't create a file, whatever the reason is.
static bool isDiskFull(const QString &path)
{
    // For "/data/a/b/x.db", if only "/data" exists, the probe is written there. The loop ends at
    // the root at the latest.
    QString folder = QFileInfo(path).absolutePath();
    while (!QFileInfo::exists(folder)) // it may be missing because the disk is full
        folder = QFileInfo(folder).absolutePath();
    // Writes a page of data, because an empty file can often still be created when there is no
    // room for contents.
    const QByteArray name = QFile::encodeName(folder + "/probe.tmp"), page(4096, 0);
    const int file = ::open(name.constData(), O_WRONLY | O_CREAT | O_CLOEXEC, S_IRUSR | S_IWUSR);
    const bool hasRoom = file >= 0 && ::write(file, page.constData(), page.size()) == page.size();
    // Kept before close() and unlink(), which may change errno.
    const int error = errno;
    if (file >= 0) {
        ::close(file);
        ::unlink(name.constData());
    }
    // An exhausted quota or a file size limit counts as a full disk, too. After other errors, such
    // as a missing permission, the constructor passes on the original exception.
    return !hasRoom && (error == ENOSPC || error == EDQUOT || error == EFBIG);
}

// Results are ignored, because "-wal" and "-shm" often don't exist. A "-wal" left behind could be
// taken for the log of a new database with the same name.
void SQLiteConnection::remove(const QString &path)
{
    for (const char *part : Parts)
        QFile::remove(path + part);
}

SQLiteConnection::SQLiteConnection(const QString &databasePath) : DatabasePath(databasePath)
{
    // SQLite would accept an empty name, but open a temporary database that vanishes when it is
    // closed.
    if (databasePath.isEmpty())
        throw SQLiteException(SQLITE_CANTOPEN, "Must be specified");
    try {
        open(DatabasePath.toUtf8(), SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE,
             "pragma journal_mode = wal; ");
    } catch (const SQLiteException &error) {
        // lacksRoom() is also true for I/O errors, which therefore lead to read-only mode without
        // a probe. SQLITE_CANTOPEN has many causes, so only the probe can tell.
        if (!error.lacksRoom() && !(error.Result == SQLITE_CANTOPEN && isDiskFull(DatabasePath)))
            throw;
        openReadOnly();
    }
}

// On a full disk, SQLite can't create the write-ahead log "-wal", or "-shm", through which processes share
// its index.
void SQLiteConnection::openReadOnly()
{
    // The log must be checked first: an immutable file is read without it, so the latest commits
    // would seem to be lost.
    if (QFileInfo(DatabasePath + "-wal").size() > 0) // it contains changes; exclusive mode needs no "-shm"
        open(DatabasePath.toUtf8(), SQLITE_OPEN_READWRITE, "pragma locking_mode = exclusive; ");
    else if (QFileInfo(DatabasePath).size() > 0) // an "immutable" file needs neither
        open("file:" + QUrl::toPercentEncoding(DatabasePath, "/") + "?immutable=1",
             SQLITE_OPEN_READONLY | SQLITE_OPEN_URI, "");
    else
        open(":memory:", SQLITE_OPEN_READWRITE, "");
    // Needed although two of the three ways open with SQLITE_OPEN_READWRITE: in the memory
    // database, for example, changes would succeed and then be lost.
    setReadOnly();
}

// Starts the time that isDue() waits for; another call starts it again. The flag is never cleared,
// so only a new connection can write again.
void SQLiteConnection::setReadOnly()
{
    m_isReadOnly = true;
    m_sinceFull.start();
}

void SQLiteConnection::open(const QByteArray &file, int flags, const QString &mode)
{
    // SQLITE_OPEN_NOMUTEX leaves out SQLite's own lock, so callers must keep to one thread at a
    // time.
    const int result = sqlite3_open_v2(file.constData(), &m_database, flags | SQLITE_OPEN_NOMUTEX, nullptr);
    if (result != SQLITE_OK) {
        // SQLite usually returns a handle even if opening fails, and it must be closed. A null
        // handle does no harm.
        Close();
        throw SQLiteException(result,
                              QString("Could not open database file: %1 (%2)").arg(DatabasePath).arg(result));
    }
    // Waits up to 100 ms for the locks of other connections. Set before the first statements,
    // which may already meet such a lock.
    sqlite3_busy_timeout(m_database, 100);
    // The mode comes first, because exclusive locking only avoids "-shm" if it is set before the
    // log is first used. The final select reads the file, which SQLite opens lazily, so that a
    // damaged or foreign file is noticed here.
    try {
        // synchronous = full: confirmed saves survive a power failure. temp_store = memory: within a
        // transaction, SQLite may need a temporary journal for each record, which would otherwise be a file.
        run(mode + "pragma synchronous = full; pragma mmap_size = 268435456; pragma temp_store = memory; "
                   "select count(*) from sqlite_master");
    } catch (...) {
        // The destructor doesn't run if the constructor throws, and openReadOnly() would overwrite
        // the handle.
        Close();
        throw;
    }
}

SQLiteConnection::~SQLiteConnection() { Close(); }

// The statements must go first: sqlite3_close() refuses to close a database that still has some.
// The handle isn't reset, so only open() may use this object afterwards.
void SQLiteConnection::Close()
{
    dropStatements();
    sqlite3_close(m_database);
}

// The function may run twice and must allow that. Tables that the first run has committed are
// simply found by the second one.
void SQLiteConnection::prepareTables(const std::function<void()> &create)
{
    try {
        return create();
    } catch (const SQLiteException &error) {
        // If the connection was read-only already, a second run would take the same path and fail
        // again.
        if (m_isReadOnly || !error.lacksRoom())
            throw;
    }
    // Must precede the second run, so that CreateTable() makes views instead of writing to the
    // file.
    setReadOnly();
    create();
}

bool SQLiteConnection::CreateTable(const RecordType &type, CreateFlags flags)
{
    const TableMapping &mapping = TableMapping::of(type, flags);
    if (m_isReadOnly) {
        replaceMissing(mapping);
        return false;
    }
    // The table, its new columns and its indexes belong to one transaction, whose commit is only
    // reached if all of them succeeded.
    Transaction together(*this);
    const QSet<QString> existing = columnsOf(mapping);
    bool isExtended = false;
    if (existing.isEmpty()) { // otherwise parsing the declarations of all tables would delay each start
        run(mapping.createTable);
    } else {
        for (const auto &[name, declaration] : mapping.declarations) {
            if (existing.contains(name))
                continue;
            // SQLite can't add a "not null" column without a default value. Existing rows get
            // null, and in this file the column keeps accepting null.
            run(QString("alter table %1 add column %2")
                    .arg(mapping.TableName, QString(declaration).remove("not null "))); // with null
            isExtended = true;
        }
    }
    // Comes after the columns, because an index may contain one that was just added.
    for (const auto &[name, createIndex] : mapping.createIndexes)
        run(createIndex);
    together.commit();
    return isExtended;
}

// An empty result means that there is no such table. SQLite ignores the case of names but QSet
// doesn't, so callers must compare lower-case names. Temporary views are found, too.
QSet<QString> SQLiteConnection::columnsOf(const TableMapping &mapping)
{
    SQLiteStatement columns(prepare("select lower(name) from pragma_table_info(?)"));
    columns.bind({mapping.Name});
    QSet<QString> names;
    while (columns.step())
        names.insert(columns.read<QString>(0));
    return names;
}

// Temporary views are only in memory, and take precedence over the tables of the file.
void SQLiteConnection::replaceMissing(const TableMapping &mapping)
{
    const QSet<QString> existing = columnsOf(mapping);
    // A view has no rowid of its own, so queries that use it need this column.
    QStringList columns(existing.isEmpty() ? "null as rowid" : "rowid as rowid, *");
    for (const auto &[name, declaration] : mapping.declarations) {
        if (!existing.contains(name))
            columns.append("null as " + TableMapping::quoted(name));
    }
    // A size of 1 means that nothing is missing, also when an earlier call has made the view. If
    // table T lacks column c, the view selects "rowid as rowid, *,null as c from main.T"; without
    // "main." it would refer to itself. If T is missing, "where 0" prevents a single row of nulls.
    if (columns.size() > 1)
        run(QString("create temp view %1 as select %2 %3")
                .arg(mapping.TableName, columns.join(u','),
                     existing.isEmpty() ? "where 0" : "from main." + mapping.TableName));
}

// sqlite_master doesn't list temporary views, so a table that replaceMissing() stands in for still
// counts as missing.
bool SQLiteConnection::hasTable(const QString &name)
{
    return ExecuteScalar<int>({"select count(*) from sqlite_master where name = ?", {name}}) > 0;
}

void SQLiteConnection::shrink()
{
    if (m_isReadOnly)
        return;
    constexpr int large = 16'384; // pages, 64 MB
    const int unused = ExecuteScalar<int>({"pragma freelist_count"});
    // With 20,000 unused pages, a file of 30,000 pages is shrunk, but one of 50,000 isn't, because
    // less than half of it is unused.
    if (unused < large || unused < ExecuteScalar<int>({"pragma page_count"}) / 2)
        return;
    // Vacuum also fails within a transaction. A failure is only logged, because the file stays
    // usable and is merely larger than needed.
    try {
        run("vacuum");
    } catch (const SQLiteException &error) { // it needs some room itself
        Debug2::LogWarning(DatabasePath + " can't shrink: " + error.what());
    }
}

// The result only has a meaning for insert, update and delete: after other statements,
// sqlite3_changes() still returns an earlier count. A read-only connection refuses any SQL here,
// even a select.
int SQLiteConnection::Execute(const SqlBuilder &sql)
{
    checkRoom();
    SQLiteStatement statement(prepare(sql.text()));
    statement.bind(sql.values());
    statement.step();
    return sqlite3_changes(m_database);
}

// Without a row, the value stays as it is, so ExecuteScalar() returns T{}, such as 0. A null in
// the row resets it.
void SQLiteConnection::readScalar(const SqlBuilder &sql, const ValueType &type, void *value)
{
    SQLiteStatement statement(prepare(sql.text()));
    statement.bind(sql.values());
    if (statement.step())
        statement.read(0, type, value);
}

QList<std::shared_ptr<void>> SQLiteConnection::Query(const RecordType &type, const SqlBuilder &sql, int most)
{
    SQLiteStatement statement(prepare(sql.text()));
    statement.bind(sql.values());
    const TableMapping &mapping = TableMapping::of(type);
    std::vector<const FieldInfo *> fields;
    QList<std::shared_ptr<void>> records;
    // The limit is checked first, so that no row is fetched in vain.
    while (records.size() < most && statement.step()) {
        // After CreateTable() has added a column, the first step() compiles a kept "select *"
        // again, which changes its columns.
        if (records.isEmpty()) { // the columns are only up to date after step()
            for (int column = 0; column < statement.columns(); ++column)
                fields.push_back(mapping.FindColumn(statement.columnName(column)));
        }
        const std::shared_ptr<void> record = type.create();
        for (size_t column = 0; column < fields.size(); ++column) {
            // Result columns without a field are skipped, and fields without a result column keep
            // the values from type.create().
            if (const FieldInfo *field = fields[column])
                statement.read(int(column), *field->type, field->at(record.get()));
        }
        records.append(record);
    }
    return records;
}

// The columns that are null in a record although they mustn't be.
static std::vector<const FieldInfo *> missing(const TableMapping &mapping, const void *record)
{
    std::vector<const FieldInfo *> missing;
    for (const FieldInfo *column : mapping.Columns) {
        // Other kinds needn't be checked, because SQLiteStatement::bind() always writes a value
        // for them, except for a key that SQLite numbers itself.
        const ValueType::Kind kind = column->type->kind;
        const bool isNull = (kind == ValueType::Text && column->value<QString>(record).isNull()) ||
                            (kind == ValueType::Bytes && column->value<QByteArray>(record).isNull());
        if (isNull && (column == mapping.PK || column->marker<TableMarkers::NotNull>()))
            missing.push_back(column);
    }
    return missing;
}

int SQLiteConnection::InsertOrReplace(const RecordType &type, void *record)
{
    checkRoom();
    const TableMapping &mapping = TableMapping::of(type);
    const FieldInfo *numbered = nullptr;
    // A text key is set before the insert and remains in the record even if that fails. A numeric
    // key is left unbound, so that SQLite chooses the number.
    if (mapping.HasAutoPK && mapping.key(record).isEmpty()) {
        if (mapping.PK->type->kind == ValueType::Text)
            mapping.setKey(record, newUUID());
        else
            numbered = mapping.PK;
    }
    SQLiteStatement statement(prepare(mapping.insertOrReplace));
    statement.bind(mapping.Columns, record, numbered);
    try {
        statement.step();
    } catch (NotNullConstraintViolationException &error) {
        // The statement doesn't know the record, so the columns are added here. Catching by
        // reference lets "throw" pass on the same object with them.
        error.Columns = missing(mapping, record);
        throw;
    }
    // Must be read before another insert on this connection. With its number, the record refers to
    // the same row when it is saved again.
    if (numbered)
        numbered->type->setInteger(numbered->at(record), sqlite3_last_insert_rowid(m_database));
    return sqlite3_changes(m_database);
}

int SQLiteConnection::Delete(const RecordType &type, const void *record)
{
    const TableMapping &mapping = TableMapping::of(type);
    if (!mapping.PK)
        throw SQLiteException(SQLITE_MISUSE, QString("Cannot delete %1: it has no PK").arg(mapping.Name));
    // Returns 0 if no row has this key.
    return Execute({QString("delete from %1 where %2 = ?").arg(mapping.TableName, mapping.KeyName),
                    {mapping.key(record)}});
}

void SQLiteConnection::BeginTransaction()
{
    if (m_inTransaction)
        throw SQLiteException(SQLITE_MISUSE, "Cannot begin a transaction while already in a transaction.");
    checkRoom();
    run("begin transaction");
    // Set only after success: otherwise checkTransaction() would take the failed start for a
    // failed transaction and refuse all further statements.
    m_inTransaction = true;
}

void SQLiteConnection::Commit()
{
    if (!m_inTransaction)
        return;
    try {
        // Also throws if SQLite has already rolled back, so the caller learns that nothing was
        // saved.
        run("commit");
        m_inTransaction = false;
    } catch (...) {
        // Must be read before Rollback(), whose own statement replaces the error code.
        const bool isLogged = sqlite3_extended_errcode(m_database) == SQLITE_IOERR_FSYNC;
        Rollback();
        // The checkpoint moves earlier commits into the database file and empties the log, and
        // with it the remains of the failed commit.
        if (isLogged) // after a restart, SQLite would find the transaction in the write-ahead log
            sqlite3_wal_checkpoint_v2(m_database, nullptr, SQLITE_CHECKPOINT_TRUNCATE, nullptr, nullptr);
        throw;
    }
}

// Doesn't throw, so it can be used while another error is handled. SQLite may have rolled back
// already; the flag must be cleared even then, or checkTransaction() would keep refusing
// statements.
void SQLiteConnection::Rollback()
{
    if (!sqlite3_get_autocommit(m_database))
        sqlite3_exec(m_database, "rollback", nullptr, nullptr, nullptr);
    m_inTransaction = false;
}

void SQLiteConnection::rollBackPart()
{
    // "rollback to" undoes the changes but keeps the savepoint, which "release" then removes.
    // Errors are ignored: if the whole transaction has ended, the savepoint is gone, too.
    sqlite3_exec(m_database, "rollback to part; release part", nullptr, nullptr, nullptr);
}

// Bypasses run(), which can throw, because the destructor of PatientConnection calls this.
void SQLiteConnection::setSynchronous(bool full)
{
    const char *sql = full ? "pragma synchronous = full" : "pragma synchronous = normal";
    sqlite3_exec(m_database, sql, nullptr, nullptr, nullptr);
}

void SQLiteConnection::run(const QString &sql)
{
    checkTransaction();
    trace(sql);
    // Stops at the first statement that fails. Outside a transaction, the ones before it remain in
    // effect.
    const int result = sqlite3_exec(m_database, sql.toUtf8().constData(), nullptr, nullptr, nullptr);
    if (result != SQLITE_OK)
        throw SQLiteException(result, QString::fromUtf8(sqlite3_errmsg(m_database)));
}

// The connection owns the result, and the same text gives the same handle. So an SQLiteStatement
// must be gone before its text is prepared again, or before a new text may empty a full store.
sqlite3_stmt *SQLiteConnection::prepare(const QString &sql)
{
    checkTransaction();
    trace(sql);
    if (sqlite3_stmt *known = m_statements.value(sql))
        return known;
    if (m_statements.size() >= maxStatements)
        dropStatements();
    const QByteArray utf8 = sql.toUtf8();
    sqlite3_stmt *statement = nullptr;
    // Compiles only the first statement of a text; several at once need run().
    const int result = sqlite3_prepare_v3(m_database, utf8.constData(), int(utf8.size()),
                                          SQLITE_PREPARE_PERSISTENT, &statement, nullptr);
    if (result != SQLITE_OK)
        throw SQLiteException(result, QString::fromUtf8(sqlite3_errmsg(m_database)));
    m_statements.insert(sql, statement);
    return statement;
}

void SQLiteConnection::dropStatements()
{
    for (sqlite3_stmt *statement : std::as_const(m_statements))
        sqlite3_finalize(statement);
    // Otherwise prepare() would return finalized handles.
    m_statements.clear();
}

// SQLite rolls back the transaction after some errors, such as a full disk. The remaining statements must
// then fail too, or only a part would be saved.
void SQLiteConnection::checkTransaction() const
{
    // For example, an insert fills the disk and SQLite rolls back, which turns autocommit on while
    // the flag is still set. From then on, run() and prepare() throw until Rollback() clears it.
    if (m_inTransaction && sqlite3_get_autocommit(m_database))
        throw SQLiteException(SQLITE_ABORT, "The transaction has failed");
}

void SQLiteConnection::checkRoom() const
{
    // The same code as for a disk that fills up during a change, so lacksRoom() covers both.
    if (m_isReadOnly)
        throw SQLiteException(SQLITE_FULL, "The disk is full");
}
