#pragma once

#include "platform/time/Task.h"

#include <QtGlobal>

// Schedules the synchronisations of a database. Only one run is active at a time. At any moment, either the
// run synchronises one of its tables, or a page synchronises or sends something. Pages take priority over the
// next table of the run. A page that has to wait makes the app repeat pending read-only requests. If these
// get no response, the page doesn't send its own request. Closing the database ends all waiting.
class SyncTurns {
public:
    // True after a synchronisation was started or declined, so that the app doesn't offer the first one
    // again. Reset when a database is closed or the module changes.
    static inline bool PreventSyncLoop = false;

    bool SyncAllLock = false; // a run is active
    bool SyncOneLock = false; // a table is being synchronised, or a page is sending something

    // True after the user has changed the community or signed out. All runs and waiting tasks then end.
    bool isClosed() const { return m_isClosed; }
    bool isBusy() const { return SyncAllLock && !m_isClosed; } // no other run can start

    // Sets one of the flags above until the end of the scope.
    class Lock {
    public:
        explicit Lock(bool &lock);
        ~Lock();
        Q_DISABLE_COPY_MOVE(Lock)

    private:
        bool &m_lock;
    };

    // These functions wait until a run, a table of a run, or a page may start.
    TaskOf<bool> waitForRun(); // false if a read-only request got no response meanwhile
    Task waitForTable();       // within a run
    enum class Page { MayBegin, IsLate, HasNoServer };
    TaskOf<Page> waitForPage(double atMost); // seconds

    void foundNoServer() { ++*m_silences; }
    // Returns a function that returns true if a read-only request of a synchronisation has failed without a
    // response since this call, or if pending requests have made no progress for several seconds.
    std::function<bool()> silenceSinceNow() const;

protected:
    bool m_isClosed = false;

private:
    // Waits for the next frame on behalf of the task that holds this lock: see TaskHandle::needs().
    static Wait frameOf(const bool &lock);

    const std::shared_ptr<int> m_silences = std::make_shared<int>();
    int m_pages = 0; // number of waiting pages
};
