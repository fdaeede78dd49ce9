/*
 * Keeps one static list of waiting downloads and one of running downloads, and moves entries from
 * the first to the second while there is room. A started download runs as a coroutine that sends
 * the request, repeats it while the server is busy, tells the listeners how it ended and then
 * gives up its place to the next. Dispose() takes a download out of either list. As the lists hold
 * shared pointers, a listed download lives on even if its creator drops it.
 */
#include "core/net/DownloadManager.h"

#include "core/tools/TaskHost.h"
#include "platform/net/HttpClient.h"
#include "platform/net/Retries.h"
#include "platform/time/Clock.h"

namespace Tovrin {

static QString reason(const HttpReply &reply)
{
    // Empty stands for success. The integer division accepts the statuses 200 to 299: 204 / 100 is
    // 2, but 304 / 100 is 3.
    if (reply.state() == HttpReply::Finished && reply.status() / 100 == 2)
        return {};
    if (reply.state() == HttpReply::Finished)
        return "Request Finished with Error! No Exception";
    return (reply.keptSilent() ? "" : "Request Finished with Error! ") + reply.error();
}

DownloadManager::Ptr DownloadManager::Create(const QString &remotePath, const QString &localPath)
{
    const auto download = std::make_shared<DownloadManager>();
    download->RemoteFilePath = QString(remotePath).replace('\\', '/');
    download->LocalPath = localPath;
    WaitingList.append(download);
    download->DownloadStatus = Waiting;
    DownloadNext();
    return download;
}

bool DownloadManager::Exist(const QString &localPath)
{
    const auto same = [&](const Ptr &download) { return download->LocalPath == localPath; };
    return std::ranges::any_of(DownloadingList, same) || std::ranges::any_of(WaitingList, same);
}

void DownloadManager::DownloadNext()
{
    // StartDownloadNow() takes the entry out of the waiting list, which is what ends this loop.
    // With a limit of 3 and two running, one more starts.
    while (DownloadingList.size() < MaxConcurrentDownloading && !WaitingList.isEmpty())
        WaitingList.first()->StartDownloadNow();
}

void DownloadManager::SortByPriority()
{
    // Stable, so that downloads of equal priority keep the order in which they were queued.
    std::ranges::stable_sort(WaitingList, [](const Ptr &a, const Ptr &b) { return a->CompareTo(*b) < 0; });
}

void DownloadManager::StartDownloadNow()
{
    const Ptr self = shared_from_this();
    // Only a waiting download can start. One that is running, has ended or is an unqueued clone is
    // left alone.
    if (!WaitingList.removeOne(self))
        return;
    DownloadingList.append(self);
    m_task = TaskHost::Instance()->start(download(self));
}

// The pointer is taken by value, so the coroutine itself keeps the download alive.
Task DownloadManager::download(Ptr self)
{
    co_await nextFrame(); // lets the caller add listeners first
    self->DownloadStatus = Downloading;
    self->ErrorMessage = "NotFullDownload";
    HttpRequest request{.url = QUrl(self->RemoteFilePath)};
    request.headers = {{"Accept-Encoding", "identity"}}; // compressed responses have no known length
    request.path = self->LocalPath;
    request.connectSeconds = request.silentSeconds = Timeout;
    Retries retries;
    constexpr int most = 2; // retries, only while the server is busy
    for (int retry = 0;; ++retry) {
        self->m_reply = HttpClient::send(request);
        // Captures a plain pointer, because a shared one inside the reply, which the download
        // owns, would form a cycle that frees neither.
        self->m_reply->onProgress.add([download = self.get()](qint64 received, qint64 total) {
            download->Progress = received;
            download->contentLength = total;
            download->OnProgress.raise(*download);
        });
        co_await self->m_reply->end();
        // The count is tested before the wait, so nothing is awaited after the last attempt: retry
        // runs from 0 to 2, which makes three sends at most.
        if (!self->m_reply->wasBusy() || retry == most || !co_await retries.another(self->m_reply))
            break;
    }

    const QString error = reason(*self->m_reply);
    // Closed before the event, so that listeners already see the final status and message. The
    // place in the list is given up after them.
    self->close(error.isEmpty() ? Success : Error, error);
    (error.isEmpty() ? self->OnFinish : self->OnError).raise(*self);
    DownloadingList.removeOne(self);
    DownloadNext();
}

void DownloadManager::Dispose()
{
    const Ptr self = shared_from_this();
    WaitingList.removeOne(self);
    // A listener may dispose of its download while it is still listed as running. It has ended by
    // then, so its task isn't stopped and no second event is raised.
    const bool running = DownloadingList.removeOne(self) && !m_ended;
    close(Disposed, running ? "Cancelled" : ErrorMessage);
    if (running) {
        m_task.stop();
        if (m_reply)
            m_reply->abort();
        OnError.raise(*this);
    }
    OnFinish.clear();
    OnError.clear();
    OnProgress.clear();
}

DownloadManager::Ptr DownloadManager::Clone() const
{
    const auto clone = std::make_shared<DownloadManager>();
    clone->OnFinish.addAll(OnFinish);
    clone->OnError.addAll(OnError);
    clone->OnProgress.addAll(OnProgress);
    clone->RemoteFilePath = RemoteFilePath;
    clone->LocalPath = LocalPath;
    clone->ErrorMessage = ErrorMessage;
    clone->Progress = Progress;
    clone->contentLength = contentLength;
    clone->DownloadStatus = DownloadStatus;
    clone->Priority = Priority;
    clone->m_ended = m_ended;
    return clone;
}

int DownloadManager::CompareTo(const DownloadManager &other) const
{
    // Gives -1, 0 or 1: priorities 1 and 2 give 0 - 1 = -1. Subtracting the floats and converting
    // to int would make 0.4 and 0 equal.
    return (Priority > other.Priority) - (Priority < other.Priority);
}

void DownloadManager::close(DownloadStatusEnum status, const QString &error)
{
    DownloadStatus = status;
    ErrorMessage = error;
    m_ended = true;
    // Comes last, so that the tasks it wakes find the flag, status and message set.
    Clock::wake(); // resume tasks that wait for it
}

// The flag is passed with a shared pointer to its owner, so it stays valid during the wait.
Wait DownloadManager::end() const { return ended({shared_from_this(), &m_ended}); }

} // namespace Tovrin
