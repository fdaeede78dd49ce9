// The functions of Database that synchronise it.
#include "storage/database/Database.h"

#include "storage/database/DB_SyncMark.h"
#include "storage/sqlite/TableMapping.h"
#include "storage/sync/LoadingSignals.h"
#include "storage/sync/SyncNames.h"
#include "storage/sync/SyncRun.h"

bool Database::WasDownloaded(const Schemes &Tables)
{
    // Tables that aren't synchronised count as downloaded, since they never get a mark to wait
    // for.
    return std::ranges::all_of(Tables, [this](const RecordType *type) {
        const SqlBuilder mark("select count(*) from \"DB_SyncMark\" where \"Table\" = ?", {type->name});
        return !SyncNames::isSynchronised(*type) || GetItemsExecuteScalar(mark) > 0;
    });
}

// After an interrupted download, some rows are newer than the mark.
bool Database::IsComplete(const Schemes &Tables)
{
    return std::ranges::all_of(Tables, [this](const RecordType *type) {
        const QString newer = "select 1 from " + TableMapping::of(*type).TableName +
                              R"( t where t."sync_time" > m."sync_time")";
        // The count is 1 only if the table has a mark, its keys aren't due and no row is newer.
        // With a mark at 10:00 and a row at 10:05, the inner query finds the row and the result is
        // false. Without a mark it is false too.
        return GetItemsExecuteScalar({R"(select count(*) from "DB_SyncMark" m where m."Table" = ?)"
                                      R"( and not m."KeysDue" and not exists ()" +
                                          newer + ')',
                                      {type->name}}) > 0;
    });
}

Task Database::SyncAll()
{
    // Once set, the flag stays set here, even if the database is closed.
    PreventSyncLoop |= !isClosed();
    // The run shares ownership of the database, which must therefore be held by a shared_ptr.
    return SyncRun::all(shared_from_this());
}

// SQLite starts user_version at 0 in a new database file.
bool Database::WasSynchronised() { return GetItemsExecuteScalar({"pragma user_version"}) > 0; }

Task Database::SyncList(Schemes Tables, std::function<void()> OnComplete)
{
    return SyncRun::run(shared_from_this(), std::move(Tables), std::move(OnComplete));
}

void Database::SyncList_Loading(const Schemes &Tables, std::function<void()> OnComplete)
{
    LoadingSignals::during(SyncNext(Tables), "[[正在同步資料]]", std::move(OnComplete), shared_from_this());
}

// A free function with parameters by value, so that the coroutine itself keeps the database and
// the tables alive while it waits. A member coroutine would only hold a plain pointer to the
// database. An empty list means all tables.
static Task syncNext(std::shared_ptr<Database> database, Database::Schemes Tables)
{
    const bool isHeard = co_await database->waitForRun();
    if (!isHeard) {
        LoadingSignals::failWithoutServer(); // the previous run may have reported a different error
        co_return;
    }
    if (Tables.empty())
        co_await database->SyncAll();
    else
        co_await database->SyncList(Tables);
}

Task Database::SyncNext(Schemes Tables) { return syncNext(shared_from_this(), std::move(Tables)); }

// Only the address is passed on, so the record type must outlive the task.
Task Database::Sync(const RecordType &Scheme) { return SyncRun::table(shared_from_this(), &Scheme); }

Task Database::SyncNewPost(bool skipLogin) { return SyncRun::newPosts(shared_from_this(), skipLogin); }

Task Database::SyncPicNewPost(bool skipLogin) { return SyncRun::newPhotos(shared_from_this(), skipLogin); }

Task Database::GetAllSize(std::function<void(float)> MB)
{
    return SyncRun::size(shared_from_this(), std::move(MB));
}
