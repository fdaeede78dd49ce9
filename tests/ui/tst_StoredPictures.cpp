#include "core/pictures/CachedPicture.h"
#include "core/settings/MainSetting.h"
#include "core/tools/TaskHost.h"
#include "platform/data/WholeFile.h"
#include "platform/tree/Stage.h"
#include "ui/helpers/StoredPictures.h"
#include "ui/helpers/TessaroUIUtility.h"

#include <QDirIterator>
#include <QTemporaryDir>
#include <QtTest>

class tst_StoredPictures : public QObject {
    Q_OBJECT

    static constexpr int day = 86'400;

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
        QVERIFY(full.open(QFile::WriteOnly) && full.resize(bytes) && small.open(QFile::Append));
        for (QFile *file : {&full, &small})
            QVERIFY(file->setFileTime(QDateTime::currentDateTime().addSecs(-secondsAgo),
                                      QFile::FileModificationTime));
    }
    static bool isStored(const QString &name)
    {
        return QFile::exists(picture(name).full) && QFile::exists(picture(name).small);
    }
    static bool isGone(const QString &name)
    {
        return !QFile::exists(picture(name).full) && !QFile::exists(picture(name).small);
    }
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
    }
    void cleanupTestCase() { Stage::close(); }

    void thoseShownLastStay()
    {
        constexpr qint64 half = StoredPictures::MostBytes / 2;
        store("of last year", 365 * day);
        store("large", 3 * day, half);
        store("shown again", 300 * day, half / 2);
        store("of this week", 2 * day, half / 4);
        start();
        QVERIFY(isStored("of last year") && isStored("large"));

        store("new", 0, half);
        const auto shown = std::make_shared<QImage>(); // as in a list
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
};

QTEST_MAIN(tst_StoredPictures)
#include "tst_StoredPictures.moc"
