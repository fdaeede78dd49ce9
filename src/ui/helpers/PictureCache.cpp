/*
 * Delivers pictures from photos waiting on the device, files in the temporary folder or web
 * addresses, whose downloads stay as files for later requests. The form of the address decides
 * between these sources. Decoding mostly runs through beside(), and the result goes back through
 * one lambda that writes the image and calls OnComplete. A cached picture has a full file and a
 * thumbnail, which readCached() creates from the full one.
 */
#include "core/settings/MainSetting.h"
#include "platform/data/WholeFile.h"
#include "platform/time/Beside.h"
#include "platform/time/Guard.h"
#include "storage/records/WaitingPhotos.h"
#include "ui/helpers/StoredPictures.h"
#include "ui/helpers/TessaroUIUtility.h"
#include "ui/helpers/WelmarUtility.h"

#include <QDir>
#include <QFileInfo>

using Tovrin::DownloadManager;

namespace {

constexpr int smallSide = 200;

// Creates the thumbnail of a photo, given by path or content.
template<class Photo> QImage makeSmall(const Photo &photo)
{
    using namespace Welmar::Utility;
    // Asks for 4 * 200 = 800 pixels, so that averaging a large photo has about 4 by 4 source
    // pixels for each one of the thumbnail.
    const QImage picture = PictureFile::read(photo, 4 * smallSide);
    return picture.isNull() ? picture : ResizeTexture(picture, ImageFilterMode::Average, smallSide);
}

// Reads a cached picture. Deletes the file and returns null if it isn't a picture. Creates the thumbnail of a
// fresh one.
QImage readCached(const CachedPicture &cached, bool thumb, bool fresh, int longerSide)
{
    QImage copy;
    // A fresh download gets its thumbnail file even if the full picture was requested. For an
    // older one, this runs when a thumbnail is wanted but its file gave no picture.
    if (thumb || fresh) {
        copy = makeSmall(cached.full);
        if (!copy.isNull())
            guarded("The cache of pictures", [&] { Welmar::Utility::SaveToFileJPG(copy, cached.small); });
    }
    // If a fresh file yields no thumbnail, it isn't a readable picture. The null copy is then used
    // as the result, which saves a second decoding and leads to the removal below.
    const bool isCopy = thumb || (fresh && copy.isNull());
    const QImage picture = isCopy ? copy : PictureFile::read(cached.full, longerSide);
    if (picture.isNull())
        cached.remove();
    return picture;
}

// Shares a download that is already running or waiting for the same path, so that two requests for
// one picture don't both write its file.
DownloadManager::Ptr download(const QString &address, const QString &path)
{
    DownloadManager::Ptr loading;
    for (const auto &list : {DownloadManager::DownloadingList, DownloadManager::WaitingList}) {
        for (const auto &known : list) {
            if (known->LocalPath == path)
                loading = known;
        }
    }
    if (!loading)
        loading = DownloadManager::Create(address, path);
    // Also needed for a known download, which may still be in the waiting list.
    loading->StartDownloadNow();
    return loading;
}

// Returns the path only if it is in the temporary folder, because records from the server could name any
// file.
QString waitingPhoto(const QString &address)
{
    // The final '/' keeps out neighbours with a longer name: /a/temp2/x.jpg starts with /a/temp
    // but not with /a/temp/.
    const QString folder = QFileInfo(MainSetting::TempPath()).canonicalFilePath() + '/';
    const QString path = QFileInfo(QString(address).replace('\\', '/')).canonicalFilePath();
    return path.startsWith(folder) ? path : QString();
}

} // namespace

// The parameters are copies because the coroutine continues after the caller's arguments are gone.
Task TessaroUI::Utility::LoadImageFromInternetOrTemp(
    QString TempPath, QString URL, std::weak_ptr<QImage> Tex2D,
    std::function<void(DownloadManager::DownloadStatusEnum)> OnComplete, bool Thumb, int LongerSide)
{
    const auto answer = [&](const QImage &picture, DownloadManager::DownloadStatusEnum failure) {
        // A caller cancels by dropping its image. Then nothing is written and OnComplete isn't
        // called either.
        const auto shown = Tex2D.lock();
        if (!shown)
            return;
        // After a failure the caller's image keeps its previous content.
        if (!picture.isNull())
            *shown = picture;
        if (OnComplete)
            OnComplete(picture.isNull() ? failure : DownloadManager::Success);
    };
    WholeFile::createFolder(TempPath); // it may also contain new photos
    if (URL.isEmpty()) {
        answer({}, DownloadManager::NotInit);
        co_return;
    }
    QImage picture;
    const bool isWaiting = WaitingPhotos::isAddress(URL);
    const QString path = isWaiting ? WaitingPhotos::pathOf(URL) : URL;
    if (isWaiting && !QFile::exists(path)) { // an entry of an earlier version
        // The photo's content is fetched here, when the lambda is made. Only the decoding goes
        // through beside().
        const auto read = [=, photo = WaitingPhotos::read(URL)] {
            return Thumb ? makeSmall(photo) : PictureFile::read(photo, LongerSide);
        };
        picture = co_await beside(read);
        answer(picture, DownloadManager::Error);
        co_return;
    }
    // The prefix covers both http and https. Other addresses are taken as file paths, and one that
    // waitingPhoto() rejects ends as Error without being read.
    if (!QUrl(URL).scheme().startsWith("http")) {
        const QString photo = waitingPhoto(path);
        const auto read = [=] { return Thumb ? makeSmall(photo) : PictureFile::read(photo, LongerSide); };
        if (!photo.isNull())
            picture = co_await beside(read);
        answer(picture, DownloadManager::Error);
        co_return;
    }
    const CachedPicture cached(TempPath, URL);
    if (QFile::exists(cached.full)) {
        StoredPictures::markShown(cached);
        if (Thumb) // immediately, so that lists don't flicker
            picture = PictureFile::read(cached.small);
        const auto read = [=] { return readCached(cached, Thumb, false, LongerSide); };
        // Null if the full picture is wanted or the thumbnail's file gave none, in which case
        // readCached() makes a new one.
        if (picture.isNull())
            picture = co_await beside(read);
        // NotInit, as no download was tried. readCached() has removed a file that it couldn't
        // decode, so the next request downloads it again.
        answer(picture, DownloadManager::NotInit);
        co_return;
    }
    const auto loading = download(URL, cached.full);
    co_await loading->end();
    const auto read = [=] { return readCached(cached, Thumb, true, LongerSide); };
    // The end of a download may also be a failure, so the status decides whether there is a file
    // to read.
    if (loading->DownloadStatus == DownloadManager::Success)
        picture = co_await beside(read);
    answer(picture, DownloadManager::Error);
}

// Gets a picture into the cache without decoding it. No thumbnail is made here: the first request
// for one does that. A file that already exists is only marked, so that clean() treats it as
// recently shown.
Task TessaroUI::Utility::KeepPicture(QString TempPath, QString URL)
{
    const CachedPicture cached(TempPath, URL);
    if (!QUrl(URL).scheme().startsWith("http"))
        co_return;
    if (QFile::exists(cached.full))
        co_return StoredPictures::markShown(cached);
    WholeFile::createFolder(TempPath);
    co_await download(URL, cached.full)->end();
}
