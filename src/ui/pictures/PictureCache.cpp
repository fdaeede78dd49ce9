/*
 * Loads a picture by its address and keeps it on disk as two files, the full picture and a small
 * copy. An address that doesn't start with http is taken as a photo in the temporary folder and
 * read without the cache. Otherwise an existing full file is read directly, while a missing one is
 * downloaded first and then read on a pool thread. Each outcome goes through `answer`, which fills
 * the caller's image before it reports the status.
 */
#include "core/settings/MainSetting.h"
#include "core/tools/mPath.h"
#include "platform/time/Clock.h"
#include "platform/time/Guard.h"
#include "ui/helpers/TessaroUIUtility.h"
#include "ui/helpers/WelmarUtility.h"

#include <QCoreApplication>
#include <QDir>
#include <QFileInfo>
#include <QImageReader>
#include <QThreadPool>

using Tovrin::DownloadManager;

namespace {

constexpr int smallSide = 200;
constexpr int largestSide = 4096; // what every graphics chip takes

// Upright, and no larger than asked for: Qt refuses a large photo that isn't scaled while it is read.
QImage readPicture(const QString &path, int longerSide = largestSide)
{
    QImageReader reader(path);
    reader.setDecideFormatFromContent(true); // the cache calls everything ".jpg"
    reader.setAutoTransform(true);
    // The size is that before the picture is turned upright. As the bound is a square, it fits
    // either way. The lower limit of 1 matters for very long pictures: 10000 x 2 bounded by 800
    // would otherwise get a height of 0.
    const QSize size = reader.size(), most(longerSide, longerSide);
    if (size.width() > longerSide || size.height() > longerSide)
        reader.setScaledSize(size.scaled(most, Qt::KeepAspectRatio).expandedTo({1, 1}));
    return reader.read();
}

QImage makeSmall(const QString &path)
{
    using namespace Welmar::Utility;
    // Reads at up to 800 pixels rather than full size, which saves memory and still leaves the
    // averaging several pixels for each one of the result.
    const QImage picture = readPicture(path, 4 * smallSide);
    return picture.isNull() ? picture : ResizeTexture(picture, ImageFilterMode::Average, smallSide);
}

struct CachedPicture {
    QString full;
    QString small;

    CachedPicture(const QString &folder, const QString &address)
        : full(mPath::Combine(folder, TessaroUI::Utility::ToMD5(address) + ".jpg")),
          small(mPath::Combine(folder, TessaroUI::Utility::ToMD5(address + "thumb") + ".jpg"))
    {}

    // Null when the full one is no picture; nothing stays of it then.
    QImage read(bool thumb, bool fresh) const
    {
        // With `fresh`, the full file has just been downloaded, so an older small copy is ignored
        // and made anew even if the caller wants the full picture. Without it, the small copy is
        // only made when a thumbnail is wanted and can't be read.
        QImage copy = thumb && !fresh ? readPicture(small) : QImage();
        if (copy.isNull() && (thumb || fresh)) {
            copy = makeSmall(full);
            if (!copy.isNull())
                guarded("The cache of pictures", [&] { Welmar::Utility::SaveToFileJPG(copy, small); });
        }
        // If a fresh file gave no small copy, it can't be read as a picture. The null copy is then
        // used as the result, which saves a second attempt at reading it.
        const QImage picture = thumb || (fresh && copy.isNull()) ? copy : readPicture(full);
        if (picture.isNull()) {
            // Without the full file, the next load of this address downloads it again instead of
            // finding the same unreadable one.
            QFile::remove(full);
            QFile::remove(small);
        }
        return picture;
    }
};

// Frames go on while a whole photo is read.
Task readApart(std::function<QImage()> read, std::shared_ptr<QImage> picture)
{
    const auto done = std::make_shared<bool>();
    QThreadPool::globalInstance()->start([=] {
        *picture = read();
        // `done` is set on the application's thread, after the picture has been written, so the
        // waiting coroutine never sees a half-written result. The shared pointers keep both alive
        // until the pool's work is over.
        QMetaObject::invokeMethod(qApp, [done] {
            *done = true;
            Clock::wake();
        });
    });
    co_await ended(done);
}

DownloadManager::Ptr download(const QString &address, const QString &path)
{
    // A second request for the same file joins the download that is running or waiting, so that
    // two downloads don't write to one path.
    for (const auto &list : {DownloadManager::DownloadingList, DownloadManager::WaitingList}) {
        for (const auto &known : list) {
            if (known->LocalPath == path)
                return known;
        }
    }
    return DownloadManager::Create(address, path);
}

// What lies below the temporary folder. Records come from outside and may name any file.
QString waitingPhoto(const QString &address)
{
    // Canonical paths have links and ".." resolved, and are empty for a file that doesn't exist.
    // The slash at the end keeps /tmp/ab from counting as a part of /tmp/a.
    const QString folder = QFileInfo(MainSetting::TempPath()).canonicalFilePath() + '/';
    const QString path = QFileInfo(QString(address).replace('\\', '/')).canonicalFilePath();
    return path.startsWith(folder) ? path : QString();
}

} // namespace

Task TessaroUI::Utility::LoadImageFromInternetOrTemp(
    QString TempPath, QString URL, std::weak_ptr<QImage> Tex2D,
    std::function<void(DownloadManager::DownloadStatusEnum)> OnComplete, bool Thumb)
{
    const auto answer = [&](const QImage &picture, DownloadManager::DownloadStatusEnum failure) {
        // The caller owns the image. Once it has let go of it, neither the image nor the callback
        // is touched.
        const auto shown = Tex2D.lock();
        if (!shown)
            return;
        if (!picture.isNull())
            *shown = picture;
        if (OnComplete)
            OnComplete(picture.isNull() ? failure : DownloadManager::Success);
    };
    QDir().mkpath(TempPath);
    if (URL.isEmpty()) {
        answer({}, DownloadManager::NotInit);
        co_return;
    }
    const auto picture = std::make_shared<QImage>();
    if (!QUrl(URL).scheme().startsWith("http")) {
        const QString photo = waitingPhoto(URL);
        const std::function<QImage()> read = [=] { return Thumb ? makeSmall(photo) : readPicture(photo); };
        // A rejected address leaves `picture` null, which is answered with Error below.
        if (!photo.isNull())
            co_await readApart(read, picture);
        answer(*picture, DownloadManager::Error);
        co_return;
    }
    const CachedPicture cached(TempPath, URL);
    if (QFile::exists(cached.full)) {
        // Runs without a pool thread, so the answer comes before the coroutine has ever waited.
        answer(cached.read(Thumb, false), DownloadManager::NotInit);
        co_return;
    }
    const auto loading = download(URL, cached.full);
    loading->StartDownloadNow();
    co_await loading->end();
    const std::function<QImage()> read = [=] { return cached.read(Thumb, true); };
    if (loading->DownloadStatus == DownloadManager::Success)
        co_await readApart(read, picture);
    answer(*picture, DownloadManager::Error);
}
