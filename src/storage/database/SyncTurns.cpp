#include "storage/database/SyncTurns.h"

#include "platform/net/HttpClient.h"
#include "platform/time/Clock.h"

#include <QScopeGuard>

TaskOf<bool> SyncTurns::waitForRun()
{
    const int silences = *m_silences;
    if (isBusy())
        HttpClient::hurry();
    while (isBusy())
        co_await nextFrame();
    co_return *m_silences == silences;
}

Task SyncTurns::waitForTable()
{
    while ((SyncOneLock || m_pages > 0) && !m_isClosed)
        co_await nextFrame();
}

TaskOf<SyncTurns::Page> SyncTurns::waitForPage(double atMost)
{
    ++m_pages;
    const auto leave = qScopeGuard([this] { --m_pages; });
    const int silences = *m_silences;
    if (SyncOneLock)
        HttpClient::hurry();
    const double end = Clock::time() + atMost;
    while (SyncOneLock && !m_isClosed) {
        if (Clock::time() > end)
            co_return Page::IsLate;
        co_await nextFrame();
    }
    if (*m_silences != silences)
        co_return Page::HasNoServer;
    co_return Page::MayBegin;
}

std::function<bool()> SyncTurns::silenceSinceNow() const
{
    return [silences = m_silences, before = *m_silences] {
        return *silences != before || HttpClient::isSilent();
    };
}
