/*
 * Loads pictures from a local server and from files and checks the reported status, the decoded
 * size, the files in the cache and the number of requests. load() starts a task whose callback
 * appends its status to told, and whose picture ends up in shown. result() does the same from a
 * clean state and waits for the first status. init() empties the cache and resets the shared
 * members, so the tests don't depend on each other.
 */
#include "core/settings/MainSetting.h"
#include "core/tools/TaskHost.h"
#include "platform/data/WholeFile.h"
#include "practice/WebServer.h"
#include "ui/helpers/TessaroUIUtility.h"

#include <QBuffer>
#include <QDir>
#include <QTemporaryDir>
#include <QtTest>

using namespace TessaroUI::Utility;
using Tovrin::DownloadManager;

class tst_PictureCache : public QObject {
    Q_OBJECT

    static QByteArray jpeg(QSize size)
    {
        QImage image(size, QImage::Format_RGB32);
        image.fill(Qt::red);
        QBuffer buffer;
        image.save(&buffer, "JPG");
        return buffer.data();
    }

    QTemporaryDir folder;
    QString cache;
    std::shared_ptr<QImage> shown;
    QList<int> told;
    QByteArray photo;
    std::atomic<int> requests = 0;
    WebServer server; // destroyed before the members that its handlers use

    TaskHandle load(const QString &address, bool thumb = false)
    {
        return TaskHost::Instance()->start(LoadImageFromInternetOrTemp(
            cache, address, shown, [this](auto status) { told << status; }, thumb));
    }
    int result(const QString &address, bool thumb = false)
    {
        // Cleared before the load starts, because a status may already arrive during load().
        told.clear();
        *shown = {};
        load(address, thumb);
        // On a timeout the macro leaves its function with a plain return, which a function with a
        // result doesn't allow, hence the lambda. told is then empty and -1 is returned.
        [&] { QTRY_VERIFY_WITH_TIMEOUT(!told.isEmpty(), 60'000); }();
        return told.value(0, -1);
    }
    QStringList files() const { return QDir(cache).entryList(QDir::Files); }
    QByteArray contents(const QString &name) const
    {
        return WholeFile::read(cache + '/' + name).value_or(QByteArray());
    }
    void write(const QString &path, const QByteArray &content) { QVERIFY(WholeFile::write(path, content)); }
    // Keeps the file's name but makes it impossible to decode, as if the stored copy were damaged.
    void spoil(const QString &name) { write(cache + '/' + name, "no picture"); }

private slots:
    void initTestCase()
    {
        SettingFile::LocalDataPath = folder.path();
        // Reads photo at each request, so a test can replace the picture before it loads.
        server.Get("/.*", [this](const auto &, auto &response) {
            ++requests;
            response.set_content(photo.toStdString(), "image/jpeg");
        });
        server.open();
    }

    void init()
    {
        cache = MainSetting::TempPath() + "/Repair";
        QDir(cache).removeRecursively();
        photo = jpeg({800, 400});
        shown = std::make_shared<QImage>();
        told.clear();
        requests = 0;
        server.behave();
    }

    void aPictureIsFetchedOnce()
    {
        const QString address = server.address() + "a.jpg";
        // The suffix is added before hashing, so the picture and its thumbnail have unrelated
        // names.
        const QString full = ToMD5(address) + ".jpg", small = ToMD5(address + "thumb") + ".jpg";
        server.misbehave({.status = 503});
        QCOMPARE(result(address, true), DownloadManager::Error);
        QVERIFY(shown->isNull() && files().isEmpty());
        server.behave();
        requests = 0;

        QCOMPARE(result(address, true), DownloadManager::Success);
        QCOMPARE(shown->size(), QSize(200, 100));
        // Asking for the thumbnail stores the full picture too, with the bytes as they were sent.
        QVERIFY(files().size() == 2 && files().contains(full) && files().contains(small));
        QCOMPARE(contents(full), photo);

        load(address, true); // a stored thumbnail is loaded immediately
        // One status comes from result(), the second was added before load() returned.
        QCOMPARE(told.size(), 2);
        QCOMPARE(result(address), DownloadManager::Success);
        QCOMPARE(shown->size(), QSize(800, 400));
        // The first load fetched the picture; the thumbnail and the full size then came from the
        // files.
        QCOMPARE(requests, 1);

        // A damaged thumbnail is made anew from the stored picture, without a request; the count
        // of 2 further down includes only the fetch after the next damage.
        spoil(small);
        QCOMPARE(result(address, true), DownloadManager::Success);
        QCOMPARE(shown->size(), QSize(200, 100));
        QVERIFY(contents(small).startsWith("\xff\xd8"));

        spoil(full);
        // A damaged picture isn't replaced at once: this load deletes both files and reports
        // NotInit, and the next one downloads again.
        QCOMPARE(result(address), DownloadManager::NotInit);
        QVERIFY(files().isEmpty());
        QCOMPARE(result(address), DownloadManager::Success);
        QCOMPARE(requests, 2);
        QCOMPARE(result({}), DownloadManager::NotInit);
    }

    void aReplyThatIsNoPictureLeavesNoFile()
    {
        server.misbehave({.page = true});
        QCOMPARE(result(server.address() + "b.jpg"), DownloadManager::Error);
        QVERIFY(files().isEmpty());
    }

    void loadsShareADownload()
    {
        const auto other = std::make_shared<QImage>();
        const QString address = server.address() + "c.jpg";
        auto first = load(address);
        load(address, true);
        // The only owner is a temporary, so the pointer has expired when the load starts. Its
        // callback would add -1, which must not happen.
        std::weak_ptr<QImage> gone = std::make_shared<QImage>();
        TaskHost::Instance()->start(
            LoadImageFromInternetOrTemp(cache, address, gone, [this](auto) { told << -1; }));
        TaskHost::Instance()->start(
            LoadImageFromInternetOrTemp(cache, address, other, [this](auto status) { told << status; }));
        first.stop(); // as when a list cell is reused for another record
        // The two statuses belong to the thumbnail in shown and the full picture in other. The
        // stopped load reports nothing, and neither stopping it nor the expired receiver may end
        // the shared download.
        QTRY_COMPARE_WITH_TIMEOUT(told, QList<int>({DownloadManager::Success, DownloadManager::Success}),
                                  60'000);
        QCOMPARE(other->size(), QSize(800, 400));
        QCOMPARE(shown->size(), QSize(200, 100));
        QCOMPARE(requests, 1);
    }

    // Photos that are waiting to be sent are read from the folder for temporary files, but from no other
    // folder.
    void unsentPhotosAreOnlyReadFromTheTemporaryFolder()
    {
        const QString waiting = MainSetting::TempPath() + "/Repair/new_post/1.jpg";
        QVERIFY(QDir().mkpath(cache + "/new_post"));
        write(waiting, photo);
        write(folder.filePath("secret.jpg"), photo);
        QCOMPARE(result(waiting, true), DownloadManager::Success);
        QCOMPARE(shown->size(), QSize(200, 100));
        QCOMPARE(result(waiting), DownloadManager::Success);
        // The second path starts with the permitted folder but leads out of it, so comparing the
        // beginning of the text wouldn't be enough.
        for (const QString &elsewhere :
             {folder.filePath("secret.jpg"), MainSetting::TempPath() + "/../secret.jpg",
              "file://" + folder.filePath("secret.jpg"), QString("missing.jpg")})
            QCOMPARE(result(elsewhere), DownloadManager::Error);

        write(waiting, "no picture");
        QCOMPARE(result(waiting), DownloadManager::Error);
        // Unlike a damaged file in the cache, a waiting photo must not be deleted.
        QVERIFY(QFile::exists(waiting));
        // files() doesn't look into subfolders, so this shows that no copy or thumbnail was put in
        // the cache.
        QVERIFY(files().isEmpty());
        QCOMPARE(requests, 0);
    }

    void largePhotosAreReadReduced()
    {
        photo = jpeg({7000, 5000}); // 140 MB when decoded
        QCOMPARE(result(server.address() + "d.jpg"), DownloadManager::Success);
        QVERIFY(shown->width() > 2000);
        QCOMPARE(result(server.address() + "d.jpg", true), DownloadManager::Success);
        // The height follows from the proportions: 200 × 5000 / 7000 = 142.9, rounded to 143.
        QCOMPARE(shown->size(), QSize(200, 143));
    }
};

QTEST_MAIN(tst_PictureCache)
#include "tst_PictureCache.moc"
