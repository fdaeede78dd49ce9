/*
 * Collects the pictures that a model's floors and styles refer to, and downloads them into the
 * folder of the new model. fetch() runs a limited number of fetchPicture() tasks at once, and each
 * repeats its download until the file is an image or no further attempt is allowed. Progress is
 * shared with the caller and counts pictures that have ended, whether they were downloaded or not.
 */
#include "viewer/store/ModelPictures.h"

#include "core/net/DownloadManager.h"
#include "core/settings/MainSetting.h"
#include "platform/net/HttpClient.h"
#include "platform/time/Tasks.h"
#include "viewer/records/DB_v2Style.h"
#include "viewer/store/Attempts.h"
#include "viewer/store/ModelDBProcessor_V2.h"

#include <QDir>
#include <QImageReader>
#include <QScopeGuard>
#include <QUrl>

using Tovrin::DownloadManager;

namespace {

// Cancels the download when the waiting task ends.
struct Download {
    const DownloadManager::Ptr file;

    // Separators become slashes and stay unencoded, so `wood\oak 1.png` is requested as
    // `wood/oak%201.png`.
    Download(QString picture, const QString &path)
        : file(DownloadManager::Create(MainSetting::Remote_Server_CompYii() + "textures/" +
                                           QUrl::toPercentEncoding(picture.replace('\\', '/'), "/"),
                                       path))
    {
        file->StartDownloadNow(); // not queued, as the user waits for all pictures
    }
    ~Download() { file->Dispose(); }
    Q_DISABLE_COPY_MOVE(Download)
};

TaskOf<bool> fetchPicture(QString picture, QString path, QString old,
                          std::shared_ptr<ModelPictures::Progress> progress)
{
    // Runs on each way out, also after the fallback or if the task is stopped, so that `done` can
    // reach `all`.
    const auto count = qScopeGuard([=] { ++progress->done; });
    Attempts attempts(1, true);
    QDir().mkpath(QFileInfo(path).path());
    bool goesOn = true;
    while (goesOn) {
        // A new object for each attempt; the last one is disposed of only after another() has seen
        // its reply.
        const Download download(picture, path);
        co_await download.file->end();
        // The response may be the library's sign-in page.
        if (!QImageReader::imageFormat(path).isEmpty())
            co_return true;
        // QFile::copy() below doesn't overwrite an existing file.
        QFile::remove(path);
        goesOn = co_await attempts.another(download.file->reply());
    }
    QFile::copy(old, path);
    co_return true; // the model can be used without it
}

} // namespace

QStringList ModelPictures::of(ModelDBProcessor_V2 &model)
{
    QStringList pictures;
    for (const auto &[floor, picture] : std::as_const(model.FloorTexture))
        pictures << picture;
    for (const auto &style : model.connection().Query<DB_v2Style>("select * from \"DB_v2Style\""))
        pictures += style->pictures();
    // fetch() needs a path to write to.
    pictures.removeIf([&](const QString &picture) { return model.picturePath(picture).isNull(); });
    // Otherwise two tasks could write to the same file at once.
    pictures.removeDuplicates();
    return pictures;
}

Task ModelPictures::fetch(QStringList pictures, std::shared_ptr<ModelDBProcessor_V2> next, QString oldFolder,
                          std::shared_ptr<Progress> progress)
{
    // Lists of components would wait for all pictures that have been requested before them.
    constexpr auto mostAtOnce = HttpClient::connectionsPerServer;
    const ModelDBProcessor_V2 old(oldFolder);
    // Added rather than assigned, so that several calls can share one Progress.
    progress->all += int(pictures.size());
    const auto fetchOne = [&](qsizetype i) {
        return fetchPicture(pictures[i], next->picturePath(pictures[i]), old.picturePath(pictures[i]),
                            progress);
    };
    co_await Tasks::forEach(pictures.size(), mostAtOnce, fetchOne);
}
