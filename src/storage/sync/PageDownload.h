#pragma once

#include "storage/sync/FrameTime.h"
#include "storage/sync/SyncSession.h"

#include <boost/json/value.hpp>

#include <QSet>

#include <deque>

namespace Tovrin {
class ServerCommunicator;
}

// Brings the rows of a table that were changed since a time, or all of them, in pages. They come in the order
// of their keys; several pages are under way while one is written.
class PageDownload {
public:
    static inline int MostRows = 5000; // of a page
    static inline int MostAtOnce = 5;  // pages under way

    PageDownload(SyncSession &session, const RecordType &type, const DateTime &since);
    ~PageDownload();

    // Both raise a SyncFailure if a page is missing.
    Task run();
    Task look();  // without asking how many there are: one request, if few rows were changed
    void begin(); // with the first page, while something else is awaited

    // Between two pages rows may be deleted, so that others slip through.
    bool isSteady() const { return m_steady; }                 // no sign of that
    bool isAtOnce() const { return m_steady && pages() <= 1; } // it can't have happened
    const QSet<QString> &keys() const { return m_keys; }       // of a look, or of a table without a key check
    // All changes before this time have been downloaded, as no page is older than its newest row.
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
    bool keepsEdit(const QString &key, const void *row);
    void fail() const;

    SyncSession &m_session;
    const RecordType &m_type;
    const FieldInfo *const m_changed;
    const DateTime m_since;
    std::deque<Page> m_pages; // under way
    FrameTime m_frame;
    const int m_limit; // rows of a page
    int m_total = -1;  // unknown
    bool m_isLook = false;
    bool m_steady = true;
    bool m_unreadable = false; // a row without a key came
    QSet<QString> m_keys;
    DateTime m_newest; // row of the current page
    std::optional<DateTime> m_completeUntil;

    // By key, as long as a transaction lasts: what the outbox says of the rows.
    QHash<QString, std::shared_ptr<void>> m_edits;
    QSet<QString> m_awaited;
};
