#pragma once

#include "storage/sync/SyncIndex.h"

class PageDownload;
struct DB_SyncMark;

// Synchronises one table: sends waiting records, and then downloads changes until the table agrees with the
// server. Before an edit is sent, changes by others are downloaded. Rows are only deleted if the server
// certainly no longer has them, or to download them again. If the server returns no figures for the table,
// the download only adds and updates rows.
class TableSync {
public:
    using Figures = SyncIndex::Figures;

    TableSync(SyncSession &session, const RecordType &type) : m_session(session), m_type(type) {}

    // `server`: the figures of the table, if known. Errors are reported and only end this table.
    Task run(std::optional<Figures> server);

    // Downloads changes and deletions by others. Throws a SyncFailure if a response is invalid, and a SyncEnd
    // if there is none. Each edit waits for this, also on a slow line: don't download anything here that
    // grows with the years, unless rows are missing.
    Task pull();

private:
    Task pullTable();
    Task pullWithOwners(); // also those of the records that this table's records belong to: see PartOf
    Task synchronise(std::optional<Figures> server);
    Task sendGrounds();
    Task download(std::optional<Figures> server);
    TaskOf<std::optional<Figures>> ask(); // nullopt if the server returns none
    TaskOf<std::optional<Figures>> fetch(DateTime since, Figures before); // returns the new figures, if known
    Task fetchUncompared();
    Task read(PageDownload &pages);

    void dropIndexes();
    Task makeIndexes();
    std::shared_ptr<DB_SyncMark> mark() const;
    // `hasLateChanges`: late changes were due, and have been downloaded.
    void setMark(const Figures &server, bool keysDue, bool hasLateChanges = false);
    int total() const;

    SyncSession &m_session;
    const RecordType &m_type;
    bool m_hasPulled = false;
    bool m_fetchedAll = false; // all rows have been downloaded since this object was created
};
