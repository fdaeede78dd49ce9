/*
 * Checks which stored pictures are deleted when the app cleans up after a start and after a
 * sign-out. A picture is a pair of files, full and small, and their modification time tells when
 * it was last shown. Each test works in its own temporary folder. The deletion runs in tasks, so
 * the tests start it and then wait, with a time limit, until it is done.
 */
#include "core/pictures/CachedPicture.h"
#include "core/settings/MainSetting.h"
#include "core/tools/TaskHost.h"
#include "platform/data/WholeFile.h"
#include "platform/tree/Stage.h"
#include "storage/records/PhotoFiles.h"
#include "ui/helpers/StoredPictures.h"
#include "ui/helpers/TessaroUIUtility.h"

#include <QDirIterator>
#include <QTemporaryDir>
#include <QtTest>

class tst_StoredPictures : public QObject {
    Q_OBJECT

    static constexpr int day = 86'400;

    // Assigning a new folder in init() deletes the former one with all its files.
    std::unique_ptr<QTemporaryDir> m_folder;

    static QString address(const QString &name) { return "https://example.com/" + name; }
    static CachedPicture picture(const QString &name)
    {
        return {MainSetting::TempPath() + "/Repair", address(name)};
    }
    // Both files, which were last shown at this time. The original has this size, but takes no space on the
    // disk.
    static void store(const QString &name, int secondsAgo, qint64 bytes = 1000)
    {
        const CachedPicture stored = picture(name);
        QVERIFY(WholeFile::createFolder(QFileInfo(stored.full).path()));
        QVERIFY(QImage(1, 1, QImage::Format_RGB32).save(stored.small));
        QFile full(stored.full), small(stored.small);
        // The small file is opened for appending because WriteOnly alone would empty it and lose
        // the image. Both must be open for setFileTime() to work.
        QVERIFY(full.open(QFile::WriteOnly) && full.resize(bytes) && small.open(QFile::Append));
        for (QFile *file : {&full, &small})
            QVERIFY(file->setFileTime(QDateTime::currentDateTime().addSecs(-secondsAgo),
                                      QFile::FileModificationTime));
    }
    static bool isStored(const QString &name)
    {
        return QFile::exists(picture(name).full) && QFile::exists(picture(name).small);
    }
    // Not the opposite of isStored(): if only one of the two files is left, both functions return
    // false.
    static bool isGone(const QString &name)
    {
        return !QFile::exists(picture(name).full) && !QFile::exists(picture(name).small);
    }
    // The macro keeps the event loop running while it waits, so work that depends on events can go
    // on.
    static void run(Task task)
    {
        const TaskHandle running = TaskHost::Instance()->start(std::move(task));
        QTRY_VERIFY_WITH_TIMEOUT(!running.running(), 60'000);
    }
    static void start() { run(StoredPictures::clean()); } // as the app does after each start

private slots:
    void init()
    {
        m_folder = std::make_unique<QTemporaryDir>();
        SettingFile::LocalDataPath = m_folder->path();
        SettingFile::Setting<MainSetting>().SignedOut = 0;
    }
    // Nothing may still be writing to the folder when the next init() deletes it.
    void cleanup() { SettingFile::WaitForWriters(); }
    void cleanupTestCase() { Stage::close(); }

    void thoseShownLastStay()
    {
        // The large pictures below take 1/2 + 1/4 + 1/8 = 7/8 of the limit and the others next to
        // nothing, so the first start has no reason to delete any.
        constexpr qint64 half = StoredPictures::MostBytes / 2;
        store("of last year", 365 * day);
        store("large", 3 * day, half);
        store("shown again", 300 * day, half / 2);
        store("of this week", 2 * day, half / 4);
        store("shown while the clock was ahead", -day);
        start();
        QVERIFY(isStored("of last year") && isStored("large") && isStored("shown while the clock was ahead"));

        // Now 11/8 of the limit are in use. Counted from the latest, "new", "shown again" and "of
        // this week" make 7/8, and "large" no longer fits. The picture of last year is tiny, but
        // older still, so it goes as well.
        store("new", 0, half);
        const auto shown = std::make_shared<QImage>(); // as in a list
        // Showing a stored picture must renew the times of both files. This moves it from 300 days
        // ago to the front and saves it from the next start.
        run(TessaroUI::Utility::LoadImageFromInternetOrTemp(MainSetting::TempPath() + "/Repair",
                                                            address("shown again"), shown, {}, true));
        const auto isRecent = [](const QString &path) {
            return QFileInfo(path).lastModified().secsTo(QDateTime::currentDateTime()) < day;
        };
        QTRY_VERIFY_WITH_TIMEOUT(
            isRecent(picture("shown again").full) && isRecent(picture("shown again").small), 60'000);
        start();
        QVERIFY(isStored("new") && isStored("shown again") && isStored("of this week"));
        QVERIFY(isGone("of last year") && !QFile::exists(picture("large").full));
    }

    // Photos that wait to be sent stay, and so does what the next user sees or takes meanwhile.
    void afterTheSignOut_data()
    {
        QTest::addColumn<bool>("killed");
        QTest::newRow("at once") << false;
        QTest::newRow("after a kill") << true;
    }
    void afterTheSignOut()
    {
        QFETCH(bool, killed);
        // Enough pairs for the deletion to be still under way when "0" is looked for after the
        // sign-out.
        for (int i = 0; i < 200; ++i)
            store(QString::number(i), i);
        // Its time is later than the sign-out, but it was there before and has to go too.
        store("shown while the clock was ahead", -day);
        store("shown by the next user", day);
        const auto take = [](const QString &photo) {
            WholeFile::createFolder(QFileInfo(photo).path());
            QVERIFY(WholeFile::write(photo, "photo"));
        };
        PhotoFiles::Held waiting;
        waiting.paths = {PhotoFiles::newPosts() + "0cc175b9c0f1b6a831c399e269772661.jpg",
                         PhotoFiles::newPosts() + "6c84fb90-12c4-11e1-840d-7b25c5ee775a.jpg",
                         PhotoFiles::replies() + "6c84fb90-12c4-11e1-840d-7b25c5ee775b.png",
                         MainSetting::TempPath() + "/Repair/photo.jpg"};
        std::ranges::for_each(waiting.paths, take);
        // Isn't among the waiting paths, so clean() has to delete it while the four others stay.
        const QString other = PhotoFiles::newPosts() + "sent.jpg";
        take(other);

        StoredPictures::signOut();
        PhotoFiles::clean({MainSetting::TempPath()});
        QVERIFY(!QFile::exists(other) && isStored("0")); // deleting all pictures now would take too long
        if (killed) {
            TaskHost::StopAllTasks();
            // The settings have to be completely written before they are read again below.
            SettingFile::WaitForWriters();
            auto &setting = SettingFile::Setting<MainSetting>();
            // Erases the mark in memory, so that Load() has to bring it back from the file, as in
            // a newly started app.
            setting.SignedOut = 0;
            QVERIFY(setting.Load() && isStored("0"));
        }
        // Taken after the sign-out and not listed as waiting, so it must survive because it is
        // new.
        const QStringList photos = waiting.paths + QStringList{PhotoFiles::newPosts() + "new.jpg"};
        take(photos.last());
        // Stored a day ago by the test, and now shown again after the sign-out. The new time has
        // to save it.
        store("shown by the next user", 0);
        // Without a kill the deletion goes on by itself. After one, the next start has to finish
        // it.
        if (killed)
            start();
        // Back at 0 when the deletion is complete, so the files are checked only after this.
        QTRY_COMPARE_WITH_TIMEOUT(SettingFile::Setting<MainSetting>().SignedOut, 0, 60'000);

        QVERIFY(isStored("shown by the next user"));
        for (int i = 0; i < 200; ++i)
            QVERIFY(isGone(QString::number(i)));
        QVERIFY(isGone("shown while the clock was ahead"));
        for (const QString &photo : photos)
            QVERIFY2(QFile::exists(photo), qPrintable(photo));
    }
};

QTEST_MAIN(tst_StoredPictures)
#include "tst_StoredPictures.moc"
