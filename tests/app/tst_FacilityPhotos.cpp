#include "Pages.h"
#include "Steps.h"
#include "practice/PracticeCompany.h"
#include "practice/sync/ServerTables.h"

#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Facility_Pic.h"
#include "storage/sqlite/SQLiteConnection.h"

#include <QtTest>

// Adding photos to several facilities at once, and to a single one.
class tst_FacilityPhotos : public Steps {
    Q_OBJECT

private slots:
    void initTestCase()
    {
        QImage photo(640, 480, QImage::Format_RGB32);
        photo.fill(Qt::darkCyan);
        QVERIFY(photo.save(m_photo));
        photo.fill(Qt::darkRed);
        QVERIFY(photo.save(m_other));
        for (const DB_Facility &each : m_company.tables().all<DB_Facility>(community)) {
            if (each.name == "乾粉滅火器" && each.is_del != "1" && !each.t_date.isSet()) {
                m_extinguishers << each.seq;
                m_titles << titleOf(each);
            }
        }
        QVERIFY(m_extinguishers.size() >= 3);
        {
            const auto pause = m_company.pause();
            for (const DB_Facility_Pic &each : m_company.tables().all<DB_Facility_Pic>(community)) {
                if (m_extinguishers.contains(each.equip_seq))
                    m_company.tables().remove<DB_Facility_Pic>(each.id);
            }
            DB_Facility_Pic side = m_company.tables().all<DB_Facility_Pic>(community).first();
            side.id = 0;
            side.equip_seq = m_extinguishers[1];
            side.pic_order = 1;
            side.sync_time = {};
            m_company.tables().add(side);
        }
        QVERIFY(m_app.enter(m_company.deployment(), "lin.shufen"));
    }
    void init()
    {
        Steps::init();
        m_company.behave();
        m_company.forget();
    }
    void cleanup()
    {
        Steps::cleanup();
        m_app.shot(QTest::currentTestFunction());
    }

    // One of three facilities has a photo. The photo is removed, and all three get a new one.
    void changesOnePlaceInAllFacilities()
    {
        openForm();
        QCOMPARE(places("Box/Duplicate"), 1);
        removePhoto();
        QVERIFY(m_pages.addPhoto("UIPhotoCell", 1, m_photo) && m_pages.tap("送出"));
        QVERIFY(m_pages.shows("設備列表") && m_app.isGone("LoadingPanel"));

        QStringList expected;
        for (int i = 0; i < 3; ++i) {
            const QString seq = QString::number(m_extinguishers[i]);
            expected << seq + " delpic 1" << seq + " add 2";
        }
        QCOMPARE(changes(), expected);
        QVERIFY(m_pages.shows(m_titles[0])); // the list of extinguishers is shown again
    }

    // The photo is shown immediately. It is kept if the app is killed, and sent with the next synchronisation
    // that reaches the server.
    void withoutASignal()
    {
        m_company.misbehave({.path = "/", .early = true, .drop = true});
        QVERIFY(m_pages.open(m_titles[0]));
        QVERIFY(m_pages.addPhoto("UIPhotoCell", 2, m_photo));
        QVERIFY(m_app.isGone("LoadingPanel") && m_pages.shows("設備資訊"));
        QTRY_COMPARE_WITH_TIMEOUT(places("Box/Photo"), 2, RunningApp::patience);
        m_app.kill();
        const QList<QByteArray> photos = m_app.photosToSend();
        QCOMPARE(photos.size(), 1);

        m_company.behave();
        enter();
        QVERIFY(m_app.choose("同步"));
        QTRY_COMPARE_WITH_TIMEOUT(changes().size(), 1, RunningApp::patience);
        QVERIFY(m_app.isGone("LoadingPanel"));
        QVERIFY(m_company.photos().sent().values().contains(photos[0]));
    }

    // Either all photos are saved or none, even if the disk is full or the app is killed.
    void allPhotosAreSavedOrNone()
    {
        m_company.misbehave({.path = "/", .early = true, .drop = true});
        openForm();
        QVERIFY(m_pages.addPhoto("UIPhotoCell", 0, m_photo));
        m_app.fillDisk(true);
        QVERIFY(m_app.tapShows("送出", "儲存失敗，請確認裝置空間後再試一次"));
        m_app.fillDisk(false);
        QVERIFY(m_pages.shows("批次上傳圖片"));
        QCOMPARE(places("Box/Photo"), 3);
        m_app.killAfter(0.02);
        m_app.ask({{"do", "tap"}, {"text", "送出"}});
        m_app.kill();
        const int waiting = outbox("count(*)").toInt();
        QVERIFY2(waiting == 0 || waiting == 3, qPrintable(QString::number(waiting)));
        m_company.behave();
        enter();
        QVERIFY(m_app.choose("同步"));
        QTRY_COMPARE_WITH_TIMEOUT(changes().size(), waiting, RunningApp::patience);
        // The next test deletes photos on the server, which a running synchronisation might send again.
        QVERIFY(m_app.isGone("LoadingPanel"));
    }

    // A colleague has added photos to the facility since the page was opened. The user's photo takes the next
    // free place, or waits if there is none.
    void besideAColleague()
    {
        colleaguePhotographs({});
        QVERIFY(m_app.choose("同步") && m_app.isGone("LoadingPanel"));
        QVERIFY(m_app.tap("資產設備") && m_pages.open("乾粉滅火器") && m_pages.open(m_titles[1]));
        m_company.forget();
        colleaguePhotographs({1});
        QVERIFY(m_pages.addPhoto("UIPhotoCell", 0, m_photo) && m_app.isGone("LoadingPanel"));
        QTRY_COMPARE_WITH_TIMEOUT(places("Box/Photo"), 2, RunningApp::patience);
        const QString seq = QString::number(m_extinguishers[1]);
        QCOMPARE(changes(), QStringList(seq + " add 2"));
        m_app.shot("besideAColleague-both");

        colleaguePhotographs({1, 3, 4, 5});
        QVERIFY(m_pages.addPhoto("UIPhotoCell", 2, m_other));
        QVERIFY(m_app.shows("乾粉滅火器 " + seq + "的照片已滿，新照片留在此裝置，有空位時送出"));
        QVERIFY(m_app.isGone("LoadingPanel"));
        QTRY_COMPARE_WITH_TIMEOUT(places("Box/Waits"), 1, RunningApp::patience);
        QCOMPARE(changes().size(), 1);
    }

    void cleanupTestCase()
    {
        m_app.quit();
        QCOMPARE(m_company.notes(), QStringList());
    }

private:
    static constexpr int community = 27;

    static QString titleOf(const DB_Facility &facility)
    {
        static const QRegularExpression tags("<[^>]*>");
        return facility.GetDisplayName2(true, true, false).text.remove(tags).trimmed();
    }
    // The changes of photos that the server has accepted, as "facility action place", in their order.
    QStringList changes()
    {
        QStringList changes;
        for (const SeenRequest &request : m_company.requests()) {
            if (request.path.contains("api-upload-facility") && request.accepted)
                changes << request.field("equips") + ' ' + request.field("act") + ' ' +
                               request.field("picnum");
        }
        return changes;
    }
    // Simulates a colleague who puts photos into these places of the second extinguisher, or deletes all its
    // photos if `taken` is empty.
    void colleaguePhotographs(const QList<int> &taken)
    {
        const auto pause = m_company.pause();
        DB_Facility_Pic photo = m_company.tables().all<DB_Facility_Pic>(community).first();
        photo.equip_seq = m_extinguishers[1];
        for (const DB_Facility_Pic &each : m_company.tables().all<DB_Facility_Pic>(community)) {
            if (each.equip_seq == photo.equip_seq && (taken.isEmpty() || taken.contains(each.pic_order)))
                m_company.tables().remove<DB_Facility_Pic>(each.id);
        }
        for (const int place : taken) {
            photo.id = 0;
            photo.pic_order = place;
            photo.sync_time = {};
            m_company.tables().add(photo);
        }
    }
    QString outbox(const QString &what) const // must not be called while the app is running
    {
        SQLiteConnection connection(m_app.folder() + QString("/C%1/rsc.sqlite").arg(community));
        return connection.ExecuteScalar<QString>({"select " + what + " from \"DB_NewData\""});
    }
    int places(const QString &part) // the number of shown photo places that contain this part
    {
        QSet<int> places;
        for (const QJsonObject &node : m_app.seen()) {
            const QString path = node["path"].toString();
            if (path.endsWith('/' + part))
                places.insert(int(node["rect"][0].toDouble() / 400));
        }
        return int(places.size());
    }
    void enter()
    {
        m_app.start(m_company.deployment());
        m_app.swipeUp();
        QVERIFY(m_app.isIn("Home"));
    }
    void openForm() // opens the form for photos of the first three facilities
    {
        QVERIFY(m_app.tap("資產設備") && m_pages.open("乾粉滅火器"));
        for (const QString &title : m_titles.first(3))
            QVERIFY(m_pages.tick(title));
        QVERIFY(m_pages.open("批圖"));
    }
    void removePhoto() // removes the first photo
    {
        const QString cell = m_app.seen("UIPhotoCell").value(0)["path"].toString();
        const auto asks = [&] { // pages ignore taps while they slide in
            m_app.ask({{"do", "tap"}, {"path", cell + "/Box/Close"}});
            return QTest::qWaitFor([&] { return m_pages.has("刪除圖片?"); }, 2000 * slowness);
        };
        QVERIFY(QTest::qWaitFor(asks, RunningApp::patience) && m_pages.accept("刪除圖片?"));
    }

    QTemporaryDir m_folder;
    const QString m_photo = m_folder.filePath("side.png");
    const QString m_other = m_folder.filePath("front.png");
    QList<int> m_extinguishers;
    QStringList m_titles; // the titles of the extinguishers' cards
    PracticeCompany m_company;
    RunningApp m_app;
    Pages m_pages{m_app};
};

QTEST_GUILESS_MAIN(tst_FacilityPhotos)
#include "tst_FacilityPhotos.moc"
