#pragma once

#include "platform/time/Task.h"

#include <QtGlobal>

// Whose turn it is to synchronise a database. One run brings many tables level at a time; within it one table
// is at work, or what a page sends by itself. Pages go first. Whoever has to wait hurries the run: what that
// waits for is asked once more. If nobody answers, he needn't ask himself. Nobody waits for a closed
// database.
class SyncTurns {
public:
    // A synchronisation ran since a database was last closed or the module changed, or the user refused the
    // first one.
    static inline bool PreventSyncLoop = false;

    bool SyncAllLock = false; // a synchronisation of many tables is under way
    bool SyncOneLock = false; // a table is, or what else is sent

    // Another community was chosen, or the user signed out: all that was begun here ends.
    bool isClosed() const { return m_isClosed; }
    bool isBusy() const { return SyncAllLock && !m_isClosed; } // no other run may begin

    // Holds one of them until the end of the scope.
    class Lock {
    public:
        explicit Lock(bool &lock);
        ~Lock();
        Q_DISABLE_COPY_MOVE(Lock)

    private:
        bool &m_lock;
    };

    // Each waits until its kind may begin.
    TaskOf<bool> waitForRun(); // false if the run that was under way found no server
    Task waitForTable();       // within a run
    enum class Page { MayBegin, IsLate, HasNoServer };
    TaskOf<Page> waitForPage(double atMost); // seconds

    void foundNoServer() { ++*m_silences; }
    // To be asked later: did anybody find no server since now, or does none answer?
    std::function<bool()> silenceSinceNow() const;

protected:
    bool m_isClosed = false;

private:
    // Waits for the next frame, on behalf of the task that holds this lock: see TaskHandle::needs().
    static Wait frameOf(const bool &lock);

    const std::shared_ptr<int> m_silences = std::make_shared<int>();
    int m_pages = 0; // that wait
};
