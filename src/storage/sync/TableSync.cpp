#include "storage/sync/TableSync.h"

#include "core/tools/Debug2.h"
#include "storage/database/DB_SyncMark.h"
#include "storage/outbox/AcceptedEdits.h"
#include "storage/outbox/Deletions.h"
#include "storage/outbox/ProcessSteps.h"
#include "storage/outbox/Receiving.h"
#include "storage/schema/SyncHooks.h"
#include "storage/sqlite/PatientConnection.h"
#include "storage/sqlite/TableMapping.h"
#include "storage/sqlite/Transaction.h"
#include "storage/sync/AcceptedPhotos.h"
#include "storage/sync/FrameTime.h"
#include "storage/sync/KeyCheck.h"
#include "storage/sync/PageDownload.h"
#include "storage/sync/RowUpload.h"
#include "storage/sync/SyncNames.h"

static constexpr int mostDownloads = 6; // limits the repetitions if others keep changing the table

// Changes with an earlier date may follow the newest known one, so each download begins before it.
static DateTime beginAfter(const DateTime &newest) { return newest.addSeconds(-DB_SyncMark::Lateness); }

// True once no further changes can get a date before the newest known one. They are then downloaded, even if
// the server's figures are the same.
static bool areLateChangesDue(const DB_SyncMark &mark)
{
    // The device's clock may have been set back meanwhile.
    const qint64 passed = std::abs(DateTime::utcNow().ticks() - mark.Changed.ticks());
    return mark.Changed.isSet() && passed >= DB_SyncMark::Lateness * DateTime::ticksPerSecond;
}

Task TableSync::run(std::optional<Figures> server)
{
    try {
        co_await synchronise(server);
        m_session.synchronised.insert(&m_type);
    } catch (const SyncEnd &) {
        throw;
    } catch (const SyncFailure &) {
    } catch (const std::exception &error) { // such as "disk full"
        m_session.fail(error, SyncSession::readFailed);
    }
}

Task TableSync::synchronise(std::optional<Figures> server)
{
    Debug2::Log("Sync Scheme : " + SyncNames::server(m_type));
    RowUpload upload(m_session, m_type, [this] { return pullWithOwners(); });
    for (bool isComplete = false; !isComplete;) {
        co_await sendGrounds();
        co_await upload.run();
        if (upload.acceptedAny || m_hasPulled)
            server.reset();
        const qsizetype restored = m_session.restored();
        co_await download(server);
        isComplete = m_session.restored() == restored;
    }
    if (mark()->Table.isEmpty()) // the table is still empty
        setMark({}, false);
    const AcceptedPhotos photos(m_session);
    photos.check(m_type);
    Receiving(m_session.database()).settle(m_type, {}, photos.unnamed(m_type));
    AcceptedEdits(m_session.database()).settle(m_type);
    if (const auto *late = m_type.marker<ILateUploadPic>(); late && upload.acceptedAny) {
        TableSync next(m_session, late->Table()); // the run may have synchronised that table earlier
        co_await next.run({});
    }
}

// Before records of a step are sent, their ground must have been accepted.
Task TableSync::sendGrounds()
{
    for (const RecordType *ground : ProcessSteps(m_session.database()).grounds(m_type)) {
        TableSync table(m_session, *ground);
        co_await table.run({});
    }
}

Task TableSync::pullWithOwners()
{
    for (const RecordType *owner : Deletions::owners(m_type)) {
        TableSync table(m_session, *owner);
        co_await table.pull();
    }
    co_await pull();
}

// Before the ground of a step is received or sent, changes by others to the other rows of its step must be
// known.
Task TableSync::pull()
{
    for (const RecordType *changed : ProcessSteps(m_session.database()).changedBySteps(m_type)) {
        TableSync table(m_session, *changed);
        co_await table.pullTable();
    }
    co_await pullTable();
}

// Downloads the latest changes once, without checking afterwards that the table agrees with the server:
// download() does that later.
Task TableSync::pullTable()
{
    m_hasPulled = true;
    const auto known = mark();
    if (!known->sync_time.isSet())
        co_return co_await download({});
    // Otherwise each photo would download all earlier ones again.
    const DateTime pulled = m_session.pulledUntil.value(&m_type);
    PageDownload pages(m_session, m_type, beginAfter(std::max(known->sync_time, pulled)));
    pages.begin();
    const std::optional<Figures> server = co_await ask();
    co_await pages.pull();
    m_session.pulledUntil[&m_type] = std::max(pulled, pages.completeUntil());
    // The keys of a table that has grown for years take long, so they are only requested if rows are missing
    // here or at the server.
    const bool isCompared = !known->KeysDue || m_session.comparedKeys.contains(&m_type);
    if (isCompared && server && server->totalcount == total())
        co_return;
    KeyCheck check(m_session, m_type, 0);
    const QSet<QString> keys = co_await check.ask();
    if (keys.isEmpty()) // nothing is deleted, because the user may lack access rights
        co_return;
    const bool lacksRows = co_await check.dropAllBut(keys);
    if (lacksRows)
        co_await download({});
    m_session.comparedKeys.insert(&m_type);
}

Task TableSync::download(std::optional<Figures> server)
{
    // The run may have synchronised the table since it asked for these figures, for the photos of a count.
    if (server && server->sync_time < mark()->sync_time)
        server.reset();
    for (int round = 0; round < mostDownloads; ++round) {
        if (!server)
            server = co_await ask();
        if (!server) {
            co_await fetchUncompared();
            co_return;
        }
        const auto known = mark();
        DateTime since = beginAfter(known->sync_time);
        const bool levels = SyncNames::changed(m_type) || m_fetchedAll;
        const Figures before = *server;
        if (levels && known->sync_time == before.sync_time && known->count == before.count &&
            !areLateChangesDue(*known)) {
            const int rows = total();
            if (rows == before.totalcount && !known->KeysDue) {
                Debug2::Log("Scheme " + SyncNames::server(m_type) +
                            (round == 0 ? " is perfect, skipped." : " is OK."));
                co_return;
            }
            Debug2::LogWarning(QString("%1OnLine/DB%2").arg(before.totalcount).arg(rows));
            if (m_type.marker<TableMarkers::IndexCheck>()) {
                KeyCheck check(m_session, m_type, before.totalcount);
                const bool lacksRows = co_await check.run();
                if (!lacksRows) {
                    setMark(before, false);
                    co_return;
                }
                server = co_await ask();
                if (server != before)
                    continue; // the table has changed since the keys were requested
            }
            if (m_fetchedAll && !known->KeysDue)
                co_return; // everything has been downloaded already
            since = {};
        }
        server = co_await fetch(since, before);
    }
    m_session.fail(SyncSession::readFailed);
    throw SyncFailure("Others keep changing the table");
}

TaskOf<std::optional<TableSync::Figures>> TableSync::ask()
{
    const Database::Schemes table{&m_type};
    const TextMap<Figures> figures = co_await SyncIndex::ask(m_session, table);
    const Figures *found = figures.find(SyncNames::server(m_type));
    co_return found ? std::optional(*found) : std::nullopt;
}

// Without figures, deleted rows can't be found, and a row may be missed between two pages. The keys are
// therefore compared as soon as the server returns figures again.
Task TableSync::fetchUncompared()
{
    PageDownload pages(m_session, m_type, mark()->sync_time);
    co_await read(pages);
    setMark({.sync_time = pages.completeUntil()}, true);
}

// The download is complete if all rows came in one response, or if the server's figures are the same before
// and after. Otherwise, rows may have moved between the pages, and one may be missing.
TaskOf<std::optional<TableSync::Figures>> TableSync::fetch(DateTime since, Figures before)
{
    const bool all = !since.isSet() || !SyncNames::changed(m_type);
    const bool hasKeys = m_type.marker<TableMarkers::IndexCheck>();
    const bool hasLateChanges = areLateChangesDue(*mark());
    PageDownload pages(m_session, m_type, since);
    pages.keepsKeys = all && (!hasKeys || total() > 0);
    co_await read(pages);
    const bool atOnce = pages.isAtOnce();
    std::optional<Figures> server = before;
    if (!atOnce)
        server = co_await ask();
    else if (total() != before.totalcount)
        server.reset(); // others have changed the table, or deleted rows remain here
    const bool complete = atOnce || (pages.isSteady() && server == before);
    // The download of all rows may take long, so it isn't repeated if others change the table meanwhile. Rows
    // that were missed are deleted here, even if the server has them, because they may be outdated: the
    // comparison of keys then finds them.
    if (!complete && !(all && hasKeys))
        co_return server;
    if (pages.keepsKeys && !(complete && hasKeys)) {
        KeyCheck check(m_session, m_type, before.totalcount);
        co_await check.dropAllBut(pages.keys());
    }
    setMark(before, !complete || (!all && mark()->KeysDue), hasLateChanges);
    m_fetchedAll |= all;
    co_return server;
}

// Filling an empty table is several times faster without indexes. If the download is interrupted, they are
// created when the database is opened again.
Task TableSync::read(PageDownload &pages)
{
    const bool first = total() == 0;
    if (first)
        dropIndexes();
    std::exception_ptr error;
    try {
        co_await pages.run();
    } catch (...) {
        error = std::current_exception();
    }
    if (first)
        co_await makeIndexes();
    if (error)
        std::rethrow_exception(error);
}

void TableSync::dropIndexes()
{
    SQLiteConnection &connection = m_session->connection();
    const PatientConnection patient(connection);
    Transaction together(connection);
    for (const auto &[name, create] : TableMapping::of(m_type).createIndexes)
        connection.Execute({"drop index if exists " + TableMapping::quoted(name)});
    together.commit();
}

Task TableSync::makeIndexes()
{
    for (const auto &[name, create] : TableMapping::of(m_type).createIndexes) {
        const FrameTime time;
        PatientConnection(m_session->connection())->Execute({create});
        if (time.isLong())
            co_await nextFrame();
    }
}

std::shared_ptr<DB_SyncMark> TableSync::mark() const
{
    const auto mark =
        m_session->GetItem<DB_SyncMark>({"select * from \"DB_SyncMark\" where \"Table\" = ?", {m_type.name}});
    return mark ? mark : std::make_shared<DB_SyncMark>();
}

void TableSync::setMark(const Figures &server, bool keysDue, bool hasLateChanges)
{
    const auto known = this->mark();
    DB_SyncMark mark;
    mark.UUID = mark.Table = m_type.name;
    mark.sync_time = server.sync_time;
    mark.count = server.count;
    mark.KeysDue = keysDue;
    // A table without recent changes gets no late ones. Otherwise, the synchronisation after the first
    // download would look through all tables once more. What has changed since then is recent, whatever the
    // device's clock says.
    const bool isRecent = known->sync_time.isSet() || server.sync_time > DateTime::now().addDays(-1);
    if (known->sync_time != server.sync_time || known->count != server.count)
        mark.Changed = isRecent ? DateTime::utcNow() : DateTime();
    else if (!hasLateChanges)
        mark.Changed = known->Changed;
    PatientConnection(m_session->connection())->InsertOrReplace(mark);
}

int TableSync::total() const
{
    return m_session->GetItemsExecuteScalar({"select count(*) from " + TableMapping::of(m_type).TableName});
}
