#pragma once

#include "core/signin/Workplace.h"
#include "platform/time/Event.h"
#include "platform/time/Task.h"
#include "platform/tree/Ref.h"
#include "storage/database/SyncTurns.h"
#include "storage/schema/DB_TableBase.h"
#include "storage/sqlite/SQLiteConnection.h"

#include <QHash>

class MB;

// The database of a module: its file, tables and outbox. DB_TableBase_rsc::I() and DB_TableBase_ast::I()
// return the current one; each community and user has its own object. The first query opens or creates the
// file.
class Database : public SyncTurns, public std::enable_shared_from_this<Database> {
public:
    using Schemes = std::vector<const RecordType *>;

    Database(const QString &path, const Schemes &schemes, Workplace workplace = {});
    ~Database();

    const QString DBPath;
    const Schemes &Tables; // without the outbox

    // The community and user of these records. All requests of a synchronisation use it, even if the user has
    // changed the community meanwhile.
    const Workplace workplace;

    // The module's back end, and its route for synchronisation.
    QString remote_server;
    QString remote_sync_controller;

    // State, translated text, and progress of the whole run from 0 to 1.
    Event<DB_TableBase::InfoState, QString, float> OnSyncProgress;
    bool HasFailed = false; // a synchronisation has reported an error since the app's start
    // A run of any database has ended, or an unsent record was deleted. Records may have changed.
    static inline Event<> Synchronised;
    QHash<QString, QString> RemovedNames; // see ThingNames
    // Why entries of the outbox weren't sent at the last attempt: the translated error by DB_NewData::UUID2,
    // or an empty text if the server didn't respond. The null key is for entries that weren't tried.
    QHash<QString, QString> Reasons;

    SQLiteConnection &connection(); // throws after Close_DB()
    void Close_DB();                // permanently
    void closeFile();               // the next query opens it again
    bool IsChecked = false;         // the whole file has been checked for damage since it was opened
    void Clean_DB();                // closes the database and deletes the file

    // All rows of the record's table, sorted by key (or by the time of writing: see OldestFirst).
    template<class Record> QList<std::shared_ptr<Record>> GetItems()
    {
        return GetItems<Record>(TableMapping::of(recordType<Record>()).selectAll);
    }
    template<class Record> QList<std::shared_ptr<Record>> GetItems(const SqlBuilder &sql)
    {
        return connection().Query<Record>(sql);
    }
    QList<std::shared_ptr<DB_TableBase>> GetItems(const RecordType &type)
    {
        return GetItems(type, TableMapping::of(type).selectAll);
    }
    QList<std::shared_ptr<DB_TableBase>> GetItems(const RecordType &type, const SqlBuilder &sql)
    {
        return recordsOf<DB_TableBase>(connection().Query(type, sql));
    }
    // The first row of the result, or null.
    template<class Record> std::shared_ptr<Record> GetItem(const SqlBuilder &sql)
    {
        return connection().Query<Record>(sql, 1).value(0);
    }
    template<class Record> int GetItemsExecuteScalar()
    {
        return GetItemsExecuteScalar(SqlBuilder().select("count(*)").from<Record>("t"));
    }
    // The first row with this value in a column, or null.
    template<class Record> std::shared_ptr<Record> Find(const QString &column, const SqlValue &value)
    {
        return GetItem<Record>(SqlBuilder()
                                   .select("*")
                                   .from<Record>("f")
                                   .where("f." + column + " = ?", {value})
                                   .orderBy("f.rowid"));
    }
    int GetItemsExecuteScalar(const SqlBuilder &sql) { return connection().ExecuteScalar<int>(sql); }

    // Returns the number of changed rows.
    int Execute(const SqlBuilder &sql) { return connection().Execute(sql); }
    void TruncateTable(const RecordType &type);

    // Saves a record, in one transaction. It goes into the outbox, and also into its table if that has the
    // row. Records that only exist on this device (LocalTable) go directly into their table. All changes must
    // be saved with this function, PutEdit() or PutStep().
    // An edit only changes the columns that differ from the row on this device, and those in `touched`,
    // because the server's row may already contain something else. Confirmed columns then only replace some
    // values.
    int PutItem(DB_TableBase &record, const QStringList &touched = {});
    // Saves the changes of a form: applies the differences between `shown` and `record` to the current row
    // `now`.
    void PutEdit(const DB_TableBase &shown, const DB_TableBase &record, const DB_TableBase &now);
    // Saves a step of a process, with all records that `others` saves. The step is only valid while the
    // server's row has the state (ByStep column) that this device knows. Otherwise the whole step is
    // discarded, and the user is notified. Classes with IRepeat apply the step to the new state instead.
    void PutStep(DB_TableBase &record, const std::function<void()> &others = {});
    // The records of a class in the outbox, oldest first: those that haven't been sent, and new ones whose
    // rows haven't been downloaded. Work on things that others have deleted is left out. Several people may
    // use a device: pages show the user's own records, and use `Everybody` where they must not undo or repeat
    // the work of others.
    enum Savers { User, Everybody };
    template<class Record> QList<std::shared_ptr<Record>> GetNewDataItems(Savers savers = User)
    {
        return recordsOf<Record>(GetNewDataItems(recordType<Record>(), savers));
    }

    struct Step;
    Step *step = nullptr; // that is being saved: all records that are saved meanwhile belong to it
    // The number of the SavedWork that a page is saving, or 0. SavedWith contains the numbers of entries of
    // the outbox, by DB_NewData::UUID2.
    int saving = 0;
    QHash<QString, int> SavedWith;
    // The record as it is now, including unsent changes. Null if it is neither in its table nor in the
    // outbox.
    std::shared_ptr<DB_TableBase> Current(const DB_TableBase &record);

    // Sends the outbox and downloads changes. See sync/SyncRun.h.
    Task SyncAll();
    // True after a run has ended and all tables have been downloaded at least once.
    bool WasSynchronised();
    // True if all these tables have been downloaded at least once, so that an empty one has no rows on the
    // server either.
    bool WasDownloaded(const Schemes &Tables);
    // True if none of these tables lacks rows because its last download was interrupted.
    bool IsComplete(const Schemes &Tables);
    Task SyncList(Schemes Tables, std::function<void()> OnComplete = {});
    void SyncList_Loading(const Schemes &Tables, std::function<void()> OnComplete); // shows the loading panel
    // Waits for the current run to end, and then starts another one that includes records that were just
    // saved. Synchronises all tables if `Tables` is empty.
    Task SyncNext(Schemes Tables);
    Task Sync(const RecordType &Scheme);
    Task SyncNewPost(bool skipLogin);
    Task SyncPicNewPost(bool skipLogin);
    Task GetAllSize(std::function<void(float)> MB);

private:
    void open(const QString &path);
    void CheckDB();
    static void migrate(); // see migrations/Migrate.cpp
    QList<std::shared_ptr<DB_TableBase>> GetNewDataItems(const RecordType &type, Savers savers);

    std::unique_ptr<SQLiteConnection> m_connection;
    Subscription m_quit;
};
