#pragma once

#include "platform/net/HttpReply.h"
#include "platform/time/Event.h"

#include <QList>

namespace Tovrin {

// One remote file on its way into one local file. A few run at once, the others wait in line. The local file
// is there only once it is complete; an earlier one stays until then.
//
//     const auto download = DownloadManager::Create(address, path);
//     download->OnFinish.add([](DownloadManager &done) { … });      // nothing happens before the next frame
class DownloadManager : public std::enable_shared_from_this<DownloadManager> {
public:
    enum DownloadStatusEnum { NotInit, Waiting, Downloading, Success, Error, Disposed };
    using Ptr = std::shared_ptr<DownloadManager>;

    static inline int MaxConcurrentDownloading = 3;
    static inline double Timeout = 10; // seconds to connect, and seconds without a byte
    static inline QList<Ptr> WaitingList;
    static inline QList<Ptr> DownloadingList;

    static Ptr Create(const QString &remotePath, const QString &localPath);
    static bool Exist(const QString &localPath); // waiting or running
    static void DownloadNext();
    static void SortByPriority();

    Event<DownloadManager &> OnFinish;
    Event<DownloadManager &> OnError; // also when it is cancelled
    Event<DownloadManager &> OnProgress;

    QString RemoteFilePath;
    QString LocalPath;
    QString ErrorMessage;
    qint64 Progress = 0;      // bytes
    qint64 contentLength = 0; // -1 when the server doesn't tell
    DownloadStatusEnum DownloadStatus = NotInit;
    float Priority = 0; // the smallest comes first

    void StartDownloadNow();                           // ahead of the line, whatever runs already
    void Dispose();                                    // cancels it
    Ptr Clone() const;                                 // with the same listeners; it isn't in the line
    int CompareTo(const DownloadManager &other) const; // below 0: it comes before the other
    Wait end() const;                                  // until it succeeded, failed or was cancelled
    HttpReplyPtr reply() const { return m_reply; }     // once it runs

private:
    static Task download(Ptr self);
    void close(DownloadStatusEnum status, const QString &error);

    TaskHandle m_task;
    HttpReplyPtr m_reply;
    bool m_ended = false;
};

} // namespace Tovrin
