#pragma once

#include "storage/sync/SyncIndex.h"

class PageDownload;
struct DB_SyncMark;

// Brings one table level with the server: sends what was saved, then downloads what changed until both sides
// are known to agree. Where others may work on the same rows, what they changed is fetched before. Old rows
// stay until it is sure that the server has none in their place. If the server tells no figures of the table,
// only changed rows are downloaded and none is deleted.
class TableSync {
public:
    using Figures = SyncIndex::Figures;

    TableSync(SyncSession &session, const RecordType &type) : m_session(session), m_type(type) {}

    // With what the server said of the table, if it was asked. A failure was told and ends only this table.
    Task run(std::optional<Figures> server);

    // Brings what others changed and deleted until now. Raises a SyncFailure if the server doesn't answer.
    Task look();

    TaskOf<bool> level(); // runs, and tells whether all that others changed is here

    // Runs, and finds out whether the server surely has no row with this key any more.
    TaskOf<bool> findGone(int key);

private:
    Task steps(std::optional<Figures> server);
    Task download(std::optional<Figures> server);
    TaskOf<std::optional<Figures>> ask();                                 // none if the server tells none
    TaskOf<std::optional<Figures>> fetch(DateTime since, Figures before); // gives the server's new ones
    Task fetchUncompared();
    Task read(PageDownload &pages);

    void dropIndexes();
    Task makeIndexes();
    std::shared_ptr<DB_SyncMark> mark() const;
    void setMark(const Figures &server, bool keysDue);
    int total() const;

    SyncSession &m_session;
    const RecordType &m_type;
    bool m_hasLooked = false;
    bool m_fetchedAll = false; // in this run
    bool m_isLevel = false;    // the download is complete …
    bool m_hasFigures = false; // … and was compared with the server's
};
