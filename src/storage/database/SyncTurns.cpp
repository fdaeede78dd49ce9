/*
 * Tasks take turns by polling two flags: each waiting function tests its condition again after a
 * frame, while a Lock sets a flag for its scope and records the task that holds it. The waiting
 * functions don't set a flag themselves. Their caller has to create the Lock before it suspends
 * again, or another waiting task could find the flag free too.
 */
#include "storage/database/SyncTurns.h"

#include "platform/net/HttpClient.h"
#include "platform/time/Clock.h"
#include "platform/time/Tasks.h"

#include <QHash>
#include <QScopeGuard>

// For each lock: true after the task that holds it has ended.
static QHash<const bool *, std::shared_ptr<const bool>> holders;

SyncTurns::Lock::Lock(bool &lock) : m_lock(lock)
{
    m_lock = true;
    holders.insert(&lock, Tasks::current().ended());
}

SyncTurns::Lock::~Lock()
{
    m_lock = false;
    holders.remove(&m_lock);
}

Wait SyncTurns::frameOf(const bool &lock) { return {.kind = Wait::NextFrame, .ended = holders.value(&lock)}; }

TaskOf<bool> SyncTurns::waitForRun()
{
    const int silences = *m_silences;
    if (isBusy())
        HttpClient::hurry();
    while (isBusy())
        co_await frameOf(SyncAllLock);
    co_return *m_silences == silences;
}

Task SyncTurns::waitForTable()
{
    while ((SyncOneLock || m_pages > 0) && !m_isClosed)
        co_await frameOf(SyncOneLock);
}

TaskOf<SyncTurns::Page> SyncTurns::waitForPage(double atMost)
{
    ++m_pages;
    // Lowers the count on every way out, since waitForTable() holds back the run while it is above
    // zero.
    const auto leave = qScopeGuard([this] { --m_pages; });
    const int silences = *m_silences;
    if (SyncOneLock)
        HttpClient::hurry();
    const double end = Clock::time() + atMost;
    while (SyncOneLock && !m_isClosed) {
        if (Clock::time() > end)
            co_return Page::IsLate;
        co_await frameOf(SyncOneLock);
    }
    if (*m_silences != silences)
        co_return Page::HasNoServer;
    co_return Page::MayBegin;
}

std::function<bool()> SyncTurns::silenceSinceNow() const
{
    // Shares ownership of the counter, so the function stays usable after this object is gone.
    return [silences = m_silences, before = *m_silences] {
        return *silences != before || HttpClient::isSilent();
    };
}
