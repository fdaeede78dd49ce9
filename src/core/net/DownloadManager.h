#pragma once

#include "platform/net/HttpReply.h"
#include "platform/time/Event.h"

#include <QList>

namespace Tovrin {

// Downloads a remote file to a local one. A few downloads run in parallel, others are queued. An existing
// local file is only replaced when the download is complete.
//
//     const auto download = DownloadManager::Create(address, path);
//     download->OnFinish.add([](DownloadManager &done) { … });      // it starts in the next frame
class DownloadManager : public std::enable_shared_from_this<DownloadManager> {
public:
    enum DownloadStatusEnum { NotInit, Waiting, Downloading, Success, Error, Disposed };
    using Ptr = std::shared_ptr<DownloadManager>;

    static inline int MaxConcurrentDownloading = 3;
    static inline double Timeout = 10; // seconds for connecting and without progress
    static inline QList<Ptr> WaitingList;
    static inline QList<Ptr> DownloadingList;

    static Ptr Create(const QString &remotePath, const QString &localPath);
    static bool Exist(const QString &localPath); // true if a download to this file is queued or running
    static void DownloadNext();
    static void SortByPriority();

    Event<DownloadManager &> OnFinish;
    Event<DownloadManager &> OnError; // also after a cancel
    Event<DownloadManager &> OnProgress;

    QString RemoteFilePath;
    QString LocalPath;
    QString ErrorMessage;
    qint64 Progress = 0;      // bytes
    qint64 contentLength = 0; // -1 if unknown
    DownloadStatusEnum DownloadStatus = NotInit;
    float Priority = 0; // smaller values come first

    void StartDownloadNow();                           // starts it immediately, without the queue
    void Dispose();                                    // cancels the download
    Ptr Clone() const;                                 // a copy with the same listeners that isn't queued
    int CompareTo(const DownloadManager &other) const; // negative if it comes before the other
    Wait end() const;                                  // waits until it has ended in any way
    HttpReplyPtr reply() const { return m_reply; }     // null before it runs

private:
    static Task download(Ptr self);
    void close(DownloadStatusEnum status, const QString &error);

    TaskHandle m_task;
    HttpReplyPtr m_reply;
    bool m_ended = false;
};

} // namespace Tovrin
