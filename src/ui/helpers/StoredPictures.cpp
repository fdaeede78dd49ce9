#include "ui/helpers/StoredPictures.h"

#include "core/settings/MainSetting.h"
#include "core/tools/TaskHost.h"
#include "platform/time/Beside.h"

#include <QDirIterator>
#include <QElapsedTimer>

#include <filesystem>

#include <sys/stat.h>
#include <unistd.h>

namespace {

struct StoredPicture {
    QByteArray path;
    qint64 shown; // ms since 1970
    qint64 bytes;

    // QFileInfo converts each time to the local one, which takes longer than everything else.
    explicit StoredPicture(const QByteArray &path) : path(path)
    {
        struct stat file = {};
        ::stat(path.constData(), &file);
        shown = file.st_mtim.tv_sec * 1000 + file.st_mtim.tv_nsec / 1'000'000;
        bytes = file.st_size;
    }
};

// The pictures to delete, the oldest last.
std::vector<StoredPicture> outdatedIn(const QString &folder, qint64 signedOut)
{
    std::vector<StoredPicture> pictures;
    QDirIterator files(folder, QDir::Files, QDirIterator::Subdirectories);
    while (files.hasNext()) {
        const QString path = files.next();
        if (CachedPicture::isName(files.fileName()))
            pictures.emplace_back(QFile::encodeName(path));
    }
    std::ranges::sort(pictures, std::greater(), &StoredPicture::shown);
    const qint64 now = QDateTime::currentMSecsSinceEpoch();
    qint64 bytes = 0;
    std::vector<StoredPicture> outdated;
    for (const StoredPicture &picture : pictures) {
        bytes += picture.bytes;
        // A time in the future means that the device's clock was ahead. If the app is killed now and only
        // starts again after that time, the picture stays.
        const bool isOfNextUser = picture.shown > signedOut && picture.shown <= now;
        if ((signedOut && !isOfNextUser) || bytes > StoredPictures::MostBytes)
            outdated.push_back(picture);
    }
    return outdated;
}

// Only deletes for a moment, so that the app can end.
void removeSome(std::vector<StoredPicture> &pictures)
{
    constexpr int longest = 200; // ms
    QElapsedTimer time;
    for (time.start(); !pictures.empty() && time.elapsed() < longest; pictures.pop_back()) {
        const StoredPicture &picture = pictures.back();
        if (StoredPicture(picture.path).shown == picture.shown) // otherwise it was shown again
            ::unlink(picture.path.constData());
    }
}

} // namespace

void StoredPictures::markShown(const CachedPicture &picture)
{
    s_shown.append(picture);
    if (!s_marking.running())
        s_marking = TaskHost::Instance()->start(markAll());
}

// In another thread, because a list that is scrolled fast shows several pictures in each frame.
Task StoredPictures::markAll()
{
    while (!s_shown.isEmpty()) {
        const auto now = std::filesystem::file_time_type::clock::now(); // the user may sign out meanwhile
        co_await seconds(0.1);
        const auto mark = [pictures = std::exchange(s_shown, {}), now] {
            std::error_code ignored; // the file may not exist
            for (const CachedPicture &picture : pictures) {
                for (const QString &path : {picture.full, picture.small})
                    std::filesystem::last_write_time(path.toStdString(), now, ignored);
            }
        };
        co_await beside(mark);
    }
}

Task StoredPictures::clean()
{
    const qint64 signedOut = SettingFile::Setting<MainSetting>().SignedOut;
    const auto outdated = std::make_shared<std::vector<StoredPicture>>();
    const auto find = [=, folder = MainSetting::TempPath()] { *outdated = outdatedIn(folder, signedOut); };
    co_await beside(find);
    const auto remove = [=] { removeSome(*outdated); };
    while (!outdated->empty())
        co_await beside(remove);
    qint64 &latest = SettingFile::Setting<MainSetting>().SignedOut;
    if (latest == signedOut)
        latest = 0;
}

void StoredPictures::signOut()
{
    auto &setting = SettingFile::Setting<MainSetting>();
    setting.SignedOut = QDateTime::currentMSecsSinceEpoch();
    setting.SaveBeside();
    TaskHost::Instance()->start(clean());
}
