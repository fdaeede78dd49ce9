#pragma once

#include "storage/sync/FrameTime.h"
#include "storage/sync/SyncSession.h"

#include <boost/json/value.hpp>

#include <QSet>

#include <deque>

namespace Tovrin {
class ServerCommunicator;
}

// Downloads the rows of a table, or those that have changed since a time, in pages sorted by key. The next
// pages are requested while one is written.
class PageDownload {
public:
    static inline int MostRows = 5000; // per page
    static inline int MostAtOnce = 4;  // pending requests, with up to 3 MB each

    PageDownload(SyncSession &session, const RecordType &type, const DateTime &since);
    ~PageDownload();

    // run() and pull() throw a SyncFailure if a page couldn't be downloaded.
    Task run();
    Task pull();  // doesn't request the number of rows: needs only one request if few rows have changed
    void begin(); // requests the first page early

    // If others delete rows between two requests, the following rows move up, and one may be missed.
    bool isSteady() const { return m_steady; } // true if no row seems to be missing
    // True if all rows came in one response, so that none can be missing.
    bool isAtOnce() const { return m_steady && pages() <= 1; }
    // The keys of the downloaded rows. Only known with `keepsKeys`.
    const QSet<QString> &keys() const { return m_keys; }
    bool keepsKeys = false;
    // All changes before this time have been downloaded.
    DateTime completeUntil() const { return m_completeUntil.value_or(m_since); }

private:
    struct Page {
        std::shared_ptr<Tovrin::ServerCommunicator> request;
        TaskHandle task;
    };

    std::shared_ptr<Tovrin::ServerCommunicator> request(int page, int limit) const;
    int pages() const;
    void start(int page);
    Task count();
    Task readPages();
    Task write(boost::json::value values, std::vector<const FieldInfo *> columns);
    bool read(const QByteArray &body, boost::json::value *values, std::vector<const FieldInfo *> *columns);
    void store(boost::json::value &row, const std::vector<const FieldInfo *> &columns);
    bool keepsEdit(const SqlValue &key, const DB_TableBase &row);
    // Queues changes again that others have overwritten.
    bool restores(const SqlValue &key, const DB_TableBase &row);
    void fail() const;

    SyncSession &m_session;
    const RecordType &m_type;
    const FieldInfo *const m_changed;
    const DateTime m_since;
    std::deque<Page> m_pages; // pending
    FrameTime m_frame;
    const int m_limit; // rows per page
    int m_total = -1;  // rows; -1 if unknown
    bool m_steady = true;
    bool m_unreadable = false; // a row had no key
    QSet<QString> m_keys;
    DateTime m_newest; // change time in the current page
    std::optional<DateTime> m_completeUntil;
    bool m_concernsOutbox = true; // only valid within a transaction
};
