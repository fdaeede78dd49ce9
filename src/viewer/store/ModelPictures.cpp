#include "viewer/store/ModelPictures.h"

#include "core/net/DownloadManager.h"
#include "core/settings/MainSetting.h"
#include "viewer/records/DB_v2Style.h"
#include "viewer/store/ModelDBProcessor_V2.h"
#include "viewer/store/ModelServer.h"

#include <QDir>
#include <QImageReader>
#include <QUrl>

using Tovrin::DownloadManager;

namespace {

// They end with it.
struct Downloads {
    QList<DownloadManager::Ptr> running;

    ~Downloads()
    {
        for (const DownloadManager::Ptr &download : running)
            download->Dispose();
    }
    void add(const QString &picture, const QString &path)
    {
        QDir().mkpath(QFileInfo(path).path());
        const QString address = QString::fromLatin1(QUrl::toPercentEncoding(picture, "/"));
        running << DownloadManager::Create(MainSetting::Remote_Server_CompYii() + "textures/" + address,
                                           path);
        running.last()->StartDownloadNow(); // the user waits for all of them
    }
};

QStringList picturesOf(ModelDBProcessor_V2 &model)
{
    QStringList pictures;
    for (const auto &[floor, picture] : std::as_const(model.FloorTexture))
        pictures << picture;
    for (const auto &style : model.connection().Query<DB_v2Style>("select * from \"DB_v2Style\""))
        pictures += style->pictures();
    pictures.removeIf([&](const QString &picture) { return model.picturePath(picture).isNull(); });
    pictures.removeDuplicates();
    return pictures;
}

// Gives those that didn't come.
TaskOf<QStringList> download(std::shared_ptr<ModelDBProcessor_V2> model, QStringList pictures,
                             std::shared_ptr<float> part)
{
    Downloads downloads;
    for (const QString &picture : pictures)
        downloads.add(QString(picture).replace('\\', '/'), model->picturePath(picture));
    QStringList missing;
    for (int i = 0; i < pictures.size(); ++i) {
        const DownloadManager::Ptr current = downloads.running[i];
        if (current->DownloadStatus <= DownloadManager::Downloading)
            co_await current->end();
        // The library's page for signing in is no picture.
        if (current->DownloadStatus != DownloadManager::Success ||
            QImageReader::imageFormat(current->LocalPath).isEmpty()) {
            QFile::remove(current->LocalPath);
            missing << pictures.at(i);
        }
        *part = float(i + 1) / float(pictures.size());
    }
    co_return missing;
}

Task fetchAll(QStringList pictures, std::shared_ptr<ModelDBProcessor_V2> next, QString oldFolder,
              std::shared_ptr<float> part)
{
    const int signIns = ModelServer::signIns();
    pictures = co_await download(next, pictures, part);
    if (pictures.isEmpty())
        co_return;
    co_await ModelServer::signIn(signIns);
    pictures = co_await download(next, pictures, part);
    const ModelDBProcessor_V2 old(oldFolder);
    for (const QString &picture : pictures)
        QFile::copy(old.picturePath(picture), next->picturePath(picture));
}

} // namespace

Task ModelPictures::fetch(std::shared_ptr<ModelDBProcessor_V2> next, const QString &oldFolder,
                          std::shared_ptr<float> part)
{
    // At once: later other threads write into the model.
    return fetchAll(picturesOf(*next), next, oldFolder, std::move(part));
}
