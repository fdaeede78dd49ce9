#pragma once

#include "core/signin/Workplace.h"
#include "platform/time/Event.h"
#include "platform/time/Task.h"
#include "platform/tree/Ref.h"
#include "storage/database/SyncTurns.h"
#include "storage/schema/DB_TableBase.h"
#include "storage/sqlite/SQLiteConnection.h"

class MB;

// One module's database: its file, its tables and its outbox. Reached by DB_TableBase_rsc::I() and
// DB_TableBase_ast::I(), which make a new one for another community or user. The file is opened at the first
// query, and made if there is none.
class Database : public SyncTurns, public std::enable_shared_from_this<Database> {
public:
    using Schemes = std::vector<const RecordType *>;

    Database(const QString &path, const Schemes &schemes);
    ~Database();

    const QString DBPath;
    const Schemes &Tables; // without the outbox

    // Whose records these are. A synchronisation asks for no others, whatever is current by then.
    const Workplace workplace;

    // The module's back end, and where it is synchronised there.
    QString remote_server;
    QString remote_sync_controller;

    // State, translated text, and how far the whole run got, from 0 to 1.
    Event<DB_TableBase::InfoState, QString, float> OnSyncProgress;
    static inline Event<> Synchronised; // a run of any database ended: its records may be others by now

    SQLiteConnection &connection(); // raises an error once the database was closed
    void Close_DB();                // for good
    void closeFile();               // until the next query
    bool IsChecked = false;         // the whole file was read since it was opened
    void Clean_DB();                // closes and deletes the file

    // Reads. Without a statement: every row of the record's table, by key.
    template<class Record> QList<std::shared_ptr<Record>> GetItems()
    {
        return recordsOf<Record>(GetItems(recordType<Record>()));
    }
    template<class Record> QList<std::shared_ptr<Record>> GetItems(const SqlBuilder &sql)
    {
        return connection().Query<Record>(sql);
    }
    QList<std::shared_ptr<void>> GetItems(const RecordType &type);
    QList<std::shared_ptr<void>> GetItems(const RecordType &type, const SqlBuilder &sql)
    {
        return connection().Query(type, sql);
    }
    // The first row, or null.
    template<class Record> std::shared_ptr<Record> GetItem(const SqlBuilder &sql)
    {
        return connection().Query<Record>(sql, 1).value(0);
    }
    template<class Record> int GetItemsExecuteScalar()
    {
        return GetItemsExecuteScalar(SqlBuilder().select("count(*)").from<Record>("t"));
    }
    // The first row that has this value in a column, or null.
    template<class Record> std::shared_ptr<Record> Find(const QString &column, const SqlValue &value)
    {
        return GetItem<Record>(SqlBuilder()
                                   .select("*")
                                   .from<Record>("f")
                                   .where("f." + column + " = ?", {value})
                                   .orderBy("f.rowid"));
    }
    int GetItemsExecuteScalar(const SqlBuilder &sql) { return connection().ExecuteScalar<int>(sql); }

    int Execute(const SqlBuilder &sql) { return connection().Execute(sql); } // the number of rows changed
    void TruncateTable(const RecordType &type);

    // The one way in which a change is written: into its own table if that lives on this device only, else
    // into the outbox, and into the table where it has the row. All of it or, after an error, nothing.
    template<class Record> int PutItem(Record &record)
    {
        return PutItem(recordType<Record>(), &record, record.UUID);
    }
    // The same for a form: what it changed of the record that it showed, on the row as that is by now.
    template<class Record> void PutEdit(const Record &shown, const Record &record, const Record &now)
    {
        PutEdit(recordType<Record>(), &shown, &record, &now);
    }
    // The same for a step of a process, with all that `others` saves. It counts only while the server has the
    // record in the state (ByStep) that this device knows: else all of it is dropped, and the user is told.
    template<class Record> void PutStep(Record &record, const std::function<void()> &others = {})
    {
        PutStep(recordType<Record>(), &record, record.UUID, others);
    }
    // The saved records of this class that wait for the synchronisation, oldest first. People share devices:
    // pages show the user's own, and ask for everybody's where they must not undo or repeat their work.
    enum Savers { User, Everybody };
    template<class Record> QList<std::shared_ptr<Record>> GetNewDataItems(Savers savers = User)
    {
        return recordsOf<Record>(GetNewDataItems(recordType<Record>(), savers));
    }

    int PutItem(const RecordType &type, void *record, QString &UUID);
    void PutEdit(const RecordType &type, const void *shown, const void *record, const void *now);
    void PutStep(const RecordType &type, void *record, QString &UUID, const std::function<void()> &others);
    void TakeKey(const RecordType &type, void *record,
                 const QString &UUID); // if the server gave it one since

    // Sends what waits in the outbox and brings the tables level with the server. See sync/SyncRun.h.
    Task SyncAll();
    bool WasSynchronised(); // a whole run has ended since the file was made, and completed some table
    bool WasDownloaded(const Schemes &Tables); // each of them once: only then does "empty" mean anything
    Task SyncList(Schemes Tables, std::function<void()> OnComplete = {});
    void SyncList_Loading(const Schemes &Tables, std::function<void()> OnComplete); // under the loading panel
    // For what was done just now: a run that is under way ends first, since it may have begun too early.
    // Without tables, all.
    Task SyncNext(Schemes Tables);
    Task Sync(const RecordType &Scheme);
    Task SyncNewPost(bool skipLogin);
    Task SyncPicNewPost(bool skipLogin);
    Task GetAllSize(std::function<void(float)> MB);

private:
    void CheckDB();
    static void migrate(); // what a newer version of the app wants changed: migrations/Steps.cpp
    QList<std::shared_ptr<void>> GetNewDataItems(const RecordType &type, Savers savers);

    std::unique_ptr<SQLiteConnection> m_connection;
    Ref<MB> m_host; // tells of the end of the app
    Event<>::Id m_quit;
};
