/*
 * Runs a synchronisation as one coroutine, with smaller variants for a single table, new reports,
 * photos or a size estimate. A run divides its tables into a first group, synchronised before
 * anything is uploaded, and the others, which follow the uploads; then it repeats both steps for
 * entries saved meanwhile. Its steps share one SyncSession, which carries progress, failures and
 * the set of finished tables. A SyncEnd leaves the whole run, whereas a SyncFailure while asking
 * for the index only skips that stage. SyncAllLock covers the run, but SyncOneLock is taken anew
 * for each table, so that a page can have its turn in between.
 */
#include "storage/sync/SyncRun.h"

#include "core/signin/OAuthController.h"
#include "core/tools/Debug2.h"
#include "platform/device/AwakeScreen.h"
#include "platform/time/Beside.h"
#include "platform/time/Guard.h"
#include "storage/database/DB_Accepted.h"
#include "storage/database/DamagedFile.h"
#include "storage/database/PendingUpload.h"
#include "storage/outbox/BlockedWork.h"
#include "storage/outbox/Outbox.h"
#include "storage/outbox/Receiving.h"
#include "storage/outbox/Sending.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Post_NewPost.h"
#include "storage/records/DB_Rsc_Vendor_Mapping.h"
#include "storage/records/SmallTables.h"
#include "storage/schema/SyncHooks.h"
#include "storage/sync/LoadingSignals.h"
#include "storage/sync/PhotoChangeUpload.h"
#include "storage/sync/PhotoKind.h"
#include "storage/sync/ReportUpload.h"
#include "storage/sync/SyncNames.h"
#include "storage/sync/TableSync.h"

namespace {

// As the limit of waitForPage(), it lets uploads for a page wait for as long as the tables take.
constexpr double never = std::numeric_limits<double>::infinity();

// Null if the class has no such marker. The constructor relies on this to choose between its two
// groups.
const DB_TableBase::TablePresync *presync(const RecordType *type)
{
    return type->marker<DB_TableBase::TablePresync>();
}

// Deletes photos that are no longer used.
void cleanCaches(const Database::Schemes &tables)
{
    for (const RecordType *type : tables) {
        if (const auto *clean = type->marker<ICleanCache>())
            clean->CleanCache();
    }
}

// Does something for a page, as soon as no table is being synchronised.
Task alone(Database &database, SyncSession &session, Task work, double atMost = never)
{
    co_await PendingUpload::waitForEarlier(database);
    const SyncTurns::Page turn = co_await database.waitForPage(atMost);
    if (turn == SyncTurns::Page::HasNoServer)
        LoadingSignals::failWithoutServer();
    // No co_await stands between the granted turn and the lock below, so no other coroutine of
    // this thread can slip in.
    if (turn != SyncTurns::Page::MayBegin)
        co_return;
    const SyncTurns::Lock lock(database.SyncOneLock);
    // A SyncEnd is dropped silently: its cause has already been reported, or the database was
    // closed.
    try {
        co_await std::move(work);
    } catch (const SyncEnd &) {
    } catch (const std::exception &error) {
        session.fail(error, SyncSession::sendFailed);
    }
}

// Checks the file for damage once after it was opened, on another thread because it reads the whole file. A
// damaged file is replaced while no table is being synchronised: otherwise, a table would be marked as
// complete without the rows of the old file.
Task checkFile(SyncSession &session)
{
    session->connection();
    // The flag is set before the first co_await, so a second call that arrives during the check
    // returns at once instead of reading the file again.
    if (std::exchange(session->IsChecked, true))
        co_return;
    // The path is copied, because the other thread must not touch the session or its database.
    const auto isDamaged = [path = session->DBPath] { return DamagedFile::isDamaged(path); };
    if (!co_await beside(isDamaged))
        co_return;
    // The database may have been closed during the check or this wait. Each session-> then throws
    // a SyncEnd, so the file isn't replaced.
    co_await session->waitForTable();
    const SyncTurns::Lock lock(session->SyncOneLock);
    session->closeFile();
    DamagedFile::replace(session.database());
}

// The work that alone() does for one table. No index was requested, so run() gets no figures from
// the server. The caches are cleaned only if run() didn't throw.
Task tableSteps(SyncSession &session, const RecordType &type)
{
    co_await session.signIn();
    TableSync sync(session, type);
    co_await sync.run({});
    cleanCaches({&type});
}

// Upload must be constructible from a session and have a run() that can be awaited. With
// skipLogin, it relies on a sign-in that the caller already has.
template<class Upload> Task uploadSteps(SyncSession &session, bool skipLogin)
{
    if (!skipLogin) {
        session.showProgress("[[正在登入系統]]", 0.2f);
        co_await session.signIn(OAuthController::NoResidents, SyncSession::sendFailed);
    }
    Upload upload(session);
    co_await upload.run();
}

} // namespace

// Classes that aren't synchronised are left out of both groups, so later steps needn't test for
// them.
SyncRun::SyncRun(std::shared_ptr<Database> database, Tables tables) : m_session(std::move(database))
{
    for (const RecordType *type : tables) {
        if (SyncNames::isSynchronised(*type))
            (presync(type) ? m_first : m_others).push_back(type);
    }
    // Equal _sort values keep the order of `tables`: A, B, C with 2, 1, 2 become B, A, C.
    // presync() can't be null here, because only classes with the marker are in m_first.
    std::ranges::stable_sort(m_first, {}, [](const RecordType *type) { return presync(type)->_sort; });
}

TaskOf<SyncRun::Result> SyncRun::run(std::shared_ptr<Database> database, Tables tables,
                                     std::function<void()> OnComplete, const RecordType *needed)
{
    // This return comes before a SyncRun exists, so there is neither a "Success" event nor a call
    // of OnComplete.
    if (database->isBusy())
        co_return Result::EndedEarly;
    SyncRun run(database, tables);
    const Result result = co_await run.runAndReport(database);
    if (OnComplete)
        OnComplete();
    // This test comes before the outcome of the run, so even EndedEarly becomes Complete if the
    // needed table was finished before the end.
    co_return run.m_session.synchronised.contains(needed) ? Result::Complete : result;
}

TaskOf<SyncRun::Result> SyncRun::all(std::shared_ptr<Database> database)
{
    return run(database, database->Tables, [database] {
        // The callback also runs after errors or after the database was closed. So it writes only
        // to an open database that isn't marked yet, and only once no table's first download is
        // missing.
        if (!database->isClosed() && !database->WasSynchronised() &&
            database->WasDownloaded(database->Tables))
            database->Execute({"pragma user_version = 1"});
    });
}

TaskOf<SyncRun::Result> SyncRun::send(std::shared_ptr<Database> database)
{
    const bool isHeard = co_await database->waitForRun();
    if (!isHeard)
        co_return Result::EndedEarly;
    SyncRun run(database, database->Tables);
    // Must be set before runAndReport(), because the sign-in, the choice of tables and the
    // reporting of failures depend on it.
    run.m_session.onlySends = true;
    co_return co_await run.runAndReport(database);
}

TaskOf<SyncRun::Result> SyncRun::runAndReport(std::shared_ptr<Database> database)
{
    bool isWhole = !database->isClosed();
    // Without an account nothing is synchronised, but the end is still reported, and the result is
    // Complete if the database is open.
    if (!database->workplace.account.isEmpty() && isWhole) {
        // The lock and the awake screen end with this block, so both are released before finish()
        // and Synchronised notify their listeners.
        const SyncTurns::Lock lock(database->SyncAllLock);
        const AwakeScreen awake;
        try {
            co_await PendingUpload::waitForEarlier(*database);
            co_await checkFile(m_session);
            co_await synchronise();
        } catch (const SyncEnd &) {
            // SyncEnd has to be caught before its base std::exception. Otherwise, an ended run
            // would report one more failure and return HasErrors.
            isWhole = false;
        } catch (const std::exception &error) {
            m_session.fail(error, SyncSession::readFailed);
        }
    }
    m_session.finish();
    if (!database->isClosed()) {
        SmallTables::drop();
        Database::Synchronised.raise();
    }
    // EndedEarly takes precedence: a silent server leaves both a failure and isWhole == false.
    co_return !isWhole ? Result::EndedEarly : m_session.hasFailed() ? Result::HasErrors : Result::Complete;
}

Task SyncRun::synchronise()
{
    Outbox outbox(m_session.database());
    outbox.dropRemains();
    BlockedWork(m_session.database()).blockUnknown();
    // With an empty outbox, a run that only sends stops before it signs in, and counts as
    // Complete.
    if (m_session.onlySends && !Outbox::hasUnsent(m_session->connection()))
        co_return;
    m_session.showProgress("[[正在登入系統]]", 0.05f);
    if (m_session.onlySends)
        co_await m_session.signIn(OAuthController::NoResidents, SyncSession::sendFailed);
    else
        co_await m_session.signIn();
    BlockedWork(m_session.database()).admit(); // otherwise signIn() has closed the database
    dropIdle(m_first);
    if (!m_first.empty())
        co_await stage(m_first, 0.1f, 0.1f);
    co_await uploads();
    dropIdle(m_others); // only now, because the uploads may save further records
    // A full run goes on even without other tables, because a new report can extend the list to
    // all of them. A run that only sends never extends it, since newReports() is then empty.
    if (!m_others.empty() || !m_session.onlySends)
        co_await stageAfterUploads(m_others, 0.3f, 0.7f);
    co_await latecomers();
    cleanCaches(m_others);
}

Task SyncRun::stage(Tables tables, float begin, float share)
{
    // The index request takes the five percent before `begin`: a stage that begins at 0.1 shows
    // 0.05 here.
    m_session.showProgress("[[正在取得索引]]", begin - 0.05f);
    TextMap<TableSync::Figures> figures;
    try {
        figures = co_await SyncIndex::ask(m_session, tables);
    } catch (const SyncFailure &) {
        // The failure has been reported. Only this stage is skipped; the caller goes on, for
        // example with the uploads.
        co_return;
    }
    const float count = float(tables.size());
    m_session.tableShare = share / count;
    for (size_t i = 0; i < tables.size(); ++i) {
        // With begin 0.3, share 0.7 and seven tables, each table gets 0.1, and the third one (i =
        // 2) begins at 0.5.
        m_session.tableBegin = begin + share * float(i) / count;
        m_session.showProgress("[[同步表格]]{0}/{1}", m_session.tableBegin, {int(i) + 1, int(tables.size())});
        // Stays empty if the server's answer doesn't name the table. The sync then runs without
        // figures, as it does for a page.
        std::optional<TableSync::Figures> server;
        if (const TableSync::Figures *found = figures.find(SyncNames::server(*tables[i])))
            server = *found;
        // The lock is released at the end of each round, so a waiting page can get its turn
        // between two tables.
        co_await m_session->waitForTable();
        const SyncTurns::Lock lock(m_session->SyncOneLock);
        TableSync sync(m_session, *tables[i]);
        co_await sync.run(server);
    }
}

// Synchronises these tables, or all if the server has accepted a new report.
Task SyncRun::stageAfterUploads(Tables tables, float begin, float share)
{
    // The list is taken before the download and settled after it. A report that is accepted in the
    // meantime isn't in it, and waiting() finds it for another round.
    const auto reports = newReports();
    if (!reports.isEmpty()) {
        // This replaces the requested tables, and also brings back those of the first stage, which
        // were downloaded before the server made its changes for the report.
        tables = m_session->Tables;
        std::erase_if(tables, [](const RecordType *type) { return !SyncNames::isSynchronised(*type); });
        // Otherwise, the test below could pass because of entries from before the report was
        // accepted.
        m_session.synchronised.clear();
    }
    // If the index request fails here, `synchronised` stays empty after a new report, so the
    // report isn't settled and still waits for a full download.
    co_await stage(tables, begin, share);
    // Lists need these two. The server may always fail for another table, such as the one of journals.
    if (m_session.synchronised.contains(&recordType<DB_Rsc_Post>()) &&
        m_session.synchronised.contains(&recordType<DB_Rsc_Vendor_Mapping>()))
        Receiving(m_session.database()).settle(reports);
}

// Sends records that were saved during the run, so that the run doesn't report success while records are
// unsent.
Task SyncRun::latecomers()
{
    constexpr int most = 5; // rounds, if the user keeps saving
    // A failure ends the rounds, because an entry that couldn't be sent may still be waiting and
    // would use up the remaining ones.
    for (int round = 0; round < most && !m_session.hasFailed(); ++round) {
        const Tables tables = waiting();
        if (tables.empty())
            co_return;
        co_await uploads();
        // Each round begins at 0.95 again, as the number of rounds isn't known in advance.
        co_await stageAfterUploads(tables, 0.95f, 0.05f);
    }
    // Entries that still wait after the last round count as a failure, so the result is HasErrors
    // instead of Complete.
    if (!m_session.hasFailed() && !waiting().empty())
        m_session.fail(SyncSession::sendFailed);
}

// The new reports whose changes in other tables must be downloaded: see DB_Accepted::NeedsAll.
QList<std::shared_ptr<DB_Accepted>> SyncRun::newReports() const
{
    // A run that only sends doesn't download everything, so it must not settle these reports. They
    // stay for a full run.
    return m_session.onlySends ? QList<std::shared_ptr<DB_Accepted>>()
                               : Outbox(m_session.database()).awaitingAll();
}

// The tables of this run with waiting entries in the outbox. A page may also have sent a new report.
SyncRun::Tables SyncRun::waiting() const
{
    // One table is enough to start a round, because stageAfterUploads() replaces the list with all
    // tables when there is a new report.
    if (!newReports().isEmpty())
        return {&recordType<DB_Rsc_Post>()};
    const Sending sending(m_session.database());
    const auto waits = [&](const RecordType &type) {
        // Entries noted in `unplaced` don't count. Otherwise, latecomers() would spend its rounds
        // on them and end with a failure.
        return std::ranges::any_of(sending.waiting(type),
                                   [&](const QString &UUID) { return !m_session.unplaced.contains(UUID); });
    };
    Tables tables;
    for (const Tables &stage : {m_first, m_others}) {
        for (const RecordType *type : stage) {
            // New reports and photos wait under entry classes of their own, so they are mapped to
            // the table that their rows belong to. The single condition below adds a table once,
            // even if several kinds of entries wait for it.
            const auto hasPhotos = [&](const PhotoKind *kind) {
                return type == &kind->photos && waits(kind->entries);
            };
            if (waits(*type) ||
                (type == &recordType<DB_Rsc_Post>() && waits(recordType<DB_Rsc_Post_NewPost>())) ||
                std::ranges::any_of(PhotoKind::all(), hasPhotos))
                tables.push_back(type);
        }
    }
    return tables;
}

Task SyncRun::uploads()
{
    co_await m_session->waitForTable();
    // One lock covers both uploads, so no table is synchronised between the reports and the
    // photos.
    const SyncTurns::Lock lock(m_session->SyncOneLock);
    if (has(recordType<DB_Rsc_Post>())) {
        ReportUpload reports(m_session);
        co_await reports.run();
    }
    // One upload object serves all kinds of photos, so a single photo table in the run is enough
    // to start it.
    if (std::ranges::any_of(PhotoKind::all(), [this](const PhotoKind *kind) { return has(kind->photos); })) {
        PhotoChangeUpload photos(m_session);
        co_await photos.run();
    }
}

// If the run only sends, leaves out the tables without records in the outbox.
void SyncRun::dropIdle(Tables &tables) const
{
    // This counts only entries under the table's own name, not new reports or photos. The first
    // uploads() runs before m_others is reduced, so has() still finds their tables then.
    const auto isIdle = [this](const RecordType *type) {
        return m_session->GetItemsExecuteScalar(
                   {R"(select count(*) from "DB_NewData" where "_Type" = ?)", {type->name}}) == 0;
    };
    if (m_session.onlySends)
        std::erase_if(tables, isIdle);
}

// Looks only at the tables that follow the uploads. It compares addresses, so it relies on
// recordType() returning the same object that the database lists.
bool SyncRun::has(const RecordType &type) const
{
    return std::ranges::find(m_others, &type) != m_others.end();
}

Task SyncRun::table(std::shared_ptr<Database> database, const RecordType *type)
{
    if (!SyncNames::isSynchronised(*type)) {
        Debug2::Log("Skip NoAutoSync Scheme : " + type->name);
        co_return;
    }
    // After a new report was sent, one table isn't enough. An active run does this at its end.
    bool needsAll = false;
    // needsAll keeps its false unless the look-up completes.
    guarded("Looking for new reports", [&] { needsAll = !Outbox(*database).awaitingAll().isEmpty(); });
    if (needsAll && !database->isBusy()) {
        // Asking for one table is enough: the run finds the new report itself and extends its list
        // to all tables.
        co_await run(database, {type}, {});
        co_return;
    }
    constexpr double patience = 5; // seconds
    // The session lives in this coroutine until alone() has ended, because the steps only hold a
    // reference to it.
    SyncSession session(database);
    co_await alone(*database, session, tableSteps(session, *type), patience);
}

Task SyncRun::newPosts(std::shared_ptr<Database> database, bool skipLogin)
{
    SyncSession session(database);
    // There is no limit for the wait, unlike in table(), and finish() isn't called here.
    co_await alone(*database, session, uploadSteps<ReportUpload>(session, skipLogin));
}

Task SyncRun::newPhotos(std::shared_ptr<Database> database, bool skipLogin)
{
    SyncSession session(database);
    co_await alone(*database, session, uploadSteps<PhotoChangeUpload>(session, skipLogin));
}

Task SyncRun::size(std::shared_ptr<Database> database, std::function<void(float)> MB)
{
    constexpr int attempts = 3;
    if (database->workplace.account.isEmpty()) {
        MB(0);
        co_return;
    }
    if (database->isBusy())
        co_return;
    // Stays empty if no attempt gets an index, which gives -1 at the end.
    std::optional<float> bytes;
    {
        // Keeps a run from starting while the server is asked. The block ends before `MB` is
        // called, so the callback may start one.
        const SyncTurns::Lock lock(database->SyncAllLock);
        // Serves only for its filtered tables and its session; it is never run.
        SyncRun all(database, database->Tables);
        SyncSession &session = all.m_session;
        Tables tables = all.m_first;
        tables.insert(tables.end(), all.m_others.begin(), all.m_others.end());
        // A SyncFailure leads to the next attempt, including a new sign-in. A SyncEnd stops at
        // once, because the server is silent or the database is closed.
        for (int attempt = 0; attempt < attempts; ++attempt) {
            TextMap<TableSync::Figures> figures;
            try {
                session.showProgress("[[正在登入系統]]", 0.2f);
                co_await session.signIn();
                session.showProgress("[[登入成功，等待伺服器統計索引中...]]", 0.4f);
                figures = co_await SyncIndex::ask(session, tables);
            } catch (const SyncFailure &) {
                continue;
            } catch (const SyncEnd &) {
                break;
            }
            bytes = 0;
            for (const RecordType *type : tables) {
                // For example, 2,000 rows of 500 bytes add 1,000,000 bytes, which is about 0.95
                // MiB after the division at the end. Tables without figures add nothing.
                if (const TableSync::Figures *found = figures.find(SyncNames::server(*type)))
                    *bytes += float(SyncNames::rowSize(*type)) * float(found->totalcount);
            }
            // A size of 0 would mean that there is nothing to download.
            const bool isUnknown = size_t(figures.size()) < tables.size();
            // One byte is enough to keep the result above 0 when some table had no figures.
            if (*bytes == 0 && isUnknown)
                *bytes = 1;
            break;
        }
    }
    MB(bytes ? *bytes / 0x100000 : -1);
}
